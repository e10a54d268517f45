#pragma once

#include "ui/popups/vesk_popup_view_cc.h"

class VeskLayer;

// The app's languages, each in its own words. Choosing another one leads home.
class LanguageSelectPopup : public VeskPopupViewCC
{
public:
    static void showOver(VeskLayer* screen);
    bool init(Node* parent, Size size);
};

#pragma once

#include "ui/popups/vesk_popup_view_cc.h"

// Tells the level that the test recommends, and starts play at it.
class LevelResultPopup : public VeskPopupViewCC
{
public:
    static LevelResultPopup* create(Node* parent, int level) { return make<LevelResultPopup>(parent, level); }

    using VeskPopupViewCC::init;
    bool init(Node* parent, int level);

private:
    void drawResult(Node* sheet);
    void drawButtons(Node* sheet);
    void track(const char* event) const;
    void startPlay(); // registers a new child first
    void logStart() const;
    static void onStartPlay();

    int level_ = 1;
};

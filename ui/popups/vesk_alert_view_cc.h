#pragma once

#include <string>

#include "ui/popups/vesk_popup_view_cc.h"

// A question or a notice above a row of buttons.
class VeskAlertViewCC : public VeskPopupViewCC
{
public:
    // `pressedCallback` gets the index of the button.
    static VeskAlertViewCC* create(Node* parent, const std::string& message,
                                   const std::vector<std::string>& buttonTitles,
                                   std::function<void(int)> pressedCallback);
    bool init(Node* parent, const std::string& message, const std::vector<std::string>& buttonTitles,
              std::function<void(int)> pressedCallback);

    using VeskPopupViewCC::show;
    virtual void show(VeskLayerModal* modal) { show(modal, true); }

private:
    void addButton(int index, const std::string& title, Vec2 place, float scale);
    void onPressed(int index);

    std::function<void(int)> pressedCallback_;
};

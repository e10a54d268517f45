#pragma once

#include <string>

#include "ui/popups/vesk_popup_view_cc.h"

class VeskAlertViewCC;

class VeskAlertViewCCDelegate
{
public:
    virtual ~VeskAlertViewCCDelegate() = default;
    virtual void alertViewdidDissmiss(VeskAlertViewCC* alert, int index) = 0;
};

// A question or a notice above a row of buttons.
class VeskAlertViewCC : public VeskPopupViewCC
{
public:
    // `pressedCallback` gets the index of the button. The delegate isn't told.
    static VeskAlertViewCC* create(Node* parent, VeskAlertViewCCDelegate* delegate, const std::string& message,
                                   const std::vector<std::string>& buttonTitles,
                                   std::function<void(int)> pressedCallback);
    bool init(Node* parent, const std::string& message, const std::vector<std::string>& buttonTitles,
              std::function<void(int)> pressedCallback);

    using VeskPopupViewCC::show;
    virtual void show(VeskLayerModal* modal) { show(modal, true); }
    virtual void showWithDelay(VeskLayerModal* modal, float delay) { show(modal, true, delay); }

private:
    void addButton(int index, const std::string& title, Vec2 place, float scale);
    void onPressed(int index);

    std::function<void(int)> pressedCallback;
};

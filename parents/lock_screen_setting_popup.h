#pragma once

#include <functional>
#include <vector>

#include "ui/popups/vesk_popup_view_cc.h"

// A parent chooses the play time. Nothing changes before it is confirmed.
class LockScreenSettingPopup : public VeskPopupViewCC
{
public:
    static LockScreenSettingPopup* create(Node* parent) { return make<LockScreenSettingPopup>(parent); }
    bool init(Node* parent);

    // `completion` hears of either button, but not of the back key.
    void showWithCompletionBlock(VeskLayerModal* modal, bool animated, std::function<void(bool confirmed)> completion);

private:
    void addOptions();
    void addDrag(Node* rail);
    void select(size_t option);
    void finish(bool confirmed);

    std::vector<Node*> optionKnobs_;
    size_t selectedOption_ = 0;
    std::function<void(bool)> completionBlock_;
};

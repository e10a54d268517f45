#pragma once

#include "ui/popups/vesk_popup_view_cc.h"

namespace Onboarding201910
{

// Explains how to sign in with KakaoTalk. Still empty; a touch closes it.
class KakaoLoginGuidePopup
{
public:
    static VeskPopupViewCC* create(Node* parent)
    {
        auto* popup = VeskPopupViewCC::create(parent, {});
        popup->setAllowDismissByTouchingOutside(true);
        return popup;
    }
};

} // namespace Onboarding201910

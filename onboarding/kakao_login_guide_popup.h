#pragma once

#include <string>

#include "host/host.h"
#include "ui/popups/vesk_popup_view_cc.h"

namespace Onboarding201910
{

// The choice between KakaoTalk and another Kakao account. SocialLogin takes it from there.
class KakaoLoginGuidePopup : public VeskPopupViewCC
{
public:
    static KakaoLoginGuidePopup* create(Node* parent); // null: the running scene
    bool init(Node* parent);

private:
    void addCard(Host::SignInProvider provider, const std::string& name, const std::string& picture,
                 const std::string& text, float y, void (*signIn)());
};

} // namespace Onboarding201910

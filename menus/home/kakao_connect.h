#pragma once

#include "ui/popups/general_popup_v2.h"

namespace engine
{
class Skeleton;
}

// Invites a parent to connect the account with KakaoTalk.
class KakaoConnect : public GeneralPopupV2
{
public:
    static KakaoConnect* create(Type type, const std::string& reference); // where it is opened
    bool init(Type type, const std::string& reference);
    void close(); // plays the banner out

private:
    void drawBanner();
    void drawPopup();
    void connectKakao(const std::string& event);

    std::string reference_;
    Skeleton* skeleton_ = nullptr; // of the banner
};

#pragma once

#include <string>

#include "net/sign_in_providers.h"

// Turns an identity of Kakao, Google or Apple into a signed-in account, and goes home.
class SocialLogin : public SignInProviders
{
public:
    enum class Mode { kakao = 0, google = 1, apple = 2 };

    // The device does the provider's part; one that can't says so.
    static void kakaoLogin(); // by the KakaoTalk app
    static void kakaoLoginWeb();
    static void googleSignIn();

    // --- The providers' results. One without an id is dropped, as is one that comes while another is checked.
    static void onKakaoLoginSucceededAndroid(const std::string& json);
    static void onGoogleSignInSucceededAndroid(const std::string& json);
    static void onKakaoLoginSucceededAll(const std::string& id, const std::string& email,
                                         const std::string& phoneNumber, const std::string& accessToken);
    static void onGoogleSignInSucceededAll(const std::string& id, const std::string& email);
    static void onAppleSignInSucceededAll(const std::string& id, const std::string& email,
                                          const std::string& identityToken, const std::string& authorizationCode);

    static inline bool _kakaoConnectOnly = false;     // the next Kakao result is linked to the signed-in account
    static inline std::string _kakaoConnectReference; // where that was asked for

private:
    static void onSocialSignInSucceededAll(Mode mode, const std::string& id, const std::string& email,
                                           const std::string& phoneNumber, const std::string& accessToken);

    static inline bool _signInBusy = false;
};

#pragma once

#include <string>

// What an account needs of the other providers, Kakao, Google and Apple. SocialLogin signs in with them.
class SignInProviders
{
public:
    static bool offersKakao(); // in one of the two ways
    static void kakaoLogout();
    static void googleSignOut();

    static inline std::string _kakaoAccessToken, _appleIdentityToken, _appleAuthorizationCode; // until the sign-off
};

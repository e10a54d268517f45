#pragma once

#include <string>

// Signing in with an identity from outside.
class SocialLogin
{
public:
    static void onAppleSignInSucceededAll(const std::string& id, const std::string& email,
                                          const std::string& identityToken, const std::string& authorizationCode);

    static inline bool _kakaoConnectOnly = false;     // the next sign-in only connects the identity
    static inline std::string _kakaoConnectReference; // where that was asked for
    static inline std::string _kakaoAccessToken, _appleIdentityToken, _appleAuthorizationCode; // until the sign-off
};

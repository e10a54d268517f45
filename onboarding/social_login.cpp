#include "onboarding/social_login.h"

// The sign-in that follows isn't there yet.
void SocialLogin::onAppleSignInSucceededAll(const std::string&, const std::string&, const std::string&,
                                            const std::string&)
{
}

#include "net/sign_in_providers.h"

#include "host/host.h"

using Provider = Host::SignInProvider;

bool SignInProviders::offersKakao()
{
    Host* host = Host::getInstance();
    return host->canSignIn(Provider::kakao) || host->canSignIn(Provider::kakaoWeb);
}

void SignInProviders::kakaoLogout()
{
    Host::getInstance()->signOut(Provider::kakao);
}

void SignInProviders::googleSignOut()
{
    Host::getInstance()->signOut(Provider::google);
}

#include "tools/localserver/routes/routes.h"

namespace localserver
{

// The first sign-in makes the account. An address proves nothing, so it never leads to one that exists.
static void signIn(Exchange& it, const std::string& provider, std::string Account::*providerId)
{
    std::string id = it.get(provider + "Id"), email = it.get("email");
    require(!id.empty());
    std::optional<Account> account = it.store->findAccountByProvider(id);
    it.data["isSignUp"] = !account;
    if (!account) {
        account = Account();
        account->type = provider;
        (*account).*providerId = id;
        if (isEmail(email) && !it.store->findAccountByEmail(email)) account->email = email;
        it.store->save(*account);
    }
    it.signIn(*account);
    it.data["needEmail"] = account->email.empty();
}

static void connectKakao(Exchange& it)
{
    Account account = it.getAccount(it.get("accountId"));
    require(!it.get("kakaoUserId").empty());
    account.kakaoId = "kakao_" + it.get("kakaoUserId");
    std::optional<Account> holder = it.store->findAccountByProvider(account.kakaoId);
    require(!holder || holder->id == account.id, refusal::emailTaken);
    it.store->save(account);
}

Routes getProviderRoutes()
{
    return {
        {"account/signinKakao", [](Exchange& it) { signIn(it, "kakao", &Account::kakaoId); }},
        {"account/signinGoogle", [](Exchange& it) { signIn(it, "google", &Account::googleId); }},
        {"account/signinApple", [](Exchange& it) { signIn(it, "apple", &Account::appleId); }},
        {"account/connectKakao", connectKakao},
    };
}

} // namespace localserver

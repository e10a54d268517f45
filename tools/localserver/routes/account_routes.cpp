#include "tools/localserver/routes/routes.h"

namespace localserver
{

// To the app every family's account is "personal", however it has signed up, and "vesk" is any.
static std::optional<Account> findByEmailAndType(const Exchange& it)
{
    std::optional<Account> account = it.store->findAccountByEmail(it.get("email"));
    std::string type = it.get("accountType");
    bool fits = account && (type == "vesk" || type == (account->school.empty() ? "personal" : account->type));
    return fits ? account : std::nullopt;
}

static void setEmail(const Exchange& it, Account& account, const std::string& email)
{
    require(isEmail(email), refusal::badEmail);
    std::optional<Account> holder = it.store->findAccountByEmail(email);
    require(!holder || holder->id == account.id, refusal::emailTaken);
    account.email = email;
}

// --- Signing up and in

static void check(Exchange& it)
{
    it.data["status"] = findByEmailAndType(it) ? "OK" : "AccountNotFound";
}

static void signUp(Exchange& it)
{
    Account account;
    account.type = "personal";
    setEmail(it, account, it.get("email"));
    setPassword(account, it.get("password"));
    it.store->save(account);
    it.signIn(account);
}

static void signIn(Exchange& it)
{
    Account account = need(findByEmailAndType(it), refusal::noAccount);
    require(isPassword(it.get("password"), account.passwordHash), refusal::wrongPassword);
    it.signIn(account);
    it.data["passwordExpired"] = account.passwordExpired;
}

// Is asked about a provider's id too, before that signs in.
static void checkId(Exchange& it)
{
    std::optional<Account> account = it.store->findAccount(it.get("accountId"));
    if (!account) account = it.store->findAccountByProvider(it.get("accountId"));
    it.data["status"] = account.has_value();
    if (!account) return;
    it.data["email"] = account->email;
    it.data["phoneNumber"] = account->phone;
    it.data["appleId"] = account->appleId.substr(account->appleId.find('_') + 1);
    it.data["kakaoConnected"] = !account->kakaoId.empty();
}

// --- Changes

static Account getWithPassword(const Exchange& it)
{
    Account account = it.getAccount(it.get("accountId"));
    require(isPassword(it.get("password"), account.passwordHash), refusal::wrongPassword);
    return account;
}

static void changePassword(Exchange& it)
{
    Account account = getWithPassword(it);
    setPassword(account, it.get("newPassword"));
    it.store->save(account);
}

static void changeEmail(Exchange& it)
{
    Account account = getWithPassword(it);
    setEmail(it, account, it.get("newEmail"));
    it.store->save(account);
}

static void connectEmail(Exchange& it)
{
    Account account = it.getAccount(it.get("accountId"));
    setEmail(it, account, it.get("email"));
    it.store->save(account);
}

// --- A PIN in place of the password

static Account getByEmail(const Exchange& it)
{
    return need(it.store->findAccountByEmail(it.get("email")), refusal::noAccount);
}

static Account getWithPin(const Exchange& it)
{
    Account account = getByEmail(it);
    it.checkCode(account.email, it.get("pinCode"));
    return account;
}

static void requestPin(Exchange& it)
{
    it.store->openCode(getByEmail(it).email);
}

// The PIN stays good: the new password comes with it next.
static void signInWithPin(Exchange& it)
{
    it.signIn(getWithPin(it));
}

static void changePasswordWithPin(Exchange& it)
{
    Account account = getWithPin(it);
    setPassword(account, it.get("newPassword"));
    it.store->save(account);
    it.store->closeCode(account.email);
}

// --- The end of an account

static void requestDeregisterPin(Exchange& it)
{
    Account account = it.getAccount(it.get("accountId"));
    require(!account.email.empty(), refusal::badEmail);
    it.store->openCode(account.email);
}

// For an account with a phone number the app asks for no PIN and sends a fixed one.
static void deregister(Exchange& it)
{
    Account account = it.getAccount(it.get("accountId"));
    if (it.get("pinCode") == kFixedDeletionPin)
        require(!account.phone.empty(), refusal::wrongCode);
    else
        it.checkCode(account.email, it.get("pinCode"));
    it.store->closeCode(account.email);
    it.store->remove(account);
}

Routes getAccountRoutes()
{
    return {
        {"account/check", check},
        {"account/signup", signUp},
        {"account/signin", signIn},
        {"account/checkId", checkId},
        {"account/checkPasswordRequirement", [](Exchange& it) { checkStrength(it.get("password")); }},
        {"account/changePassword", changePassword},
        {"account/changePasswordLater", succeed},
        {"account/resetPassword", succeed},
        {"account/updatePassword", [](Exchange&) { throw refusal::hasPassword; }}, // anybody could send it
        {"account/changeEmail", changeEmail},
        {"account/connectEmail", connectEmail},
        {"account/requestPin", requestPin},
        {"account/signinWithPin", signInWithPin},
        {"account/changePasswordWithPin", changePasswordWithPin},
        {"account/checkDeregisterAvailable", succeed},
        {"account/requestDeregisterPin", requestDeregisterPin},
        {"account/deregisterAccountWithPin", deregister},
    };
}

} // namespace localserver

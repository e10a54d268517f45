#include "tools/localserver/routes/routes.h"

namespace localserver
{

static constexpr size_t kPhoneDigits = 11;
static constexpr char kCallingCode[] = "86";

static std::string getPhone(const Exchange& it)
{
    std::string phone = it.get("phoneNumber");
    if (std::string prefix = std::string("+") + kCallingCode; phone.starts_with(prefix)) phone.erase(0, prefix.size());
    require(isDigits(phone, kPhoneDigits), refusal::badPhone);
    return phone;
}

static Account getByPhone(const Exchange& it)
{
    return need(it.store->findAccountByPhone(getPhone(it)), refusal::noAccount);
}

static void givePhone(Exchange& it, Account& account)
{
    account.phone = getPhone(it);
    std::optional<Account> holder = it.store->findAccountByPhone(account.phone);
    require(!holder || holder->id == account.id, refusal::phoneTaken);
    it.store->save(account);
    it.store->closeCode(account.phone);
}

static void checkConnection(Exchange& it)
{
    it.data["connected"] = it.store->findAccountByPhone(getPhone(it)).has_value();
}

static void requestSMS(Exchange& it)
{
    it.store->openCode(getPhone(it));
    it.data["zone"] = kCallingCode;
    it.data["phone"] = getPhone(it);
}

static void verifySMS(Exchange& it)
{
    it.checkCode(getPhone(it), it.get("verifyCode"));
    it.store->setVerifier(getPhone(it), it.get("installId"));
}

// It carries no code: the same install has had that verified before.
static void signUp(Exchange& it)
{
    require(!it.store->findAccountByPhone(getPhone(it)), refusal::phoneTaken);
    require(it.store->isVerifier(getPhone(it), it.get("installId")), refusal::wrongCode);
    Account account;
    account.type = "phone";
    setPassword(account, it.get("password"));
    givePhone(it, account);
    it.signIn(account);
}

static void signInWithSMS(Exchange& it)
{
    it.checkCode(getPhone(it), it.get("verifyCode"));
    it.signIn(getByPhone(it));
    it.store->closeCode(getPhone(it));
}

static void signInWithPassword(Exchange& it)
{
    Account account = getByPhone(it);
    require(isPassword(it.get("password"), account.passwordHash), refusal::wrongPassword);
    it.signIn(account);
}

static void connect(Exchange& it)
{
    Account account = it.getAccount(it.get("accountId"));
    it.checkCode(getPhone(it), it.get("verifyCode"));
    givePhone(it, account);
}

Routes getPhoneRoutes()
{
    return {
        {"account/checkPhoneNumberConnection", checkConnection},
        {"account/requestSMS", requestSMS},
        {"account/verifySMS", verifySMS},
        {"account/signupPhoneNumber", signUp},
        {"account/signinPhoneNumberWithSMS", signInWithSMS},
        {"account/signinPhoneNumber", signInWithPassword},
        {"account/connectPhoneNumber", connect},
        {"service/phoneSMSSend", requestSMS},
        {"service/phoneAuth", [](Exchange& it) { it.checkCode(getPhone(it), it.get("code")); }},
    };
}

} // namespace localserver

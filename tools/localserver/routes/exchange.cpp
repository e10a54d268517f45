#include "tools/localserver/routes/exchange.h"

#include <algorithm>

#include "engine/base/clock.h"

namespace localserver
{

static constexpr size_t kCodeDigits = 6;
static constexpr int kShortestPassword = 6;

int64_t getTime()
{
    return engine::Clock::getInstance()->getMicroseconds() / 1000000;
}

// An unknown account may be one of a store that is lost: the app must keep its children then.
Account Exchange::getAccount(const std::string& id) const
{
    require(!store->wasRemoved(id), refusal::accountRemoved);
    return need(store->findAccount(id), refusal::trouble);
}

void Exchange::signIn(const Account& account)
{
    data["accountId"] = account.id;
    data["groupId"] = account.groupId;
    data["email"] = account.email;
}

void Exchange::checkCode(const std::string& address, const std::string& code) const
{
    require(store->isCodeOpen(address) && isDigits(code, kCodeDigits) && code != "000000", refusal::wrongCode);
}

bool isDigits(const std::string& text, size_t count)
{
    return text.size() == count && text.find_first_not_of("0123456789") == std::string::npos;
}

bool isEmail(const std::string& text)
{
    size_t at = text.find('@');
    return at != std::string::npos && at > 0 && text.find('.', at) < text.size() - 1 &&
           text.find(' ') == std::string::npos;
}

void checkStrength(const std::string& password)
{
    auto beginsCharacter = [](unsigned char byte) { return (byte & 0xc0) != 0x80; };
    require(std::ranges::count_if(password, beginsCharacter) >= kShortestPassword, refusal::weakPassword);
}

void setPassword(Account& account, const std::string& password)
{
    checkStrength(password);
    account.passwordHash = hashPassword(password);
    account.passwordExpired = false;
}

} // namespace localserver

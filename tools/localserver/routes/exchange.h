#pragma once

#include <optional>

#include "tools/localserver/fields.h"
#include "tools/localserver/store/store.h"

class SpokenTexts;

namespace localserver
{

int64_t getTime(); // as the process has it, simulated or not

// One request and its reply.
struct Exchange {
    const Json::Value& fields;
    Json::Value& data;
    SpokenTexts& speech;
    Store* store = nullptr; // in a transaction

    std::string get(const std::string& name) const { return getText(fields, name); }
    // One that the app is signed in to.
    Account getAccount(const std::string& id) const;
    void signIn(const Account& account);
    // Nothing can be sent from here: once a code was asked for, any six digits but 000000 are right.
    void checkCode(const std::string& address, const std::string& code) const;
};

bool isDigits(const std::string& text, size_t count);
bool isEmail(const std::string& text);
void checkStrength(const std::string& password);
void setPassword(Account& account, const std::string& password);

template <class Row>
Row need(std::optional<Row> found, Refusal otherwise)
{
    require(found.has_value(), otherwise);
    return *std::move(found);
}

} // namespace localserver

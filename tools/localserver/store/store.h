#pragma once

#include <functional>
#include <optional>

#include "tools/localserver/store/database.h"
#include "tools/localserver/store/rows.h"

namespace localserver
{

// All that the server remembers. A damaged file is left as it is, and every use of it throws.
class Store
{
public:
    explicit Store(const std::filesystem::path& file); // a new one is filled from seed.json

    // All of the work is on the disk afterwards, or none if it throws.
    void transact(const std::function<void()>& work);

    // --- Accounts. Nothing is found by an empty text.
    std::optional<Account> findAccount(const std::string& id);
    std::optional<Account> findAccountByGroup(const std::string& groupId);
    std::optional<Account> findAccountByEmail(const std::string& email); // in either case
    std::optional<Account> findAccountByPhone(const std::string& phone);
    std::optional<Account> findAccountByProvider(const std::string& providerId);
    void save(const Account& account);
    void remove(const Account& account); // with its children

    // --- Children
    std::optional<Child> findChild(const std::string& id);
    std::vector<Child> getChildren(const Account& owner); // in the order in which they came
    void save(const Child& child);
    void remove(const Child& child);
    // PlayHistory's. It may begin before the child's record is uploaded.
    Json::Value getHistory(const std::string& childId);
    void saveHistory(const std::string& childId, const Json::Value& history);

    bool wasRemoved(const std::string& id); // an account or a child

    // --- The adaptive practice
    Practice getPractice(const std::string& childId, const std::string& mode); // a beginner's, if there is none
    void save(const Practice& practice);

    // --- Codes that were asked for, by e-mail address or phone number
    void openCode(const std::string& address);
    bool isCodeOpen(const std::string& address);
    void setVerifier(const std::string& address, const std::string& installId); // that has typed it in
    bool isVerifier(const std::string& address, const std::string& installId);
    void closeCode(const std::string& address);

    // --- Schools
    std::vector<SchoolClass> getClasses(const std::string& school); // in either case
    void add(const SchoolClass& schoolClass);
    std::optional<RemoteAccess> findRemoteAccess(const std::string& code);
    void add(const RemoteAccess& access);

private:
    std::optional<Account> findAccountBy(const char* statement, const Database::Row& values);

    Database database_;
};

} // namespace localserver

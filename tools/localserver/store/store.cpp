#include "tools/localserver/store/store.h"

#include <algorithm>
#include <stdexcept>

#include "foundation/json_text.h"
#include "tools/localserver/store/seed.h"

namespace localserver
{

// The columns stand in the order of the members in rows.h.
static constexpr char kTables[] = R"(
CREATE TABLE accounts (id TEXT PRIMARY KEY, group_id TEXT, type TEXT, email TEXT COLLATE NOCASE, phone TEXT,
    kakao_id TEXT, google_id TEXT, apple_id TEXT, password_hash TEXT, password_expired INTEGER, school TEXT,
    cart_code TEXT);
CREATE TABLE children (id TEXT PRIMARY KEY, owner_id TEXT, record TEXT, history TEXT);
CREATE INDEX children_by_owner ON children (owner_id);
CREATE TABLE removed (id TEXT PRIMARY KEY);
CREATE TABLE codes (address TEXT PRIMARY KEY COLLATE NOCASE, verifier TEXT);
CREATE TABLE classes (id INTEGER PRIMARY KEY, school TEXT COLLATE NOCASE, code TEXT, name TEXT, account_id TEXT,
    pin_hash TEXT);
CREATE TABLE remote_accesses (code TEXT PRIMARY KEY, child_id TEXT, school_name TEXT, teacher_name TEXT,
    expired INTEGER);
CREATE TABLE practices (child_id TEXT, mode TEXT, level INTEGER, answers TEXT, draws INTEGER,
    last_request TEXT, last_problem TEXT, PRIMARY KEY (child_id, mode));
)";

Store::Store(const std::filesystem::path& file) : database_(file)
{
    transact([this] {
        if (database_.run("PRAGMA user_version").at(0).at(0) != "0") return;
        if (database_.run("SELECT name FROM sqlite_schema").empty()) {
            database_.runAll(kTables);
            plantSeed(*this);
        } // else they are these: the first files had no version
        database_.runAll("PRAGMA user_version = 1");
    });
}

void Store::transact(const std::function<void()>& work)
{
    database_.run("BEGIN IMMEDIATE");
    try {
        work();
        database_.run("COMMIT");
    } catch (...) {
        database_.rollBack();
        throw;
    }
}

// --- Accounts

std::optional<Account> Store::findAccountBy(const char* statement, const Database::Row& values)
{
    if (std::ranges::any_of(values, &std::string::empty)) return {};
    for (auto& row : database_.run(statement, values))
        return Account{row.at(0), row.at(1), row.at(2), row.at(3),        row.at(4),  row.at(5),
                       row.at(6), row.at(7), row.at(8), row.at(9) == "1", row.at(10), row.at(11)};
    return {};
}

std::optional<Account> Store::findAccount(const std::string& id)
{
    return findAccountBy("SELECT * FROM accounts WHERE id = ?", {id});
}

std::optional<Account> Store::findAccountByGroup(const std::string& groupId)
{
    return findAccountBy("SELECT * FROM accounts WHERE group_id = ?", {groupId});
}

std::optional<Account> Store::findAccountByEmail(const std::string& email)
{
    return findAccountBy("SELECT * FROM accounts WHERE email = ?", {email});
}

std::optional<Account> Store::findAccountByPhone(const std::string& phone)
{
    return findAccountBy("SELECT * FROM accounts WHERE phone = ?", {phone});
}

std::optional<Account> Store::findAccountByProvider(const std::string& providerId)
{
    return findAccountBy("SELECT * FROM accounts WHERE ? IN (kakao_id, google_id, apple_id)", {providerId});
}

void Store::save(const Account& account)
{
    database_.run("REPLACE INTO accounts VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?)",
                  {account.id, account.groupId, account.type, account.email, account.phone, account.kakaoId,
                   account.googleId, account.appleId, account.passwordHash, std::to_string(account.passwordExpired),
                   account.school, account.cartCodeHash});
}

void Store::remove(const Account& account)
{
    for (const Child& child : getChildren(account)) remove(child);
    database_.run("DELETE FROM accounts WHERE id = ?", {account.id});
    database_.run("REPLACE INTO removed VALUES (?)", {account.id});
}

// --- Children

static Json::Value readChildJson(const std::string& text)
{
    Json::Value json;
    if (!parseJson(text, json)) throw std::runtime_error("the store: a child's record is damaged");
    return json;
}

static Child readChild(const Database::Row& row)
{
    return {row.at(0), row.at(1), readChildJson(row.at(2))};
}

std::optional<Child> Store::findChild(const std::string& id)
{
    for (auto& row : database_.run("SELECT id, owner_id, record FROM children WHERE id = ?", {id}))
        return readChild(row);
    return {};
}

std::vector<Child> Store::getChildren(const Account& owner)
{
    std::vector<Child> children;
    for (auto& row :
         database_.run("SELECT id, owner_id, record FROM children WHERE owner_id = ? ORDER BY rowid", {owner.id}))
        children.push_back(readChild(row));
    return children;
}

void Store::save(const Child& child)
{
    database_.run("INSERT INTO children VALUES (?1, ?2, ?3, 'null') "
                  "ON CONFLICT (id) DO UPDATE SET owner_id = ?2, record = ?3",
                  {child.id, child.ownerId, writeJson(child.record)});
}

Json::Value Store::getHistory(const std::string& childId)
{
    for (auto& row : database_.run("SELECT history FROM children WHERE id = ?", {childId}))
        return readChildJson(row.at(0));
    return {};
}

void Store::saveHistory(const std::string& childId, const Json::Value& history)
{
    database_.run("INSERT INTO children VALUES (?1, '', 'null', ?2) ON CONFLICT (id) DO UPDATE SET history = ?2",
                  {childId, writeJson(history)});
}

void Store::remove(const Child& child)
{
    database_.run("DELETE FROM children WHERE id = ?", {child.id});
    database_.run("DELETE FROM practices WHERE child_id = ?", {child.id});
    database_.run("REPLACE INTO removed VALUES (?)", {child.id});
}

bool Store::wasRemoved(const std::string& id)
{
    return !database_.run("SELECT id FROM removed WHERE id = ?", {id}).empty();
}

// --- The adaptive practice

Practice Store::getPractice(const std::string& childId, const std::string& mode)
{
    for (auto& row : database_.run("SELECT * FROM practices WHERE child_id = ? AND mode = ?", {childId, mode}))
        return {childId, mode, std::stoi(row.at(2)), row.at(3), std::stoi(row.at(4)), row.at(5), row.at(6)};
    return {childId, mode};
}

void Store::save(const Practice& practice)
{
    database_.run("REPLACE INTO practices VALUES (?, ?, ?, ?, ?, ?, ?)",
                  {practice.childId, practice.mode, std::to_string(practice.level), practice.answers,
                   std::to_string(practice.draws), practice.lastRequest, practice.problems});
}

// --- Codes

void Store::openCode(const std::string& address)
{
    database_.run("REPLACE INTO codes VALUES (?, NULL)", {address});
}

bool Store::isCodeOpen(const std::string& address)
{
    return !database_.run("SELECT address FROM codes WHERE address = ?", {address}).empty();
}

void Store::setVerifier(const std::string& address, const std::string& installId)
{
    database_.run("UPDATE codes SET verifier = ? WHERE address = ?", {installId, address});
}

bool Store::isVerifier(const std::string& address, const std::string& installId)
{
    return !database_.run("SELECT address FROM codes WHERE address = ? AND verifier = ?", {address, installId}).empty();
}

void Store::closeCode(const std::string& address)
{
    database_.run("DELETE FROM codes WHERE address = ?", {address});
}

// --- Schools

std::vector<SchoolClass> Store::getClasses(const std::string& school)
{
    std::vector<SchoolClass> classes;
    for (auto& row : database_.run("SELECT * FROM classes WHERE school = ? ORDER BY id", {school}))
        classes.push_back({std::stoi(row.at(0)), row.at(1), row.at(2), row.at(3), row.at(4), row.at(5)});
    return classes;
}

void Store::add(const SchoolClass& added)
{
    database_.run("INSERT INTO classes VALUES (?, ?, ?, ?, ?, ?)",
                  {std::to_string(added.id), added.school, added.code, added.name, added.accountId, added.pinHash});
}

std::optional<RemoteAccess> Store::findRemoteAccess(const std::string& code)
{
    for (auto& row : database_.run("SELECT * FROM remote_accesses"))
        if (isPassword(code, row.at(0)))
            return RemoteAccess{row.at(0), row.at(1), row.at(2), row.at(3), row.at(4) == "1"};
    return {};
}

void Store::add(const RemoteAccess& access)
{
    database_.run(
        "INSERT INTO remote_accesses VALUES (?, ?, ?, ?, ?)",
        {access.codeHash, access.childId, access.schoolName, access.teacherName, std::to_string(access.expired)});
}

} // namespace localserver

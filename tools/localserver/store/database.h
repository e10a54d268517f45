#pragma once

#include <filesystem>
#include <string>
#include <vector>

struct sqlite3;

namespace localserver
{

// An SQLite file. Whatever goes wrong with it is thrown as std::runtime_error.
class Database
{
public:
    using Row = std::vector<std::string>;

    explicit Database(const std::filesystem::path& file); // without a name it lives in memory
    Database(const Database&) = delete;
    Database& operator=(const Database&) = delete;
    ~Database();

    // One statement; the values take the places of its question marks.
    std::vector<Row> run(const char* statement, const Row& values = {});
    void runAll(const char* statements);
    void rollBack() noexcept;

private:
    void check(bool worked) const;

    sqlite3* connection_ = nullptr;
};

} // namespace localserver

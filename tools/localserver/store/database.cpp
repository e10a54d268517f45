#include "tools/localserver/store/database.h"

#include <fcntl.h>
#include <memory>
#include <sqlite3.h>
#include <stdexcept>
#include <unistd.h>

namespace localserver
{

static constexpr int kPatienceMilliseconds = 3000; // with another server on the same file

// SQLite would let everybody read a new file.
static void createPrivately(const std::filesystem::path& file)
{
    if (file.has_parent_path()) std::filesystem::create_directories(file.parent_path());
    int created = open(file.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, S_IRUSR | S_IWUSR);
    if (created >= 0) close(created);
}

Database::Database(const std::filesystem::path& file)
{
    if (!file.empty()) createPrivately(file);
    const char* name = file.empty() ? ":memory:" : file.c_str();
    if (sqlite3_open_v2(name, &connection_, SQLITE_OPEN_READWRITE, nullptr) != SQLITE_OK) {
        sqlite3_close(connection_);
        throw std::runtime_error("can't open " + file.string());
    }
    sqlite3_busy_timeout(connection_, kPatienceMilliseconds);
}

Database::~Database()
{
    sqlite3_close(connection_);
}

std::vector<Database::Row> Database::run(const char* statement, const Row& values)
{
    sqlite3_stmt* prepared = nullptr;
    check(sqlite3_prepare_v2(connection_, statement, -1, &prepared, nullptr) == SQLITE_OK);
    std::unique_ptr<sqlite3_stmt, decltype(&sqlite3_finalize)> owner(prepared, sqlite3_finalize);
    for (int place = 1; const std::string& value : values)
        check(sqlite3_bind_text(prepared, place++, value.data(), int(value.size()), SQLITE_STATIC) == SQLITE_OK);

    std::vector<Row> rows;
    int result;
    while ((result = sqlite3_step(prepared)) == SQLITE_ROW) {
        Row& row = rows.emplace_back();
        for (int column = 0; column < sqlite3_column_count(prepared); ++column) {
            auto* text = reinterpret_cast<const char*>(sqlite3_column_text(prepared, column));
            row.emplace_back(text ? text : "", size_t(sqlite3_column_bytes(prepared, column)));
        }
    }
    check(result == SQLITE_DONE);
    return rows;
}

void Database::runAll(const char* statements)
{
    check(sqlite3_exec(connection_, statements, nullptr, nullptr, nullptr) == SQLITE_OK);
}

void Database::rollBack() noexcept
{
    sqlite3_exec(connection_, "ROLLBACK", nullptr, nullptr, nullptr);
}

void Database::check(bool worked) const
{
    if (!worked) throw std::runtime_error(std::string("the store: ") + sqlite3_errmsg(connection_));
}

} // namespace localserver

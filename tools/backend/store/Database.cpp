/*
 * Wraps SQLite's C interface so that statements are freed by their owner and failures become
 * exceptions. A query is prepared into a Row, has its parameters bound, and is stepped once; the
 * same Row then gives access to the columns. Check turns result codes into a DatabaseError.
 */
#include "backend/store/Database.h"

#include <chrono>
#include <thread>

#include <sqlite3.h>

namespace Zorvan::Backend {

Row::Row(sqlite3_stmt* statement) : statement(statement, &sqlite3_finalize) {}

std::int64_t Row::Integer(int column) const { return sqlite3_column_int64(statement.get(), column); }

double Row::Real(int column) const { return sqlite3_column_double(statement.get(), column); }

std::string Row::Text(int column) const {
    const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(statement.get(), column));
    // SQLite returns a null pointer for NULL, from which no string may be built.
    if (!text) return {};
    // The length is asked for after the text, since fetching the text may convert the value. It
    // also keeps zero bytes inside the text.
    return {text, static_cast<std::size_t>(sqlite3_column_bytes(statement.get(), column))};
}

bool Row::IsNull(int column) const { return sqlite3_column_type(statement.get(), column) == SQLITE_NULL; }

Database::Database(const std::string& path) : path(path), connection(nullptr, &sqlite3_close) {
    sqlite3* opened = nullptr;
    const int result = sqlite3_open(path.c_str(), &opened);
    // SQLite can hand out a connection even when opening fails. It is owned before the check, so
    // that it is closed and can still supply the message.
    connection.reset(opened);
    Check(result);
    // The handler gets the address of a heap object, which stays the same when the Database is
    // moved.
    sqlite3_busy_handler(opened, &Database::WaitForOthers, access.get());
    // EXTRA also covers file systems on which the journal cannot be a write-ahead log.
    RunScript("PRAGMA foreign_keys = ON; PRAGMA synchronous = EXTRA");
}

int Database::WaitForOthers(void* access, int triesBefore) {
    // The owner may be editing the file by hand. After five seconds the request fails.
    constexpr int tries = 500;
    // Returning 0 makes SQLite give up as busy. The flag is read at every try, so StopWaiting also
    // ends a wait that has begun.
    if (triesBefore >= tries || !static_cast<const Access*>(access)->isPatient) return 0;
    std::this_thread::sleep_for(std::chrono::milliseconds(10));
    return 1;
}

void Database::RunScript(Sql sql) { Check(sqlite3_exec(connection.get(), sql.text, nullptr, nullptr, nullptr)); }

Row Database::Prepare(Sql sql) {
    sqlite3_stmt* statement = nullptr;
    Check(sqlite3_prepare_v2(connection.get(), sql.text, -1, &statement, nullptr));
    return Row(statement);
}

void Database::BindInteger(Row& row, int index, std::int64_t value) {
    Check(sqlite3_bind_int64(row.statement.get(), index, value));
}

void Database::Bind(Row& row, int index, double value) {
    Check(sqlite3_bind_double(row.statement.get(), index, value));
}

void Database::Bind(Row& row, int index, std::string_view value) {
    const char* text = value.empty() ? "" : value.data(); // A null pointer would bind NULL.
    Check(sqlite3_bind_text64(row.statement.get(), index, text, value.size(), SQLITE_TRANSIENT, SQLITE_UTF8));
}

bool Database::Step(Row& row) {
    const int result = sqlite3_step(row.statement.get());
    if (result != SQLITE_ROW && result != SQLITE_DONE) Check(result);
    return result == SQLITE_ROW;
}

// The result is ignored because SQLite may already have rolled back by itself, and InTransaction
// must pass on the first error.
void Database::RollBack() { sqlite3_exec(connection.get(), "ROLLBACK", nullptr, nullptr, nullptr); }

void Database::Check(int result) const {
    // The message is that of the connection's latest call, so a result must be checked before the
    // next call is made.
    if (result != SQLITE_OK) throw DatabaseError(path + ": " + sqlite3_errmsg(connection.get()));
}

} // namespace Zorvan::Backend

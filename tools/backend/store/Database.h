#pragma once

#include <atomic>
#include <concepts>
#include <cstdint>
#include <memory>
#include <mutex>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>

struct sqlite3;
struct sqlite3_stmt;

namespace Zorvan::Backend {

/// A database that cannot be opened, read or written. The message never holds a stored value.
class DatabaseError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// One row of a query's result. Columns count from 0; NULL reads as zero or as the empty text.
class Row {
public:
    std::int64_t Integer(int column) const;
    double Real(int column) const;
    std::string Text(int column) const;
    bool IsNull(int column) const;

private:
    friend class Database;
    explicit Row(sqlite3_stmt* statement);
    std::unique_ptr<sqlite3_stmt, int (*)(sqlite3_stmt*)> statement;
};

/// An SQLite file. Threads share it through InTransaction, and everything else belongs inside that work. A statement is
/// a constant of the program, and values reach it only as its parameters. Every failure throws a DatabaseError.
class Database {
public:
    /// Only a string literal converts to this, so that nobody can piece SQL together from input.
    struct Sql {
        consteval Sql(const char* text) : text(text) {}
        const char* text;
    };

    /// Opens the file, or makes an empty database if there is none.
    explicit Database(const std::string& path);

    /// Runs a query and returns its first row, if it has one.
    template<class... Values> std::optional<Row> Find(Sql sql, const Values&... values) {
        Row row = Prepare(sql);
        [[maybe_unused]] int index = 0;
        (Bind(row, ++index, values), ...);
        if (!Step(row)) return std::nullopt;
        return row;
    }
    template<class... Values> void Run(Sql sql, const Values&... values) { Find(sql, values...); }
    /// Runs several statements that have no parameters.
    void RunScript(Sql sql);

    /// Runs the work as one change, which is on the disk when this returns. If the work throws, nothing has changed.
    /// Any thread may call this; only one piece of work runs at a time.
    template<class Work> auto InTransaction(Work work) {
        const std::lock_guard guard(access->turn);
        Run("BEGIN IMMEDIATE");
        try {
            auto result = work();
            Run("COMMIT");
            return result;
        } catch (...) {
            RollBack();
            throw;
        }
    }

    /// From now on, a file that somebody else is writing is an error at once. Any thread may call this.
    void StopWaiting() { access->isPatient = false; }

private:
    struct Access {
        std::mutex turn;                    ///< Held for the length of a transaction.
        std::atomic<bool> isPatient = true; ///< Whether to wait for another program that is writing the file.
    };

    std::string path;
    std::unique_ptr<Access> access = std::make_unique<Access>();
    std::unique_ptr<sqlite3, int (*)(sqlite3*)> connection;

    static int WaitForOthers(void* access, int triesBefore);
    Row Prepare(Sql sql);
    template<std::integral Integer> void Bind(Row& row, int index, Integer value) { BindInteger(row, index, value); }
    void BindInteger(Row& row, int index, std::int64_t value);
    void Bind(Row& row, int index, double value);
    void Bind(Row& row, int index, std::string_view value);
    bool Step(Row& row);
    void RollBack();
    void Check(int result) const;
};

} // namespace Zorvan::Backend

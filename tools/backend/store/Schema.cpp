#include "backend/store/Schema.h"

#include <iterator>
#include <span>

namespace Zorvan::Backend {

namespace {

// Each step makes the next version out of the one before; the first one makes it out of an empty database. Times are
// Unix seconds. Passwords, tokens, codes, ID numbers and the ids of guests' devices are stored only as hashes.
constexpr Database::Sql Steps[] = {
    R"sql(
    BEGIN IMMEDIATE;
    CREATE TABLE users (
        id INTEGER PRIMARY KEY,
        email TEXT UNIQUE,
        phone TEXT UNIQUE,
        password_hash TEXT NOT NULL,
        created_at INTEGER NOT NULL,
        banned TEXT -- NULL, or the reason that the player is shown
    );
    CREATE TABLE sessions (
        token_hash TEXT PRIMARY KEY,
        user_id INTEGER NOT NULL REFERENCES users ON DELETE CASCADE,
        expires_at INTEGER NOT NULL
    );
    CREATE TABLE codes (
        account TEXT PRIMARY KEY,
        code_hash TEXT, -- NULL once the code is used up
        sent_at INTEGER NOT NULL,
        wrong_tries INTEGER NOT NULL DEFAULT 0
    );
    CREATE TABLE links (
        token_hash TEXT PRIMARY KEY,
        purpose INTEGER NOT NULL,
        email TEXT NOT NULL,
        password_hash TEXT NOT NULL,
        asking_session TEXT NOT NULL,
        expires_at INTEGER NOT NULL
    );
    CREATE TABLE identities (
        id TEXT NOT NULL,
        game TEXT NOT NULL,
        birth_date INTEGER NOT NULL, -- 20120601
        person_hash TEXT NOT NULL,
        changes_left INTEGER NOT NULL,
        PRIMARY KEY (id, game)
    );
    CREATE TABLE pending_checks (
        id TEXT NOT NULL,
        game TEXT NOT NULL,
        birth_date INTEGER NOT NULL,
        person_hash TEXT NOT NULL,
        will_pass INTEGER NOT NULL,
        decided_at INTEGER NOT NULL,
        PRIMARY KEY (id, game)
    );
    CREATE TABLE play_days (
        id TEXT NOT NULL,
        game TEXT NOT NULL,
        day INTEGER NOT NULL, -- days since 1 January 2000
        seconds INTEGER NOT NULL,
        spent_in_month REAL NOT NULL,
        PRIMARY KEY (id, game, day)
    );
    PRAGMA user_version = 1;
    COMMIT;
)sql",
    R"sql(
    BEGIN IMMEDIATE;
    -- Only guests have a device. Their password_hash is empty, which no password matches.
    ALTER TABLE users ADD COLUMN device_hash TEXT;
    CREATE UNIQUE INDEX users_by_device ON users (device_hash);
    PRAGMA user_version = 2;
    COMMIT;
)sql"};

} // namespace

Database OpenDatabase(const std::string& path) {
    Database database(path);
    if (database.Find("PRAGMA quick_check")->Text(0) != "ok") throw DatabaseError(path + ": the database is damaged");
    const std::int64_t version = database.Find("PRAGMA user_version")->Integer(0);
    const bool isEmpty = !database.Find("SELECT 1 FROM sqlite_schema");
    if (version < (isEmpty ? 0 : 1) || version > std::ssize(Steps))
        throw DatabaseError(path + ": the database was not written by this version of the back end, or an earlier one");
    for (const Database::Sql& step : std::span(Steps).subspan(static_cast<std::size_t>(version)))
        database.RunScript(step);
    // A change in the log is final once it is written. A journal must also be deleted, and a power cut could bring it
    // back.
    database.Run("PRAGMA journal_mode = WAL");
    return database;
}

} // namespace Zorvan::Backend

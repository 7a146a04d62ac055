#include "backend/store/Schema.h"

namespace Zorvan::Backend {

namespace {

constexpr std::int64_t SchemaVersion = 1;

// Times are Unix seconds. Passwords, tokens, codes and ID numbers are stored only as hashes.
constexpr Database::Sql Tables = R"sql(
    BEGIN;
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
)sql";

} // namespace

Database OpenDatabase(const std::string& path) {
    Database database(path);
    if (database.Find("PRAGMA quick_check")->Text(0) != "ok") throw DatabaseError(path + ": the database is damaged");
    if (!database.Find("SELECT 1 FROM sqlite_schema")) database.RunScript(Tables);
    if (database.Find("PRAGMA user_version")->Integer(0) != SchemaVersion)
        throw DatabaseError(path + ": the database was not written by this version of the back end");
    return database;
}

} // namespace Zorvan::Backend

#pragma once

#include <optional>
#include <string>

#include "backend/identity/PlayerKey.h"
#include "backend/store/Database.h"

namespace Zorvan::Backend {

/// All that the server keeps of somebody who has shown an ID number.
struct Person {
    int birthDate = 0; ///< 20120601 is 1 June 2012.
    std::string hash;  ///< The keyed hash of the number tells people apart.
};

/// Who a player is.
struct Identity {
    Person person;
    int changesLeft = 0;
};

/// The tables of verified players, and of checks that are not decided yet. A player may become another person once.
class Identities {
public:
    explicit Identities(Database& database) : database(database) {}

    /// Returns who the player is verified as. A check whose time has come is decided first.
    std::optional<Identity> Find(const PlayerKey& player);
    /// Returns who the player would be as this person. Returns nothing if no change is left for that.
    std::optional<Identity> Propose(const PlayerKey& player, const Person& person);
    /// Verifies the player as the person and drops a pending check. Returns nothing if no change is left for that.
    std::optional<Identity> Verify(const PlayerKey& player, const Person& person);

    /// Begins a check that is decided a minute later; it replaces an earlier one.
    void BeginCheck(const PlayerKey& player, const Person& person, bool willPass);
    /// Returns the person whose check is still pending.
    std::optional<Person> FindPending(const PlayerKey& player);

private:
    Database& database;

    void DecideDueCheck(const PlayerKey& player);
    void DropCheck(const PlayerKey& player);
};

} // namespace Zorvan::Backend

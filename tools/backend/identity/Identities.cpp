/*
 * Keeps the verified person of each player in a game, and lets a check wait in a second table
 * until it is due. No timer decides it: Find and FindPending first settle a due check, and Verify
 * does so too, through Propose and Find. Propose alone applies the limit on changes, and Verify
 * stores what it allows.
 */
#include "backend/identity/Identities.h"

#include "backend/store/Clock.h"

namespace Zorvan::Backend {

namespace {

constexpr int AllowedChanges = 1;

Person ReadPerson(const Row& row) { return {static_cast<int>(row.Integer(0)), row.Text(1)}; }

} // namespace

std::optional<Identity> Identities::Find(const PlayerKey& player) {
    DecideDueCheck(player);
    const auto row =
        database.Find("SELECT birth_date, person_hash, changes_left FROM identities WHERE id = ? AND game = ?",
                      player.id, player.game);
    if (!row) return std::nullopt;
    return Identity{ReadPerson(*row), static_cast<int>(row->Integer(2))};
}

std::optional<Identity> Identities::Propose(const PlayerKey& player, const Person& person) {
    const std::optional<Identity> present = Find(player);
    // The first person costs no change and leaves 1. A second person leaves 0, and a third is
    // refused, while the second can still be sent again.
    if (!present) return Identity{person, AllowedChanges};
    // The game sends a request again when the reply gets lost, which must not cost the change.
    if (present->person.hash == person.hash) return present;
    if (present->changesLeft <= 0) return std::nullopt;
    return Identity{person, present->changesLeft - 1};
}

std::optional<Identity> Identities::Verify(const PlayerKey& player, const Person& person) {
    const std::optional<Identity> identity = Propose(player, person);
    if (!identity) return std::nullopt;
    database.Run("REPLACE INTO identities VALUES (?, ?, ?, ?, ?)", player.id, player.game, person.birthDate,
                 person.hash, identity->changesLeft);
    // A check left behind could later put its person in place of this one.
    DropCheck(player);
    return identity;
}

void Identities::BeginCheck(const PlayerKey& player, const Person& person, bool willPass) {
    database.Run("REPLACE INTO pending_checks VALUES (?, ?, ?, ?, ?, ?)", player.id, player.game, person.birthDate,
                 person.hash, willPass, GetUnixSeconds() + Minute);
}

std::optional<Person> Identities::FindPending(const PlayerKey& player) {
    DecideDueCheck(player);
    const auto row = database.Find("SELECT birth_date, person_hash FROM pending_checks WHERE id = ? AND game = ?",
                                   player.id, player.game);
    if (!row) return std::nullopt;
    return ReadPerson(*row);
}

void Identities::DecideDueCheck(const PlayerKey& player) {
    const auto row = database.Find(
        "SELECT birth_date, person_hash, will_pass FROM pending_checks WHERE id = ? AND game = ? AND decided_at <= ?",
        player.id, player.game, GetUnixSeconds());
    if (!row) return;
    const Person person = ReadPerson(*row);
    const bool hasPassed = row->Integer(2) != 0;
    // The check must go before Verify, which comes back here through Propose and Find and would
    // otherwise meet the same due check again, without end.
    DropCheck(player);
    // A failed check just disappears, and the player stays who they were.
    if (hasPassed) Verify(player, person);
}

void Identities::DropCheck(const PlayerKey& player) {
    database.Run("DELETE FROM pending_checks WHERE id = ? AND game = ?", player.id, player.game);
}

} // namespace Zorvan::Backend

/*
 * Gives the player more purchases of the arena's two services. Each affix points to the price and
 * amount in its asset, and Affect inserts them as jobs into the matching service of the arena.
 */
#include "game/dungeon/chests/ServiceAffix.h"

#include "engine/core/Describe.h"
#include "game/dungeon/arenas/LootArena.h"
#include "game/dungeon/chests/ChestConsume.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(RegenAffixSourceAsset, consume);
ZORVAN_FIELDS(RerollAffixSourceAsset, consume);

namespace {

void GrantJobs(ChestConsumeLeaf* consume, const FChestConsumeData& jobs) {
    // Does nothing if the arena lacks the service.
    if (consume) consume->InsertJob(static_cast<float>(jobs.stonePrice), jobs.amount);
}

} // namespace

void RegenAffixLeaf::Affect(LootArenaLeaf* arena, FProbe*) { GrantJobs(arena->GetRegenConsume(), *consumeDataPointer); }

void RerollAffixLeaf::Affect(LootArenaLeaf* arena, FProbe*) {
    GrantJobs(arena->GetRerollConsume(), *consumeDataPointer);
}

} // namespace Zorvan::Game

/*
 * Holds the checkpoint of a run as plain records, and cuts numbers and lists that go beyond their
 * limits back to size.
 */
#include "game/saves/BattleStateArchive.h"

#include <algorithm>
#include <bit>

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FRandomStateArchive, s0, s1, s2, s3);
ZORVAN_RECORD(FPickedCardArchive, chest, card);
ZORVAN_RECORD(FDungeonCardArchive, randState, pickedCards);
ZORVAN_RECORD(FDungeonChestArchive, randState, excludes, lootRound);
ZORVAN_RECORD(FDungeonArenaClassArchive, source, misc, reward, elite);
ZORVAN_RECORD(FDungeonArenaArchive, isFighting, isExcellent, current, nexts);
ZORVAN_RECORD(FDungeonStageArchive, randState, stageLevel, arenaLevel, arena);
ZORVAN_RECORD(FDungeonArchive, seed, card, chest, stage);
ZORVAN_RECORD(FHeroStateArchive, healthDelta, manaDelta);
ZORVAN_RECORD(FHeroInventoryArchive, stoneDelta, cards);
ZORVAN_RECORD(FHeroArchive, state, inventory);
ZORVAN_FIELDS(BattleStateArchiveStreamLeaf, dungeon, hero);

// Keeps the bits and not the numeric values, so a word with all bits set is saved as -1 and comes
// back unchanged. Both types must have the same size.
FRandomStateArchive::FRandomStateArchive(const Random::State& state) {
    *this = std::bit_cast<FRandomStateArchive>(state);
}

FRandomStateArchive::operator Random::State() const { return std::bit_cast<Random::State>(*this); }

// Also sets the seed to 0, which marks that there is no run. The version is left as it is.
void BattleStateArchiveStreamLeaf::Clear(FProbe*) {
    dungeon = {};
    hero = {};
}

void BattleStateArchiveStreamLeaf::BringIntoRange() {
    for (int* count : {&dungeon.chest.lootRound, &dungeon.stage.stageLevel, &dungeon.stage.arenaLevel})
        *count = std::clamp(*count, 0, HighestLevel);
    // These are differences from the maximum, so negative values are normal and the range reaches
    // to both sides of 0.
    for (int* delta : {&hero.state.healthDelta, &hero.state.manaDelta})
        *delta = std::clamp(*delta, -LargestAmount, LargestAmount);
    hero.inventory.stoneDelta = std::clamp(hero.inventory.stoneDelta, 0, LargestAmount);
    std::vector<FDungeonArenaClassArchive>& gates = dungeon.stage.arena.nexts;
    // The gates at the end are dropped: of five, the first three stay.
    if (std::ssize(gates) > FDungeonArenaArchive::MostGates) gates.resize(FDungeonArenaArchive::MostGates);
}

} // namespace Zorvan::Game

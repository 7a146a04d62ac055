/*
 * Keeps one count per material class, with stones stored under the class that the card table
 * names.
 */
#include "game/player/HeroCraftBag.h"

#include <algorithm>

#include "game/dungeon/cards/CardTable.h"

namespace Zorvan::Game {

namespace {

// Without a card table this returns null, and stones are then counted under the null key.
HeroCraftChunk* GetStoneClass() {
    const CardTableAsset* table = CardTableAsset::Get();
    return table ? table->stoneClass.Get() : nullptr;
}

} // namespace

void HeroCraftBagLeaf::Construct() {
    SkillLeaf::Construct();
    SetStone(0);
}

void HeroCraftBagLeaf::AddCraft(HeroCraftChunk* craftClass, std::int64_t amount, FProbe*) {
    std::int64_t& held = craftDict[craftClass];
    // A new material starts at 0. With 5 held, an amount of -8 leaves 0, and the caller is not
    // told that 3 were lacking.
    held = std::max<std::int64_t>(0, held + amount);
}

void HeroCraftBagLeaf::AddStone(std::int64_t value, FProbe* probe) { AddCraft(GetStoneClass(), value, probe); }

std::int64_t HeroCraftBagLeaf::GetStone() const {
    const auto found = craftDict.find(GetStoneClass());
    return found == craftDict.end() ? 0 : found->second;
}

void HeroCraftBagLeaf::SetStone(std::int64_t value) { craftDict[GetStoneClass()] = std::max<std::int64_t>(0, value); }

} // namespace Zorvan::Game

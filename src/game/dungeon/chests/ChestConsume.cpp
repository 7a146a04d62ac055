/*
 * Sells services in loot arenas for stones. CanPick checks that there is a job and that the hero
 * has enough stones, CostCurrency takes the stones, and Picked uses up a job and runs the service
 * through ExecutePicked. CostCurrency must come before Picked, because the price is that of the
 * first job, which Picked can remove.
 */
#include "game/dungeon/chests/ChestConsume.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"
#include "game/dungeon/chests/Chest.h"
#include "game/dungeon/directors/ChestDirector.h"
#include "game/player/HeroInventory.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FChestConsumeData, amount, stonePrice);

void ChestConsumeLeaf::Init(FProbe* probe) {
    CommonConsumeLeaf::Init(probe);
    CollectionExtention::AddN(jobStack, {static_cast<float>(defineData.stonePrice)},
                              defineData.IsInfinity() ? 1 : defineData.amount);
}

void ChestConsumeLeaf::Clear(FProbe* probe) {
    jobStack.clear();
    CommonConsumeLeaf::Clear(probe);
}

bool ChestConsumeLeaf::CanPick(FProbe*) {
    return !jobStack.empty() && HeroInventoryLeaf::Get()->craftBagLeaf->GetStone() >= GetStonePrice();
}

void ChestConsumeLeaf::CostCurrency(FProbe* probe) {
    HeroInventoryLeaf::Get()->craftBagLeaf->AddStone(-GetStonePrice(), probe);
}

void ChestConsumeLeaf::Picked(FProbe* probe) {
    // An unlimited service keeps its last job, because CanPick fails without one. Of 2 jobs one is
    // removed, but a single job stays.
    if (GetJobCount() > (defineData.IsInfinity() ? 1 : 0)) DiscardJob(1);
    ExecutePicked(probe);
}

void ChestConsumeLeaf::InsertJob(float price, int count) { CollectionExtention::InsertN(jobStack, {price}, count); }

void ChestConsumeLeaf::DiscardJob(int count) {
    if (count > 0 && count <= GetJobCount()) jobStack.erase(jobStack.begin(), jobStack.begin() + count);
}

int ChestConsumeLeaf::GetStonePrice() const {
    if (jobStack.empty()) return 0;
    // A discount above 1 gives the price 0, not a negative price that would add stones.
    const float share = std::max(1 - stonePriceReduceAttributeLeaf->GetValue(), 0.0f);
    return static_cast<int>(std::nearbyint(jobStack.front().price * share));
}

void ChestRegenConsumeLeaf::ExecutePicked(FProbe* probe) { ChestDirectorLeaf::Get()->Regenerate(probe); }

void ChestRerollConsumeLeaf::ExecutePicked(FProbe* probe) {
    if (chestPointer) chestPointer->Reroll(probe);
}

} // namespace Zorvan::Game

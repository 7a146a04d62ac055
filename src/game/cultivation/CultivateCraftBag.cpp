/*
 * Keeps an amount for each craft class and shows substances as stacks of item objects in the bag.
 * The list of amounts is the source: SetCraft writes an amount and then has RefreshStacks create,
 * destroy and refill stacks to match it. AddCraft applies the limits before it calls SetCraft.
 * Experience, wisdom and fate are entries in the same list. The archive processor carries the
 * amounts between this bag and the save system.
 */
#include "game/cultivation/CultivateCraftBag.h"

#include <algorithm>

#include "game/accounts/AccountProcessor.h"
#include "game/cultivation/CultivateItemComparer.h"
#include "game/cultivation/CultivateItemDirector.h"
#include "game/items/equipment/CultivateCraft.h"
#include "game/items/equipment/CultivateCraftTable.h"
#include "game/items/equipment/CultivateItem.h"
#include "game/saves/BagArchive.h"
#include "game/saves/GameArchiveSystem.h"

namespace Zorvan::Game {

namespace {

const CultivateCraftTableAsset& Currencies() { return *CultivateCraftTableAsset::Get(); }

// This limit is both the amount with which a cleared bag begins and the maximum that
// GetWisdomPercent reports.
std::int64_t GetWisdomMax() { return Currencies().GetWisdom()->GetCraftDefine()->_countMax; }

} // namespace

CultivateCraftBagLeaf::CultivateCraftBagLeaf()
    : comparer(New<SubstanceComparerLeaf>()), processor(New<CraftBagArchiveProcessorLeaf>()) {}

void CultivateCraftBagLeaf::Construct() {
    CultivateItemBagLeaf::Construct();
    ConstructLeaf(processor);
    // Gives a new bag its first amounts, including full wisdom.
    Clear();
}

void CultivateCraftBagLeaf::Clear(FProbe* probe) {
    CultivateItemBagLeaf::Clear(probe);
    substances.clear();
    crafts.clear();
    // The currencies are set after the lists are emptied, because they are entries in crafts and
    // would otherwise be lost.
    SetExp(0);
    SetWisdom(GetWisdomMax());
    SetFate(0);
}

// Keeps the sum between 0 and the maximum of the craft; a maximum below 1 means no limit. With 95
// in the bag and a maximum of 100, adding 10 gives 100, and adding -200 gives 0. Without a
// maximum, adding 10 gives 105.
void CultivateCraftBagLeaf::AddCraft(CultivateCraftChunk* craftClass, std::int64_t amount, FProbe* probe) {
    const std::int64_t countMax = craftClass->GetCraftDefine()->_countMax;
    const std::int64_t sum = std::max<std::int64_t>(0, GetAmount(craftClass) + amount);
    SetCraft(craftClass, countMax < 1 ? sum : std::min(sum, countMax), probe);
}

// Stores the amount as it is given, without the limits of AddCraft. The search keeps the list at
// one entry for each class.
void CultivateCraftBagLeaf::SetCraft(CultivateCraftChunk* craftClass, std::int64_t amount, FProbe* probe) {
    const auto found = std::ranges::find(crafts, craftClass, &Craft::craftClass);
    if (found == crafts.end())
        crafts.push_back({craftClass, amount});
    else
        found->amount = amount;
    RefreshStacks(craftClass, amount, probe);
}

std::int64_t CultivateCraftBagLeaf::GetAmount(const CultivateCraftChunk* craftClass) const {
    const auto found = std::ranges::find(crafts, craftClass, &Craft::craftClass);
    // A craft that was never stored counts as 0, so callers need not add it first.
    return found == crafts.end() ? 0 : found->amount;
}

void CultivateCraftBagLeaf::RefreshStacks(CultivateCraftChunk* craftClass, std::int64_t amount, FProbe* probe) {
    const FCultivateCraftDefine* define = craftClass->GetCraftDefine();
    const int stackMax = define->GetStackMax();
    // Crafts that are not substances exist only as amounts. The check of stackMax also prevents a
    // division by zero below.
    if (define->_category != ECraftCategory::Substance || stackMax <= 0) return;

    // Limits the number of stacks, because each one is an object, and a damaged save file can contain any amount.
    constexpr std::int64_t mostStacks = 1000;
    // Only the stacks are limited here; the stored amount stays as it is. The product is computed
    // in 64 bits because mostStacks is, so a large stackMax does not overflow an int.
    amount = std::clamp<std::int64_t>(amount, 0, mostStacks * stackMax);
    // Rounds up, so that a remainder gets its own stack: 25 pieces with a stackMax of 10 give (25
    // + 9) / 10 = 3 stacks.
    const auto wanted = static_cast<std::size_t>((amount + stackMax - 1) / stackMax);
    ItemList& stacks = substances[craftClass];
    // Must be read before the loops, which make both sizes equal.
    const bool changesCount = stacks.size() != wanted;

    CultivateItemDirectorLeaf* director = CultivateItemDirectorLeaf::Get();
    for (; stacks.size() > wanted; stacks.pop_back()) director->RuinItem(stacks.back(), probe);
    while (stacks.size() < wanted) {
        stacks.push_back(director->DropCraft(craftClass, stackMax, probe));
        AddItem(stacks.back());
    }
    for (const Ptr<CultivateItemChunk>& stack : stacks) {
        // Fills the stacks from the front and leaves the remainder for the last one. For 25 pieces
        // and a stackMax of 10, they get 10, 10 and 5.
        stack->GetRoot()->GetCraft()->stackValue = static_cast<int>(std::min<std::int64_t>(amount, stackMax));
        amount -= stackMax;
    }
    // A new amount in the same number of stacks does not sort the bag again. The stable sort keeps
    // the order of items that compare as equal.
    if (changesCount)
        std::ranges::stable_sort(itemList, [&](const auto& x, const auto& y) { return comparer->Compare(x, y) < 0; });
}

std::int64_t CultivateCraftBagLeaf::GetExp() const { return GetAmount(Currencies().GetExp()); }
// For each of the three currencies, the Set method stores a value without limits, while the Add
// method goes through AddCraft and its limits.
void CultivateCraftBagLeaf::SetExp(std::int64_t value) { SetCraft(Currencies().GetExp(), value); }
void CultivateCraftBagLeaf::AddExp(std::int64_t value, FProbe* probe) { AddCraft(Currencies().GetExp(), value, probe); }

std::int64_t CultivateCraftBagLeaf::GetWisdom() const { return GetAmount(Currencies().GetWisdom()); }
void CultivateCraftBagLeaf::SetWisdom(std::int64_t value) { SetCraft(Currencies().GetWisdom(), value); }
void CultivateCraftBagLeaf::AddWisdom(std::int64_t value, FProbe* probe) {
    AddCraft(Currencies().GetWisdom(), value, probe);
}

PercentInt CultivateCraftBagLeaf::GetWisdomPercent() const {
    return {static_cast<int>(GetWisdom()), static_cast<int>(GetWisdomMax())};
}

std::int64_t CultivateCraftBagLeaf::GetFate() const { return GetAmount(Currencies().GetFate()); }
void CultivateCraftBagLeaf::SetFate(std::int64_t value) { SetCraft(Currencies().GetFate(), value); }
void CultivateCraftBagLeaf::AddFate(std::int64_t value) { AddCraft(Currencies().GetFate(), value); }

void CultivateCraftBagLeaf::LoadArchive(FProbe* probe) {
    // Emptied before loading, so that entries of an earlier account are not read into the bag if
    // the load brings none.
    processor->craftBagArchive->crafts.clear();
    GameArchiveSystemLeaf::Get()->LoadCraftBag(AccountProcessorLeaf::Get()->GetCurrent());
    processor->DeserializeCraft(probe);
}

bool CultivateCraftBagLeaf::SaveArchive(SaveTime time, FProbe* probe) {
    // Writes the bag's amounts to the archive first, because otherwise the save would contain old
    // ones. The result tells the caller what SaveCraftBag returned.
    processor->SerializeCraft(probe);
    return GameArchiveSystemLeaf::Get()->SaveCraftBag(AccountProcessorLeaf::Get()->GetPlaying(), time);
}

} // namespace Zorvan::Game

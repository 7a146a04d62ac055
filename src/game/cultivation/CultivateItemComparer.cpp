/*
 * Compares two items by one property for sorting. Each comparer first looks up the part of the
 * item that has the property, such as its equipment, armor or material, and then returns a
 * negative number if `x` comes first, a positive one if `y` does, or 0. Most of them leave the
 * null check and the subtraction to KeyDifference.
 */
#include "game/cultivation/CultivateItemComparer.h"

#include <algorithm>

#include "game/items/equipment/Armor.h"
#include "game/items/equipment/ArmorCategory.h"
#include "game/items/equipment/CultivateCraft.h"
#include "game/items/equipment/CultivateItem.h"
#include "game/items/equipment/Suite.h"
#include "tree/base/DigitScriptLibrary.h"

namespace Zorvan::Game {

namespace {

/// Returns the difference between the keys of two objects. Returns 0 if one of the objects is null.
template<class Part, class Key> int KeyDifference(Part* x, Part* y, Key key) {
    // Converts each key to int before subtracting, so a key must fit into an int and loses its
    // fraction.
    return x && y ? static_cast<int>(key(*x)) - static_cast<int>(key(*y)) : 0;
}

CultivateItemBranch* GetComparedRoot(ItemAbility* item) {
    return item ? Cast<CultivateItemBranch>(item->GetItemRoot()) : nullptr;
}

} // namespace

CultivateEquipLeaf* CultivateItemComparerLeaf::GetEquip(ItemAbility* item) {
    const CultivateItemBranch* root = GetComparedRoot(item);
    return root ? root->GetEquip() : nullptr;
}

ArmorLeaf* CultivateItemComparerLeaf::GetArmor(ItemAbility* item) { return Cast<ArmorLeaf>(GetEquip(item)); }

CultivateCraftLeaf* CultivateItemComparerLeaf::GetCraft(ItemAbility* item) {
    const CultivateItemBranch* root = GetComparedRoot(item);
    return root ? root->GetCraft() : nullptr;
}

int SuiteItemComparerLeaf::ExecuteCompare(ItemAbility* x, ItemAbility* y) {
    // Armor without a suite gives null here, so it counts as equal to any other piece.
    const auto findSuite = [](const ArmorLeaf* armor) { return armor ? armor->defineData->suiteDefineData : nullptr; };
    return KeyDifference(findSuite(GetArmor(x)), findSuite(GetArmor(y)),
                         [](const FSuiteData& suite) { return suite.tableIndexValue; });
}

int ArmorCategoryItemComparerLeaf::ExecuteCompare(ItemAbility* x, ItemAbility* y) {
    return KeyDifference(GetArmor(x), GetArmor(y),
                         [](ArmorLeaf& armor) { return armor.defineData->GetCategory()->tableIndexValue; });
}

int EquipLevelItemComparerLeaf::ExecuteCompare(ItemAbility* x, ItemAbility* y) {
    const int main = KeyDifference(GetEquip(x), GetEquip(y), std::mem_fn(&CultivateEquipLeaf::GetMainLevel));
    // The sub-level matters only if the main levels are equal. Level 3 with sub-level 9 comes
    // before level 4 with sub-level 0, because the main levels already give -1.
    return main != 0 ? main : KeyDifference(GetEquip(x), GetEquip(y), std::mem_fn(&CultivateEquipLeaf::GetSubLevel));
}

int QualityItemComparerLeaf::ExecuteCompare(ItemAbility* x, ItemAbility* y) {
    return KeyDifference(GetEquip(x), GetEquip(y), [](CultivateEquipLeaf& equip) { return equip.GetQuality(); });
}

int ArmorPotentialItemComparerLeaf::ExecuteCompare(ItemAbility* x, ItemAbility* y) {
    return KeyDifference(GetArmor(x), GetArmor(y), [](ArmorLeaf& armor) { return armor.GetPotential().max; });
}

int CultivateAttributeItemComparerLeaf::ExecuteCompare(ItemAbility* x, ItemAbility* y) {
    return KeyDifference(GetEquip(x), GetEquip(y), [this](CultivateEquipLeaf& equip) {
        // Converts to fixed point first, because KeyDifference would cut 0.25 and 0.75 both down
        // to 0 and treat them as equal.
        return DigitScriptLibrary::FloatToFixed(equip.GetAttributeValue(symbol));
    });
}

int NewCultivateItemComparerLeaf::ExecuteCompare(ItemAbility* x, ItemAbility* y) {
    return KeyDifference(GetComparedRoot(x), GetComparedRoot(y),
                         [](CultivateItemBranch& root) { return root.GetState()->newFlag; });
}

int DropDateCultivateItemComparerLeaf::ExecuteCompare(ItemAbility* x, ItemAbility* y) {
    const CultivateItemBranch *first = GetComparedRoot(x), *second = GetComparedRoot(y);
    if (!first || !second) return 0;
    const std::int64_t later = first->GetState()->dropDateTime.ticks - second->GetState()->dropDateTime.ticks;
    // Reduces the difference to its sign before the cast. A difference of 4294967296 ticks would
    // otherwise become 0 as a 32-bit int, and the items would count as equal.
    return static_cast<int>(std::clamp<std::int64_t>(later, -1, 1));
}

int SubstanceComparerLeaf::ExecuteCompare(ItemAbility* x, ItemAbility* y) {
    const CultivateCraftLeaf *first = GetCraft(x), *second = GetCraft(y);
    if (!first || !second) return 0;
    // Reverses the subtraction for stacks of the same material. With 20 in `x` and 99 in `y` the
    // result is 79, so `y` comes first.
    if (first->defineData->sourceBranch == second->defineData->sourceBranch)
        return second->stackValue - first->stackValue;
    return first->defineData->tableIndexValue - second->defineData->tableIndexValue;
}

} // namespace Zorvan::Game

#pragma once

#include <string>

#include "tree/item/ItemComparer.h"

namespace Zorvan::Game {

class ArmorLeaf;
class CultivateCraftLeaf;
class CultivateEquipLeaf;

/// Base class for comparers that sort the player's items. Smaller values come first. Two items count as equal if one of
/// them does not have the value.
class CultivateItemComparerLeaf : public ItemComparerLeaf {
    ZORVAN_CLASS(CultivateItemComparerLeaf, ItemComparerLeaf)
public:
    // These functions return null if the item is of another kind.
    static CultivateEquipLeaf* GetEquip(ItemAbility* item);
    static ArmorLeaf* GetArmor(ItemAbility* item);
    static CultivateCraftLeaf* GetCraft(ItemAbility* item);
};

/// Sorts armor by its suite, in the order of the armor table.
class SuiteItemComparerLeaf : public CultivateItemComparerLeaf {
    ZORVAN_CLASS(SuiteItemComparerLeaf, CultivateItemComparerLeaf)
public:
    int ExecuteCompare(ItemAbility* x, ItemAbility* y) override;
};

/// Sorts armor by where it is worn, from head to foot.
class ArmorCategoryItemComparerLeaf : public CultivateItemComparerLeaf {
    ZORVAN_CLASS(ArmorCategoryItemComparerLeaf, CultivateItemComparerLeaf)
public:
    int ExecuteCompare(ItemAbility* x, ItemAbility* y) override;
};

/// Sorts equipment by its main level, and then by its sub-level.
class EquipLevelItemComparerLeaf : public CultivateItemComparerLeaf {
    ZORVAN_CLASS(EquipLevelItemComparerLeaf, CultivateItemComparerLeaf)
public:
    int ExecuteCompare(ItemAbility* x, ItemAbility* y) override;
};

/// Sorts equipment by its quality.
class QualityItemComparerLeaf : public CultivateItemComparerLeaf {
    ZORVAN_CLASS(QualityItemComparerLeaf, CultivateItemComparerLeaf)
public:
    int ExecuteCompare(ItemAbility* x, ItemAbility* y) override;
};

/// Sorts armor by its maximum potential.
class ArmorPotentialItemComparerLeaf : public CultivateItemComparerLeaf {
    ZORVAN_CLASS(ArmorPotentialItemComparerLeaf, CultivateItemComparerLeaf)
public:
    int ExecuteCompare(ItemAbility* x, ItemAbility* y) override;
};

/// Sorts equipment by the value of one attribute. Ignores differences below 0.001.
class CultivateAttributeItemComparerLeaf : public CultivateItemComparerLeaf {
    ZORVAN_CLASS(CultivateAttributeItemComparerLeaf, CultivateItemComparerLeaf)
public:
    std::string symbol;

    int ExecuteCompare(ItemAbility* x, ItemAbility* y) override;
};

/// Sorts items by whether the player has looked at them. New items come last.
class NewCultivateItemComparerLeaf : public CultivateItemComparerLeaf {
    ZORVAN_CLASS(NewCultivateItemComparerLeaf, CultivateItemComparerLeaf)
public:
    int ExecuteCompare(ItemAbility* x, ItemAbility* y) override;
};

/// Sorts items by the time at which they dropped.
class DropDateCultivateItemComparerLeaf : public CultivateItemComparerLeaf {
    ZORVAN_CLASS(DropDateCultivateItemComparerLeaf, CultivateItemComparerLeaf)
public:
    int ExecuteCompare(ItemAbility* x, ItemAbility* y) override;
};

/// Sorts materials in the order of their table. If two stacks have the same material, the larger one comes first.
class SubstanceComparerLeaf : public CultivateItemComparerLeaf {
    ZORVAN_CLASS(SubstanceComparerLeaf, CultivateItemComparerLeaf)
public:
    int ExecuteCompare(ItemAbility* x, ItemAbility* y) override;
};

} // namespace Zorvan::Game

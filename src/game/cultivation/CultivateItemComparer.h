#pragma once

#include <string>
#include <vector>

#include "tree/item/ItemComparer.h"
#include "tree/item/ItemFilter.h"

namespace Zorvan::Game {

class ArmorLeaf;
class CultivateCraftLeaf;
class CultivateEquipLeaf;
class SuiteSourceBranch;

/// The base of the orders of cultivated items. Each puts the smaller value first, and finds two items equal when one of
/// them has no such value.
class CultivateItemComparerLeaf : public ItemComparerLeaf {
    ZORVAN_CLASS(CultivateItemComparerLeaf, ItemComparerLeaf)
public:
    static CultivateEquipLeaf* GetEquip(ItemAbility* item);
    static ArmorLeaf* GetArmor(ItemAbility* item);
    static CultivateCraftLeaf* GetCraft(ItemAbility* item);
};

/// Armor in the order of the table of suites.
class SuiteItemComparerLeaf : public CultivateItemComparerLeaf {
    ZORVAN_CLASS(SuiteItemComparerLeaf, CultivateItemComparerLeaf)
public:
    int ExecuteCompare(ItemAbility* x, ItemAbility* y) override;
};

/// Armor by where it is worn, from the head down.
class ArmorCategoryItemComparerLeaf : public CultivateItemComparerLeaf {
    ZORVAN_CLASS(ArmorCategoryItemComparerLeaf, CultivateItemComparerLeaf)
public:
    int ExecuteCompare(ItemAbility* x, ItemAbility* y) override;
};

/// By main level, then by sub level.
class EquipLevelItemComparerLeaf : public CultivateItemComparerLeaf {
    ZORVAN_CLASS(EquipLevelItemComparerLeaf, CultivateItemComparerLeaf)
public:
    int ExecuteCompare(ItemAbility* x, ItemAbility* y) override;
};

/// The plainest equipment first.
class QualityItemComparerLeaf : public CultivateItemComparerLeaf {
    ZORVAN_CLASS(QualityItemComparerLeaf, CultivateItemComparerLeaf)
public:
    int ExecuteCompare(ItemAbility* x, ItemAbility* y) override;
};

/// Armor by the potential that it has at most.
class ArmorPotentialItemComparerLeaf : public CultivateItemComparerLeaf {
    ZORVAN_CLASS(ArmorPotentialItemComparerLeaf, CultivateItemComparerLeaf)
public:
    int ExecuteCompare(ItemAbility* x, ItemAbility* y) override;
};

/// By the value of one attribute, in thousandths.
class CultivateAttributeItemComparerLeaf : public CultivateItemComparerLeaf {
    ZORVAN_CLASS(CultivateAttributeItemComparerLeaf, CultivateItemComparerLeaf)
public:
    std::string symbol;
    int ExecuteCompare(ItemAbility* x, ItemAbility* y) override;
};

/// Items that the player has not looked at yet come last.
class NewCultivateItemComparerLeaf : public CultivateItemComparerLeaf {
    ZORVAN_CLASS(NewCultivateItemComparerLeaf, CultivateItemComparerLeaf)
public:
    int ExecuteCompare(ItemAbility* x, ItemAbility* y) override;
};

/// The oldest item first.
class DropDateCultivateItemComparerLeaf : public CultivateItemComparerLeaf {
    ZORVAN_CLASS(DropDateCultivateItemComparerLeaf, CultivateItemComparerLeaf)
public:
    int ExecuteCompare(ItemAbility* x, ItemAbility* y) override;
};

/// Substances in the order of their table, and of one substance the fuller stack first.
class SubstanceComparerLeaf : public CultivateItemComparerLeaf {
    ZORVAN_CLASS(SubstanceComparerLeaf, CultivateItemComparerLeaf)
public:
    int ExecuteCompare(ItemAbility* x, ItemAbility* y) override;
};

/// The base of the filters of cultivated items. By itself it passes nothing.
class CultivateItemFilterLeaf : public ItemFilterLeaf {
    ZORVAN_CLASS(CultivateItemFilterLeaf, ItemFilterLeaf)
};

/// Passes the armor of the listed suites, and everything while none is listed.
class SuiteItemFilterLeaf : public CultivateItemFilterLeaf {
    ZORVAN_CLASS(SuiteItemFilterLeaf, CultivateItemFilterLeaf)
public:
    std::vector<Ptr<SuiteSourceBranch>> suites;
    bool CanPass(ItemAbility* item) override;
};

} // namespace Zorvan::Game

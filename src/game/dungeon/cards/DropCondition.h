#pragma once

#include "engine/core/Values.h"
#include "game/items/cards/PremiumCategory.h"
#include "tree/spell/SpellCondition.h"

namespace Zorvan::Game {

class ElementalRuneSourceBranch;
class PremiumCategoryAsset;

/// Base class for conditions that a card must meet to be offered. Conditions are checked with a probe whose content is
/// the cluster that creates the offer.
class DropConditionLeaf : public SpellConditionLeaf {
    ZORVAN_CLASS(DropConditionLeaf, SpellConditionLeaf)
};

/// Base class for components that create a DropConditionLeaf.
class DropConditionSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(DropConditionSourceBranch, SpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    virtual DropConditionLeaf* NewDropCondition() { return nullptr; }
};

/// The settings of an ElementalDropConditionLeaf: the rune that can be offered only if its wand has no element yet.
struct FElementalDropConditionData {
    Ptr<ElementalRuneSourceBranch> source;
    static void Describe(RecordBuilder<FElementalDropConditionData>& record);
};

/// Lets a rune that gives an element to a wand be offered only if the wand has no element yet.
class ElementalDropConditionLeaf : public DropConditionLeaf {
    ZORVAN_CLASS(ElementalDropConditionLeaf, DropConditionLeaf)
public:
    const FElementalDropConditionData* elementalDropConditionData = nullptr;

    bool CanUse(FProbe* probe = nullptr) override;
};

/// For runes that give an element to a wand: creates the condition that the wand has no element yet.
class ElementalDropConditionSourceBranch : public DropConditionSourceBranch {
    ZORVAN_CLASS(ElementalDropConditionSourceBranch, DropConditionSourceBranch)
public:
    FElementalDropConditionData elementalCondition;

    DropConditionLeaf* NewDropCondition() override;
};

/// A category of items that the player keeps after the run, such as weapons. Each premium chest offers only one
/// category.
struct FDropNodePremiumData {
    Ptr<PremiumCategoryAsset> category;

    EPremiumCategory GetCategory() const;
    static void Describe(RecordBuilder<FDropNodePremiumData>& record);
};

/// The condition for a card that only premium chests of one category can offer.
class PremiumDropConditionLeaf : public DropConditionLeaf {
    ZORVAN_CLASS(PremiumDropConditionLeaf, DropConditionLeaf)
public:
    const FDropNodePremiumData* premiumDataPointer = nullptr;

    bool CanUse(FProbe* probe = nullptr) override;
};

/// Creates the condition for a card that only premium chests of one category can offer.
class PremiumDropConditionSourceBranch : public DropConditionSourceBranch {
    ZORVAN_CLASS(PremiumDropConditionSourceBranch, DropConditionSourceBranch)
public:
    FDropNodePremiumData premium;

    DropConditionLeaf* NewDropCondition() override;
};

} // namespace Zorvan::Game

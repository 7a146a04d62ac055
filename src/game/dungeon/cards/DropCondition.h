#pragma once

#include "engine/core/Values.h"
#include "game/items/cards/PremiumCategory.h"
#include "tree/spell/SpellCondition.h"

namespace Zorvan::Game {

class ElementalRuneSourceBranch;
class PremiumCategoryAsset;

/// The base of the conditions that keep a card out of an offer. The content of the probe is the cluster that makes the
/// offer.
class DropConditionLeaf : public SpellConditionLeaf {
    ZORVAN_CLASS(DropConditionLeaf, SpellConditionLeaf)
};

/// The base of the sources of such conditions.
class DropConditionSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(DropConditionSourceBranch, SpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    virtual DropConditionLeaf* NewDropCondition() { return nullptr; }
};

/// Names the rune whose wand must not have an element yet.
struct FElementalDropConditionData {
    Ptr<ElementalRuneSourceBranch> source;
    static void Describe(RecordBuilder<FElementalDropConditionData>& record);
};

/// Lets a rune with an element be found only while its wand has none, since a wand takes only one element.
class ElementalDropConditionLeaf : public DropConditionLeaf {
    ZORVAN_CLASS(ElementalDropConditionLeaf, DropConditionLeaf)
public:
    const FElementalDropConditionData* elementalDropConditionData = nullptr;

    bool CanUse(FProbe* probe = nullptr) override;
};

/// Creates a condition for runes with an element.
class ElementalDropConditionSourceBranch : public DropConditionSourceBranch {
    ZORVAN_CLASS(ElementalDropConditionSourceBranch, DropConditionSourceBranch)
public:
    FElementalDropConditionData elementalCondition;

    DropConditionLeaf* NewDropCondition() override;
};

/// Names a category of goods that the player keeps after the run.
struct FDropNodePremiumData {
    Ptr<PremiumCategoryAsset> category;

    EPremiumCategory GetCategory() const;
    static void Describe(RecordBuilder<FDropNodePremiumData>& record);
};

/// Lets a card be found only in the premium chests of one category.
class PremiumDropConditionLeaf : public DropConditionLeaf {
    ZORVAN_CLASS(PremiumDropConditionLeaf, DropConditionLeaf)
public:
    const FDropNodePremiumData* premiumDataPointer = nullptr;

    bool CanUse(FProbe* probe = nullptr) override;
};

/// Creates a condition for the category of a premium chest.
class PremiumDropConditionSourceBranch : public DropConditionSourceBranch {
    ZORVAN_CLASS(PremiumDropConditionSourceBranch, DropConditionSourceBranch)
public:
    FDropNodePremiumData premium;

    DropConditionLeaf* NewDropCondition() override;
};

} // namespace Zorvan::Game

#pragma once

#include <vector>

#include "game/items/cards/ChestCategory.h"
#include "game/roles/heroes/Career.h"
#include "tree/base/Probe.h"
#include "tree/spell/SpellCondition.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

// Which cards can be found is a graph. Its roots name the cards that drop from the start of a run; each node is a card
// that, once taken, opens its children, each in the cluster of its own category of chest.

class CardChunk;
class CardClusterLeaf;
class CareerSourceAsset;
class DropConditionLeaf;
class DropConditionSourceBranch;
class DropNodeSourceBranch;
class ElementalRuneSourceBranch;
class PremiumCategoryAsset;

/// An edge: the child, and its weight in the draws.
struct FDropNodePriority {
    Ptr<DropNodeSourceBranch> node;
    float prior = 1;
    static void Describe(RecordBuilder<FDropNodePriority>& record);
};

struct FDropNodeData {
    std::vector<FDropNodePriority> children;

    void Load() const;
    static void Describe(RecordBuilder<FDropNodeData>& record);
};

struct FCareerDropRootData {
    /// Without one the root counts for every hero.
    Ptr<CareerSourceAsset> category;

    ECareerCategory GetCategory() const;
    static void Describe(RecordBuilder<FCareerDropRootData>& record);
};

struct FDropNodeItemData {
    Ptr<CardChunk> cardClass;
    std::vector<Ptr<DropConditionSourceBranch>> dropConditions;
    static void Describe(RecordBuilder<FDropNodeItemData>& record);
};

/// What roots and nodes have in common: children.
class DropGraphSourceBranch : public AffixSourceBranch {
    ZORVAN_CLASS(DropGraphSourceBranch, AffixSourceBranch)
public:
    virtual CardChunk* GetCardClass() const { return nullptr; }
    virtual const std::vector<FDropNodePriority>& GetChildren() const;
};

/// Names the cards that drop from the start of a run, for all heroes or for one career.
class DropRootSourceBranch : public DropGraphSourceBranch {
    ZORVAN_CLASS(DropRootSourceBranch, DropGraphSourceBranch)
public:
    FDropNodeData root;
    FCareerDropRootData career;

    void DataLoaded() override;
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
    const std::vector<FDropNodePriority>& GetChildren() const override { return root.children; }
};

/// One card, when it may drop, and the cards that it opens.
class DropNodeSourceBranch : public DropGraphSourceBranch {
    ZORVAN_CLASS(DropNodeSourceBranch, DropGraphSourceBranch)
public:
    FDropNodeData node;
    FDropNodeItemData item;

    void DataLoaded() override;
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
    CardChunk* GetCardClass() const override { return item.cardClass; }
    const std::vector<FDropNodePriority>& GetChildren() const override { return node.children; }
};

/// A root or a node in one run. There is one leaf for each source, kept in the route of the hero's inventory.
class DropGraphLeaf : public AffixLeaf {
    ZORVAN_CLASS(DropGraphLeaf, AffixLeaf)
public:
    /// The child gets the weight of this edge, also when it is in the cluster already.
    void AddClusterDropNode(CardClusterLeaf* cluster, const FDropNodePriority& entry, FProbe* probe);
    float GetPrior() const { return dropPriorAttribute->GetValue(); }

private:
    AccumulateExpressLeaf* dropPriorAttribute = New<AccumulateExpressLeaf>(1.0f);
};

/// Plants the children of a root in a cluster.
class DropRootLeaf : public DropGraphLeaf {
    ZORVAN_CLASS(DropRootLeaf, DropGraphLeaf)
public:
    const FDropNodeData* rootData = nullptr;
    const FCareerDropRootData* careerDataPointer = nullptr;

    /// Nothing for the root of another career.
    void SpreadRoot(CardClusterLeaf* cluster, FProbe* probe);
};

/// One card in the clusters of a run.
class DropNodeLeaf : public DropGraphLeaf {
    ZORVAN_CLASS(DropNodeLeaf, DropGraphLeaf)
public:
    const FDropNodeItemData* itemDataPointer = nullptr;
    const FDropNodeData* nodeDataPointer = nullptr;

    void Construct() override;
    bool CanDrop(CardClusterLeaf* cluster, FProbe* probe);
    /// The hero has taken the card: it leaves its cluster when it can't rise any further, and opens its children.
    void Pass(FProbe* probe);
    void Spread(FProbe* probe);
    CardChunk* GetCardClass() const { return itemDataPointer->cardClass; }

private:
    std::vector<DropConditionLeaf*> dropConditionList;
    Ref<FProbeContext> clusterContext = MakeRef<FProbeContext>();
};

/// Keeps a card out of an offer. The probe's content is the cluster that draws.
class DropConditionLeaf : public SpellConditionLeaf {
    ZORVAN_CLASS(DropConditionLeaf, SpellConditionLeaf)
};

/// The base of the conditions that a node may name.
class DropConditionSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(DropConditionSourceBranch, SpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    virtual DropConditionLeaf* NewDropCondition() { return nullptr; }
};

struct FElementalDropConditionData {
    Ptr<ElementalRuneSourceBranch> source;
    static void Describe(RecordBuilder<FElementalDropConditionData>& record);
};

/// A wand takes one element: holds while the wand of the rune has none.
class ElementalDropConditionLeaf : public DropConditionLeaf {
    ZORVAN_CLASS(ElementalDropConditionLeaf, DropConditionLeaf)
public:
    const FElementalDropConditionData* elementalDropConditionData = nullptr;

    bool CanUse(FProbe* probe = nullptr) override;
};

/// Lets an elemental rune drop only while its wand has no element.
class ElementalDropConditionSourceBranch : public DropConditionSourceBranch {
    ZORVAN_CLASS(ElementalDropConditionSourceBranch, DropConditionSourceBranch)
public:
    FElementalDropConditionData elementalCondition;

    DropConditionLeaf* NewDropCondition() override;
};

struct FDropNodePremiumData {
    Ptr<PremiumCategoryAsset> category;

    EPremiumCategory GetCategory() const;
    static void Describe(RecordBuilder<FDropNodePremiumData>& record);
};

/// Holds in the premium chests of one category.
class PremiumDropConditionLeaf : public DropConditionLeaf {
    ZORVAN_CLASS(PremiumDropConditionLeaf, DropConditionLeaf)
public:
    const FDropNodePremiumData* premiumDataPointer = nullptr;

    bool CanUse(FProbe* probe = nullptr) override;
};

/// Lets a card drop only from the premium chests of one category.
class PremiumDropConditionSourceBranch : public DropConditionSourceBranch {
    ZORVAN_CLASS(PremiumDropConditionSourceBranch, DropConditionSourceBranch)
public:
    FDropNodePremiumData premium;

    DropConditionLeaf* NewDropCondition() override;
};

} // namespace Zorvan::Game

#pragma once

#include <vector>

#include "game/roles/heroes/Career.h"
#include "tree/base/Probe.h"
#include "tree/spell/Affix.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

class CardChunk;
class CardClusterLeaf;
class CareerSourceAsset;
class DropConditionLeaf;
class DropConditionSourceBranch;
class DropNodeSourceBranch;

// A graph tells which cards the hero can find. Its roots name those that can be found from the start of a run. Each
// node is a card; once the hero has taken it, its children can be found too, each in the chests of its own category.

/// A child in the graph, and its weight when a card is picked at random.
struct FDropNodePriority {
    Ptr<DropNodeSourceBranch> node;
    float prior = 1;
    static void Describe(RecordBuilder<FDropNodePriority>& record);
};

/// The children of a root or a node.
struct FDropNodeData {
    std::vector<FDropNodePriority> children;

    void Load() const;
    static void Describe(RecordBuilder<FDropNodeData>& record);
};

/// Names the career for which a root counts.
struct FCareerDropRootData {
    /// Null if the root counts for every hero.
    Ptr<CareerSourceAsset> category;

    ECareerCategory GetCategory() const;
    static void Describe(RecordBuilder<FCareerDropRootData>& record);
};

/// The card of a node, and the conditions under which it can be found.
struct FDropNodeItemData {
    Ptr<CardChunk> cardClass;
    std::vector<Ptr<DropConditionSourceBranch>> dropConditions;
    static void Describe(RecordBuilder<FDropNodeItemData>& record);
};

/// The base of the roots and the nodes of the graph. Both have children.
class DropGraphSourceBranch : public AffixSourceBranch {
    ZORVAN_CLASS(DropGraphSourceBranch, AffixSourceBranch)
public:
    virtual CardChunk* GetCardClass() const { return nullptr; }
    virtual const std::vector<FDropNodePriority>& GetChildren() const;
};

/// Names the cards that can be found from the start of a run, by all heroes or by those of one career.
class DropRootSourceBranch : public DropGraphSourceBranch {
    ZORVAN_CLASS(DropRootSourceBranch, DropGraphSourceBranch)
public:
    FDropNodeData root;
    FCareerDropRootData career;

    void DataLoaded() override;
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
    const std::vector<FDropNodePriority>& GetChildren() const override { return root.children; }
};

/// Names one card, when it can be found, and which cards it leads to.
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

/// A root or a node during a run. Each source has one leaf, which is kept in the route of the hero's inventory.
class DropGraphLeaf : public AffixLeaf {
    ZORVAN_CLASS(DropGraphLeaf, AffixLeaf)
public:
    /// Lets a child be found. It gets the weight of this entry, also if it can be found already.
    void AddClusterDropNode(CardClusterLeaf* cluster, const FDropNodePriority& entry, FProbe* probe);
    float GetPrior() const { return dropPriorAttribute->GetValue(); }

private:
    AccumulateExpressLeaf* dropPriorAttribute = New<AccumulateExpressLeaf>(1.0f);
};

/// Lets the children of a root be found when a run begins.
class DropRootLeaf : public DropGraphLeaf {
    ZORVAN_CLASS(DropRootLeaf, DropGraphLeaf)
public:
    const FDropNodeData* rootData = nullptr;
    const FCareerDropRootData* careerDataPointer = nullptr;

    /// Adds the children to a cluster. Does nothing if the root belongs to another career.
    void SpreadRoot(CardClusterLeaf* cluster, FProbe* probe);
};

/// One card that can be found during a run.
class DropNodeLeaf : public DropGraphLeaf {
    ZORVAN_CLASS(DropNodeLeaf, DropGraphLeaf)
public:
    const FDropNodeItemData* itemDataPointer = nullptr;
    const FDropNodeData* nodeDataPointer = nullptr;

    void Construct() override;
    bool CanDrop(CardClusterLeaf* cluster, FProbe* probe);
    /// Called when the hero has taken the card. It lets the children be found. The card itself can't be found any more
    /// once it has reached its last rank.
    void Pass(FProbe* probe);
    /// Lets the children be found, each in the cluster of its own category.
    void Spread(FProbe* probe);
    CardChunk* GetCardClass() const { return itemDataPointer->cardClass; }

private:
    std::vector<DropConditionLeaf*> dropConditionList;
    Ref<FProbeContext> clusterContext = MakeRef<FProbeContext>();
};

} // namespace Zorvan::Game

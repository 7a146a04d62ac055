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

// The drop graph defines which cards can be offered. It consists of roots and nodes, and each node has a card. The
// children of a root can be offered from the start of a run. The children of a node can be offered after the hero has
// taken the card of the node. Each card appears only in the chests of its category.

/// A child of a node or root in the graph. `prior` is its weight when a card is picked at random.
struct FDropNodePriority {
    Ptr<DropNodeSourceBranch> node;
    float prior = 1;
    static void Describe(RecordBuilder<FDropNodePriority>& record);
};

/// The children of a root or a node of the drop graph.
struct FDropNodeData {
    std::vector<FDropNodePriority> children;

    void Load() const;
    static void Describe(RecordBuilder<FDropNodeData>& record);
};

/// The career for which a root of the drop graph is used.
struct FCareerDropRootData {
    /// Only heroes of this career are offered the cards below this root of the drop graph. Null means all heroes.
    Ptr<CareerSourceAsset> category;

    ECareerCategory GetCategory() const;
    static void Describe(RecordBuilder<FCareerDropRootData>& record);
};

/// The card of a node, and the conditions under which it can be offered.
struct FDropNodeItemData {
    Ptr<CardChunk> cardClass;
    std::vector<Ptr<DropConditionSourceBranch>> dropConditions;
    static void Describe(RecordBuilder<FDropNodeItemData>& record);
};

/// Base class for the roots and the nodes of the drop graph. Both have children.
class DropGraphSourceBranch : public AffixSourceBranch {
    ZORVAN_CLASS(DropGraphSourceBranch, AffixSourceBranch)
public:
    virtual CardChunk* GetCardClass() const { return nullptr; }
    virtual const std::vector<FDropNodePriority>& GetChildren() const;
};

/// A root of the drop graph. Its children are cards that can be offered from the start of a run, to all heroes or only
/// to the heroes of one career.
class DropRootSourceBranch : public DropGraphSourceBranch {
    ZORVAN_CLASS(DropRootSourceBranch, DropGraphSourceBranch)
public:
    FDropNodeData root;
    FCareerDropRootData career;

    void DataLoaded() override;
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
    const std::vector<FDropNodePriority>& GetChildren() const override { return root.children; }
};

/// A node of the drop graph. It has a card, conditions for offering the card, and children, which can be offered after
/// the hero has taken the card.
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

/// Base class for the state that a root or a node of the drop graph has during a run. Each root or node has only one
/// leaf, which is found through the route of the hero's inventory.
class DropGraphLeaf : public AffixLeaf {
    ZORVAN_CLASS(DropGraphLeaf, AffixLeaf)
public:
    /// Adds the node in `entry` to a cluster, so that the node's card can be offered. If the cluster already contains
    /// the node, only updates the node's weight.
    void AddClusterDropNode(CardClusterLeaf* cluster, const FDropNodePriority& entry, FProbe* probe);
    float GetPrior() const { return dropPriorAttribute->GetValue(); }

private:
    AccumulateExpressLeaf* dropPriorAttribute = New<AccumulateExpressLeaf>(1.0f);
};

/// The state of a root of the drop graph during a run. When the run starts, the root adds its children to the clusters.
class DropRootLeaf : public DropGraphLeaf {
    ZORVAN_CLASS(DropRootLeaf, DropGraphLeaf)
public:
    const FDropNodeData* rootData = nullptr;
    const FCareerDropRootData* careerDataPointer = nullptr;

    /// Adds the children of this root to a cluster. Does nothing if the root is only for one career and the cluster is
    /// for another.
    void SpreadRoot(CardClusterLeaf* cluster, FProbe* probe);
};

/// The state of a node of the drop graph during a run.
class DropNodeLeaf : public DropGraphLeaf {
    ZORVAN_CLASS(DropNodeLeaf, DropGraphLeaf)
public:
    const FDropNodeItemData* itemDataPointer = nullptr;
    const FDropNodeData* nodeDataPointer = nullptr;

    void Construct() override;
    bool CanDrop(CardClusterLeaf* cluster, FProbe* probe);
    /// Called when the hero has taken the card of this node. Adds the node's children to their clusters, so that their
    /// cards can be offered. If the taken card has reached its last rank, removes this node from its cluster. A node
    /// that is its own child keeps its place there, because the same random numbers must pick the same cards in a
    /// resumed run.
    void Pass(FProbe* probe);
    /// Adds each child to the cluster of its own category, so that it can be offered.
    void Spread(FProbe* probe);
    CardChunk* GetCardClass() const { return itemDataPointer->cardClass; }

private:
    std::vector<DropConditionLeaf*> dropConditionList;
    Ref<FProbeContext> clusterContext = MakeRef<FProbeContext>();
};

} // namespace Zorvan::Game

/*
 * Builds the run-time leaves of the drop graph from their source branches and moves nodes into the
 * card clusters from which offers are made. A root seeds a cluster through SpreadRoot, and a node
 * whose card was taken passes its children on through Pass and Spread. Both paths end in
 * AddClusterDropNode, which sets the weight before the cluster receives the node. CanDrop then
 * decides whether a node can be offered. The leaves keep pointers into their source branches
 * instead of copies, so those branches must outlive them.
 */
#include "game/dungeon/cards/DropGraph.h"

#include <algorithm>

#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "game/dungeon/cards/CardCluster.h"
#include "game/dungeon/cards/DropCondition.h"
#include "game/dungeon/directors/CardDirector.h"
#include "game/items/ItemChunk.h"
#include "game/items/cards/Card.h"
#include "game/player/HeroInventory.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FDropNodePriority, node, prior);
ZORVAN_RECORD(FDropNodeData, children);
ZORVAN_RECORD(FCareerDropRootData, category);
ZORVAN_RECORD(FDropNodeItemData, cardClass, dropConditions);
ZORVAN_REGISTER(DropGraphSourceBranch);
ZORVAN_FIELDS(DropRootSourceBranch, root, career);
ZORVAN_DESCRIBE(DropNodeSourceBranch) {
    ZORVAN_OPTIONAL(node, item);
    type.Main("item");
}

void FDropNodeData::Load() const {
    for (const FDropNodePriority& child : children)
        if (child.node) child.node->LoadData();
}

ECareerCategory FCareerDropRootData::GetCategory() const {
    // Without a category the result is None, which SpreadRoot accepts for every cluster.
    return category ? category->category : ECareerCategory::None;
}

const std::vector<FDropNodePriority>& DropGraphSourceBranch::GetChildren() const {
    // The method returns a reference, so the empty list must outlive the call.
    static const std::vector<FDropNodePriority> none;
    return none;
}

void DropRootSourceBranch::DataLoaded() {
    DropGraphSourceBranch::DataLoaded();
    root.Load();
}

AffixLeaf* DropRootSourceBranch::CreateAffix(SkillLeaf* asking, FProbe*) {
    auto* leaf = NewFor<DropRootLeaf>(asking);
    leaf->rootData = &root;
    leaf->careerDataPointer = &career;
    leaf->Construct();
    return leaf;
}

void DropNodeSourceBranch::DataLoaded() {
    DropGraphSourceBranch::DataLoaded();
    if (CardChunk* card = item.cardClass) {
        card->LoadData();
        // Links the card back to its node. If two nodes have the same card, the one loaded last
        // keeps the link.
        if (FCardData* data = card->GetCardData()) data->dropGraphSource = this;
    }
    node.Load();
}

AffixLeaf* DropNodeSourceBranch::CreateAffix(SkillLeaf* asking, FProbe*) {
    auto* leaf = NewFor<DropNodeLeaf>(asking);
    // Both pointers must be set before Construct, which reads the conditions through
    // itemDataPointer.
    leaf->itemDataPointer = &item;
    leaf->nodeDataPointer = &node;
    leaf->Construct();
    return leaf;
}

void DropGraphLeaf::AddClusterDropNode(CardClusterLeaf* cluster, const FDropNodePriority& entry, FProbe* probe) {
    // Entries without a node or card stop here, so a node added this way has a card that CanDrop
    // and Pass can look up.
    if (!entry.node || !entry.node->GetCardClass()) return;
    auto* node = entry.node->GetAffix<DropNodeLeaf>(cluster, probe);
    // A node has one leaf, however many parents it has. If one parent adds it with weight 1 and
    // another later with weight 3, its initial weight is 3.
    node->dropPriorAttribute->SetInitial(entry.prior);
    cluster->AddDropNode(node);
}

void DropRootLeaf::SpreadRoot(CardClusterLeaf* cluster, FProbe* probe) {
    const ECareerCategory career = careerDataPointer->GetCategory();
    if (career != ECareerCategory::None && career != cluster->careerCategory) return;
    for (const FDropNodePriority& child : rootData->children) AddClusterDropNode(cluster, child, probe);
}

void DropNodeLeaf::Construct() {
    DropGraphLeaf::Construct();
    // Null sources and sources that give no condition are left out, so CanDrop can call each entry
    // without a check.
    for (DropConditionSourceBranch* source : itemDataPointer->dropConditions)
        if (auto* condition = source ? source->GetSpell<DropConditionLeaf>(this, nullptr) : nullptr)
            dropConditionList.push_back(condition);
    clusterContext->SetObject(GetObject());
}

bool DropNodeLeaf::CanDrop(CardClusterLeaf* cluster, FProbe* probe) {
    // A card that has reached its last rank is not offered. It was removed from the cluster, but another node may have
    // added it again.
    const CommonItemChunk* owned = HeroInventoryLeaf::Get()->FindItem(GetCardClass());
    if (owned && !owned->GetCardData()->consumeSource && !owned->GetCard()->HasNextRank()) return false;
    // The same context serves every check, so its parent and content must be replaced before the
    // conditions run. A node without conditions passes.
    clusterContext->SetParent(probe);
    clusterContext->SetContent(cluster);
    return std::ranges::all_of(dropConditionList,
                               [&](DropConditionLeaf* condition) { return condition->CanUse(clusterContext); });
}

void DropNodeLeaf::Pass(FProbe* probe) {
    CardChunk* cardClass = GetCardClass();
    const CommonItemChunk* owned = HeroInventoryLeaf::Get()->FindItem(cardClass);
    const bool opensItself = std::ranges::any_of(nodeDataPointer->children, [this](const FDropNodePriority& child) {
        // itemDataPointer points to the item inside this node's source branch, so equal addresses
        // mean that the child is this very node.
        return child.node && &child.node->item == itemDataPointer;
    });
    if (owned && !owned->GetCard()->HasNextRank() && !opensItself)
        if (CardClusterLeaf* cluster = CardDirectorLeaf::Get()->GetCluster(cardClass->GetCardData()->GetChest()))
            cluster->RemoveDropNode(this);
    Spread(probe);
}

void DropNodeLeaf::Spread(FProbe* probe) {
    for (const FDropNodePriority& child : nodeDataPointer->children) {
        const CardChunk* card = child.node ? child.node->GetCardClass() : nullptr;
        if (!card) continue;
        // The cluster is looked up for each child, so the children of one node can go to different
        // clusters. A child whose category has no cluster is logged and skipped, and the others
        // still spread.
        if (CardClusterLeaf* cluster = CardDirectorLeaf::Get()->GetCluster(card->GetCardData()->GetChest()))
            AddClusterDropNode(cluster, child, probe);
        else
            Log::Error("Card '", card->GetNode().name, "' has no chest");
    }
}

} // namespace Zorvan::Game

#pragma once

#include <vector>

#include "game/dungeon/cards/GeneratedCard.h"
#include "game/dungeon/chests/ChestClusterCategory.h"
#include "game/items/cards/ChestCategory.h"
#include "game/items/cards/PremiumCategory.h"
#include "game/roles/heroes/Career.h"
#include "tree/base/DataAsset.h"
#include "tree/item/ItemRoute.h"

namespace Zorvan::Game {

class ChestCategoryAsset;
class DropNodeLeaf;
class DropRootSourceBranch;

/// The cards of one category of chest.
struct FCardClusterData {
    /// The roots of the graph that defines which cards can be offered.
    std::vector<Ptr<DropRootSourceBranch>> roots;
    Ptr<ChestCategoryAsset> chest;
    /// The shop can sell these cards in slots of this category.
    Ptr<ChestClusterCategoryAsset> shopCategory;
    /// If true, the chest always offers the first cards of its list, in their order. If false, it offers random cards.
    bool stable = false;
    /// If true, the player can pay to replace the offered cards.
    bool rerollable = true;

    void Load();
    EChestCategory GetChest() const;
    EChestClusterCategory GetShopCategory() const;
    static void Describe(RecordBuilder<FCardClusterData>& record);
};

/// A file that defines the cards of one category of chest.
class CardClusterSourceAsset : public DataAsset {
    ZORVAN_CLASS(CardClusterSourceAsset, DataAsset)
public:
    FCardClusterData cluster;

    void DataLoaded() override;
};

/// The cards that one category of chest can currently offer. At the start of a run, these are the children of the roots
/// of the drop graph. The list changes each time the hero takes a card.
class CardClusterLeaf : public Routable<SkillLeaf> {
    ZORVAN_CLASS(CardClusterLeaf, Routable<SkillLeaf>)
public:
    const FCardClusterData* thisData = nullptr;
    ECareerCategory careerCategory{};
    EPremiumCategory premiumCategory{};

    /// thisData, careerCategory and the route must be set before this call.
    void Construct() override;
    void AddDropNode(DropNodeLeaf* node);
    void RemoveDropNode(DropNodeLeaf* node);
    /// Returns true if at least `count` cards of the cluster can be offered now.
    bool CanDrop(FProbe* probe, int count = 1);
    /// Returns `count` different cards for an offer. A stable cluster offers the first cards of its list, and other
    /// clusters pick cards at random. If there are too few cards, the supplement card fills the other places. The
    /// result is valid until the next call.
    const CardClasses& RandDrop(int count, FProbe* probe);

private:
    std::vector<DropNodeLeaf*> dropNodeList;
    CardClasses cardResultCacheList;
    std::vector<DropNodeLeaf*> dropableNodeCacheList;
};

} // namespace Zorvan::Game

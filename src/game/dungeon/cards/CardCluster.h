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
    /// The roots of the graph that tells which cards can be found.
    std::vector<Ptr<DropRootSourceBranch>> roots;
    Ptr<ChestCategoryAsset> chest;
    /// The places of a shop that can sell these cards.
    Ptr<ChestClusterCategoryAsset> shopCategory;
    /// Whether the chest offers its first cards in their order, and picks none at random.
    bool stable = false;
    /// Whether the player can have the cards replaced.
    bool rerollable = true;

    void Load();
    EChestCategory GetChest() const;
    EChestClusterCategory GetShopCategory() const;
    static void Describe(RecordBuilder<FCardClusterData>& record);
};

/// Holds the cards of one category of chest.
class CardClusterSourceAsset : public DataAsset {
    ZORVAN_CLASS(CardClusterSourceAsset, DataAsset)
public:
    FCardClusterData cluster;

    void DataLoaded() override;
};

/// The cards that one category of chest can offer at this moment of a run. At first these are the children of its
/// roots. Later the list changes with every card that the hero takes.
class CardClusterLeaf : public Routable<SkillLeaf> {
    ZORVAN_CLASS(CardClusterLeaf, Routable<SkillLeaf>)
public:
    const FCardClusterData* thisData = nullptr;
    ECareerCategory careerCategory{};
    EPremiumCategory premiumCategory{};

    /// Data, career and route must be set before.
    void Construct() override;
    void AddDropNode(DropNodeLeaf* node);
    void RemoveDropNode(DropNodeLeaf* node);
    /// Returns whether the given number of different cards can drop, without supplement cards.
    bool CanDrop(FProbe* probe, int count = 1);
    /// Picks the given number of different cards at random, and fills up with supplement cards. Those in `seen` are
    /// only picked when there are no others, beginning with the first. The result is valid until the next call.
    const CardClasses& RandDrop(int count, FProbe* probe, const CardClasses& seen = {});

private:
    std::vector<DropNodeLeaf*> dropNodeList;
    CardClasses cardResultCacheList;
    std::vector<DropNodeLeaf*> dropableNodeCacheList;
};

} // namespace Zorvan::Game

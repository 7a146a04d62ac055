#pragma once

#include <vector>

#include "game/dungeon/cards/GeneratedCard.h"
#include "game/dungeon/chests/ChestClusterCategory.h"
#include "game/items/cards/ChestCategory.h"
#include "game/roles/heroes/Career.h"
#include "tree/base/DataAsset.h"
#include "tree/item/ItemRoute.h"

namespace Zorvan::Game {

class ChestCategoryAsset;
class DropNodeLeaf;
class DropRootSourceBranch;

struct FCardClusterData {
    std::vector<Ptr<DropRootSourceBranch>> roots;
    Ptr<ChestCategoryAsset> chest;
    /// The shop slots that may sell from it.
    Ptr<ChestClusterCategoryAsset> shopCategory;
    /// Offers its first cards in order instead of drawing.
    bool stable = false;
    bool rerollable = true;

    void Load();
    EChestCategory GetChest() const;
    EChestClusterCategory GetShopCategory() const;
    static void Describe(RecordBuilder<FCardClusterData>& record);
};

/// The cards of one category of chest, by the roots of their graph.
class CardClusterSourceAsset : public DataAsset {
    ZORVAN_CLASS(CardClusterSourceAsset, DataAsset)
public:
    FCardClusterData cluster;

    void DataLoaded() override;
};

/// The cards that one category of chest can offer at this moment of a run. It begins with the children of its roots,
/// and grows and shrinks as the hero takes cards.
class CardClusterLeaf : public Routable<SkillLeaf> {
    ZORVAN_CLASS(CardClusterLeaf, Routable<SkillLeaf>)
public:
    /// Needs data, career and route.
    void Construct() override;
    void AddDropNode(DropNodeLeaf* node);
    void RemoveDropNode(DropNodeLeaf* node);
    /// Whether a draw would bring anything but supplement cards.
    bool CanDrop(FProbe* probe);
    /// So many cards, no node twice; supplement cards make up for what is missing. Valid until the next draw.
    const CardClasses& RandDrop(int count, FProbe* probe);

    const FCardClusterData* GetData() const { return thisData; }
    void SetData(const FCardClusterData* value) { thisData = value; }
    ECareerCategory GetCareer() const { return careerCategory; }
    void SetCareer(ECareerCategory value) { careerCategory = value; }
    EPremiumCategory premiumCategory{};

private:
    const FCardClusterData* thisData = nullptr;
    std::vector<DropNodeLeaf*> dropNodeList;
    ECareerCategory careerCategory{};
    CardClasses cardResultCacheList;
    std::vector<DropNodeLeaf*> dropableNodeCacheList;
};

} // namespace Zorvan::Game

#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "game/items/cards/ChestCategory.h"
#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

class CardChunk;
class CardClusterSourceAsset;
class DropGraphSourceBranch;
class HeroCraftChunk;

/// All cards that a run can offer: one cluster for each category of chest.
class CardTableAsset : public DataAsset {
    ZORVAN_CLASS(CardTableAsset, DataAsset)
public:
    std::vector<Ptr<CardClusterSourceAsset>> clusters;
    /// Fills an offer for which a cluster has too few cards.
    Ptr<CardChunk> supplementClass;
    /// The money of a run.
    Ptr<HeroCraftChunk> stoneClass;

    void DataLoaded() override;
    /// By the item name under which it is saved; none for one that no cluster can reach.
    CardChunk* GetCardClass(const std::string& name) const;
    const std::map<std::string, Ptr<CardChunk>>& GetCardClasses() const { return cardClassDict; }
    CardClusterSourceAsset* GetChestClusters(EChestCategory chest) const;
    bool TryGetChestCluster(EChestCategory chest, CardClusterSourceAsset*& source) const {
        return (source = GetChestClusters(chest)) != nullptr;
    }

    /// The game's.
    static CardTableAsset* Get();

private:
    std::map<EChestCategory, Ptr<CardClusterSourceAsset>> chestClusterDict;
    std::map<std::string, Ptr<CardChunk>> cardClassDict;

    void AssignCard(CardChunk& card);
    void AssignCards(const DropGraphSourceBranch* source, std::set<const DropGraphSourceBranch*>& visited);
};

} // namespace Zorvan::Game

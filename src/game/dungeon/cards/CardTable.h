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

/// The table of all cards that can be offered during a run. There is one cluster for each category of chest.
class CardTableAsset : public DataAsset {
    ZORVAN_CLASS(CardTableAsset, DataAsset)
public:
    std::vector<Ptr<CardClusterSourceAsset>> clusters;
    /// The card that fills the empty places of an offer if too few cards can be drawn for it.
    Ptr<CardChunk> supplementClass;
    /// The stones with which the player pays during a run.
    Ptr<HeroCraftChunk> stoneClass;

    void DataLoaded() override;
    /// Returns the card with the given item name, or null if no cluster contains it. Saves refer to cards by this name.
    CardChunk* GetCardClass(const std::string& name) const;
    const std::map<std::string, Ptr<CardChunk>>& GetCardClasses() const { return cardClassDict; }
    /// Returns the cluster for a category of chest, or null if there is none.
    CardClusterSourceAsset* GetChestClusters(EChestCategory chest) const;
    bool TryGetChestCluster(EChestCategory chest, CardClusterSourceAsset*& source) const {
        return (source = GetChestClusters(chest)) != nullptr;
    }

    /// Returns the table of the running game.
    static CardTableAsset* Get();

private:
    std::map<EChestCategory, Ptr<CardClusterSourceAsset>> chestClusterDict;
    std::map<std::string, Ptr<CardChunk>> cardClassDict;

    void AssignCard(CardChunk& card);
    void AssignCards(const DropGraphSourceBranch* source, std::set<const DropGraphSourceBranch*>& visited);
};

} // namespace Zorvan::Game

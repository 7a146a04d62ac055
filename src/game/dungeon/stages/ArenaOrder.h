#pragma once

#include <vector>

#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

class ChestClusterCategoryAsset;
class DungeonArenaMiscAsset;

/// A kind of arena that can be behind a gate. `prior` is its weight in the random choice.
struct FDungeonArenaGenerationPriority {
    Ptr<DungeonArenaMiscAsset> misc;
    float prior = 1;
    static void Describe(RecordBuilder<FDungeonArenaGenerationPriority>& record);
};

/// The settings of a gate: the kinds of arenas that can be behind it.
struct FDungeonArenaGenerationData {
    std::vector<FDungeonArenaGenerationPriority> defines;

    /// Picks one of the kinds of arenas at random, by their weights.
    DungeonArenaMiscAsset* RandMisc() const;
    static void Describe(RecordBuilder<FDungeonArenaGenerationData>& record);
};

/// The gates that lead to one position in a stage. The hero chooses one of them.
class DungeonArenaGenerationTable : public DataAsset {
    ZORVAN_CLASS(DungeonArenaGenerationTable, DataAsset)
public:
    std::vector<FDungeonArenaGenerationData> arenas;
};

/// A position in a stage: the gates that lead to it, and the category of its loot.
struct FDungeonArenaOrderData {
    Ptr<DungeonArenaGenerationTable> arena;
    Ptr<ChestClusterCategoryAsset> chest;
    static void Describe(RecordBuilder<FDungeonArenaOrderData>& record);
};

/// The positions of a stage, through which the hero passes one after another. Position 0 is the lobby.
class DungeonArenaOrderTable : public DataAsset {
    ZORVAN_CLASS(DungeonArenaOrderTable, DataAsset)
public:
    std::vector<FDungeonArenaOrderData> orders;
};

} // namespace Zorvan::Game

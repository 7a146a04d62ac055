#pragma once

#include "engine/content/Assets.h"
#include "tree/base/Names.h"

namespace Zorvan::Game {

/// A file of authored game data that many objects share. Concrete assets build their look-up tables in DataLoaded.
class DataAsset : public Asset {
    ZORVAN_CLASS(DataAsset, Asset)
public:
    /// Runs DataLoaded, once in the life of the game.
    void LoadData();
    virtual void DataLoaded() {}
};

/// The base of the data that skills share.
class SkillAsset : public DataAsset {
    ZORVAN_CLASS(SkillAsset, DataAsset)
};

} // namespace Zorvan::Game

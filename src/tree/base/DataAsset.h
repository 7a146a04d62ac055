#pragma once

#include "engine/content/Assets.h"
#include "tree/base/Names.h"

namespace Zorvan::Game {

/// Base class for files of game data that many objects share. Subclasses build their look-up tables in DataLoaded.
class DataAsset : public Asset {
    ZORVAN_CLASS(DataAsset, Asset)
public:
    /// Calls DataLoaded. Only the first call for each asset has an effect.
    void LoadData();
    virtual void DataLoaded() {}
};

/// Base class for data files that skills share.
class SkillAsset : public DataAsset {
    ZORVAN_CLASS(SkillAsset, DataAsset)
};

} // namespace Zorvan::Game

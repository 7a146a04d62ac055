#pragma once

#include <vector>

#include "game/dungeon/stages/StageSource.h"
#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

class OfficeChunk;

/// The music of the home, and the offices that stand there.
struct FHomeStageData {
    FStageMusicData music;
    std::vector<Ptr<OfficeChunk>> officeClasses;
    static void Describe(RecordBuilder<FHomeStageData>& record);
};

/// Holds what the scenes of home and title need.
class HomeStageTableAsset : public DataAsset {
    ZORVAN_CLASS(HomeStageTableAsset, DataAsset)
public:
    FHomeStageData home;

    void DataLoaded() override;
    /// Returns the table of the running game.
    static HomeStageTableAsset* Get();
};

} // namespace Zorvan::Game

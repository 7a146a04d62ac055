#pragma once

#include <vector>

#include "game/dungeon/stages/StageSource.h"
#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

class OfficeChunk;

/// The music at home, and the offices there.
struct FHomeStageData {
    FStageMusicData music;
    std::vector<Ptr<OfficeChunk>> officeClasses;
    static void Describe(RecordBuilder<FHomeStageData>& record);
};

/// The settings for the home scene. Its music is also used in the title.
class HomeStageTableAsset : public DataAsset {
    ZORVAN_CLASS(HomeStageTableAsset, DataAsset)
public:
    FHomeStageData home;

    void DataLoaded() override;
    /// Returns the table of the running game.
    static HomeStageTableAsset* Get();
};

} // namespace Zorvan::Game

#pragma once

#include <vector>

#include "game/dungeon/stages/StageSource.h"
#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

class OfficeChunk;

/// The music of the home scene, and its offices. An office is an object that the player can use, such as a shop.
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

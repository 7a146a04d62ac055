#pragma once

#include "game/dungeon/directors/CommonRoleDirector.h"
#include "game/saves/BattleStateArchive.h"

namespace Zorvan::Game {

class BattleStateArchiveStreamLeaf;
class HeroPawnChunk;

/// Spawns the hero of a run. Also records how far the hero's health and mana are below their maximum, so that a resumed
/// run can restore them.
class HeroDirectorLeaf : public CommonRoleDirectorLeaf {
    ZORVAN_CLASS(HeroDirectorLeaf, CommonRoleDirectorLeaf)
public:
    HeroPawnChunk* Generate() { return SpawnHero(GetHeroClass()); }
    HeroPawnChunk* SpawnHero(HeroPawnChunk* pawnClass);
    HeroPawnChunk* GetHeroClass() const;

    void RecordState();
    void RetrieveState();
    void SerializeArchive(FProbe* probe);
    void Serialize(BattleStateArchiveStreamLeaf* stream, FProbe* probe);
    void Deserialize(BattleStateArchiveStreamLeaf* stream, FProbe* probe);
    const FHeroStateArchive& GetStateArchiveData() const { return stateArchiveData; }

    /// Returns the director of the current run, or null outside the dungeon.
    static HeroDirectorLeaf* Get();

private:
    FHeroStateArchive stateArchiveData;
};

} // namespace Zorvan::Game

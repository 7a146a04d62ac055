#pragma once

#include "game/saves/BattleStateArchive.h"
#include "tree/base/Probe.h"
#include "tree/base/Transform.h"
#include "tree/domain/Directors.h"

namespace Zorvan::Game {

class BattleStateArchiveStreamLeaf;
class CommonSummonerLeaf;
class HeroPawnChunk;
class LordPawnChunk;

/// Brings the player's pawn into a scene.
class CommonRoleDirectorLeaf : public RoleDirectorLeaf {
    ZORVAN_CLASS(CommonRoleDirectorLeaf, RoleDirectorLeaf)
public:
    void Construct() override;

    /// The game mode possesses the new pawn.
    RolePawn* SpawnRole(RolePawn* pawnClass, const FTransform& transform, FProbe* probe);
    template<class T> T* SpawnRole(RolePawn* pawnClass, const FTransform& transform, FProbe* probe) {
        return Cast<T>(SpawnRole(pawnClass, transform, probe));
    }
    Node* GetPlayerStart() const;
    void SetPlayerStart(Node* value);

protected:
    void SetUp() override;
    /// The origin while there is no player start.
    FTransform GetStartTransform() const;

private:
    CommonSummonerLeaf* summonerLeaf = nullptr;
};

/// Spawns the hero of a run, and keeps for the save how much health and mana the hero lacks.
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

    /// None outside the dungeon.
    static HeroDirectorLeaf* Get();

private:
    FHeroStateArchive stateArchiveData;
};

/// Tells a lord why it is spawned.
class FLordDirectorProbeContext : public FProbeContext {
    ZORVAN_CLASS(FLordDirectorProbeContext, FProbeContext)
public:
    /// The lord takes the place of another one, and needs no birth.
    bool isChangeMode = false;
};

/// Spawns the player's avatar at home, and exchanges it when another hero is chosen.
class LordDirectorLeaf : public CommonRoleDirectorLeaf {
    ZORVAN_CLASS(LordDirectorLeaf, CommonRoleDirectorLeaf)
public:
    LordPawnChunk* Generate();
    LordPawnChunk* SpawnLord(LordPawnChunk* pawnClass);

    /// None outside the home.
    static LordDirectorLeaf* Get();

private:
    Ref<FLordDirectorProbeContext> lordDirectorProbeContext = MakeRef<FLordDirectorProbeContext>();
};

} // namespace Zorvan::Game

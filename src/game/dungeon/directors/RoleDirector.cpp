/*
 * Spawns the pawn that the player controls, as a hero in the dungeon or as a lord at home. Both
 * directors go through SpawnRole of the common base, which lets a summoner create the pawn and the
 * game mode possess it. The summoner also holds the player start, so SetUp must have created it
 * before a start is set or a pawn is spawned. The hero director adds a record of lost health and
 * mana for saves, and the lord director adds the exchange of one lord for another.
 */
#include "game/dungeon/directors/RoleDirector.h"

#include <cmath>

#include "game/cultivation/CultivateState.h"
#include "game/emitters/CommonSummoner.h"
#include "game/roles/heroes/Hero.h"
#include "game/roles/heroes/HeroSource.h"
#include "game/roles/heroes/HeroState.h"
#include "game/roles/heroes/Lord.h"
#include "game/shell/DungeonGameMode.h"
#include "game/shell/DungeonGameState.h"
#include "game/shell/GameCameraMovement.h"
#include "game/shell/GameConfig.h"
#include "game/shell/HomeGameMode.h"

namespace Zorvan::Game {

void CommonRoleDirectorLeaf::SetUp() {
    RoleDirectorLeaf::SetUp();
    // Created here, because Construct passes it on to ConstructLeaf.
    summonerLeaf = New<CommonSummonerLeaf>();
}

void CommonRoleDirectorLeaf::Construct() {
    RoleDirectorLeaf::Construct();
    ConstructLeaf(summonerLeaf);
}

RolePawn* CommonRoleDirectorLeaf::SpawnRole(RolePawn* pawnClass, const FTransform& transform, FProbe* probe) {
    RolePawn* pawn = summonerLeaf->SpawnRole(pawnClass, transform, nullptr, probe);
    // Possession happens only for a pawn that was really spawned; on failure the player keeps what
    // the game mode had before.
    if (pawn) GameModeRootBranch::Get()->PossesPlayerPawn(pawn);
    return pawn;
}

// The start is not stored in the director itself but in the summoner, so both accessors need the
// summoner to exist.
Node* CommonRoleDirectorLeaf::GetPlayerStart() const { return summonerLeaf->worldMuzzleSlotBranch; }
void CommonRoleDirectorLeaf::SetPlayerStart(Node* value) { summonerLeaf->worldMuzzleSlotBranch = value; }

FTransform CommonRoleDirectorLeaf::GetStartTransform() const {
    const Node* start = GetPlayerStart();
    return start ? FTransform(*start) : FTransform();
}

HeroPawnChunk* HeroDirectorLeaf::GetHeroClass() const {
    const GameConfigAsset* config = GameConfigAsset::Get();
    if (config && config->debug.hero.spawnDebugHero) return config->debug.hero.GetClass();
    return CultivateStateLeaf::Get()->GetActiveHeroClass();
}

HeroPawnChunk* HeroDirectorLeaf::SpawnHero(HeroPawnChunk* pawnClass) {
    auto* hero = SpawnRole<HeroPawnChunk>(pawnClass, GetStartTransform(), nullptr);
    // The dungeon game mode is required here, while a missing camera is accepted and leaves the
    // hero without a follower.
    HeroCameraMovement* camera = DungeonGameModeBranch::Get()->GetHeroCamera();
    if (hero && camera) camera->target = &hero->GetNode();
    return hero;
}

void HeroDirectorLeaf::RecordState() {
    const HeroBranch* hero = HeroBranch::Get();
    if (!hero) return;
    const HeroRoleStateLeaf& state = *hero->GetHeroState();
    // Differences are kept instead of totals, so a changed maximum still fits: a record of -30
    // means 70 of 100, or 90 of 120.
    stateArchiveData.healthDelta = static_cast<int>(std::nearbyint(state.GetHealth() - state.GetHealthMax()));
    stateArchiveData.manaDelta = static_cast<int>(std::nearbyint(state.GetMana() - state.GetManaMax()));
}

void HeroDirectorLeaf::RetrieveState() {
    const HeroBranch* hero = HeroBranch::Get();
    // The hero has to be spawned before this call, or the record is not applied.
    if (!hero) return;
    hero->GetHeroState()->healthDelta = static_cast<float>(stateArchiveData.healthDelta);
    hero->GetHeroState()->manaDelta = static_cast<float>(stateArchiveData.manaDelta);
}

void HeroDirectorLeaf::SerializeArchive(FProbe* probe) {
    Serialize(DungeonGameStateLeaf::Get()->GetArchiveStream(), probe);
}

void HeroDirectorLeaf::Serialize(BattleStateArchiveStreamLeaf* stream, FProbe*) {
    // Writes the last record and does not read the hero, so RecordState must run first for fresh
    // values.
    stream->hero.state = stateArchiveData;
}

void HeroDirectorLeaf::Deserialize(BattleStateArchiveStreamLeaf* stream, FProbe*) {
    stateArchiveData = stream->hero.state;
}

HeroDirectorLeaf* HeroDirectorLeaf::Get() {
    const DungeonGameModeBranch* mode = DungeonGameModeBranch::Get();
    return mode ? mode->GetHeroDirector() : nullptr;
}

LordPawnChunk* LordDirectorLeaf::Generate() {
    const HeroPawnChunk* heroClass = CultivateStateLeaf::Get()->GetActiveHeroClass();
    // Without an active hero there is no lord to derive, and nothing is spawned.
    return heroClass ? SpawnLord(heroClass->_heroSource->_lordClass.Get()) : nullptr;
}

LordPawnChunk* LordDirectorLeaf::SpawnLord(LordPawnChunk* pawnClass) {
    const HomeGameModeBranch& home = *HomeGameModeBranch::Get();
    FTransform transform = GetStartTransform();
    // The direction of a lord that replaces nobody.
    Vec2 aim(1, 0);
    LordPawnChunk* former = home.GetLordPawn();
    lordDirectorProbeContext->isChangeMode = former && former->GetLordClass() != pawnClass;
    if (lordDirectorProbeContext->isChangeMode) {
        transform = FTransform(former->GetNode());
        aim = former->GetLordBranch()->GetAim()->GetInputDirection();
        // The former lord goes before the new one is spawned, and the context lets it know that it
        // is being replaced.
        former->Ruin(lordDirectorProbeContext);
    }

    auto* pawn = SpawnRole<LordPawnChunk>(pawnClass, transform, lordDirectorProbeContext);
    if (!pawn) return nullptr;
    LordBranch* lord = pawn->GetLordBranch();
    if (RoleCameraMovement* camera = home.GetLordCamera()) camera->SetLord(lord);
    lord->GetAim()->SetInputDirection(aim);
    lord->Spawned(lordDirectorProbeContext);
    return pawn;
}

LordDirectorLeaf* LordDirectorLeaf::Get() {
    const HomeGameModeBranch* mode = HomeGameModeBranch::Get();
    return mode ? mode->GetLordDirector() : nullptr;
}

} // namespace Zorvan::Game

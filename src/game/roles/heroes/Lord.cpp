/*
 * Builds the lord out of input, movement, aim and teleport parts and links it to the hero it
 * shows. The hero's source is kept on the template, and a spawned lord looks it up there whenever
 * it is needed. On construction the branch copies the source's actions into the parts and then
 * constructs the leaf, which constructs its parts in turn.
 */
#include "game/roles/heroes/Lord.h"

#include "engine/core/Describe.h"
#include "game/dungeon/directors/LordDirector.h"
#include "game/player/LordInput.h"
#include "game/roles/heroes/Hero.h"
#include "game/roles/heroes/HeroSource.h"
#include "game/shell/CommonDirectorScriptLibrary.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(LordPawnChunk, LordBranch);

void LordAimBehaviorLeaf::Update(float deltaTime, FProbe* probe) {
    // The direction is copied before the base update, so that the update works with the latest
    // input and not with the aim of the frame before.
    PreUpdateAim();
    AimBehaviorLeaf::Update(deltaTime, probe);
}

LordBranch* LordAimBehaviorLeaf::GetHero() const { return Cast<LordBranch>(GetObject()); }

LordLeaf::LordLeaf() {
    playerInputPointer = New<LordInputLeaf>();
    roleBehaviorPointer = New<CultivateRoleBehaviorLeaf>();
    aimBehaviorPointer = New<LordAimBehaviorLeaf>();
}

void LordLeaf::Construct() {
    CultivateRoleLeaf::Construct();
    ConstructLeaf(roleBehaviorPointer);
    ConstructLeaf(playerInputPointer);
    ConstructLeaf(aimBehaviorPointer);
    GetMovementBranch()->initSpeed = WalkSpeed;
    GetMovementBranch()->ResetSpeed();
    ConstructLeaf(teleportBehaviorLeaf);
}

void LordLeaf::Spawned(FProbe* probe) {
    CultivateRoleLeaf::Spawned(probe);
    // Without a director context in the probe, the lord counts as a new arrival and uses Born.
    const auto* director = FindProbe<FLordDirectorProbeContext>(probe);
    if (director && director->isChangeMode)
        GetSurvive()->BornImmediate(probe);
    else
        GetSurvive()->Born(probe);
}

HeroPawnChunk* LordLeaf::GetHeroClass() const { return GetLord()->GetLordPawn()->GetHeroClass(); }
LordBranch* LordLeaf::GetLord() const { return Cast<LordBranch>(GetObject()); }

void LordPawnChunk::OnConstruction() {
    CommonPawnChunk::OnConstruction();
    CreatePoolEntry();
}

CommonRoleSourceChunkBase* LordPawnChunk::GetSource() const { return GetHeroSource(); }

HeroSourceChunk* LordPawnChunk::GetHeroSource() const {
    // A spawned lord asks its template. For the template GetLordClass returns null, so the call
    // goes only one level deep and ends at the stored source.
    const LordPawnChunk* lordClass = GetLordClass();
    return lordClass ? lordClass->GetHeroSource() : heroSourceChunk.Get();
}

void LordPawnChunk::SetHeroSource(HeroSourceChunk* value) {
    if (IsClass()) heroSourceChunk = value;
}

HeroPawnChunk* LordPawnChunk::GetHeroClass() const {
    const HeroSourceChunk* source = GetHeroSource();
    return source ? source->heroClassChunk.Get() : nullptr;
}

LordPawnChunk* LordPawnChunk::GetLordClass() const {
    return IsClass() ? nullptr : Cast<LordPawnChunk>(GetObjectClass());
}

LordBranch* LordPawnChunk::GetLordBranch() const { return Cast<LordBranch>(GetRoleRoot()); }

void LordBranch::Construct() {
    CultivateRoleBranch::Construct();
    // The actions are set before the ConstructLeaf call below, which starts the construction of
    // the teleport part. Without a source they keep their present values.
    if (const HeroSourceChunk* source = GetLordPawn()->GetHeroSource()) {
        GetTeleport()->actionDefine = source->GetHeroAction();
        GetLord()->GetSurvive()->actionDefine = source->GetRoleAction();
    }
    ConstructLeaf(GetLord());
}

LordBranch* LordBranch::Get() { return CommonDirectorScriptLibrary::GetLord(); }

} // namespace Zorvan::Game

/*
 * Runs a role that lives at home. Started raises the alive flag in the survive behaviour, and the
 * role is controllable while both this flag and its own switch are true. The leaf creates its
 * survive behaviour and effect players itself, and the branch enrols the leaf it was given in
 * Edit.
 */
#include "game/roles/CultivateRole.h"

#include "engine/core/Describe.h"
#include "game/effects/FlipbookEffect.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(CultivateRoleBranch);

void CultivateRoleBehaviorLeaf::Started(FProbe*) { GetCommonRole()->GetSurvive()->aliveFlag = true; }
bool CultivateRoleBehaviorLeaf::IsControllable() const { return controllableFlag && GetRoleObject()->IsAlive(); }

void CultivateRoleBehaviorLeaf::SetControllable(bool value) {
    // The switch is independent of the alive flag, so true set before the start takes effect once
    // the role has started.
    controllableFlag = value;
    if (!value) GetRoleObject()->movement->Stop();
}

CultivateRoleBranch* CultivateRoleBehaviorLeaf::GetRoleObject() const { return Cast<CultivateRoleBranch>(GetObject()); }

CultivateRoleLeaf::CultivateRoleLeaf()
    : bornEffectPlayerLeaf(New<FFlipbookEffectPlayerLeaf>()), deadEffectPlayerLeaf(New<FFlipbookEffectPlayerLeaf>()) {}

void CultivateRoleLeaf::Construct() {
    CommonRoleLeaf::Construct();
    ConstructLeaf(surviveBehaviorPointer);
    ConstructLeaf(bornEffectPlayerLeaf);
    ConstructLeaf(deadEffectPlayerLeaf);
}

void CultivateRoleLeaf::Init(FProbe* probe) {
    CommonRoleLeaf::Init(probe);
    surviveBehaviorPointer->Init(probe);
}

void CultivateRoleLeaf::Update(float deltaTime, FProbe* probe) {
    CommonRoleLeaf::Update(deltaTime, probe);
    // The base class updates the main behaviour but not the aim. Running the aim afterwards lets
    // it use a direction set in the same frame.
    aimBehaviorPointer->Update(deltaTime, probe);
}

CultivateRoleBranch* CultivateRoleLeaf::GetCultivateRole() const { return Cast<CultivateRoleBranch>(GetObject()); }

void CultivateRoleBranch::Edit() {
    CommonRoleBranch::Edit();
    EnrolLeaf(cultivateRoleLeaf);
}

} // namespace Zorvan::Game

/*
 * Connects behaviours to their role and decides when a fighting role can act. Construct looks up
 * the battle role once, Started and Finished switch its alive flag, and IsControllable combines
 * that flag with pause, stun and stagger at each call.
 */
#include "game/roles/RoleBehavior.h"

#include "game/roles/BattleRole.h"

namespace Zorvan::Game {

CommonRoleBranch* RoleBehaviorLeaf::GetCommonRoleBranch() const { return Cast<CommonRoleBranch>(GetObject()); }

CommonRoleLeaf* RoleBehaviorLeaf::GetCommonRole() const {
    const CommonRoleBranch* branch = GetCommonRoleBranch();
    return branch ? branch->GetRole() : nullptr;
}

void BattleRoleBehaviorLeaf::Construct() {
    CommonRoleBehaviorLeaf::Construct();
    // Null if the role is not a battle role. IsControllable checks for this, while Started and
    // Finished require a battle role.
    battleRoleLeaf = Cast<BattleRoleLeaf>(GetCommonRole());
}

void BattleRoleBehaviorLeaf::Clear(FProbe* probe) {
    staggerContainer.Clear();
    CommonRoleBehaviorLeaf::Clear(probe);
}

void BattleRoleBehaviorLeaf::Started(FProbe*) { battleRoleLeaf->GetSurvive()->aliveFlag = true; }

void BattleRoleBehaviorLeaf::Finished(FProbe*) {
    // Started does not set this flag again, so a role that is started anew also needs Resume or
    // SetControllable(true).
    controllableFlag = false;
    battleRoleLeaf->GetSurvive()->aliveFlag = false;
}

bool BattleRoleBehaviorLeaf::IsControllable() const {
    if (!controllableFlag || !battleRoleLeaf) return false;
    const BattleSurviveBehaviorLeaf* survive = battleRoleLeaf->GetSurvive();
    return survive->aliveFlag && !survive->stunFlag && !battleRoleLeaf->GetBodyBehavior()->IsStun() &&
           !staggerContainer.IsOn();
}

void BattleRoleBehaviorLeaf::SetControllable(bool value) {
    controllableFlag = value;
    if (!value) battleRoleLeaf->GetMovementBranch()->Stop();
}

} // namespace Zorvan::Game

/*
 * Passes the life of a fighting role on to its parts. A subclass hands the parts over with
 * SetParts, which must happen before Construct, because Construct and the later calls use them
 * without null checks. Init, Spawned, Update, Finish and Clear then combine the base class's work
 * with that of the parts, and the branch links the leaf to the radar and the state widget.
 */
#include "game/roles/BattleRole.h"

#include "engine/core/Describe.h"
#include "engine/scene/Time.h"
#include "game/stats/RoleStatistic.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(BattleRoleBranch, _radar);

BattleRoleBranch* BattleRoleStateLeaf::GetBattleRole() const { return Cast<BattleRoleBranch>(GetObject()); }

void BattleRoleLeaf::SetParts(BattleRoleStateLeaf* state, BattleRoleBehaviorLeaf* behavior,
                              BattleSurviveBehaviorLeaf* survive, FightBehaviorLeaf* fight, AimBehaviorLeaf* aim) {
    // The state and the behaviour are each stored twice, under the base type and the battle type.
    // Both pointers must change together, or the base class would work with another object.
    roleStatePointer = battleRoleStatePointer = state;
    roleBehaviorPointer = battleRoleBehaviorPointer = behavior;
    surviveBehaviorPointer = survive;
    fightBehaviorPointer = fight;
    aimBehaviorPointer = aim;
}

void BattleRoleLeaf::SetSurvive(SurviveBehaviorLeaf* value) {
    surviveBehaviorPointer = Cast<BattleSurviveBehaviorLeaf>(value);
}

void BattleRoleLeaf::Construct() {
    CommonRoleLeaf::Construct();
    // The main behaviour is not in this list, because CommonRoleLeaf::Construct has already given
    // it its object.
    for (Leaf* part :
         std::array<Leaf*, 4>{battleRoleStatePointer, surviveBehaviorPointer, fightBehaviorPointer, poseCacheLeaf})
        part->SetObject(GetObject());

    FlipbookRoleMovementRootBranch* movement = GetMovementBranch();
    // Without survive data, the movement component keeps the initial speed that it already has.
    if (const FSurviveStatisticDefine* survive = battleRoleStatePointer->surviveStatisticData)
        movement->initSpeed = survive->_moveSpeed;
    movement->ResetSpeed();

    // The body model is found by CommonRoleLeaf::Construct, so this must stay after that call.
    if (RadarBranch* radar = battleRoleStatePointer->GetBattleRole()->_radar) radar->skillModel = GetBodyModel();
    ConstructLeaf(stateWidgetBehaviorLeaf);
}

void BattleRoleLeaf::Init(FProbe* probe) {
    CommonRoleLeaf::Init(probe);
    battleRoleStatePointer->Init(probe);
    surviveBehaviorPointer->Init(probe);
    fightBehaviorPointer->Init(probe);
}

void BattleRoleLeaf::Clear(FProbe* probe) {
    // The order is the reverse of Init. The base class comes last, so the role's buffs are still
    // on the board while these two parts are cleared.
    surviveBehaviorPointer->Clear(probe);
    battleRoleStatePointer->Clear(probe);
    CommonRoleLeaf::Clear(probe);
}

void BattleRoleLeaf::Update(float deltaTime, FProbe* probe) {
    CommonRoleLeaf::Update(deltaTime, probe);
    aimBehaviorPointer->Update(deltaTime, probe);
    stateWidgetBehaviorLeaf->Update(deltaTime, probe);
}

void BattleRoleLeaf::Spawned(FProbe* probe) {
    battleRoleStatePointer->Born(probe);
    surviveBehaviorPointer->Born(probe);
}

void BattleRoleLeaf::Finish(FProbe* probe) {
    CommonRoleLeaf::Finish(probe);
    surviveBehaviorPointer->Finish(probe);
}

void BattleRoleBranch::Edit() {
    CommonRoleBranch::Edit();
    if (_radar) _radar->roleBranch = this;
}

void BattleRoleBranch::Construct() {
    CommonRoleBranch::Construct();
    // GetBattleRole casts without a check, so the leaf of this branch must be a BattleRoleLeaf.
    if (GetRole()) GetBattleRole()->GetStateWidgetBehavior()->widgetData = &_stateWidget;
}

void BattleRoleBranch::Clear(FProbe* probe) {
    if (GetRole()) GetRole()->Clear(probe);
    CommonRoleBranch::Clear(probe);
}

float BattleRoleBranch::GetStagedDeltaTime() const { return IsAlive() ? Time::GetDelta() : Time::GetUnscaledDelta(); }

} // namespace Zorvan::Game

/*
 * Runs one life after another of a pooled bullet. The leaf keeps the state of the current life and
 * passes the work on to its body, timer, movement and collision leaves, while the branch feeds it
 * frames and trigger contacts. Init comes first and drops the penetration and bounce of the
 * previous life, so the Build methods must run after it. Spawned then starts the body's animation,
 * Started sets the bullet moving, and Finished or Stop ends it.
 */
#include "game/ammo/CommonBullet.h"

#include "engine/core/Describe.h"
#include "game/ammo/CommonBuff.h"
#include "game/ammo/FlipbookAmmoMovement.h"
#include "game/damage/AttackProcedureBehavior.h"
#include "game/damage/HeroAttacker.h"
#include "game/emitters/BattleBarrel.h"
#include "game/roles/BattleRole.h"
#include "game/spells/HostileCollector.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(CommonBulletBranch, _slots);
ZORVAN_FIELDS(CommonBulletConcreteBranch, _bodyArgument);

CommonBulletLeaf::CommonBulletLeaf()
    : attackProcedureBehaviorLeaf(New<AttackProcedureBehaviorLeaf>()), ammoFormulaLeaf(New<CommonFormulaLeaf>()) {
    // These two hooks are inherited, so they get their objects here and not in a member
    // initializer.
    onEmit = New<FFlipbookProcedure>();
    onPenetrate = New<FFlipbookProcedure>();
}

void CommonBulletLeaf::Construct() {
    BulletLeaf::Construct();
    ConstructLeaf(bodyBehaviorLeaf);
    ConstructLeaf(timerBehaviorLeaf);
    // A movement that was supplied earlier is kept as it is. This method does not construct it, so
    // its supplier has to, as FaceFollowMovementSourceBranch::CreateMovement does.
    if (!movementLeaf) movementLeaf = NewLeaf<FlipbookAmmoMovementLeaf>();
    ConstructLeaf(collisionBehaviorLeaf);
    ConstructLeaf(attackProcedureBehaviorLeaf);
    ConstructLeaf(ammoFormulaLeaf);
    ConstructLeaf(damagePlusAttributeLeaf);
    transformProbeContext->SetObject(GetObject());
}

void CommonBulletLeaf::Init(FProbe* probe) {
    timerBehaviorLeaf->Init(probe);
    // Only the active pointers are reset. The behaviours stay in keptPenetrate and keptBounce, so
    // a later life can reuse them, and a life for which nothing is built has neither.
    penetrateBehaviorPtr = nullptr;
    bounceBehaviorPtr = nullptr;
    teamCategory = ETeamCategory::None;
    // Lets the first-enter hook play again in the new life.
    enterCount = 0;
    BulletLeaf::Init(probe);
    bodyBehaviorLeaf->Init(probe);
    movementLeaf->Init(probe);
    collisionBehaviorLeaf->Init(probe);
    attackProcedureBehaviorLeaf->Init(probe);
    ammoFormulaLeaf->Clear(probe);
    damagePlusAttributeLeaf->Clear(probe);
    damagePlusAttributeLeaf->Init(probe);
}

void CommonBulletLeaf::Clear(FProbe* probe) {
    bodyBehaviorLeaf->Clear(probe);
    movementLeaf->Stop(probe);
    BulletLeaf::Clear(probe);
}

void CommonBulletLeaf::BuildTimer(AmmoTickerPropertyLeaf* tickerProperty, FProbe* probe) {
    // Build receives only the probe, so the property has to be in place before the call.
    timerBehaviorLeaf->tickerPropertyPtr = tickerProperty;
    timerBehaviorLeaf->Build(probe);
}

// Creates and constructs the behaviour on the first call only; later lives reuse it and just roll
// a new count and stay. `define` and its penetrateData must not be null.
void CommonBulletLeaf::BuildPenetrate(const FBulletDefineBase* define, FProbe*) {
    const bool isNew = !keptPenetrate;
    if (isNew) keptPenetrate = NewOwned<BulletPenetrateBehavior>(this);
    penetrateBehaviorPtr = keptPenetrate;
    if (isNew) ConstructPenetrate();
    SetPenetrateCount(define->penetrateData->RandCount());
    SetPenetrateStay(define->penetrateData->RandStay());
}

// Call this after BuildPenetrate if both are used. If the define rolls 2 and the bounce gives 5,
// the bullet ends up with 5; in the reverse order the roll overwrites the 5 with 2. The fields are
// filled before SetBounceBehavior because that call already asks for the count.
void CommonBulletLeaf::BuildBounce(AccumulateExpressLeaf* penetrateCount, RoleSlotAsset* roleSlot) {
    if (!keptBounce) keptBounce = NewLeaf<BulletBounceBehaviorLeaf>();
    keptBounce->penetrateCountAttributePtr = penetrateCount;
    keptBounce->roleSlotAsset = roleSlot;
    SetBounceBehavior(keptBounce);
}

// Null turns the bouncing off and leaves the penetrate count as it is.
void CommonBulletLeaf::SetBounceBehavior(BulletBounceBehaviorLeaf* value) {
    bounceBehaviorPtr = value;
    if (value && penetrateBehaviorPtr) SetPenetrateCount(value->GetPenetrateCount());
}

void CommonBulletLeaf::Spawned(FProbe* probe) {
    const auto* cause = FindProbe<FAmmoTargetProbeContext>(probe);
    // Assigned at every spawn, also with null, so that a reused bullet does not keep the buff of
    // its previous life.
    creatorBuff = cause ? cause->GetBuff() : nullptr;
    BulletLeaf::Spawned(probe);
    // The base call may already have finished the bullet, and then no animation must start.
    if (IsFinished()) return;
    FProbe* own = GetAmmoContext();
    if (FlipbookAmmoModelLeaf* model = bodyBehaviorLeaf->GetModel()) {
        model->GetFlipbookModelBehavior()->Play(own);
        if (model->HasAppear())
            model->PlayAppear();
        else
            model->GetFlipbookModelBehavior()->Start(own);
    } else {
        // Without a model there is no animation to wait for, so the bullet starts at once.
        Started(own);
    }
    const Node& node = GetObject()->GetNode();
    transformProbeContext->SetWorldPosition(node.GetPosition());
    transformProbeContext->SetWorldRotation(node.GetRotation());
}

void CommonBulletLeaf::Started(FProbe* probe) {
    // A bullet that finished while it was appearing must not begin to fly.
    if (IsFinished()) return;
    BulletLeaf::Started(probe);
    movementLeaf->Play(probe);
    // OnTriggerEnter has set aside the contacts made during the appearing; they are handled now.
    collisionBehaviorLeaf->EnterAppearing();
}

void CommonBulletLeaf::Finished(FProbe* probe) {
    // A second call does nothing, so a running fade is not restarted.
    if (IsFinished()) return;
    BulletLeaf::Finished(probe);
    FlipbookAmmoModelLeaf* model = bodyBehaviorLeaf->GetModel();
    if (model && model->HasFade()) {
        // The body fades on the spot. In the other cases this method leaves the movement running.
        movementLeaf->Stop(probe);
        model->PlayFade();
    } else if ((!model || !model->animationPlayer) && bodyBehaviorLeaf->IsRuinOnClear()) {
        bodyBehaviorLeaf->End();
    }
}

void CommonBulletLeaf::Stop(FProbe* probe) {
    BulletLeaf::Stop(probe);
    if (FlipbookAmmoModelLeaf* model = bodyBehaviorLeaf->GetModel())
        model->GetFlipbookModelBehavior()->ExecuteStop(GetAmmoContext());
    else
        bodyBehaviorLeaf->End();
}

void CommonBulletLeaf::Enter(FProbe* probe) {
    BulletLeaf::Enter(probe);
    enterProcedureLeaf->Perform(probe);
    // For a bullet that touches A and then B, the enter hook plays twice, but this one only for A.
    if (enterCount == 0) firstEnterProcedureLeaf->Perform(probe);
    ++enterCount;
    const auto* hit = Cast<FAmmoTargetProbeContext>(probe);
    // The collector is optional, and a probe that is not a target context names no role to add.
    if (HostileCollectorLeaf* collector = bodyBehaviorLeaf->hostileCollectorPtr; collector && hit)
        collector->AddHostile(hit->GetTargetRole());
}

// Leaves enterCount alone, so a role that comes back does not set off the first-enter hook again.
void CommonBulletLeaf::Exit(FProbe* probe) {
    BulletLeaf::Exit(probe);
    const auto* hit = Cast<FAmmoTargetProbeContext>(probe);
    if (HostileCollectorLeaf* collector = bodyBehaviorLeaf->hostileCollectorPtr; collector && hit)
        collector->RemoveHostile(hit->GetTargetRole());
}

void CommonBulletLeaf::Penetrated(FProbe* probe) {
    BulletLeaf::Penetrated(probe);
    if (bounceBehaviorPtr) bounceBehaviorPtr->Penetrated(probe);
}

AffectorLeaf* CommonBulletLeaf::GetAffector() const {
    if (AffectorLeaf* ticker = BulletLeaf::GetAffector()) return ticker;
    const FlipbookAmmoModelLeaf* model = bodyBehaviorLeaf->GetModel();
    return model ? model->GetFlipbookModelBehavior()->GetAffector() : nullptr;
}

EAffectFlag CommonBulletLeaf::GetAffectFlag() const {
    if (IsCleared()) return EAffectFlag::none;
    const FlipbookAmmoModelLeaf* model = bodyBehaviorLeaf->GetModel();
    const EAffectFlag flag = model ? model->GetFlipbookModelBehavior()->GetAffectFlag() : BulletLeaf::GetAffectFlag();
    // Taking the maximum only raises the flag: an earlier phase is reported as `fade`, and a
    // higher value is kept.
    return IsFinished() ? std::max(flag, EAffectFlag::fade) : flag;
}

void CommonBulletLeaf::Attacked(HeroAttackerLeaf* attacker) {
    attackProcedureBehaviorLeaf->Execute(attacker->GetDamage());
}
void CommonBulletLeaf::Killed(HeroAttackerLeaf* attacker) {
    attackProcedureBehaviorLeaf->ExecuteKill(attacker->GetDamage());
}
CommonBulletBranch* CommonBulletLeaf::GetBulletObject() const { return Cast<CommonBulletBranch>(GetObject()); }

CommonBulletBarrelLeaf* CommonBulletLeaf::GetBarrel() const {
    return GetCreator() ? GetCreator()->GetContentAs<CommonBulletBarrelLeaf>() : nullptr;
}

void CommonBulletBranch::Construct() {
    BulletBranch::Construct();
    // GetBody goes through the leaf, so the slots can be handed over only if there is one.
    if (GetLeaf()) GetBody().slotsData = _slots;
}

void CommonBulletBranch::OnFrame() {
    if (CommonBulletLeaf* bullet = GetLeaf()) bullet->Update(GetDeltaTime(), nullptr);
}

// The phase decides: an idling bullet handles the contact at once, an appearing one stores it for
// Started, and in any other phase it is ignored.
void CommonBulletBranch::OnTriggerEnter(Collider& other) {
    if (IsCollisionEnabled())
        GetLeaf()->GetCollisionBehavior()->Enter(other);
    else if (GetLeaf() && GetLeaf()->IsAppearing())
        GetLeaf()->GetCollisionBehavior()->AddAppearing(other);
}

void CommonBulletBranch::OnTriggerExit(Collider& other) {
    // A target that leaves before the bullet has started must not be hit by Started later.
    if (GetLeaf() && GetLeaf()->IsAppearing()) GetLeaf()->GetCollisionBehavior()->RemoveAppearing(other);
    if (IsCollisionEnabled()) GetLeaf()->GetCollisionBehavior()->Exit(other);
}

CommonRoleBranch* CommonBulletBranch::GetCommonRole() const { return Cast<CommonRoleBranch>(GetRoleObject()); }
BattleRoleBranch* CommonBulletBranch::GetBattleRole() const { return Cast<BattleRoleBranch>(GetRoleObject()); }
BattleBulletBarrelLeaf* CommonBulletBranch::GetDungeonBarrel() const {
    return Cast<BattleBulletBarrelLeaf>(GetBarrel());
}

} // namespace Zorvan::Game

/*
 * Runs the life of a buff on a role, from its start through refreshes to its end, and passes
 * attacks and kills to the buff's procedures. The root branch creates the leaf, as a buff or a
 * debuff, and hands it the settings of its visible body before constructing it. In each life Init
 * resets the leaf, the Build methods then set it up, and Spawned starts it. Stop, Finished and
 * Clear lead to LeaveRole, which takes effect once, because it clears the target.
 */
#include "game/ammo/CommonBuff.h"

#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"
#include "game/ammo/FlipbookAmmoModel.h"
#include "game/damage/AttackProcedureBehavior.h"
#include "game/damage/HeroAttacker.h"
#include "game/emitters/BuffBarrel.h"
#include "game/emitters/CommonTicker.h"
#include "game/roles/CommonRole.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(FCommonBuffDefine, CommonBuffConcreteBranch);
ZORVAN_FIELDS(CommonBuffSourceBranch, _buff);
ZORVAN_RECORD(FBuffCanvasDefine, _icon);
ZORVAN_DESCRIBE(BuffCanvasSourceBranch) {
    ZORVAN_OPTIONAL(_canvas);
    type.Main("_canvas");
}
ZORVAN_FIELDS(CommonBuffSourceChunk, _buff, _canvas, _debuff);
ZORVAN_RECORD(FBuffBundleData, buffClasses);
ZORVAN_FIELDS(CommonBuffBranch, _slots, _bodyAffector);

bool FBuffBundleData::Contains(const Chunk* buffClass) const {
    // A null class is never in the list, even if one of the entries is null.
    return buffClass && std::ranges::any_of(buffClasses, [&](const Chunk* entry) { return entry == buffClass; });
}

void GrowBuffStackBehavior::Init(FProbe* probe) {
    RefreshBuffStackBehavior::Init(probe);
    stackAttributeLeaf->Clear(probe);
    stackMaxAttributeLeaf->Clear(probe);
}

void GrowBuffStackBehavior::Refresh(FProbe* probe) {
    RefreshBuffStackBehavior::Refresh(probe);
    buffLeaf->SetTime(0);
}

CommonBuffLeaf::CommonBuffLeaf()
    : attackProcedureBehaviorLeaf(New<AttackProcedureBehaviorLeaf>()), ammoFormulaLeaf(New<CommonFormulaLeaf>()) {
    targetBehaviorPointer = New<TargetBehaviorLeaf>();
    std::array<FProcedure*, 6> made;
    for (FProcedure*& hook : made) hook = New<FFlipbookProcedure>();
    SetHooks(made);
}

void CommonBuffLeaf::Construct() {
    BuffLeaf::Construct();
    ConstructLeaf(bodyBehaviorLeaf);
    ConstructLeaf(timerBehaviorLeaf);
    ConstructLeaf(attackProcedureBehaviorLeaf);
    ConstructLeaf(ammoFormulaLeaf);
}

void CommonBuffLeaf::Init(FProbe* probe) {
    timerBehaviorLeaf->Init(probe);
    // The buff may have counted stacks in its last life; now it does so only if BuildStack is
    // called again.
    stackBehaviorPointer = nullptr;
    BuffLeaf::Init(probe);
    bodyBehaviorLeaf->Init(probe);
    attackProcedureBehaviorLeaf->Init(probe);
    ammoFormulaLeaf->Clear(probe);
}

void CommonBuffLeaf::Clear(FProbe* probe) {
    // Must come while the target is still set, since the role is found through it.
    LeaveRole();
    bodyBehaviorLeaf->Clear(probe);
    BuffLeaf::Clear(probe);
}

void CommonBuffLeaf::BuildTimer(AmmoTickerPropertyLeaf* tickerProperty, FProbe* probe) {
    timerBehaviorLeaf->tickerPropertyPtr = tickerProperty;
    timerBehaviorLeaf->Build(probe);
}

void CommonBuffLeaf::BuildStack(CommonBuffBarrelLeaf* barrel, FProbe* probe) {
    if (refreshTypeEnum != EBuffRefreshType::Grow) return;
    if (!keptStack) keptStack = NewOwned<GrowBuffStackBehavior>(this);
    stackBehaviorPointer = keptStack;
    ConstructStack();
    // Init empties the maximum, so it must come before the barrel's own is added.
    keptStack->Init(probe);
    keptStack->GetStackMaxAttribute()->AddAttribute(barrel->GetStackMaxAttribute(), probe);
    keptStack->defineData = barrel->barrelData->stackData;
}

void CommonBuffLeaf::Spawned(FProbe* probe) {
    const auto* role = Cast<CommonRoleBranch>(GetTarget());
    if (!role || !role->IsAlive()) return;
    BuffLeaf::Spawned(probe);
    // The start can already end the buff, and then its body must not play.
    if (!IsOver()) bodyBehaviorLeaf->Play(probe);
}

void CommonBuffLeaf::Refresh(FProbe* probe) {
    BuffLeaf::Refresh(probe);
    // Grow restarts the clock in its stack behavior; None lets it run on.
    if (refreshTypeEnum == EBuffRefreshType::Postpone) SetTime(0);
}

void CommonBuffLeaf::Stop(FProbe* probe) {
    BuffLeaf::Stop(GetAmmoContext()); // the hooks find the buff through this probe
    // Covers a buff that the base did not finish; if it did, the check in Finished makes this call
    // do nothing.
    Finished(probe);
}

void CommonBuffLeaf::Finished(FProbe* probe) {
    if (IsFinished()) return;
    BuffLeaf::Finished(probe);
    LeaveRole();
    bodyBehaviorLeaf->Finish(probe);
}

void CommonBuffLeaf::LeaveRole() {
    const auto* role = Cast<CommonRoleBranch>(GetTarget());
    if (!role) return;
    role->GetBuffBoard()->RemoveBuff(GetBuffObject()->GetBuffAmmo());
    SetTarget(nullptr, GetAmmoContext()); // the affixes find the buff through this context
}

void CommonBuffLeaf::Attacked(HeroAttackerLeaf* attacker) {
    attackProcedureBehaviorLeaf->Execute(attacker->GetDamage());
}
void CommonBuffLeaf::Killed(HeroAttackerLeaf* attacker) {
    attackProcedureBehaviorLeaf->ExecuteKill(attacker->GetDamage());
}
AmmoModelLeaf* CommonBuffLeaf::GetBodyModel() const { return bodyBehaviorLeaf->GetModel(); }
CommonBuffBranch* CommonBuffLeaf::GetBuffObject() const { return Cast<CommonBuffBranch>(GetObject()); }

void CommonBuffBranch::NewLeaf(CommonBuffSourceChunk* source) {
    if (source && source->IsDebuff())
        commonBuffPointer = NewOwned<CommonDebuffConcreteLeaf>(this);
    else
        commonBuffPointer = NewOwned<CommonBuffConcreteLeaf>(this);
    // Without a source the leaf is a buff with null settings.
    commonBuffPointer->defineData = source ? source->GetBuff() : nullptr;
}

void CommonBuffBranch::Edit() {
    BuffBranch::Edit();
    // A leaf made earlier is kept, so a debuff needs its NewLeaf with a source before Edit.
    if (!commonBuffPointer) NewLeaf(nullptr);
    EnrolLeaf(commonBuffPointer);
}

void CommonBuffBranch::Construct() {
    BuffBranch::Construct();
    GetOwner()->OnConstruct().Add({this, &CommonBuffBranch::Constructed});
    // Set before the leaf is constructed, as that constructs the body behavior too.
    commonBuffPointer->GetBodyBehavior()->slotsData = _slots;
    ConstructLeaf(commonBuffPointer);
}

void CommonBuffBranch::Constructed() { commonBuffPointer->GetBodyBehavior()->SetAffector(_bodyAffector); }

void CommonBuffConcreteBranch::Construct() {
    // The base call constructs the body, so its animation settings must be in place before it.
    if (const CommonBuffSourceChunk* source = GetBuffAmmo() ? GetBuffAmmo()->GetSource() : nullptr)
        GetLeaf()->GetBodyBehavior()->argumentData = source->GetBodyArgument();
    CommonBuffBranch::Construct();
}

} // namespace Zorvan::Game

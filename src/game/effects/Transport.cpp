#include "game/effects/Transport.h"

#include "engine/core/Describe.h"
#include "engine/scene/Time.h"
#include "framework/basics/TransformExtention.h"
#include "game/ammo/AmmoTarget.h"
#include "game/roles/BattleRole.h"
#include "game/spells/CommonBuilders.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(FTransportDefineBase, affectBulderSource);
ZORVAN_FIELDS(FDashDefine, duration, stay, _distance, _animate);
ZORVAN_FIELDS(TransportSourceBranch, _affectBulder);
ZORVAN_DESCRIBE(DashSourceBranch) {
    ZORVAN_OPTIONAL(_dash);
    type.Main("_dash");
}
ZORVAN_DESCRIBE(BattleKnockBackSourceBranch) {
    ZORVAN_OPTIONAL(knockBack);
    type.Main("knockBack");
}
ZORVAN_REGISTER(BlinkSourceBranch);

void TransportLeaf::Construct() {
    SpellLeaf::Construct();
    chunkRouteLeaf->SetSkill(this);
    ConstructLeaf(chunkRouteLeaf);
    if (!GetRoute()) SetRoute(chunkRouteLeaf);
    ConstructLeaf(effectPlayerLeaf);
    CommonAffectBuilderSourceBranch* source =
        tansportDefineBase ? tansportDefineBase->affectBulderSource.Get() : nullptr;
    if (auto* builder = source ? source->GetSpell<CommonAffectBuilderLeaf>(this, nullptr) : nullptr)
        affectBuilderList.push_back(builder);
}

void TransportLeaf::Init(FProbe* probe) {
    SpellLeaf::Init(probe);
    effectPlayerLeaf->Init(probe);
    for (CommonAffectBuilderLeaf* builder : affectBuilderList) builder->Init(probe);
}

void TransportLeaf::StartTransport(BattleRoleBranch& role, FProbe* probe) {
    role.movement->SetDashment(true);
    FTransformProbeContext* place = role.GetTransformProcedure();
    place->SetParent(probe);
    place->SetWorldPosition(role.GetSlots()->_pivot->GetPosition());
    // What is left behind, dust and sparks, flies the other way.
    place->SetWorldRotation(TransformExtention::Rotation2D(-role.GetAim()->GetInputDirection()));
    startAction(place);
    for (CommonAffectBuilderLeaf* builder : affectBuilderList) builder->OnStart()->Perform(place);
}

void TransportLeaf::FinishTransport(BattleRoleBranch& role, FProbe* probe) {
    role.movement->SetDashment(false);
    FTransformProbeContext* place = role.GetTransformProcedure();
    place->SetParent(probe);
    finishAction(place);
    for (CommonAffectBuilderLeaf* builder : affectBuilderList) builder->OnFinish()->Perform(place);
}

DashLeaf::DashLeaf() : moveStateLeaf(New<FloatAttributeLeaf>(1.0f)) {}

void DashLeaf::Init(FProbe* probe) {
    BreakOff(probe); // a dash that ended with its parked owner has not let go of its role yet
    TransportLeaf::Init(probe);
}

void DashLeaf::Play(FProbe* probe) {
    TransportLeaf::Play(probe);
    BreakOff(probe);
    if (GetDashRole(probe) && GetObject()->GetNode().IsActiveInHierarchy())
        GetObject()->StartRoutine(dashTask, Dash(probe));
}

void DashLeaf::BreakOff(FProbe* probe) {
    if (!dashRoleObj) return;
    GetObject()->StopRoutine(dashTask);
    Release(probe);
}

void DashLeaf::Release(FProbe* probe) {
    ShowWalk(false);
    if (BattleRoleBranch* role = std::exchange(dashRoleObj, nullptr)) FinishTransport(*role, probe);
}

void DashLeaf::ShowWalk(bool isWalking) {
    if (dashRoleObj && dashDefineData->IsControlAnimate())
        dashRoleObj->GetRole()->GetBodyBehavior()->SetMoveState(moveStateLeaf, isWalking);
}

BattleRoleBranch* DashLeaf::GetDashRole(FProbe*) const {
    return GetSkillObject() ? Cast<BattleRoleBranch>(GetSkillObject()->GetRoleObject()) : nullptr;
}

Vec2 DashLeaf::GetDashTarget(BattleRoleBranch& role, FProbe*) const {
    return Vec2(role.GetNode().GetPosition()) + role.GetAim()->GetInputDirection() * dashDefineData->_distance;
}

Routine DashLeaf::Dash(Ref<FProbe> probe) {
    const Ptr<BattleRoleBranch> role = dashRoleObj = GetDashRole(probe);
    StartTransport(*role, probe);
    ShowWalk(true);
    const float duration = dashDefineData->duration, distance = dashDefineData->_distance;
    const Vec2 target = GetDashTarget(*role, probe);
    auto isThere = [&] { return role && role->GetNode().IsActiveInHierarchy(); };

    float elapsed = 0;
    while (elapsed < duration && isThere()) {
        // The last step takes only the time that is left, so that the way is the same at every frame rate.
        const float share = Time::GetDelta() > 0 ? std::min(1.0f, (duration - elapsed) / Time::GetDelta()) : 0;
        const Vec2 direction = Normalized(target - Vec2(role->GetNode().GetPosition()));
        role->movement->Move2D(direction, distance / duration * share);
        elapsed += Time::GetDelta();
        co_await NextFrame();
    }
    ShowWalk(false);
    for (; elapsed < duration + dashDefineData->stay && isThere(); elapsed += Time::GetDelta()) co_await NextFrame();
    Release(probe);
}

BattleKnockBackLeaf::BattleKnockBackLeaf() : stunStateLeaf(New<FloatAttributeLeaf>(1.0f)) {
    SetDashDefine(New<FDashDefine>());
    GetDashDefine()->stay = 0.2f;
}

void BattleKnockBackLeaf::StartTransport(BattleRoleBranch& role, FProbe* probe) {
    DashLeaf::StartTransport(role, probe);
    role.GetRole()->GetBodyBehavior()->SetStunState(stunStateLeaf, true);
}

void BattleKnockBackLeaf::FinishTransport(BattleRoleBranch& role, FProbe* probe) {
    DashLeaf::FinishTransport(role, probe);
    role.GetRole()->GetBodyBehavior()->SetStunState(stunStateLeaf, false);
}

BattleRoleBranch* BattleKnockBackLeaf::GetDashRole(FProbe* probe) const {
    const auto* hit = FindProbe<FAmmoTargetProbeContext>(probe);
    return hit ? hit->GetTargetRole() : DashLeaf::GetDashRole(probe);
}

Vec2 BattleKnockBackLeaf::GetDashTarget(BattleRoleBranch& role, FProbe* probe) const {
    const auto* hit = FindProbe<FAmmoTargetProbeContext>(probe);
    if (!hit || !hit->GetObject()) return DashLeaf::GetDashTarget(role, probe);
    const Vec3 away = role.GetSlots()->_pivot->GetPosition() - hit->GetObject()->GetNode().GetPosition();
    return Vec2(role.GetNode().GetPosition()) + Vec2(Normalized(away)) * GetDistance();
}

void TransportSourceBranch::DataLoaded() {
    SpellSourceBranch::DataLoaded();
    if (_affectBulder) _affectBulder->LoadData();
}

void DashSourceBranch::DataLoaded() {
    TransportSourceBranch::DataLoaded();
    _dash->affectBulderSource = _affectBulder;
}

namespace {

template<class L> L* MakeDashFor(SkillLeaf* asking, FDashDefine* define) {
    L* dash = NewFor<L>(asking);
    dash->SetDashDefine(define);
    dash->SetRoute(IItemRoutable::GetRoute(asking));
    dash->Construct();
    return dash;
}

} // namespace

SpellLeaf* DashSourceBranch::CreateSpell(SkillLeaf* leaf, FProbe*) { return MakeDashFor<DashLeaf>(leaf, _dash); }

SpellLeaf* BattleKnockBackSourceBranch::CreateSpell(SkillLeaf* leaf, FProbe*) {
    return MakeDashFor<BattleKnockBackLeaf>(leaf, knockBack);
}

} // namespace Zorvan::Game

/*
 * Drives bosses that mix normal attacks with bursts and grow stronger below half health. The
 * controller's OnFrame updates the attack behaviour, whose Update keeps a fixed order: walk, aim,
 * summon, burst, normal attack. Walk and Summon are the steps that the SixFire behaviours fill in.
 * SixFireAIController also wires up the protection device of the scene.
 */
#include "earlier/bosses/SixFireAIController.h"

#include <array>

#include "earlier/bodies/MonsterProxySkill.h"
#include "earlier/bodies/SixFireProtectionProxySkill.h"
#include "earlier/bosses/SixFireEffectPlayer.h"
#include "earlier/monsters/Monster.h"
#include "earlier/monsters/Servant.h"
#include "earlier/skills/Magic.h"
#include "earlier/spells/Spell.h"
#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "framework/basics/GeometryFunction.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(BurstAttackAIBehaviour, _burstCooldown, _burstPrepareSpells);
ZORVAN_REGISTER(SixFireAttackAIBehaviour);
ZORVAN_FIELDS(SixFireCoreAttackAIBehaviour, _moveSpeed, _turnSpan, _radius);
ZORVAN_FIELDS(SixFireAIController, _attack);
ZORVAN_FIELDS(SixFireCoreAIController, _attack);

bool BurstAttackAIBehaviour::IsBursting() const {
    const auto* boss = controller ? Cast<Monster>(controller->pawn) : nullptr;
    return boss && boss->GetCurrentSkillId() == burstSkill;
}

void BurstAttackAIBehaviour::Start() {
    nextAttackTime = _attackCooldown.Get();
    nextBurstTime = _burstCooldown.Get();

    const auto* boss = GetOwner().As<Monster>();
    const MonsterSkillGroup* burst = boss ? boss->GetMonsterSkillGroup(burstSkill) : nullptr;
    Magic* magic = burst && burst->skill ? burst->skill->GetMagic() : nullptr;
    // Only the preparation spells are given up here; both timers are already set.
    if (!magic) return;
    for (Spell* spell : _burstPrepareSpells) {
        if (!spell) continue;
        spell->InitFor(*burst->skill);
        magic->prepareSpells.emplace_back(spell);
    }
}

void BurstAttackAIBehaviour::Update() {
    // Both timers rest during a cast, but they run while the behaviour is inactive, so an attack
    // may be due as soon as it becomes active.
    if (!GetBody().IsCasting()) {
        nextAttackTime -= Time::GetDelta();
        nextBurstTime -= Time::GetDelta();
    }
    if (!active) return;
    Walk();
    controller->AimTarget();
    Summon();
    if (nextBurstTime < 0) {
        controller->Use(burstSkill);
        nextBurstTime = _burstCooldown.Get();
        // Restarting this timer too keeps a normal attack from falling due together with the
        // burst.
        nextAttackTime = _attackCooldown.Get();
    }
    AttackIfDue();
}

void SixFireAttackAIBehaviour::Summon() {
    constexpr std::array<float, 3> Thresholds = {0.75f, 0.5f, 0.25f};
    // heathConditionId counts the summons so far, and each update tests one threshold. A drop from
    // 0.8 to 0.4 therefore summons in two separate updates, and healing does not bring a used
    // threshold back. The size test comes first, so that the index stays in range.
    if (heathConditionId == Thresholds.size() || GetBody().health.GetCent() >= Thresholds[heathConditionId]) return;
    controller->ImmediateUse(summonSkill);
    ++heathConditionId;
}

void SixFireCoreAttackAIBehaviour::Walk() {
    if (!turnClock.Tick(_turnSpan)) return;
    // Both sides use _radius, so the points fill a square and not a circle.
    const Vec2 point = GeometryFunction::RandomPointInRect(Vec2(0), Vec2(_radius));
    controller->SetMoveSpeed(_moveSpeed.Get());
    controller->MoveTo(Vec3(point, 0), false);
}

void FuryAIController::Construct() {
    GetAttack().Init(*this);
    BossEffectPlayer::Bind(*GetMonster(), TypeOf<SixFireBornEffectPlayer>, TypeOf<SixFireDeadEffectPlayer>);
}

void FuryAIController::OnFrame() {
    MonsterAIController::OnFrame();
    GetAttack().AIUpdate();
    MonsterProxySkill& body = GetMonsterProxy();
    // furyLevel is not lowered here, so healing above half does not end the fury. A skill power
    // already above furyLevel is kept.
    if (body.health.GetCent() < 0.5f) furyLevel = 1;
    if (body.GetSkillPower() < furyLevel) body.SetSkillPower(furyLevel);
}

void SixFireAIController::Init() {
    auto* device = Scenes::Find<SixFireProtectionProxySkill>();
    auto* servant = device ? device->Get<Servant>() : nullptr;
    if (!servant) return;
    // The device receives the attack and its owner before the servant is born, and its recovery
    // starts last.
    device->sixFireAttack = _attack;
    device->SetOwner(servant);
    servant->Init();
    servant->Born();
    device->StartRecover();
}

} // namespace Zorvan::Game::Earlier

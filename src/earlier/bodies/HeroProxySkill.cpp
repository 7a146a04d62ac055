/*
 * Runs a hero's body in battle: it takes hits, regains mana, charges treasures and picks targets,
 * with its stats in a shared table. Init must create that table before StartBattle, since the mana
 * routine reads it. StartBattle starts two timers, and the handle of the mana timer also tells
 * Hurt that a battle is on. The hero's hits reset hitNothingTimeCounter, the energy timer raises
 * it, and treasures charge only while it is low. A servant runs the same code on its master's
 * table.
 */
#include "earlier/bodies/HeroProxySkill.h"

#include "earlier/buffs/Buff.h"
#include "earlier/characters/CharacterSlot.h"
#include "earlier/common/Rhythm.h"
#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/dungeon/RoomGenerator.h"
#include "earlier/groups/SkillGroup.h"
#include "earlier/heroes/Hero.h"
#include "earlier/heroes/HeroSensor.h"
#include "earlier/monsters/Monster.h"
#include "earlier/monsters/Servant.h"
#include "earlier/player/HeroInventory.h"
#include "earlier/shell/Game_Deprecate.h"
#include "earlier/skills/Magic.h"
#include "earlier/skills/SkillExtention.h"
#include "earlier/stats/CharacterPropertyHandler.h"
#include "engine/core/Describe.h"
#include "framework/basics/NumberExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(HeroProxySkill, _manaSpeed, _energyRecover, vigorBuffSource, _sensor);
ZORVAN_REGISTER(ServantProxySkill);

void HeroProxySkill::Init() {
    ProxySkill::Init();
    // A servant that already got its master's table keeps it, and no second one is made.
    if (!GetHeroPropertyHandler()) {
        propertyHandler = MakeRef<HeroPropertyHandler>();
        propertyHandler->Init(*this);
    }
    if (!_sensor && (_sensor = GetNode().GetBelow<HeroSensor>())) _sensor->owner = GetOwner();

    // A servant uses the stat table of its master, and must not overwrite the master's values.
    if (HeroPropertyHandler& stats = GetHeroProp(); stats.skill == this) {
        stats.healthMax->Set(_health);
        stats.manaMax->Set(_mana);
        stats.moveSpeed->Set(_moveSpeed);
        stats.armor->Set(_armor);
        stats.defence->Set(_defence);
        stats.evadeRate->Set(_evadeRate);
        stats.manaSpeed->Set(_manaSpeed);
        stats.energyRecover->Set(_energyRecover);
    }
    FillProperties();
}

void HeroProxySkill::StartBattle() {
    // From here on IsBattle is true, so Hurt lets damage through.
    StartRecover();
    onHitTarget.AddListener(this, &HeroProxySkill::HeroAttack);
}

void HeroProxySkill::StopBattle() {
    StopRecover();
    if (const Hero* hero = GetHero()) hero->inventory->Cleanup();
}

// Gauges and stats.

int HeroProxySkill::Notify(CharacterValueType type, int change, const PercentInt& gauge) {
    // The gauge comes by reference, so its maximum is read after the base class has made the
    // change. A change of 0 is reported too.
    NotifyStateChange({this, type, {change, gauge.max}});
    return change;
}

int HeroProxySkill::AddHealth(int value) {
    return Notify(CharacterValueType::health, ProxySkill::AddHealth(value), health);
}
int HeroProxySkill::AddHealthPercent(float percent) {
    return Notify(CharacterValueType::health, ProxySkill::AddHealthPercent(percent), health);
}
int HeroProxySkill::AddMana(int value) { return Notify(CharacterValueType::mana, ProxySkill::AddMana(value), mana); }
int HeroProxySkill::AddManaPercent(float percent) {
    return Notify(CharacterValueType::mana, ProxySkill::AddManaPercent(percent), mana);
}

void HeroProxySkill::NotifyStateChange(CharacterStateChange change) {
    onStateChange.Invoke(change);
    if (BattleGameMode* mode = BattleGameMode::GetMain(); mode && GetHero()) mode->InvokeHeroStateChange(GetHero());
}

HeroPropertyHandler& HeroProxySkill::GetHeroProp() const {
    HeroPropertyHandler* stats = GetHeroPropertyHandler();
    if (!stats) throw MissingObject("table of a hero's stats");
    return *stats;
}

int HeroProxySkill::GetArmor() const { return GetHeroProp().armor->GetInt(); }
void HeroProxySkill::SetArmor(int value) { GetHeroProp().armor->Set(value); }
float HeroProxySkill::GetDefence() const { return GetHeroProp().defence->GetFloat(); }
void HeroProxySkill::SetDefence(float value) { GetHeroProp().defence->Set(value); }
float HeroProxySkill::GetEvadeRate() const { return GetHeroProp().evadeRate->GetFloat(); }
void HeroProxySkill::SetEvadeRate(float value) { GetHeroProp().evadeRate->Set(value); }
float HeroProxySkill::GetMoveSpeed() const { return GetHeroProp().moveSpeed->GetFloat(); }
void HeroProxySkill::SetMoveSpeed(float value) { GetHeroProp().moveSpeed->Set(value); }

// Taking hits.

bool HeroProxySkill::CheckInvincible(const Damage& damage) const {
    // One matching element is enough: a hit with light and another element is blocked by light
    // invincibility alone.
    const HeroPropertyHandler& stats = GetHeroProp();
    return stats.globalInvincible->GetInt() > 0 ||
           (stats.lightElementInvincible->GetInt() > 0 && damage.elements.Contains(ElementType::light)) ||
           (stats.darkElementInvincible->GetInt() > 0 && damage.elements.Contains(ElementType::dark));
}

void HeroProxySkill::Hurt(Damage& damage) {
    using NumberExtention::MulPercent;
    const Ptr<BattleCharacter> owner = GetOwner();
    if (!owner || !owner->alive || !IsBattle()) return;

    // Areas and piercing bullets use the same damage record for their next hit, so baseValue must be restored.
    const RandInt baseValue = damage.baseValue;
    const bool isInvincible = CheckInvincible(damage);
    // The hit still passes through ProxySkill::Hurt instead of returning here, so the evade case
    // below also works for an invincible hero.
    if (isInvincible) damage.baseValue = {};
    ProxySkill::Hurt(damage);
    if (isInvincible) damage.baseValue = baseValue;
    if (damage.defenceState == DefenceState::evade) return owner->PlayHitEffect(damage);

    const HeroPropertyHandler& stats = GetHeroProp();
    // The reduction comes before the increase: a hit of 200 with eliteDefence 25 and vulner 20
    // drops to 150, then rises to 180.
    if (const auto* monster = Zorvan::Cast<Monster>(damage.GetOwner());
        monster && monster->monsterType != MonsterType::normal)
        damage.value -= MulPercent(damage.value, stats.eliteDefence->GetFloat());
    // A hit reduced to nothing ends here, without effect or Break. This also keeps a negative
    // value from healing the hero in AddHealth below.
    if (damage.value < 1) return;
    damage.value += MulPercent(damage.value, stats.vulner->GetFloat());
    owner->PlayHitEffect(damage);
    Break(damage);
    AddHealth(-damage.value);
    // A listener may have killed the hero in the meantime.
    if (health.value == 0 && owner->alive) Dead(damage);
}

void HeroProxySkill::Dead(Damage& damage) {
    constexpr int RescueRoom = 1;
    const BattleGameMode* mode = BattleGameMode::GetMain();
    if (mode && GetHero() && Game_Deprecate::GetDefaultPlayer()->IsNewStage() &&
        mode->roomGenerator->roomId == RescueRoom) {
        // The hero stays at 1 health, and ProxySkill::Dead is skipped along with the cleanup
        // below.
        SetHealth(1);
        mode->roomGenerator->ShowClearEffect();
        return;
    }

    ProxySkill::Dead(damage);
    BattleCharacter* owner = GetOwner();
    if (!owner) return;
    // A fighter need not have every group, so missing ones are skipped.
    for (int id = 0; id < static_cast<int>(SkillGroupId::count); ++id)
        if (SkillGroup* group = owner->GetSkillGroup(id)) group->Cancel();
    SetAttacking(false);
    stateQueue->Clear();
    // Checked again because the owner can still be alive after ProxySkill::Dead, and then no death
    // effect is played.
    if (!owner->alive) owner->PlayDeadEffect(damage);
}

// Regaining mana and energy.

void HeroProxySkill::StartRecover() {
    // The handle checks make a second call harmless. Without them two routines would run and
    // double the mana regained.
    if (!recoverCoroutine) StartRoutine(recoverCoroutine, RecoverMana());
    if (!treasureRecoverCoroutine)
        treasureRecoverCoroutine = ComponentExtension::InvokeRepeating(
            *this, [this] { TreasureRecover(); }, EnergyRecoverSpan, EnergyRecoverSpan);
}

void HeroProxySkill::StopRecover() {
    // The handle is emptied before the routine is stopped, so IsBattle is already false by then
    // and StartRecover can start a new routine later.
    StopRoutine(std::exchange(recoverCoroutine, {}));
    StopRoutine(std::exchange(treasureRecoverCoroutine, {}));
    // Keeps a hit from the last battle from charging treasures at the start of the next.
    hitNothingTimeCounter = LongAgo;
}

Routine HeroProxySkill::RecoverMana() {
    Rhythm rhythm;
    for (;;) {
        // The stat is read on each round, so a changed value counts from the next one. At 0.5
        // percent every 0.2 seconds, an empty gauge fills in about 40 seconds.
        AddManaPercent(GetHeroProp().manaSpeed->GetFloat());
        co_await rhythm.Next(ManaRecoverSpan);
    }
}

void HeroProxySkill::HeroAttack(Damage* damage) {
    _lastAttackTarget = damage->target;
    const SkillGroupId group = damage->GetGroupId();
    // The comparison relies on the order of SkillGroupId: groups between the two named ones count
    // as spells. Damage over time is left out, since it would keep the treasures charging without
    // new hits.
    if (group >= SkillGroupId::mainSpell && group <= SkillGroupId::magicSpell && !damage->IsDot())
        hitNothingTimeCounter = 0;
}

void HeroProxySkill::TreasureRecover() {
    // A hit sets the counter to 0, so the next two calls charge, at 0 and 1, and the third does
    // not. HasAttackTarget uses the same counter with a limit of 11, about one second.
    if (CanEnergyRecover()) {
        ChargeTreasures(GetHeroProp().energyRecover->GetInt());
        nextRecoverChange.Invoke();
        // Each listener therefore hears of one charge only and must register again for the next.
        nextRecoverChange.RemoveAllListeners();
    }
    ++hitNothingTimeCounter;
}

void HeroProxySkill::ChargeTreasures(int power) {
    const BattleCharacter* hero = GetHero();
    if (!hero) return;
    int added = 0;
    for (const SkillGroupId id : {SkillGroupId::treasure0, SkillGroupId::treasure1, SkillGroupId::treasure2}) {
        const SkillGroup* group = hero->GetSkillGroup(id);
        if (Magic* magic = group && group->skill ? group->skill->GetMagic() : nullptr) added += magic->AddEnergy(power);
    }
    // One report covers all treasures: with power 3 and three treasures the change is -3, not -9.
    // If none took energy, nothing is reported.
    if (added >= 1) NotifyStateChange({this, CharacterValueType::energy, {-power, 0}});
}

// Targets.

void HeroProxySkill::OnFrame() {
    // A squared distance, which saves the square root: the hero walks about 2.24 units before a
    // new search.
    constexpr float SquaredWayUntilNewTarget = 5;
    // A dead target is dropped first, so the search below replaces it in the same frame. Without a
    // target, the search runs each frame.
    if (!IsTargetAlive()) SetTarget(nullptr);
    if (!_target || LengthSquared(Vec2(GetNode().GetPosition()) - targetUpdatePosition) > SquaredWayUntilNewTarget)
        GetNearTarget();
}

void HeroProxySkill::SetSensor(HeroSensor* value) {
    _sensor = value;
    if (!value) return;
    value->onCollect.AddListener(this, &HeroProxySkill::GetNearTarget);
    value->onRemove.AddListener(this, &HeroProxySkill::GetNearTarget);
}

void HeroProxySkill::GetNearTarget() {
    if (!_sensor) return;
    SetTarget(HeroSensor::GetNearTarget(*this, _sensor->targets));
    targetUpdatePosition = Vec2(GetNode().GetPosition());
}

std::vector<Ptr<Actor>> HeroProxySkill::GetTargets() const {
    // Returns a copy, so a caller can loop over it while the sensor's list changes.
    return _sensor ? _sensor->targets : std::vector<Ptr<Actor>>();
}

int HeroProxySkill::GetTargetCount() const { return _sensor ? static_cast<int>(_sensor->targets.size()) : 0; }

Skill* HeroProxySkill::GetTarget(int index) {
    if (!_sensor) return nullptr;
    // Removing empty entries moves later targets to lower indexes. GetTargetCount does not remove
    // them, so an index below its count can still give null here.
    std::erase(_sensor->targets, nullptr);
    return NumberExtention::IsValidIndex(index, _sensor->targets)
               ? SkillExtention::GetProxySkill(_sensor->targets[index])
               : nullptr;
}

// Servants.

void ServantProxySkill::SetMaster(BattleCharacter* value) {
    _master = value;
    // Without a master the servant keeps its present table, so the getters for its stats go on
    // working.
    if (value) UpdateMaster();
}

void ServantProxySkill::UpdateMaster() {
    if (HeroPropertyHandler* stats = _master ? _master->proxySkill->GetHeroPropertyHandler() : nullptr)
        propertyHandler = stats;
}

Servant* ServantProxySkill::GetServantPawn() const { return Zorvan::Cast<Servant>(GetOwner()); }

void ServantProxySkill::AttachSlot() {
    // An index of -1 stands for no place, which GetSlot turns into null.
    _index = _master && _master->characterSlot ? _master->characterSlot->AddServant(*this) : -1;
}

Node* ServantProxySkill::GetSlot() const {
    // The master may have changed since AttachSlot, and the new one may have fewer places.
    const auto* places = _master ? _master->characterSlot.Get() : nullptr;
    return places && _index >= 0 && _index < places->GetServantMax() ? places->servantSlots[_index].slot.Get()
                                                                     : nullptr;
}

} // namespace Zorvan::Game::Earlier

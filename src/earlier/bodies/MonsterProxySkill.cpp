/*
 * Runs a monster's body from setup to corpse. Init takes the base gauges, replaces the maximum
 * health with one that fits the dungeon, and fills the gauges last. Hurt lets the base class work
 * out a hit, adds vulnerabilities, staggers the monster, lowers its health and calls Dead at zero.
 * Dead plays the death effect at once or lets the corpse fly; in that case fatalDamage keeps the
 * hit until onKnockEnd is raised.
 */
#include "earlier/bodies/MonsterProxySkill.h"

#include <algorithm>
#include <cmath>

#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/dungeon/EnemyGenerator.h"
#include "earlier/dungeon/RoomGenerator.h"
#include "earlier/heroes/Hero.h"
#include "earlier/monsters/BattleCharacterAIController.h"
#include "earlier/monsters/Monster.h"
#include "earlier/player/HeroInventory.h"
#include "earlier/player/Role.h"
#include "earlier/shell/Game_Deprecate.h"
#include "earlier/stats/CharacterPropertyHandler.h"
#include "earlier/stats/PropertyValue.h"
#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"
#include "framework/basics/AngleBetween.h"
#include "framework/basics/NumberExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(MonsterSensor, sightRange, sightAngle);
ZORVAN_FIELDS(MonsterProxySkill, attack, enhance, _skillLevel, _skillPower, deadStone, deadBonus, _levelMainCoeff,
              _healthScale, _breakStunDefence, _breakStunDefenceGrow, _breakStunDefenceAttenuate, sensor, attackRange);

namespace {

Hero* FindPlayersHero() {
    const GamePlayer* player = Game_Deprecate::GetDefaultPlayer();
    return player ? player->GetHero() : nullptr;
}

} // namespace

// Rounds down: 0.5 per level plus 1 gives 2 at level 3.
int MonsterProxySkill::LevelGrow::Get(int level) const {
    return static_cast<int>(std::floor(linear * static_cast<float>(level) + constant));
}

void MonsterProxySkill::Init() {
    ProxySkill::Init();
    // Only the first call creates the stat table. It must exist before SetArmor, which does
    // nothing without it.
    if (!GetMonsterPropertyHandler()) {
        propertyHandler = MakeRef<MonsterPropertyHandler>();
        propertyHandler->Init(*this);
        SetArmor(_armor);
    }
    // Replaces the maximum that the base Init took from content, so it must run before
    // FillProperties, or health would start at the wrong value.
    BuildHealth();
    moveSpeedNode->Set(_moveSpeed);
    FillProperties();
}

/// health = (base + growth * base * (10 * stage + (room - 1) / 2)) * scale, where base = C + D / (B + A * level). A to
/// D and the growth are fields of EnemyGenerator.
void MonsterProxySkill::BuildHealth() {
    const BattleGameMode* mode = BattleGameMode::GetMain();
    if (!mode) return;
    const EnemyGenerator& enemies = *mode->enemyGenerator;
    const RoomGenerator& rooms = *mode->roomGenerator;
    const Hero* hero = FindPlayersHero();
    const int level = hero && hero->role ? hero->role->GetDungeonEnemyLevel(_levelMainCoeff) : 1;

    // Kept at 1 or more, so that the division below cannot meet zero or a negative number.
    const float divisor = std::max(enemies.healthCoeffB + enemies.healthCoeffA * static_cast<float>(level), 1.0f);
    const int base = RoundToInt(enemies.healthCoeffC + enemies.healthCoeffD / divisor);
    // Integer division pairs the rooms: in stage 1, rooms 1 and 2 give 10, rooms 3 and 4 give 11.
    // With a base of 100 and a growth of 0.1, room 3 adds 110 health.
    const int depth = rooms.stageId * 10 + (rooms.roomId - 1) / 2;
    const int growth = RoundToInt(enemies.roomHealthGrowth * static_cast<float>(base) * static_cast<float>(depth));
    // The scale is a percentage, so 210 at a scale of 50 becomes 105.
    health.max = std::max(NumberExtention::MulPercent(base + growth, _healthScale), 1);
}

Monster* MonsterProxySkill::GetMonster() const { return Zorvan::Cast<Monster>(GetOwner()); }

int MonsterProxySkill::GetArmor() const {
    const MonsterPropertyHandler* stats = GetMonsterPropertyHandler();
    return stats ? stats->armor->GetInt() : 0;
}

// The armor lives in the stat table; _armor only provides its first value.
void MonsterProxySkill::SetArmor(int value) {
    if (MonsterPropertyHandler* stats = GetMonsterPropertyHandler()) stats->armor->Set(value);
}

void MonsterProxySkill::SetSkillLevel(int value) {
    _skillLevel = value;
    if (Monster* monster = GetMonster()) monster->BuildSkill();
}

void MonsterProxySkill::SetSkillPower(int value) {
    _skillPower = value;
    if (Monster* monster = GetMonster()) monster->inventory.SetPower(value);
}

// Shield and defence have already been applied when the vulnerabilities are added. The controller
// hears of the hit and the stagger before health drops. A monster that is not alive is skipped
// unless the hit has attackDead; if it has already died, hasDied then stops a second death.
void MonsterProxySkill::Hurt(Damage& damage) {
    const Ptr<Monster> monster = GetMonster();
    const MonsterPropertyHandler* stats = GetMonsterPropertyHandler();
    if (!monster || !stats || !GetNode().IsActive() || (!monster->alive && !damage.attackDead)) return;

    // Areas and piercing bullets use the same damage record for their next hit, so both rates must be restored.
    const float directBonus = stats->directHurtRate->GetFloat(), criticalBonus = stats->criticalHurtRate->GetFloat();
    damage.directRate += directBonus;
    damage.criticalRate += criticalBonus;
    ProxySkill::Hurt(damage);
    damage.directRate -= directBonus;
    damage.criticalRate -= criticalBonus;
    if (damage.defenceState == DefenceState::evade) return monster->PlayHitEffect(damage);

    damage.value = std::max(GetVulnerableValue(damage), 0);
    if (monster->controller) monster->controller->NotifyHurt(damage);
    if (Break(damage) && monster->controller) monster->controller->NotifyBreak(damage);
    monster->PlayHitEffect(damage);
    AddHealth(-damage.value);
    if (health.value == 0) Dead(damage);
}

// Each bonus is taken from the original damage.value, so percentages add up and do not compound:
// 100 damage with vulner 20 and mainVulner 30 gives 150, not 156. The monster and its stat table
// must exist, which Hurt has checked.
int MonsterProxySkill::GetVulnerableValue(const Damage& damage) const {
    const MonsterPropertyHandler& stats = *GetMonsterPropertyHandler();
    const SkillGroupId group = damage.GetGroupId();
    int value = damage.value;
    const auto addIf = [&](bool applies, PropertyNode& percent) {
        if (applies) value = PropertyValue::Add(value, NumberExtention::MulPercent(damage.value, percent.GetFloat()));
    };
    addIf(true, *stats.vulner);
    addIf(group == SkillGroupId::mainSpell, *stats.mainVulner);
    addIf(group == SkillGroupId::subSpell, *stats.subVulner);
    addIf(group == SkillGroupId::magicSpell, *stats.magicVulner);
    addIf(group == SkillGroupId::amulet, *stats.amuletVulner);
    addIf(damage.categories.Contains(DamageCategory::wave), *stats.waveVulner);
    addIf(damage.categories.Contains(DamageCategory::sword), *stats.swordVulner);
    if (GetMonster()->monsterType != MonsterType::normal)
        value = PropertyValue::Add(value, NumberExtention::MulPercent(damage.value, damage.elitePower));
    return value;
}

// Only the grown part is capped. With a base of 10 and a growth of 40, quick calls return 10, 50
// and 90; from 100 on, Break finds no stagger left. Do not call it just to read the value, since
// each call raises it.
float MonsterProxySkill::GetStunDefence() {
    constexpr float MostGrown = 200;
    const float defence = _breakStunDefence + breakStunDefenceGrowValue;
    breakStunDefenceGrowValue = std::min(breakStunDefenceGrowValue + _breakStunDefenceGrow, MostGrown);
    return defence;
}

void MonsterProxySkill::OnStart() {
    if (_breakStunDefenceGrow != 0) StartRoutine(WearOffStunDefence());
}

Routine MonsterProxySkill::WearOffStunDefence() {
    constexpr float Step = 0.1f;
    for (;;) {
        // With an attenuation of 50, each step takes 100 / 50 * 0.1 = 0.2 points, which makes 100
        // points in 50 seconds.
        const float loss =
            _breakStunDefenceAttenuate != 0 ? 100 / _breakStunDefenceAttenuate * Step : breakStunDefenceGrowValue;
        breakStunDefenceGrowValue = std::max(breakStunDefenceGrowValue - loss, 0.0f);
        co_await Seconds(Step);
    }
}

void MonsterProxySkill::Dead(Damage& damage) {
    const Ptr<Monster> monster = GetMonster();
    // hasDied is set before the listeners of onDead run, so a kill from inside one of them does
    // not run the death twice.
    if (!monster || std::exchange(hasDied, true)) return;
    ProxySkill::Dead(damage);
    if (monster->alive) { // A listener of onDead has revived the monster.
        hasDied = false;
        return;
    }
    if (monster->currentSkill) monster->currentSkill->Cancel();
    if (monster->controller) monster->controller->Stop();
    // Without a creator there is nothing to fly away from. The target then stays, and no stones
    // are given.
    if (!damage.GetCreater()) return monster->PlayDeadEffect(damage);

    if (CanDeadKnock())
        FlyAwayFrom(damage);
    else
        monster->PlayDeadEffect(damage);
    SetTarget(nullptr);
    if (const Hero* hero = FindPlayersHero()) hero->inventory->AddStone(deadStone.Get());
}

bool MonsterProxySkill::CanDeadKnock() const { return !GetMonster()->IsBoss() && GetMoveSpeed() > 0.01f; }

void MonsterProxySkill::FlyAwayFrom(Damage& damage) {
    constexpr float Impulse = 2000;
    ZORVAN_ASSERT(!fatalDamage);
    Monster& monster = *GetMonster();
    for (Collider* collider : monster.GetNode().GetAllBelow<Collider>()) collider->SetEnabled(false);
    const Vec2 way = Vec2(GetCenter() - damage.GetCreater()->GetNode().GetPosition());
    const float length = std::sqrt(LengthSquared(way));
    // A copy, since the record may serve further hits while the corpse flies. It must be stored
    // before Knock, because CorpseLanded needs it.
    fatalDamage = MakeRef<Damage>(damage);
    onKnockEnd.AddListener(this, &MonsterProxySkill::CorpseLanded);
    // A creator at the same spot gives no direction, so the length is tested before dividing. A
    // mass of 4 gives a force of 500, and masses below 1 count as 1. If Knock fails, no landing
    // would be reported, so the corpse lands at once.
    if (!Knock(length > 1e-5f ? way / length : Vec2(0), Impulse / std::max(monster.mass, 1.0f))) CorpseLanded();
}

// Taking the record out makes the effect play once per kill. When an ordinary knock ends, there is
// no record and nothing happens.
void MonsterProxySkill::CorpseLanded() {
    if (const Ref<Damage> damage = std::exchange(fatalDamage, nullptr)) GetMonster()->PlayDeadEffect(*damage);
}

bool MonsterProxySkill::Knock(Vec2 direction, float force, float duration) {
    if (const Monster* monster = GetMonster(); !monster || !monster->IsBoss())
        return ProxySkill::Knock(direction, force, duration);
    StopKnock();
    return false;
}

void MonsterProxySkill::ManualStun() {
    if (Monster* monster = GetMonster()) {
        monster->BreakSkill();
        if (monster->controller) {
            monster->controller->Stop();
            monster->controller->StopMove();
        }
    }
    // No timer is started here. BreakStunTask clears the same flag, so a hit stun that runs out
    // also ends this stun.
    breakStun = true;
}

void MonsterProxySkill::SenseTarget() {
    SetTarget(nullptr);
    const Hero* hero = FindPlayersHero();
    if (!hero || !hero->alive || !GetOwner()) return;
    const Vec2 way = Vec2(hero->GetNode().GetPosition() - GetNode().GetPosition());
    const float angle = AngleBetween(way, GetOwner()->GetAimDirection());
    // Comparing squares saves a square root. The angle is measured from the aim direction, so a
    // cone of 60 degrees reaches 30 to each side.
    if (LengthSquared(way) < sensor.sightRange * sensor.sightRange && angle < sensor.sightAngle / 2)
        SetTarget(hero->proxySkill);
}

} // namespace Zorvan::Game::Earlier

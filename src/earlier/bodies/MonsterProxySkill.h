#pragma once

#include "earlier/bodies/ProxySkill.h"

namespace Zorvan::Game::Earlier {

/// The cone in which a monster notices the hero.
struct MonsterSensor {
    float sightRange = 10;
    float sightAngle = 60; ///< Degrees from side to side.

    static void Describe(RecordBuilder<MonsterSensor>& record);
};

/// A monster's body. Its health follows the dungeon's level and the room, each stagger hardens it against the next for
/// a while, and its corpse flies away from the hit that killed it.
class MonsterProxySkill : public ProxySkill {
    ZORVAN_CLASS(MonsterProxySkill, ProxySkill)
public:
    /// A number that grows with a level.
    struct LevelGrow {
        float linear = 0, constant = 0;
        int Get(int level) const;
    };

    RandInt attack = 1;
    bool enhance = false;
    RandInt deadStone;     ///< The stones that the hero gets for it.
    int deadBonus = 10;    ///< What its death adds to the room's kill bonus.
    float attackRange = 1; ///< The distance from which it attacks.
    MonsterSensor sensor;

    void Init() override;
    void OnStart() override;
    /// Works out its maximum health. Outside a dungeon the authored one stays.
    void BuildHealth();

    bool AddProperty(std::string_view key, Property& property) override {
        return AddOwnProperty(key, property, "monster");
    }
    using ProxySkill::AddProperty;
    BattleCharacter* GetMaster() const override { return GetOwner(); }
    Monster* GetMonster() const;
    int GetArmor() const override;
    void SetArmor(int value) override;
    float GetMoveSpeed() const override { return moveSpeedNode->GetFloat(); }
    void SetMoveSpeed(float value) override { moveSpeedNode->Set(value); }
    float GetSourceMoveSpeed() const { return _moveSpeed; }

    /// The level chooses its groups of skills, and the power the skills within each. Setting either builds them anew.
    int GetSkillLevel() const { return _skillLevel; }
    void SetSkillLevel(int value);
    int GetSkillPower() const { return _skillPower; }
    void SetSkillPower(int value);
    void PowerUp() { SetSkillPower(_skillPower + 1); }

    void Hurt(Damage& damage) override;
    /// Each call also raises what the next one returns.
    float GetStunDefence() override;
    /// Does nothing for a monster that has died already.
    void Dead(Damage& damage) override;
    using ProxySkill::Knock;
    bool Knock(Vec2 direction, float force, float duration) override;
    bool CanDeadKnock() const;
    /// Breaks off all that it does, and holds it until somebody clears breakStun.
    void ManualStun();
    /// Makes the hero its target if he is within its cone, and else nobody.
    void SenseTarget();

private:
    int _skillLevel = 0, _skillPower = 0;
    float _levelMainCoeff = 30; ///< How many enemy levels one main level of the dungeon is worth.
    float _healthScale = 100;
    float _breakStunDefence = 0;
    float _breakStunDefenceGrow = 0;      ///< What each stagger adds to that.
    float _breakStunDefenceAttenuate = 0; ///< Seconds in which 100 of what was added wear off; 0 for at once.

    float breakStunDefenceGrowValue = 0;
    Ref<FloatPropertyNode> moveSpeedNode = MakeRef<FloatPropertyNode>(1.0f);
    /// Not the opposite of the owner's "alive", which is also false while a boss makes its entrance.
    bool hasDied = false;
    Ref<Damage> fatalDamage; ///< Kept while its corpse flies.

    int GetVulnerableValue(const Damage& damage) const;
    void FlyAwayFrom(Damage& damage);
    void CorpseLanded();
    Routine WearOffStunDefence();
};

} // namespace Zorvan::Game::Earlier

#pragma once

#include "earlier/bodies/ProxySkill.h"

namespace Zorvan::Game::Earlier {

/// The cone in which a monster notices the hero.
struct MonsterSensor {
    float sightRange = 10;
    float sightAngle = 60; ///< The full angle of the cone, in degrees.

    static void Describe(RecordBuilder<MonsterSensor>& record);
};

/// A monster's body: the skill that holds the monster's health and stats. The health depends on the dungeon's level and
/// on the room. Each stagger makes the next ones shorter for a while.
class MonsterProxySkill : public ProxySkill {
    ZORVAN_CLASS(MonsterProxySkill, ProxySkill)
public:
    /// A number that grows with a level. Nothing uses this type.
    struct LevelGrow {
        float linear = 0, constant = 0;
        int Get(int level) const;
    };

    RandInt attack = 1;
    bool enhance = false;  ///< Content may set it, but nothing uses it.
    RandInt deadStone;     ///< How many stones the hero gets when the monster dies.
    int deadBonus = 10;    ///< How much the monster's death adds to the kill bonus of the room.
    float attackRange = 1; ///< The distance from which the monster attacks.
    MonsterSensor sensor;

    void Init() override;
    void OnStart() override;
    /// Computes the maximum health from the dungeon's level and the room. Outside a dungeon, the value from content
    /// stays.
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

    /// The skill level decides which groups of skills the monster has. The skill power decides which skills of each
    /// group the monster uses.
    int GetSkillLevel() const { return _skillLevel; }
    /// Sets the skill level, and rebuilds the monster's skills. Nothing calls this function.
    void SetSkillLevel(int value);
    int GetSkillPower() const { return _skillPower; }
    void SetSkillPower(int value);
    /// Raises the skill power by 1. Nothing calls this function.
    void PowerUp() { SetSkillPower(_skillPower + 1); }

    void Hurt(Damage& damage) override;
    /// Returns how much of a stagger's duration is cut off, in percent. Each call raises the value for the next
    /// stagger.
    float GetStunDefence() override;
    /// Kills the monster. Does nothing if the monster has already died.
    void Dead(Damage& damage) override;
    using ProxySkill::Knock;
    bool Knock(Vec2 direction, float force, float duration) override;
    /// Returns whether the corpse flies away from the fatal hit. Corpses of bosses and of immobile monsters do not.
    bool CanDeadKnock() const;
    /// Stops the monster's attack and movement, and stuns it until breakStun is set to false.
    void ManualStun();
    /// Makes the hero the target if the monster can see him, and otherwise clears the target.
    void SenseTarget();

private:
    int _skillLevel = 0, _skillPower = 0;
    float _levelMainCoeff = 30; ///< The level of the enemies rises by this number with each main level of the dungeon.
    float _healthScale = 100;
    float _breakStunDefence = 0;     ///< The percentage by which every stagger is shortened.
    float _breakStunDefenceGrow = 0; ///< How much each stagger adds to _breakStunDefence for a while.
    /// Staggers add to the stun defence for a while. This is the number of seconds in which 100 added points wear off.
    /// If 0, all added points wear off at once.
    float _breakStunDefenceAttenuate = 0;

    float breakStunDefenceGrowValue = 0;
    Ref<FloatPropertyNode> moveSpeedNode = MakeRef<FloatPropertyNode>(1.0f);
    /// True once the monster has died. The owner's "alive" cannot tell this, since it is also false during a boss's
    /// entrance.
    bool hasDied = false;
    Ref<Damage> fatalDamage; ///< The hit that killed the monster. Null unless the corpse is flying.

    int GetVulnerableValue(const Damage& damage) const;
    void FlyAwayFrom(Damage& damage);
    void CorpseLanded();
    Routine WearOffStunDefence();
};

} // namespace Zorvan::Game::Earlier

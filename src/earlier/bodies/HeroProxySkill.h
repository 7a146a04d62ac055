#pragma once

#include "earlier/bodies/ProxySkill.h"

namespace Zorvan::Game::Earlier {

class HeroSensor;

/// A hero's body: the skill that holds the hero's health, mana and stats. It aims at the nearest enemy. Outside a
/// battle, the hero can't be hurt and regains no mana, and the hero's hits give no energy to the treasures.
class HeroProxySkill : public ProxySkill {
    ZORVAN_CLASS(HeroProxySkill, ProxySkill)
public:
    /// The hero regains mana every ManaRecoverSpan seconds. The treasures gain energy every EnergyRecoverSpan seconds.
    static constexpr float ManaRecoverSpan = 0.2f, EnergyRecoverSpan = 0.1f;

    Ptr<Buff> vigorBuffSource;
    VoidEvent nextRecoverChange;  ///< Raised when the treasures have gained energy. Then all its listeners are removed.
    TypeEvent<Rune*> onOutOfRune; ///< Raised when the buff of one of the hero's runes has ended.

    void Init() override;
    void OnFrame() override;
    void StartBattle();
    void StopBattle();
    bool IsBattle() const { return static_cast<bool>(recoverCoroutine); }

    bool AddProperty(std::string_view key, Property& property) override {
        return AddOwnProperty(key, property, "hero");
    }
    using ProxySkill::AddProperty;
    BattleCharacter* GetMaster() const override { return GetOwner(); }

    // Changes of health and mana. They also raise onStateChange.

    int AddHealth(int value) override;
    int AddHealthPercent(float percent) override;
    int AddMana(int value) override;
    int AddManaPercent(float percent) override;
    void NotifyStateChange(CharacterStateChange change);

    // Getters and setters for the stats in the hero's table. They throw if there is no table, which Init creates.

    HeroPropertyHandler& GetHeroProp() const;
    int GetArmor() const override;
    void SetArmor(int value) override;
    float GetDefence() const override;
    void SetDefence(float value) override;
    float GetEvadeRate() const override;
    void SetEvadeRate(float value) override;
    float GetMoveSpeed() const override;
    void SetMoveSpeed(float value) override;

    bool CheckInvincible(const Damage& damage) const override;
    void Hurt(Damage& damage) override;
    void Dead(Damage& damage) override;

    void StartRecover();
    void StopRecover();
    bool CanEnergyRecover() const { return hitNothingTimeCounter < 2; }
    /// Called for each hit that the hero deals.
    void HeroAttack(Damage* damage);
    /// Called every EnergyRecoverSpan seconds. Gives energy to the treasures if a spell of the hero has just hit
    /// something.
    void TreasureRecover();
    /// Gives this much energy to each treasure.
    void ChargeTreasures(int power);

    HeroSensor* GetSensor() const { return _sensor; }
    /// Sets the sensor that finds the hero's targets. Nothing calls this function.
    void SetSensor(HeroSensor* value);
    /// Looks for the nearest living enemy among the sensor's targets, and sets this enemy as the hero's target.
    void GetNearTarget();
    std::vector<Ptr<Actor>> GetTargets() const override;
    using ProxySkill::GetTarget;
    Skill* GetTarget(int index) override;
    int GetTargetCount() const override;
    Skill* GetLastAttackTarget() const override { return _lastAttackTarget; }
    bool HasAttackTarget() const override { return hitNothingTimeCounter < 11; }

private:
    static constexpr int LongAgo = 65536;

    /// How much mana the hero regains every ManaRecoverSpan seconds, in percent of the maximum.
    float _manaSpeed = 0.5f;
    /// How much energy each treasure gains every EnergyRecoverSpan seconds, while the hero's spells hit.
    int _energyRecover = 0;
    Ptr<HeroSensor> _sensor;
    Vec2 targetUpdatePosition = Vec2(0); ///< Where the hero stood when the target was last chosen.
    RoutineHandle recoverCoroutine, treasureRecoverCoroutine;
    /// How often TreasureRecover was called since a spell of the hero last hit something.
    int hitNothingTimeCounter = LongAgo;
    Ptr<Skill> _lastAttackTarget;

    int Notify(CharacterValueType type, int change, const PercentInt& gauge);
    Routine RecoverMana();
};

/// A servant's body. It uses the stats of its master, and cannot be hurt.
class ServantProxySkill : public HeroProxySkill {
    ZORVAN_CLASS(ServantProxySkill, HeroProxySkill)
public:
    void Receive(Damage& damage) override {}
    BattleCharacter* GetMaster() const override { return _master; }
    void SetMaster(BattleCharacter* value) override;
    /// Makes the servant use its master's stat table.
    void UpdateMaster();
    /// Returns the servant that this body belongs to. Nothing calls this function.
    Servant* GetServantPawn() const;

    /// Reserves a place beside the master for the servant, if one is free.
    void AttachSlot();
    /// Returns the node of the place beside the master that AttachSlot has reserved, or null if no place is reserved.
    Node* GetSlot() const;

private:
    Ptr<BattleCharacter> _master;
    int _index = -1;
};
using ServantProxySkillEvent = TypeEvent<ServantProxySkill*>; ///< Nothing uses this type.

} // namespace Zorvan::Game::Earlier

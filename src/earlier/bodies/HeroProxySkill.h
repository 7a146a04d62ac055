#pragma once

#include "earlier/bodies/ProxySkill.h"

namespace Zorvan::Game::Earlier {

class HeroSensor;

/// A hero's body. It takes hits only while a battle runs; meanwhile it regains mana, charges the treasures whenever its
/// spells hit, and keeps the nearest opponent as its target.
class HeroProxySkill : public ProxySkill {
    ZORVAN_CLASS(HeroProxySkill, ProxySkill)
public:
    /// Seconds between two gains.
    static constexpr float ManaRecoverSpan = 0.2f, EnergyRecoverSpan = 0.1f;

    Ptr<Buff> vigorBuffSource;
    VoidEvent nextRecoverChange; ///< Raised when the treasures were charged, and then emptied.
    TypeEvent<Rune*> onOutOfRune;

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

    // These also tell of the change.

    int AddHealth(int value) override;
    int AddHealthPercent(float percent) override;
    int AddMana(int value) override;
    int AddManaPercent(float percent) override;
    void NotifyStateChange(CharacterStateChange change);

    // These read and set the stats of the same names, which exist from Init on.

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
    /// Hears of each of its own hits.
    void HeroAttack(Damage* damage);
    /// Each hit of a spell makes the next two of these calls charge the treasures.
    void TreasureRecover();
    void ChargeTreasures(int power);

    HeroSensor* GetSensor() const { return _sensor; }
    /// Sets the sensor, and picks the nearest target anew whenever it gains or loses one.
    void SetSensor(HeroSensor* value);
    void GetNearTarget();
    std::vector<Ptr<Actor>> GetTargets() const override;
    using ProxySkill::GetTarget;
    Skill* GetTarget(int index) override;
    int GetTargetCount() const override;
    Skill* GetLastAttackTarget() const override { return _lastAttackTarget; }
    bool HasAttackTarget() const override { return hitNothingTimeCounter < 11; }

private:
    static constexpr int LongAgo = 65536;

    float _manaSpeed = 0.5f; ///< The percentage of its mana that each gain brings.
    int _energyRecover = 0;  ///< The energy that each gain gives to every treasure.
    Ptr<HeroSensor> _sensor;
    Vec2 targetUpdatePosition = Vec2(0); ///< Where it stood when it last picked its target.
    RoutineHandle recoverCoroutine, treasureRecoverCoroutine;
    int hitNothingTimeCounter = LongAgo; ///< Calls of TreasureRecover since a spell last hit.
    Ptr<Skill> _lastAttackTarget;
    bool isRescued = false; ///< The first battle has spared its life. It is healed once the room is cleared.

    int Notify(CharacterValueType type, int change, const PercentInt& gauge);
    Routine RecoverMana();
};

/// A servant's body. It reads its master's stats, and nothing can hurt it.
class ServantProxySkill : public HeroProxySkill {
    ZORVAN_CLASS(ServantProxySkill, HeroProxySkill)
public:
    void Receive(Damage& damage) override {}
    BattleCharacter* GetMaster() const override { return _master; }
    void SetMaster(BattleCharacter* value) override;
    /// Takes the master's table of stats as its own.
    void UpdateMaster();
    Servant* GetServantPawn() const;

    /// Claims one of the places beside its master, if one is free.
    void AttachSlot();
    /// Returns that place, or null.
    Node* GetSlot() const;

private:
    Ptr<BattleCharacter> _master;
    int _index = -1;
};
using ServantProxySkillEvent = TypeEvent<ServantProxySkill*>;

} // namespace Zorvan::Game::Earlier

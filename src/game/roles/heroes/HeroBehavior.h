#pragma once

#include <optional>

#include "engine/core/Event.h"
#include "framework/timers/CoroutineTask.h"
#include "game/roles/SurviveBehavior.h"
#include "tree/spell/SkillListener.h"

namespace Zorvan::Game {

class EnemyBranch;
class HeroLeaf;
class FBattleRoleDefaultStatisticDefine;

/// The main behaviour of the hero. A pause and the hero's death break off the pose of its wands.
class HeroBehaviorLeaf : public BattleRoleBehaviorLeaf {
    ZORVAN_CLASS(HeroBehaviorLeaf, BattleRoleBehaviorLeaf)
public:
    void Pause(FProbe* probe = nullptr) override;
    void Finished(FProbe* probe) override;

private:
    void CancelPoses();
};

/// Takes the hits on the hero. A hit may be evaded, and its damage is reduced. For a moment after a hit others are
/// ignored.
class HeroSurviveBehaviorLeaf : public BattleSurviveBehaviorLeaf {
    ZORVAN_CLASS(HeroSurviveBehaviorLeaf, BattleSurviveBehaviorLeaf)
public:
    /// How long further hits are ignored after one that counts, in seconds.
    static constexpr float HurtGuardDuration = 0.1f;
    /// The fraction of a hit's damage that always remains, however strong the reductions are.
    static constexpr float LeastHurtShare = 0.05f;

    void Construct() override;
    void Clear(FProbe* probe = nullptr) override;
    /// Takes a hit. Damage that isn't marked as fatal leaves the hero with at least 1 health.
    void Hurt(FAmmoTargetProbeContext* context) override;
    void Heal(FAmmoTargetProbeContext* context) override;
    /// Gives mana back. The value of the damage record is a fraction of the highest mana.
    void RecoverMana(FAmmoTargetProbeContext* context);
    /// Returns the listeners that are called with each hit that counts. They hear its final damage before the hero may
    /// die of it.
    CallbackList<FAmmoTargetProbeContext*>& OnHurt() { return hurtListeners; }

private:
    CallbackList<FAmmoTargetProbeContext*> hurtListeners;
    bool hurtGuard = false;
    std::optional<CoroutineTask> hurtGuardTask;
};

/// Passes the attack buttons on to the hero's item groups. During a fight it also uses the amulets whenever they are
/// ready.
class HeroFightBehaviorLeaf : public FightBehaviorLeaf {
    ZORVAN_CLASS(HeroFightBehaviorLeaf, FightBehaviorLeaf)
public:
    /// Whether there are enemies to fight, so that amulets are used.
    bool fightingFlag = false;

    void Construct() override;
    void Update(float deltaTime, FProbe* probe) override;
    void StartAttack(FProbe* probe) override;
    void StopAttack(FProbe* probe) override;

    void StartFight(FProbe* probe = nullptr) { fightingFlag = true; }
    void StopFight(FProbe* probe = nullptr) { fightingFlag = false; }
    /// Returns what tells listeners about each amulet that was used.
    SkillListenerNotifyLeaf* GetAmuletUseNotify() const { return amuletUseNotify; }

private:
    SkillListenerNotifyLeaf* amuletUseNotify = New<SkillListenerNotifyLeaf>();
};

/// Aims at the nearest enemy. Without an enemy, or while a pose controls the aim, it aims where the stick points.
class HeroAimBehaviorLeaf : public AimBehaviorLeaf {
    ZORVAN_CLASS(HeroAimBehaviorLeaf, AimBehaviorLeaf)
public:
    void Update(float deltaTime, FProbe* probe) override;
    void PreUpdateAim();

    Vec2 GetInputDirection() const override { return inputDirectionVector; }
    void SetInputDirection(Vec2 value) override { inputDirectionVector = value; }
    CommonRoleBranch* GetTarget() const override;

    // While at least one controller was added, the aim follows the stick.
    void AddAimController(AttributeLeaf* attribute) { aimControlContainer.Set(attribute, true); }
    void RemoveAimController(AttributeLeaf* attribute) { aimControlContainer.Set(attribute, false); }
    /// Returns the direction in which the hero looks, with length 1. That is the aim or, between fights, the way to the
    /// room's chest or gate.
    Vec2 GetStareDirection() const;

private:
    Vec2 inputDirectionVector = Vec2(1, 0), stareDirectionVector = Vec2(1, 0);
    Ptr<EnemyBranch> aimEnemyTargetBranch;
    StateCounter aimControlContainer;
};

/// The hero's mana. It pays for the use of wands, and comes back during fights only.
class HeroEnergyBehaviorLeaf : public RoleBehaviorLeaf {
    ZORVAN_CLASS(HeroEnergyBehaviorLeaf, RoleBehaviorLeaf)
public:
    HeroLeaf* thisHeroLeaf = nullptr;
    const FBattleRoleDefaultStatisticDefine* defaultStatisticData = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;

    void CostMana(float value, FProbe* probe = nullptr);
    bool HasEnoughMana(float value, FProbe* probe = nullptr) const;
    /// Shows that the hero lacks mana, at most twice a second.
    void PlayManaOutMessage();

private:
    bool floatingMessageGuard = false;
    /// The fraction of the highest mana that comes back at a time, about ten times a second.
    AccumulateExpressLeaf* manaRecoverSpeed = New<AccumulateExpressLeaf>(0.0f);
    std::optional<CoroutineTask> manaRecoverTask;

    Routine RecoverMana();
};

} // namespace Zorvan::Game

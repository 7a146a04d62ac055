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

/// The hero's main behaviour: no pose outlasts a pause or the hero's death.
class HeroBehaviorLeaf : public BattleRoleBehaviorLeaf {
    ZORVAN_CLASS(HeroBehaviorLeaf, BattleRoleBehaviorLeaf)
public:
    void Pause(FProbe* probe = nullptr) override;
    void Finished(FProbe* probe) override;

private:
    void CancelPoses();
};

/// What a hit does to the hero: it may be evaded and is reduced, and for a moment after it no other counts.
class HeroSurviveBehaviorLeaf : public BattleSurviveBehaviorLeaf {
    ZORVAN_CLASS(HeroSurviveBehaviorLeaf, BattleSurviveBehaviorLeaf)
public:
    /// Seconds after a hit in which others are ignored.
    static constexpr float HurtGuardDuration = 0.1f;
    /// The share of a hit that no reduction takes away.
    static constexpr float LeastHurtShare = 0.05f;

    void Construct() override;
    void Clear(FProbe* probe = nullptr) override;
    /// Only fatal damage kills; any other leaves 1 health.
    void Hurt(FAmmoTargetProbeContext* context) override;
    void Heal(FAmmoTargetProbeContext* context) override;
    /// The damage's value counts as a fraction of the maximum.
    void RecoverMana(FAmmoTargetProbeContext* context);
    /// Tells of each hit that counts, once its result is known and before the hero may fall to it.
    CallbackList<FAmmoTargetProbeContext*>& OnHurt() { return hurtListeners; }

private:
    CallbackList<FAmmoTargetProbeContext*> hurtListeners;
    bool hurtGuard = false;
    std::optional<CoroutineTask> hurtGuardTask;
};

/// Hands the attack buttons to the hero's item groups, and during a fight uses the amulets whenever they are ready.
class HeroFightBehaviorLeaf : public FightBehaviorLeaf {
    ZORVAN_CLASS(HeroFightBehaviorLeaf, FightBehaviorLeaf)
public:
    void Construct() override;
    void Update(float deltaTime, FProbe* probe) override;
    void StartAttack(FProbe* probe) override;
    void StopAttack(FProbe* probe) override;

    void StartFight(FProbe* probe = nullptr) { fightingFlag = true; }
    void StopFight(FProbe* probe = nullptr) { fightingFlag = false; }
    bool fightingFlag = false;
    /// Tells of each amulet that was used.
    SkillListenerNotifyLeaf* GetAmuletUseNotify() const { return amuletUseNotify; }

private:
    SkillListenerNotifyLeaf* amuletUseNotify = New<SkillListenerNotifyLeaf>();
};

/// Aims at the nearest enemy, and where the stick points when there is none or a pose has taken the aim over.
class HeroAimBehaviorLeaf : public AimBehaviorLeaf {
    ZORVAN_CLASS(HeroAimBehaviorLeaf, AimBehaviorLeaf)
public:
    void Update(float deltaTime, FProbe* probe) override;
    void PreUpdateAim();

    Vec2 GetInputDirection() const override { return inputDirectionVector; }
    void SetInputDirection(Vec2 value) override { inputDirectionVector = value; }
    CommonRoleBranch* GetTarget() const override;

    /// While there is one, the aim follows the stick.
    void AddAimController(AttributeLeaf* attribute) { aimControlContainer.Set(attribute, true); }
    void RemoveAimController(AttributeLeaf* attribute) { aimControlContainer.Set(attribute, false); }
    /// Where the hero looks, with length 1: along the aim, or between fights at the room's chest or gate.
    Vec2 GetStareDirection() const;

private:
    Vec2 inputDirectionVector = Vec2(1, 0), stareDirectionVector = Vec2(1, 0);
    Ptr<EnemyBranch> aimEnemyTargetBranch;
    StateCounter aimControlContainer;
};

/// The hero's mana: it pays for wands, and comes back during fights only.
class HeroEnergyBehaviorLeaf : public RoleBehaviorLeaf {
    ZORVAN_CLASS(HeroEnergyBehaviorLeaf, RoleBehaviorLeaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;

    void CostMana(float value, FProbe* probe = nullptr);
    bool HasEnoughMana(float value, FProbe* probe = nullptr) const;
    /// At most twice a second.
    void PlayManaOutMessage();

    HeroLeaf* thisHeroLeaf = nullptr;
    const FBattleRoleDefaultStatisticDefine* defaultStatisticData = nullptr;

private:
    bool floatingMessageGuard = false;
    /// The fraction of the maximum that comes back about ten times a second.
    AccumulateExpressLeaf* manaRecoverSpeed = New<AccumulateExpressLeaf>(0.0f);
    std::optional<CoroutineTask> manaRecoverTask;

    Routine RecoverMana();
};

} // namespace Zorvan::Game

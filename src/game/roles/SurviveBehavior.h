#pragma once

#include "game/roles/RoleBehavior.h"
#include "game/roles/StateCounter.h"

namespace Zorvan::Game {

class FAmmoTargetProbeContext;
class FDungeonDamage;
class FFlipbookEffectPlayerLeaf;
class FFlipbookProcedure;
class FlipbookParticleBranch;
class FRoleBornEffectReceiver;
class FRoleDeadEffectReceiver;

/// Knows whether a role is alive, and plays its birth and its death.
class SurviveBehaviorLeaf : public RoleBehaviorLeaf {
    ZORVAN_CLASS(SurviveBehaviorLeaf, RoleBehaviorLeaf)
public:
    /// Whether the role is alive: it has started and not yet finished.
    bool aliveFlag = false;
    const FRoleActionDefine* actionDefine = nullptr;

    SurviveBehaviorLeaf();

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    /// Creates the effects of birth and death. The body calls this, because their spells may need its animators.
    virtual void ConstructAction();

    /// Plays the birth at the place of the role. If the birth has a particle, that starts the role's life.
    void Born(FProbe* probe);
    /// Starts the role's life at once, without a birth.
    void BornImmediate(FProbe* probe);
    /// Stops all buffs and plays the death. If the death has a particle, that makes the role dead.
    void Finish(FProbe* probe);
    void PlayBornEffect(FProbe* probe);
    void PlayDeadEffect(FProbe* probe);

private:
    FFlipbookProcedure *bornProcedureLeaf, *deadProcedureLeaf;
    FRoleBornEffectReceiver* bornEffectReceiver;
    FRoleDeadEffectReceiver* deadEffectReceiver;

    // These listen to the particle of the birth or of the death, as soon as the effect has emitted it.
    void BornParticleEmitted(FlipbookParticleBranch* particle);
    void DeadParticleEmitted(FlipbookParticleBranch* particle);
    void StopWaitingForParticles();
};

/// Takes the hits and heals of a role that fights. Each comes with a context that carries the record of its damage,
/// into which the behaviour writes what was really dealt.
class BattleSurviveBehaviorLeaf : public SurviveBehaviorLeaf {
    ZORVAN_CLASS(BattleSurviveBehaviorLeaf, SurviveBehaviorLeaf)
public:
    bool stunFlag = false;

    BattleSurviveBehaviorLeaf();

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void ConstructAction() override;

    /// Takes a hit. Plays its effects, and its spells unless the hit was evaded. Damage over time plays neither.
    virtual void Hurt(FAmmoTargetProbeContext* context);
    /// Gives health back.
    virtual void Heal(FAmmoTargetProbeContext* context) {}
    void PlayHurtEffect(FProbe* probe);
    /// Tells whether a hit is heavy enough to interrupt the role.
    bool JudgePoiseBreak(const FDungeonDamage* damage) const;

    // Attackers ask for these two states before they hit. Hurt doesn't.
    void SetInvincible(AttributeLeaf* state, bool on) { invincibleContainer.Set(state, on); }
    bool IsInvincible() const { return invincibleContainer.IsOn(); }
    void SetIncollidable(AttributeLeaf* state, bool on) { incollidableContainer.Set(state, on); }
    bool IsIncollideble() const { return incollidableContainer.IsOn(); }
    BattleRoleLeaf* GetBattleRole() const;

private:
    StateCounter invincibleContainer, incollidableContainer;
    FFlipbookEffectPlayerLeaf* effectEmitterLeaf;
    /// The spells that a hit plays. Its effects are played by the emitter.
    FProcedure* hurtProcedureLeaf;
};

/// The survive behaviour of a role at home, where nobody is hurt.
class CultivateSurviveBehaviorLeaf : public SurviveBehaviorLeaf {
    ZORVAN_CLASS(CultivateSurviveBehaviorLeaf, SurviveBehaviorLeaf)
};

} // namespace Zorvan::Game

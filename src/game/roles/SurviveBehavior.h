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
    /// True while the role is alive, which means that it has started and has not finished.
    bool aliveFlag = false;
    const FRoleActionDefine* actionDefine = nullptr;

    SurviveBehaviorLeaf();

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    /// Creates the effects for birth and death. The body calls this in its Construct, because the effects may need the
    /// animators of the body.
    virtual void ConstructAction();

    /// Plays the birth at the role's position. The animation of the birth's particle starts the role's life. If the
    /// birth has no particle, one of its spells must start the life.
    void Born(FProbe* probe);
    /// Starts the role's life at once, without a birth.
    void BornImmediate(FProbe* probe);
    /// Stops all buffs and plays the hook for the role's death. If this hook emits a particle, the particle's animation
    /// sets the role to the stage Dead. Otherwise, one of the hook's spells must do this.
    void Finish(FProbe* probe);
    void PlayBornEffect(FProbe* probe);
    void PlayDeadEffect(FProbe* probe);

private:
    FFlipbookProcedure *bornProcedureLeaf, *deadProcedureLeaf;
    FRoleBornEffectReceiver* bornEffectReceiver;
    FRoleDeadEffectReceiver* deadEffectReceiver;

    // These functions are called when the effect of the birth or death has emitted its particle. They start to listen
    // to the particle's animation.
    void BornParticleEmitted(FlipbookParticleBranch* particle);
    void DeadParticleEmitted(FlipbookParticleBranch* particle);
    void StopWaitingForParticles();
};

/// Applies hits and heals to a role that fights. The context of each call contains a damage record, in which the
/// behaviour stores the damage that was really dealt.
class BattleSurviveBehaviorLeaf : public SurviveBehaviorLeaf {
    ZORVAN_CLASS(BattleSurviveBehaviorLeaf, SurviveBehaviorLeaf)
public:
    bool stunFlag = false;

    BattleSurviveBehaviorLeaf();

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void ConstructAction() override;

    /// Applies a hit. Also plays the effects and spells of the hook for hits, unless the hit is damage over time.
    virtual void Hurt(FAmmoTargetProbeContext* context);
    /// Restores as much health as the damage record of `context` says. The base class does nothing.
    virtual void Heal(FAmmoTargetProbeContext* context) {}
    void PlayHurtEffect(FProbe* probe);
    /// Returns true if the hit has enough poise damage to interrupt the role.
    bool JudgePoiseBreak(const FDungeonDamage* damage) const;

    // Enemies' bullets pass through an incollidable role. They hit an invincible role, but do not hurt it. Only the
    // bullets check this: a call of Hurt also hurts an invincible role.
    void SetInvincible(AttributeLeaf* state, bool on) { invincibleContainer.Set(state, on); }
    bool IsInvincible() const { return invincibleContainer.IsOn(); }
    void SetIncollidable(AttributeLeaf* state, bool on) { incollidableContainer.Set(state, on); }
    bool IsIncollideble() const { return incollidableContainer.IsOn(); }
    BattleRoleLeaf* GetBattleRole() const;

private:
    StateCounter invincibleContainer, incollidableContainer;
    FFlipbookEffectPlayerLeaf* effectEmitterLeaf;
    /// Plays the spells when the role is hit. The effects are played by effectEmitterLeaf.
    FProcedure* hurtProcedureLeaf;
};

/// The survive behaviour of a role at home, where nobody is hurt.
class CultivateSurviveBehaviorLeaf : public SurviveBehaviorLeaf {
    ZORVAN_CLASS(CultivateSurviveBehaviorLeaf, SurviveBehaviorLeaf)
};

} // namespace Zorvan::Game

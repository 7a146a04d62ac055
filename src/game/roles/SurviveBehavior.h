#pragma once

#include "game/roles/RoleBehavior.h"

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
    SurviveBehaviorLeaf();

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    /// Builds the hooks of birth and death. The body calls it, since their spells may need its animators.
    virtual void ConstructAction();

    /// Plays the birth where the role stands. When that has a particle, the particle starts the role.
    void Born(FProbe* probe);
    /// Starts the role at once.
    void BornImmediate(FProbe* probe);
    /// Stops all buffs and plays the death at the pivot. When that has a particle, the particle makes the role dead.
    void Finish(FProbe* probe);
    void PlayBornEffect(FProbe* probe);
    void PlayDeadEffect(FProbe* probe);

    /// From the role's start until it finishes.
    bool IsAlive() const { return aliveFlag; }
    void SetAlive(bool value) { aliveFlag = value; }
    const FRoleActionDefine* actionDefine = nullptr;

private:
    bool aliveFlag = false;
    FFlipbookProcedure *bornProcedureLeaf, *deadProcedureLeaf;
    FRoleBornEffectReceiver* bornEffectReceiver;
    FRoleDeadEffectReceiver* deadEffectReceiver;

    // Each takes the next particle of its player, and only that one.
    void BornParticleEmitted(FlipbookParticleBranch* particle);
    void DeadParticleEmitted(FlipbookParticleBranch* particle);
    void StopWaitingForParticles();
};

/// Takes the hits and heals of a role that fights. Each comes with a context that carries its damage record, into which
/// the behaviour writes what was really dealt.
class BattleSurviveBehaviorLeaf : public SurviveBehaviorLeaf {
    ZORVAN_CLASS(BattleSurviveBehaviorLeaf, SurviveBehaviorLeaf)
public:
    BattleSurviveBehaviorLeaf();

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void ConstructAction() override;

    /// Plays the effects of the hurt hook, and its spells unless the hit was evaded. Damage over time plays neither.
    virtual void Hurt(FAmmoTargetProbeContext* context);
    virtual void Heal(FAmmoTargetProbeContext* context) {}
    void PlayHurtEffect(FProbe* probe);
    /// Whether a hit is heavy enough to interrupt the role.
    bool JudgePoiseBreak(const FDungeonDamage* damage) const;

    // It is the attackers who respect these two; Hurt does not ask.
    void SetInvincible(AttributeLeaf* state, bool on) { invincibleContainer.Set(state, on); }
    bool IsInvincible() const { return invincibleContainer.IsOn(); }
    void SetIncollidable(AttributeLeaf* state, bool on) { incollidableContainer.Set(state, on); }
    bool IsIncollideble() const { return incollidableContainer.IsOn(); }

    bool stunFlag = false;
    BattleRoleLeaf* GetBattleRole() const;

private:
    StateCounter invincibleContainer, incollidableContainer;
    FFlipbookEffectPlayerLeaf* effectEmitterLeaf;
    /// The spells of the hurt hook, whose effects the emitter plays.
    FProcedure* hurtProcedureLeaf;
};

/// At home nobody is hurt.
class CultivateSurviveBehaviorLeaf : public SurviveBehaviorLeaf {
    ZORVAN_CLASS(CultivateSurviveBehaviorLeaf, SurviveBehaviorLeaf)
};

} // namespace Zorvan::Game

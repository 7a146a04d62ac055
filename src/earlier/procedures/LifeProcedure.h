#pragma once

#include "earlier/procedures/ProcedureNode.h"

namespace Zorvan::Game::Earlier {

/// A procedure that appears after a delay and stays for a while.
class LifeProcedure : public ProcedureNode {
    ZORVAN_CLASS(LifeProcedure, ProcedureNode)
public:
    void Init() override;
    /// Builds its damage and emits it after the delay. Its caster casts only then.
    void Use() override;
    /// Picks its life, from the emitter's range if that has one.
    void Emit() override;
    void OnFrame() override;

    float GetDuration() const override { return durationValue; }
    float GetEmitDelay() const override { return emitDelayValue; }
    void SetEmitDelay(float value) override { emitDelayValue = value; }
    EffectHandler* GetHitEffect() const override { return _hitEffect; }
    void SetHitEffect(EffectHandler* value) override { _hitEffect = value; }

protected:
    /// Builds its damage, aimed at its target.
    void InitAimedDamage();
    /// Hits a target with its effect, and affects it.
    void Strike(Skill* target);

private:
    RandFloat _duration; ///< Seconds; up to 0.01 it never ends by time.
    Ptr<EffectHandler> _hitEffect;
    bool _followParentProcedure = false; ///< Keeps it at the procedure that has played its emitter.

    float durationValue = 0, emitDelayValue = 0;
    Ptr<ProcedureNode> parentProcedure;
};

} // namespace Zorvan::Game::Earlier

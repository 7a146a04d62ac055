#pragma once

#include "earlier/procedures/ProcedureNode.h"

namespace Zorvan::Game::Earlier {

/// The base of areas, lines and similar things that a spell creates. They appear after a delay and last for some time.
class LifeProcedure : public ProcedureNode {
    ZORVAN_CLASS(LifeProcedure, ProcedureNode)
public:
    void Init() override;
    /// Prepares the damage, and calls Emit after the delay.
    void Use() override;
    /// Starts the procedure. It lasts as long as the emitter says. If the emitter has no duration, _duration is used.
    void Emit() override;
    void OnFrame() override;

    float GetDuration() const override { return durationValue; }
    float GetEmitDelay() const override { return emitDelayValue; }
    void SetEmitDelay(float value) override { emitDelayValue = value; }
    EffectHandler* GetHitEffect() const override { return _hitEffect; }
    void SetHitEffect(EffectHandler* value) override { _hitEffect = value; }

protected:
    /// Prepares the damage of an attack on the procedure's target.
    void InitAimedDamage();
    /// Plays the hit effect and the hit spells on the target, and then applies damage and affixes.
    void Strike(Skill* target);

private:
    RandFloat _duration; ///< Seconds that the procedure lasts. If 0, there is no time limit.
    Ptr<EffectHandler> _hitEffect;
    bool _followParentProcedure = false; ///< If true, this procedure follows the procedure that has emitted it.

    float durationValue = 0, emitDelayValue = 0;
    Ptr<ProcedureNode> parentProcedure;
};

} // namespace Zorvan::Game::Earlier

#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "framework/actors/ActorComponent.h"
#include "framework/basics/RandRange.h"

namespace Zorvan::Game::Earlier {

/// Which of an emitter's procedures an EmitAffector changes.
enum class EmitAffectType {
    all = 0,
    rate = 1,        ///< Each one by chance.
    alternative = 2, ///< Every second one.
    sequence = 3,    ///< Runs of unchanged and of changed ones, in turn.
    curve = 4,       ///< None.
};

/// Changes the procedures of an emitter as they are made. It lies on the emitter's node or in its list.
class EmitAffector : public ActorComponent {
    ZORVAN_CLASS(EmitAffector, ActorComponent)
public:
    void OnEnable() override { Reset(); }
    /// Begins its pattern anew.
    void Reset();

    /// Changes the procedure if it is this one's turn.
    void Affect(ProcedureNode& procedure);
    void RateAffect(ProcedureNode& procedure);
    void AlternativeAffect(ProcedureNode& procedure);
    void SequenceAffect(ProcedureNode& procedure);
    virtual void AffectProcedure(ProcedureNode& procedure) {}

private:
    EmitAffectType _affectType = EmitAffectType::all;
    float _affectRate = 0;            ///< Percent.
    std::vector<int> _affectSequence; ///< The lengths of the runs.
    bool _alternativeTrigger = false; ///< The pattern begins with a changed procedure.

    std::size_t sequenceIndex = 0;
    int counterIndex = 0;
    bool trigger = false; ///< The next procedure is changed.
};

/// Gives procedures a lifetime in place of the emitter's.
class DurationEmitAffector : public EmitAffector {
    ZORVAN_CLASS(DurationEmitAffector, EmitAffector)
public:
    RandFloat _duration; ///< Seconds.

    void AffectProcedure(ProcedureNode& procedure) override;
};

/// Makes procedures larger or smaller.
class ScaleBulletAffector : public EmitAffector {
    ZORVAN_CLASS(ScaleBulletAffector, EmitAffector)
public:
    void AffectProcedure(ProcedureNode& procedure) override;

private:
    RandFloat _scale = 1;
};

} // namespace Zorvan::Game::Earlier

#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "framework/actors/ActorComponent.h"
#include "framework/basics/RandRange.h"

namespace Zorvan::Game::Earlier {

/// Which of an emitter's bullets an EmitAffector changes.
enum class EmitAffectType {
    all = 0,
    rate = 1,        ///< Each bullet is changed with the chance _affectRate.
    alternative = 2, ///< Every second bullet is changed.
    /// Some bullets in a row are changed, then some are left unchanged, and so on. _affectSequence sets how many.
    sequence = 3,
    curve = 4, ///< No bullet is changed.
};

/// The base of components that change an emitter's new bullets, for example their size. Content puts the component on
/// the emitter's node or adds it to the emitter's list.
class EmitAffector : public ActorComponent {
    ZORVAN_CLASS(EmitAffector, ActorComponent)
public:
    void OnEnable() override { Reset(); }
    /// Starts the pattern of changed and unchanged bullets from the beginning.
    void Reset();

    /// Changes the new bullet if _affectType selects it.
    void Affect(ProcedureNode& procedure);
    void RateAffect(ProcedureNode& procedure);
    void AlternativeAffect(ProcedureNode& procedure);
    void SequenceAffect(ProcedureNode& procedure);
    virtual void AffectProcedure(ProcedureNode& procedure) {}

private:
    EmitAffectType _affectType = EmitAffectType::all;
    float _affectRate = 0; ///< The chance in percent that a bullet is changed. Only used if _affectType is `rate`.
    /// Only used if _affectType is `sequence`. Each entry is a number of bullets in a row. The bullets of one entry are
    /// changed, those of the next entry are left unchanged, and so on.
    std::vector<int> _affectSequence;
    /// If true, the first bullet is changed, then the third, and so on. If false, the second, the fourth, and so on.
    bool _alternativeTrigger = false;

    std::size_t sequenceIndex = 0;
    int counterIndex = 0;
    bool trigger = false; ///< Whether the next bullet is changed.
};

/// Replaces the lifetime that the emitter gives to new bullets.
class DurationEmitAffector : public EmitAffector {
    ZORVAN_CLASS(DurationEmitAffector, EmitAffector)
public:
    RandFloat _duration; ///< Seconds.

    void AffectProcedure(ProcedureNode& procedure) override;
};

/// Changes the size of new bullets.
class ScaleBulletAffector : public EmitAffector {
    ZORVAN_CLASS(ScaleBulletAffector, EmitAffector)
public:
    void AffectProcedure(ProcedureNode& procedure) override;

private:
    RandFloat _scale = 1;
};

} // namespace Zorvan::Game::Earlier

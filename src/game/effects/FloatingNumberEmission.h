#pragma once

#include "framework/animation/CurveSource.h"
#include "framework/basics/RandRange.h"
#include "tree/spell/Spell.h"

namespace Zorvan::Game {

class FMuzzleData;
class ShapeMuzzleSourceBranch;

/// How a floating text moves: the first curve is its rise and the second its size, each times a strength that is drawn
/// once.
class FFloatingNumberEmissionDefine : public PlainObject {
    ZORVAN_CLASS(FFloatingNumberEmissionDefine, PlainObject)
public:
    const RandFloat& GetMoveSpeed() const { return _moveSpeed; }
    float GetDuration() const { return duration; }

    Ptr<CurveSource> _floatingCurve;
    RandFloat _moveSpeed = 1, _zoomSpeed = 1;
    /// Real seconds.
    float duration = 1;
};

/// One way for a text to appear: where it begins and how it moves.
class FloatingNumberEmissionSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(FloatingNumberEmissionSourceBranch, SpellSourceBranch)
public:
    void DataLoaded() override;
    FFloatingNumberEmissionDefine* GetEmission() const { return _emission; }
    FMuzzleData* GetMuzzleShape() const;

private:
    FFloatingNumberEmissionDefine* _emission = New<FFloatingNumberEmissionDefine>();
    Ptr<ShapeMuzzleSourceBranch> muzzle;
};

/// The way to appear for each kind of hit, for heals and for messages.
class FloatingNumberEmissionGroupAsset : public DataAsset {
    ZORVAN_CLASS(FloatingNumberEmissionGroupAsset, DataAsset)
public:
    void DataLoaded() override;

    Ptr<FloatingNumberEmissionSourceBranch> _usual, _direct, _critical, _hurt, _heal, _mana;
};

} // namespace Zorvan::Game

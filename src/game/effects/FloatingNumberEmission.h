#pragma once

#include "framework/animation/CurveSource.h"
#include "framework/basics/RandRange.h"
#include "tree/spell/Spell.h"

namespace Zorvan::Game {

class FMuzzleData;
class ShapeMuzzleSourceBranch;

/// How a floating text moves. The first curve tells how far it has risen, and the second how large it is. The curves
/// are multiplied by _moveSpeed and _zoomSpeed, which are picked at random for each text.
class FFloatingNumberEmissionDefine : public PlainObject {
    ZORVAN_CLASS(FFloatingNumberEmissionDefine, PlainObject)
public:
    Ptr<CurveSource> _floatingCurve;
    RandFloat _moveSpeed = 1, _zoomSpeed = 1;
    /// How long the text is visible, in seconds of real time.
    float duration = 1;
};

/// The settings for the movement of a floating text: where it begins and how it moves.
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

/// The movements of all floating texts: for each kind of hit, for heals and for messages.
class FloatingNumberEmissionGroupAsset : public DataAsset {
    ZORVAN_CLASS(FloatingNumberEmissionGroupAsset, DataAsset)
public:
    Ptr<FloatingNumberEmissionSourceBranch> _usual, _direct, _critical, _hurt, _heal, _mana;

    void DataLoaded() override;
};

} // namespace Zorvan::Game

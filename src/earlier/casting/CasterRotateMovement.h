#pragma once

#include "earlier/Forward.h"
#include "framework/animation/Timeline.h"
#include "framework/movement/RotationMovement.h"

namespace Zorvan::Game::Earlier {

/// Turns the node from which a caster shoots, at a constant speed or along a curve.
class CasterRotateMovement : public RotationMovement {
    ZORVAN_CLASS(CasterRotateMovement, RotationMovement)
public:
    enum class Space { world = 0, self = 1 };

    /// If true, the node turns only while the GunCaster on this node shoots. Each time the shooting begins, the
    /// rotation restarts at startAngle.
    bool castAutoStart = false;
    float startAngle = 0; ///< The angle at which the rotation starts, in degrees.

    void OnFrame() override;
    void Reset() override;

private:
    Timeline _rotateCurve; ///< If set, the angle is the curve's value times the rotation speed.
    float _duration = 0;   ///< Seconds in which the curve runs from its start (0) to its end (1).
    Space _space = Space::self;
    float _angle = 0; ///< Degrees turned so far.

    void ApplyAngle();
};

} // namespace Zorvan::Game::Earlier

#pragma once

#include "earlier/Forward.h"
#include "framework/animation/Timeline.h"
#include "framework/movement/RotationMovement.h"

namespace Zorvan::Game::Earlier {

/// Turns the node from which a caster shoots, evenly or along a curve.
class CasterRotateMovement : public RotationMovement {
    ZORVAN_CLASS(CasterRotateMovement, RotationMovement)
public:
    enum class Space { world = 0, self = 1 };

    bool castAutoStart = false; ///< A gun on its node lets it turn only while it shoots, each time from the start.
    float startAngle = 0;       ///< Degrees.

    void OnFrame() override;
    void Reset() override;

private:
    Timeline _rotateCurve; ///< Its value times the speed is the angle.
    float _duration = 0;   ///< Seconds that the curve's time from 0 to 1 takes.
    Space _space = Space::self;
    float _angle = 0; ///< Degrees turned so far.

    void ApplyAngle();
};

} // namespace Zorvan::Game::Earlier

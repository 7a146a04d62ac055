/*
 * Updates a node's angle each frame from a curve, by adding up the speed, or by leaving the work
 * to RotationMovement, and writes its own angles in world or local space.
 */
#include "earlier/casting/CasterRotateMovement.h"

#include "engine/core/Describe.h"
#include "engine/scene/Time.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(CasterRotateMovement, _rotateCurve, _duration, _space, castAutoStart, startAngle);

void CasterRotateMovement::OnFrame() {
    if (_rotateCurve.IsValid()) {
        time += Time::GetDelta();
        // With a duration of 2 and a time of 0.5, the curve is read at 0.25. A duration of 0 reads
        // its end at once.
        _angle = _rotateCurve.GetValue(0, _duration > 0 ? time / _duration : 1) * GetRotateSpeed();
    } else if (_space == Space::world) {
        _angle += GetRotateSpeed() * Time::GetDelta();
    } else {
        return RotationMovement::OnFrame();
    }
    ApplyAngle();
}

void CasterRotateMovement::Reset() {
    if (_space == Space::self) return RotationMovement::Reset();
    _angle = 0;
    time = 0;
    ApplyAngle();
}

void CasterRotateMovement::ApplyAngle() {
    const Quat rotation = RotationAbout(Normalized(axis), startAngle + _angle);
    if (_space == Space::world)
        GetNode().SetRotation(rotation);
    else
        GetNode().SetLocalRotation(rotation);
}

} // namespace Zorvan::Game::Earlier

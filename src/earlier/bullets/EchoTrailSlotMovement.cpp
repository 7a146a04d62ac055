/*
 * Spreads the node's children evenly along the line from the node back towards lastPoint, where
 * the current move began. A move begins through StartMove, or in OnFrame once the node is far
 * enough from lastPoint. The line then shrinks as lastPointTime grows.
 */
#include "earlier/bullets/EchoTrailSlotMovement.h"

#include <algorithm>

#include "engine/core/Describe.h"
#include "engine/scene/Time.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(EchoTrailSlotMovement, _trailLength, _fadeDuration, _pathDeltaDistance);

void EchoTrailSlotMovement::StartMove() {
    lastPointTime = 0;
    lastPoint = GetNode().GetPosition();
    moving = true;
}

void EchoTrailSlotMovement::OnFrame() {
    const Vec3 position = GetNode().GetPosition();
    const Vec3 back = lastPoint - position;
    if (!moving) {
        if (_pathDeltaDistance <= 0 || Length(back) <= _pathDeltaDistance) return;
        moving = true;
        lastPointTime = 0;
    }

    // A distance of 4, halfway through the fade, gives a length of 2.
    const float length = _fadeDuration > 0 ? Length(back) * (1 - lastPointTime / _fadeDuration) : 0;
    if (_pathDeltaDistance > 0 && length < _pathDeltaDistance) {
        lastPoint = position;
        moving = false;
        return;
    }
    // Without a distance threshold the length falls below 0 after the fade. The clamp then keeps
    // the children from running ahead of the node.
    const float gap =
        std::clamp(length, 0.0f, _trailLength) / static_cast<float>(std::max(GetNode().GetChildCount(), 1));
    Vec3 place = position;
    for (Node* echo = GetNode().GetFirstChild(); echo; echo = echo->GetNextSibling())
        echo->SetPosition(place += Normalized(back) * gap);
    lastPointTime += Time::GetDelta();
}

} // namespace Zorvan::Game::Earlier

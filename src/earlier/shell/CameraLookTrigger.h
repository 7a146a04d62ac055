#pragma once

#include "earlier/Forward.h"
#include "framework/actors/Actor.h"
#include "framework/basics/TypeEvent.h"

namespace Zorvan::Runtime {
class CameraMovement;
}

namespace Zorvan::Game::Earlier {

/// An area in a room. While the player's character is inside, the camera looks at a fixed point instead of the
/// character. The zoom changes while the camera approaches that point.
class CameraLookTrigger : public Actor {
    ZORVAN_CLASS(CameraLookTrigger, Actor)
public:
    /// The scene's camera. Null until OnStart.
    Ptr<CameraMovement> movement;
    /// The zoom changes while the camera is nearer to _zoomTarget than this distance, in units.
    float zoomRadius = 0;
    /// Raised whenever the camera arrives at _target.
    VoidEvent onFinishMove;

    void OnStart() override;
    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Collider& other) override;
    void OnLateFrame() override;

    /// Sets the speed at which the camera moves to _target.
    void SetLookSpeed(float value);
    void ResetSpeed() { SetLookSpeed(_lookSpeed); }
    void ResetZoomRadius() { zoomRadius = _zoomRadius; }
    /// Nothing calls this.
    void ResetZoom();

private:
    /// The camera looks at _target. The zoom depends on the camera's distance from _zoomTarget. If _zoomTarget is null,
    /// the zoom doesn't change.
    Ptr<Node> _target, _zoomTarget;
    float _lookSpeed = 0, _zoom = 0, _zoomRadius = 0;
    float lookSpeedValue = 0;

    /// If the collider belongs to the player's character, returns the character's node. Otherwise returns null.
    static Node* FindVisitor(Collider& collider);
    void FinishMove();
};

} // namespace Zorvan::Game::Earlier

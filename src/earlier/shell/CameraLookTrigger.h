#pragma once

#include "earlier/Forward.h"
#include "framework/actors/Actor.h"
#include "framework/basics/TypeEvent.h"

namespace Zorvan::Runtime {
class CameraMovement;
}

namespace Zorvan::Game::Earlier {

/// An area in which the camera leaves the player's character to look at a point, and zooms in as it comes near it.
class CameraLookTrigger : public Actor {
    ZORVAN_CLASS(CameraLookTrigger, Actor)
public:
    /// The scene's camera, known from the first frame on.
    Ptr<CameraMovement> movement;
    /// The zoom begins to change at this distance, in units.
    float zoomRadius = 0;
    /// It is raised whenever the camera arrives at this trigger's point.
    VoidEvent onFinishMove;

    void OnStart() override;
    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Collider& other) override;
    void OnLateFrame() override;

    void SetLookSpeed(float value);
    void ResetSpeed() { SetLookSpeed(_lookSpeed); }
    void ResetZoomRadius() { zoomRadius = _zoomRadius; }
    void ResetZoom();

private:
    /// The camera looks at the first; its distance from the second decides the zoom.
    Ptr<Node> _target, _zoomTarget;
    float _lookSpeed = 0, _zoom = 0, _zoomRadius = 0;
    float lookSpeedValue = 0;

    /// Returns the node of the player's character that the collider belongs to, or null for any other collider.
    static Node* FindVisitor(Collider& collider);
    void FinishMove();
};

} // namespace Zorvan::Game::Earlier

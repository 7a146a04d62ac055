#pragma once

#include "framework/actors/ActorComponent.h"

namespace Zorvan::Runtime {

/// What moves a node in the plane of the game. This base only knows how fast.
class Movement : public ActorComponent {
    ZORVAN_CLASS(Movement, ActorComponent)
public:
    void OnCreate() override;

    /// Units a second, now; and at first, as authored.
    virtual float GetSpeed() const { return localSpeed; }
    virtual void SetSpeed(float value) { localSpeed = value; }
    void SetInitSpeed(float value) { initSpeed = value; }
    void ResetSpeed() { SetSpeed(initSpeed); }

    /// Moves for the length of this frame and gives the way. The base stays where it is.
    virtual Vec2 Move2D(Vec2 move, float speed);

protected:
    float localSpeed = 0;

private:
    float initSpeed = 1;
};

} // namespace Zorvan::Runtime

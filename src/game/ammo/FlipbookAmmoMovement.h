#pragma once

#include "tree/ammo/AmmoMovement.h"

namespace Zorvan::Game {

/// Moves a bullet straight ahead, with the speed that its barrel has set.
class FlipbookAmmoMovementLeaf : public AmmoProjectileMovementLeaf {
    ZORVAN_CLASS(FlipbookAmmoMovementLeaf, AmmoProjectileMovementLeaf)
public:
    /// The direction of flight, relative to the direction in which the bullet points: (1, 0) is straight ahead.
    Vec2 directionVector = Vec2(1, 0);

    void Init(FProbe* probe = nullptr) override;
    void Play(FProbe* probe) override;
    void Update(float deltaTime, FProbe* probe = nullptr) override;
    void Stop(FProbe* probe = nullptr) override;
    float GetEmitSpeed() const override { return emitSpeedValue; }
    void SetEmitSpeed(float value) override { emitSpeedValue = value; }

private:
    float emitSpeedValue = 0;
};

} // namespace Zorvan::Game

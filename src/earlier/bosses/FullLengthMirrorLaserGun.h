#pragma once

#include "earlier/skills/SkillComponent.h"
#include "framework/timers/CoroutineTask.h"

namespace Zorvan::Runtime {
class RotationMovement;
}

namespace Zorvan::Game::Earlier {

class BulletEmitter;

/// Rotates the laser of the boss FullLengthMirror, at a new random speed in each cast. It also spawns rings while the
/// laser fires.
class FullLengthMirrorLaserGun : public SkillComponent {
    ZORVAN_CLASS(FullLengthMirrorLaserGun, SkillComponent)
public:
    void OnCreate() override { Init(); }
    void Init() override;
    /// Called when a cast begins. Picks a random rotation speed and starts the rings.
    void RandRotation();
    /// Fades out the laser beams and stops the rings.
    void Clear();

private:
    Ptr<Caster> _caster;
    Ptr<RotationMovement> _rotator;     ///< Rotates the laser. The laser's emitter is on the same node.
    RandFloat _castRotateSpeed{10, 20}; ///< Degrees per second. The direction is random.
    Ptr<ProcedureNode> _ringEffect;     ///< The template of the rings.
    float _emitRingSpeed = 1;           ///< Rings per second.

    CoroutineTask emitRingTask{*this};
    float emitRingDuration = 0; ///< Seconds for which rings are spawned in each cast.
    Ptr<BulletEmitter> laserEmitter;

    Routine EmitRing();
};

} // namespace Zorvan::Game::Earlier

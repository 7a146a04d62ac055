#pragma once

#include "earlier/skills/SkillComponent.h"
#include "framework/timers/CoroutineTask.h"

namespace Zorvan::Runtime {
class RotationMovement;
}

namespace Zorvan::Game::Earlier {

class BulletEmitter;

/// Turns the mirror's laser at another speed in each cast, and sends out rings while it fires.
class FullLengthMirrorLaserGun : public SkillComponent {
    ZORVAN_CLASS(FullLengthMirrorLaserGun, SkillComponent)
public:
    void OnCreate() override { Init(); }
    void Init() override;
    /// Hears of the beginning of each cast.
    void RandRotation();
    /// Fades the beams and ends the rings.
    void Clear();

private:
    Ptr<Caster> _caster;
    Ptr<RotationMovement> _rotator;     ///< Its node also carries the laser's emitter.
    RandFloat _castRotateSpeed{10, 20}; ///< Degrees a second, either way.
    Ptr<ProcedureNode> _ringEffect;     ///< A template.
    float _emitRingSpeed = 1;           ///< Rings a second.

    CoroutineTask emitRingTask{*this};
    float emitRingDuration = 0; ///< Seconds.
    Ptr<BulletEmitter> laserEmitter;

    Routine EmitRing();
};

} // namespace Zorvan::Game::Earlier

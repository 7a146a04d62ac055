/*
 * Gives the laser a new rotation in each cast and spawns rings at the caster for a fixed time.
 * Init subscribes RandRotation to the beginning of a cast, and RandRotation starts the EmitRing
 * routine. Clear ends both rings and beams, for example when the boss dies.
 */
#include "earlier/bosses/FullLengthMirrorLaserGun.h"

#include "earlier/casting/Caster.h"
#include "earlier/emitters/BulletEmitter.h"
#include "earlier/procedures/ProcedureNode.h"
#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "framework/basics/NumberExtention.h"
#include "framework/movement/RotationMovement.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(FullLengthMirrorLaserGun) {
    ZORVAN_REQUIRED(_caster, _rotator);
    ZORVAN_OPTIONAL(_castRotateSpeed, _ringEffect, _emitRingSpeed);
}

void FullLengthMirrorLaserGun::Init() {
    if (!_caster || !_rotator) return;
    _caster->onCastBegin.AddListener(this, &FullLengthMirrorLaserGun::RandRotation);
    laserEmitter = _rotator->Get<BulletEmitter>();
    // Without an emitter the duration stays 0, so the loop in EmitRing never runs.
    if (laserEmitter) emitRingDuration = laserEmitter->GetDuration().GetLow();
}

void FullLengthMirrorLaserGun::RandRotation() {
    const float speed = _castRotateSpeed.Get();
    // A drawn speed of 15 becomes 15 or -15 with equal chance.
    _rotator->SetSpeed(NumberExtention::RandPercent(50) ? -speed : speed);
    if (_ringEffect) emitRingTask.Start(EmitRing());
}

Routine FullLengthMirrorLaserGun::EmitRing() {
    for (float time = 0, tick = 0; time < emitRingDuration;) {
        // The tick holds the seconds since the last ring. At 2 rings per second, a ring is due
        // once it exceeds 0.5, so the first one appears after an interval and not at the start of
        // the cast.
        if (tick * _emitRingSpeed > 1) {
            tick = 0;
            Node& center = _caster->GetNode();
            Instantiate(*_ringEffect, Vec3(Vec2(center.GetPosition()), -0.1f), Quat(1, 0, 0, 0), &center);
        }
        time += Time::GetDelta();
        tick += Time::GetDelta();
        co_await NextFrame();
    }
}

void FullLengthMirrorLaserGun::Clear() {
    emitRingTask.Stop();
    if (!laserEmitter) return;
    for (ProcedureNode* beam : laserEmitter->GetEmissions()) {
        if (beam->IsAlive())
            beam->Fade();
        else
            beam->Kill(); // A beam that has not appeared yet ignores Fade.
    }
}

} // namespace Zorvan::Game::Earlier

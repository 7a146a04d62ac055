#pragma once

#include "tree/base/Probe.h"
#include "tree/base/Transform.h"

namespace Zorvan::Game {

/// Base class for probes with a position and a rotation. If an emitter without a muzzle or slot is played with such a
/// probe, the shots begin at the position of the probe. The getters return values instead of references, so that
/// subclasses can compute the values.
class FTransformProbeContextBase : public FProbeContext {
    ZORVAN_CLASS(FTransformProbeContextBase, FProbeContext)
public:
    virtual FTransform GetLocalTransform() const { return FTransform::GetIdentity(); }
    virtual void SetLocalTransform(const FTransform& value) {}
    virtual FTransform GetWorldTransform() const { return FTransform::GetIdentity(); }
    virtual void SetWorldTransform(const FTransform& value) {}
};

/// Carries a local and a world transform that other code has set.
class FTransformProbeContext : public FTransformProbeContextBase {
    ZORVAN_CLASS(FTransformProbeContext, FTransformProbeContextBase)
public:
    FTransform GetLocalTransform() const override { return localTransformValue; }
    void SetLocalTransform(const FTransform& value) override { localTransformValue = value; }
    FTransform GetWorldTransform() const override { return worldTransformValue; }
    void SetWorldTransform(const FTransform& value) override { worldTransformValue = value; }

    void SetLocalPosition(Vec3 value) { localTransformValue.position = value; }
    Vec3 GetWorldPosition() const { return worldTransformValue.position; }
    void SetWorldPosition(Vec3 value) { worldTransformValue.position = value; }
    void SetWorldRotation(const Quat& value) { worldTransformValue.rotation = value; }

private:
    FTransform localTransformValue, worldTransformValue;
};

} // namespace Zorvan::Game

#pragma once

#include "tree/base/Probe.h"
#include "tree/base/Transform.h"

namespace Zorvan::Game {

/// Carries a place down a call, for emitters that have no muzzle of their own. Places are given by value, so that a
/// subclass may work them out when it is asked.
class FTransformProbeContextBase : public FProbeContext {
    ZORVAN_CLASS(FTransformProbeContextBase, FProbeContext)
public:
    virtual FTransform GetLocalTransform() const { return FTransform::GetIdentity(); }
    virtual void SetLocalTransform(const FTransform& value) {}
    virtual FTransform GetWorldTransform() const { return FTransform::GetIdentity(); }
    virtual void SetWorldTransform(const FTransform& value) {}
};

/// Carries the place that it was given.
class FTransformProbeContext : public FTransformProbeContextBase {
    ZORVAN_CLASS(FTransformProbeContext, FTransformProbeContextBase)
public:
    FTransform GetLocalTransform() const override { return localTransformValue; }
    void SetLocalTransform(const FTransform& value) override { localTransformValue = value; }
    FTransform GetWorldTransform() const override { return worldTransformValue; }
    void SetWorldTransform(const FTransform& value) override { worldTransformValue = value; }

    Vec3 GetLocalPosition() const { return localTransformValue.position; }
    void SetLocalPosition(Vec3 value) { localTransformValue.position = value; }
    const Quat& GetLocalRotation() const { return localTransformValue.rotation; }
    void SetLocalRotation(const Quat& value) { localTransformValue.rotation = value; }
    Vec3 GetLocalScale() const { return localTransformValue.scale; }
    void SetLocalScale(Vec3 value) { localTransformValue.scale = value; }
    Vec3 GetWorldPosition() const { return worldTransformValue.position; }
    void SetWorldPosition(Vec3 value) { worldTransformValue.position = value; }
    const Quat& GetWorldRotation() const { return worldTransformValue.rotation; }
    void SetWorldRotation(const Quat& value) { worldTransformValue.rotation = value; }
    Vec3 GetWorldScale() const { return worldTransformValue.scale; }
    void SetWorldScale(Vec3 value) { worldTransformValue.scale = value; }

private:
    FTransform localTransformValue, worldTransformValue;
};

} // namespace Zorvan::Game

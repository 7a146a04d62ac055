#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

namespace Zorvan {

/// Makes one moving thing of its node and all below it: their colliders never meet each other, and a cast of one passes
/// through the others. While it is disabled, its colliders meet nobody.
class Body final : public Component {
    ZORVAN_CLASS(Body, Component)
public:
    /// The units a second by which physics steps move the node. Nothing stops it on the way.
    Vec2 velocity = Vec2(0);

    /// Returns where the node stands.
    Vec2 GetPosition() const;
    /// Moves the node. Everything that asks from now on finds it there; contacts follow with the next physics step.
    void SetPosition(Vec2 value);

    void OnEnable() override { SettleColliders(); }
    void OnDisable() override { SettleColliders(); }
    void OnDestroy() override { SettleColliders(); }
    void OnPhysicsStep() override;

private:
    void SettleColliders();
};

} // namespace Zorvan

#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

namespace Zorvan {

/// Joins all colliders on its node and below it into one moving object. These colliders do not touch each other, and a
/// Physics::Cast with one of them ignores the others. While the body is disabled, its colliders touch nothing.
class Body final : public Component {
    ZORVAN_CLASS(Body, Component)
public:
    /// In units per second. Each physics step moves the node by this velocity, even through other colliders.
    Vec2 velocity = Vec2(0);

    /// Returns the position of the node in the world.
    Vec2 GetPosition() const;
    /// Moves the node. Casts and searches use the new position at once. Contacts change in the next physics step.
    void SetPosition(Vec2 value);

    void OnEnable() override { SettleColliders(); }
    void OnDisable() override { SettleColliders(); }
    void OnDestroy() override { SettleColliders(); }
    void OnPhysicsStep() override;

private:
    void SettleColliders();
};

} // namespace Zorvan

#pragma once

#include "game/roles/AimBehavior.h"
#include "game/roles/StateCounter.h"

namespace Zorvan::Game {

class EnemyBranch;

/// Aims at the nearest enemy. If there is none, or while a pose controls the aim, aims in the direction of the stick.
class HeroAimBehaviorLeaf : public AimBehaviorLeaf {
    ZORVAN_CLASS(HeroAimBehaviorLeaf, AimBehaviorLeaf)
public:
    void Update(float deltaTime, FProbe* probe) override;
    void PreUpdateAim();

    Vec2 GetInputDirection() const override { return inputDirectionVector; }
    void SetInputDirection(Vec2 value) override { inputDirectionVector = value; }
    CommonRoleBranch* GetTarget() const override;

    // While any attribute is added here, the aim follows the stick and not the nearest enemy. Each attribute identifies
    // one cause, such as a wand's pose.
    void AddAimController(AttributeLeaf* attribute) { aimControlContainer.Set(attribute, true); }
    void RemoveAimController(AttributeLeaf* attribute) { aimControlContainer.Set(attribute, false); }
    /// Returns the direction in which the hero looks, as a unit vector. During fights this is the aim. Otherwise it
    /// points to the chest or the gate of the room, if there is one.
    Vec2 GetStareDirection() const;

private:
    Vec2 inputDirectionVector = Vec2(1, 0), stareDirectionVector = Vec2(1, 0);
    Ptr<EnemyBranch> aimEnemyTargetBranch;
    StateCounter aimControlContainer;
};

} // namespace Zorvan::Game

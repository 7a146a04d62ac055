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

    // While at least one attribute is added here, the hero aims in the direction of the stick and not at the nearest
    // enemy. Each wand uses an attribute of its own.
    void AddAimController(AttributeLeaf* attribute) { aimControlContainer.Set(attribute, true); }
    void RemoveAimController(AttributeLeaf* attribute) { aimControlContainer.Set(attribute, false); }
    /// Returns the direction in which the hero looks, as a unit vector. Between fights, he looks at the chest or the
    /// gate of the room. During fights, or if the room has neither, he looks where he aims.
    Vec2 GetStareDirection() const;

private:
    Vec2 inputDirectionVector = Vec2(1, 0), stareDirectionVector = Vec2(1, 0);
    Ptr<EnemyBranch> aimEnemyTargetBranch;
    StateCounter aimControlContainer;
};

} // namespace Zorvan::Game

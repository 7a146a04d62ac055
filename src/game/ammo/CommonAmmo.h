#pragma once

#include "tree/ammo/Ammo.h"

namespace Zorvan::Game {

class FFlipbookAmmoArgumentDefine;
class FlipbookAmmoArgumentSourceBranch;

/// The object of every bullet, buff and particle of the live game. When its life is over it returns to the pool.
class CommonAmmoChunk : public AmmoAbility {
    ZORVAN_CLASS(CommonAmmoChunk, AmmoAbility)
public:
    void OnConstruction() override;
    /// Constructs all branches, and then tells whoever waits for that.
    void Construct() override;
};

/// Holds the authored data that all ammo of one class share.
class CommonAmmoSourceChunk : public Ability {
    ZORVAN_CLASS(CommonAmmoSourceChunk, Ability)
public:
    /// Returns how the body is animated, or null for the usual values.
    FFlipbookAmmoArgumentDefine* GetBodyArgument() const;

private:
    Ptr<FlipbookAmmoArgumentSourceBranch> _bodyArgument;
};

/// Names the two nodes of an ammo's template from which its body is made. Either may be null.
struct FCommonAmmoSlotProperty {
    /// The node whose AnimationNotify plays the animations of the body, if it has one.
    Ptr<Node> _ammoRoot;
    /// The node that shows the ammo. The renderer is on it or on one of its children.
    Ptr<Node> _body;

    static void Describe(RecordBuilder<FCommonAmmoSlotProperty>& record);
};

} // namespace Zorvan::Game

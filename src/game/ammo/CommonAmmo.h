#pragma once

#include "tree/ammo/Ammo.h"

namespace Zorvan::Game {

class FFlipbookAmmoArgumentDefine;
class FlipbookAmmoArgumentSourceBranch;

/// The top component of bullets, buffs and particles. The object returns to the pool when its life is over.
class CommonAmmoChunk : public AmmoAbility {
    ZORVAN_CLASS(CommonAmmoChunk, AmmoAbility)
public:
    void OnConstruction() override;
    /// Constructs all branches. Then calls the callbacks that were added to OnConstruct.
    void Construct() override;
};

/// Holds the authored data that all ammo of one class share.
class CommonAmmoSourceChunk : public Ability {
    ZORVAN_CLASS(CommonAmmoSourceChunk, Ability)
public:
    /// Returns the settings of the body's animation, or null if the default settings are used.
    FFlipbookAmmoArgumentDefine* GetBodyArgument() const;

private:
    Ptr<FlipbookAmmoArgumentSourceBranch> _bodyArgument;
};

/// Names the two nodes of an ammo's template from which its body is made. Either may be null.
struct FCommonAmmoSlotProperty {
    /// The node with the Animator and the AnimationNotify of the body.
    Ptr<Node> _ammoRoot;
    /// The node that shows the ammo. The renderer is on it or on one of its children.
    Ptr<Node> _body;

    static void Describe(RecordBuilder<FCommonAmmoSlotProperty>& record);
};

} // namespace Zorvan::Game

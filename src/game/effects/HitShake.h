#pragma once

#include <optional>

#include "tree/spell/Effect.h"

namespace Zorvan {
class Collider;
}

namespace Zorvan::Game {

class CommonRoleBranch;
class RoleSlotAsset;

/// How a part of a role's body shakes.
class FHitShakeEffectData : public PlainObject {
    ZORVAN_CLASS(FHitShakeEffectData, PlainObject)
public:
    /// The part that shakes.
    Ptr<RoleSlotAsset> slot;
    /// Seconds that the whole shake takes, and seconds from one jolt to the next.
    float duration = 0.5f, period = 0.1f;
    /// Units of the first jolt, and units by which each jolt is shorter than the one before.
    float strength = 0.1f, attenuate = 0;
};

/// Shakes a part of a role's body from side to side when the role is hit. Only the picture moves; the collider stays
/// where it is. Playing it again during a shake does nothing.
class HitShakeEffectLeaf : public SpellLeaf {
    ZORVAN_CLASS(HitShakeEffectLeaf, SpellLeaf)
public:
    FHitShakeEffectData* shakeData = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Play(FProbe* probe) override;

private:
    Ptr<Node> shakeNode;
    Ptr<Collider> collider;
    RoutineHandle shakeTask;
    /// Where the node was before the shake. Empty while nothing shakes.
    std::optional<Vec3> restPosition;

    CommonRoleBranch* GetRole() const;
    Routine Shake();
    void Displace(float distance);
    void Settle();
};

/// Creates a shake for the role in whose hook it is.
class HitShakeEffectSourceBranch : public EffectSourceBranch {
    ZORVAN_CLASS(HitShakeEffectSourceBranch, EffectSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;

private:
    FHitShakeEffectData* shake = New<FHitShakeEffectData>();
};

} // namespace Zorvan::Game

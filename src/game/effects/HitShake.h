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
    /// The part of the role's body that shakes.
    Ptr<RoleSlotAsset> slot;
    /// `duration` is the length of the whole shake, and `period` the time between two jolts. Both are in seconds.
    float duration = 0.5f, period = 0.1f;
    /// `strength` is the distance of the first jolt. Each further jolt is shorter by `attenuate`. Both are in units.
    float strength = 0.1f, attenuate = 0;
};

/// Shakes a part of a role's body from side to side when the role is hit. Only the picture moves; the collider stays
/// where it is. Another hit during a shake does not start a new shake.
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

/// Creates the spell that shakes a role. Content lists it in the role's hook for hits.
class HitShakeEffectSourceBranch : public EffectSourceBranch {
    ZORVAN_CLASS(HitShakeEffectSourceBranch, EffectSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;

private:
    FHitShakeEffectData* shake = New<FHitShakeEffectData>();
};

} // namespace Zorvan::Game

#pragma once

#include <optional>

#include "tree/spell/Spell.h"

namespace Zorvan {
class Collider;
}

namespace Zorvan::Game {

class CommonRoleBranch;
class RoleSlotAsset;

/// How a part of a role shakes.
class FHitShakeEffectData : public PlainObject {
    ZORVAN_CLASS(FHitShakeEffectData, PlainObject)
public:
    Ptr<RoleSlotAsset> slot;
    /// Seconds of the whole shake, and from one jolt to the next.
    float duration = 0.5f, period = 0.1f;
    /// Units of the first jolt, and by how many each is shorter than the one before.
    float strength = 0.1f, attenuate = 0;
};

/// Jolts a slot of its role from side to side. That is only for the eye: the slot's collider stays where it is. While
/// it shakes, playing it again adds nothing.
class HitShakeEffectLeaf : public SpellLeaf {
    ZORVAN_CLASS(HitShakeEffectLeaf, SpellLeaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Play(FProbe* probe) override;

    FHitShakeEffectData* shakeData = nullptr;

private:
    Ptr<Node> shakeNode;
    Ptr<Collider> collider;
    RoutineHandle shakeTask;
    /// Where the node belongs, for as long as it is shaken.
    std::optional<Vec3> restPosition;

    CommonRoleBranch* GetRole() const;
    Routine Shake();
    void Displace(float distance);
    void Settle();
};

/// Makes a shake for the role whose hook it stands in.
class HitShakeEffectSourceBranch : public EffectSourceBranch {
    ZORVAN_CLASS(HitShakeEffectSourceBranch, EffectSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;

private:
    FHitShakeEffectData* shake = New<FHitShakeEffectData>();
};

} // namespace Zorvan::Game

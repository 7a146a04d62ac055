#pragma once

#include "tree/muzzle/PlacementMuzzle.h"
#include "tree/muzzle/SlotMuzzle.h"

namespace Zorvan::Game {

class CommonRoleBranch;
class RoleSlotAsset;

/// Names a part of a role's body. If the slot is null, the role itself is meant.
struct FRoleSlotMuzzleData {
    Ptr<RoleSlotAsset> slot;
    static void Describe(RecordBuilder<FRoleSlotMuzzleData>& record);
};

/// Returns the node of the part of a role that the data names.
Node& GetRoleNode(const CommonRoleBranch& role, const FRoleSlotMuzzleData& data);

/// Gives a muzzle a part of a role's body, on which it stands or at which it aims. If there is no such role, a muzzle
/// that aims points in a random direction, and one that stands on a role takes the pivot.
template<class Base> class SlottedMuzzle : public Base {
public:
    FRoleSlotMuzzleData muzzleData;

    Vec3 GetRolePosition(const CommonRoleBranch& role) const { return GetRoleNode(role, muzzleData).GetPosition(); }
};

/// The base of the sources of muzzles that need a part of a role's body.
template<class L> class RoleSlotMuzzleSource : public PlacementMuzzleSource<L> {
protected:
    FRoleSlotMuzzleData muzzle;
    void Equip(L& leaf) override { leaf.muzzleData = muzzle; }
    /// Lets content write "slot" directly in the source.
    template<class B> static void DescribeSlot(TypeBuilder<B>& type, const char* name) {
        type.Field(name, &B::muzzle).Main(name);
    }
};

/// Fires from a part of the body of the muzzle's own object or, if it has no such part, of the probe's object.
class RoleSlotMuzzleLeaf : public SlottedMuzzle<SlotMuzzleLeaf> {
    ZORVAN_CLASS(RoleSlotMuzzleLeaf, SlottedMuzzle<SlotMuzzleLeaf>)
public:
    Node* GetSlot(float band, float width, FProbe* probe) override;
};

/// Creates muzzles on a part of a role's body.
class RoleSlotMuzzleSourceBranch : public RoleSlotMuzzleSource<RoleSlotMuzzleLeaf> {
    ZORVAN_CLASS(RoleSlotMuzzleSourceBranch, RoleSlotMuzzleSource<RoleSlotMuzzleLeaf>)
};

} // namespace Zorvan::Game

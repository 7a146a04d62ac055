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

/// Returns the node of `role` that `data` names.
Node& GetRoleNode(const CommonRoleBranch& role, const FRoleSlotMuzzleData& data);

/// Base class for muzzles whose shots begin at a part of a role's body, or point at it. `muzzleData` names the part. If
/// there is no role, most subclasses use the barrel's pivot or a random direction instead.
template<class Base> class SlottedMuzzle : public Base {
public:
    FRoleSlotMuzzleData muzzleData;

    Vec3 GetRolePosition(const CommonRoleBranch& role) const { return GetRoleNode(role, muzzleData).GetPosition(); }
};

/// Base class for components that create a SlottedMuzzle.
template<class L> class RoleSlotMuzzleSource : public PlacementMuzzleSource<L> {
protected:
    FRoleSlotMuzzleData muzzle;
    void Equip(L& leaf) override { leaf.muzzleData = muzzle; }
    /// Lets content set the field `muzzle` under the given name. Content can also set the field's member `slot` as if
    /// it were a member of the component itself.
    template<class B> static void DescribeSlot(TypeBuilder<B>& type, const char* name) {
        type.Field(name, &B::muzzle).Main(name);
    }
};

/// Lets the shots begin at a part of a role's body. If the muzzle does not belong to a role, uses the role that the
/// probe names.
class RoleSlotMuzzleLeaf : public SlottedMuzzle<SlotMuzzleLeaf> {
    ZORVAN_CLASS(RoleSlotMuzzleLeaf, SlottedMuzzle<SlotMuzzleLeaf>)
public:
    Node* GetSlot(float band, float width, FProbe* probe) override;
};

/// Creates muzzles whose shots begin at a part of a role's body.
class RoleSlotMuzzleSourceBranch : public RoleSlotMuzzleSource<RoleSlotMuzzleLeaf> {
    ZORVAN_CLASS(RoleSlotMuzzleSourceBranch, RoleSlotMuzzleSource<RoleSlotMuzzleLeaf>)
};

} // namespace Zorvan::Game

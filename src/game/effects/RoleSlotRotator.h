#pragma once

#include "tree/spell/Affix.h"

namespace Zorvan::Game {

class RoleSlotAsset;
class RotateAffectorSourceBranch;

/// An affix that keeps a part of a role or a gadget turning, such as a ring around its body. It does nothing if the
/// body lacks that part.
class RoleSoltRotatorSourceBranch : public AffixSourceBranch {
    ZORVAN_CLASS(RoleSoltRotatorSourceBranch, AffixSourceBranch)
public:
    void Attach(SkillLeaf* leaf, FProbe* probe) override;

private:
    Ptr<RoleSlotAsset> slot;
    Ptr<RotateAffectorSourceBranch> rotator;
};

} // namespace Zorvan::Game

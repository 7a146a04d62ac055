#pragma once

#include "tree/spell/Affix.h"

namespace Zorvan::Game {

class RoleSlotAsset;
class RotateAffectorSourceBranch;

/// Rotates a part of a role or a gadget, such as a ring around its body. Has no effect if the body does not have this
/// part.
class RoleSoltRotatorSourceBranch : public AffixSourceBranch {
    ZORVAN_CLASS(RoleSoltRotatorSourceBranch, AffixSourceBranch)
public:
    void Attach(SkillLeaf* leaf, FProbe* probe) override;

private:
    Ptr<RoleSlotAsset> slot;
    Ptr<RotateAffectorSourceBranch> rotator;
};

} // namespace Zorvan::Game

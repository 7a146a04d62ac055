#pragma once

#include "tree/base/Procedure.h"
#include "tree/base/SkillBranch.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

/// Follows a target and tells when there is a new one, or none any more.
class TargetBehaviorLeaf : public SkillLeaf {
    ZORVAN_CLASS(TargetBehaviorLeaf, SkillLeaf)
public:
    void SetTarget(SkillBranch* target, FProbe* probe);
    SkillBranch* GetEntity() const { return targetEntity; }
    ProcedureDelegate watchDelegate;
    ProcedureDelegate unwatchDelegate;

private:
    Ptr<SkillBranch> targetEntity;
};

} // namespace Zorvan::Game

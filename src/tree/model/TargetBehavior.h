#pragma once

#include "tree/base/Procedure.h"
#include "tree/base/SkillBranch.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

/// Stores a target, and calls a delegate when the target is set or removed.
class TargetBehaviorLeaf : public SkillLeaf {
    ZORVAN_CLASS(TargetBehaviorLeaf, SkillLeaf)
public:
    ProcedureDelegate watchDelegate;   ///< Called when there is a new target.
    ProcedureDelegate unwatchDelegate; ///< Called when the target has been removed.

    void SetTarget(SkillBranch* target, FProbe* probe);
    SkillBranch* GetEntity() const { return targetEntity; }

private:
    Ptr<SkillBranch> targetEntity;
};

} // namespace Zorvan::Game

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
    const ProcedureDelegate& OnWatch() const { return watchDelegate; }
    void SetOnWatch(ProcedureDelegate value) { watchDelegate = std::move(value); }
    const ProcedureDelegate& OnUnwatch() const { return unwatchDelegate; }
    void SetOnUnwatch(ProcedureDelegate value) { unwatchDelegate = std::move(value); }

private:
    Ptr<SkillBranch> targetEntity;
    ProcedureDelegate watchDelegate, unwatchDelegate;
};

} // namespace Zorvan::Game

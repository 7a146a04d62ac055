#pragma once

#include "game/spells/FlipbookSpell.h"
#include "tree/spell/ProcedureLimit.h"

namespace Zorvan::Game {

/// A spell that plays its hook at most a fixed number of times in each life of its owner. The hook can play effects.
class CommonProcedureLimitLeaf : public FlipbookSpell<ProcedureLimitLeaf> {
    ZORVAN_CLASS(CommonProcedureLimitLeaf, FlipbookSpell<ProcedureLimitLeaf>)
public:
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

/// Creates a spell that limits how often its hook plays.
class CommonProcedureLimitSourceBranch : public ProcedureLimitSourceBranch {
    ZORVAN_CLASS(CommonProcedureLimitSourceBranch, ProcedureLimitSourceBranch)
public:
    ProcedureLimitLeaf* NewProcedureLimit() override { return New<CommonProcedureLimitLeaf>(); }
};

} // namespace Zorvan::Game

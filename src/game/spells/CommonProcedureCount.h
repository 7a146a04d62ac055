#pragma once

#include "game/spells/FlipbookSpell.h"
#include "tree/spell/ProcedureCount.h"

namespace Zorvan::Game {

/// A limit whose hook can show effects. Its source describes it.
class CommonProcedureLimitLeaf : public FlipbookSpell<ProcedureLimitLeaf> {
    ZORVAN_CLASS(CommonProcedureLimitLeaf, FlipbookSpell<ProcedureLimitLeaf>)
public:
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

/// Makes such limits.
class CommonProcedureLimitSourceBranch : public ProcedureLimitSourceBranch {
    ZORVAN_CLASS(CommonProcedureLimitSourceBranch, ProcedureLimitSourceBranch)
public:
    ProcedureLimitLeaf* NewProcedureLimit() override { return New<CommonProcedureLimitLeaf>(); }
};

/// A skip whose hook can show effects. Its source describes it.
class CommonProcedureSkipLeaf : public FlipbookSpell<ProcedureSkipLeaf> {
    ZORVAN_CLASS(CommonProcedureSkipLeaf, FlipbookSpell<ProcedureSkipLeaf>)
public:
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

/// Makes such skips, and tells the number of skipped plays as "emitCount".
class CommonProcedureSkipSourceBranch : public ProcedureSkipSourceBranch {
    ZORVAN_CLASS(CommonProcedureSkipSourceBranch, ProcedureSkipSourceBranch)
public:
    ProcedureSkipLeaf* NewProcedureSkip() override { return New<CommonProcedureSkipLeaf>(); }
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

} // namespace Zorvan::Game

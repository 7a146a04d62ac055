#pragma once

#include "game/spells/FlipbookSpell.h"
#include "tree/spell/ProcedureSkip.h"

namespace Zorvan::Game {

/// Skips a fixed number of plays, then plays its hook once, and starts again. The hook can play effects.
class CommonProcedureSkipLeaf : public FlipbookSpell<ProcedureSkipLeaf> {
    ZORVAN_CLASS(CommonProcedureSkipLeaf, FlipbookSpell<ProcedureSkipLeaf>)
public:
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

/// Creates spells that skip a fixed number of plays, then play their hook once, and then start again. Description texts
/// refer to the number of skipped plays as "emitCount".
class CommonProcedureSkipSourceBranch : public ProcedureSkipSourceBranch {
    ZORVAN_CLASS(CommonProcedureSkipSourceBranch, ProcedureSkipSourceBranch)
public:
    ProcedureSkipLeaf* NewProcedureSkip() override { return New<CommonProcedureSkipLeaf>(); }
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

} // namespace Zorvan::Game

#pragma once

#include "game/spells/FlipbookSpell.h"
#include "tree/spell/ProcedureSkip.h"

namespace Zorvan::Game {

/// Plays its hook once after every few plays that it skips. The hook can play effects.
class CommonProcedureSkipLeaf : public FlipbookSpell<ProcedureSkipLeaf> {
    ZORVAN_CLASS(CommonProcedureSkipLeaf, FlipbookSpell<ProcedureSkipLeaf>)
public:
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

/// Creates a spell that skips plays. Descriptions can ask it for "emitCount", the number of plays that it skips.
class CommonProcedureSkipSourceBranch : public ProcedureSkipSourceBranch {
    ZORVAN_CLASS(CommonProcedureSkipSourceBranch, ProcedureSkipSourceBranch)
public:
    ProcedureSkipLeaf* NewProcedureSkip() override { return New<CommonProcedureSkipLeaf>(); }
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

} // namespace Zorvan::Game

/*
 * Answers text requests for skip spells: the spell hands them to its source branch, which fills in
 * "emitCount" itself and leaves other names to its base class.
 */
#include "game/spells/CommonProcedureSkip.h"

#include "engine/core/Describe.h"
#include "game/stats/BattleAttributeSymbol.h"
#include "game/stats/ValueTexts.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(CommonProcedureSkipSourceBranch);

std::string CommonProcedureSkipLeaf::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                      FProbe* probe) {
    return DescribeOne(data->sourceBranch.Get(), propertyName, className, probe);
}

std::string CommonProcedureSkipSourceBranch::DescribeProperty(const std::string& propertyName,
                                                              const std::string& className, FProbe* probe) {
    // This counts only the skipped plays: with a count of 3, the hook plays on the fourth play.
    if (propertyName == FBattleAttributeSymbol::emitCount) return ValueTexts::Whole(static_cast<float>(data->count));
    return ProcedureSkipSourceBranch::DescribeProperty(propertyName, className, probe);
}

} // namespace Zorvan::Game

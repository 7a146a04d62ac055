/*
 * Sends requests for a limit spell's texts on to the source branch that its data refers to, which
 * supplies the answer.
 */
#include "game/spells/CommonProcedureLimit.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(CommonProcedureLimitSourceBranch);

std::string CommonProcedureLimitLeaf::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                       FProbe* probe) {
    return DescribeOne(data->sourceBranch.Get(), propertyName, className, probe);
}

} // namespace Zorvan::Game

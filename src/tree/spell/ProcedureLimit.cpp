/*
 * Plays a hook until its count reaches a limit, and describes the limit's settings to the engine.
 */
#include "tree/spell/ProcedureLimit.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(ProcedureLimitBranch);
ZORVAN_DESCRIBE(FProcedureLimitData) { type.Field("executeMax", &FProcedureLimitData::count); }
ZORVAN_DESCRIBE(ProcedureLimitLeaf) { type.Field("limitData", &ProcedureLimitLeaf::data); }
ZORVAN_DESCRIBE(ProcedureLimitConcreteBranch) { type.Field("procedureLimitLeaf", &ProcedureLimitConcreteBranch::leaf); }
ZORVAN_DESCRIBE(ProcedureLimitSourceBranch) {
    type.Field("limit", &ProcedureLimitSourceBranch::data);
    ZORVAN_OPTIONAL(onPlay);
    type.Main("limit");
}

void ProcedureLimitLeaf::Play(FProbe* probe) {
    int& count = GetCurrentCount();
    // With a limit of 2, two plays raise the count from 0 to 2 and the third returns here. A limit
    // of 0 blocks every play.
    if (count >= data->count) return;
    ++count; // counted first, because the hook may play this spell again
    ExecutePlay(probe);
}

} // namespace Zorvan::Game

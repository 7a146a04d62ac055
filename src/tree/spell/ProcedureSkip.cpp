/*
 * Plays a hook once after a set number of skipped plays, then repeats the cycle.
 */
#include "tree/spell/ProcedureSkip.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(ProcedureSkipBranch);
ZORVAN_FIELDS(FProcedureSkipData, count);
ZORVAN_DESCRIBE(ProcedureSkipLeaf) { type.Field("skipData", &ProcedureSkipLeaf::data); }
ZORVAN_DESCRIBE(ProcedureSkipConcreteBranch) { type.Field("procedureSkipLeaf", &ProcedureSkipConcreteBranch::leaf); }
ZORVAN_DESCRIBE(ProcedureSkipSourceBranch) {
    type.Field("skip", &ProcedureSkipSourceBranch::data);
    ZORVAN_OPTIONAL(onPlay);
    type.Main("skip");
}

void ProcedureSkipLeaf::Play(FProbe* probe) {
    int& count = GetCurrentCount();
    if (count < data->count) {
        ++count;
        return;
    }
    // With a setting of 2, two plays only count and the third arrives here. Resetting before the
    // hook lets a nested play start a new cycle.
    count = 0;
    ExecutePlay(probe);
}

} // namespace Zorvan::Game

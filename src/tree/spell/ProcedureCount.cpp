#include "tree/spell/ProcedureCount.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(FProcedureCountData, ProcedureLimitBranch, ProcedureSkipBranch);
ZORVAN_DESCRIBE(FProcedureLimitData) { type.Field("executeMax", &FProcedureLimitData::count); }
ZORVAN_FIELDS(FProcedureSkipData, count);
ZORVAN_DESCRIBE(ProcedureLimitLeaf) { type.Field("limitData", &ProcedureLimitLeaf::data); }
ZORVAN_DESCRIBE(ProcedureSkipLeaf) { type.Field("skipData", &ProcedureSkipLeaf::data); }
ZORVAN_DESCRIBE(ProcedureLimitConcreteBranch) { type.Field("procedureLimitLeaf", &ProcedureLimitConcreteBranch::leaf); }
ZORVAN_DESCRIBE(ProcedureSkipConcreteBranch) { type.Field("procedureSkipLeaf", &ProcedureSkipConcreteBranch::leaf); }
ZORVAN_DESCRIBE(ProcedureLimitSourceBranch) {
    type.Field("limit", &ProcedureLimitSourceBranch::data);
    ZORVAN_OPTIONAL(onPlay);
    type.Main("limit");
}
ZORVAN_DESCRIBE(ProcedureSkipSourceBranch) {
    type.Field("skip", &ProcedureSkipSourceBranch::data);
    ZORVAN_OPTIONAL(onPlay);
    type.Main("skip");
}

void ProcedureLimitLeaf::Play(FProbe* probe) {
    int& count = GetCurrentCount();
    if (count >= GetData()->GetExecuteMax()) return;
    ++count; // first, since the hook may lead here again
    ExecutePlay(probe);
}

void ProcedureSkipLeaf::Play(FProbe* probe) {
    int& count = GetCurrentCount();
    if (count < GetData()->GetCount()) {
        ++count;
        return;
    }
    count = 0;
    ExecutePlay(probe);
}

} // namespace Zorvan::Game

#include "tree/spell/ProcedureCount.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(FProcedureCountData) {}
ZORVAN_DESCRIBE(FProcedureLimitData) { type.Field("executeMax", &FProcedureLimitData::count); }
ZORVAN_DESCRIBE(FProcedureSkipData) { type.Field("count", &FProcedureSkipData::count); }
ZORVAN_DESCRIBE(ProcedureLimitLeaf) { type.Field("limitData", &ProcedureLimitLeaf::data); }
ZORVAN_DESCRIBE(ProcedureSkipLeaf) { type.Field("skipData", &ProcedureSkipLeaf::data); }
ZORVAN_DESCRIBE(ProcedureLimitNativeLeaf) {}
ZORVAN_DESCRIBE(ProcedureSkipNativeLeaf) {}
ZORVAN_DESCRIBE(ProcedureLimitBranch) {}
ZORVAN_DESCRIBE(ProcedureSkipBranch) {}
ZORVAN_DESCRIBE(ProcedureLimitConcreteBranch) { type.Field("procedureLimitLeaf", &ProcedureLimitConcreteBranch::leaf); }
ZORVAN_DESCRIBE(ProcedureSkipConcreteBranch) { type.Field("procedureSkipLeaf", &ProcedureSkipConcreteBranch::leaf); }
ZORVAN_DESCRIBE(ProcedureLimitSourceBranch) {
    type.Field("limit", &ProcedureLimitSourceBranch::data);
    type.Field("onPlay", &ProcedureLimitSourceBranch::onPlay);
}
ZORVAN_DESCRIBE(ProcedureSkipSourceBranch) {
    type.Field("skip", &ProcedureSkipSourceBranch::data);
    type.Field("onPlay", &ProcedureSkipSourceBranch::onPlay);
}

void ProcedureLimitLeaf::Play(FProbe* probe) {
    if (executeCount >= GetData()->GetExecuteMax()) return;
    ExecutePlay(probe);
    ++executeCount;
}

void ProcedureSkipLeaf::Play(FProbe* probe) {
    if (executeCount < GetData()->GetCount()) {
        ++executeCount;
        return;
    }
    executeCount = 0;
    ExecutePlay(probe);
}

} // namespace Zorvan::Game

#pragma once

#include "tree/base/Probe.h"

namespace Zorvan::Game {

/// The context for starting the first arena after a run was started or resumed.
class FArenaFirstStartProbeContext : public FProbeContext {
    ZORVAN_CLASS(FArenaFirstStartProbeContext, FProbeContext)
public:
    bool isShowTitle = true;
};

} // namespace Zorvan::Game

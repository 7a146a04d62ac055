#pragma once

#include "tree/base/Probe.h"

namespace Zorvan::Game {

/// Marks the start of the arena in which a run begins or is resumed.
class FArenaFirstStartProbeContext : public FProbeContext {
    ZORVAN_CLASS(FArenaFirstStartProbeContext, FProbeContext)
public:
    bool isShowTitle = true;
};

} // namespace Zorvan::Game

#pragma once

#include "tree/ticker/AnimateTicker.h"

namespace Zorvan::Game {

/// Plays a pose once: the end of its clip finishes the pose instead of starting it again.
class SingleAnimateTickerLeaf : public AnimateTickerNativeLeaf {
    ZORVAN_CLASS(SingleAnimateTickerLeaf, AnimateTickerNativeLeaf)
public:
    void Finish(FProbe* probe) override;
};

} // namespace Zorvan::Game

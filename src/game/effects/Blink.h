#pragma once

#include "game/effects/Transport.h"

namespace Zorvan::Game {

/// How long a blink takes.
struct FBlinkDefine {
    /// In seconds.
    float duration = 0.05f;
};

/// A transport that does not move the role itself. The spells in its hooks can do that.
class BlinkLeaf : public TransportLeaf {
    ZORVAN_CLASS(BlinkLeaf, TransportLeaf)
};

/// The source of a blink. It creates no spell, so a blink has no effect at present.
class BlinkSourceBranch : public TransportSourceBranch {
    ZORVAN_CLASS(BlinkSourceBranch, TransportSourceBranch)
};

} // namespace Zorvan::Game

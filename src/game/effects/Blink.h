#pragma once

#include "game/effects/Transport.h"

namespace Zorvan::Game {

/// How long a blink takes.
struct FBlinkDefine {
    /// In seconds.
    float duration = 0.05f;
};

/// The spell of a blink. It does not move the role itself, but the spells in its hooks can do that.
class BlinkLeaf : public TransportLeaf {
    ZORVAN_CLASS(BlinkLeaf, TransportLeaf)
};

/// The settings of a blink. They create no BlinkLeaf, so a blink has no effect at present.
class BlinkSourceBranch : public TransportSourceBranch {
    ZORVAN_CLASS(BlinkSourceBranch, TransportSourceBranch)
};

} // namespace Zorvan::Game

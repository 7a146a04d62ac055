#pragma once

#include "tree/base/Leaf.h"

namespace Zorvan::Game {

/// Base class for settings that the player changes on a settings screen.
class OptionLeaf : public Leaf {
    ZORVAN_CLASS(OptionLeaf, Leaf)
};

} // namespace Zorvan::Game

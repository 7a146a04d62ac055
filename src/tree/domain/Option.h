#pragma once

#include "tree/base/Leaf.h"

namespace Zorvan::Game {

/// The base of the settings that a player changes on a screen.
class OptionLeaf : public Leaf {
    ZORVAN_CLASS(OptionLeaf, Leaf)
};

} // namespace Zorvan::Game

#pragma once

#include "tree/obstacle/Gadget.h"

namespace Zorvan::Game {

/// The root branch of a building.
class EdificeBranch : public GadgetBranch {
    ZORVAN_CLASS(EdificeBranch, GadgetBranch)
};

/// Base class for the leaves of buildings.
class EdificeLeaf : public GadgetLeaf {
    ZORVAN_CLASS(EdificeLeaf, GadgetLeaf)
};

} // namespace Zorvan::Game

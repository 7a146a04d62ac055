#pragma once

#include "tree/obstacle/Gadget.h"

namespace Zorvan::Game {

/// The root of a gadget that is a building.
class EdificeBranch : public GadgetBranch {
    ZORVAN_CLASS(EdificeBranch, GadgetBranch)
};

/// The base of gadgets that are buildings.
class EdificeLeaf : public GadgetLeaf {
    ZORVAN_CLASS(EdificeLeaf, GadgetLeaf)
};

} // namespace Zorvan::Game

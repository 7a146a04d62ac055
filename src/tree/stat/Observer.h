#pragma once

#include "tree/stat/Attribute.h"

namespace Zorvan::Game {

/// An attribute that reads a live value from the object of the probe it is asked with.
class ObserverLeaf : public AttributeLeaf {
    ZORVAN_CLASS(ObserverLeaf, AttributeLeaf)
};

} // namespace Zorvan::Game

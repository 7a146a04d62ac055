#pragma once

#include "tree/stat/Attribute.h"

namespace Zorvan::Game {

/// The base of attributes that read a live value from the object of the probe they are asked with.
class ObserverLeaf : public AttributeLeaf {
    ZORVAN_CLASS(ObserverLeaf, AttributeLeaf)
};

} // namespace Zorvan::Game

#pragma once

#include "tree/stat/Attribute.h"

namespace Zorvan::Game {

/// Base class for attributes that read a current value from an object. The probe passed to GetValue names the object.
class ObserverLeaf : public AttributeLeaf {
    ZORVAN_CLASS(ObserverLeaf, AttributeLeaf)
};

} // namespace Zorvan::Game

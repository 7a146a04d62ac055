#pragma once

#include "tree/spell/Affix.h"

namespace Zorvan::Game {

/// A file with two numbers. Subclasses create an attribute from them.
class FloatAttributeSourceAsset : public AffixSourceAsset {
    ZORVAN_CLASS(FloatAttributeSourceAsset, AffixSourceAsset)
public:
    float value = 0, valueHigh = 0;
};

/// A component with two numbers. Subclasses create an attribute from them.
class FloatAttributeSourceBranch : public AffixSourceBranch {
    ZORVAN_CLASS(FloatAttributeSourceBranch, AffixSourceBranch)
public:
    float value = 0, valueHigh = 0;
};

} // namespace Zorvan::Game

#pragma once

#include "tree/spell/Affix.h"

namespace Zorvan::Game {

/// An asset with two numbers that subclasses of the game read when they make their attribute.
class FloatAttributeSourceAsset : public AffixSourceAsset {
    ZORVAN_CLASS(FloatAttributeSourceAsset, AffixSourceAsset)
public:
    float value = 0, valueHigh = 0;
};

/// A branch with two numbers that subclasses of the game read when they make their attribute.
class FloatAttributeSourceBranch : public AffixSourceBranch {
    ZORVAN_CLASS(FloatAttributeSourceBranch, AffixSourceBranch)
public:
    float value = 0, valueHigh = 0;
};

} // namespace Zorvan::Game

#pragma once

#include "tree/spell/Affix.h"

namespace Zorvan::Game {

/// A file with one number, or with a range from `value` to `valueHigh`. Subclasses create an attribute from it.
class FloatAttributeSourceAsset : public AffixSourceAsset {
    ZORVAN_CLASS(FloatAttributeSourceAsset, AffixSourceAsset)
public:
    float value = 0, valueHigh = 0;
};

/// A component with one number, or with a range from `value` to `valueHigh`. Subclasses create an attribute from it.
class FloatAttributeSourceBranch : public AffixSourceBranch {
    ZORVAN_CLASS(FloatAttributeSourceBranch, AffixSourceBranch)
public:
    float value = 0, valueHigh = 0;
};

} // namespace Zorvan::Game

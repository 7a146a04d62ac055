#pragma once

#include <string>

#include "tree/stat/Attribute.h"

namespace Zorvan::Game {

/// A number with a symbol that can be changed at run time. It is added to one of the hero's attributes to change that
/// by a fixed value.
class EmbedAttribueLeaf : public FloatAttributeLeaf {
    ZORVAN_CLASS(EmbedAttribueLeaf, FloatAttributeLeaf)
public:
    using FloatAttributeLeaf::FloatAttributeLeaf;
    std::string GetSymbol() const override { return symbolValue; }
    void SetSymbol(const std::string& value) override { symbolValue = value; }

private:
    std::string symbolValue;
};

} // namespace Zorvan::Game

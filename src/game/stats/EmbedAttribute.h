#pragma once

#include <string>

#include "tree/stat/Attribute.h"

namespace Zorvan::Game {

/// A number with a symbol. When it is added to one of the hero's attributes, the attribute changes by this number.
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

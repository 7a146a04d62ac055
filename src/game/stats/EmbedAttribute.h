#pragma once

#include <string>

#include "tree/stat/Attribute.h"

namespace Zorvan::Game {

/// A number that can be added to one of the hero's attributes. The symbol names this attribute.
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

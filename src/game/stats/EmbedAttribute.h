#pragma once

#include <string>

#include "tree/stat/Attribute.h"

namespace Zorvan::Game {

/// A constant that is given its symbol while the game runs. Whoever changes one of the hero's attributes by a fixed
/// value adds such a constant.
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

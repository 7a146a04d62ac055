#pragma once

#include <string>
#include <vector>

#include "game/items/cards/BuilderRune.h"

namespace Zorvan::Game {

class FAttributeModifierDefine;

/// The settings of a rune that adds attributes with fixed values to the hero or to one skill.
class AttributeRuneSourceBranch : public PortRuneSourceBranch {
    ZORVAN_CLASS(AttributeRuneSourceBranch, PortRuneSourceBranch)
public:
    void DataLoaded() override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

private:
    std::vector<FAttributeModifierDefine*> attributes;
};

} // namespace Zorvan::Game

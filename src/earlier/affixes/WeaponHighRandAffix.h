#pragma once

#include "earlier/affixes/Affix.h"

namespace Zorvan::Game::Earlier {

/// Widens the attack of the hero's weapon for good: it then reaches from 1 to beyond its usual upper end.
class WeaponHighRandAffix : public FunctionAffix {
    ZORVAN_CLASS(WeaponHighRandAffix, FunctionAffix)
public:
    void Attach(Skill* newParent) override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;

private:
    float _highScale = 100; ///< The percentage by which the upper end grows.
};

} // namespace Zorvan::Game::Earlier

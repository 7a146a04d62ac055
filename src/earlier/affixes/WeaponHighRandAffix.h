#pragma once

#include "earlier/affixes/Affix.h"

namespace Zorvan::Game::Earlier {

/// Widens the attack range of the hero's main weapon: its lower end becomes 1, and its upper end grows. Detaching the
/// affix does not undo this.
class WeaponHighRandAffix : public FunctionAffix {
    ZORVAN_CLASS(WeaponHighRandAffix, FunctionAffix)
public:
    void Attach(Skill* newParent) override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;

private:
    float _highScale = 100; ///< By how many percent the upper end of the weapon's attack range grows.
};

} // namespace Zorvan::Game::Earlier

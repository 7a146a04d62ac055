#pragma once

#include "earlier/affixes/Affix.h"
#include "earlier/damage/Damage.h"

namespace Zorvan::Game::Earlier {

/// Adds categories and flags to the hits of its parent's attacker and gives them other elements, for good.
class DamageFlagAffix : public FunctionAffix {
    ZORVAN_CLASS(DamageFlagAffix, FunctionAffix)
public:
    void Attach(Skill* newParent) override;
    void AffectAttacker(Attacker& attacker) const;
    /// Gives a record exactly its categories, flags and elements.
    void Write(Damage& damage);

private:
    std::vector<DamageCategory> _damageCategories;
    std::vector<DamageFlag> _damageFlags;
    std::vector<ElementType> _damageElements;
    /// What Write gives to records. It makes these handles from the authored lists at its first call.
    SharedList<DamageCategory> categories;
    SharedList<DamageFlag> flags;
    SharedList<ElementType> elements;
};

} // namespace Zorvan::Game::Earlier

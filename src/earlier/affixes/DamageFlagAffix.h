#pragma once

#include "earlier/affixes/Affix.h"
#include "earlier/damage/Damage.h"

namespace Zorvan::Game::Earlier {

/// Adds damage categories and flags to the hits of the parent skill, and replaces the elements of these hits. Detaching
/// the affix does not undo this.
class DamageFlagAffix : public FunctionAffix {
    ZORVAN_CLASS(DamageFlagAffix, FunctionAffix)
public:
    void Attach(Skill* newParent) override;
    void AffectAttacker(Attacker& attacker) const;
    /// Replaces the categories, flags and elements of a damage record with those of this affix.
    void Write(Damage& damage);

private:
    std::vector<DamageCategory> _damageCategories;
    std::vector<DamageFlag> _damageFlags;
    std::vector<ElementType> _damageElements;
    /// Copies of _damageCategories, _damageFlags and _damageElements, which Write assigns to damage records. Empty
    /// until the first call of Write.
    SharedList<DamageCategory> categories;
    SharedList<DamageFlag> flags;
    SharedList<ElementType> elements;
};

} // namespace Zorvan::Game::Earlier

/*
 * Puts its categories, flags and elements on damage in two ways: Attach changes the skill's
 * Attacker, while Write overwrites a single Damage record.
 */
#include "earlier/affixes/DamageFlagAffix.h"

#include "earlier/damage/Attacker.h"
#include "earlier/skills/Skill.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(DamageFlagAffix, _damageCategories, _damageFlags, _damageElements);

void DamageFlagAffix::Attach(Skill* newParent) {
    FunctionAffix::Attach(newParent);
    if (Attacker* attacker = parent ? parent->GetAttacker() : nullptr) AffectAttacker(*attacker);
}

void DamageFlagAffix::AffectAttacker(Attacker& attacker) const {
    for (const DamageCategory category : _damageCategories) attacker.GetDamageCategories().AddUnique(category);
    for (const DamageFlag flag : _damageFlags) attacker.GetDamageFlags().AddUnique(flag);
    // Cleared even if _damageElements is empty, in which case the attacker ends up without
    // elements.
    attacker.GetDamageElements().Clear();
    for (const ElementType element : _damageElements) attacker.GetDamageElements().AddUnique(element);
    attacker.BuildEquation();
}

void DamageFlagAffix::Write(Damage& damage) {
    // The three lists are built together, so this check looks at categories alone.
    if (!categories.HasList()) {
        categories = SharedList(_damageCategories);
        flags = SharedList(_damageFlags);
        elements = SharedList(_damageElements);
    }
    damage.categories = categories;
    damage.flags = flags;
    damage.elements = elements;
}

} // namespace Zorvan::Game::Earlier

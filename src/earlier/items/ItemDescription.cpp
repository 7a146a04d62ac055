/*
 * Resolves which component and attribute name a description value comes from. Content sets the
 * private fields, and GetComponent turns them into a component and the public `name`, so call it
 * before reading `name`.
 */
#include "earlier/items/ItemDescription.h"

#include "earlier/affixes/CompositeAffix.h"
#include "earlier/affixes/PropertyAffix.h"
#include "earlier/casting/Caster.h"
#include "earlier/damage/Attacker.h"
#include "earlier/items/Item.h"
#include "earlier/skills/Magic.h"
#include "earlier/skills/Weapon.h"
#include "earlier/spells/Spell.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

void DescriptionAttribute::Describe(RecordBuilder<DescriptionAttribute>& type) {
    using ClassType = DescriptionAttribute;
    ZORVAN_OPTIONAL(_name, _spell, _caster, _attacker, _magic, _weapon, _functionAffix, _compositeAffix,
                    _propertyAffix);
    type.Short([](const Data& from, DescriptionAttribute& to) {
        if (from.IsText()) to._name = from.AsText();
        return from.IsText();
    });
}
ZORVAN_RECORD(DescriptionData, attributes);
ZORVAN_RECORD(ItemDescription, data, extraData);

// The first component found stays in `_component`, and later calls return it without looking at
// `item` again. If nothing is found, `name` is just `_name`, which may be empty.
SkillComponent* DescriptionAttribute::GetComponent(const Item& item) {
    if (!_component) _component = GetAttributeComponent();
    if (!_component) _component = item.GetAttributeComponent();
    name = _name.empty() && _component ? _component->GetAttributeName() : _name;
    return _component;
}

SkillComponent* DescriptionAttribute::GetAttributeComponent() const {
    // The order decides when content sets several: with both `_spell` and `_weapon` set, the spell
    // is returned.
    const std::initializer_list<SkillComponent*> named = {_spell,  _caster,        _attacker,       _magic,
                                                          _weapon, _functionAffix, _compositeAffix, _propertyAffix};
    for (SkillComponent* component : named)
        if (component) return component;
    return nullptr;
}

} // namespace Zorvan::Game::Earlier

#pragma once

#include <string>
#include <vector>

#include "earlier/Forward.h"
#include "engine/core/Object.h"

namespace Zorvan::Game::Earlier {

/// Selects a value that an item's description shows: a component of the item, and the name of one of its attributes. In
/// content files, the name alone is enough.
class DescriptionAttribute {
public:
    std::string name; ///< The name of the attribute. GetComponent sets it.

    /// Returns the component that content has set. If there is none, returns the result of
    /// item.GetAttributeComponent(), which may be null. Also sets `name`.
    SkillComponent* GetComponent(const Item& item);
    /// Returns the component that content has set for this attribute, or null if content has set none.
    SkillComponent* GetAttributeComponent() const;

    static void Describe(RecordBuilder<DescriptionAttribute>& record);

private:
    std::string _name; ///< The attribute's name in content. If empty, GetComponent takes the name from the component.
    Ptr<Spell> _spell;
    Ptr<Caster> _caster;
    Ptr<Attacker> _attacker;
    Ptr<Magic> _magic;
    Ptr<Weapon> _weapon;
    Ptr<FunctionAffix> _functionAffix;
    Ptr<CompositeAffix> _compositeAffix;
    Ptr<PropertyAffix> _propertyAffix;
    Ptr<SkillComponent> _component;
};

/// The values for the placeholders {0}, {1}, ... in one line of an item's description. If the list is empty, {0} shows
/// the value of the item's property affix.
struct DescriptionData {
    std::vector<DescriptionAttribute> attributes;

    static void Describe(RecordBuilder<DescriptionData>& record);
};

/// The values in an item's description: `data` for the first line, and one entry of `extraData` for each further line.
struct ItemDescription {
    DescriptionData data;
    std::vector<DescriptionData> extraData;

    static void Describe(RecordBuilder<ItemDescription>& record);
};

} // namespace Zorvan::Game::Earlier

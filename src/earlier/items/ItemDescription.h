#pragma once

#include <string>
#include <vector>

#include "earlier/Forward.h"
#include "engine/core/Object.h"

namespace Zorvan::Game::Earlier {

/// Names a value that an item's description shows: an attribute of one of the item's components. Content may write just
/// the attribute's name.
class DescriptionAttribute {
public:
    std::string name; ///< The name of the attribute. GetComponent sets it.

    /// Returns the component that has the attribute: the one that content sets, or else the main component of the item.
    /// Also sets `name`.
    SkillComponent* GetComponent(const Item& item);
    /// Returns the component that content has set for this attribute, or null if content has set none.
    SkillComponent* GetAttributeComponent() const;

    static void Describe(RecordBuilder<DescriptionAttribute>& record);

private:
    std::string _name; ///< The name that content sets. If empty, the component chooses the attribute.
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

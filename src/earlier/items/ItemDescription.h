#pragma once

#include <string>
#include <vector>

#include "earlier/Forward.h"
#include "engine/core/Object.h"

namespace Zorvan::Game::Earlier {

/// One value in a line of an item's description: the attribute of some name, of one of the item's components. Content
/// may write just the name.
class DescriptionAttribute {
public:
    std::string name; ///< The name that GetComponent has settled on.

    /// Returns the component that content names, or else the item's main one. The answer is kept.
    SkillComponent* GetComponent(const Item& item);
    /// Returns the component that content names, or null.
    SkillComponent* GetAttributeComponent() const;

    static void Describe(RecordBuilder<DescriptionAttribute>& record);

private:
    std::string _name; ///< Empty stands for the component's main attribute.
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

/// The values for the placeholders of one line. Without any, {0} is the value of the item's property affix.
struct DescriptionData {
    std::vector<DescriptionAttribute> attributes;

    static void Describe(RecordBuilder<DescriptionData>& record);
};

/// The values for an item's first line, and for each of its further lines.
struct ItemDescription {
    DescriptionData data;
    std::vector<DescriptionData> extraData;

    static void Describe(RecordBuilder<ItemDescription>& record);
};

} // namespace Zorvan::Game::Earlier

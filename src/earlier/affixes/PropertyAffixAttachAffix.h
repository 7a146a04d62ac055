#pragma once

#include <vector>

#include "earlier/affixes/Affix.h"
#include "earlier/affixes/SourceTarget.h"

namespace Zorvan::Game::Earlier {

/// Adds property affixes to those that another skill or spell applies, as to the stats that its buff changes.
class PropertyAffixAttachAffix : public FunctionAffix {
    ZORVAN_CLASS(PropertyAffixAttachAffix, FunctionAffix)
public:
    void Init() override;
    void Attach(Skill* newParent) override;
    void DetachAll() override;
    /// Adds a composite to a node, with the given affix in it unless that is null.
    CompositeAffix& BuildComposite(Node& node, PropertyAffix* propertyAffix);

private:
    std::vector<Ptr<PropertyAffix>> _affixes;
    SpellSourceTarget _attach;
    std::vector<Ptr<PropertyAffix>> localAffixes;
    Ptr<Spell> parentSpell; ///< Null when the parent itself holds the affixes.

    PropertyAffix* GetHeldAffix() const;
    void SetHeldAffix(PropertyAffix* value);
    CompositeAffix* GetHeldComposite() const;
};

} // namespace Zorvan::Game::Earlier

#pragma once

#include <vector>

#include "earlier/affixes/Affix.h"
#include "earlier/affixes/SourceTarget.h"

namespace Zorvan::Game::Earlier {

/// Adds property affixes to another skill or spell. That skill or spell then applies the added affixes in addition to
/// its own.
class PropertyAffixAttachAffix : public FunctionAffix {
    ZORVAN_CLASS(PropertyAffixAttachAffix, FunctionAffix)
public:
    void Init() override;
    void Attach(Skill* newParent) override;
    void DetachAll() override;
    /// Adds a new CompositeAffix to the node, and returns the composite. It contains propertyAffix, unless
    /// propertyAffix is null.
    CompositeAffix& BuildComposite(Node& node, PropertyAffix* propertyAffix);

private:
    std::vector<Ptr<PropertyAffix>> _affixes;
    SpellSourceTarget _attach;
    std::vector<Ptr<PropertyAffix>> localAffixes;
    Ptr<Spell> parentSpell; ///< The spell that gets the affixes. If null, the parent skill gets them.

    PropertyAffix* GetHeldAffix() const;
    void SetHeldAffix(PropertyAffix* value);
    CompositeAffix* GetHeldComposite() const;
};

} // namespace Zorvan::Game::Earlier

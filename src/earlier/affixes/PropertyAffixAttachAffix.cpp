/*
 * Merges extra property affixes into whatever a target skill or spell already applies. Init
 * gathers the parts in localAffixes, Attach settles the target and puts them in, and DetachAll
 * takes the same parts out again. The held-affix helpers work on parentSpell if it is set and on
 * parent otherwise, so both must be settled before a helper is called.
 */
#include "earlier/affixes/PropertyAffixAttachAffix.h"

#include "earlier/affixes/AffixParts.h"
#include "earlier/affixes/CompositeAffix.h"
#include "earlier/affixes/PropertyAffix.h"
#include "earlier/skills/Skill.h"
#include "earlier/spells/Spell.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(PropertyAffixAttachAffix, _affixes, _attach);

void PropertyAffixAttachAffix::Init() {
    AdoptParts(*skill, GetNode().GetAll<PropertyAffix>(), localAffixes);
    AdoptParts(*skill, _affixes, localAffixes);
}

PropertyAffix* PropertyAffixAttachAffix::GetHeldAffix() const {
    return parentSpell ? parentSpell->GetPropertyAffix() : parent->propertyAffix.Get();
}

void PropertyAffixAttachAffix::SetHeldAffix(PropertyAffix* value) {
    if (parentSpell)
        parentSpell->SetPropertyAffix(value);
    else
        parent->propertyAffix = value;
}

CompositeAffix* PropertyAffixAttachAffix::GetHeldComposite() const {
    return parentSpell ? parentSpell->GetCompositeAffix() : parent->compositeAffix.Get();
}

void PropertyAffixAttachAffix::Attach(Skill* newParent) {
    parentSpell = _attach.GetAttachSpell(skill);
    // A valid _attach overrides the argument. If it yields no spell, the base gets null instead of
    // the skill that was passed in.
    if (_attach.IsValid()) newParent = parentSpell ? parentSpell->skill.Get() : nullptr;
    FunctionAffix::Attach(newParent);
    if (!parent) return;
    // The plain slot is enough for one affix on a target that has none. Otherwise a composite is
    // needed: if the target holds A and localAffixes is {B}, the composite is built with A and
    // then gets B.
    if (!GetHeldAffix() && localAffixes.size() == 1) return SetHeldAffix(localAffixes.front());
    if (!GetHeldComposite() && parentSpell)
        parentSpell->SetCompositeAffix(&BuildComposite(parentSpell->GetNode(), GetHeldAffix()));
    else if (!GetHeldComposite())
        parent->compositeAffix = &BuildComposite(parent->GetNode(), GetHeldAffix());
    CollectionExtention::AddUniqueRange(GetHeldComposite()->propertyAffixes, localAffixes);
}

void PropertyAffixAttachAffix::DetachAll() {
    if (!parent) return;
    for (const Ptr<PropertyAffix>& affix : localAffixes) {
        // Attach may have used the plain slot or the composite, so both are searched. The
        // composite itself stays on its node.
        if (GetHeldAffix() == affix.Get()) SetHeldAffix(nullptr);
        if (CompositeAffix* composite = GetHeldComposite()) std::erase(composite->propertyAffixes, affix);
    }
}

CompositeAffix& PropertyAffixAttachAffix::BuildComposite(Node& node, PropertyAffix* propertyAffix) {
    CompositeAffix& composite = node.Add<CompositeAffix>();
    composite.InitFor(*parent);
    if (propertyAffix) CollectionExtention::AddUnique(composite.propertyAffixes, Ptr<PropertyAffix>(propertyAffix));
    return composite;
}

} // namespace Zorvan::Game::Earlier

/*
 * Bundles spells and affixes so that a skill gains or loses them in one step. Init collects the
 * parts from the content lists and from the node into the runtime lists, which must be filled
 * before Attach can pass anything on. Attach and Detach hand the skill to the spells and affixes,
 * while stack, scale and value text go through the property affixes alone.
 */
#include "earlier/affixes/CompositeAffix.h"

#include "earlier/affixes/AffixParts.h"
#include "earlier/affixes/PropertyAffix.h"
#include "earlier/skills/Skill.h"
#include "earlier/spells/Spell.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(CompositeAffix, _spells, _propertyAffixes, _functionAffixes);

void CompositeAffix::Init() {
    Affix::Init();
    AdoptParts(*skill, _spells, localSpells);
    // An affix that is both listed in content and present on this node enters the list once,
    // because AdoptParts skips duplicates. The listed ones come first and so decide what GetFirst
    // returns.
    AdoptParts(*skill, _propertyAffixes, propertyAffixes);
    AdoptParts(*skill, GetNode().GetAll<PropertyAffix>(), propertyAffixes);
    AdoptParts(*skill, _functionAffixes, functionAffixes);
    AdoptParts(*skill, GetNode().GetAll<FunctionAffix>(), functionAffixes);
}

// Builds a new list, so a caller's loop stays valid even if an Attach or Detach changes the
// composite's own lists.
std::vector<Ptr<Affix>> CompositeAffix::GetAffixes() const {
    std::vector<Ptr<Affix>> affixes(propertyAffixes.begin(), propertyAffixes.end());
    affixes.insert(affixes.end(), functionAffixes.begin(), functionAffixes.end());
    std::erase(affixes, nullptr);
    return affixes;
}

void CompositeAffix::Attach(Skill* newParent) {
    Affix::Attach(newParent);
    for (Spell* spell : localSpells)
        if (spell) spell->Affect(newParent);
    for (Affix* affix : GetAffixes()) affix->Attach(newParent);
}

void CompositeAffix::Detach(Skill* oldParent) {
    for (Spell* spell : localSpells)
        if (spell) spell->Defect(oldParent);
    for (Affix* affix : GetAffixes()) affix->Detach(oldParent);
}

void CompositeAffix::DetachAll() {
    for (Affix* affix : GetAffixes()) affix->DetachAll();
}

// Relies on the parent stored by Attach, so it has no effect before the first Attach.
void CompositeAffix::HandleAffixes() {
    AffixHandler* handler = parent ? parent->GetAffixHandler() : nullptr;
    if (!handler) return;
    for (Affix* affix : GetAffixes()) handler->Add(*affix);
}

// Also returns null if the first entry is null. Later entries are not tried, so the getters then
// report 0 or an empty text.
PropertyAffix* CompositeAffix::GetFirst() const {
    return propertyAffixes.empty() ? nullptr : propertyAffixes.front().Get();
}

int CompositeAffix::GetStack() const { return GetFirst() ? GetFirst()->GetStack() : 0; }
float CompositeAffix::GetScale() const { return GetFirst() ? GetFirst()->GetScale() : 0; }
std::string CompositeAffix::GetValueText() const { return GetFirst() ? GetFirst()->GetValueText() : ""; }

void CompositeAffix::SetStack(int value) {
    for (PropertyAffix* affix : propertyAffixes)
        if (affix) affix->SetStack(value);
}

void CompositeAffix::SetScale(float value) {
    for (PropertyAffix* affix : propertyAffixes)
        if (affix) affix->SetScale(value);
}

std::string CompositeAffix::GetAttribute(DescriptionStream* stream, std::string_view name, int index,
                                         ItemQuality quality) {
    // An item template is described without being initialised, so its propertyAffixes are still empty.
    const std::vector<PropertyAffix*> candidates =
        GetItem() ? std::vector<PropertyAffix*>(propertyAffixes.begin(), propertyAffixes.end())
                  : GetNode().GetAll<PropertyAffix>();
    for (PropertyAffix* affix : candidates)
        if (affix && affix->key == name) return affix->GetAttribute(stream, name, index, quality);
    return Affix::GetAttribute(stream, name, index, quality);
}

} // namespace Zorvan::Game::Earlier

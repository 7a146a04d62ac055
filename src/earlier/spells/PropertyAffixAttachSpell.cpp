/*
 * Init gathers and prepares the affixes, and the other methods pass their calls on to them. The
 * parent of an affix tells whether it is attached, which decides between attaching and stacking.
 */
#include "earlier/spells/PropertyAffixAttachSpell.h"

#include "earlier/affixes/PropertyAffix.h"
#include "earlier/skills/Skill.h"
#include "earlier/spells/Gather.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(PropertyAffixAttachSpell, _affixes);

void PropertyAffixAttachSpell::Init() {
    Spell::Init();
    localAffixes = GatherWith(GetNode(), _affixes);
    for (PropertyAffix* affix : localAffixes) {
        affix->PreInit(*skill);
        affix->Init();
    }
}

void PropertyAffixAttachSpell::Attach(Skill* parent) {
    for (PropertyAffix* affix : localAffixes) {
        // Three calls in a row attach the affix once and then raise its stack twice. The parent
        // isn't compared, so a call with another skill also only adds a stack.
        if (affix->parent)
            affix->SetStack(affix->GetStack() + 1);
        else
            affix->Attach(parent);
    }
}

void PropertyAffixAttachSpell::Detach(Skill* parent) {
    for (PropertyAffix* affix : localAffixes) {
        affix->Detach(parent);
        // With the parent cleared, the next Attach attaches the affix again instead of adding a
        // stack.
        affix->parent = nullptr;
    }
}

void PropertyAffixAttachSpell::DetachAll() {
    for (PropertyAffix* affix : localAffixes) {
        affix->DetachAll();
        affix->parent = nullptr;
    }
}

std::string PropertyAffixAttachSpell::GetAttribute(DescriptionStream* stream, std::string_view name, int index,
                                                   ItemQuality quality) {
    // The first affix with this key answers, and names without a match go to the base class.
    for (PropertyAffix* affix : localAffixes)
        if (affix->key == name) return affix->GetAttribute(stream, name, index, quality);
    return Spell::GetAttribute(stream, name, index, quality);
}

} // namespace Zorvan::Game::Earlier

#pragma once

#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

/// Changes the stats of the skill that it is attached to. Attaching it again adds a stack.
class PropertyAffixAttachSpell : public Spell {
    ZORVAN_CLASS(PropertyAffixAttachSpell, Spell)
public:
    void Init() override;
    void Attach(Skill* parent) override;
    void Detach(Skill* parent) override;
    void DetachAll() override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;

private:
    std::vector<Ptr<PropertyAffix>> _affixes; ///< Besides those on its node.

    std::vector<Ptr<PropertyAffix>> localAffixes;
};

} // namespace Zorvan::Game::Earlier

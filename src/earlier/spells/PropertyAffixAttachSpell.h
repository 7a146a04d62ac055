#pragma once

#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

/// Changes the stats of the skill to which this spell is attached. Each further call of Attach strengthens the changes
/// by one stack.
class PropertyAffixAttachSpell : public Spell {
    ZORVAN_CLASS(PropertyAffixAttachSpell, Spell)
public:
    void Init() override;
    void Attach(Skill* parent) override;
    void Detach(Skill* parent) override;
    void DetachAll() override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;

private:
    /// Changes of stats that the spell applies, in addition to those from the PropertyAffixes on this node.
    std::vector<Ptr<PropertyAffix>> _affixes;

    std::vector<Ptr<PropertyAffix>> localAffixes;
};

} // namespace Zorvan::Game::Earlier

#pragma once

#include <vector>

#include "earlier/affixes/Affix.h"
#include "earlier/affixes/SourceTarget.h"

namespace Zorvan::Game::Earlier {

/// Adds spells to the CompositeSpell of another skill, which then plays the added spells too.
class SpellAttachAffix : public FunctionAffix {
    ZORVAN_CLASS(SpellAttachAffix, FunctionAffix)
public:
    void Init() override;
    void Attach(Skill* newParent) override;
    void DetachAll() override;

private:
    std::vector<Ptr<Spell>> _spells;
    SpellSourceTarget _attach;
    std::vector<Ptr<Spell>> localSpells;
    Ptr<Spell> parentSpell;
};

} // namespace Zorvan::Game::Earlier

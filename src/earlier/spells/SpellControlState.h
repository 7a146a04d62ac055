#pragma once

#include "earlier/skills/SkillControlState.h"

namespace Zorvan::Game::Earlier {

/// An entry for a spell, such as a dash, in a fighter's queue of actions. Used if the skill's caster provides no entry.
class SpellControlState : public SkillControlState {
    ZORVAN_CLASS(SpellControlState, SkillControlState)
public:
    Ptr<Spell> spell;

    virtual void Construct(Spell& newSpell);
    bool CanExecute() const override;
    bool Execute() override;
    virtual void Cast();
};

} // namespace Zorvan::Game::Earlier

#pragma once

#include "earlier/skills/SkillControlState.h"

namespace Zorvan::Game::Earlier {

/// Stands for a spell's turn in its owner's queue of actions, for a spell whose caster takes no turn itself.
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

#pragma once

#include "earlier/skills/SkillComponent.h"

namespace Zorvan::Game::Earlier {

/// Gives an elixir item its side effect: a second, hidden item whose spell affects whoever drinks it.
class Elixir : public SkillComponent {
    ZORVAN_CLASS(Elixir, SkillComponent)
public:
    Ptr<Item> debuffItem; ///< Null when the item's source names none.

    void PreInit(Skill& newSkill) override;
    void Attach(Skill* parent) override;
    void Detach(Skill* parent) override;
    /// Returns whether the hero has drunk as many of this elixir as are allowed.
    bool IsGenerateDone() const;
};

} // namespace Zorvan::Game::Earlier

#pragma once

#include "earlier/skills/SkillComponent.h"

namespace Zorvan::Game::Earlier {

/// Gives an elixir item its side effect: a second, hidden item whose spell affects whoever drinks it.
class Elixir : public SkillComponent {
    ZORVAN_CLASS(Elixir, SkillComponent)
public:
    Ptr<Item> debuffItem; ///< The hidden item with the side effect. Null if the elixir has no side effect.

    void PreInit(Skill& newSkill) override;
    void Attach(Skill* parent) override;
    void Detach(Skill* parent) override;
    /// Returns true if the hero has already drunk this elixir as often as allowed.
    bool IsGenerateDone() const;
};

} // namespace Zorvan::Game::Earlier

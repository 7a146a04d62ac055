#pragma once

#include "earlier/skills/SkillComponent.h"

namespace Zorvan::Game::Earlier {

/// The side effect of an elixir item: a second, hidden item whose spell affects whoever drinks it.
class Elixir : public SkillComponent {
    ZORVAN_CLASS(Elixir, SkillComponent)
public:
    Ptr<Item> debuffItem; ///< Null when the item's source names none.

    void PreInit(Skill& newSkill) override;
    void Attach(Skill* parent) override;
    void Detach(Skill* parent) override;
    /// Returns whether the hero has drunk as many of this elixir as are allowed.
    bool IsGenerateDone() const;

private:
    Ptr<Skill> _parent;
};

} // namespace Zorvan::Game::Earlier

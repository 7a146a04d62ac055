#pragma once

#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

enum class ElementType;

/// Makes a hero invincible while the spell lasts.
class InvincibleSpell : public Spell {
    ZORVAN_CLASS(InvincibleSpell, Spell)
public:
    /// The elements whose hits the hero ignores. Only light and dark are supported. If the list is empty, the hero
    /// ignores all hits.
    std::vector<ElementType> elements;

    using Spell::Affect;
    using Spell::Defect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    void Defect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    Ref<IntProperty> invincibleData = MakeRef<IntProperty>(1);

    std::vector<PropertyNode*> FindNodes(Skill* target) const;
};

} // namespace Zorvan::Game::Earlier

#pragma once

#include "earlier/skills/SkillGroupId.h"
#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

/// Keeps its owner from using a group of skills. Any of the treasure groups stands for all three.
class ForbidGroupSpell : public Spell {
    ZORVAN_CLASS(ForbidGroupSpell, Spell)
public:
    SkillGroupId groupId = SkillGroupId::body;

    using Spell::Affect;
    using Spell::Defect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    void Defect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    void SetGroupForbid(bool value);
};

} // namespace Zorvan::Game::Earlier

#pragma once

#include "earlier/skills/SkillGroupId.h"
#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

/// While this spell lasts, its owner can't use one group of skills. If groupId is a treasure group, all three treasure
/// groups are forbidden.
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

#pragma once

#include "earlier/skills/SkillGroupId.h"
#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

/// Says which of a group's sub skills cast: all of them, the next in turn, or one picked at random.
enum class GroupCastType { all = 0, sequence = 1, random = 2 };

/// Lets the sub skills of one of its owner's groups cast.
class GroupSubCastSpell : public Spell {
    ZORVAN_CLASS(GroupSubCastSpell, Spell)
public:
    using Spell::Affect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    SkillGroupId _group = SkillGroupId::body;
    GroupCastType _castType = GroupCastType::all;

    std::size_t current = 0;
    bool isPlaying = false; ///< See ChainGuard.
};

} // namespace Zorvan::Game::Earlier

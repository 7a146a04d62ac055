#pragma once

#include "earlier/skills/SkillGroupId.h"
#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

/// Which skills of a group cast: all of them, the next in turn, or one picked at random.
enum class GroupCastType { all = 0, sequence = 1, random = 2 };

/// Casts the upgrades in one skill group of the fighter who owns the spell. _castType decides whether all upgrades are
/// cast, the next one in turn, or a random one.
class GroupSubCastSpell : public Spell {
    ZORVAN_CLASS(GroupSubCastSpell, Spell)
public:
    using Spell::Affect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    SkillGroupId _group = SkillGroupId::body;
    GroupCastType _castType = GroupCastType::all;

    std::size_t current = 0; ///< The index of the skill whose turn is next, for GroupCastType::sequence.
    /// True while the spell is playing. A ChainGuard sets it, so that the spell can't trigger itself.
    bool isPlaying = false;
};

} // namespace Zorvan::Game::Earlier

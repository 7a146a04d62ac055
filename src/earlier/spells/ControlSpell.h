#pragma once

#include "earlier/affixes/SourceTarget.h"
#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

// The spells that set other skills, casters and spells going.

/// Lets another caster cast for as long as it is applied.
class ReferenceCasterSpell : public Spell {
    ZORVAN_CLASS(ReferenceCasterSpell, Spell)
public:
    using Spell::Affect;
    using Spell::Defect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    void Defect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    Ptr<Caster> _referenceCaster; ///< The spell's own caster is ignored here.

    bool HasOtherCaster() const;
};

/// Lets another spell count its plays anew.
class ResetAffectionSpell : public Spell {
    ZORVAN_CLASS(ResetAffectionSpell, Spell)
public:
    using Spell::Affect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    Ptr<Spell> _spell;
};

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

/// Plays the spell of another of its owner's items, or uses that skill at once when it has none.
class ImmediateUseSpell : public Spell {
    ZORVAN_CLASS(ImmediateUseSpell, Spell)
public:
    using Spell::Affect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    SpellSourceTarget _skillSource;
    bool isPlaying = false; ///< See ChainGuard.
};

/// Lets the pickup that the player has just chosen be chosen again. It is played by a procedure that a
/// SelectPickupConditionCaster has sent.
class PickupActionSpell : public Spell {
    ZORVAN_CLASS(PickupActionSpell, Spell)
public:
    using Spell::Affect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
};

} // namespace Zorvan::Game::Earlier

#pragma once

#include "earlier/skills/SkillGroupId.h"
#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

enum class ElementType;

// The spells that switch a state on while they are applied, mostly by a buff.

/// Plays effects, which end when it is withdrawn.
class EffectSpell : public Spell {
    ZORVAN_CLASS(EffectSpell, Spell)
public:
    void OnCreate() override;
    using Spell::Affect;
    using Spell::Defect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    void Defect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    Ptr<EffectHandler> _effect; ///< Null stands for the one on its node.
};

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

/// Stuns its target, unless that is a boss.
class StunSpell : public Spell {
    ZORVAN_CLASS(StunSpell, Spell)
public:
    using Spell::Affect;
    using Spell::Defect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    void Defect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    Ref<IntProperty> stunData = MakeRef<IntProperty>(1);
};

/// Makes a hero invincible.
class InvincibleSpell : public Spell {
    ZORVAN_CLASS(InvincibleSpell, Spell)
public:
    /// Against what; an empty list stands for everything. Of the elements, only light and dark count.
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

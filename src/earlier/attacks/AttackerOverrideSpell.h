#pragma once

#include "earlier/affixes/SourceTarget.h"
#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

/// While it is applied, other spells attack with the attacker of its skill.
class AttackerOverrideSpell : public Spell {
    ZORVAN_CLASS(AttackerOverrideSpell, Spell)
public:
    void Init() override;
    void InitSub() override {}
    /// Finds the spells that _attach names, or else the parent's.
    void Attach(Skill* newParent) override;
    void DetachAll() override;
    using Spell::Affect;
    using Spell::Defect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override { Override(this); }
    void Defect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override { Override(nullptr); }

private:
    Ptr<Attacker> _attacker; ///< Without one, it initialises the attacker on its node.
    SpellSourceTarget _attach;
    std::vector<Ptr<Spell>> targetSpellList;

    void Override(AttackerOverrideSpell* value);
};

} // namespace Zorvan::Game::Earlier

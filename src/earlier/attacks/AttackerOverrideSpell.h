#pragma once

#include "earlier/affixes/SourceTarget.h"
#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

/// While this spell is active, certain other spells use the attacker of this spell's skill instead of their own
/// attackers.
class AttackerOverrideSpell : public Spell {
    ZORVAN_CLASS(AttackerOverrideSpell, Spell)
public:
    void Init() override;
    void InitSub() override {}
    /// Finds the spells whose attacker is replaced: those that _attach selects, or the parent skill's main spell.
    void Attach(Skill* newParent) override;
    void DetachAll() override;
    using Spell::Affect;
    using Spell::Defect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override { Override(this); }
    void Defect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override { Override(nullptr); }

private:
    /// Leave this null. If it is set, this spell uses neither this attacker nor the one on its node.
    Ptr<Attacker> _attacker;
    SpellSourceTarget _attach;
    std::vector<Ptr<Spell>> targetSpellList;

    void Override(AttackerOverrideSpell* value);
};

} // namespace Zorvan::Game::Earlier

#pragma once

#include "earlier/affixes/SourceTarget.h"
#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

/// Changes another emitter while this spell lasts: the emitter shoots different bullets, or bullets with additional
/// spells.
class BulletOverrideSpell : public Spell {
    ZORVAN_CLASS(BulletOverrideSpell, Spell)
public:
    /// The template of the bullets to shoot. If null, the emitter keeps its own template.
    Ptr<ProcedureNode> procedure;
    std::vector<Ptr<Spell>> overrideProcedureSpells; ///< The additional spells of the bullets. Empty until Init.

    void Init() override;
    /// Finds the emitter to change. If there is none, Affect and Defect do nothing.
    void Attach(Skill* parent) override;
    using Spell::Affect;
    using Spell::Defect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    void Defect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    std::vector<Ptr<Spell>> _procedureSpells;
    /// Names the emitter to change. If empty, this spell changes the emitter of the skill to which the spell is
    /// attached.
    SpellSourceTarget _attach;

    Ptr<Emitter> targetEmitter;
};

} // namespace Zorvan::Game::Earlier

#pragma once

#include "earlier/affixes/SourceTarget.h"
#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

/// Lets another emitter shoot a different template, with further spells, for as long as it is applied.
class BulletOverrideSpell : public Spell {
    ZORVAN_CLASS(BulletOverrideSpell, Spell)
public:
    Ptr<ProcedureNode> procedure;                    ///< Null leaves the emitter its own template.
    std::vector<Ptr<Spell>> overrideProcedureSpells; ///< Empty until Init.

    void Init() override;
    /// Chooses the emitter. Without one, Affect and Defect do nothing.
    void Attach(Skill* parent) override;
    using Spell::Affect;
    using Spell::Defect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    void Defect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    std::vector<Ptr<Spell>> _procedureSpells;
    SpellSourceTarget _attach; ///< When it selects no item, it means the skill that the spell is attached to.

    Ptr<Emitter> targetEmitter;
};

} // namespace Zorvan::Game::Earlier

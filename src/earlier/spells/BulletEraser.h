#pragma once

#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

/// Fades the procedure that plays it, and plays its own spells in that place.
class BulletEraser : public Spell {
    ZORVAN_CLASS(BulletEraser, Spell)
public:
    void Init() override;
    using Spell::Affect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    /// Takes only the spells of the type "emit".
    void AddLocalProcedureSpells(const std::vector<Ptr<Spell>>& spells);

private:
    std::vector<Ptr<Spell>> _procedureSpells;
    bool _playHitEffect = false; ///< Shows the erased procedure's hit effect.

    std::vector<Ptr<Spell>> localProcedureSpellList;
};

} // namespace Zorvan::Game::Earlier

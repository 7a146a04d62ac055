#pragma once

#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

/// Ends the bullet, area or buff that plays this spell, and then plays other spells in the same place.
class BulletEraser : public Spell {
    ZORVAN_CLASS(BulletEraser, Spell)
public:
    void Init() override;
    using Spell::Affect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    /// Adds spells to play when a bullet has been ended. Only spells of the type SpellProcedureType::emit are accepted.
    void AddLocalProcedureSpells(const std::vector<Ptr<Spell>>& spells);

private:
    /// The spells to play when a bullet has been ended. Only those of the type "emit" are played.
    std::vector<Ptr<Spell>> _procedureSpells;
    bool _playHitEffect = false; ///< If true, the ended bullet shows its hit effect.

    std::vector<Ptr<Spell>> localProcedureSpellList;
};

} // namespace Zorvan::Game::Earlier

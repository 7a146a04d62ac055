#pragma once

#include "earlier/casting/Caster.h"

namespace Zorvan::Game::Earlier {

/// A caster that casts by itself each time the cooldown is over, for as long as its item is attached.
class CooldownCaster : public Caster {
    ZORVAN_CLASS(CooldownCaster, Caster)
public:
    void Attach(Skill* parent) override;
    void Detach(Skill* parent) override;
    void DetachAll() override;

private:
    bool _battleCastOnly = false; ///< If true, the caster only casts while the hero is in a battle.
    RoutineHandle castTask;

    Routine KeepCasting();
};

} // namespace Zorvan::Game::Earlier

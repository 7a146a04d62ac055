#pragma once

#include "earlier/casting/Caster.h"

namespace Zorvan::Game::Earlier {

/// Casts whenever its magic allows, for as long as it is attached.
class CooldownCaster : public Caster {
    ZORVAN_CLASS(CooldownCaster, Caster)
public:
    void Attach(Skill* parent) override;
    void Detach(Skill* parent) override;
    void DetachAll() override;

private:
    bool _battleCastOnly = false;
    RoutineHandle castTask;

    Routine KeepCasting();
};

} // namespace Zorvan::Game::Earlier

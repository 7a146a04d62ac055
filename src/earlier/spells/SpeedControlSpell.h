#pragma once

#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

/// Whatever lets others set its pace implements this.
class ISpeedControl {
public:
    virtual float GetSpeed() const = 0;
    virtual void SetSpeed(float value) = 0;

protected:
    ~ISpeedControl() = default;
};

/// The base of spells that have a speed to give to something.
class SpeedControlSpell : public Spell, public ISpeedControl {
    ZORVAN_CLASS(SpeedControlSpell, Spell)
public:
    float GetSpeed() const override { return _speed; }
    void SetSpeed(float value) override { _speed = value; }

protected:
    float _speed = 1;
};

} // namespace Zorvan::Game::Earlier

#pragma once

#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

/// The interface of objects whose speed can be set from outside.
class ISpeedControl {
public:
    virtual float GetSpeed() const = 0;
    /// Nothing calls this.
    virtual void SetSpeed(float value) = 0;

protected:
    ~ISpeedControl() = default;
};

/// The base of spells that set the speed of something else, such as a movement or an animation.
class SpeedControlSpell : public Spell, public ISpeedControl {
    ZORVAN_CLASS(SpeedControlSpell, Spell)
public:
    float GetSpeed() const override { return _speed; }
    void SetSpeed(float value) override { _speed = value; }

protected:
    float _speed = 1;
};

} // namespace Zorvan::Game::Earlier

#pragma once

#include "earlier/spells/Spell.h"

namespace Zorvan::Runtime {
class Movement;
}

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

/// Gives a movement another speed while it is applied.
class MovementSpeedControlSpell : public SpeedControlSpell {
    ZORVAN_CLASS(MovementSpeedControlSpell, SpeedControlSpell)
public:
    void Init() override;
    using Spell::Affect;
    using Spell::Defect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    void Defect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    /// Null stands for the first on its node that is no bullet's flight. A spell on a procedure prefers the movement of
    /// the same class below the procedure's emitter.
    Ptr<Movement> _movement;
};

/// Switches a movement on or off.
class MovementStartSpell : public Spell {
    ZORVAN_CLASS(MovementStartSpell, Spell)
public:
    void Init() override;
    using Spell::Affect;
    using Spell::Defect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    void Defect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    Ptr<Movement> _movement;                        ///< Null stands for the one that a MovementSpeedControlSpell takes.
    bool _affectStart = true, _defectStart = false; ///< Whether the movement runs after Affect, and after Defect.
};

/// Pushes its target away from itself, or pulls it in.
class ForceSpell : public Spell {
    ZORVAN_CLASS(ForceSpell, Spell)
public:
    using Spell::Affect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    RandFloat _force;           ///< A negative one pulls.
    float _distanceScale = 1;   ///< A factor for the force; 0 stands for 1.
    Ptr<EffectHandler> _effect; ///< Content may keep an effect here; the spell does not play it.
};

} // namespace Zorvan::Game::Earlier

#pragma once

#include "earlier/spells/SpeedControlSpell.h"

namespace Zorvan::Runtime {
class Movement;
}

namespace Zorvan::Game::Earlier {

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

} // namespace Zorvan::Game::Earlier

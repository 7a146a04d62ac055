#pragma once

#include "earlier/spells/SpeedControlSpell.h"

namespace Zorvan::Runtime {
class Movement;
}

namespace Zorvan::Game::Earlier {

/// Changes the speed of a movement while the spell lasts.
class MovementSpeedControlSpell : public SpeedControlSpell {
    ZORVAN_CLASS(MovementSpeedControlSpell, SpeedControlSpell)
public:
    void Init() override;
    using Spell::Affect;
    using Spell::Defect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    void Defect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    /// The movement to change. If null, Init finds a Movement on this node that isn't a BulletProjectileMovement.
    ///
    /// If content sets this field and the spell belongs to a bullet, Init looks for a movement of the same class on the
    /// bullet's emitter. If the emitter has one, that movement is changed.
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
    /// The movement to switch on or off. If null, Init finds a Movement on this node that isn't a
    /// BulletProjectileMovement.
    ///
    /// If content sets this field and the spell belongs to a bullet, Init looks for a movement of the same class on the
    /// bullet's emitter. If the emitter has one, that movement is switched.
    Ptr<Movement> _movement;
    /// Whether the movement runs after Affect, and whether it runs after Defect.
    bool _affectStart = true, _defectStart = false;
};

} // namespace Zorvan::Game::Earlier

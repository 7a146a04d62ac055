#pragma once

#include "earlier/casting/Caster.h"
#include "earlier/stats/PropertyNode.h"

namespace Zorvan::Game::Earlier {

class CasterRotateMovement;

/// A caster that keeps shooting until the cast ends, in single shots or in batches. While the button is held, the cast
/// costs mana again after each cooldown.
class GunCaster : public AimCaster {
    ZORVAN_CLASS(GunCaster, AimCaster)
public:
    /// Seconds after which the shooting stops. Until then, releasing the button does not stop the shooting. 0 means no
    /// time limit.
    float autoStop = 0;
    /// Played when the shooting ends by itself, but not when the button is released.
    std::vector<Ptr<Spell>> endSpells;
    /// If true, a cast need not wait for the last shots of the previous one. Nothing sets this flag.
    bool ignoreGuard = false;
    Ref<FloatPropertyNode> stopDelay = MakeRef<FloatPropertyNode>(), batchSpan = MakeRef<FloatPropertyNode>();
    Ref<IntPropertyNode> maxShootNode = MakeRef<IntPropertyNode>(), batchShoot = MakeRef<IntPropertyNode>();

    void Init() override;
    void BuildEquation();
    void Attach(Skill* parent) override;
    void DetachAll() override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;
    bool IsCasting() const override { return shooting; }
    void CastBegin(bool use) override;
    void CastEnd(bool use) override;

    void CastEndSpell(Spell& spell);
    void AutoStop();
    /// Starts the shooting at once. Nothing calls this function.
    void StartShoot();

private:
    bool _autoStart = false;     ///< If true, the shooting starts when the item is attached.
    bool _autoStopSkill = false; ///< If true, the owner's current attack ends when autoStop has stopped the shooting.
    int _batchShoot = 0;         ///< The number of shots in a batch. If 0 or 1, the caster fires single shots.
    float _batchSpan = 0;        ///< Seconds between the shots of a batch.
    int _maxShoot = 0;           ///< The number of shots in a cast without batches, plus 1. 0 means no limit.
    float _attackSpan = 0; ///< Seconds between shots. If the skill has an attacker, its attack span is used instead.

    bool shooting = false;
    /// The running series of shots. The next cast starts shooting when this series has ended.
    RoutineHandle guardedRun;
    RoutineHandle shootGuardCoroutine, autoStopTask;
    Ptr<CasterRotateMovement> rotator;

    void StartGuardedRun();
    void StartRotator();
    float GetAttackSpan();
    Routine WaitForGuard();
    Routine Shoot();
};

} // namespace Zorvan::Game::Earlier

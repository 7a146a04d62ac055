#pragma once

#include "earlier/casting/Caster.h"
#include "earlier/stats/PropertyNode.h"

namespace Zorvan::Game::Earlier {

class CasterRotateMovement;

/// Keeps shooting from the beginning of its cast to the end, one shot or one batch in each attack span. A held button
/// begins the cast anew whenever the magic allows, and pays each time.
class GunCaster : public AimCaster {
    ZORVAN_CLASS(GunCaster, AimCaster)
public:
    float autoStop = 0; ///< Seconds after which it stops by itself, and before which letting go does not; 0 is never.
    std::vector<Ptr<Spell>> endSpells; ///< They play when it stops by itself.
    bool ignoreGuard = false;          ///< Starts a new run of shots even while the last one winds down.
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
    void StartShoot();

private:
    bool _autoStart = false;     ///< Starts when it is attached.
    bool _autoStopSkill = false; ///< Stopping by itself also ends what its owner is doing.
    int _batchShoot = 0;         ///< Shots in a batch.
    float _batchSpan = 0;        ///< Seconds between them.
    int _maxShoot = 0;           ///< Without batches it fires one shot less than this; 0 is no limit.
    float _attackSpan = 0;       ///< Seconds, for a gun without an attacker.

    bool shooting = false;
    RoutineHandle guardedRun; ///< The run of shots that a new cast must let wind down.
    RoutineHandle shootGuardCoroutine, autoStopTask;
    Ptr<CasterRotateMovement> rotator;

    void StartGuardedRun();
    void StartRotator();
    float GetAttackSpan();
    Routine WaitForGuard();
    Routine Shoot();
};

} // namespace Zorvan::Game::Earlier

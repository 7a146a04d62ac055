#pragma once

#include <optional>

#include "earlier/casting/Caster.h"
#include "earlier/stats/PropertyNode.h"
#include "framework/actors/PlayableComponent.h"

namespace Zorvan::Game::Earlier {

class ConditionCaster;

/// Fires its spell again and again, from the moment that it is attached or that a procedure starts it. It neither asks
/// nor pays the magic, and raises no cast events.
class AutoCaster : public Caster, public IPlayable {
    ZORVAN_CLASS(AutoCaster, Caster)
public:
    RandFloat castDelay;             ///< Seconds before the first volley.
    Ptr<ConditionCaster> playCaster; ///< If there is one, it fires one volley whenever that caster is set off.
    Ref<IntPropertyNode> maxCastNode = MakeRef<IntPropertyNode>();
    Ref<FloatPropertyNode> attackSpeedScaleNode = MakeRef<FloatPropertyNode>();
    /// The percentage by which a RotationMovement on its node turns faster.
    Ref<FloatPropertyNode> rotateSpeedNode = MakeRef<FloatPropertyNode>();

    void Init() override;
    void BuildEquation();
    void Attach(Skill* parent) override;
    void DetachAll() override;
    /// Begins anew, with its present stats.
    void Reset() override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;
    bool IsCasting() const override { return shootCoroutine.IsRunning(); }
    AimType GetAimType() const override { return _aim; }
    void SetAimType(AimType value) override { _aim = value; }

    /// Only a procedure can start it this way, and its owner's body cannot stop it.
    void StartCast(Skill* user) override;
    void StopCast(Skill* user) override;
    void ImmediateCast() override;
    void Play() override;
    void Stop() override { StopCast(skill); }
    void Pause(bool value) override { _paused = value; }

    /// Affects the target from a position, turned towards it.
    void ShootAt(Vec3 position, Skill& target) const;
    float GetCastSpan() const { return 1 / localCastSpeed; }

private:
    float _castSpan = 1;         ///< Seconds between volleys. Without span and delay it affects once, at once.
    float _autoStop = 0;         ///< Seconds of shooting after which it stops; 0 is never.
    float _attackSpeedScale = 0; ///< The percentage of the hero's attack speed that quickens it.
    int _maxCast = 0;            ///< Volleys; 0 is no limit.
    int _pauseEmitCount = 0;     ///< It waits while its spell has so many shots out; 0 is never.
    std::vector<Ptr<ConditionCaster>> _extraPlayCasters;
    bool _inheritProcedureSpell = false; ///< On a procedure, its shots get the spells of that procedure's emitter.
    bool _battleCastOnly = false;
    AimType _aim = AimType::all;
    Ptr<Node> _spellPivot;
    bool _followPivot = false; ///< Without this, all volleys leave from where the pivot was at the start.

    RoutineHandle shootCoroutine;
    float localCastSpeed = 1; ///< Volleys a second.
    int pauseEmitCount = 0;
    bool _paused = false;
    bool isRemoved = false;                   ///< DetachAll came after the last Attach.
    std::optional<float> authoredRotateScale; ///< Noted before the first change.

    std::vector<Ptr<ConditionCaster>> GetPlayCasters() const;
    void TakeTickSpell(const Emitter& creator);
    void InheritProcedureSpells() const;
    void ApplyRotateSpeed();
    float GetVolleySpan() const;
    bool IsHeldBack();
    Routine Shoot();
    void ShootVolley(Vec3 position, const Quat& rotation, std::size_t& targetIndex);
};

} // namespace Zorvan::Game::Earlier

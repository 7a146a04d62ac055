#pragma once

#include <optional>

#include "earlier/casting/Caster.h"
#include "earlier/stats/PropertyNode.h"
#include "framework/actors/PlayableComponent.h"

namespace Zorvan::Game::Earlier {

class ConditionCaster;

/// A caster that plays its spell again and again at a fixed rate, from the moment its item is attached or its bullet
/// appears. It ignores cooldown and mana, and raises no cast events.
class AutoCaster : public Caster, public IPlayable {
    ZORVAN_CLASS(AutoCaster, Caster)
public:
    RandFloat castDelay; ///< Seconds before the first volley.
    /// If set, the spell does not repeat. Instead, each trigger of this ConditionCaster fires one volley.
    Ptr<ConditionCaster> playCaster;
    Ref<IntPropertyNode> maxCastNode = MakeRef<IntPropertyNode>();
    Ref<FloatPropertyNode> attackSpeedScaleNode = MakeRef<FloatPropertyNode>();
    /// How much faster the RotationMovement on this node turns, in percent.
    Ref<FloatPropertyNode> rotateSpeedNode = MakeRef<FloatPropertyNode>();

    void Init() override;
    void BuildEquation();
    void Attach(Skill* parent) override;
    void DetachAll() override;
    /// Restarts the shooting with the current stats. Does nothing after DetachAll.
    void Reset() override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;
    bool IsCasting() const override { return shootCoroutine.IsRunning(); }
    AimType GetAimType() const override { return _aim; }
    void SetAimType(AimType value) override { _aim = value; }

    /// Starts the shooting if the user is a ProcedureNode, such as a bullet. Ignores all other users.
    void StartCast(Skill* user) override;
    /// Stops the shooting. Does nothing if `user` is a fighter's body, so releasing a button does not stop the
    /// shooting.
    void StopCast(Skill* user) override;
    void ImmediateCast() override;
    void Play() override;
    void Stop() override { StopCast(skill); }
    void Pause(bool value) override { _paused = value; }

    /// Plays the spell on the target, from the given position and facing the target.
    void ShootAt(Vec3 position, Skill& target) const;
    /// Returns the seconds between two volleys, without the hero's bonus. Nothing calls this function.
    float GetCastSpan() const { return 1 / localCastSpeed; }

private:
    /// Seconds between volleys. If this and castDelay are 0, the spell is played only once, immediately.
    float _castSpan = 1;
    float _autoStop = 0;         ///< Seconds after which the shooting stops. 0 means never.
    float _attackSpeedScale = 0; ///< How much of the hero's attack speed bonus applies to this caster, in percent.
    int _maxCast = 0;            ///< The number of volleys. 0 means no limit.
    /// The shooting pauses while this many shots of the spell exist. 0 means that it never pauses.
    int _pauseEmitCount = 0;
    /// ConditionCasters that start the shooting, in addition to playCaster.
    std::vector<Ptr<ConditionCaster>> _extraPlayCasters;
    /// If true and this caster is on a bullet, its shots also carry the spells that the bullet carries.
    bool _inheritProcedureSpell = false;
    bool _battleCastOnly = false; ///< If true, the shooting waits until the hero is in a battle.
    AimType _aim = AimType::all;
    Ptr<Node> _spellPivot; ///< Where the volleys start. If null, they start at this node.
    /// If true, each volley starts at the current position of the pivot. If false, all volleys start where the pivot
    /// was when the shooting began.
    bool _followPivot = false;

    RoutineHandle shootCoroutine;
    float localCastSpeed = 1; ///< Volleys per second, without the hero's bonus.
    int pauseEmitCount = 0;
    bool _paused = false;
    bool isRemoved = false; ///< True from DetachAll until the next Attach.
    /// The speedScale that content has set for the RotationMovement on this node. Empty until the caster first changes
    /// speedScale.
    std::optional<float> authoredRotateScale;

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

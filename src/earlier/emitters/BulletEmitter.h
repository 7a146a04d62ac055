#pragma once

#include "earlier/emitters/Emitter.h"
#include "framework/timers/CoroutineTask.h"
#include "game/common/GameUtility.h"

namespace Zorvan::Game::Earlier {

class EmitterShape;

/// The spell that shoots. It knows how fast and far its bullets fly, how they pierce and bounce, and has shapes that
/// turn one emission into many bullets. Most of its numbers are stats in its skill's table, where affixes change them
/// for all later bullets.
class BulletEmitter : public Emitter {
    ZORVAN_CLASS(BulletEmitter, Emitter)
public:
    RandFloat startDelay;  ///< Seconds before an emission begins. Another one in that time takes its place.
    RandFloat emitDelay;   ///< Seconds that each bullet waits before it moves.
    float affectDelay = 0; ///< Seconds before a bullet can hit.
    RandFloat acceleration;
    RandFloat range;          ///< How far a bullet flies; 0 is no limit.
    float penerateRate = 100; ///< The chance in percent that a bullet which may pierce does so.
    int emitMaxCount = 0;     ///< For a caster to read; the emitter itself does not heed it.

    // Its stats. Those named "Shared" are another spell's, and are added to its own.

    Ref<RandFloatPropertyNode> emitSpeedNode = MakeRef<RandFloatPropertyNode>();
    Ref<IntPropertyNode> penerateCountNode = MakeRef<IntPropertyNode>();
    /// These three are added to the ranges that content gives.
    Ref<FloatPropertyNode> durationNode = NewStat(), deadDistanceNode = NewStat(), forceNode = NewStat();
    Ref<FloatPropertyNode> bounceDistanceNode = NewStat(), bounceAttackScaleNode = NewStat(50);
    Ref<FloatPropertyNode> bounceBackNode = NewStat(), bounceWeaponHighNode = NewStat();
    Ref<FloatPropertyNode> affectBaseSpeedNode = NewStat(), affectAttackSpeedScale = NewStat();
    Ref<PropertyNode> bounceWeaponHighAttack = NewStat(), durationShared = NewStat(), penerateCountShared = NewStat();

    BulletEmitter();
    ~BulletEmitter() override;

    void Init() override;
    void Reset() override;
    void AssignNode(PropertyHandler& propertyHandler, std::string_view key, PropertyNode& node) override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;

    using Emitter::Affect;
    using Emitter::Defect;
    using Emitter::Emit;
    /// Begins an emission after the start delay, if its conditions hold.
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    void Defect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    /// Lets each shape emit; without shapes it emits one bullet.
    void StartEmit(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale);
    void EmitBegin() { instanceList.Tidy(); }
    ProcedureNode* Emit(ProcedureNode* source, Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    /// Plays the hit effect at one of its procedures.
    void NotifyHit(ProcedureNode& procedure);

    /// Returns the position, or the place in front of a wall that stands between it and the emitter.
    Vec3 GetBlockPosition(Vec3 position, const Quat& rotation);
    /// Returns the rotation towards a target within the caster's aim angle, or else the given one.
    Quat GetAimRotation(Skill* target, Vec3 position, const Quat& rotation) const;

    const std::vector<Ptr<EmitterShape>>& GetGuns() const { return localGunList; }
    /// Replaces the shapes, and makes the new ones serve this emitter.
    void SetGuns(std::vector<Ptr<EmitterShape>> value);

    RandFloat GetEmitSpeed() const { return emitSpeedNode->GetFloat(); }
    /// Returns the seconds that a bullet lives: 0 is half a minute without a fade, and -1 is for ever.
    RandFloat GetDuration() const;
    /// Returns how far a bullet flies on after it was told to fade.
    RandFloat GetDeadDistance() const { return _deadDistance + deadDistanceNode->GetFloat(); }
    RandFloat GetForce() const { return _force + forceNode->GetFloat(); }
    /// Returns how many targets a bullet passes through; -1 is no limit.
    int GetPenerateCount() const { return penerateCountNode->GetInt() + penerateCountShared->GetInt(); }
    float GetBounceDistance() const { return bounceDistanceNode->GetFloat(); }
    float GetBounceAttackScale() const { return bounceAttackScaleNode->GetFloat(); }
    /// Returns whether a bullet may bounce to a target that it has hit already.
    bool IsBounceBack() const { return GetBounceBackFirstPower() > 100; }
    float GetBounceBackFirstPower() const { return bounceBackNode->GetFloat(); }
    int GetBounceWeaponHigh() const { return bounceWeaponHighAttack->GetRandInt().GetHigh(); }
    /// Returns the ticks a second of its areas.
    float GetAffectSpeed() const { return _affectSpeedNode->GetFloat(); }
    void SetAffectSpeed(float value) { affectBaseSpeedNode->Set(value); }
    /// These return the count and the size of its first shape, or 1.
    RandInt GetMuzzle() const;
    RandInt GetMuzzleRange() const;

    Damage* GetDamage() const override;
    void SetDamage(Damage* value) override;
    std::vector<Ptr<Spell>> GetSubSpells() const override;
    bool IsFollowTarget() const override { return _followTarget; }
    void SetFollowTarget(bool value) override { _followTarget = value; }
    FloatPropertyNode* GetAffectSpeedNode() const override;

private:
    // Init copies these four into its stats.
    RandFloat _emitSpeed = 1;
    int _penerateCount = 0;
    float _bounceDistance = 0, _affectSpeed = 0;

    RandFloat _duration, _deadDistance, _force;
    EmitBlockType _emitBlock = EmitBlockType::None;
    float _blockOffset = 0; ///< How far in front of a wall a blocked bullet begins.
    bool _followTarget = false, _faceTarget = false, _requireTarget = false, _ignoreTarget = false;
    bool _defectFadeBullets = false;
    std::vector<Ptr<EmitterShape>> _guns; ///< When this is empty, the shapes on its node are used.
    Ptr<EffectHandler> _emitEffect, _hitEffect;

    std::vector<Ptr<EmitterShape>> localGunList;
    Ref<Damage> targetDamage;
    Ref<PropertyNode> _affectSpeedNode = affectBaseSpeedNode;
    ContactFilter contactFilter{.layerMask = 0, .useTriggers = false};
    CoroutineTask startEmitTask{*this};
    Vec3 localMoveBeforeEmitPosition = Vec3(0);
    int emitCountValue = 0; ///< How often it was affected since the last Reset.

    static Ref<FloatPropertyNode> NewStat(float base = 0) { return MakeRef<FloatPropertyNode>(base); }
    void PublishStats(SpellPropertyHandler& table);
    const EmitterShape* GetFirstShape() const;
};

} // namespace Zorvan::Game::Earlier

#pragma once

#include "earlier/emitters/Emitter.h"
#include "framework/timers/CoroutineTask.h"
#include "game/common/GameUtility.h"

namespace Zorvan::Game::Earlier {

class EmitterShape;

/// The spell that shoots bullets. It defines how bullets fly, pierce and bounce. Its shapes decide how many bullets one
/// emission has. Affixes can change most of the numbers for later bullets.
class BulletEmitter : public Emitter {
    ZORVAN_CLASS(BulletEmitter, Emitter)
public:
    /// Seconds between a call of Affect and the first bullet. Another call of Affect during this time replaces the
    /// first one.
    RandFloat startDelay;
    RandFloat emitDelay;   ///< Seconds that each bullet waits before it moves.
    float affectDelay = 0; ///< Seconds before a bullet can hit.
    RandFloat acceleration;
    RandFloat range; ///< How far a bullet flies, in units. 0 is no limit.
    /// The chance in percent that a bullet flies on after a hit. A bullet that can't hit any more targets always ends.
    float penerateRate = 100;
    int emitMaxCount = 0; ///< Content may set it, but nothing uses it.

    // The emitter's stats. The stats named "Shared" belong to another spell, and are added to the emitter's own stats.

    Ref<RandFloatPropertyNode> emitSpeedNode = MakeRef<RandFloatPropertyNode>();
    Ref<IntPropertyNode> penerateCountNode = MakeRef<IntPropertyNode>();
    /// Stats that are added to _duration, _deadDistance and _force.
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
    /// Starts an emission after startDelay. Does nothing if a condition fails or a required target is missing.
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    /// Fades all bullets of this emitter if _defectFadeBullets is true. Otherwise does nothing.
    void Defect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    /// Emits the bullets of all shapes, or a single bullet if there are no shapes.
    void StartEmit(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale);
    void EmitBegin() { instanceList.Tidy(); }
    ProcedureNode* Emit(ProcedureNode* source, Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    /// Plays the hit effect at the position of a bullet that has hit something.
    void NotifyHit(ProcedureNode& procedure);

    /// Returns `position`. If a wall stands between the emitter and `position`, returns a point in front of the wall.
    Vec3 GetBlockPosition(Vec3 position, const Quat& rotation);
    /// Returns the rotation towards the target if the target lies within the caster's aim angle. Otherwise returns
    /// `rotation`.
    Quat GetAimRotation(Skill* target, Vec3 position, const Quat& rotation) const;

    const std::vector<Ptr<EmitterShape>>& GetGuns() const { return localGunList; }
    /// Replaces the emitter's shapes.
    void SetGuns(std::vector<Ptr<EmitterShape>> value);

    RandFloat GetEmitSpeed() const { return emitSpeedNode->GetFloat(); }
    /// Returns how many seconds a bullet lives. 0 means 30 seconds, after which the bullet vanishes without fading. The
    /// range [-1, -1] means forever.
    RandFloat GetDuration() const;
    /// Returns how many units a bullet still flies after its fade has begun.
    RandFloat GetDeadDistance() const { return _deadDistance + deadDistanceNode->GetFloat(); }
    RandFloat GetForce() const { return _force + forceNode->GetFloat(); }
    /// Returns how many targets a bullet can pass through. -1 is no limit.
    int GetPenerateCount() const { return penerateCountNode->GetInt() + penerateCountShared->GetInt(); }
    float GetBounceDistance() const { return bounceDistanceNode->GetFloat(); }
    float GetBounceAttackScale() const { return bounceAttackScaleNode->GetFloat(); }
    /// Returns whether a bullet may bounce back to a target that it has already hit.
    bool IsBounceBack() const { return GetBounceBackFirstPower() > 100; }
    float GetBounceBackFirstPower() const { return bounceBackNode->GetFloat(); }
    int GetBounceWeaponHigh() const { return bounceWeaponHighAttack->GetRandInt().GetHigh(); }
    /// Returns how often per second the emitted areas affect their targets.
    float GetAffectSpeed() const { return _affectSpeedNode->GetFloat(); }
    /// Sets how often per second the emitted areas affect their targets. Nothing calls this.
    void SetAffectSpeed(float value) { affectBaseSpeedNode->Set(value); }
    /// Returns the number of bullets of the first shape, or 1 if there is no shape.
    RandInt GetMuzzle() const;
    /// Returns the size of the first shape in percent, or 1 if there is no shape.
    RandInt GetMuzzleRange() const;

    Damage* GetDamage() const override;
    void SetDamage(Damage* value) override;
    std::vector<Ptr<Spell>> GetSubSpells() const override;
    bool IsFollowTarget() const override { return _followTarget; }
    void SetFollowTarget(bool value) override { _followTarget = value; }
    FloatPropertyNode* GetAffectSpeedNode() const override;

private:
    // Init copies the fields below into the stats.
    RandFloat _emitSpeed = 1;
    int _penerateCount = 0;
    float _bounceDistance = 0, _affectSpeed = 0;

    RandFloat _duration, _deadDistance, _force;
    EmitBlockType _emitBlock = EmitBlockType::None;
    float _blockOffset = 0; ///< If a wall is in the way, the bullet starts this many units in front of the wall.
    bool _followTarget = false, _faceTarget = false, _requireTarget = false, _ignoreTarget = false;
    bool _defectFadeBullets = false;
    /// The shapes that content has set. If empty, the shapes on this node are used.
    std::vector<Ptr<EmitterShape>> _guns;
    Ptr<EffectHandler> _emitEffect, _hitEffect;

    std::vector<Ptr<EmitterShape>> localGunList;
    Ref<Damage> targetDamage;
    Ref<PropertyNode> _affectSpeedNode = affectBaseSpeedNode;
    ContactFilter contactFilter{.layerMask = 0, .useTriggers = false};
    CoroutineTask startEmitTask{*this};
    Vec3 localMoveBeforeEmitPosition = Vec3(0);
    int emitCountValue = 0; ///< How often Affect was called since the last Reset.

    static Ref<FloatPropertyNode> NewStat(float base = 0) { return MakeRef<FloatPropertyNode>(base); }
    void PublishStats(SpellPropertyHandler& table);
    const EmitterShape* GetFirstShape() const;
};

} // namespace Zorvan::Game::Earlier

#pragma once

#include <functional>

#include "earlier/stats/PropertyNode.h"
#include "framework/actors/ActorComponent.h"

namespace Zorvan::Game::Earlier {

class BulletEmitter;
class DamageCondition;

/// The base of shapes, such as a fan or a row. A shape decides how many bullets a BulletEmitter shoots at once, and
/// where each one starts.
class EmitterShape : public ActorComponent {
    ZORVAN_CLASS(EmitterShape, ActorComponent)
public:
    RandInt muzzle = 1; ///< The number of bullets, as content sets it.
    Ptr<Emitter> emitter;
    /// The number of bullets as a stat that affixes can change. Never null.
    Ref<RandIntPropertyNode> muzzleNode = MakeRef<RandIntPropertyNode>();
    /// The size of the shape in percent. Never null.
    Ref<FloatPropertyNode> muzzleRange = MakeRef<FloatPropertyNode>(100.0f);

    /// Adds muzzleNode and muzzleRange to the stat table of the emitter's skill. If the emitter belongs to a bullet,
    /// the shape uses the two stats of the item that fired this bullet.
    virtual void Init(BulletEmitter& newEmitter);
    virtual void Emit(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) {}

protected:
    float GetRangeScale() const { return muzzleRange->GetFloat() * 0.01f; }
    /// Creates one bullet and returns it, or null. The bullet only starts when the emitter's EmitEnd is called.
    ProcedureNode* MakeBullet(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) const;
    /// Creates one bullet and starts it.
    void Shoot(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) const;
    /// Calls the function with each index from 0 to count - 1. If span isn't 0, it pauses for that many seconds between
    /// calls.
    void ForEachMuzzle(int count, RandFloat span, std::function<void(int)> emitOne);
    static bool IsActiveSpan(RandFloat span) { return span.GetHigh() > 0.01f; }

private:
    Routine EmitInTurn(int count, RandFloat span, std::function<void(int)> emitOne);
};

/// Shoots one bullet that starts at the target, or at the emission's position if there is no target.
class TargetEmitterShape : public EmitterShape {
    ZORVAN_CLASS(TargetEmitterShape, EmitterShape)
public:
    void Emit(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    Vec3 _muzzleCenter = Vec3(0); ///< Where a bullet starts if there is no target, relative to the emission's position.
    /// If true, _muzzleCenter is ignored. Without a target, the bullet then starts at the emission's position.
    bool _requireTarget = false;
};

/// Shoots bullets from random points in a rectangle.
class BoxEmitterShape : public EmitterShape {
    ZORVAN_CLASS(BoxEmitterShape, EmitterShape)
public:
    void Emit(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    Vec3 muzzleCenter = Vec3(0);
    Vec3 boxSize = Vec3(0); ///< Half the width and half the height of the rectangle.
    /// If true, the rectangle keeps its orientation, whatever the direction of the shot.
    bool absoluteLocation = false;
    RandFloat _muzzleEmitSpan; ///< Seconds between two bullets.
};

/// Shoots bullets from random points in an ellipse.
class CircleEmitterShape : public EmitterShape {
    ZORVAN_CLASS(CircleEmitterShape, EmitterShape)
public:
    void Emit(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    Vec3 muzzleCenter = Vec3(0);
    Vec3 circleSize = Vec3(0);     ///< The two radii of the ellipse.
    bool absoluteLocation = false; ///< If true, the ellipse keeps its orientation, whatever the direction of the shot.
    bool _randomAngle = false;     ///< If true, each bullet flies in a random direction.
    /// All bullets appear at once, and then start to move one after another, with this many seconds in between.
    RandFloat _muzzleEmitSpan;
};

/// Shoots bullets side by side in a row.
class MachineEmitterShape : public EmitterShape {
    ZORVAN_CLASS(MachineEmitterShape, EmitterShape)
public:
    void Emit(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    int muzzleBase = 0, muzzleMultiplier = 1; ///< The number of bullets is muzzleBase + muzzle * muzzleMultiplier.
    RandFloat muzzleDistance;                 ///< Distance between two neighbouring bullets, in units.
    Vec3 muzzleCenter = Vec3(0);
    RandFloat _muzzleEmitSpan; ///< Seconds between two bullets.
};

/// Shoots bullets in a fan or in a full circle.
class ScatterEmitterShape : public EmitterShape {
    ZORVAN_CLASS(ScatterEmitterShape, EmitterShape)
public:
    void Emit(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    int muzzleBase = 0, muzzleMultiplier = 1; ///< The number of bullets is muzzleBase + muzzle * muzzleMultiplier.
    RandFloat scatterAngle = 30;              ///< The angle of the whole fan in degrees. 360 is a full circle.
    /// If true, scatterAngle is the angle between two neighbouring bullets, not that of the whole fan.
    bool useMuzzleAngle = false;
    RandFloat startAngle;     ///< Degrees by which the whole fan is rotated.
    bool randomAngle = false; ///< If true, each bullet gets a random angle within the fan.
    Vec3 muzzleCenter = Vec3(0);
    float muzzleDistance = 0;  ///< Each bullet starts this many units away from the center of the fan.
    RandFloat _muzzleEmitSpan; ///< Seconds between two bullets.
    /// If true, the bullets of the fan are shot in reverse order. Has no effect if there are no pauses between the
    /// bullets.
    bool _inverseLoop = false;
    float _ellipseScale = 1;  ///< If below 1, bullets that fly up or down start closer to the center and are slower.
    bool _snapTarget = false; ///< If true, the fan starts at the target.

    /// Returns the angle of one bullet in degrees. 0 is the middle of the fan.
    float GetMuzzleAngle(int index, int count, float spread) const;
    void ShootAt(float angle, Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) const;
};

/// One of the points from which a MuzzleSlotEmitterShape shoots.
struct MuzzleSlot {
    Ptr<Node> transform;                  ///< The bullet starts at the local position and rotation of this node.
    Ptr<ProcedureNode> overrideProcedure; ///< The template of the bullet. If null, the emitter's template is used.
    RandFloat emitDelay;                  ///< Extra seconds that this bullet waits before it moves.
    std::vector<Ptr<Spell>> procedureSpells;

    static void Describe(RecordBuilder<MuzzleSlot>& record);
};

/// Shoots bullets from points that content has placed. The number of bullets says how many of the points are used.
class MuzzleSlotEmitterShape : public EmitterShape {
    ZORVAN_CLASS(MuzzleSlotEmitterShape, EmitterShape)
public:
    void Init(BulletEmitter& newEmitter) override;
    void Emit(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    std::vector<MuzzleSlot> _slots;
    /// The points are placed relative to this node's local position and rotation. If null, Init uses this component's
    /// own node.
    Ptr<Node> _center;
};

/// Shoots one bullet at each of the nearest enemies. If there are fewer enemies than bullets, the emitter's cooldown
/// ends at once.
class AimEmitterShape : public EmitterShape {
    ZORVAN_CLASS(AimEmitterShape, EmitterShape)
public:
    void Init(BulletEmitter& newEmitter) override;
    void Emit(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    int _muzzleBase = 0, _muzzleMultiplier = 1; ///< The number of bullets is _muzzleBase + muzzle * _muzzleMultiplier.
    float _aimDistance = 100;                   ///< How far away enemies are found, in units.
    float _aimAngle = 360;     ///< The angle in degrees within which enemies are found. 360 is all around.
    float _muzzleDistance = 0; ///< Each bullet starts this many units from the emission's position, towards its enemy.
    /// If true, the emitter's skill is the center of the search for enemies, and the bullets start there. If false, the
    /// center of the search is the emission's target, and the bullets start near the emission's position.
    bool _fromSkill = false;
    bool _emitAtTarget = false; ///< If true, each bullet starts at the position of its enemy.
    std::vector<Ptr<DamageCondition>> _damageConditions;

    std::vector<Ptr<Skill>> localTargetList;

    bool Accepts(Skill& candidate) const;
    /// Returns the position and rotation at which the bullet for an enemy starts.
    std::pair<Vec3, Quat> GetStart(const Skill& enemy, const Skill& reference, Vec3 position) const;
};

} // namespace Zorvan::Game::Earlier

#pragma once

#include <functional>

#include "earlier/stats/PropertyNode.h"
#include "framework/actors/ActorComponent.h"

namespace Zorvan::Game::Earlier {

class BulletEmitter;
class DamageCondition;

/// Decides how many bullets one emission of a bullet emitter has, and where each begins. The base emits none.
class EmitterShape : public ActorComponent {
    ZORVAN_CLASS(EmitterShape, ActorComponent)
public:
    RandInt muzzle = 1; ///< The number of bullets that content asks for.
    Ptr<Emitter> emitter;
    /// The number of bullets as a stat. It is never null.
    Ref<RandIntPropertyNode> muzzleNode = MakeRef<RandIntPropertyNode>();
    Ref<FloatPropertyNode> muzzleRange = MakeRef<FloatPropertyNode>(100.0f); ///< The size in percent. Never null.

    /// Puts its two stats into the table of the emitter's skill. A shape on a bullet takes those of the item instead.
    virtual void Init(BulletEmitter& newEmitter);
    virtual void Emit(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) {}

protected:
    float GetRangeScale() const { return muzzleRange->GetFloat() * 0.01f; }
    /// Makes one bullet and returns it, or null. The emitter's EmitEnd sets it off.
    ProcedureNode* MakeBullet(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) const;
    /// Makes one bullet and sets it off.
    void Shoot(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) const;
    /// Calls the function with 0 to count - 1: at once, or with a pause of so many seconds after each call.
    void ForEachMuzzle(int count, RandFloat span, std::function<void(int)> emitOne);
    static bool IsActiveSpan(RandFloat span) { return span.GetHigh() > 0.01f; }

private:
    Routine EmitInTurn(int count, RandFloat span, std::function<void(int)> emitOne);
};

/// Makes one bullet on the target, or where the emission is when there is no target.
class TargetEmitterShape : public EmitterShape {
    ZORVAN_CLASS(TargetEmitterShape, EmitterShape)
public:
    void Emit(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    Vec3 _muzzleCenter = Vec3(0); ///< Where a bullet without a target begins, seen from the emission.
    bool _requireTarget = false;  ///< Leaves that offset out.
};

/// Scatters its bullets over a rectangle.
class BoxEmitterShape : public EmitterShape {
    ZORVAN_CLASS(BoxEmitterShape, EmitterShape)
public:
    void Emit(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    Vec3 muzzleCenter = Vec3(0);
    Vec3 boxSize = Vec3(0);        ///< Half its width and height.
    bool absoluteLocation = false; ///< The rectangle does not turn with the emission.
    RandFloat _muzzleEmitSpan;     ///< Seconds from one bullet to the next.
};

/// Scatters its bullets over an ellipse.
class CircleEmitterShape : public EmitterShape {
    ZORVAN_CLASS(CircleEmitterShape, EmitterShape)
public:
    void Emit(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    Vec3 muzzleCenter = Vec3(0);
    Vec3 circleSize = Vec3(0);     ///< Its two radii.
    bool absoluteLocation = false; ///< The ellipse does not turn with the emission.
    bool _randomAngle = false;
    RandFloat _muzzleEmitSpan; ///< All bullets appear at once, and begin to move so many seconds after each other.
};

/// Makes a row of bullets side by side.
class MachineEmitterShape : public EmitterShape {
    ZORVAN_CLASS(MachineEmitterShape, EmitterShape)
public:
    void Emit(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    int muzzleBase = 0, muzzleMultiplier = 1; ///< The count is the base and so many for each muzzle.
    RandFloat muzzleDistance;                 ///< Between neighbours.
    Vec3 muzzleCenter = Vec3(0);
    RandFloat _muzzleEmitSpan; ///< Seconds from one bullet to the next.
};

/// Makes a fan or a ring of bullets.
class ScatterEmitterShape : public EmitterShape {
    ZORVAN_CLASS(ScatterEmitterShape, EmitterShape)
public:
    void Emit(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    int muzzleBase = 0, muzzleMultiplier = 1; ///< The count is the base and so many for each muzzle.
    RandFloat scatterAngle = 30;              ///< Degrees that the whole fan spans; 360 is a ring.
    bool useMuzzleAngle = false;              ///< Makes it the angle between two neighbours.
    RandFloat startAngle;                     ///< Degrees by which the whole fan is turned.
    bool randomAngle = false;
    Vec3 muzzleCenter = Vec3(0);
    float muzzleDistance = 0;  ///< How far from the centre each bullet begins.
    RandFloat _muzzleEmitSpan; ///< Seconds from one bullet to the next.
    bool _inverseLoop = false; ///< A fan with such a span begins at its other end.
    float _ellipseScale = 1;   ///< Below 1, bullets that fly up or down begin nearer and are slower.
    bool _snapTarget = false;  ///< The fan begins at the target.

    /// Returns the degrees of one bullet from the fan's own direction.
    float GetMuzzleAngle(int index, int count, float spread) const;
    void ShootAt(float angle, Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) const;
};

/// One muzzle of a MuzzleSlotEmitterShape.
struct MuzzleSlot {
    Ptr<Node> transform;                  ///< Its local position and rotation place the muzzle.
    Ptr<ProcedureNode> overrideProcedure; ///< Null stands for the emitter's template.
    RandFloat emitDelay;                  ///< Seconds that its bullet waits longer.
    std::vector<Ptr<Spell>> procedureSpells;

    static void Describe(RecordBuilder<MuzzleSlot>& record);
};

/// Shoots from muzzles that content has placed one by one. The count says how many of them fire.
class MuzzleSlotEmitterShape : public EmitterShape {
    ZORVAN_CLASS(MuzzleSlotEmitterShape, EmitterShape)
public:
    void Init(BulletEmitter& newEmitter) override;
    void Emit(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    std::vector<MuzzleSlot> _slots;
    Ptr<Node> _center; ///< Its local position and rotation move all muzzles. Null stands for its own node.
};

/// Makes one bullet for each of the nearest enemies. When there are too few, the emitter's cooldown ends at once.
class AimEmitterShape : public EmitterShape {
    ZORVAN_CLASS(AimEmitterShape, EmitterShape)
public:
    void Init(BulletEmitter& newEmitter) override;
    void Emit(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    int _muzzleBase = 0, _muzzleMultiplier = 1; ///< The count is the base and so many for each muzzle.
    float _aimDistance = 100;
    float _aimAngle = 360; ///< Degrees, both sides together.
    float _muzzleDistance = 0;
    bool _fromSkill = false;    ///< Searches from the skill and shoots from there, not from the emission's target.
    bool _emitAtTarget = false; ///< Each bullet begins on its enemy.
    std::vector<Ptr<DamageCondition>> _damageConditions;

    std::vector<Ptr<Skill>> localTargetList;

    bool Accepts(Skill& candidate) const;
    /// Returns where the bullet for an enemy begins, and how it is turned.
    std::pair<Vec3, Quat> GetStart(const Skill& enemy, const Skill& reference, Vec3 position) const;
};

} // namespace Zorvan::Game::Earlier

/*
 * Decides where the bullets of one shot start and which way they face. The emitter calls Init,
 * which connects the shape to the stats for bullet count and range, and each Emit then turns these
 * into positions and rotations. Bullets are created through the emitter and started with EmitEnd,
 * and a shape sets delays, speeds or extra spells between these two calls. Shapes with a time span
 * either spread the creation over a routine or create all bullets at once with rising delays.
 */
#include "earlier/emitters/EmitterShape.h"

#include <algorithm>

#include "earlier/bullets/BulletMovement.h"
#include "earlier/casting/Caster.h"
#include "earlier/characters/BattleCharacter.h"
#include "earlier/common/Rhythm.h"
#include "earlier/emitters/BulletEmitter.h"
#include "earlier/heroes/HeroSensor.h"
#include "earlier/procedures/ProcedureNode.h"
#include "earlier/skills/Magic.h"
#include "earlier/triggers/DamageCondition.h"
#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "framework/basics/GeometryFunction.h"
#include "framework/basics/TransformExtention.h"
#include "framework/basics/Utility.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(EmitterShape, muzzle);
ZORVAN_FIELDS(TargetEmitterShape, _muzzleCenter, _requireTarget);
ZORVAN_FIELDS(BoxEmitterShape, muzzleCenter, boxSize, absoluteLocation, _muzzleEmitSpan);
ZORVAN_FIELDS(CircleEmitterShape, muzzleCenter, circleSize, absoluteLocation, _randomAngle, _muzzleEmitSpan);
ZORVAN_FIELDS(MachineEmitterShape, muzzleBase, muzzleMultiplier, muzzleDistance, muzzleCenter, _muzzleEmitSpan);
ZORVAN_FIELDS(ScatterEmitterShape, muzzleBase, muzzleMultiplier, scatterAngle, useMuzzleAngle, muzzleCenter,
              muzzleDistance, startAngle, randomAngle, _muzzleEmitSpan, _inverseLoop, _ellipseScale, _snapTarget);
ZORVAN_RECORD(MuzzleSlot, transform, overrideProcedure, emitDelay, procedureSpells);
ZORVAN_FIELDS(MuzzleSlotEmitterShape, _slots, _center);
ZORVAN_FIELDS(AimEmitterShape, _muzzleBase, _muzzleMultiplier, _aimDistance, _aimAngle, _muzzleDistance, _fromSkill,
              _emitAtTarget, _damageConditions);

namespace {

/// If `skill` is a bullet or another procedure, returns the stat table of the item that fired it. Otherwise returns
/// null.
const PropertyHandler* FindFiringTable(Skill& skill) {
    const ProcedureNode* procedure = skill.As<ProcedureNode>();
    const Emitter* creater = procedure ? procedure->GetCreater() : nullptr;
    // The table is only used if the emitter that created the procedure belongs to the same root as
    // the procedure.
    if (!creater || !creater->skill || creater->skill->GetRoot() != skill.GetRoot()) return nullptr;
    return skill.GetRoot()->propertyHandler;
}

/// Returns the offset of a point of a shape from the emission's position. The depth is not rotated.
Vec3 GetMuzzleOffset(Vec2 point, float depth, const Quat& rotation, bool isAbsolute = false) {
    // Depth is added after the rotation, so it shifts z alone, whatever the rotation is.
    return (isAbsolute ? Vec3(point, 0) : rotation * Vec3(point, 0)) + Vec3(0, 0, depth);
}

} // namespace

void EmitterShape::Init(BulletEmitter& newEmitter) {
    emitter = &newEmitter;
    muzzleNode->Set(muzzle);
    Skill& skill = *newEmitter.skill;
    // Takes over the item's own nodes, not their values, so a later change of the item's stats
    // also reaches the shape of a bullet that is already flying.
    if (const PropertyHandler* firing = FindFiringTable(skill)) {
        if (auto* count = Cast<RandIntPropertyNode>(firing->GetItem("muzzle"))) muzzleNode = count;
        if (auto* size = Cast<FloatPropertyNode>(firing->GetItem("muzzleRange"))) muzzleRange = size;
    }

    // The stats are published in the nearest table: the skill's own, or else the root's. An
    // emitter that is a spell parameter uses its own spellProp instead. Without a table, the shape
    // still works with its own nodes.
    PropertyHandler* table = skill.propertyHandler ? skill.propertyHandler : skill.GetRoot()->propertyHandler;
    if (newEmitter.IsSpellParameter()) table = newEmitter.spellProp;
    if (!table) return;
    table->SetItem("muzzle", muzzleNode);
    table->SetItem("muzzleRange", muzzleRange);
}

ProcedureNode* EmitterShape::MakeBullet(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) const {
    return emitter ? emitter->Emit(target, position, rotation, scale) : nullptr;
}

void EmitterShape::Shoot(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) const {
    // A bullet exists only if emitter is set, so emitter needs no check of its own here.
    if (ProcedureNode* bullet = MakeBullet(target, position, rotation, scale)) emitter->EmitEnd(bullet);
}

void EmitterShape::ForEachMuzzle(int count, RandFloat span, std::function<void(int)> emitOne) {
    // The routine outlives this call, so emitOne is moved into it and must hold its values by
    // copy, not by reference to the caller's locals.
    if (IsActiveSpan(span))
        StartRoutine(EmitInTurn(count, span, std::move(emitOne)));
    else
        for (int i = 0; i < count; ++i) emitOne(i);
}

Routine EmitterShape::EmitInTurn(int count, RandFloat span, std::function<void(int)> emitOne) {
    Rhythm rhythm;
    for (int i = 0; i < count; ++i) {
        emitOne(i);
        // The first bullet leaves at once and the wait follows it. Three bullets with a span of
        // 0.1 leave at about 0, 0.1 and 0.2. The sign of the span is ignored.
        co_await rhythm.Next(std::abs(span.Get()));
    }
}

void TargetEmitterShape::Emit(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) {
    if (target)
        Shoot(target, target->GetNode().GetPosition(), target->GetNode().GetRotation(), scale);
    else
        Shoot(nullptr, _requireTarget ? position : position + GetMuzzleOffset(_muzzleCenter, 0, rotation), rotation,
              scale);
}

void BoxEmitterShape::Emit(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) {
    const Vec2 extents = boxSize * GetRangeScale();
    // Position and rotation are copied, so later bullets still start from where the shot began.
    // The target is held as a Ptr because it may be destroyed before the last turn.
    ForEachMuzzle(muzzleNode->GetInt(), _muzzleEmitSpan, [=, this, target = Ptr(target)](int) {
        const Vec2 point = GeometryFunction::RandomPointInRect(muzzleCenter, extents);
        Shoot(target, position + GetMuzzleOffset(point, muzzleCenter.z, rotation, absoluteLocation), rotation, scale);
    });
}

void CircleEmitterShape::Emit(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) {
    const Vec2 radii = circleSize * GetRangeScale();
    float delay = 0;
    for (int left = muzzleNode->GetInt(); left > 0; --left) {
        const Vec2 point = GeometryFunction::RandomPointInCircle(muzzleCenter, radii);
        const Vec3 start = position + GetMuzzleOffset(point, muzzleCenter.z, rotation, absoluteLocation);
        const Quat aim = _randomAngle ? RotationZ(Utility::Rand(0.0f, 360.0f)) : rotation;
        ProcedureNode* bullet = MakeBullet(target, start, aim, scale);
        if (!bullet) continue;
        if (IsActiveSpan(_muzzleEmitSpan)) {
            // All bullets are created at once and wait on their own. With a span of 0.2, the extra
            // delays are 0, 0.2 and 0.4, on top of the delay that each bullet already has. This
            // must happen before EmitEnd starts the bullet.
            bullet->SetEmitDelay(bullet->GetEmitDelay() + delay);
            delay += _muzzleEmitSpan.Get();
        }
        emitter->EmitEnd(bullet);
    }
}

void MachineEmitterShape::Emit(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) {
    const int count = muzzleBase + muzzleNode->GetInt() * muzzleMultiplier;
    // Read once, so that all bullets of the shot share the same spacing.
    const float gap = muzzleDistance.Get();
    // Centres the row on muzzleCenter. Five bullets with a gap of 0.5 start at -1 and end at 1; a
    // single bullet gets the offset 0.
    const float first = -0.5f * gap * static_cast<float>(count - 1);
    ForEachMuzzle(count, _muzzleEmitSpan, [=, this, target = Ptr(target)](int index) {
        const Vec2 point = Vec2(muzzleCenter) + Vec2(0, first + static_cast<float>(index) * gap);
        Shoot(target, position + GetMuzzleOffset(point, muzzleCenter.z, rotation), rotation, scale);
    });
}

void ScatterEmitterShape::Emit(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) {
    const int count = muzzleBase + muzzleNode->GetInt() * muzzleMultiplier;
    const float spread = scatterAngle.Get();
    const float middle = startAngle.Get();
    // Without a time span all bullets leave together, so reversing the order would have no use.
    // With it, three bullets are fired as index 2, 1, 0.
    const bool isBackwards = _inverseLoop && IsActiveSpan(_muzzleEmitSpan);
    ForEachMuzzle(count, _muzzleEmitSpan, [=, this, target = Ptr(target)](int turn) {
        const int index = isBackwards ? count - 1 - turn : turn;
        ShootAt(middle + GetMuzzleAngle(index, count, spread), target, position, rotation, scale);
    });
}

float ScatterEmitterShape::GetMuzzleAngle(int index, int count, float spread) const {
    ZORVAN_ASSERT(index >= 0 && index < count);
    const float place = static_cast<float>(index), gaps = static_cast<float>(count - 1);
    if (randomAngle) return Utility::Rand(-spread / 2, spread / 2);
    // Here spread is the angle between neighbours: 10 degrees and three bullets give -10, 0 and
    // 10.
    if (useMuzzleAngle) return spread * (place - gaps / 2);
    // A full circle is divided by the number of bullets, not of gaps, because the last bullet
    // would otherwise coincide with the first. Four bullets get 0, 90, 180 and 270.
    if (spread >= 360) return place * 360 / static_cast<float>(count);
    // Here spread is the whole fan: 60 degrees and three bullets give -30, 0 and 30. A single
    // bullet goes straight ahead, which also avoids a division by zero gaps.
    return count >= 2 ? place * spread / gaps - spread / 2 : 0;
}

void ScatterEmitterShape::ShootAt(float angle, Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) const {
    if (const BattleCharacter* victim = _snapTarget && target ? target->GetOwner() : nullptr)
        position = Vec3(Vec2(victim->skillRoot->GetPosition()), position.z);
    const Quat aim = rotation * RotationZ(angle);
    const Vec3 direction = aim * Vec3(1, 0, 0);
    // Directions near the vertical are shortened more. With _ellipseScale 0.5, the factor is 1
    // along x, 0.75 at 30 degrees and 0.5 along y. The limit of 1 guards against rounding in the
    // direction.
    const float flattening = _ellipseScale < 1 ? Lerp(1.0f, _ellipseScale, std::min(std::abs(direction.y), 1.0f)) : 1;
    Vec3 offset = rotation * muzzleCenter + direction * muzzleDistance;
    offset.y *= flattening;

    ProcedureNode* bullet = MakeBullet(target, position + offset, aim, scale);
    if (!bullet) return;
    // The start speed gets the same factor as the offset, so a ring of bullets keeps its flattened
    // form as it grows.
    if (BulletProjectileMovement* movement = bullet->GetMovement()) movement->startSpeedScale = flattening;
    emitter->EmitEnd(bullet);
}

void MuzzleSlotEmitterShape::Init(BulletEmitter& newEmitter) {
    EmitterShape::Init(newEmitter);
    if (!_center) _center = &GetNode();
}

void MuzzleSlotEmitterShape::Emit(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) {
    if (!emitter) return;
    const Quat baseRotation = rotation * _center->GetLocalRotation();
    const Vec3 basePoint = position + baseRotation * _center->GetLocalPosition();
    // A slot without a transform is skipped but still uses up its place. With a count of 3 and the
    // second slot empty, two bullets are fired.
    const int count = std::min(muzzleNode->GetInt(), static_cast<int>(_slots.size()));
    for (int i = 0; i < count; ++i) {
        const MuzzleSlot& slot = _slots[i];
        if (!slot.transform) continue;
        ProcedureNode* source = slot.overrideProcedure ? slot.overrideProcedure.Get() : emitter->GetProcedure();
        // Passes the template directly, so the template of a BulletOverrideSpell, which only the
        // shorter Emit looks up, isn't used here.
        ProcedureNode* bullet =
            emitter->Emit(source, target, basePoint + baseRotation * slot.transform->GetLocalPosition(),
                          baseRotation * slot.transform->GetLocalRotation(), scale);
        if (!bullet) continue;
        for (Spell* spell : slot.procedureSpells)
            if (spell) bullet->AddProcedureSpell(*spell);
        bullet->SetEmitDelay(bullet->GetEmitDelay() + slot.emitDelay.Get());
        emitter->EmitEnd(bullet);
    }
}

void AimEmitterShape::Init(BulletEmitter& newEmitter) {
    EmitterShape::Init(newEmitter);
    // Null entries go first, because the loop below dereferences each condition.
    std::erase(_damageConditions, nullptr);
    for (DamageCondition* condition : _damageConditions) condition->Init(newEmitter);
}

void AimEmitterShape::Emit(Skill* target, Vec3 position, const Quat&, Vec3 scale) {
    localTargetList.clear();
    if (!emitter) return;
    ProcedureNode* parentProcedure = emitter->GetParentProcedure();
    // With a parent procedure, the chosen targets stay in its list and are also skipped by its
    // later emissions. Otherwise they are skipped only within this call, because localTargetList
    // was cleared above.
    std::vector<Ptr<Skill>>& ignored = parentProcedure ? parentProcedure->ignoreTargetList : localTargetList;
    const Caster* caster = emitter->GetCaster();
    Skill& reference = caster && caster->skill ? *caster->skill : *emitter->skill;
    Skill* center = _fromSkill ? &reference : target;

    for (int left = _muzzleBase + muzzleNode->GetInt() * _muzzleMultiplier; left > 0; --left) {
        // GetNearTarget measures the angle from the candidate back to the center, so the direction is negated.
        Skill* found = center
                           ? HeroSensor::GetNearTarget(*center, -reference.GetDirection(), _aimDistance, _aimAngle,
                                                       ignored, [this](Skill& candidate) { return Accepts(candidate); })
                           : nullptr;
        // The search ends at the first miss, since the remaining bullets would find nothing
        // either. With three bullets and two enemies in range, two are fired; FinishCooldown is
        // then called although some bullets have left.
        if (!found) {
            if (Magic* magic = emitter->GetMagic()) magic->FinishCooldown();
            return;
        }
        // Each target is excluded as soon as it is found, so the next bullet picks a different
        // one.
        ignored.emplace_back(found);

        const auto [start, aim] = GetStart(*found, reference, position);
        ProcedureNode* bullet = MakeBullet(center, start, aim, scale);
        if (!bullet) continue;
        // Replaces the target given at creation, which was the center of the search and not the
        // enemy that was found.
        if (emitter->IsFollowTarget()) bullet->SetTarget(found);
        bullet->IgnoreTarget(center, true);
        emitter->EmitEnd(bullet);
    }
}

std::pair<Vec3, Quat> AimEmitterShape::GetStart(const Skill& enemy, const Skill& reference, Vec3 position) const {
    // _emitAtTarget takes precedence over _fromSkill. Both use the rotation of the chosen node and
    // ignore _muzzleDistance.
    if (_emitAtTarget || _fromSkill) {
        const Node& place = (_emitAtTarget ? enemy : reference).GetNode();
        return {place.GetPosition(), place.GetRotation()};
    }
    // From (0, 0) with an enemy at (0, 5) and a _muzzleDistance of 1, the bullet starts at (0, 1)
    // and faces the enemy.
    const Quat aim = TransformExtention::Rotation2D(enemy.GetNode().GetPosition() - position);
    return {position + aim * Vec3(_muzzleDistance, 0, 0), aim};
}

bool AimEmitterShape::Accepts(Skill& candidate) const {
    if (_damageConditions.empty() || !emitter->GetDamage()) return true;
    // The conditions read the target from the damage, so the candidate is entered in a clone. The
    // emitter's own damage keeps its target.
    const Ref<Damage> damage = emitter->GetDamage()->Clone();
    damage->target = &candidate;
    return CheckAll(_damageConditions, *damage);
}

} // namespace Zorvan::Game::Earlier

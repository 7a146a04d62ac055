/*
 * Turns a cast into bullets. Init collects the shapes, copies the configured numbers into stat
 * nodes and publishes these in the skill's table. Affect checks its conditions and schedules
 * StartEmit, which lets the shapes emit or, without shapes, emits one bullet itself. Emit then
 * places, aims and initialises a bullet. Defect can fade the bullets in instanceList, which
 * StartEmit tidies before it emits.
 */
#include "earlier/emitters/BulletEmitter.h"

#include "earlier/casting/Caster.h"
#include "earlier/characters/BattleCharacter.h"
#include "earlier/damage/Attacker.h"
#include "earlier/effects/EffectHandler.h"
#include "earlier/emitters/EmitterShape.h"
#include "earlier/procedures/ProcedureNode.h"
#include "earlier/stats/CharacterPropertyHandler.h"
#include "earlier/triggers/DamageCondition.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "framework/basics/CollectionExtention.h"
#include "framework/basics/NumberExtention.h"
#include "framework/basics/TransformExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(BulletEmitter, _emitSpeed, emitDelay, affectDelay, startDelay, acceleration, _emitBlock, _blockOffset,
              range, _duration, _deadDistance, _force, emitMaxCount, _penerateCount, penerateRate, _bounceDistance,
              _affectSpeed, _followTarget, _faceTarget, _requireTarget, _ignoreTarget, _defectFadeBullets, _guns,
              _emitEffect, _hitEffect);

BulletEmitter::BulletEmitter() = default;

BulletEmitter::~BulletEmitter() = default;

void BulletEmitter::Init() {
    if (_guns.empty())
        CollectionExtention::Init(localGunList, GetNode().GetAll<EmitterShape>());
    else
        localGunList = _guns;
    // The loops over the shapes below and in AssignNode follow each pointer without a check, so
    // null entries have to go first.
    std::erase(localGunList, nullptr);
    Emitter::Init();
    for (EmitterShape* gun : localGunList) gun->Init(*this);

    emitSpeedNode->Set(_emitSpeed);
    penerateCountNode->Set(_penerateCount);
    bounceDistanceNode->Set(_bounceDistance);
    affectBaseSpeedNode->Set(_affectSpeed);
    if (const Attacker* attacker = GetAttacker()) affectAttackSpeedScale->Set(attacker->GetAffectAttackSpeedScale());
    // Goes back to the plain base speed at each Init. PublishStats may then replace it with a
    // product that includes the hero's attack speed.
    _affectSpeedNode = affectBaseSpeedNode;

    SpellPropertyHandler* table = Zorvan::Cast<SpellPropertyHandler>(skill->propertyHandler);
    if (table) PublishStats(*table);
    // If both are the same table, PublishStats has already set the force stat. A separate
    // spellProp gets just this one here.
    if (table != spellProp.Get()) spellProp->SetItem("force", forceNode);
}

void BulletEmitter::PublishStats(SpellPropertyHandler& table) {
    // Init has to set affectAttackSpeedScale before this. A base of 2, an attack speed of 1.5 and
    // a scale of 1 give 3. A scale of 0 would make the product 0, so in that case the base speed
    // counts alone.
    if (heroProp && affectAttackSpeedScale->GetFloat() > 0.01f)
        _affectSpeedNode = affectBaseSpeedNode * heroProp->attackSpeed * affectAttackSpeedScale;

    table.SetItem("duration", durationNode);
    table.SetItem("penerateCount", penerateCountNode);
    table.SetItem("bounceDistance", bounceDistanceNode);
    table.SetItem("bounceAttackScale", bounceAttackScaleNode);
    table.SetItem("bounceBack", bounceBackNode);
    table.SetItem("bounceWeaponHigh", bounceWeaponHighNode);
    table.SetItem("affectSpeed", affectBaseSpeedNode);
    table.SetItem("affectAttackSpeedScale", affectAttackSpeedScale);
    table.SetItem("emitSpeed", emitSpeedNode);
    table.SetItem("deadDistance", deadDistanceNode);
    table.SetItem("force", forceNode);

    // The shared stats start as nodes of value 0 and are replaced only if the table has an entry.
    // GetDuration and GetPenerateCount can therefore add them without a null check.
    if (PropertyNode* shared = table.GetItem("durationShared")) durationShared = shared;
    if (PropertyNode* shared = table.GetItem("penerateCountShared")) penerateCountShared = shared;
    // Without an attacker or a weapon node, bounceWeaponHighAttack keeps the node it has, which
    // starts at 0.
    const Attacker* attacker = GetAttacker();
    if (const Ref<PropertyNode> weapon = attacker ? attacker->GetWeaponNode() : nullptr)
        bounceWeaponHighAttack = weapon * bounceWeaponHighNode;
}

void BulletEmitter::AssignNode(PropertyHandler& propertyHandler, std::string_view key, PropertyNode& node) {
    if (key == "emitSpeed") {
        auto* const speed = node.As<RandFloatPropertyNode>();
        if (!speed) {
            Log::Error(GetNode().GetPath(), ": the shared stat \"emitSpeed\" must be a range of real numbers");
            // Also skips the base method, so a node of the wrong type isn't passed on.
            return;
        }
        emitSpeedNode = speed;
        // The configured speed was stored in the node that has just been replaced, so the new one
        // needs it again.
        emitSpeedNode->Set(_emitSpeed);
    } else if (auto* const count = node.As<RandIntPropertyNode>(); count && key == "muzzle") {
        // The shapes share this one node, so a change to it counts for all of them. A "muzzle"
        // node of another type leaves them alone and just goes on to the base.
        for (EmitterShape* gun : localGunList) gun->muzzleNode = count;
    }
    Emitter::AssignNode(propertyHandler, key, node);
}

void BulletEmitter::Reset() {
    // Reads and clears the count in one step. A second Reset without an Affect in between ends
    // here, and so does one that comes back to this emitter through its sub-spells.
    if (std::exchange(emitCountValue, 0) < 1) return;
    Emitter::Reset();
    for (Spell* spell : GetSubSpells())
        if (spell != this) spell->Reset();
}

std::string BulletEmitter::GetAttribute(DescriptionStream* stream, std::string_view name, int index,
                                        ItemQuality quality) {
    using NumberExtention::ToText;
    // In a template, which is never initialised, the stats are still empty.
    if (name == "penerateCount") return ToText(skill ? GetPenerateCount() : _penerateCount);
    // Needs no special case for a template: Init copies no field into this stat, whose node starts
    // at 50.
    if (name == "bounceAttackScale") return ToText(GetBounceAttackScale());
    if (name == "affectSpeed") return ToText(skill ? GetAffectSpeed() : _affectSpeed);
    if (name == "muzzle") return ToText(GetMuzzle());
    if (name == "muzzleRange") return ToText(GetMuzzleRange());
    if (name == "startDelay") return ToText(startDelay);
    if (name == "duration") return ToText(GetDuration());
    if (name == "force") return ToText(GetForce());
    return Emitter::GetAttribute(stream, name, index, quality);
}

void BulletEmitter::Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) {
    // Counted before the checks, so Reset does its work even if the call emits nothing.
    ++emitCountValue;
    // Conditions are tested against targetDamage. If there are conditions but no damage, nothing
    // is emitted.
    if (!affection.conditions.empty() && !(targetDamage && CheckAll(affection.conditions, *targetDamage))) return;
    const BattleCharacter* victim = target ? target->GetOwner() : nullptr;
    if (_requireTarget && !(victim && victim->alive)) return;

    localMoveBeforeEmitPosition = GetNode().GetPosition();
    // The lambda copies position, rotation and scale, because the caller's objects may be gone
    // when the delay ends.
    startEmitTask.Invoke([=, this, target = Ptr(target)] { StartEmit(target, position, rotation, scale); },
                         startDelay.Get());
}

void BulletEmitter::Defect(Skill*, Vec3, const Quat&, Vec3) {
    if (!_defectFadeBullets) return;
    for (ProcedureNode* procedure : instanceList.GetAll()) procedure->Fade();
    // Emptied so that another Defect doesn't fade the same bullets again.
    instanceList.Clear();
}

void BulletEmitter::StartEmit(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) {
    EmitBegin();
    if (localGunList.empty()) {
        // Carries the start along with an emitter that has moved during startDelay. If the emitter
        // went from x = 2 to x = 5, a position of x = 3 becomes x = 6.
        if (emitSpace == EmitSpace::localMove) position += GetNode().GetPosition() - localMoveBeforeEmitPosition;
        return EmitEnd(Emit(target, position, rotation, scale));
    }
    // A bullet may trigger an affix that replaces the list during the loop, so this is no range-based for.
    for (std::size_t i = 0; i < localGunList.size(); ++i)
        if (localGunList[i]) localGunList[i]->Emit(target, position, rotation, scale);
}

ProcedureNode* BulletEmitter::Emit(ProcedureNode* source, Skill* target, Vec3 position, const Quat& rotation, Vec3) {
    const Vec3 start = GetBlockPosition(position, rotation);
    // Uses the start after the wall check, so the bullet points at the target from where it really
    // begins.
    const Quat aim = _faceTarget ? GetAimRotation(target, start, rotation) : rotation;
    const Caster* caster = GetCaster();
    Node* parentNode = _emitNode ? _emitNode.Get() : caster ? &caster->GetNode() : &GetNode();

    ProcedureNode* procedure = InstanceProcedure(source, target, start, aim, parentNode);
    if (!procedure) return nullptr;
    if (_followTarget) procedure->SetTarget(target);
    if (_ignoreTarget && target) procedure->IgnoreTarget(target, true);
    ProcedureNode::PlayEffect(_emitEffect, start, aim);
    // Comes after the target and the ignored target are set, so that both are in place when the
    // bullet is initialised.
    procedure->Init();
    return procedure;
}

void BulletEmitter::NotifyHit(ProcedureNode& procedure) {
    ProcedureNode::PlayEffect(_hitEffect, procedure.GetNode().GetPosition(), procedure.GetNode().GetRotation());
}

Vec3 BulletEmitter::GetBlockPosition(Vec3 position, const Quat& rotation) {
    if (_emitBlock == EmitBlockType::None) return position;
    // Static, so later calls reuse its memory. All emitters share it, so nothing may rely on its
    // contents between calls.
    static std::vector<RaycastHit> hits;
    return GameUtility::GetBlockPosition(GetNode().GetPosition(), position, rotation, _emitBlock, _blockOffset,
                                         contactFilter, hits);
}

Quat BulletEmitter::GetAimRotation(Skill* target, Vec3 position, const Quat& rotation) const {
    const Caster* caster = skill ? skill->GetCaster() : nullptr;
    if (!caster || !target) return rotation;
    if (caster->GetAimType() != AimType::focus && caster->GetAimType() != AimType::all) return rotation;
    const Vec2 way = target->GetCenter() - position;
    // Without a distance to the target there is no direction to normalise or to turn to.
    if (SamePlace(way, Vec2(0))) return rotation;

    const Vec2 aim = GetOwner() ? Normalized(GetOwner()->GetAimDirection()) : Vec2(0);
    // Without an aim direction the cosine is 1, which is an angle of 0, so every aim angle above 0
    // accepts the target. The clamp is needed because rounding can push the dot product just past
    // 1, where acos returns NaN.
    const float cosine = aim == Vec2(0) ? 1 : std::clamp(Dot(aim, Normalized(way)), -1.0f, 1.0f);
    // The aim angle counts to each side. A target 30 degrees off the aim direction turns the
    // bullet if the aim angle is 45, but not if it is 20.
    return std::acos(cosine) * DegreesPerRadian < caster->GetAimAngle() ? TransformExtention::Rotation2D(way)
                                                                        : rotation;
}

void BulletEmitter::SetGuns(std::vector<Ptr<EmitterShape>> value) {
    localGunList = std::move(value);
    std::erase(localGunList, nullptr);
    for (EmitterShape* gun : localGunList) gun->emitter = this;
}

RandFloat BulletEmitter::GetDuration() const {
    // Both stats are read at each call, so a change to either counts from the next call on.
    return _duration + durationNode->GetFloat() + durationShared->GetFloat();
}

const EmitterShape* BulletEmitter::GetFirstShape() const {
    // In a template Init hasn't filled localGunList, so the shape is looked up on the node
    // instead.
    return skill ? CollectionExtention::First(localGunList).Get() : Get<EmitterShape>();
}

RandInt BulletEmitter::GetMuzzle() const {
    const EmitterShape* first = GetFirstShape();
    if (!first) return 1;
    // An initialised emitter reads the node, because AssignNode may have put a shared one there.
    return skill ? first->muzzleNode->GetRandInt() : first->muzzle;
}

RandInt BulletEmitter::GetMuzzleRange() const {
    const EmitterShape* first = GetFirstShape();
    return first ? first->muzzleRange->GetRandInt() : 1;
}

Damage* BulletEmitter::GetDamage() const { return targetDamage; }

// If there are conditions, this has to be called before Affect, which tests them against this
// damage.
void BulletEmitter::SetDamage(Damage* value) { targetDamage = value; }

std::vector<Ptr<Spell>> BulletEmitter::GetSubSpells() const {
    std::vector<Ptr<Spell>> spells;
    // Entries without a spell are left out, so Reset can use each pointer without a check.
    for (const ProcedureSpell* procedureSpell : *GetProcedureSpells())
        if (procedureSpell->spell) spells.push_back(procedureSpell->spell);
    return spells;
}

// This can be the product built in PublishStats instead of the base stat.
FloatPropertyNode* BulletEmitter::GetAffectSpeedNode() const { return _affectSpeedNode->As<FloatPropertyNode>(); }

} // namespace Zorvan::Game::Earlier

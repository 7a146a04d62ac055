/*
 * Runs a procedure from its setup to the destruction of its node. Init collects spells, attacker
 * and stats, and AddLocalProcedureSpells sorts the spell handles into lists by event. Use then
 * fills the damage record and calls Emit. Hit, Attack and Fade play the matching lists through
 * Cast, which checks the limits, aims the spell and counts it. Attacks, spells and their
 * conditions share the one record in `damage`, so a nested attack swaps in a copy for its
 * duration.
 */
#include "earlier/procedures/ProcedureNode.h"

#include <algorithm>

#include "earlier/affixes/CompositeAffix.h"
#include "earlier/affixes/PropertyAffix.h"
#include "earlier/bodies/ProxySkill.h"
#include "earlier/bullets/Bullet.h"
#include "earlier/bullets/BulletDeadline.h"
#include "earlier/bullets/ProcedureInheritMovement.h"
#include "earlier/casting/GunCaster.h"
#include "earlier/characters/BattleCharacter.h"
#include "earlier/characters/BodyCollider.h"
#include "earlier/common/ColliderExtention.h"
#include "earlier/damage/Attacker.h"
#include "earlier/effects/EffectHandler.h"
#include "earlier/emitters/BulletEmitter.h"
#include "earlier/procedures/ProcedureAffector.h"
#include "earlier/skills/ChainGuard.h"
#include "earlier/skills/Magic.h"
#include "earlier/triggers/DamageCondition.h"
#include "engine/core/Describe.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(ProcedureSlot, pivot);
ZORVAN_DESCRIBE(ProcedureNode) {
    ZORVAN_METHODS(Fade, Dead);
    type.Method("Kill", static_cast<void (ProcedureNode::*)()>(&ProcedureNode::Kill));
}

/// Exists during one attack. Events of an attack can cause a second attack by the same procedure. The second one gets a
/// copy of the damage record, so that it can't change the result of the first.
class ProcedureNode::AttackScope {
public:
    // `outer` stays null for the outermost attack. Only a nested attack keeps the running record
    // there and puts a copy in its place.
    explicit AttackScope(ProcedureNode& node) : node(node), outer(node.isAttacking ? node.damage : nullptr) {
        if (outer) node.damage = MakeRef<Damage>(*outer);
        node.isAttacking = true;
    }
    // A nested scope puts the outer record back and leaves isAttacking set, because the outer
    // attack is still running. Only the outermost scope clears the flag.
    ~AttackScope() {
        if (outer)
            node.damage = outer;
        else
            node.isAttacking = false;
    }
    AttackScope(const AttackScope&) = delete;
    AttackScope& operator=(const AttackScope&) = delete;

private:
    ProcedureNode& node;
    const Ref<Damage> outer;
};

void ProcedureNode::Init() {
    emitStartTime = Time::GetNow();
    for (Spell* own : GetNode().GetAllBelow<Spell>(false)) AddProcedureSpell(*own);
    if (_creater) {
        SetAttacker(_creater->GetAttacker());
        // The procedure gets its own clone, so it doesn't share one handler with the emitter's
        // skill.
        if (const Skill* origin = _creater->skill; origin && origin->propertyHandler)
            propertyHandler = origin->propertyHandler->Clone();
        if (auto* movement = Get<ProcedureInheritMovement>()) movement->Init(*this);
    }
    NodeSkill::Init();
    _slot = Get<ProcedureSlot>();
    if (_creater)
        for (ProcedureSpell* given : *_creater->GetProcedureSpells()) AddProcedureSpell(*given);
    // Loops over a copy, so that an affector may add or remove affectors while it starts without
    // breaking the loop.
    for (ProcedureAffector* affector : std::vector(affectorList)) {
        if (!affector) continue;
        if (!affector->skill) affector->Init();
        affector->StartAffect();
    }
}

void ProcedureNode::Use() {
    NodeSkill::Use();
    // The record must be filled before Emit, because Emit can start a cast at once.
    InitDamage();
    Emit();
}

void ProcedureNode::InitDamage() {
    damage->skill = this;
    if (Attacker* attacker = GetAttacker()) attacker->BuildDamage(*damage);
    // Comes after BuildDamage, so that the emitter's percentage applies to the scale which the
    // attacker has left in the record.
    if (_creater) damage->baseScale = NumberExtention::MulPercent(damage->baseScale, _creater->GetDamageScale());
}

void ProcedureNode::Emit() {
    SetAlive(true);
    Caster* caster = GetCaster();
    if (!caster) return;
    caster->ImmediateCast();
    // A gun with an autoStop above 0.01 ends the procedure together with its cast. For other
    // casters, the end must come from elsewhere.
    if (const GunCaster* gun = caster->As<GunCaster>(); gun && gun->autoStop > 0.01f)
        caster->AddCastEndListener({this, &ProcedureNode::Dead});
}

// Asks the emitter first, then the root skill. If the procedure is its own root, asking the root
// would recurse forever, so the owner stored by SetCreater is used. This also gives an answer
// after the emitter is gone.
BattleCharacter* ProcedureNode::GetOwner() const {
    if (_creater) return _creater->GetOwner();
    const Skill* root = const_cast<ProcedureNode*>(this)->GetRoot();
    return root != this ? root->GetOwner() : _owner.Get();
}

// Without a recorded template, takes the emitter's procedure, and failing that, climbs to the
// procedure that contains the emitter. The comparison with `this` stops a procedure from asking
// itself again and again.
ProcedureNode* ProcedureNode::GetPrefab() const {
    if (procedureSource || !_creater) return procedureSource;
    if (ProcedureNode* emitted = _creater->GetProcedure()) return emitted;
    const ProcedureNode* parent = _creater->GetParentProcedure();
    return parent && parent != this ? parent->GetPrefab() : nullptr;
}

void ProcedureNode::SetCreater(Emitter* value) {
    _creater = value;
    procedureSpells.creater = value;
    _owner = value ? value->GetOwner() : nullptr;
}

ProcedureNode& ProcedureNode::Spawn(Node* parent) {
    ProcedureNode& copy = Instantiate(*this, parent);
    copy.procedureSource = this;
    return copy;
}

CollisionGroup ProcedureNode::GetCollisionGroup() const {
    const BattleCharacter* owner = GetOwner();
    return owner ? owner->collisionGroup : CollisionGroup::None;
}

bool ProcedureNode::IsCollisionEnabled() const { return Get<Body>() != nullptr; }

// Null is never added, and a target is listed only once, so a single call with `on` false is
// enough to remove it.
void ProcedureNode::IgnoreTarget(Skill* target, bool on) {
    if (!on)
        std::erase(ignoreTargetList, target);
    else if (target)
        CollectionExtention::AddUnique(ignoreTargetList, target);
}

void ProcedureNode::AddChild(ProcedureNode& procedure) {
    // Children that no longer exist read as null. Removing them here keeps the list from growing
    // while a long-lived procedure makes new ones.
    std::erase(childProcedureList, nullptr);
    childProcedureList.emplace_back(&procedure);
}

void ProcedureNode::RemoveChild(ProcedureNode& procedure) { std::erase(childProcedureList, &procedure); }

Node& ProcedureNode::GetChildAttachSlot(const Skill*) const {
    return _slot && _slot->pivot ? *_slot->pivot : GetNode();
}

void ProcedureNode::AddAffector(ProcedureAffector& affector) {
    affector.procedure = this;
    CollectionExtention::AddUnique(affectorList, &affector);
}

void ProcedureNode::RemoveAffector(ProcedureAffector& affector) {
    std::erase(affectorList, &affector);
    affector.procedure = nullptr;
}

Ref<ProcedureSpellHandle> ProcedureNode::AddProcedureSpell(Spell& added) {
    return AddProcedureSpell(*added.NewProcedureSpell());
}

// Each call makes a new handle, so the play counts belong to this procedure even if the
// ProcedureSpell came from the emitter. With extra types the same handle goes into several lists:
// a spell for hit and fade with a limit of 3 plays three times in total, not three times for each
// event. A handle without a spell is returned but joins no list.
Ref<ProcedureSpellHandle> ProcedureNode::AddProcedureSpell(ProcedureSpell& procedureSpell) {
    const Ref<ProcedureSpellHandle> handle = MakeRef<ProcedureSpellHandle>(procedureSpell);
    if (const Spell* added = handle->GetSpell()) {
        AddLocalProcedureSpells(added->affection.type, *handle);
        for (const SpellProcedureType type : added->affection.extraTypes) AddLocalProcedureSpells(type, *handle);
    }
    return handle;
}

void ProcedureNode::AddLocalProcedureSpells(SpellProcedureType type, ProcedureSpellHandle& handle) {
    switch (type) {
    case SpellProcedureType::emit: procedureSpells.emitSpells.emplace_back(&handle); break;
    case SpellProcedureType::hit: procedureSpells.hitSpells.emplace_back(&handle); break;
    case SpellProcedureType::direct: procedureSpells.directSpells.emplace_back(&handle); break;
    case SpellProcedureType::critical: procedureSpells.criticalSpells.emplace_back(&handle); break;
    case SpellProcedureType::fade: procedureSpells.fadeSpells.emplace_back(&handle); break;
    case SpellProcedureType::tick: procedureSpells.tickSpells.emplace_back(&handle); break;
    case SpellProcedureType::penerate: procedureSpells.penerateSpells.emplace_back(&handle); break;
    case SpellProcedureType::act:
        procedureSpells.AddActSpell(handle.GetSpell()->affection.actId, handle);
        InitActs();
        break;
    default: GiveToCaster(handle);
    }
}

void ProcedureNode::GiveToCaster(const ProcedureSpellHandle& handle) {
    Caster* caster = GetCaster();
    Spell* given = handle.GetSpell();
    if (!caster || !given) return;
    // A caster has one main spell. The given spell takes that place only if it is free and
    // affectCount is 0. Otherwise it joins the caster's procedure spells.
    if (caster->GetSpell() || given->affection.affectCount != 0)
        caster->AddProcedureSpell(*given);
    else
        given->SetCaster(caster);
}

ProcedureSpellHandle* ProcedureNode::FindHandle(const ProcedureSpellPredicate& predicate) const {
    return procedureSpells.Find(predicate);
}

ProcedureSpellHandle* ProcedureNode::GetProcedureSpell(const Spell* wanted) const {
    // The check of `wanted` keeps a null argument from matching a handle whose spell is null.
    return FindHandle([&](const ProcedureSpellHandle& handle) { return wanted && handle.GetSpell() == wanted; });
}

Spell* ProcedureNode::FindProcedureSpell(const Type& kind) const {
    const ProcedureSpellHandle* found = FindHandle(
        [&](const ProcedureSpellHandle& handle) { return handle.GetSpell() && handle.GetSpell()->GetType().Is(kind); });
    return found ? found->GetSpell() : nullptr;
}

void ProcedureNode::Cast(const ProcedureSpellHandles& handles, Skill* target) {
    // The copy keeps the loop valid when a played spell adds handles to the same list or removes
    // them.
    for (ProcedureSpellHandle* handle : ProcedureSpellHandles(handles)) Cast(*handle, target);
}

void ProcedureNode::Cast(ProcedureSpellHandle& handle, Skill* target) {
    // Holds the handle until the end, because the spell may remove it from its list while it
    // plays, and the counters are written afterwards.
    const Ref<ProcedureSpellHandle> held = &handle;
    // Stops a spell that sets off its own event again, such as a hit spell that causes another
    // hit, from starting inside itself.
    const ChainGuard guard(handle.isPlaying);
    Spell* played = handle.GetSpell();
    if (!guard || !played || !MayCast(handle, target)) return;

    // The spell is lent to this procedure while it plays, so that AimSpell can find the emitter
    // through it. A parent that was set before is kept.
    if (!played->GetParentProcedure()) played->SetParentProcedure(this);
    if (played->skill) played->skill->SetTarget(target);
    played->SetDamage(damage);
    // A spell that is still cooling down uses up no count. Its repeatCount also stays as it is, so
    // the next event tries again at once.
    if (PlaySpell(*played, target)) {
        played->affection.Proceed();
        ++handle.affectCount;
        handle.repeatCount = 0;
    }
    if (played->GetParentProcedure() == this) played->SetParentProcedure(nullptr);
}

// The order of the checks matters, because the repeat check also counts. An event that fails the
// chance roll isn't counted, while one that fails a later check is. With a repeat of 3, the first
// two events only raise the counter and the third may play. A limit below 1 means no limit.
bool ProcedureNode::MayCast(ProcedureSpellHandle& handle, Skill* target) {
    ProcedureSpell& rules = *handle.procedure;
    const SpellAffection& affection = handle.GetSpell()->affection;
    if (const float rate = rules.GetRate(); rate < 100 && !NumberExtention::RandPercent(rate)) return false;
    if (affection.repeat >= 1 && ++handle.repeatCount < affection.repeat) return false;
    if (const int limit = rules.GetCount(); limit >= 1 && handle.affectCount >= limit) return false;
    if (!affection.CanAffect()) return false;
    // The conditions read the target from the record, so it must be set before they are checked.
    damage->target = target;
    return std::ranges::all_of(affection.conditions,
                               [this](DamageCondition* condition) { return !condition || condition->Check(*damage); });
}

bool ProcedureNode::PlaySpell(Spell& played, Skill* target) {
    // The caster takes over the spell here. This counts as played even if there is no caster, and
    // neither cooldown nor aiming applies.
    if (played.overrideCaster) {
        if (Caster* caster = played.GetCaster()) caster->StartCast(this);
        return true;
    }
    if (Magic* magic = played.GetMagic()) {
        if (magic->IsCooling()) return false;
        // The cooldown starts before the effect, so anything the effect sets off already finds the
        // magic cooling.
        magic->StartCooldown();
    }
    const auto [aimed, place] = AimSpell(played, target);
    played.Affect(aimed, place->GetPosition(), place->GetRotation());
    return true;
}

// The aim type changes either the place or the target. `skill`, `spell` and `procedureSlotPivot`
// keep the target and choose a place, while `all` and `last` replace the target, possibly with
// null. If no place is found, for example because the target has no owner, this procedure's own
// node is used.
std::pair<Skill*, const Node*> ProcedureNode::AimSpell(Spell& played, Skill* target) {
    const Node* place = nullptr;
    switch (played.affection.aimType) {
    case AimType::skill:
        if (const BattleCharacter* fighter = target ? target->GetOwner() : nullptr)
            place = fighter->GetSkillAttachSlot(CharacterSlotType::skillRoot);
        break;
    case AimType::all: {
        const ProcedureNode* parent = played.GetParentProcedure();
        const Emitter* emitter = parent ? parent->GetCreater() : nullptr;
        if (Caster* caster = emitter ? emitter->GetCaster() : nullptr)
            target = caster->GetNextAimTargetByAimType(AimType::all);
        break;
    }
    case AimType::last: {
        const ProxySkill* body = GetProxy();
        target = body ? body->GetLastAttackTarget() : nullptr;
        break;
    }
    case AimType::spell: place = &played.GetNode(); break;
    case AimType::procedureSlotPivot: place = &GetChildAttachSlot(); break;
    default: break;
    }
    return {target, place ? place : &GetNode()};
}

void ProcedureNode::Hit(Skill* target, EffectHandler* hitEffect) {
    ProxySkill* body = Zorvan::Cast<ProxySkill>(target);
    const BattleCharacter* victim = body ? body->GetOwner() : nullptr;
    // Targets that aren't fighters, are inactive or have died get neither spells nor effects, and
    // the emitter isn't told of them.
    if (!victim || !body->GetNode().IsActiveInHierarchy() || !victim->alive) return;
    SetTarget(body);
    Cast(procedureSpells.hitSpells, body);
    if (BulletEmitter* emitter = Zorvan::Cast<BulletEmitter>(_creater)) {
        if (const float force = emitter->GetForce().Get(); force > 0.01f) KnockBack(*body, force);
        emitter->NotifyHit(*this);
    }
    PlayHitEffect(hitEffect, body->GetCenter(), GetNode().GetRotation());
}

void ProcedureNode::KnockBack(ProxySkill& target, float force) {
    // The event below is only sent if the target was really pushed.
    if (!target.Knock(GetHitDirection(&target).first, force)) return;
    if (ProxySkill* body = GetProxy()) body->onKnockBackTarget.Invoke({body, &target, GetDirection(), force});
}

// Casts the procedure's collider up to 10 units ahead and looks for the target among the hits. If
// it is found, the surface normal is subtracted: direction (1, 0) and normal (0, -1) give (1, 1).
// The result isn't normalized, so a head-on hit with normal (-1, 0) gives (2, 0).
std::pair<Vec2, bool> ProcedureNode::GetHitDirection(const Skill* target) {
    constexpr float Reach = 10;
    if (!_collider) _collider = GetNode().GetBelow<Collider>(false);
    // A procedure without a collider of its own, such as a buff, uses the body collider of the
    // fighter who carries it.
    if (const Skill* carrier = GetAttachTarget(); !_collider && carrier && carrier->GetOwner())
        _collider = carrier->GetOwner()->bodyCollider->collider;
    const Vec2 direction = GetDirection();
    if (!_collider || !target) return {direction, false};
    Physics::Cast(*_collider, direction, Reach, contactFilter, castResults);
    for (const RaycastHit& hit : castResults)
        if (ColliderExtention::GetSkillTarget(*hit.collider) == target) return {direction - hit.normal, true};
    return {direction, false};
}

void ProcedureNode::Affect(Skill* target) {
    if (Zorvan::Cast<ProxySkill>(target)) Attack(target);
    // A composite affix takes precedence, so at most one of the two is attached.
    if (compositeAffix)
        compositeAffix->Attach(target);
    else if (propertyAffix)
        propertyAffix->Attach(target);
    if (spell) spell->Affect(target);
}

void ProcedureNode::Defect(Skill* target) {
    if (compositeAffix) compositeAffix->Detach(target);
    if (propertyAffix) propertyAffix->Detach(target);
    if (spell) spell->Defect(target);
}

void ProcedureNode::Attack(Skill* target) {
    Attacker* attacker = GetAttacker();
    if (!attacker) return;
    const AttackScope scope(*this);
    // Keeps hold of this attack's record, since `damage` points to another one while a nested
    // attack runs.
    const Ref<Damage> record = damage;
    // A directCritical result counts as both states, so such a hit plays the direct spells and
    // then the critical ones.
    const auto isState = [&](DamageState state) {
        return record->state == state || record->state == DamageState::directCritical;
    };
    record->target = target;
    attacker->AttackBegin(target, *record);
    attacker->Attack(target, *record);
    if (isState(DamageState::direct)) Cast(procedureSpells.directSpells, target);
    if (isState(DamageState::critical)) Cast(procedureSpells.criticalSpells, target);
    attacker->AttackEnd(target, *record);
}

void ProcedureNode::HitAttack() {
    // Read once, so that both calls get the same target even if a hit spell changes the
    // procedure's target. Attack follows even when Hit has refused the target.
    Skill* target = GetTarget();
    Hit(target);
    Attack(target);
}

void ProcedureNode::Fade() {
    // The cast ends first, so that the procedure's caster doesn't go on during the fade spells.
    if (Caster* caster = GetCaster()) caster->StopCast(this);
    if (procedureSpells.fadeSpells.empty())
        Dead();
    else
        Cast(procedureSpells.fadeSpells, GetTarget());
}

void ProcedureNode::Dead() {
    // The emitter must be told while the node still exists, because it receives a reference to
    // this procedure.
    if (_creater) _creater->NotifyDead(*this);
    GetNode().Destroy();
}

void ProcedureNode::Kill(Component* killer) {
    if (!Zorvan::Cast<BulletDeadline>(killer) || !Get<BulletDeadlineGuard>()) GetNode().Destroy();
}

// Like Kill, this doesn't call NotifyDead on the emitter.
void ProcedureNode::KillDelay(float seconds) { GetNode().DestroyAfter(seconds); }

void ProcedureNode::PlayEffect(EffectHandler* effect, Vec3 position, const Quat& rotation) {
    if (effect) effect->Play(position, rotation);
}

void ProcedureNode::PlayEffect(EffectHandler* effect, int id) {
    if (effect) effect->Play(id);
}

void ProcedureNode::PlayHitEffect(EffectHandler* effect, Vec3 position, const Quat& rotation) {
    PlayEffect(effect, position, rotation);
}

} // namespace Zorvan::Game::Earlier

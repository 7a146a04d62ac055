/*
 * Turns contact with opponents into casts. CollisionCaster lists the opponents inside its trigger
 * collider, and its subclasses work through that list when the owner lands a hit or when a timer
 * ticks. The loops that cast run over a copy of the list and skip null entries, because the list
 * can change while spells take effect. BodyCollisonCaster doesn't use the list: it reacts to
 * collisions of the body to which it is attached, and remembers whom it has already affected.
 */
#include "earlier/triggers/CollisionCaster.h"

#include <algorithm>

#include "earlier/bodies/ProxySkill.h"
#include "earlier/buffs/Buff.h"
#include "earlier/buffs/BuffEmitter.h"
#include "earlier/buffs/BuffHandler.h"
#include "earlier/characters/BattleCharacter.h"
#include "earlier/characters/BodyCollider.h"
#include "earlier/common/ColliderExtention.h"
#include "earlier/common/Rhythm.h"
#include "earlier/damage/Attacker.h"
#include "earlier/effects/EffectHandler.h"
#include "earlier/skills/ChainGuard.h"
#include "earlier/skills/Magic.h"
#include "earlier/spells/InvincibleSpell.h"
#include "earlier/stats/CharacterPropertyHandler.h"
#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(CollisionTargetHitListener, ImperInvincibleCollisionCaster);
ZORVAN_FIELDS(CollisionTickCaster, affectSpeed, _startDelay, _tickEffect);
ZORVAN_FIELDS(BodyCollisonCaster, _affectProxy, _affectWall, _detachWhenKnockEnd);

void CollisionCaster::OnTriggerEnter(Collider& other) {
    Skill* target = ColliderExtention::FindOpponent(other, GetOwner());
    // An opponent is listed even while isRemoved is true, so that the list is right after the next
    // Attach. Only the reaction is left out. A second collider of a listed opponent causes no
    // second reaction.
    if (target && CollectionExtention::AddUnique(targets, Ptr(target)) && !isRemoved) AffectTarget(*target);
}

void CollisionCaster::OnTriggerExit(Collider& other) {
    Skill* target = other.IsTrigger() ? ColliderExtention::FindOpponent(other, GetOwner()) : nullptr;
    if (!target) return;
    DefectTarget(*target);
    // This also sweeps out entries that have become null.
    std::erase_if(targets, [target](const Skill* listed) { return !listed || listed == target; });
}

void CollisionCaster::Attach(Skill* parent) {
    ConditionCaster::Attach(parent);
    isRemoved = false;
}

void CollisionCaster::DetachAll() {
    isRemoved = true;
    ConditionCaster::DetachAll();
}

// CollisionTargetHitListener

void CollisionTargetHitListener::ImmediateCast() {
    CollisionCaster::ImmediateCast();
    // Without a body or an active node at this moment, nothing is subscribed, and hits go
    // unnoticed until a later ImmediateCast.
    if (ProxySkill* body = GetProxy(); body && GetNode().IsActive())
        subscriptions.Add(*body, body->onHitTarget, {this, &CollisionTargetHitListener::AttackCast});
}

void CollisionTargetHitListener::AttackCast(Damage* damage) {
    const ChainGuard guard(isPlaying);
    Magic* magic = GetMagic();
    // The guard drops hits that result from the casts below. Damage that no Attacker has created,
    // and hits during the cooldown, are ignored too.
    if (!guard || !Zorvan::Cast<Attacker>(damage->GetCreater()) || (magic && magic->IsCooling())) return;
    if (!NumberExtention::RandPercent(damage->procedureRate)) return;
    if (Spell* spell = GetSpell()) spell->SetDamage(damage);
    // The victim has to be inside the trigger collider, but then everyone inside is affected. If
    // three opponents are inside and one of them is hit, there are three casts and a single
    // cooldown.
    if (!damage->target || std::ranges::count(targets, damage->target) == 0) return;
    for (Skill* target : std::vector(targets)) {
        if (!target) continue;
        skill->SetTarget(target);
        Cast(true);
    }
    if (magic) magic->StartCooldown();
}

// CollisionTickCaster

void CollisionTickCaster::Init() {
    CollisionCaster::Init();
    affectSpeedNode->Set(affectSpeed);
    const Emitter* creator = GetCreatingEmitter();
    const ProxySkill* body = GetProxy();
    // An emitter that offers a speed node replaces the node of this aura, so affectSpeed no longer
    // counts and later changes of the emitter's node alter the tick rate. Otherwise the aura's own
    // node is registered with the skill, provided that the body has a hero property handler.
    if (FloatPropertyNode* offered = creator ? creator->GetAffectSpeedNode() : nullptr)
        affectSpeedNode = offered;
    else if (skill->propertyHandler && body && body->GetHeroPropertyHandler())
        skill->propertyHandler->SetItem("affectSpeed", affectSpeedNode);
    // Has to come last, since it reads affectSpeedNode, which may just have been replaced.
    ActiveHitTask();
}

void CollisionTickCaster::Attach(Skill* parent) {
    // Has to precede the base call, which resets isRemoved. The flag shows that DetachAll has
    // stopped the routine, so that it must be started again.
    if (isRemoved) ActiveHitTask();
    CollisionCaster::Attach(parent);
}

void CollisionTickCaster::DetachAll() {
    hitTask.Stop();
    CollisionCaster::DetachAll();
}

void CollisionTickCaster::ImmediateCast() {
    ActiveHitTask();
    CollisionCaster::ImmediateCast();
}

void CollisionTickCaster::ActiveHitTask() {
    if (hitTask.IsRunning() || !GetNode().IsActive() || affectSpeedNode->GetFloat() <= 0.01f) return;
    StartRoutine(hitTask, Tick());
}

// The span is read anew in each round, so a changed speed applies from the next wait on. At a
// speed of 2 and a _startDelay of 0.2, ticks come after about 0.2, 0.7 and 1.2 seconds. With a
// negative delay, they come after about 0.5, 1.0 and 1.5 seconds. The routine ends when the span
// is 0.01 seconds or less, which means a speed of 100 or more.
Routine CollisionTickCaster::Tick() {
    Rhythm rhythm;
    co_await rhythm.Next(_startDelay < 0 ? GetTickSpan() : _startDelay);
    while (GetTickSpan() > 0.01f) {
        TickTargets();
        co_await rhythm.Next(GetTickSpan());
    }
}

void CollisionTickCaster::TickTargets() {
    for (Skill* target : std::vector(targets))
        if (target) TickTarget(*target);
    // The tick spells and the tick effect are played once per tick, even if no opponent is inside.
    if (auto* procedure = skill->As<ProcedureNode>()) procedure->Cast(procedure->procedureSpells.tickSpells, nullptr);
    ProcedureNode::PlayEffect(_tickEffect, EffectHandler::All);
}

void CollisionTickCaster::TickTarget(Skill& target) {
    if (auto* procedure = skill->As<ProcedureNode>()) {
        procedure->Hit(&target, procedure->GetHitEffect());
        procedure->Affect(&target);
    } else {
        skill->SetTarget(&target);
        Answer();
    }
}

void CollisionTickCaster::AffectTarget(Skill& target) {
    // An opponent who enters a ticking aura has to wait for the next tick.
    if (affectSpeedNode->GetFloat() < 0.01f) TickTarget(target);
}

void CollisionTickCaster::DefectTarget(Skill& target) {
    skill->SetTarget(&target);
    StopCast(skill);
}

// ImperInvincibleCollisionCaster

namespace {

/// Returns the first element in the list of the spell, or none if the spell is null.
ElementType FirstElementOf(const InvincibleSpell* spell) {
    return spell ? CollectionExtention::First(spell->elements) : ElementType::none;
}

// Recognises the buff by the type of the caster that created it, so an immunity from another
// source is left in place.
bool IsProtectionOfImper(const Buff& buff) {
    const Emitter* creator = buff.GetCreater();
    return creator && Cast<ImperInvincibleCollisionCaster>(creator->GetCaster());
}

} // namespace

void ImperInvincibleCollisionCaster::Init() {
    CollisionTickCaster::Init();
    casterElement = FirstElementOf(skill->GetNode().GetBelow<InvincibleSpell>());
}

void ImperInvincibleCollisionCaster::StartCast(Skill*) {
    const ProxySkill* body = skill->GetTarget() ? skill->GetTarget()->GetProxy() : nullptr;
    if (!body) return;
    Buff* present = CollectionExtention::First(body->buffHandler->FindAll(IsProtectionOfImper));
    if (present) {
        const Ref<ProcedureSpellHandle> first = CollectionExtention::First(present->buffSpells.affectSpells);
        // The target already has this immunity, so there is no cast, and the bullet isn't killed
        // here.
        if (first && FirstElementOf(Zorvan::Cast<InvincibleSpell>(first->GetSpell())) == casterElement) return;
    }
    // The old buff was looked up before this cast. The removal below therefore can't hit a buff
    // that the cast itself adds.
    CastBegin(true);
    if (present) {
        present->Detach();
        body->buffHandler->Remove(*present);
    }
    if (auto* procedure = skill->As<ProcedureNode>()) procedure->Kill();
}

// BodyCollisonCaster

void BodyCollisonCaster::Attach(Skill* parent) {
    ConditionCaster::Attach(parent);
    const BattleCharacter* carrier = parent ? parent->GetOwner() : nullptr;
    if (!carrier) return;
    if (BodyCollider* collider = carrier->bodyCollider)
        subscriptions.Add(*collider, collider->onBodyHit, {this, &BodyCollisonCaster::HitTarget});
    if (_detachWhenKnockEnd)
        subscriptions.Add(*carrier->proxySkill, carrier->proxySkill->onKnockEnd,
                          {this, &BodyCollisonCaster::DetachParent});
}

void BodyCollisonCaster::DetachParent() {
    if (ProcedureNode* procedure = GetParentProcedure()) procedure->Dead();
}

void BodyCollisonCaster::HitTarget(RaycastHit hit) {
    const ChainGuard guard(isPlaying);
    if (!guard || !hit.collider) return;
    // Without _affectProxy, running into a fighter has no effect at all, and doesn't end the
    // knock-back either.
    if (Skill* target = _affectProxy ? ColliderExtention::GetSkillTarget(*hit.collider) : nullptr) AffectTarget(target);
    if (_affectWall && hit.collider->GetNode().tag == "Wall" && GetParentProcedure())
        AffectTarget(GetParentProcedure()->GetTarget());
}

void BodyCollisonCaster::AffectTarget(Skill* target) {
    const BattleCharacter *owner = GetOwner(), *victim = target ? target->GetOwner() : nullptr;
    if (!owner) return;
    // Nothing clears ignoreTargets, so an opponent who has been affected once stays excluded even
    // after a new Attach.
    if (victim && ColliderExtention::IsBattle(owner->collisionGroup, victim->collisionGroup) &&
        CollectionExtention::AddUnique(ignoreTargets, Ptr(target))) {
        skill->SetTarget(target);
        Cast(true);
    }
    // Also reached if the target is null, isn't an opponent or was affected before. The knock-back
    // then ends without a cast.
    owner->proxySkill->StopKnock();
}

// Replaces the cast of the base class completely, so defectSpells and players play no part. The
// spells take effect at the victim's skillRoot, not at the owner.
void BodyCollisonCaster::Cast(bool) {
    Skill* target = skill->GetTarget();
    if (!target || !target->GetOwner()) return;
    const Node& place = *target->GetOwner()->skillRoot;
    AffectAt(target, place);
    for (ProcedureSpellHandle* handle : ProcedureSpellHandles(procedureSpellList)) {
        Spell* spell = handle->GetSpell();
        const int limit = handle->procedure->GetCount();
        // A limit below 1 means no limit. With a limit of 2, the spell is played while affectCount
        // is 0 or 1, and skipped from then on.
        if (!spell || (limit >= 1 && handle->affectCount >= limit)) continue;
        spell->SetParentProcedure(GetParentProcedure());
        spell->Affect(target, place.GetPosition(), place.GetRotation());
        ++handle->affectCount;
    }
}

} // namespace Zorvan::Game::Earlier

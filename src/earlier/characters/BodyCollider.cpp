/*
 * Reports what a character's shape touches. Walls reach the owner along two paths, physics
 * contacts and blocked kinematic movement, which meet in OnContactEnter. The trigger part turns
 * colliders into the fighters they stand for, raises events and keeps a list of them without
 * duplicates. Init must run first, since wall contacts and trigger events without an owner are
 * ignored.
 */
#include "earlier/characters/BodyCollider.h"

#include "earlier/bodies/ProxySkill.h"
#include "earlier/buildings/Wall.h"
#include "earlier/characters/BattleCharacter.h"
#include "earlier/common/ColliderExtention.h"
#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(BodyCollider, collider, hitTrigger, onBodyHit);
ZORVAN_FIELDS(BodyTrigger, _hitTrigger, onCharacterEnter, onCharacterExit);

void BodyCollider::Init(Character& newOwner) {
    owner = &newOwner;
    if (!collider) collider = Get<Collider>();
    if (auto* movement = Cast<KinematicMovement>(newOwner.GetMovement()))
        movement->onHit.AddListener(this, &BodyCollider::OnHit);
}

bool BodyCollider::HasCollision() const { return collider && collider->IsEnabled(); }

void BodyCollider::SetCollision(bool value) {
    if (collider) collider->SetEnabled(value);
}

Wall* BodyCollider::GetWall(const Collider* other) {
    return other && other->GetNode().tag == "Wall" ? other->Get<Wall>() : nullptr;
}

void BodyCollider::OnHit(RaycastHit hit) {
    if (hit.collider) OnContactEnter(*hit.collider);
    onBodyHit.Invoke(hit);
}

void BodyCollider::OnContactEnter(Collider& other) {
    if (Wall* wall = GetWall(&other); wall && owner) owner->EnterWall(*wall);
}

void BodyCollider::OnContactExit(Collider& other) {
    if (Wall* wall = GetWall(&other); wall && owner) owner->ExitWall(*wall);
}

void BodyTrigger::Init(Character& owner) {
    _owner = &owner;
    // A solid collider on this node is not taken, so _hitTrigger can stay null; CollectOverlaps
    // then does nothing.
    if (Collider* own = Get<Collider>(); !_hitTrigger && own && own->IsTrigger()) _hitTrigger = own;
}

void BodyTrigger::OnTriggerEnter(Collider& other) {
    const Ptr<Skill> target = _owner ? ColliderExtention::GetSkillTarget(other) : nullptr;
    if (!target) return;
    // Listeners run before the list changes, so a newcomer is not in `targets` yet. A repeated
    // entry raises the event again but adds nothing.
    onCharacterEnter.Invoke(target);
    CollectionExtention::AddUnique(targets, target);
}

void BodyTrigger::OnTriggerExit(Collider& other) {
    const Ptr<Skill> target = _owner ? ColliderExtention::GetSkillTarget(other) : nullptr;
    if (!target) return;
    onCharacterExit.Invoke(target);
    // Entries that have become null are dropped here too.
    std::erase_if(targets, [&](const Ptr<Skill>& entry) { return !entry || entry == target; });
}

void BodyTrigger::CollectOverlaps() {
    constexpr std::size_t MostOverlaps = 20;
    if (!_hitTrigger) return;
    std::vector<Ptr<Collider>> overlaps;
    Physics::FindOverlaps(*_hitTrigger, {.layerMask = 1 << Layers::Skill}, overlaps);
    if (overlaps.size() > MostOverlaps) overlaps.resize(MostOverlaps);
    // The owner's own body is skipped, and at most 20 overlaps are examined.
    for (const Collider* other : overlaps)
        if (const Ptr<Skill> target = ColliderExtention::GetSkillTarget(*other);
            target && target->GetOwner() != _owner.Get())
            CollectionExtention::AddUnique(targets, target);
}

} // namespace Zorvan::Game::Earlier

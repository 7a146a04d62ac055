/*
 * Answers contacts between bullets with spells. Hit tests the other bullet in two ways, by side
 * and damage category or by its template, and AffectProcedure casts the spells. Bullets matched by
 * template are also remembered if tickSpan is set, and the task begun in StartAffect casts at them
 * again until Leave or Tick removes them.
 */
#include "earlier/procedures/HitBulletProcedureAffector.h"

#include <algorithm>

#include "earlier/common/ColliderExtention.h"
#include "earlier/damage/Attacker.h"
#include "earlier/procedures/ProcedureNode.h"
#include "earlier/skills/Magic.h"
#include "earlier/spells/Gather.h"
#include "earlier/spells/Spell.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(HitBulletProcedureAffector) {
    ZORVAN_OPTIONAL(_sources, _selectBattle, _damageCategories, _procedureSpells, tickSpan, _fade);
    type.Field("aim", &HitBulletProcedureAffector::aimType);
}

void HitBulletProcedureAffector::Init() {
    ProcedureAffector::Init();
    // An affector that an emitter shares between its bullets has no procedure yet.
    if (Skill* holder = procedure ? procedure.Get() : skill.Get()) InitAllFor(*holder, _procedureSpells);
}

void HitBulletProcedureAffector::StartAffect() {
    ProcedureAffector::StartAffect();
    // A repeated call must not start a second timer. The first tick comes after one full span,
    // since Hit has already cast at the moment of contact.
    if (tickSpan > 0.01f && !hitTask.GetHandle().IsRunning() && GetNode().IsActiveInHierarchy())
        hitTask.InvokeRepeating([this] { Tick(); }, tickSpan, tickSpan);
}

void HitBulletProcedureAffector::Hit(ProcedureNode& other) {
    if (!procedure || !procedure->IsAlive()) return;
    if (IsSelectedOpponent(other)) AffectProcedure(other);
    const ProcedureNode* source = other.GetPrefab();
    if (!source || std::find(_sources.begin(), _sources.end(), source) == _sources.end()) return;
    // Remembered only when Tick will run, as Tick also clears out dead entries.
    if (tickSpan > 0.01f) targetProcedures.emplace_back(&other);
    AffectProcedure(other);
    if (_fade) procedure->Fade();
}

void HitBulletProcedureAffector::Leave(ProcedureNode& other) {
    if (procedure && procedure->IsAlive()) std::erase(targetProcedures, &other);
}

bool HitBulletProcedureAffector::IsSelectedOpponent(const ProcedureNode& other) const {
    // Compare the owners' sides, since a bullet with the tag "Wall" has no side of its own.
    if (!_selectBattle || !ColliderExtention::IsBattle(other.ProcedureNode::GetCollisionGroup(),
                                                       procedure->ProcedureNode::GetCollisionGroup()))
        return false;
    const Attacker* attacker = other.GetAttacker();
    // A bullet without an attacker passes an empty list, but fails any list that names categories.
    return _damageCategories.empty() || std::ranges::any_of(_damageCategories, [&](DamageCategory category) {
               return attacker && attacker->GetDamageCategories().Contains(category);
           });
}

void HitBulletProcedureAffector::AffectProcedure(ProcedureNode& other) {
    if (!procedure) return;
    const Node* place = aimType == AimType::none ? &GetNode() : &procedure->GetNode();
    if (aimType == AimType::focus || aimType == AimType::all) place = &other.GetNode();
    for (Spell* spell : _procedureSpells) {
        if (!spell) continue;
        Magic* magic = spell->GetMagic();
        // A cooling spell is skipped for this contact, not queued. A spell without a Magic has no
        // cooldown to check.
        if (magic && magic->IsCooling()) continue;
        // Set before Affect, so that the cast already knows the touched bullet as its parent.
        spell->SetParentProcedure(&other);
        spell->Affect(procedure->GetTarget(), place->GetPosition(), place->GetRotation());
        if (magic) magic->StartCooldown();
    }
}

void HitBulletProcedureAffector::Tick() {
    // tickSpan is public and may be lowered while the timer runs, so the timer ends itself here.
    if (tickSpan <= 0.01f) return hitTask.Stop();
    std::erase_if(targetProcedures, [](const ProcedureNode* other) { return !other || !other->IsAlive(); });
    // Loops over a copy, because a cast can lead to Leave, which erases from the list.
    for (ProcedureNode* other : std::vector(targetProcedures)) AffectProcedure(*other);
}

} // namespace Zorvan::Game::Earlier

/*
 * Moves the owner in one fixed direction by physics steps, and counts the dashes that may follow
 * each other. Affect starts Rush for the movement and, if more than one dash is allowed,
 * WaitForNextDash for the pause between them. EndRush and EndRow restore what these two changed,
 * whether they finish or OnDisable cuts them short. Two flags connect the parts: attacking lets
 * Attack hit during a rush, and canDash tells Affect and DashControlState whether a dash may
 * start.
 */
#include "earlier/spells/Dash.h"

#include <algorithm>

#include "earlier/bodies/ProxySkill.h"
#include "earlier/bullets/BulletTrail.h"
#include "earlier/characters/BattleCharacterMovement.h"
#include "earlier/characters/BodyCollider.h"
#include "earlier/common/ColliderExtention.h"
#include "earlier/damage/Attacker.h"
#include "earlier/effects/BulletTrailEffectPlayer.h"
#include "earlier/effects/EffectHandler.h"
#include "earlier/heroes/Hero.h"
#include "earlier/procedures/ProcedureNode.h"
#include "earlier/skills/Magic.h"
#include "earlier/spells/Steering.h"
#include "earlier/stats/CharacterPropertyHandler.h"
#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "engine/scene/Time.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(Dash, _dashDistance, _dashSpan, _dashCollision, _collideAttack, _controlDirection,
              _bulletInvincibleStartTime, _bulletInvincibleDuration, _multiDashCount, _multiMinTime, _multiOvertime,
              _dashTrail, _procedureSpells, _emitEffect);

void DashControlState::Construct(Spell& newSpell) {
    constexpr float SecondsToWait = 0.33f;
    ZORVAN_ASSERT(newSpell.Is<Dash>());
    SpellControlState::Construct(newSpell);
    // Set after the base class's Construct, so that this value stands whatever that call stores.
    expireDuration = SecondsToWait;
}

bool DashControlState::CanExecute() const {
    const Dash* dash = Zorvan::Cast<Dash>(spell);
    if (!dash || !dash->canDash) return false;
    // GetControlState returns the same object each time, so finding it in the list means that this
    // dash is already under way.
    if (GetQueue() && std::ranges::count(GetQueue()->currentStateList, this) > 0) return false;
    return SpellControlState::CanExecute();
}

Dash::Dash() : localDamage(MakeRef<Damage>()) {}

Dash::~Dash() = default;

void Dash::Init() {
    Spell::Init();
    if (Magic* magic = skill->GetMagic()) magic->controlSpell = this;
    const BattleCharacter* owner = GetOwner();
    // The listener stays registered between dashes. Attack ignores touches while attacking is
    // false.
    if (_collideAttack && skill->GetAttacker() && owner && owner->bodyTrigger)
        owner->bodyTrigger->onCharacterEnter.AddListener(this, &Dash::Attack);

    for (Spell* spell : _procedureSpells)
        if (spell && spell->InitFor(*skill)) spell->InitSub();
    // A copy, so that adding and removing spells leaves _procedureSpells as it was. Spells added
    // before Init are lost here.
    localProcedureSpellList = _procedureSpells;

    // The count is read from this node at each use, so a change also affects a row of dashes that
    // has already begun.
    multiDashCountNode->Set(_multiDashCount);
    if (skill->propertyHandler) skill->propertyHandler->SetItem("multiDashCount", multiDashCountNode);
}

void Dash::Attach(Skill* parent) {
    Spell::Attach(parent);
    if (const Hero* hero = parent ? parent->GetHero() : nullptr; hero && !_dashTrail)
        _dashTrail = hero->dashTrailEffect;
    if (_dashTrail && _dashTrail->bulletTrail) _dashTrail->bulletTrail->trailLength = _dashDistance * 2;
}

SkillControlState* Dash::GetControlState() {
    if (!dashControlState) {
        dashControlState = NewOwned<DashControlState>(this);
        dashControlState->Construct(*this);
    }
    return dashControlState;
}

void Dash::AddProcedureSpells(const std::vector<Ptr<Spell>>& spells) {
    for (Spell* spell : spells)
        if (spell && spell->affection.type != SpellProcedureType::skill) localProcedureSpellList.emplace_back(spell);
}

void Dash::RemoveProcedureSpells(const std::vector<Ptr<Spell>>& spells) {
    // Removes every entry of the spell, even if it was added twice or came from _procedureSpells.
    for (const Ptr<Spell>& spell : spells) std::erase(localProcedureSpellList, spell);
}

void Dash::Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3) {
    const BattleCharacter* owner = GetOwner();
    if (!canDash || !owner) return;

    const Vec2 direction = _controlDirection ? GetSteeredDirection(*owner) : owner->GetSkillDirection();
    if (_dashTrail) {
        _dashTrail->SetVisible(true);
        _dashTrail->Play(Vec3(-direction, 0), rotation);
    }
    // A distance of 3 in 0.05 seconds gives a speed of 60.
    rushTask.Start(Rush(direction, _dashDistance / _dashSpan));

    dashInputTime = 0;
    ++currentDash;
    // With a count of 3, the first two dashes wait for a successor, and the third ends the row. A
    // single dash starts its cooldown at once and leaves canDash true.
    if (GetMultiDashCount() > 1) {
        canDash = false;
        multiTimerTask.Start(WaitForNextDash());
    } else {
        if (Magic* magic = skill->GetMagic()) magic->StartCooldown();
        currentDash = 0;
    }

    // Loops over a copy, because a played spell may add or remove procedure spells.
    for (Spell* spell : std::vector(localProcedureSpellList))
        if (spell) spell->Affect(target);
    ProcedureNode::PlayEffect(_emitEffect, position, rotation);
}

Routine Dash::Rush(Vec2 direction, float speed) {
    constexpr float RoundingSlack = 0.0001f;
    // Relies on Affect having checked that there is an owner.
    const Ptr<BattleCharacterMovement> movement = GetOwner()->movement;
    attacking = true;
    if (movement) movement->EnableCollision(_dashCollision);
    // The slack absorbs rounding in the summed time. With steps of 0.02 and a span of 0.06, a sum
    // just below 0.06 after three steps would otherwise cause a fourth.
    for (float rushTime = 0; rushTime < _dashSpan - RoundingSlack; rushTime += Time::StepLength) {
        const float sinceStart = rushTime - _bulletInvincibleStartTime;
        // With a start of 0.02 and a duration of 0.1, the owner is invincible at times between
        // 0.02 and 0.12.
        if (_bulletInvincibleDuration > 0.01f) SetInvincible(sinceStart > 0 && sinceStart < _bulletInvincibleDuration);
        // Use the fixed step length here: the first step runs in a frame, whose length must not change the distance.
        if (movement) movement->MoveDelta(direction, speed * Time::StepLength);
        co_await NextPhysicsStep();
    }
    EndRush();
}

void Dash::EndRush() {
    if (const BattleCharacter* owner = GetOwner(); owner && owner->movement) owner->movement->EnableCollision(true);
    SetInvincible(false);
    if (dashControlState) dashControlState->Detach();
    if (_dashTrail) {
        _dashTrail->Stop();
        _dashTrail->SetVisible(false);
    }
    attacking = false;
}

Routine Dash::WaitForNextDash() {
    // Affect sets dashInputTime back to 0 at each dash, so both limits count from the latest one.
    // With the default times, the next dash is possible after 0.1 seconds, and the row ends after
    // 0.5 without one.
    while (currentDash < GetMultiDashCount() && dashInputTime < _multiOvertime) {
        dashInputTime += Time::GetDelta();
        if (dashInputTime > _multiMinTime) canDash = true;
        co_await NextFrame();
    }
    EndRow();
}

void Dash::EndRow() {
    if (Magic* magic = skill->GetMagic()) magic->StartCooldown();
    currentDash = 0;
    // Needed because the last dash of a row ends the loop before canDash has been set again.
    canDash = true;
    if (dashControlState) dashControlState->Detach();
}

void Dash::OnDisable() {
    // Tasks that are stopped don't reach their own clean-up, so it is done here. Both checks must
    // come before Stop, while the tasks still count as running.
    if (rushTask.IsRunning()) EndRush();
    if (multiTimerTask.IsRunning()) EndRow();
    rushTask.Stop();
    multiTimerTask.Stop();
}

void Dash::SetInvincible(bool value) {
    if (!heroProp || !GetHero()) return;
    // Adds and removes the same property object, so other sources of invincibility keep theirs.
    if (value)
        heroProp->globalInvincible->AddProperty(*bulletInvincible);
    else
        heroProp->globalInvincible->RemoveProperty(*bulletInvincible);
    heroProp->globalInvincible->Apply();
}

void Dash::OnTriggerEnter(Collider& other) { Attack(ColliderExtention::FindOpponent(other, GetOwner())); }

void Dash::Attack(Skill* target) {
    if (!attacking || !target) return;
    const BattleCharacter *owner = GetOwner(), *victim = target->GetOwner();
    if (!owner || !victim || !ColliderExtention::IsBattle(victim->collisionGroup, owner->collisionGroup)) return;
    Attacker *builder = skill->GetAttacker(), *attacker = GetAttacker();
    if (!builder || !attacker) return;

    // Cleared before the damage is dealt, so that a touch caused by the hit can't deal it twice.
    // The returns above leave it set, so touching an ally doesn't use up the hit.
    attacking = false;
    localDamage->aimTarget = target;
    localDamage->skill = skill;
    builder->BuildDamage(*localDamage);
    attacker->Attack(target, *localDamage);
    localDamage->Finish();
}

} // namespace Zorvan::Game::Earlier

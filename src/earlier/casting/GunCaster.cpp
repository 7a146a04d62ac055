/*
 * Fires shots from a routine that starts with CastBegin and ends after CastEnd, on release or
 * through a timer. CastBegin starts Shoot directly, or through WaitForGuard if an earlier series
 * is still running, and sets the timer if stopDelay asks for one. The flag shooting connects these
 * parts: CastEnd clears it, and Shoot tests it only between rounds, so a batch that has begun
 * continues after CastEnd. AutoStop calls CastEnd with use set to false, which is what plays the
 * end spells.
 */
#include "earlier/casting/GunCaster.h"

#include "earlier/bodies/ProxySkill.h"
#include "earlier/casting/BorrowStat.h"
#include "earlier/casting/CasterRotateMovement.h"
#include "earlier/characters/BattleCharacter.h"
#include "earlier/common/Rhythm.h"
#include "earlier/damage/Attacker.h"
#include "earlier/spells/Spell.h"
#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "framework/basics/NumberExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(GunCaster, _autoStart, autoStop, endSpells, _autoStopSkill, _batchShoot, _maxShoot, _batchSpan,
              _attackSpan);

void GunCaster::Init() {
    AimCaster::Init();
    rotator = Get<CasterRotateMovement>();
    BuildEquation();
}

void GunCaster::BuildEquation() {
    PropertyHandler* table = GetStatTable();
    // For a caster created by an emitter, its own autoStop and _maxShoot are not written to the
    // nodes.
    if (GetCreatingEmitter()) {
        BorrowStat(table, "stopDelay", stopDelay);
        BorrowStat(table, "maxShoot", maxShootNode);
        return;
    }
    stopDelay->Set(autoStop);
    maxShootNode->Set(_maxShoot);
    batchShoot->Set(_batchShoot);
    batchSpan->Set(_batchSpan);
    if (!table) return;
    table->SetItem("stopDelay", stopDelay);
    table->SetItem("maxShoot", maxShootNode);
    table->SetItem("batchShoot", batchShoot);
    table->SetItem("batchSpan", batchSpan);
}

void GunCaster::Attach(Skill* parent) {
    AimCaster::Attach(parent);
    if (_autoStart) StartCast(skill);
}

void GunCaster::DetachAll() {
    // CastEnd(true) returns early while autoStopTask is running, so the routines are stopped
    // before it is called.
    StopAllRoutines();
    // The end spells play only if "use" is false.
    if (shooting) CastEnd(true);
    AimCaster::DetachAll();
}

std::string GunCaster::GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) {
    // A template is never initialised, so its stopDelay is still 0.
    if (name == "stopDelay") return NumberExtention::ToText(skill ? stopDelay->GetFloat() : autoStop);
    return AimCaster::GetAttribute(stream, name, index, quality);
}

void GunCaster::CastBegin(bool use) {
    // An idle gun starts its shots at once, and one whose earlier series is still running gets a
    // single waiting routine. A gun that is already shooting starts no further series and goes on
    // to the cooldown and mana below.
    if (!shooting && (!guardedRun.IsRunning() || ignoreGuard)) {
        StartRotator();
        StartGuardedRun();
    } else if (!shooting && !shootGuardCoroutine.IsRunning()) {
        StartRoutine(shootGuardCoroutine, WaitForGuard());
    }
    shooting = true;
    // A repeated call while the timer is running does not restart it, so the limit counts from the
    // call that set it.
    if (const float delay = stopDelay->GetFloat(); delay > 0.01f && !autoStopTask.IsRunning())
        autoStopTask = ComponentExtension::Invoke(
            *this, [this] { AutoStop(); }, delay);
    AnnounceBegin(use);
    StartCooldown();
    ManaCost(use);
}

void GunCaster::StartRotator() {
    if (!rotator || !rotator->castAutoStart) return;
    if (GetNode().GetParent() && GetAimType() == AimType::none) rotator->startAngle = GetAimAngle();
    rotator->Reset();
    rotator->SetEnabled(true);
}

void GunCaster::StartGuardedRun() {
    ZORVAN_ASSERT(ignoreGuard || !guardedRun.IsRunning());
    shooting = true;
    StartRoutine(guardedRun, Shoot());
}

void GunCaster::StartShoot() {
    shooting = true;
    StartRoutine(Shoot());
}

Routine GunCaster::WaitForGuard() {
    while (guardedRun.IsRunning()) co_await NextFrame();
    StartGuardedRun();
}

float GunCaster::GetAttackSpan() {
    if (const Attacker* attacker = GetAttacker()) _attackSpan = attacker->GetAttackSpan();
    return _attackSpan;
}

Routine GunCaster::Shoot() {
    // These values hold for the whole series, while the span between rounds is read again each
    // time.
    const int batch = batchShoot->GetInt(), limit = maxShootNode->GetInt();
    const float pause = batchSpan->GetFloat();
    Rhythm rhythm;
    for (int count = 1; shooting; ++count) {
        // Batches ignore the shot limit. Three shots with a pause of 0.1 and an attack span of 1
        // come at 0, 0.1 and 0.2, and the next batch begins at 1.3, because the pause also follows
        // the last shot.
        if (batch > 1 && pause > 0.01f) {
            for (int shot = 0; shot < batch; ++shot) {
                Cast(false);
                co_await rhythm.Next(pause);
            }
        } else if (limit == 0 || count < limit) {
            // The count starts at 1 and must stay below the limit, so a limit of 4 gives 3 shots.
            // After that the loop only waits until shooting is cleared.
            Cast(false);
        }
        co_await rhythm.Next(GetAttackSpan());
    }
}

void GunCaster::CastEnd(bool use) {
    // Releasing the button during a timed cast changes nothing here. AutoStop gets past this check
    // because it passes false.
    if (use && autoStopTask.IsRunning()) return;
    shootGuardCoroutine.Stop();
    if (rotator && rotator->castAutoStart) rotator->SetEnabled(false);
    shooting = false;
    if (!use) {
        // The loop runs over a copy, so it stays valid even if casting a spell changes endSpells.
        for (Spell* spell : std::vector(endSpells))
            if (spell) CastEndSpell(*spell);
    }
    AnnounceEnd(use);
}

void GunCaster::CastEndSpell(Spell& spell) {
    if (spell.affection.rate < 100 && !NumberExtention::RandPercent(spell.affection.rate)) return;
    if (Caster* own = spell.overrideCaster ? spell.GetCaster() : nullptr) {
        own->SetSpellPivot(&GetNode());
        return own->StartCast(skill);
    }
    Skill* target = skill->GetTarget();
    const BattleCharacter* victim = target ? target->GetOwner() : nullptr;
    // Without a target, or if the target has no owner, the spell takes effect at this node.
    const Node& place = victim ? *victim->skillRoot : GetNode();
    spell.Affect(target, place.GetPosition(), place.GetRotation());
}

void GunCaster::AutoStop() {
    CastEnd(false);
    ProxySkill* body = GetProxy();
    if (!body) return;
    // If the button was released during the shooting, onCancelSkill has not been raised for it yet.
    body->onCancelSkill.Invoke(skill);
    if (_autoStopSkill) body->Finish();
}

} // namespace Zorvan::Game::Earlier

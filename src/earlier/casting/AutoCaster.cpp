/*
 * Fires a spell repeatedly from a coroutine. Attach, Reset and StartCast all lead to
 * ImmediateCast, which either plays the spell once or starts Shoot through Play. Shoot waits for
 * the battle and castDelay, then alternates between ShootVolley, which picks the targets, and a
 * pause of one span. The stats live in shared property nodes that Init sets up: a caster on a
 * bullet borrows them from the skill that fired it, and other casters publish their own in the
 * stat table.
 */
#include "earlier/casting/AutoCaster.h"

#include "earlier/bodies/ProxySkill.h"
#include "earlier/casting/BorrowStat.h"
#include "earlier/casting/CasterTargetCollector.h"
#include "earlier/characters/BattleCharacter.h"
#include "earlier/common/Rhythm.h"
#include "earlier/emitters/Emitter.h"
#include "earlier/items/Item.h"
#include "earlier/procedures/ProcedureNode.h"
#include "earlier/stats/CharacterPropertyHandler.h"
#include "earlier/triggers/ConditionCaster.h"
#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"
#include "framework/basics/TransformExtention.h"
#include "framework/movement/RotationMovement.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(AutoCaster, _castSpan, castDelay, _autoStop, _attackSpeedScale, _maxCast, _pauseEmitCount, playCaster,
              _extraPlayCasters, _inheritProcedureSpell, _battleCastOnly, _aim, _spellPivot, _followPivot);

std::vector<Ptr<ConditionCaster>> AutoCaster::GetPlayCasters() const {
    std::vector<Ptr<ConditionCaster>> casters = _extraPlayCasters;
    casters.insert(casters.begin(), playCaster);
    std::erase(casters, nullptr);
    return casters;
}

// Caster::Init sets the authored spell first, so that a tick spell found below replaces it. The
// ConditionCasters are connected only if there is an item, because they are attached through its
// onAttach event.
void AutoCaster::Init() {
    Caster::Init();
    if (Item* item = GetItem()) {
        for (ConditionCaster* caster : GetPlayCasters()) {
            caster->InitFor(*item);
            caster->players.emplace_back(this);
            item->onAttach.AddListener(static_cast<SkillComponent*>(caster), &SkillComponent::Attach);
        }
    }
    SetSpellPivot(_spellPivot);
    // This must run before BuildEquation. Once maxCastNode is borrowed, setting affectCount on it
    // would change the stat in the creator's table.
    if (const Emitter* creator = GetCreatingEmitter()) TakeTickSpell(*creator);
    BuildEquation();
}

void AutoCaster::TakeTickSpell(const Emitter& creator) {
    const ProcedureSpells* offered = creator.GetProcedureSpells();
    if (!offered) return;
    // The loop does not stop at the first match, so the last tick spell wins.
    for (const ProcedureSpell* each : *offered) {
        Spell* spell = each->spell;
        if (!spell || spell->affection.type != SpellProcedureType::tick) continue;
        SetSpell(spell);
        if (spell->affection.affectCount > 0) maxCastNode->Set(spell->affection.affectCount);
    }
}

void AutoCaster::BuildEquation() {
    localCastSpeed = 1 / _castSpan;
    PropertyHandler* table = GetStatTable();
    // The nodes themselves are shared here, not their values. _maxCast, _attackSpeedScale and
    // _pauseEmitCount are not applied in this case, and a stat that the table lacks keeps this
    // caster's own node.
    if (GetCreatingEmitter()) {
        BorrowStat(table, "maxCast", maxCastNode);
        BorrowStat(table, "attackSpeedScale", attackSpeedScaleNode);
        return;
    }
    maxCastNode->Set(_maxCast);
    attackSpeedScaleNode->Set(_attackSpeedScale);
    pauseEmitCount = _pauseEmitCount;
    if (!table) return;
    table->SetItem("maxCast", maxCastNode);
    table->SetItem("attackSpeedScale", attackSpeedScaleNode);
    table->SetItem("rotateSpeed", rotateSpeedNode);
}

void AutoCaster::Attach(Skill* parent) {
    Caster::Attach(parent);
    isRemoved = false;
    ImmediateCast();
}

void AutoCaster::DetachAll() {
    isRemoved = true;
    Caster::DetachAll();
    // Null is passed because StopCast returns early for a ProxySkill, and the shooting has to end
    // here.
    StopCast(nullptr);
    for (ConditionCaster* caster : GetPlayCasters()) caster->DetachAll();
}

void AutoCaster::Reset() {
    if (isRemoved) return;
    if (IsCasting()) StopCast(skill);
    ImmediateCast();
}

std::string AutoCaster::GetAttribute(DescriptionStream*, std::string_view name, int, ItemQuality) {
    return name == "castDelay" ? castDelay.ToString() : NumberExtention::ToText(_castSpan);
}

void AutoCaster::StartCast(Skill* user) {
    if (!user || !user->Is<ProcedureNode>()) return;
    // Without collectors, focus and all move the pivot to the victim's skillRoot, or to the user's
    // node if there is no victim. With skill it is always the user's node, and with last and none
    // the pivot stays where it is.
    const bool seeks = _aim == AimType::focus || _aim == AimType::all;
    if (collectors.empty() && (seeks || _aim == AimType::skill)) {
        const BattleCharacter* victim = seeks && user->GetTarget() ? user->GetTarget()->GetOwner() : nullptr;
        SetSpellPivot(victim ? victim->skillRoot.Get() : &user->GetNode());
    }
    ImmediateCast();
}

void AutoCaster::StopCast(Skill* user) {
    if (user && user->Is<ProxySkill>()) return;
    shootCoroutine.Stop();
    DefectSpell(nullptr);
}

void AutoCaster::ImmediateCast() {
    if (_inheritProcedureSpell) InheritProcedureSpells();
    StopCast(skill);
    if (_castSpan < 0.01f && castDelay.GetLow() < 0.01f)
        AffectAt(GetNextAimTarget(), GetSpellPivot());
    else
        Play();
    ApplyRotateSpeed();
}

void AutoCaster::Play() {
    if (!IsCasting()) StartRoutine(shootCoroutine, Shoot());
}

void AutoCaster::InheritProcedureSpells() const {
    const Emitter* creator = GetCreatingEmitter();
    const Emitter* own = Zorvan::Cast<Emitter>(GetSpell());
    if (creator && own && creator->GetProcedureSpells() && own->GetProcedureSpells())
        CollectionExtention::AddUniqueRange(*own->GetProcedureSpells(), *creator->GetProcedureSpells());
}

void AutoCaster::ApplyRotateSpeed() {
    RotationMovement* rotation = Get<RotationMovement>();
    if (!rotation) return;
    // The authored scale is kept so that repeated casts do not compound the bonus. With a scale of
    // 2 and a rotateSpeed of 50, every call gives 3.
    if (!authoredRotateScale) authoredRotateScale = rotation->speedScale;
    rotation->speedScale = *authoredRotateScale * (1 + rotateSpeedNode->GetFloat() / 100);
}

float AutoCaster::GetVolleySpan() const {
    const ProxySkill* body = GetProxy();
    const HeroPropertyHandler* hero = body ? body->GetHeroPropertyHandler() : nullptr;
    // With a _castSpan of 0.5, localCastSpeed is 2. An attack speed of 50 at a scale of 40 gives a
    // bonus of 20, so 2.4 volleys per second and a span of about 0.42 seconds.
    const float bonus = hero ? hero->attackSpeed->GetFloat() * attackSpeedScaleNode->GetFloat() / 100 : 0;
    return 1 / (localCastSpeed * (bonus + 100) / 100);
}

bool AutoCaster::IsHeldBack() {
    // With a positive pauseEmitCount, each call recomputes _paused and so overrides a value set
    // through Pause.
    if (Spell* spell = GetSpell(); spell && pauseEmitCount > 0) _paused = spell->GetEmissionCount() >= pauseEmitCount;
    return _paused;
}

Routine AutoCaster::Shoot() {
    while (_battleCastOnly && !IsInBattle()) co_await NextFrame();
    // The pivot is read before castDelay. Without _followPivot, movement during the delay does not
    // shift the volleys.
    Vec3 position = GetSpellPivot().GetPosition();
    Quat rotation = GetSpellPivot().GetRotation();
    co_await Seconds(castDelay.Get());

    // Both values are read once, so changed stats take effect only when the shooting restarts.
    const int maxCast = maxCastNode->GetInt();
    const float span = GetVolleySpan();
    std::size_t targetIndex = 0;
    float castTime = 0;
    Rhythm rhythm;
    for (int count = 1;; ++count) {
        if (IsHeldBack()) {
            while (IsHeldBack()) co_await NextFrame();
            rhythm = {}; // volleys that were due during the pause are not fired later
        }
        if (_followPivot) {
            position = GetSpellPivot().GetPosition();
            rotation = GetSpellPivot().GetRotation();
        }
        ShootVolley(position, rotation, targetIndex);
        castTime += span;
        // The count starts at 1, so a maxCast of 0 never matches. With a span of 0.5 and an
        // _autoStop of 1, castTime reaches 0.5, 1 and 1.5, and the shooting ends right after the
        // third volley.
        if (playCaster || (_autoStop > 0.01f && castTime > _autoStop) || count == maxCast) co_return;
        co_await rhythm.Next(span);
    }
}

void AutoCaster::ShootVolley(Vec3 position, const Quat& rotation, std::size_t& targetIndex) {
    Spell* spell = GetSpell();
    if (!spell) return;
    if (collectors.empty()) return spell->Affect(GetNextAimTarget(), position, rotation);
    if (_aim == AimType::none) return;
    for (CasterTargetCollector* collector : collectors) {
        if (!collector) continue;
        const std::vector<Ptr<Skill>> targets = collector->GetTargets();
        if (targets.empty()) {
            spell->Affect(nullptr, position, rotation);
        } else if (_aim == AimType::all) {
            for (Skill* target : targets)
                if (target) ShootAt(position, *target);
        } else if (_aim == AimType::focus) {
            ShootAt(position, *targets.front());
        } else if (_aim == AimType::last) {
            // The index carries over between volleys and collectors. One collector with three
            // targets is served in the order 0, 1, 2, 0, and a list that has shrunk below the
            // index starts again at 0.
            if (targetIndex >= targets.size()) targetIndex = 0;
            ShootAt(position, *targets[targetIndex++]);
        }
    }
}

void AutoCaster::ShootAt(Vec3 position, Skill& target) const {
    const Vec2 way(target.GetNode().GetPosition() - position);
    if (Spell* spell = GetSpell()) spell->Affect(&target, position, TransformExtention::Rotation2D(way));
}

} // namespace Zorvan::Game::Earlier

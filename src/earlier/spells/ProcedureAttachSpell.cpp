/*
 * These spells change a bullet, area or buff that is already in play. Two of them act on the
 * procedure behind the stored damage, or else on the one that holds the spell. The other two learn
 * of their procedures through the spell of the parent skill, so Attach has to run before their
 * Affect can do anything. One of these asks that spell for its emissions at each play, while the
 * other listens and remembers the latest one.
 */
#include "earlier/spells/ProcedureAttachSpell.h"

#include <algorithm>

#include "earlier/affixes/PropertyAffix.h"
#include "earlier/buffs/Buff.h"
#include "earlier/casting/Caster.h"
#include "earlier/effects/EffectHandler.h"
#include "earlier/emitters/Emitter.h"
#include "earlier/procedures/ProcedureAffector.h"
#include "earlier/spells/Gather.h"
#include "engine/animation/AnimationClip.h"
#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "framework/basics/CollectionExtention.h"
#include "framework/basics/NumberExtention.h"
#include "game/screens/AnimationEffect.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(ProcedureAttachSpell, _spells, _propertyAffixes, _functionAffixes, _casters, _affectorSources, _animation,
              _immediateCast, _immediateCastAim);
ZORVAN_REGISTER(ProcedureHitSpell);
ZORVAN_FIELDS(EmissionProcedureSpell, cooldown, _procedureAttack, _overrideHitEffect);
ZORVAN_FIELDS(LifeDurationSpell, _duration, _maxDuration);

ProcedureTargetSpell::ProcedureTargetSpell() = default;

ProcedureTargetSpell::~ProcedureTargetSpell() = default;

Damage* ProcedureTargetSpell::GetDamage() const { return _damage; }

void ProcedureTargetSpell::SetDamage(Damage* value) { _damage = value; }

// Null if there is no damage, and also if the damage comes from a skill that isn't a procedure.
ProcedureNode* ProcedureTargetSpell::GetDamageProcedure() const {
    return _damage ? Zorvan::Cast<ProcedureNode>(_damage->skill) : nullptr;
}

void ProcedureAttachSpell::Init() {
    Spell::Init();
    // This must come before the InitAllFor calls, since one of them runs over the gathered list.
    // GatherWith drops null entries, so later loops over this list need no null check, unlike
    // those over the content lists.
    localPropertyAffixList = GatherWith(GetNode(), _propertyAffixes);
    InitAllFor(*skill, _spells);
    InitAllFor(*skill, localPropertyAffixList);
    InitAllFor(*skill, _functionAffixes);
    InitAllFor(*skill, _casters);
}

bool ProcedureAttachSpell::AddProperty(std::string_view, Property& property) {
    return CollectionExtention::AddUnique(localPropertyList, Ref<Property>(&property));
}

void ProcedureAttachSpell::Affect(Skill*, Vec3, const Quat&, Vec3) {
    ProcedureNode* procedure = GetDamageProcedure() ? GetDamageProcedure() : GetParentProcedure();
    if (!procedure) return;
    // A buff takes only the spells, property affixes and casters. Stored properties, function
    // affixes, affectors, the animation and _immediateCast have no effect on it.
    if (Buff* buff = procedure->As<Buff>()) {
        AttachToBuff(*buff);
        return;
    }

    for (Spell* spell : _spells)
        if (spell) AttachSpell(*procedure, *spell);
    AttachAffixes(*procedure);
    for (Caster* caster : _casters)
        if (caster) caster->Attach(procedure);
    for (const ProcedureAffector* source : _affectorSources)
        if (source) AttachAffector(*procedure, *source);
    if (AnimationEffect* effect = _animation ? procedure->GetNode().GetBelow<AnimationEffect>(false) : nullptr)
        effect->SetAnimation(_animation);
}

void ProcedureAttachSpell::AttachToBuff(Buff& buff) const {
    for (Spell* spell : _spells)
        if (spell && !buff.GetProcedureSpell(spell)) buff.AddProcedureSpell(*spell);
    for (PropertyAffix* affix : localPropertyAffixList) buff.AddPropertyAffix(*affix);
    for (Caster* caster : _casters)
        if (caster) buff.AddProcedureCaster(*caster);
}

void ProcedureAttachSpell::AttachSpell(ProcedureNode& procedure, Spell& spell) const {
    // If the procedure already has this spell, its handle is reused, so playing the attach spell
    // twice doesn't add the spell twice. The affection is reset only when the spell is added, but
    // the immediate cast happens each time.
    Ref<ProcedureSpellHandle> handle = procedure.GetProcedureSpell(&spell);
    if (!handle) {
        spell.affection.Reset();
        handle = procedure.AddProcedureSpell(spell);
    }
    if (!_immediateCast) return;
    if (_immediateCastAim == AimType::all) {
        for (Skill* target : procedure.GetAffectTargets()) procedure.Cast(*handle, target);
    } else {
        // "focus" needs the stored damage to know who was hit. Without it, the spell is cast with
        // a null target.
        const bool aimsAtHit = _immediateCastAim == AimType::focus && GetDamage();
        procedure.Cast(*handle, aimsAtHit ? GetDamage()->target.Get() : nullptr);
    }
}

void ProcedureAttachSpell::AttachAffixes(ProcedureNode& procedure) const {
    for (PropertyAffix* affix : localPropertyAffixList)
        if (Property* property = affix->GetProperty()) procedure.AddProperty(*property);
    for (Property* property : localPropertyList) procedure.AddProperty(*property);
    for (FunctionAffix* affix : _functionAffixes)
        if (affix) affix->Attach(&procedure);
}

void ProcedureAttachSpell::AttachAffector(ProcedureNode& procedure, const ProcedureAffector& source) const {
    // The copy needs its skill before Init, and StartAffect comes last. Nothing checks for an
    // earlier copy, so each play on the same procedure adds another.
    ProcedureAffector& affector = Instantiate(source, &procedure.GetNode());
    affector.skill = skill;
    procedure.AddAffector(affector);
    affector.Init();
    affector.StartAffect();
}

void ProcedureHitSpell::Affect(Skill*, Vec3, const Quat&, Vec3) {
    // The parent procedure is used only if there is no damage at all. Damage from a skill that
    // isn't a procedure leads to no hit.
    if (ProcedureNode* procedure = GetDamage() ? GetDamageProcedure() : GetParentProcedure()) procedure->HitAttack();
}

void EmissionProcedureSpell::Attach(Skill* parent) {
    Spell::Attach(parent);
    targetSpell = parent ? parent->spell : nullptr;
}

std::string EmissionProcedureSpell::GetAttribute(DescriptionStream* stream, std::string_view name, int index,
                                                 ItemQuality quality) {
    return name == "cooldown" ? NumberExtention::ToText(cooldown) : Spell::GetAttribute(stream, name, index, quality);
}

void EmissionProcedureSpell::Affect(Skill* target, Vec3, const Quat&, Vec3) {
    TrackEmissions();
    const double now = Time::GetNow();
    // Picks the first bullet whose wait is over, so one call makes at most one bullet hit. With a
    // wait of 2 and a last hit at 10, the test at 11.5 is 2 < 1.5 and fails, while at 12.5 it is 2
    // < 2.5 and passes. A new entry has 0 for both values and is ready as soon as the game time is
    // above 0.
    const auto ready = std::ranges::find_if(
        targetEmissions, [now](const Emission& emission) { return emission.nextCooldown < now - emission.affectTime; });
    if (ready == targetEmissions.end()) return;
    ready->affectTime = now;
    ready->nextCooldown = cooldown.Get();

    ProcedureNode& procedure = *ready->procedure;
    procedure.Hit(target, _overrideHitEffect);
    if (_procedureAttack) procedure.Attack(target);
}

void EmissionProcedureSpell::TrackEmissions() {
    // Dropping ended bullets comes first, even without a targetSpell, because Affect dereferences
    // the procedure of the entry it picks.
    std::erase_if(targetEmissions,
                  [](const Emission& emission) { return !emission.procedure || !emission.procedure->IsAlive(); });
    if (!targetSpell) return;
    // Skip bullets that are fading. They would be removed and added again each time, and so never have a cooldown.
    for (const Ptr<ProcedureNode>& procedure : targetSpell->GetEmissions())
        if (procedure->IsAlive() && std::ranges::count(targetEmissions, procedure, &Emission::procedure) == 0)
            targetEmissions.push_back({procedure});
}

void LifeDurationSpell::Attach(Skill* parent) {
    Spell::Attach(parent);
    // Only an Emitter reports emissions. With any other parent spell no listener is added.
    if (Emitter* emitter = parent ? Zorvan::Cast<Emitter>(parent->spell) : nullptr)
        emitter->onEmit.AddListener(this, &LifeDurationSpell::NoteEmission);
}

std::string LifeDurationSpell::GetAttribute(DescriptionStream* stream, std::string_view name, int index,
                                            ItemQuality quality) {
    if (name == "duration") return NumberExtention::ToText(_duration);
    if (name == "maxDuration") return NumberExtention::ToText(_maxDuration);
    return Spell::GetAttribute(stream, name, index, quality);
}

void LifeDurationSpell::Affect(Skill*, Vec3, const Quat&, Vec3) {
    // The limit decides whether to extend, but doesn't cap the result. With a limit of 5 and a
    // _duration of 3, a procedure of 4 seconds still gets the full 3, and one of 5 gets nothing.
    // Limits below 0.01 count as none.
    if (!targetProcedure || (_maxDuration >= 0.01f && targetProcedure->GetDuration() >= _maxDuration)) return;
    targetProcedure->AddLifeDuration(_duration);
}

} // namespace Zorvan::Game::Earlier

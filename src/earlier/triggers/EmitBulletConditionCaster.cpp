/*
 * Counts what the watched emitters emit and plays this caster's spell when the count reaches
 * bulletCount. Attach chooses what to subscribe to, and the events lead to CountBullet, which
 * filters the bullet, stores it with its target and damage, and calls Cast. Cast draws against the
 * spell's rate and leaves the choice of place to AffectForBullet. Init has to run before bullets
 * arrive, since it prepares ownEmitter and the hashed tags.
 */
#include "earlier/triggers/EmitBulletConditionCaster.h"

#include <algorithm>

#include "earlier/bodies/ProxySkill.h"
#include "earlier/characters/BattleCharacter.h"
#include "earlier/damage/Attacker.h"
#include "earlier/emitters/BulletEmitter.h"
#include "earlier/groups/SkillGroup.h"
#include "earlier/items/Item.h"
#include "earlier/items/ItemSource.h"
#include "earlier/procedures/ProcedureNode.h"
#include "earlier/skills/ChainGuard.h"
#include "earlier/skills/Magic.h"
#include "engine/core/Describe.h"
#include "framework/animation/NameHash.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(EmitBulletConditionCaster, bulletCount, _procedureSources, _procedureCategories, _procedureTages, _invert,
              _requireTarget, _attach, _attachEmitter, _attachOwner, _attachGroup, _extraGroups, _aim, _snapBullet,
              _useMagic);

void EmitBulletConditionCaster::Init() {
    ConditionCaster::Init();
    ownEmitter = Zorvan::Cast<Emitter>(GetSpell());
    for (const std::string& tag : _procedureTages)
        CollectionExtention::AddUnique(procedureTageHashList, NameHash::Get(tag));
}

void EmitBulletConditionCaster::Attach(Skill* parent) {
    if (_attachEmitter) {
        AttachEmitter(*_attachEmitter);
    } else if (_attachOwner) {
        if (ProxySkill* body = GetProxy())
            subscriptions.Add(*body, body->onEmitBullet, {this, &EmitBulletConditionCaster::CountBullet});
    } else if (_attachGroup) {
        AttachGroup(_attach.groupId);
        for (const SkillGroupId extra : _extraGroups) AttachGroup(extra);
    } else {
        for (Spell* spell : FindWatchedSpells(parent))
            if (auto* emitter = Zorvan::Cast<Emitter>(spell)) AttachEmitter(*emitter);
    }
}

std::vector<Spell*> EmitBulletConditionCaster::FindWatchedSpells(Skill* parent) const {
    const ItemSource* source = skill->GetSource();
    if (source && source->group == ItemSourceGroup::rune) return _attach.GetAllSpells(skill);
    if (_attach.IsMultiValid()) return _attach.GetAttachSpells(skill);
    // Without a valid _attach, the spell of `parent` is watched. The single entry is null if that
    // spell isn't a BulletEmitter, and Attach then subscribes to nothing.
    return {Zorvan::Cast<BulletEmitter>(_attach.GetSpell(_attach.IsValid() ? _attach.GetAttach(skill) : parent))};
}

void EmitBulletConditionCaster::AttachGroup(SkillGroupId groupId) {
    if (SkillGroup* group = GetOwner() && groupId != SkillGroupId::none ? GetOwner()->GetSkillGroup(groupId) : nullptr)
        subscriptions.Add(*group, group->onEmit, {this, &EmitBulletConditionCaster::CountBullet});
}

void EmitBulletConditionCaster::AttachEmitter(Emitter& emitter) {
    subscriptions.Add(emitter, emitter.onEmit, {this, &EmitBulletConditionCaster::CountBullet});
    if (Caster* caster = emitter.GetCaster(); caster && caster != this) caster->Reset();
}

void EmitBulletConditionCaster::Detach(Skill* parent) {
    ConditionCaster::Detach(parent);
    subscriptions.Clear();
}

std::string EmitBulletConditionCaster::GetAttribute(DescriptionStream*, std::string_view, int, ItemQuality) {
    return std::to_string(bulletCount);
}

bool EmitBulletConditionCaster::PassesFilters(const ProcedureNode& bullet) const {
    const auto passes = [this](const auto& filter, const auto& matches) {
        // An empty filter passes even with _invert. The three results are joined by &&, so with
        // _invert, source A and tag x, a bullet may neither come from A nor carry x.
        return filter.empty() || std::ranges::any_of(filter, matches) != _invert;
    };
    // With collision off no category matches, so a non-empty category list rejects the bullet, or
    // accepts it if _invert is set.
    const Attacker* attacker = bullet.IsCollisionEnabled() ? bullet.GetAttacker() : nullptr;
    const auto isSource = [&](const ProcedureNode* source) { return source && source == bullet.GetPrefab(); };
    const auto isCategory = [&](DamageCategory kind) {
        return attacker && attacker->GetDamageCategories().Contains(kind);
    };
    const auto isTag = [&](int tag) { return bullet.ConstainsTag(tag); };
    return passes(_procedureSources, isSource) && passes(_procedureCategories, isCategory) &&
           passes(procedureTageHashList, isTag);
}

void EmitBulletConditionCaster::CountBullet(ProcedureNode* bullet) {
    const ChainGuard guard(isPlaying);
    if (!guard || !bullet || (ownEmitter && ownEmitter == bullet->GetCreater())) return;
    Spell* spell = GetSpell();
    // With the cooldown in use, bullets in quick succession add at most one to the count: a
    // bulletCount of 3 takes at least three starts of the cooldown.
    if (Magic* magic = _useMagic && spell ? spell->GetMagic() : nullptr) {
        if (magic->IsCooling()) return;
        magic->StartCooldown();
    }
    if (!PassesFilters(*bullet)) return;
    Skill* target = bullet->GetTarget();
    if (!target && GetProxy()) target = GetProxy()->GetTarget();
    if (!target && _requireTarget) return;

    // Target and damage are replaced by each counted bullet, so the cast uses those of the last
    // one. A null target is stored too, which clears an older one.
    skill->SetTarget(target);
    if (spell) spell->SetDamage(bullet->damage);
    _bullet = bullet;
    // With a bulletCount of 3, the first two bullets stop here at 1 and 2, and the third casts.
    if (++emitBulletNum < bulletCount) return;
    Cast(true);
    // The count starts over even if the draw in Cast failed, so the next attempt needs a full
    // round of bullets.
    emitBulletNum = 0;
}

void EmitBulletConditionCaster::Cast(bool) {
    if (Spell* spell = GetSpell(); spell && NumberExtention::RandPercent(spell->affection.rate)) {
        spell->SetParentProcedure(_bullet);
        if (!WithdrawDefectSpells()) AffectForBullet(*spell);
    }
    // Invoked even when the draw fails or there is no spell.
    onCast.Invoke({this, false});
}

void EmitBulletConditionCaster::AffectForBullet(Spell& spell) {
    // The spell plays at this caster if Cast is called before a bullet was counted, or if
    // _snapBullet is off and the bullet's damage has no target.
    const Component* place = this;
    if (_bullet && _snapBullet)
        place = _bullet;
    else if (_bullet && _bullet->damage->target)
        place = _bullet->damage->target;
    // With these values of emitSpace, an emitter attaches its bullet to the target. Pass no target, so that the emitter
    // uses the counted bullet.
    const Emitter* emitter = spell.As<Emitter>();
    const bool ridesOnBullet =
        emitter && (emitter->emitSpace == EmitSpace::parent || emitter->emitSpace == EmitSpace::parentOrientation);
    AffectAt(ridesOnBullet ? nullptr : skill->GetTarget(), place->GetNode());
}

} // namespace Zorvan::Game::Earlier

/*
 * Answers certain buffs with a spell. Attach listens to the onBuffTarget event of the proxy body,
 * and BuffCast filters each report by stack and template, aims the skill at the buff's target, and
 * then either stops the cast on a detach or links the spell to the buff and casts it.
 */
#include "earlier/triggers/AttachBuffConditionCaster.h"

#include <algorithm>

#include "earlier/affixes/PropertyAffix.h"
#include "earlier/bodies/ProxySkill.h"
#include "earlier/buffs/Buff.h"
#include "earlier/buffs/BuffEmitter.h"
#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(AttachBuffConditionCaster, _buffs, _requestStack, _childBuff, _buffCategories, _propertyAffixes);

void AttachBuffConditionCaster::Init() {
    ConditionCaster::Init();
    ApplyOwnAffixes(_propertyAffixes);
}

void AttachBuffConditionCaster::Attach(Skill* parent) {
    ConditionCaster::Attach(parent);
    if (ProxySkill* body = GetProxy())
        subscriptions.Add(*body, body->onBuffTarget, {this, &AttachBuffConditionCaster::BuffCast});
}

void AttachBuffConditionCaster::BuffCast(BuffInfo info) {
    Buff* buff = info.buff;
    if (isPlaying || !buff || buff->GetStack() < _requestStack) return;
    // Templates are compared, not instances. An empty _buffs list matches nothing, so the caster
    // then never answers.
    if (std::ranges::none_of(_buffs, [buff](const Buff* source) { return source && source == buff->GetPrefab(); }))
        return;
    skill->SetTarget(buff->GetTarget());
    if (info.state == BuffState::detach) return StopCast(skill);

    Spell* spell = GetSpell();
    // The links to the triggering buff must be in place before Answer.
    if (auto* emitter = Zorvan::Cast<BuffEmitter>(spell); emitter && _childBuff) emitter->parentBuff = buff;
    if (spell) spell->SetParentProcedure(buff);
    CollectionExtention::AddUniqueRange(buff->buffCategories, _buffCategories);
    Answer();
}

} // namespace Zorvan::Game::Earlier

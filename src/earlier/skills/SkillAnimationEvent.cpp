/*
 * Turns the events of animation clips into actions of the fighter's body, spells and effects. Init
 * has to run first, since it stores the owner through which GetProxy finds the body; without a
 * body, the calls meant for it do nothing. Act applies the spells of one group to the body's
 * target, and ActEnd or PlayEnd takes them off again.
 */
#include "earlier/skills/SkillAnimationEvent.h"

#include "earlier/bodies/ProxySkill.h"
#include "earlier/characters/BattleCharacter.h"
#include "earlier/effects/EffectHandler.h"
#include "earlier/spells/Spell.h"
#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(SkillAnimationEvent) {
    ZORVAN_OPTIONAL(_actSpells, frameEffects, _endSpells);
    ZORVAN_METHODS(Cast, Act, ActEnd, End, Fade, CastFade, Scale, Pause, Effect, StopEffect, DeadEffect, DeadFinished);
}

void SkillAnimationEvent::Init(BattleCharacter& newOwner) {
    ZORVAN_ASSERT(newOwner.proxySkill);
    owner = &newOwner;
    // The spells are bound to the body's skill, so they act on behalf of the fighter. InitFor
    // leaves alone those that already have a skill.
    for (const auto* groups : {&_actSpells, &_endSpells})
        for (const AnimationSpellGroup& group : *groups)
            for (Spell* spell : group.spells)
                if (spell) spell->InitFor(*newOwner.proxySkill);
    for (EffectHandler* effect : frameEffects) {
        if (!effect) continue;
        effect->Init();
        // If the fighter has no body slot, the effect keeps the space it had.
        if (const Node* space = newOwner.GetSkillAttachSlot(CharacterSlotType::body)) effect->SetSpace(*space);
    }
}

ProxySkill* SkillAnimationEvent::GetProxy() const { return owner ? owner->proxySkill.Get() : nullptr; }

void SkillAnimationEvent::Cast() {
    if (ProxySkill* body = GetProxy()) body->Cast();
}

void SkillAnimationEvent::Act(int id) {
    ProxySkill* body = GetProxy();
    if (!body) return;
    body->Act(id);
    // The body acts first, and the spells then hit the target that it has after that.
    for (Spell* spell : CollectionExtention::Get(_actSpells, id).spells)
        if (spell) spell->Affect(body->GetTarget());
}

void SkillAnimationEvent::ActEnd(int id) {
    if (ProxySkill* body = GetProxy()) body->ActEnd(id);
    // Uses the same id as Act, so ActEnd(1) ends the spells that Act(1) started. They are taken
    // off the target that the body has now, not one remembered from Act.
    DefectAct(id);
}

void SkillAnimationEvent::PlayEnd() {
    // Covers each group, whether or not its Act was called: with three groups, the ids are 0, 1
    // and 2.
    for (int id = 0; id < std::ssize(_actSpells); ++id) DefectAct(id);
}

void SkillAnimationEvent::DefectAct(int id) {
    const ProxySkill* body = GetProxy();
    for (Spell* spell : CollectionExtention::Get(_actSpells, id).spells)
        if (spell && body) spell->Defect(body->GetTarget());
}

void SkillAnimationEvent::End() {
    if (ProxySkill* body = GetProxy()) body->End();
}

void SkillAnimationEvent::Fade() {
    if (ProxySkill* body = GetProxy()) body->Fade();
}

void SkillAnimationEvent::CastFade() {
    Cast();
    Fade();
}

void SkillAnimationEvent::Scale(float speed) {
    if (ProxySkill* body = GetProxy()) body->Scale(speed);
}

void SkillAnimationEvent::Pause() {
    if (ProxySkill* body = GetProxy()) body->Pause();
}

void SkillAnimationEvent::Effect(int frame) {
    if (EffectHandler* effect = CollectionExtention::Get(frameEffects, frame)) effect->Play(EffectHandler::All);
}

void SkillAnimationEvent::StopEffect(int frame) {
    if (EffectHandler* effect = CollectionExtention::Get(frameEffects, frame)) effect->Stop(EffectHandler::All);
}

void SkillAnimationEvent::DeadEffect() {
    if (owner) owner->InvokeDeadEffect();
}

void SkillAnimationEvent::DeadFinished() {
    if (owner) owner->DeadAnimationFinished();
}

} // namespace Zorvan::Game::Earlier

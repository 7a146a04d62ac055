/*
 * Runs a buff from its creation to the destruction of its node. Init copies the settings of the
 * emitter, and Attach puts the buff on the fighter's body and either applies it once or starts
 * AffectJob, which counts time and ticks. Every regular end goes through Detach, which undoes the
 * effects by calling Defect; Kill then removes the node. The flags isAffecting and isDetached make
 * a repeated Defect or Detach harmless, which matters because spells and casters played here can
 * end the buff in the middle of a method.
 */
#include "earlier/buffs/Buff.h"

#include <algorithm>

#include "earlier/affixes/CompositeAffix.h"
#include "earlier/affixes/PropertyAffix.h"
#include "earlier/bodies/HeroProxySkill.h"
#include "earlier/buffs/BuffEmitter.h"
#include "earlier/buffs/BuffHandler.h"
#include "earlier/casting/Caster.h"
#include "earlier/characters/BattleCharacter.h"
#include "earlier/characters/CharacterHorizontalLayout.h"
#include "earlier/effects/EffectHandler.h"
#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Time.h"
#include "game/screens/AnimationEffect.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(BuffBody, model, _animationEffect);
ZORVAN_FIELDS(Buff, body, icon, iconColor, background, backgroundColor, _casters, _emitEffect, _fadeEffect,
              _fadeDuration, _duration, _tickSpan, _tickAffectCount, _tickStackStep, maxStack, _maxAffectDestroy,
              _maxStackDestroy, _autoDestroy, _fadeOnDestroy, _battleTickOnly, _battleStateOnly, buffCategories);

namespace {

/// Tolerance in seconds when a sum of frame times is compared with a duration.
constexpr float TimeTolerance = 0.001f;

// Find searches the lists in this order and returns the first match. StackSpells goes through the
// same lists, so a new list must be added here to be found and stacked.
constexpr std::array BuffLists = {&BuffSpellList::affectSpells, &BuffSpellList::hitSpells, &BuffSpellList::tickSpells,
                                  &BuffSpellList::maxStackSpells, &BuffSpellList::defectSpells};

BattleCharacter* GetFighter(const Skill* skill) { return skill ? skill->GetOwner() : nullptr; }

void ApplyPropertiesOf(const Skill* skill) {
    if (BattleCharacter* fighter = GetFighter(skill)) fighter->ApplyProperties();
}

/// Returns the node of the fighter below which the buff is placed, or null.
Node* GetBuffSlot(const Skill* carrier, Buff& buff) {
    BattleCharacter* fighter = GetFighter(carrier);
    return fighter ? fighter->GetSkillAttachSlot(buff) : nullptr;
}

} // namespace

void BuffBody::Init(Buff& buff) {
    _buff = &buff;
    model.GetComponents(*this);
    if (!_animationEffect) _animationEffect = Get<AnimationEffect>();
    // The end of the animation only detaches the buff. If AffectJob is running, it then sees that
    // the buff is no longer alive, leaves its loop and calls Dead, which can destroy the node.
    if (_animationEffect) _animationEffect->OnAnimationFinish().AddListener(&buff, &Buff::Detach);
}

ProcedureSpellHandle* BuffSpellList::Find(const ProcedureSpellPredicate& predicate) const {
    for (const auto list : BuffLists)
        if (ProcedureSpellHandle* found = FindHandle(this->*list, predicate)) return found;
    return nullptr;
}

void Buff::Init() {
    ProcedureNode::Init();
    if (!body) body = GetNode().GetBelow<BuffBody>();
    if (body) body->Init(*this);
    if (BuffEmitter* emitter = GetCreater()) TakeOver(*emitter);
}

void Buff::TakeOver(BuffEmitter& emitter) {
    _duration = emitter.GetDuration();
    parentBuff = emitter.parentBuff;
    // Remembers that a parent was given even if the pointer becomes null later. CheckBuffAlive
    // then ends the buff instead of falling back to its own duration.
    _hasParentBuff = static_cast<bool>(parentBuff);
    _tickSpan = emitter.GetTickSpan();
    _tickAffectCount = emitter.tickAffectCount;
    _tickStackStep = emitter.tickStackStep;
    maxStack = emitter.GetMaxStack();
    _autoDestroy = emitter.autoDestroy;
    _fadeOnDestroy = emitter.fadeOnDestroy;
    _battleTickOnly = emitter.battleTickOnly;
    _battleStateOnly = emitter.battleStateOnly;
    _maxAffectDestroy = emitter.maxAffectDestroy;
    _maxStackDestroy = emitter.maxStackDestroy;
    compositeAffix = emitter.GetLocalCompositeAffix();
    buffCategories = emitter.buffCategories;

    for (Caster* caster : _casters) {
        if (!caster) continue;
        localBuffCasters.emplace_back(caster);
        caster->SetParentProcedure(this);
    }
    if (PropertyAffix* original = emitter.GetPropertyAffix()) propertyAffix = &CreatePropertyAffix(*original);
    // The buff works on its own copies, so that setting a stack count or detaching an affix here
    // leaves the emitter's originals alone.
    const auto copyAll = [this](const auto& originals) {
        for (PropertyAffix* original : originals)
            if (original) localPropertyAffixes.emplace_back(&CreatePropertyAffix(*original));
    };
    copyAll(emitter.propertyAffixes);
    if (compositeAffix) copyAll(compositeAffix->propertyAffixes);
    // If several spells are given, the attacker of the last one is set last.
    for (const ProcedureSpell* given : *emitter.GetProcedureSpells())
        if (given->spell) SetAttacker(given->spell->GetAttacker());
}

BuffEmitter* Buff::GetCreater() const { return Zorvan::Cast<BuffEmitter>(ProcedureNode::GetCreater()); }

PropertyAffix& Buff::CreatePropertyAffix(PropertyAffix& original) {
    auto& copy = static_cast<PropertyAffix&>(GetNode().AddComponent(original.GetType()));
    // The order matters: PreInit names the target, or the buff itself if there is none, Read
    // copies the original's values, and Init then runs with those values in place.
    copy.PreInit(GetTarget() ? *GetTarget() : *this);
    copy.Read(original);
    copy.Init();
    return copy;
}

void Buff::AddPropertyAffix(PropertyAffix& added) {
    if (std::ranges::any_of(localPropertyAffixes, [&](const PropertyAffix* own) { return own->key == added.key; }))
        return;
    // Since the copy joins localPropertyAffixes, later calls of Stack and Defect include it.
    localPropertyAffixes.emplace_back(&CreatePropertyAffix(added))->Attach(GetTarget());
}

void Buff::AddProcedureCaster(Caster& caster) {
    localBuffCasters.emplace_back(&caster);
    caster.Attach(GetTarget());
}

void Buff::AddLocalProcedureSpells(SpellProcedureType type, ProcedureSpellHandle& handle) {
    switch (type) {
    case SpellProcedureType::emit: buffSpells.affectSpells.emplace_back(&handle); break;
    case SpellProcedureType::hit: buffSpells.hitSpells.emplace_back(&handle); break;
    case SpellProcedureType::tick: buffSpells.tickSpells.emplace_back(&handle); break;
    case SpellProcedureType::stackMax: buffSpells.maxStackSpells.emplace_back(&handle); break;
    case SpellProcedureType::fade: buffSpells.defectSpells.emplace_back(&handle); break;
    // Moments that have no list in this class are handed on to the casters.
    default: GiveToCaster(handle);
    }
}

ProcedureSpellHandle* Buff::FindHandle(const ProcedureSpellPredicate& predicate) const {
    return buffSpells.Find(predicate);
}

void Buff::Attach() {
    ZORVAN_ASSERT(!_parent);
    SetAlive(true);
    isDetached = false;
    // The body is kept in _parent, so that Detach can leave the same slot and handler that are
    // joined here.
    _parent = GetTarget() ? GetTarget()->GetProxy() : nullptr;
    if (Node* slot = GetBuffSlot(_parent, *this)) {
        if (auto* row = slot->Get<CharacterHorizontalLayout>())
            row->AddBuff(*this);
        else
            GetNode().SetParent(slot, false);
    }
    if (_parent && _parent->buffHandler) _parent->buffHandler->Add(*this);
    Report(BuffState::attach);
    if (body) body->model.SetEnabled(true);

    // A buff without parent, duration and ticks needs no routine: it acts once and then stays
    // until something else ends it. With a duration of 0 and a tick span of 1, the routine is
    // started and ticks without a time limit.
    if (!_hasParentBuff && _duration <= 0.01f && _tickSpan <= 0.01f)
        Affect(GetTarget());
    else if (GetNode().IsActiveInHierarchy())
        affectTask.Start(AffectJob());
    else
        Dead(); // No routine runs on an inactive node, so the buff would never end.
    Cast(procedureSpells.emitSpells, GetTarget());
    // The first call of Affect may have ended the buff, and then nothing would stop the effect.
    if (IsAlive()) PlayEffect(_emitEffect, GetNode().GetPosition(), GetNode().GetRotation());
}

Routine Buff::AffectJob() {
    time = 0;
    Affect(GetTarget());
    const auto isCarrierAlive = [this] {
        const BattleCharacter* carrier = GetFighter(GetTarget());
        return carrier && carrier->alive;
    };
    int tickCount = 0;
    while (CheckBuffAlive(_duration) && isCarrierAlive()) {
        // A tick that would come after the end of the duration is left out, unless a refresh restarts the duration.
        if (_tickSpan <= 0.01f || !CheckBuffAlive(_duration - _tickSpan)) {
            AdvanceTime();
            co_await NextFrame();
            continue;
        }
        // Time beyond the tick span is not carried over: with a span of 1 and frames of 0.4
        // seconds, a tick comes every 1.2 seconds. While the buff is paused, AdvanceTime returns 0
        // and the wait stands still too.
        for (float waited = 0; waited < _tickSpan - TimeTolerance && IsAlive() && isCarrierAlive();) {
            waited += AdvanceTime();
            co_await NextFrame();
        }
        // A tick skipped because of pendingKill is not counted, so CancelKill lets the buff go on
        // with its remaining ticks.
        if (pendingKill || !isAffecting || !isCarrierAlive()) continue;
        // Stacking comes before the tick, so the tick spells play with the new count. If this
        // reaches the maximum and ends the buff, isAffecting is false and TickAffect does nothing.
        if (_tickStackStep > 0) Stack(stackNum + _tickStackStep);
        TickAffect(GetTarget());
        // The counter is at least 1 here, so a _tickAffectCount of 0 never matches and the number
        // of ticks is unlimited.
        if (++tickCount == _tickAffectCount) break;
    }
    Dead();
}

float Buff::AdvanceTime() {
    const float seconds = IsPaused() ? 0 : Time::GetDelta();
    time += seconds;
    return seconds;
}

bool Buff::CheckBuffAlive(float limit) const {
    if (!IsAlive()) return false;
    // The parent alone decides here; the buff's own duration is not looked at.
    if (_hasParentBuff) return parentBuff && parentBuff->IsAlive();
    return _duration <= 0.01f || time < limit - TimeTolerance;
}

bool Buff::IsPaused() const {
    if (paused) return true;
    const BattleCharacter* owner = GetOwner();
    const ProxySkill* ownerBody = owner ? owner->proxySkill.Get() : nullptr;
    // This flag takes precedence: if it is set, _battleStateOnly has no influence. Without an
    // owner body, the time runs on.
    if (_battleTickOnly) return ownerBody && !ownerBody->HasAttackTarget();
    const auto* heroBody = _battleStateOnly && GetHero() ? Zorvan::Cast<HeroProxySkill>(ownerBody) : nullptr;
    return heroBody && !heroBody->IsBattle();
}

float Buff::GetDisplayDuration() const {
    if (_duration > 0.01f) return _duration;
    // A buff limited only by its ticks shows their total time: a span of 0.5 with 4 ticks gives 2
    // seconds. A count of 0 gives 0, which stands for no end.
    return _tickSpan > 0.01f ? _tickSpan * static_cast<float>(_tickAffectCount) : 0;
}

void Buff::Affect(Skill* target) {
    // Set before anything is applied, so that a spell or caster that ends the buff during this
    // method makes Defect undo what has been done so far.
    isAffecting = true;
    if (propertyAffix) {
        // The stack count is set before attaching, so that the affix enters the fighter's stats
        // with the right strength. The stats are applied once, after all affixes.
        propertyAffix->SetStack(stackNum);
        propertyAffix->Attach(target);
    }
    for (PropertyAffix* own : localPropertyAffixes) {
        own->SetStack(stackNum);
        own->Attach(target);
    }
    if (propertyAffix || !localPropertyAffixes.empty()) ApplyPropertiesOf(target);
    AffectSpells(buffSpells.affectSpells, target);
    AffectSpells(buffSpells.hitSpells, target);
    // Iterates over a copy, because attaching a caster may change the list. The check of
    // isAffecting stops the loop if a caster has ended the buff.
    for (Caster* caster : std::vector(localBuffCasters))
        if (caster && isAffecting) caster->Attach(target);
    // A limit of 0 or less means no limit. With a limit of 1, the first call already ends the
    // buff.
    if (++affectNum >= _maxAffectDestroy && _maxAffectDestroy > 0) End();
}

void Buff::Defect(Skill* target) {
    if (!std::exchange(isAffecting, false)) return;
    if (propertyAffix) propertyAffix->Detach(target);
    for (PropertyAffix* own : localPropertyAffixes) own->Detach(target);
    if (propertyAffix || !localPropertyAffixes.empty()) ApplyPropertiesOf(target);
    for (Caster* caster : std::vector(localBuffCasters))
        if (caster) caster->Detach(target);
    // Only the spells that Affect plays are withdrawn. Tick spells and maximum stack spells are
    // not undone here.
    for (const auto list : {&BuffSpellList::affectSpells, &BuffSpellList::hitSpells})
        for (const ProcedureSpellHandle* handle : ProcedureSpellHandles(buffSpells.*list))
            DefectSpell(handle->GetSpell(), target);
    AffectSpells(buffSpells.defectSpells, target);
    // Resets the count inside the spells; stackNum keeps its value.
    StackSpells(0);
}

void Buff::Refresh() {
    // Only the duration restarts. The wait for the next tick is a local variable of AffectJob, so
    // a refresh does not postpone it.
    time = 0;
    if (isAffecting) AffectSpells(buffSpells.hitSpells, GetTarget());
}

void Buff::TickAffect(Skill* target) {
    if (isAffecting) AffectSpells(buffSpells.tickSpells, target);
}

void Buff::Stack(int value) {
    // With a maximum of 5, a call with 6 stores 5 and still plays maxStackSpells, because the
    // comparison below uses the requested value. Further calls at the maximum play them again.
    stackNum = std::min(value, maxStack);
    if (propertyAffix) propertyAffix->SetStack(stackNum);
    for (PropertyAffix* own : localPropertyAffixes) own->SetStack(stackNum);
    StackSpells(stackNum);
    if (value >= maxStack) {
        AffectSpells(buffSpells.maxStackSpells, GetTarget());
        if (_maxStackDestroy) End();
    }
    Report(BuffState::stack);
}

void Buff::AffectSpells(const ProcedureSpellHandles& handles, Skill* target) {
    // The copy keeps the loop valid if a spell changes the list while it plays.
    for (ProcedureSpellHandle* handle : ProcedureSpellHandles(handles)) AffectSpell(*handle, target);
}

void Buff::AffectSpell(ProcedureSpellHandle& handle, Skill* target) {
    // The spell is tied to this buff again before each use, as in DefectSpell and StackSpell, so
    // that it acts on behalf of the right buff.
    if (Spell* played = handle.GetSpell()) played->SetParentProcedure(this);
    Cast(handle, target);
}

void Buff::DefectSpell(Spell* withdrawn, Skill* target) {
    if (!withdrawn) return;
    withdrawn->SetParentProcedure(this);
    withdrawn->Defect(target);
}

void Buff::StackSpells(int num) {
    for (const auto list : BuffLists)
        for (const ProcedureSpellHandle* handle : ProcedureSpellHandles(buffSpells.*list))
            StackSpell(handle->GetSpell(), num);
}

void Buff::StackSpell(Spell* stacked, int num) {
    if (!stacked) return;
    stacked->SetParentProcedure(this);
    stacked->SetStack(num);
}

void Buff::Detach() {
    // The flag is set before Defect runs, so a defect spell that ends the buff again returns here
    // at once. Attach clears it.
    if (std::exchange(isDetached, true)) return;
    Defect(GetTarget());
    if (const Skill* carrier = std::exchange(_parent, nullptr)) {
        const Node* slot = GetBuffSlot(carrier, *this);
        if (auto* row = slot ? slot->Get<CharacterHorizontalLayout>() : nullptr) row->RemoveBuff(*this);
        if (carrier->buffHandler) carrier->buffHandler->Remove(*this);
    }
    if (_emitEffect) _emitEffect->Stop(EffectHandler::All);
    PlayEffect(_fadeEffect, GetNode().GetPosition(), GetNode().GetRotation());
    Report(BuffState::detach);
    PlayFadeEffect();
}

void Buff::Report(BuffState state) {
    if (BuffEmitter* emitter = GetCreater()) emitter->onBuffTarget.Invoke({this, state});
    // Defect applies the stats of the target; this applies those of the buff's own owner, who may
    // be a different fighter.
    if (state == BuffState::detach) ApplyPropertiesOf(this);
    if (ProxySkill* ownerBody = GetProxy()) ownerBody->onBuffTarget.Invoke({this, state});
}

void Buff::PlayFadeEffect() {
    SetAlive(false);
    if (body) body->model.SetEnabled(false);
}

// Without _autoDestroy the node stays after the buff has ended, whereas End removes it in any
// case.
void Buff::Dead() {
    Detach();
    if (_autoDestroy) Kill();
}

void Buff::End() {
    Detach();
    Kill();
}

// Does not undo the buff's effects, so the callers here detach first. The tasks are stopped and
// the emitter forgets the buff at once, even if the node remains for _fadeDuration.
void Buff::Kill(Component*) {
    affectTask.Stop();
    deadTask.Stop();
    if (BuffEmitter* emitter = GetCreater()) emitter->ResetLocal(*this);
    if (_fadeDuration > 0)
        GetNode().DestroyAfter(_fadeDuration);
    else
        GetNode().Destroy();
}

void Buff::NotifyDestroy() {
    // Only undoes the effects; the buff stays in the slot and handler until Detach. If
    // _fadeOnDestroy is false, the effects are left on the fighter.
    if (_fadeOnDestroy) Defect(GetTarget());
}

void Buff::DeadAfter(float seconds) {
    pendingKill = true;
    // A timer would not run on an inactive node, so the delay is dropped there.
    deadTask.Invoke([this] { Dead(); }, GetNode().IsActiveInHierarchy() ? seconds : 0);
}

void Buff::CancelKill() {
    pendingKill = false;
    deadTask.Stop();
}

} // namespace Zorvan::Game::Earlier

/*
 * Puts buffs on fighters and supplies the numbers they start with. Init fills property nodes with
 * the configured values and, for a hero, links them to the hero's stats; Buff reads the results
 * through the getters when it is initialized. Affect looks for a living buff and lets StackBuff
 * create, stack, refresh or replace it, while Defect takes stacks away or ends the buff after a
 * delay. In local space the emitter remembers its one buff in localBuff; in world space it
 * searches the target's buff handler each time.
 */
#include "earlier/buffs/BuffEmitter.h"

#include <algorithm>

#include "earlier/affixes/CompositeAffix.h"
#include "earlier/affixes/PropertyAffix.h"
#include "earlier/bodies/ProxySkill.h"
#include "earlier/buffs/Buff.h"
#include "earlier/buffs/BuffHandler.h"
#include "earlier/damage/Attacker.h"
#include "earlier/emitters/EmitAffector.h"
#include "earlier/items/Item.h"
#include "earlier/stats/CharacterPropertyHandler.h"
#include "earlier/triggers/ConditionCaster.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(BuffEmitter, _stackStep, _maxStack, _overrideType, _duration, _tickSpan, affectSpeed, tickAffectCount,
              tickStackStep, defectStackStep, fadeDelay, maxAffectDestroy, maxStackDestroy, autoDestroy, fadeOnDestroy,
              battleTickOnly, battleStateOnly, detachCaster, _extraDetachCasters, propertyAffixes, _compositeAffix,
              buffCategories, parentBuff);

BuffEmitter::BuffEmitter() {
    stackStepNode = MakeRef<IntPropertyNode>();
    maxStackNode = MakeRef<IntPropertyNode>();
    maxStackShared = MakeRef<IntPropertyNode>();
    for (Ref<FloatPropertyNode>* node : {&affectSpeedNode, &durationNode, &durationAttackSpeedScale})
        *node = MakeRef<FloatPropertyNode>();
    durationShared = MakeRef<FloatPropertyNode>();
    durationScaleNode = MakeRef<FloatPropertyNode>();
}

void BuffEmitter::Init() {
    Emitter::Init();
    // The plain values must be set before BuildHeroEquation, which may replace these nodes with
    // products.
    affectSpeedNode->Set(affectSpeed);
    stackStepNode->Set(_stackStep);
    maxStackNode->Set(_maxStack);
    durationNode->Set(_duration);
    if (auto* table = Zorvan::Cast<SpellPropertyHandler>(skill->propertyHandler); table && heroProp)
        BuildHeroEquation(*table, *heroProp);
    if (Item* item = GetItem()) {
        InitDetachCaster(detachCaster, *item);
        for (ConditionCaster* caster : _extraDetachCasters) InitDetachCaster(caster, *item);
    }
    // The caster stays off until StackBuff has something for it to end.
    if (detachCaster) detachCaster->SetEnabled(false);
    SetLocalCompositeAffix(_compositeAffix);
}

void BuffEmitter::BuildHeroEquation(SpellPropertyHandler& table, const HeroPropertyHandler& hero) {
    // Scaling comes before the nodes are put into the table, so the table holds the scaled ones.
    // The affect speed is not scaled by the rune count.
    if (rune) {
        durationNode = Zorvan::Cast<FloatPropertyNode>(durationNode * hero.runeCountScale);
        stackStepNode = Zorvan::Cast<IntPropertyNode>(stackStepNode * hero.runeCountScale);
        maxStackNode = Zorvan::Cast<IntPropertyNode>(maxStackNode * hero.runeCountScale);
    }
    table.SetItem("affectSpeed", affectSpeedNode);
    table.SetItem("stackStep", stackStepNode);
    table.SetItem("maxStack", maxStackNode);
    // A shared node from the table replaces the default one, so its value adds to this emitter's
    // duration without a copy being kept here.
    if (PropertyNode* shared = table.GetItem("durationShared")) durationShared = shared;
    if (PropertyNode* shared = table.GetItem("maxStackShared")) maxStackShared = shared;
    affectNode = affectSpeedNode * hero.attackSpeed;
    const Attacker* attacker = GetAttacker();
    if (!attacker) return;
    // A scale near 0 is ignored; otherwise it would bring the tick rate to 0 and stop the ticks.
    if (const float scale = attacker->GetAffectAttackSpeedScale(); scale > 0.01f)
        affectNode = affectNode * MakeRef<FloatPropertyNode>(scale);
    durationAttackSpeedScale->Set(attacker->GetCooldownAttackSpeedScale());
    durationScaleNode = hero.attackSpeed * durationAttackSpeedScale;
}

void BuffEmitter::InitDetachCaster(ConditionCaster* caster, Item& item) {
    if (!caster) return;
    caster->InitFor(item);
    // The emitter becomes one of the caster's defect spells, which is how the caster can take the
    // buff away. AddUnique keeps a repeated call from entering it twice.
    CollectionExtention::AddUnique(caster->defectSpells, Ptr<Spell>(this));
    item.onAttach.AddListener(static_cast<SkillComponent*>(caster), &SkillComponent::Attach);
}

void BuffEmitter::Reset() {
    // Without an Affect since the last reset there is nothing to do. Clearing the count first also
    // ends the recursion if one of the given spells leads back to this emitter.
    if (std::exchange(emitCountValue, 0) < 1) return;
    Emitter::Reset();
    for (const ProcedureSpell* given : ProcedureSpells(*GetProcedureSpells()))
        if (given->spell && given->spell.Get() != this) given->spell->Reset();
}

void BuffEmitter::SetAffectSpeedNode(FloatPropertyNode* value) {
    if (value) affectSpeedNode = value;
}

// A pace of 100 leaves the duration unchanged and a higher one shortens it: 4 + 2 seconds at a
// pace of 150 give 6 * 100 / 150 = 4 seconds. A pace near 0 means no scaling and avoids the
// division.
float BuffEmitter::GetDuration() const {
    const float seconds = durationNode->GetFloat() + durationShared->GetFloat(), pace = durationScaleNode->GetFloat();
    return pace > 0.01f ? seconds * 100 / pace : seconds;
}

// A configured affect speed takes precedence over _tickSpan. Two ticks per second give a span of
// 0.5 seconds, and a rate of 0 gives 0, which Buff treats as having no ticks. SetTickSpan makes
// the same choice in reverse.
float BuffEmitter::GetTickSpan() const {
    if (affectSpeed <= 0.01f) return _tickSpan;
    const float ticksPerSecond = affectNode ? affectNode->GetFloat() : affectSpeedNode->GetFloat();
    return ticksPerSecond > 0 ? 1 / ticksPerSecond : 0;
}

void BuffEmitter::SetTickSpan(float value) {
    if (affectSpeed > 0.01f)
        affectSpeedNode->Set(value > 0 ? 1 / value : 0);
    else
        _tickSpan = value;
}

// In local space the buff goes to the emitter's own body, whatever the target is. In world space a
// target is required.
void BuffEmitter::Affect(Skill* target, Vec3, const Quat&, Vec3) {
    ++emitCountValue;
    if (emitSpace == EmitSpace::local)
        localBuff = StackBuff(GetLocalBuff(), target);
    else if (emitSpace == EmitSpace::world && target)
        StackBuff(GetBuff(target), target);
}

void BuffEmitter::Defect(Skill* target, Vec3, const Quat&, Vec3) {
    if (Buff* buff = GetLocalBuff() ? GetLocalBuff() : GetBuff(target)) DefectBuff(*buff);
    if (detachCaster) detachCaster->SetEnabled(false);
}

Buff* BuffEmitter::GetLocalBuff() const { return localBuff && localBuff->IsAlive() ? localBuff.Get() : nullptr; }

// Finds the buff by the procedure it was made from. One that has ended but whose node still exists
// is not returned, so a new buff is made instead.
Buff* BuffEmitter::GetBuff(Skill* target) const {
    const Skill* carrier = target ? target->GetProxy() : nullptr;
    Buff* buff = carrier && carrier->buffHandler ? carrier->buffHandler->Find(GetProcedure()) : nullptr;
    return buff && buff->IsAlive() ? buff : nullptr;
}

Buff* BuffEmitter::StackBuff(Buff* buff, Skill* target) {
    if (detachCaster) {
        detachCaster->Reset();
        detachCaster->SetEnabled(true);
    }
    const bool isNew = !buff;
    if (isNew) buff = InstantiateBuff(target);
    if (!buff) return nullptr;
    // A buff waiting out its fadeDelay is kept when it is emitted again.
    if (!isNew) buff->CancelKill();

    const int step = GetStackStep();
    if (isNew || step == 0) onEmit.Invoke(buff);
    if (step > 0) {
        // A new buff starts at 0, so a step of 2 gives 2 stacks, then 4. With a negative step, the
        // buff is only created or kept.
        const int stack = buff->GetStack() + step;
        if (_overrideType != BuffOverrideType::noRefresh) buff->Refresh();
        buff->Stack(stack);
    } else if (step == 0 && !isNew && _overrideType == BuffOverrideType::refresh) {
        buff->Refresh();
    } else if (step == 0 && !isNew && _overrideType == BuffOverrideType::force) {
        // The old buff is undone and destroyed before its replacement is attached, so the effects
        // of both never overlap.
        buff->Detach();
        buff->Kill();
        return InstantiateBuff(target);
    }
    return buff;
}

Buff* BuffEmitter::InstantiateBuff(Skill* target) {
    Buff* source = Zorvan::Cast<Buff>(GetProcedure());
    if (!source) {
        Log::Error(GetNode().GetPath(), ": the procedure of a BuffEmitter must be a Buff");
        return nullptr;
    }
    if (emitSpace != EmitSpace::world) target = GetProxy();
    if (!target || !target->GetProxy()) return nullptr;

    auto& buff = static_cast<Buff&>(source->Spawn(&GetNode()));
    buff.GetNode().SetActive(true);
    // The creator and target must be set before Init, which reads the emitter's values and creates
    // affixes for the target. The affectors come after Init, which would overwrite their changes,
    // and before Attach, which starts the buff with them.
    buff.SetCreater(this);
    buff.SetTarget(target);
    buff.Init();
    for (EmitAffector* affector : localEmitterAffectorList)
        if (affector) affector->Affect(buff);
    buff.Attach();
    return &buff;
}

void BuffEmitter::DefectBuff(Buff& buff) {
    if (defectStackStep > 0) {
        // With 3 stacks and a step of 2, the first call leaves 1 and the second reaches 0 and ends
        // the buff. With a step of 0, the first call ends it.
        buff.Stack(std::max(buff.GetStack() - defectStackStep, 0));
        if (buff.GetStack() != 0) return;
    }
    KillBuff(buff);
}

void BuffEmitter::KillBuff(Buff& buff) { buff.DeadAfter(fadeDelay); }

void BuffEmitter::ResetLocal(const Buff& buff) {
    // The comparison keeps an older buff that is destroyed late from clearing a newer one.
    if (localBuff == &buff) localBuff = nullptr;
}

std::string BuffEmitter::GetAttribute(DescriptionStream* stream, std::string_view name, int index,
                                      ItemQuality quality) {
    using NumberExtention::ToText;
    const auto valueAt = [](PropertyAffix* affix, int stack) -> std::string {
        return affix ? affix->GetFloatValueText(affix->GetStackFloatValue(stack)) : "0";
    };
    // Without hero stats, the texts show the configured values instead of the computed ones.
    const int maxStack = heroProp ? GetMaxStack() : _maxStack;
    if (name == "duration") return heroProp ? GetDurationText() : ToText(_duration);
    if (name == "maxStack") return ToText(maxStack);
    if (name == "stackStep") return ToText(heroProp ? GetStackStep() : _stackStep);
    if (name == "tickSpan") return ToText(heroProp ? GetTickSpan() : _tickSpan);
    if (name == "buffValue") return localBuff ? valueAt(localBuff->propertyAffix, localBuff->GetStack()) : "0";
    if (name == "buffMaxStack")
        return valueAt(propertyAffixes.empty() ? Get<PropertyAffix>() : propertyAffixes.front().Get(), maxStack);
    return Emitter::GetAttribute(stream, name, index, quality);
}

std::string BuffEmitter::GetDurationText() const {
    // The first DurationEmitAffector determines the text, since affectors act on the buff after it
    // has taken the emitter's duration.
    for (const EmitAffector* affector : localEmitterAffectorList)
        if (const auto* timed = Zorvan::Cast<DurationEmitAffector>(affector)) return timed->_duration.ToString();
    return NumberExtention::ToText(GetDuration());
}

} // namespace Zorvan::Game::Earlier

/*
 * Runs a skill's cooldown, mana, energy and preparation. Init builds the cost nodes from the
 * settings and the hero's stats, and OnFrame then advances two clocks, castLastTime and
 * prepareTime. Both count up from 0 to the value of their duration node and rest at Idle. When the
 * preparation is done, OnFrame asks the Caster to cast, and the cooldown's end is announced
 * through onCooldownFinish. Mana and energy are spent only if BuildEquation has found a hero.
 */
#include "earlier/skills/Magic.h"

#include <algorithm>

#include "earlier/bodies/ProxySkill.h"
#include "earlier/casting/Caster.h"
#include "earlier/damage/Attacker.h"
#include "earlier/effects/EffectHandler.h"
#include "earlier/heroes/Hero.h"
#include "earlier/procedures/ProcedureNode.h"
#include "earlier/skills/CooldownCondition.h"
#include "earlier/spells/Spell.h"
#include "earlier/stats/CharacterPropertyHandler.h"
#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "framework/basics/NumberExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(Magic, cooldown, _cooldownCondition, manaCost, costType, _manaRepeatCostScale, _outCastable, _energy,
              _requireEnergy, prepareDuration, _prepareMoveScale, _prepareRotateScale, _prepareAutoStop, prepareSpells,
              _prepareEffect, _emitEffect);

namespace {

// Idle (-1) fails this test and a clock just set to 0 passes. The small margin tolerates rounding
// around 0.
bool IsTimerStarted(float time) { return time > -0.01f; }

} // namespace

// The nodes exist from construction on, so getters such as GetEnergyMax also work on a template
// that Init never ran for.
Magic::Magic() {
    for (Ref<FloatPropertyNode>* node : {&prepareDurationNode, &manaCostNode, &cooldownNode, &cooldownScaleNode,
                                         &cooldownAttackScaleNode, &energyCostReduce})
        *node = MakeRef<FloatPropertyNode>();
    cooldownReduceNode = MakeRef<FloatPropertyNode>();
    chargeSpeed = MakeRef<FloatPropertyNode>(100.0f);
    energyMaxReduce = MakeRef<IntPropertyNode>();
    prepareMoveScaleProperty = MakeRef<FloatProperty>(0.0f, PropertyOp::scale);
    prepareRotateScaleProperty = MakeRef<FloatProperty>(0.0f, PropertyOp::scale);
}

void Magic::Init() {
    prepareMoveScaleProperty->value = _prepareMoveScale;
    prepareRotateScaleProperty->value = _prepareRotateScale;
    localCooldownCondition = _cooldownCondition ? _cooldownCondition.Get() : Get<CooldownCondition>();
    if (localCooldownCondition) {
        localCooldownCondition->Attach(skill);
        localCooldownCondition->magic = this;
    }
    for (Spell* spell : prepareSpells)
        if (spell) spell->InitFor(*skill);
    if (_prepareEffect) _prepareEffect->Init();
    BuildEquation();
}

void Magic::BuildEquation() {
    const ProxySkill* body = GetProxy();
    const HeroPropertyHandler* hero = body ? body->GetHeroPropertyHandler() : nullptr;
    // This pointer also serves as the test for a hero in IsOfHero, so mana and energy are spent
    // only if it is set.
    heroEnergyCostReduce = hero ? hero->energyCostReduce.Get() : nullptr;
    manaCostNode->Set(manaCost);
    prepareDurationNode->Set(prepareDuration.Get());
    localEnergy = _energy;
    if (auto* table = Cast<SpellPropertyHandler>(skill->GetRoot()->propertyHandler)) {
        table->SetItem("cooldown", cooldownNode);
        table->SetItem("manaCost", manaCostNode);
        table->SetItem("chargeSpeed", chargeSpeed);
        table->SetItem("energyCostReduce", energyCostReduce);
        table->SetItem("energyMaxReduce", energyMaxReduce);
    }
    if (const Attacker* attacker = skill->GetAttacker(); hero && attacker) {
        cooldownScaleNode->Set(attacker->GetCooldownSpeedScale());
        cooldownAttackScaleNode->Set(attacker->GetCooldownAttackSpeedScale());
        // The first scale enters as a copy of its present value. A later change of
        // cooldownScaleNode has no effect here until BuildEquation runs again.
        cooldownReduceNode = hero->cooldownSpeed * MakeRef<FloatPropertyNode>(cooldownScaleNode->GetFloat()) +
                             hero->attackSpeed * cooldownAttackScaleNode;
    }
    // Must come last, because it reads the cooldownReduceNode assigned above.
    SetCooldown();
}

void Magic::OnFrame() {
    if (IsCooling() && (!localCooldownCondition || localCooldownCondition->CanCooldown()))
        ReduceCooldown(Time::GetDelta());
    // Tested after the clock has advanced, so a cooldown that reaches its length in this frame
    // also ends in it.
    if (IsCoolingDone()) FinishCooldown();

    // The cap makes the clock stop exactly at the duration, which is what IsPrepareDone looks for.
    // Until FinishPrepare or ResetPrepare moves the clock, the line below calls StartCast on each
    // frame.
    if (IsPreparing()) prepareTime = std::min(prepareTime + Time::GetDelta(), prepareDurationNode->GetFloat());
    if (Caster* caster = IsPrepareDone() ? skill->GetCaster() : nullptr) caster->StartCast(GetProxy());
}

void Magic::OnDestroy() {
    if (GetNode().GetScene().IsAsleep() || !(IsPreparing() || IsPrepareDone())) return;
    FinishPrepare();
    if (ProxySkill* body = GetProxy()) body->preparing = false;
}

bool Magic::CanCast() {
    const auto refuse = [this](CastFailCode code) {
        castFailCode = code;
        return false;
    };
    if (IsCooling()) return refuse(CastFailCode::cooldown);
    const ProxySkill* body = GetProxy();
    if (const int cost = GetManaCostPoint(); cost > 0 && body && body->mana.value < cost) {
        if (_outCastable) return true;
        if (Hero* hero = GetHero()) hero->ShowManaOut();
        return refuse(CastFailCode::mana);
    }
    // A maximum of 0 means that the skill uses no energy, so the percentage isn't tested.
    if (GetEnergyMax() != 0 && GetEnergy().GetPercent() < _requireEnergy) return refuse(CastFailCode::energy);
    return true;
}

void Magic::Cost() {
    StartCooldown();
    CostMana();
    CostEnergy();
}

bool Magic::IsCooling() const { return IsTimerStarted(castLastTime) && castLastTime < cooldownNode->GetFloat(); }

// An affix may shorten the cooldown to less than castLastTime, so testing for equality alone isn't enough.
bool Magic::IsCoolingDone() const {
    return IsTimerStarted(castLastTime) &&
           (!IsCooling() || NumberExtention::NearlyEqual(castLastTime, cooldownNode->GetFloat()));
}

float Magic::GetCooldownProgress() const {
    const float length = cooldownNode->GetFloat();
    return length > 0.01f && IsTimerStarted(castLastTime) ? castLastTime / length : 1;
}

void Magic::SetCooldown() {
    const float seconds = cooldown.Get(), reduction = cooldownReduceNode->GetFloat();
    // A reduction of 25 turns 10 seconds into 10 * 100 / 125 = 8. Values up to 0.01, including
    // negative ones, leave the length unchanged.
    cooldownNode->Set(reduction > 0.01f ? seconds * 100 / (reduction + 100) : seconds);
}

void Magic::StartCooldown() {
    if (IsCooling()) return;
    SetCooldown();
    castLastTime = 0;
}

void Magic::FinishCooldown() {
    // The clock is reset before the event, so listeners find the skill ready, and a cooldown that
    // one of them starts isn't overwritten.
    castLastTime = Idle;
    onCooldownFinish.Invoke();
}

void Magic::ReduceCooldown(float seconds) {
    // Keeps the clock between 0 and the length: at 7.5 of 8 seconds, a reduction of 1 gives 8. The
    // cooldown isn't finished here but in the next OnFrame.
    if (IsTimerStarted(castLastTime))
        castLastTime = std::max(std::min(castLastTime + seconds, cooldownNode->GetFloat()), 0.0f);
}

void Magic::ReduceCooldownPrecent(float percent) {
    ReduceCooldown(NumberExtention::MulPercent(cooldownNode->GetFloat(), percent));
}

int Magic::GetManaCostPoint() const {
    if (costType == CostValueType::value) return manaCostNode->GetInt();
    const ProxySkill* body = GetProxy();
    if (costType != CostValueType::percent || !body) return 0;
    // With a maximum of 150 mana, a cost of 20 percent is 30 points. The current mana plays no
    // part.
    return NumberExtention::MulPercent(body->mana.max, manaCostNode->GetFloat());
}

int Magic::GetManaRepeatCostPoint() const {
    return NumberExtention::MulPercent(GetManaCostPoint(), _manaRepeatCostScale);
}

void Magic::CostMana() { SpendMana(GetManaCostPoint()); }

void Magic::CostRepeatMana() {
    if (const int points = GetManaRepeatCostPoint(); points > 0) SpendMana(points);
}

void Magic::SpendMana(int points) {
    ProxySkill* body = GetProxy();
    if (!IsOfHero() || !body) return;
    // Records the change that AddMana reports rather than `points`. The sign is turned so that
    // spending gives a positive number.
    manaCurrentCost = -body->AddMana(-points);
    onCost.Invoke({ChargeTarget::mana, {manaCurrentCost, body->mana.max}});
}

int Magic::GetEnergyMax() const { return _energy.max - energyMaxReduce->GetInt(); }

PercentInt& Magic::RefreshEnergy() {
    // energyMaxReduce can change at any time, so the maximum is brought up to date before each
    // change of the energy.
    localEnergy.max = GetEnergyMax();
    return localEnergy;
}

void Magic::SetEnergy(float percent) { RefreshEnergy().SetPercent(percent); }

void Magic::CostEnergy() {
    // Reductions of 20 from the skill and 10 from the hero leave 70 percent of the meter to spend.
    // IsOfHero also guards the access to heroEnergyCostReduce.
    if (IsOfHero()) CostEnergy(100 - (energyCostReduce->GetFloat() + heroEnergyCostReduce->GetFloat()));
}

void Magic::CostEnergy(float percent) {
    energyCurrentCost = -RefreshEnergy().AddPercent(-percent);
    onCost.Invoke({ChargeTarget::energy, {energyCurrentCost, localEnergy.max}});
}

int Magic::AddEnergy(int value) {
    return RefreshEnergy().Add(NumberExtention::MulPercent(value, chargeSpeed->GetFloat()));
}

int Magic::AddEnergyPercent(float percent) {
    // The scaled percentage is rounded down: 5 percent at a chargeSpeed of 150 gives 7.5, so 7
    // percent is added.
    return RefreshEnergy().AddPercent(std::floor(NumberExtention::MulPercent(percent, chargeSpeed->GetFloat())));
}

bool Magic::IsPreparing() const { return IsTimerStarted(prepareTime) && prepareTime < prepareDurationNode->GetFloat(); }

// Tests for equality, not for "at least", because FinishPrepare puts the clock beyond the duration
// to mark a preparation that is over.
bool Magic::IsPrepareDone() const { return NumberExtention::NearlyEqual(prepareTime, prepareDurationNode->GetFloat()); }

float Magic::GetPrepareProgress() const {
    const float duration = prepareDurationNode->GetFloat();
    return duration > 0.01f && prepareTime > 0 ? prepareTime / duration : 0;
}

void Magic::StartPrepare() {
    // Picks a new length from the range for each preparation. It has to happen before the effect
    // speed below is derived from it.
    prepareDurationNode->Set(prepareDuration.Get());
    prepareTime = 0;
    if (ProxySkill* body = GetProxy()) {
        body->AddMoveScale(*prepareMoveScaleProperty);
        body->AddRotateScale(*prepareRotateScaleProperty);
    }
    for (Spell* spell : prepareSpells)
        if (spell) spell->Affect(skill->GetTarget());
    for (int id = 0; _prepareEffect && id < _prepareEffect->GetEffectCount(); ++id) {
        // A longer preparation plays the effect more slowly: 2 seconds give a speed of 0.5. The
        // duration must be above 0 here.
        _prepareEffect->SetSpeed(id, 1 / prepareDurationNode->GetFloat());
        if (const BattleCharacter* owner = GetOwner()) _prepareEffect->SetModel(id, owner->model);
        _prepareEffect->Play(id);
    }
    ProcedureNode::PlayEffect(_emitEffect, GetNode().GetPosition(), GetNode().GetRotation());
}

void Magic::FinishPrepare() {
    ProxySkill* body = GetProxy();
    if (body && body->GetCharacterPropertyHandler()) {
        // Removes the same property objects that StartPrepare added, so the two calls must stay in
        // step.
        body->RemoveMoveScale(*prepareMoveScaleProperty);
        body->RemoveRotateScale(*prepareRotateScaleProperty);
    }
    for (Spell* spell : prepareSpells)
        if (spell) spell->Defect(skill->GetTarget());
    if (_prepareEffect) _prepareEffect->Stop(EffectHandler::All);
    // A time beyond the duration means that the preparation is neither running nor done.
    prepareTime = _prepareAutoStop ? Idle : prepareDurationNode->GetFloat() + 1;
    if (Caster* caster = _prepareAutoStop ? skill->GetCaster() : nullptr) caster->StopCast(body);
}

void Magic::ResetPrepare() {
    if (prepareTime >= 0) FinishPrepare();
    // Without _prepareAutoStop, FinishPrepare leaves the clock beyond the duration. Only Idle
    // makes IsPrepareReady true again.
    prepareTime = Idle;
}

std::string Magic::GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) {
    if (name == "manaCost") {
        // A template was never initialised, so its manaCostNode is still 0.
        const float cost = skill ? manaCostNode->GetFloat() : manaCost;
        // Points lose their fraction, so 12.7 is shown as 12.
        return costType == CostValueType::percent ? PercentText(cost) : std::to_string(static_cast<int>(cost));
    }
    // With a hero, shows the length after speed bonuses. Otherwise the configured range is used.
    if (name == "cooldown") return GetHero() ? cooldownNode->ToString() : cooldown.ToString();
    if (name == "energyMax") return std::to_string(GetEnergyMax());
    return SkillComponent::GetAttribute(stream, name, index, quality);
}

// Names just one cost, in the order mana, cooldown, energy. A skill with both a mana cost and a
// cooldown gives "manaCost".
std::string Magic::GetAttributeName() const {
    if (manaCost > 0.01f) return "manaCost";
    if (cooldown.GetLow() > 0.01f) return "cooldown";
    return _energy.max < 1 ? "" : "energyMax";
}

} // namespace Zorvan::Game::Earlier

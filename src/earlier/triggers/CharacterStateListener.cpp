/*
 * Turns changes of a fighter's health or mana into casts, attached affixes or a running count of
 * losses. Attach subscribes to the body and sends one first state through ReceiveState, which
 * picks a reaction from the condition and from the spell and affixes of the skill. Init has to run
 * before Attach, because the valueChangeAffix it looks up decides both what is compared and which
 * reaction is chosen. For a cost of at least one point, totalChange carries the losses from one
 * event to the next.
 */
#include "earlier/triggers/CharacterStateListener.h"

#include <cstdlib>

#include "earlier/affixes/CompositeAffix.h"
#include "earlier/affixes/PropertyAffix.h"
#include "earlier/affixes/ValueChangeAffix.h"
#include "earlier/bodies/ProxySkill.h"
#include "earlier/skills/ChainGuard.h"
#include "earlier/spells/Spell.h"
#include "engine/core/Describe.h"
#include "framework/basics/NumberExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(CharacterStateListener, _stateCompare, _aim, _useDefect);

void CharacterStateListener::Init() {
    ConditionCaster::Init();
    valueChangeAffix = Zorvan::Cast<ValueChangeAffix>(skill->functionAffix);
}

void CharacterStateListener::Attach(Skill* parent) {
    ConditionCaster::Attach(parent);
    if (valueChangeAffix) valueChangeAffix->Attach(parent);
    if (ProxySkill* body = GetProxy())
        subscriptions.Add(*body, body->onStateChange, {this, &CharacterStateListener::ReceiveState});
    // If the skill has an affix but no spell, this first pass attaches the affix to the parent at
    // once when the condition already holds.
    ReceiveState({parent, CharacterValueType::health, {}});
}

void CharacterStateListener::Detach(Skill* parent) {
    if (valueChangeAffix) valueChangeAffix->Detach(parent);
    subscriptions.Clear();
    ConditionCaster::Detach(parent);
}

void CharacterStateListener::DetachAll() {
    ConditionCaster::DetachAll();
    if (valueChangeAffix) valueChangeAffix->DetachAll();
    if (Affix* affix = GetAffix()) affix->DetachAll();
}

// The arguments are ignored: whatever attribute a description asks for, it gets the threshold.
std::string CharacterStateListener::GetAttribute(DescriptionStream*, std::string_view, int, ItemQuality) {
    const PercentInt& threshold = _stateCompare.comparation;
    return threshold.max != 0 ? NumberExtention::ToPercent(threshold) : std::to_string(threshold.value);
}

Affix* CharacterStateListener::GetAffix() const {
    if (!skill) return nullptr;
    if (skill->propertyAffix) return skill->propertyAffix.Get();
    return skill->compositeAffix.Get();
}

void CharacterStateListener::ReceiveState(CharacterStateChange state) {
    // Changes that this caster's own cast brings about arrive while the flag is set. They are
    // dropped, and don't count towards totalChange either. The code below calls Cast and not
    // Answer, since Answer would find the flag already taken.
    const ChainGuard guard(isPlaying);
    if (!guard) return;
    Skill* target = state.proxy;
    skill->SetTarget(target);
    const bool passes = _stateCompare.Compare(target, IsCompareChange(), _stateCompare.comparation, state.valueChange);
    Spell* spell = GetSpell();
    Affix* affix = GetAffix();

    // This path applies the spell directly and bypasses Cast, so _useDefect, defectSpells and
    // players have no influence on it.
    if (valueChangeAffix) {
        if (!passes) return;
        valueChangeAffix->SetValue(state.valueChange);
        if (spell) spell->Affect(target);
    } else if (IsCost() && _stateCompare.comparation.value >= 1) {
        // A change of mana leaves a count of health untouched, and the other way round.
        if (passes && state.valueType == _stateCompare.type) CountLoss(state.valueChange);
    } else if (!IsCost() && affix && !spell) {
        // Attach or Detach is called at every event, not only when the result of the comparison
        // flips.
        if (passes)
            affix->Attach(target);
        else
            affix->Detach(target);
    } else if (passes || IsCost() || !spell || affix) {
        // The result of the comparison only matters if there is a spell and no affix. Otherwise every change leads to a
        // cast.
        Cast(true);
    }
}

// Casts at most once per change, and only when the total exceeds the threshold. With a threshold
// of 10 points, a loss of 6 does nothing. A further loss of 5 makes 11, which casts and leaves 1
// for the next count. A total of exactly 10 doesn't cast.
void CharacterStateListener::CountLoss(PercentInt change) {
    const PercentInt& threshold = _stateCompare.comparation;
    totalChange += std::abs(change.value);
    const bool isPassed = _stateCompare.GetCompareValueType() == CostValueType::value
                              ? totalChange > threshold.value
                              : PercentInt(totalChange, change.max).GetCent() > threshold.GetCent();
    if (!isPassed) return;
    Cast(true);
    // The points are subtracted even if the threshold is a share.
    totalChange -= threshold.value;
}

void CharacterStateListener::Cast(bool use) {
    if (_useDefect)
        DefectSpell(nullptr);
    else
        ConditionCaster::Cast(use);
}

} // namespace Zorvan::Game::Earlier

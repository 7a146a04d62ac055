/*
 * Lets affixes react to events: a death, the cost of a cast, and the cast of a treasure. Attach
 * registers a listener on the skill's body or Magic. Detach must get the same skill, because it
 * looks up the event source again from its argument. The actual change happens in the listeners
 * EscapeDead, AffectCost and UnionCast.
 */
#include "earlier/affixes/EventAffix.h"

#include <algorithm>

#include "earlier/bodies/ProxySkill.h"
#include "earlier/characters/BattleCharacter.h"
#include "earlier/groups/SkillGroup.h"
#include "earlier/skills/ChainGuard.h"
#include "earlier/spells/Spell.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(EscapeDeadAffix, _itemUseCount);
ZORVAN_RECORD(CostCondition, costValue, propertyValue);
ZORVAN_FIELDS(MagicCostAffix, _costTypes, _property, _costValues, _valueType);
ZORVAN_REGISTER(TreasureUnionCastAffix);

namespace {

ProxySkill* BodyOf(Skill* skill) { return skill ? skill->GetProxy() : nullptr; }

} // namespace

void EscapeDeadAffix::Attach(Skill* newParent) {
    FunctionAffix::Attach(newParent);
    if (ProxySkill* body = BodyOf(newParent)) body->onDead.AddListener(this, &EscapeDeadAffix::EscapeDead);
}

void EscapeDeadAffix::Detach(Skill* oldParent) {
    if (ProxySkill* body = BodyOf(oldParent)) body->onDead.RemoveListener(this, &EscapeDeadAffix::EscapeDead);
}

void EscapeDeadAffix::EscapeDead(Damage*) {
    BattleCharacter* owner = parent ? parent->GetOwner() : nullptr;
    // Another such affix may have saved the owner already.
    if (!owner || owner->alive) return;
    owner->alive = true;
    if (skill->spell) skill->spell->Affect(parent);
    // With _itemUseCount 2, the first revival raises useCount to 1 and returns, and the second
    // reaches the removal below. Without a limit, useCount stays untouched.
    if (_itemUseCount < 1 || ++useCount < _itemUseCount) return;
    skill->Detach();
    skill->GetNode().Destroy();
}

void MagicCostAffix::Attach(Skill* newParent) {
    FunctionAffix::Attach(newParent);
    Magic* magic = parent ? parent->GetMagic() : nullptr;
    // A skill without Magic gets neither the listener nor the property. Detach makes the same
    // check, so the two stay paired.
    if (!magic) return;
    magic->onCost.AddListener(this, &MagicCostAffix::AffectCost);
    parent->AddProperty(_property.Get());
}

void MagicCostAffix::Detach(Skill* oldParent) {
    Magic* magic = oldParent ? oldParent->GetMagic() : nullptr;
    if (!magic) return;
    magic->onCost.RemoveListener(this, &MagicCostAffix::AffectCost);
    oldParent->RemoveProperty(_property.Get());
}

void MagicCostAffix::AffectCost(CostArg arg) {
    if (std::ranges::count(_costTypes, arg.type) == 0) return;
    const float amount =
        _valueType == CostValueType::percent ? arg.value.GetPercent() : static_cast<float>(arg.value.value);
    float& value = _property.Get().value;
    // A cost below the first step leaves 0 here instead of the value from the previous cast.
    value = 0;
    // The 0.01 lets a cost just under a step still reach it. With the steps (10, 5) and (20, 8), a
    // cost of 15 gives 5, while 19.995 is above 19.99 and gives 8.
    for (const CostCondition& condition : _costValues)
        if (amount > condition.costValue - 0.01f) value = condition.propertyValue;
}

void TreasureUnionCastAffix::Attach(Skill* newParent) {
    FunctionAffix::Attach(newParent);
    if (ProxySkill* body = BodyOf(newParent)) body->onCastSkill.AddListener(this, &TreasureUnionCastAffix::UnionCast);
}

void TreasureUnionCastAffix::Detach(Skill* oldParent) {
    if (ProxySkill* body = BodyOf(oldParent))
        body->onCastSkill.RemoveListener(this, &TreasureUnionCastAffix::UnionCast);
}

void TreasureUnionCastAffix::UnionCast(Skill* cast) {
    constexpr SkillGroupId Treasures[] = {SkillGroupId::treasure0, SkillGroupId::treasure1, SkillGroupId::treasure2};
    const Magic* magic = cast ? cast->GetMagic() : nullptr;
    if (!magic || !GetOwner() || std::ranges::count(Treasures, cast->GetGroupId()) == 0) return;
    if (magic->energyCurrentCost < magic->GetEnergyMax()) return;
    // The casts below can raise onCastSkill and enter this method again. The guard refuses that
    // inner call and, as a named local, holds until the loop has ended.
    const ChainGuard guard(isCasting);
    if (!guard) return;
    for (const SkillGroupId id : Treasures)
        if (SkillGroup* group = GetOwner()->GetSkillGroup(id); group && id != cast->GetGroupId()) group->ImmediateUse();
}

} // namespace Zorvan::Game::Earlier

/*
 * Sets the extra slots of one skill group when the affix is attached and puts them back to 0 when
 * it is detached.
 */
#include "earlier/affixes/SkillSpaceAffix.h"

#include "earlier/characters/BattleCharacter.h"
#include "earlier/groups/SkillGroup.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(SkillSpaceAffix, _space, _group);

void SkillSpaceAffix::Attach(Skill* newParent) {
    FunctionAffix::Attach(newParent);
    SetExtraSpace(_space);
}

void SkillSpaceAffix::SetExtraSpace(int value) {
    BattleCharacter* owner = GetOwner();
    // The value is assigned and not added, so attaching twice with a _space of 1 still gives 1. A
    // missing owner or group is skipped.
    if (SkillGroup* group = owner ? owner->GetSkillGroup(_group) : nullptr) group->extraSpace = value;
}

std::string SkillSpaceAffix::GetAttribute(DescriptionStream*, std::string_view, int, ItemQuality) {
    return std::to_string(_space);
}

} // namespace Zorvan::Game::Earlier

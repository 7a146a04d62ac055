/*
 * Sets the forbid flag of the owner's skill groups in Affect and clears it in Defect. The flag is
 * a plain bool and is not counted, so the last call decides.
 */
#include "earlier/spells/ForbidGroupSpell.h"

#include "earlier/characters/BattleCharacter.h"
#include "earlier/groups/SkillGroup.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(ForbidGroupSpell) { type.Field("_group", &ForbidGroupSpell::groupId); }

void ForbidGroupSpell::Affect(Skill*, Vec3, const Quat&, Vec3) { SetGroupForbid(true); }

void ForbidGroupSpell::Defect(Skill*, Vec3, const Quat&, Vec3) { SetGroupForbid(false); }

void ForbidGroupSpell::SetGroupForbid(bool value) {
    BattleCharacter* owner = GetOwner();
    if (!owner) return;
    using enum SkillGroupId;
    // The treasure ids are consecutive, so treasure1 gives the range 7 to 9. Any other group gives
    // a range of one, such as 5 to 5.
    const bool isTreasure = groupId >= treasure0 && groupId <= treasure2;
    const int first = static_cast<int>(isTreasure ? treasure0 : groupId);
    const int last = static_cast<int>(isTreasure ? treasure2 : groupId);
    for (int id = first; id <= last; ++id)
        if (SkillGroup* group = owner->GetSkillGroup(id)) group->forbid = value;
}

} // namespace Zorvan::Game::Earlier

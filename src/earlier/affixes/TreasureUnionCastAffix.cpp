/*
 * Links the three treasure groups, so that a full-cost cast from one of them uses the other two.
 * Attach subscribes UnionCast to the onCastSkill event of the parent's proxy, and Detach must get
 * the same parent to remove that listener. Casts from other groups, or without a Magic, are
 * ignored.
 */
#include "earlier/affixes/TreasureUnionCastAffix.h"

#include <algorithm>

#include "earlier/bodies/ProxySkill.h"
#include "earlier/characters/BattleCharacter.h"
#include "earlier/groups/SkillGroup.h"
#include "earlier/skills/ChainGuard.h"
#include "earlier/skills/Magic.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(TreasureUnionCastAffix);

void TreasureUnionCastAffix::Attach(Skill* newParent) {
    FunctionAffix::Attach(newParent);
    if (ProxySkill* body = newParent ? newParent->GetProxy() : nullptr)
        body->onCastSkill.AddListener(this, &TreasureUnionCastAffix::UnionCast);
}

void TreasureUnionCastAffix::Detach(Skill* oldParent) {
    if (ProxySkill* body = oldParent ? oldParent->GetProxy() : nullptr)
        body->onCastSkill.RemoveListener(this, &TreasureUnionCastAffix::UnionCast);
}

void TreasureUnionCastAffix::UnionCast(Skill* cast) {
    constexpr SkillGroupId Treasures[] = {SkillGroupId::treasure0, SkillGroupId::treasure1, SkillGroupId::treasure2};
    const Magic* magic = cast ? cast->GetMagic() : nullptr;
    if (!magic || !GetOwner() || std::ranges::count(Treasures, cast->GetGroupId()) == 0) return;
    // With a maximum of 100, a cast that cost 99 stops here, and one that cost 100 goes on.
    if (magic->energyCurrentCost < magic->GetEnergyMax()) return;
    // ImmediateUse can report a cast of its own before this call has ended. The nested call then
    // gets a false guard and returns; without it, the treasures would keep setting each other off.
    const ChainGuard guard(isCasting);
    if (!guard) return;
    for (const SkillGroupId id : Treasures)
        if (SkillGroup* group = GetOwner()->GetSkillGroup(id); group && id != cast->GetGroupId()) group->ImmediateUse();
}

} // namespace Zorvan::Game::Earlier

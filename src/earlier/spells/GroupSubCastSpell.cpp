#include "earlier/spells/GroupSubCastSpell.h"

#include "earlier/casting/Caster.h"
#include "earlier/characters/BattleCharacter.h"
#include "earlier/groups/SkillGroup.h"
#include "earlier/skills/ChainGuard.h"
#include "earlier/skills/Skill.h"
#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(GroupSubCastSpell, _group, _castType);

void GroupSubCastSpell::Affect(Skill*, Vec3, const Quat&, Vec3) {
    // The item of this spell may be in the group itself, and would cast the spell again.
    const ChainGuard guard(isPlaying);
    BattleCharacter* owner = guard ? GetOwner() : nullptr;
    const SkillGroup* group = owner ? owner->GetSkillGroup(_group) : nullptr;
    if (!group || group->subSkills.empty()) return;

    auto chosen = group->subSkills;
    if (_castType == GroupCastType::sequence) {
        // The group may have lost skills since the last cast, so `current` may be too high.
        const std::size_t turn = current % chosen.size();
        current = (turn + 1) % chosen.size();
        chosen = {chosen[turn]};
    } else if (_castType == GroupCastType::random) {
        chosen = {CollectionExtention::RandomElement(chosen)};
    }
    for (const Skill* subSkill : chosen)
        if (Caster* caster = subSkill ? subSkill->GetCaster() : nullptr) caster->Cast();
}

} // namespace Zorvan::Game::Earlier

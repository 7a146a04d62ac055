/*
 * Declares which fields of a hero class are read from content and answers questions about them.
 * The lookups return pointers into the loaded parts and do not copy. Where a part is absent, they
 * return null, except that the health settings first fall back to the career.
 */
#include "game/roles/heroes/HeroSource.h"

#include "engine/animation/AnimationClip.h"
#include "engine/core/Describe.h"
#include "game/items/wands/HeroWand.h"
#include "game/roles/heroes/Lord.h"
#include "game/stats/VesselStatistic.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FSkillOverrideDefine, _skills);
ZORVAN_RECORD(FHeroSkillAnimationDefine, mainAnimations, mainChargeAnimations, subAnimations, subChargeAnimations,
              dashAnimations, magicAnimations, limitBreakAnimations);
ZORVAN_DESCRIBE(DefaultSkillHeroSourceBranch) {
    ZORVAN_OPTIONAL(_skillOverride, _skillAnimation);
    type.Main("_skillAnimation");
}
ZORVAN_FIELDS(HeroSourceChunk, _career, _defaultSkill, _vesselStatistic, _lordClass, _quality, _description);

void HeroSourceChunk::DataLoaded() {
    BattleRoleSourceChunk::DataLoaded();
    if (_career) _career->LoadData();
    // Gives the lord's template a link back to this source, so that the lord can find the settings
    // of his hero class.
    if (_lordClass) _lordClass->SetHeroSource(this);
}

const FSurviveStatisticDefine* HeroSourceChunk::GetSurvive() const {
    if (const FSurviveStatisticDefine* own = BattleRoleSourceChunk::GetSurvive()) return own;
    return _career ? _career->_survive : nullptr;
}

const FSkillOverrideDefine* HeroSourceChunk::GetSkillOverride() const {
    // The result is also non-null when content sets a default skill without an override. Callers
    // must therefore expect an empty list of wands.
    return _defaultSkill ? &_defaultSkill->_skillOverride : nullptr;
}

// Null means that there is no default skill or that the group has no case below, such as Amulet. A
// listed group without animations gives an empty list instead.
const FHeroSkillAnimationDefine::Clips* HeroSourceChunk::GetSkillAnimations(EHeroItemGroupType group) const {
    if (!_defaultSkill) return nullptr;
    const FHeroSkillAnimationDefine& poses = _defaultSkill->_skillAnimation;
    switch (group) {
    case EHeroItemGroupType::Main: return &poses.mainAnimations;
    case EHeroItemGroupType::Sub: return &poses.subAnimations;
    case EHeroItemGroupType::Dash: return &poses.dashAnimations;
    case EHeroItemGroupType::Magic: return &poses.magicAnimations;
    case EHeroItemGroupType::LimitBreak: return &poses.limitBreakAnimations;
    default: return nullptr;
    }
}

const FHeroDescribeDefine* HeroSourceChunk::GetDescription() const {
    return _description ? _description->GetDescription() : nullptr;
}

const FHeroActionDefine* HeroSourceChunk::GetHeroAction() const {
    // An action source of another type is treated like a missing one and gives null.
    const auto* action = Cast<HeroActionSourceBranch>(_actionSourceBranch);
    return action ? &action->_heroAction : nullptr;
}

} // namespace Zorvan::Game

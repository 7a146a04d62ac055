#pragma once

#include <vector>

#include "game/items/ItemQuality.h"
#include "game/items/descriptions/DescribeDefine.h"
#include "game/player/HeroItemGroupType.h"
#include "game/roles/RoleAction.h"
#include "game/roles/RoleSource.h"
#include "game/roles/heroes/Career.h"

namespace Zorvan::Game {

struct FHeroActionDefine;
class HeroPawnChunk;
class LordPawnChunk;
class VesselStatisticSourceBranch;

/// The wands with which a hero class begins a run. They replace the wands of the hero's career.
struct FSkillOverrideDefine {
    std::vector<Ptr<HeroWandChunk>> _skills;

    static void Describe(RecordBuilder<FSkillOverrideDefine>& record);
};

/// The animations of a hero's poses, for each group of wands. A group has one animation for each step of a combo.
struct FHeroSkillAnimationDefine {
    using Clips = std::vector<Ptr<AnimationClip>>;
    /// The charge animations have no effect, because no pose plays them.
    Clips mainAnimations, mainChargeAnimations, subAnimations, subChargeAnimations;
    Clips dashAnimations, magicAnimations, limitBreakAnimations;

    static void Describe(RecordBuilder<FHeroSkillAnimationDefine>& record);
};

/// The part of a hero's source that holds the wands and the poses of this hero class.
class DefaultSkillHeroSourceBranch : public CommonRoleSourceBranch {
    ZORVAN_CLASS(DefaultSkillHeroSourceBranch, CommonRoleSourceBranch)
public:
    FSkillOverrideDefine _skillOverride;
    FHeroSkillAnimationDefine _skillAnimation;
};

/// The settings of a hero class.
class HeroSourceChunk : public BattleRoleSourceChunk {
    ZORVAN_CLASS(HeroSourceChunk, BattleRoleSourceChunk)
public:
    Ptr<CareerSourceAsset> _career;
    Ptr<DefaultSkillHeroSourceBranch> _defaultSkill;
    Ptr<VesselStatisticSourceBranch> _vesselStatistic;
    /// The template of the lord, which is this hero at home.
    Ptr<LordPawnChunk> _lordClass;
    ItemQuality _quality = ItemQuality::Epic;
    Ptr<HeroDescribeSourceBranch> _description;
    /// The hero class that this source belongs to. It is set when the class loads.
    Ptr<HeroPawnChunk> heroClassChunk;

    void OnFieldsRead() override { FillRoleName("Hero"); }
    void DataLoaded() override;
    /// Returns the settings for the hero's health. If this source has none, returns the settings of the hero's career.
    const FSurviveStatisticDefine* GetSurvive() const override;

    const FSkillOverrideDefine* GetSkillOverride() const;
    /// Returns the animations for a group of wands, or null if the group has no poses.
    const FHeroSkillAnimationDefine::Clips* GetSkillAnimations(EHeroItemGroupType group) const;
    const FHeroDescribeDefine* GetDescription() const;
    const FHeroActionDefine* GetHeroAction() const;
};

} // namespace Zorvan::Game

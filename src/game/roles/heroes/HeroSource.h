#pragma once

#include <string_view>
#include <vector>

#include "game/items/ItemQuality.h"
#include "game/items/descriptions/DescribeDefine.h"
#include "game/roles/RoleSource.h"
#include "game/roles/heroes/Career.h"

namespace Zorvan::Game {

class HeroItemChunk;
class HeroPawnChunk;
class LordPawnChunk;
class VesselStatisticSourceBranch;

/// The wands that a class of heroes has instead of its career's.
struct FSkillOverrideDefine {
    std::vector<Ptr<HeroWandChunk>> _skills;

    static void Describe(RecordBuilder<FSkillOverrideDefine>& record);
};

/// The poses of a hero's body for each group of wands, one for each step of a combo.
struct FHeroSkillAnimationDefine {
    using Clips = std::vector<Ptr<AnimationClip>>;
    Clips mainAnimations, mainChargeAnimations, subAnimations, subChargeAnimations;
    Clips dashAnimations, magicAnimations, limitBreakAnimations;

    static void Describe(RecordBuilder<FHeroSkillAnimationDefine>& record);
};

/// The part of a hero's source that holds its own wands and its poses.
class DefaultSkillHeroSourceBranch : public CommonRoleSourceBranch {
    ZORVAN_CLASS(DefaultSkillHeroSourceBranch, CommonRoleSourceBranch)
public:
    FSkillOverrideDefine _skillOverride;
    FHeroSkillAnimationDefine _skillAnimation;
};

/// The data of a class of heroes.
class HeroSourceChunk : public BattleRoleSourceChunk {
    ZORVAN_CLASS(HeroSourceChunk, BattleRoleSourceChunk)
public:
    Ptr<CareerSourceAsset> _career;
    Ptr<DefaultSkillHeroSourceBranch> _defaultSkill;
    Ptr<VesselStatisticSourceBranch> _vesselStatistic;
    Ptr<LordPawnChunk> _lordClass;
    ItemQuality _quality = ItemQuality::Epic;
    Ptr<HeroDescribeSourceBranch> _description;
    /// The class that has loaded this source.
    Ptr<HeroPawnChunk> heroClassChunk;

    void OnFieldsRead() override { FillRoleName("Hero"); }
    void DataLoaded() override;
    /// Its own, or else its career's.
    const FSurviveStatisticDefine* GetSurvive() const override;

    CareerSourceAsset* GetCareer() const { return _career; }
    const FSkillOverrideDefine* GetSkillOverride() const;
    /// None for a group whose wands have no pose.
    const FHeroSkillAnimationDefine::Clips* GetSkillAnimations(EHeroItemGroupType group) const;
    const FHeroDescribeDefine* GetDescription() const;
    const FHeroActionDefine* GetHeroAction() const;
};

/// All classes of heroes that there are.
class HeroTableAsset : public DataAsset {
    ZORVAN_CLASS(HeroTableAsset, DataAsset)
public:
    std::vector<Ptr<HeroPawnChunk>> _heroes;
    Ptr<HeroItemChunk> passiveItemClass;
    Ptr<BattleRoleDefaultStatisticSourceAsset> defaultStatisticAsset;

    void DataLoaded() override;
    /// By the role name of its source, which is how saves name it.
    HeroPawnChunk* FindHero(std::string_view roleName) const;

    static HeroTableAsset* Get();
};

} // namespace Zorvan::Game

#pragma once

#include "game/damage/DamageBuilder.h"

namespace Zorvan::Game {

/// Replaces the attacker's own damage builder for each hit for which CanOverride returns true. `builderLeaf` then
/// calculates the damage.
class DamageOverriderLeaf : public BattleDamageBuilderLeaf {
    ZORVAN_CLASS(DamageOverriderLeaf, BattleDamageBuilderLeaf)
public:
    BattleDamageBuilderLeaf* builderLeaf = nullptr;

    void Build(FProbe* probe) override;
    void AddPortElement(SkillLeaf* element, FProbe* probe = nullptr) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    /// Returns true if `builderLeaf` calculates the damage of the hit. `probe` is the context of that hit.
    virtual bool CanOverride(FProbe* probe) { return false; }
};

/// Selects the ticks of a barrel on which the fired bullets get a different damage. The first tick is 0.
struct FFrameFilterDefine {
    std::vector<int> frames;

    static void Describe(RecordBuilder<FFrameFilterDefine>& record);
};

/// Replaces the damage of the bullets that were fired on certain ticks of the barrel, such as the last one.
class FrameDamageOverriderLeaf : public DamageOverriderLeaf {
    ZORVAN_CLASS(FrameDamageOverriderLeaf, DamageOverriderLeaf)
public:
    const FFrameFilterDefine* defineData = nullptr;

    bool CanOverride(FProbe* probe) override;
};

/// A builder that leaves the damage as it is. Nothing uses it at present.
class HeroDamageOverriderLeaf : public BattleDamageBuilderLeaf {
    ZORVAN_CLASS(HeroDamageOverriderLeaf, BattleDamageBuilderLeaf)
public:
    void AddPortElement(SkillLeaf* element, FProbe* probe = nullptr) override {}
};

/// Base class for components that create damage overriders.
class DamageOverriderSourceBranch : public AffixSourceBranch {
    ZORVAN_CLASS(DamageOverriderSourceBranch, AffixSourceBranch)
};

/// Creates overriders that replace the damage of the bullets that were fired on certain ticks of the barrel.
class HeroFrameDamageOverriderSourceBranch : public DamageOverriderSourceBranch {
    ZORVAN_CLASS(HeroFrameDamageOverriderSourceBranch, DamageOverriderSourceBranch)
public:
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;

private:
    FHeroDamageDefine* damage = New<FHeroDamageDefine>();
    FFrameFilterDefine frame;
};

} // namespace Zorvan::Game

#pragma once

#include "game/damage/DamageBuilder.h"

namespace Zorvan::Game {

/// Takes some of an attacker's hits over, and lets another builder work out their damage.
class DamageOverriderLeaf : public BattleDamageBuilderLeaf {
    ZORVAN_CLASS(DamageOverriderLeaf, BattleDamageBuilderLeaf)
public:
    BattleDamageBuilderLeaf* builderLeaf = nullptr;

    void Build(FProbe* probe) override;
    void AddPortElement(SkillLeaf* element, FProbe* probe = nullptr) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    /// Tells whether this takes over the hit whose context the probe is.
    virtual bool CanOverride(FProbe* probe) { return false; }
};

/// Names ticks of a barrel, counted from 0.
struct FFrameFilterDefine {
    std::vector<int> frames;

    static void Describe(RecordBuilder<FFrameFilterDefine>& record);
};

/// Takes over the hits of the bullets that left the barrel on one of the listed ticks, such as the last blow of a
/// flurry.
class FrameDamageOverriderLeaf : public DamageOverriderLeaf {
    ZORVAN_CLASS(FrameDamageOverriderLeaf, DamageOverriderLeaf)
public:
    const FFrameFilterDefine* defineData = nullptr;

    bool CanOverride(FProbe* probe) override;
};

/// A builder that leaves the damage as it is.
class HeroDamageOverriderLeaf : public BattleDamageBuilderLeaf {
    ZORVAN_CLASS(HeroDamageOverriderLeaf, BattleDamageBuilderLeaf)
public:
    void AddPortElement(SkillLeaf* element, FProbe* probe = nullptr) override {}
};

/// The base of the sources of overriders. It creates none itself.
class DamageOverriderSourceBranch : public AffixSourceBranch {
    ZORVAN_CLASS(DamageOverriderSourceBranch, AffixSourceBranch)
};

/// Gives the bullets of some ticks another damage.
class HeroFrameDamageOverriderSourceBranch : public DamageOverriderSourceBranch {
    ZORVAN_CLASS(HeroFrameDamageOverriderSourceBranch, DamageOverriderSourceBranch)
public:
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;

private:
    FHeroDamageDefine* damage = New<FHeroDamageDefine>();
    FFrameFilterDefine frame;
};

} // namespace Zorvan::Game

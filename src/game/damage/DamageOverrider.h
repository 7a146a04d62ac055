#pragma once

#include "game/damage/DamageBuilder.h"

namespace Zorvan::Game {

/// Builds some of an attacker's hits in its place, with a builder of its own.
class DamageOverriderLeaf : public BattleDamageBuilderLeaf {
    ZORVAN_CLASS(DamageOverriderLeaf, BattleDamageBuilderLeaf)
public:
    void Build(FProbe* probe) override;
    void AddPortElement(SkillLeaf* element, FProbe* probe = nullptr) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    /// Whether it takes the hit that the probe is.
    virtual bool CanOverride(FProbe* probe) { return false; }
    BattleDamageBuilderLeaf* builderLeaf = nullptr;
};

/// Ticks of a barrel's machine, counted from 0.
struct FFrameFilterDefine {
    std::vector<int> frames;

    static void Describe(RecordBuilder<FFrameFilterDefine>& record);
};

/// Takes the hits of the bullets that left on one of the listed ticks: the last blow of a flurry.
class FrameDamageOverriderLeaf : public DamageOverriderLeaf {
    ZORVAN_CLASS(FrameDamageOverriderLeaf, DamageOverriderLeaf)
public:
    bool CanOverride(FProbe* probe) override;
    void SetDefine(const FFrameFilterDefine* value) { defineData = value; }

private:
    const FFrameFilterDefine* defineData = nullptr;
};

/// A builder that builds nothing.
class HeroDamageOverriderLeaf : public BattleDamageBuilderLeaf {
    ZORVAN_CLASS(HeroDamageOverriderLeaf, BattleDamageBuilderLeaf)
public:
    void AddPortElement(SkillLeaf* element, FProbe* probe = nullptr) override {}
};

/// The base of the sources of overriders; it makes none.
class DamageOverriderSourceBranch : public AffixSourceBranch {
    ZORVAN_CLASS(DamageOverriderSourceBranch, AffixSourceBranch)
};

/// Another damage for the bullets of some ticks.
class HeroFrameDamageOverriderSourceBranch : public DamageOverriderSourceBranch {
    ZORVAN_CLASS(HeroFrameDamageOverriderSourceBranch, DamageOverriderSourceBranch)
public:
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;

private:
    FHeroDamageDefine* damage = New<FHeroDamageDefine>();
    FFrameFilterDefine frame;
};

} // namespace Zorvan::Game

#pragma once

#include "game/ammo/AmmoTarget.h"
#include "tree/spell/Provider.h"

namespace Zorvan::Game {

class ConsumeLeaf;
class EmbedAttribueLeaf;
class HeroBranch;

/// One thing that a consumable gives the hero who picks it. Providers act by themselves and make no leaves.
class CommonProviderSourceBranch : public ProviderSourceBranch, public IPropertyDescribable {
    ZORVAN_CLASS(CommonProviderSourceBranch, ProviderSourceBranch)
public:
    /// The name of the consumable's card when the probe asks for a description; empty otherwise.
    virtual std::string GetItemName(ConsumeLeaf* consume, FProbe* probe);
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

protected:
    /// The hero who is given something now. None also while the inventory only mounts again what a saved run had
    /// picked: what was used up then is not given twice.
    static HeroBranch* GetReceiver(FProbe* probe);
};

/// How much a provider gives.
struct FProviderData {
    float point = 0;

    static void Describe(RecordBuilder<FProviderData>& record);
};

/// What the providers for the hero's gauges have in common.
class PointProviderSourceBranch : public CommonProviderSourceBranch {
    ZORVAN_CLASS(PointProviderSourceBranch, CommonProviderSourceBranch)
public:
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

protected:
    FProviderData provider;

    /// A hit on the hero that belongs to no ammo.
    static Ref<FAmmoTargetProbeContext> CreateContext(HeroBranch* hero, float point);
};

/// Heals by its points times (1 + the hero's health recovery).
class HealthProviderSourceBranch : public PointProviderSourceBranch {
    ZORVAN_CLASS(HealthProviderSourceBranch, PointProviderSourceBranch)
public:
    void Provide(FProbe* probe) override;
    static Ref<FAmmoTargetProbeContext> CreateHealContext(HeroBranch* hero, float point) {
        return CreateContext(hero, point);
    }
};

/// Hurts, but never kills.
class HurtProviderSourceBranch : public PointProviderSourceBranch {
    ZORVAN_CLASS(HurtProviderSourceBranch, PointProviderSourceBranch)
public:
    void Provide(FProbe* probe) override;
    static Ref<FAmmoTargetProbeContext> CreateHurtContext(HeroBranch* hero, float point) {
        return CreateContext(hero, point);
    }
};

/// Gives mana; its point is a share of the maximum.
class ManaProviderSourceBranch : public PointProviderSourceBranch {
    ZORVAN_CLASS(ManaProviderSourceBranch, PointProviderSourceBranch)
public:
    void Provide(FProbe* probe) override;
    static Ref<FAmmoTargetProbeContext> CreateRecoverContext(HeroBranch* hero, float point) {
        return CreateContext(hero, point);
    }
};

/// How much the maximum of health rises.
struct FHealthMaxProviderData {
    float point = 0;
    /// Carried with the data; nothing reads it.
    bool percentage = false;

    static void Describe(RecordBuilder<FHealthMaxProviderData>& record);
};

/// Raises the maximum of health for the run, also when a saved run is taken up again.
class HealthMaxProviderSourceBranch : public CommonProviderSourceBranch {
    ZORVAN_CLASS(HealthMaxProviderSourceBranch, CommonProviderSourceBranch)
public:
    void Provide(FProbe* probe) override;
    std::string GetItemName(ConsumeLeaf* consume, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

private:
    FHealthMaxProviderData provider;
    std::vector<Ptr<EmbedAttribueLeaf>> healthMaxAttributeList;
};

/// How many stones; a half goes to the even neighbour.
struct FStoneProviderData {
    float stone = 0;

    static void Describe(RecordBuilder<FStoneProviderData>& record);
};

/// Puts stones into the hero's bag.
class StoneProviderSourceBranch : public CommonProviderSourceBranch {
    ZORVAN_CLASS(StoneProviderSourceBranch, CommonProviderSourceBranch)
public:
    void Provide(FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

private:
    FStoneProviderData provider;
};

} // namespace Zorvan::Game

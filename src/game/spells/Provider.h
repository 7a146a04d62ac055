#pragma once

#include "game/ammo/AmmoTarget.h"
#include "tree/spell/Provider.h"

namespace Zorvan::Game {

class ConsumeLeaf;
class EmbedAttribueLeaf;
class HeroBranch;

/// Something that a consumable card gives the hero who picks it, such as health or stones. Providers act by themselves
/// and create no leaves.
class CommonProviderSourceBranch : public ProviderSourceBranch, public IPropertyDescribable {
    ZORVAN_CLASS(CommonProviderSourceBranch, ProviderSourceBranch)
public:
    /// Returns the name of the consumable's card if the probe asks for a description, and an empty text otherwise.
    virtual std::string GetItemName(ConsumeLeaf* consume, FProbe* probe);
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

protected:
    /// Returns the hero who gets something now, or null. When a saved run is resumed, the inventory takes up all cards
    /// again; the hero then gets nothing, since those cards have been used already.
    static HeroBranch* GetReceiver(FProbe* probe);
};

/// How much a provider gives.
struct FProviderData {
    float point = 0;

    static void Describe(RecordBuilder<FProviderData>& record);
};

/// The base of the providers that change the hero's health or mana.
class PointProviderSourceBranch : public CommonProviderSourceBranch {
    ZORVAN_CLASS(PointProviderSourceBranch, CommonProviderSourceBranch)
public:
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

protected:
    FProviderData provider;

    /// Returns the context of a hit or a heal that comes from no ammo.
    static Ref<FAmmoTargetProbeContext> CreateContext(HeroBranch* hero, float point);
};

/// Heals the hero by its points, times (1 + the hero's health recovery).
class HealthProviderSourceBranch : public PointProviderSourceBranch {
    ZORVAN_CLASS(HealthProviderSourceBranch, PointProviderSourceBranch)
public:
    void Provide(FProbe* probe) override;
    static Ref<FAmmoTargetProbeContext> CreateHealContext(HeroBranch* hero, float point) {
        return CreateContext(hero, point);
    }
};

/// Hurts the hero, but never kills.
class HurtProviderSourceBranch : public PointProviderSourceBranch {
    ZORVAN_CLASS(HurtProviderSourceBranch, PointProviderSourceBranch)
public:
    void Provide(FProbe* probe) override;
    static Ref<FAmmoTargetProbeContext> CreateHurtContext(HeroBranch* hero, float point) {
        return CreateContext(hero, point);
    }
};

/// Gives the hero mana. Its points are a share of the most mana that the hero can have.
class ManaProviderSourceBranch : public PointProviderSourceBranch {
    ZORVAN_CLASS(ManaProviderSourceBranch, PointProviderSourceBranch)
public:
    void Provide(FProbe* probe) override;
    static Ref<FAmmoTargetProbeContext> CreateRecoverContext(HeroBranch* hero, float point) {
        return CreateContext(hero, point);
    }
};

/// By how much the highest health rises.
struct FHealthMaxProviderData {
    float point = 0;
    /// Whether the description of a legion rune shows the points as a percentage.
    bool percentage = false;

    static void Describe(RecordBuilder<FHealthMaxProviderData>& record);
};

/// Raises the highest health of the hero for the rest of the run. A resumed run raises it again, since this is not
/// saved.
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

/// How many stones a provider gives.
struct FStoneProviderData {
    /// A half is rounded to the even neighbour.
    float stone = 0;

    static void Describe(RecordBuilder<FStoneProviderData>& record);
};

/// Puts stones, the money of a run, into the hero's bag.
class StoneProviderSourceBranch : public CommonProviderSourceBranch {
    ZORVAN_CLASS(StoneProviderSourceBranch, CommonProviderSourceBranch)
public:
    void Provide(FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

private:
    FStoneProviderData provider;
};

} // namespace Zorvan::Game

#pragma once

#include <string>
#include <vector>

#include "engine/core/Values.h"
#include "tree/base/Describable.h"
#include "tree/item/Consume.h"

namespace Zorvan::Game {

class CardLeaf;
class CommonProviderSourceBranch;
class HeroItemWidgetStream;
struct FCardData;

/// The part of a card that is spent when the card is mounted.
class CommonConsumeLeaf : public ConsumeLeaf, public IPropertyDescribable {
    ZORVAN_CLASS(CommonConsumeLeaf, ConsumeLeaf)
public:
    /// Pays and takes effect; does nothing when it cannot be paid for.
    void Pick(FProbe* probe = nullptr);
    virtual bool CanPick(FProbe* probe = nullptr) { return true; }
    virtual void Picked(FProbe* probe = nullptr) {}
    virtual void CostCurrency(FProbe* probe = nullptr) {}
    /// The card that a resumed run must replay for this pick; empty for none.
    virtual std::string GetItemName(FProbe* probe = nullptr) { return {}; }
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    virtual void DescribePrice(HeroItemWidgetStream* widgetStream, FProbe* probe = nullptr) {}
};

/// The base of what content says of consumables.
class CommonConsumeSourceBranch : public ConsumeSourceBranch {
    ZORVAN_CLASS(CommonConsumeSourceBranch, ConsumeSourceBranch)
public:
    /// Also makes this the card's consume source.
    void SetCard(FCardData* value);

private:
    FCardData* cardData = nullptr;
};

/// What a card gives when it is taken.
struct FProviderConsumeData {
    std::vector<Ptr<CommonProviderSourceBranch>> providers;
    static void Describe(RecordBuilder<FProviderConsumeData>& record);
};

/// Gives at once what its providers give: health, mana, stones.
class ProviderConsumeLeaf : public CommonConsumeLeaf {
    ZORVAN_CLASS(ProviderConsumeLeaf, CommonConsumeLeaf)
public:
    void Picked(FProbe* probe = nullptr) override;
    std::string GetItemName(FProbe* probe = nullptr) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    CardLeaf* GetCard() const;
    void SetDefine(const FProviderConsumeData* value) { defineData = value; }

private:
    const FProviderConsumeData* defineData = nullptr;
};

/// Makes the consumable of a card that gives at once.
class ProviderConsumeSourceBranch : public CommonConsumeSourceBranch {
    ZORVAN_CLASS(ProviderConsumeSourceBranch, CommonConsumeSourceBranch)
public:
    void DataLoaded() override;
    ConsumeLeaf* CreateConsume(SkillLeaf* skill, FProbe* probe) override;

private:
    FProviderConsumeData consume;
};

} // namespace Zorvan::Game

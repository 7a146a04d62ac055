#pragma once

#include <string>
#include <vector>

#include "engine/core/Values.h"
#include "game/items/cards/CommonConsume.h"
#include "tree/item/Consume.h"

namespace Zorvan::Game {

class CardLeaf;
class CommonProviderSourceBranch;

/// The things that a card gives to the hero when it is mounted.
struct FProviderConsumeData {
    std::vector<Ptr<CommonProviderSourceBranch>> providers;

    static void Describe(RecordBuilder<FProviderConsumeData>& record);
};

/// The consumable of a card that gives something to the hero at once, such as health, mana or stones.
class ProviderConsumeLeaf : public CommonConsumeLeaf {
    ZORVAN_CLASS(ProviderConsumeLeaf, CommonConsumeLeaf)
public:
    const FProviderConsumeData* defineData = nullptr;

    void Picked(FProbe* probe = nullptr) override;
    std::string GetItemName(FProbe* probe = nullptr) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    CardLeaf* GetCard() const;
};

/// Creates a consumable that gives something to the hero at once, such as health.
class ProviderConsumeSourceBranch : public CommonConsumeSourceBranch {
    ZORVAN_CLASS(ProviderConsumeSourceBranch, CommonConsumeSourceBranch)
public:
    void DataLoaded() override;
    ConsumeLeaf* CreateConsume(SkillLeaf* skill, FProbe* probe) override;

private:
    FProviderConsumeData consume;
};

} // namespace Zorvan::Game

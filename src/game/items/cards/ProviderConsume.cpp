/*
 * Runs a list of providers in order when a card is picked, and asks the same providers for the
 * item name and for descriptions. The source loads the providers' data and creates leaves that
 * point to its own settings, so it must outlive them. Null entries are skipped when loading,
 * providing and naming.
 */
#include "game/items/cards/ProviderConsume.h"

#include "engine/core/Describe.h"
#include "game/items/cards/Card.h"
#include "game/spells/CommonProvider.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FProviderConsumeData, providers);
ZORVAN_DESCRIBE(ProviderConsumeSourceBranch) {
    ZORVAN_OPTIONAL(consume);
    type.Main("consume");
}

void ProviderConsumeLeaf::Picked(FProbe* probe) {
    for (const Ptr<CommonProviderSourceBranch>& provider : defineData->providers)
        if (provider) provider->Provide(probe);
}

std::string ProviderConsumeLeaf::GetItemName(FProbe* probe) {
    // The first name that isn't empty wins: if the providers return "", "A" and "B", the result is
    // "A" and the last one is not asked.
    for (const Ptr<CommonProviderSourceBranch>& provider : defineData->providers)
        if (std::string name = provider ? provider->GetItemName(this, probe) : std::string(); !name.empty())
            return name;
    return {};
}

std::string ProviderConsumeLeaf::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                  FProbe* probe) {
    return DescribeFirstOf(defineData->providers, propertyName, className, probe);
}

CardLeaf* ProviderConsumeLeaf::GetCard() const {
    const auto* card = Cast<CardBranch>(GetObject());
    // Null if the object of this leaf isn't a card branch.
    return card ? card->GetLeaf() : nullptr;
}

void ProviderConsumeSourceBranch::DataLoaded() {
    CommonConsumeSourceBranch::DataLoaded();
    for (const Ptr<CommonProviderSourceBranch>& provider : consume.providers)
        if (provider) provider->LoadData();
}

ConsumeLeaf* ProviderConsumeSourceBranch::CreateConsume(SkillLeaf* skill, FProbe*) {
    auto* leaf = NewFor<ProviderConsumeLeaf>(skill);
    leaf->defineData = &consume;
    // The settings are assigned before this call, so they are already available while the leaf is
    // constructed.
    leaf->Construct();
    return leaf;
}

} // namespace Zorvan::Game

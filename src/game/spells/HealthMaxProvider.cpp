/*
 * Changes the hero's maximum health by adding an attribute to his vessel, and describes the amount
 * as coloured text.
 */
#include "game/spells/HealthMaxProvider.h"

#include "engine/core/Describe.h"
#include "framework/basics/NumberExtention.h"
#include "game/items/descriptions/PropertyTextColorDefineAsset.h"
#include "game/roles/heroes/Hero.h"
#include "game/stats/BattleAttributeSymbol.h"
#include "game/stats/EmbedAttribute.h"
#include "game/stats/ValueTexts.h"
#include "game/stats/VesselBattle.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FHealthMaxProviderData, point, percentage);
ZORVAN_DESCRIBE(HealthMaxProviderSourceBranch) {
    ZORVAN_OPTIONAL(provider);
    type.Main("provider");
}

void HealthMaxProviderSourceBranch::Provide(FProbe* probe) {
    CommonProviderSourceBranch::Provide(probe);
    // Does not use GetReceiver, which returns null when a resumed run picks the cards again: this
    // increase is not saved and must be applied then too.
    HeroBranch* hero = HeroBranch::Get();
    VesselBattleLeaf* vessel = VesselBattleLeaf::Get(hero);
    if (!vessel) return;
    // The attribute belongs to the hero of this run and is freed together with him.
    auto* attribute = hero->NewLeaf<EmbedAttribueLeaf>(provider.point);
    attribute->SetSymbol(FBattleAttributeSymbol::healthMax);
    vessel->AddAttribute(attribute, probe);
    vessel->UpdateAttribute(attribute, probe);
    // Null entries from attributes that are gone are dropped first, so the list does not grow with
    // them.
    std::erase_if(healthMaxAttributeList, [](const auto& earlier) { return !earlier; });
    healthMaxAttributeList.push_back(attribute);
}

// Returns the name for any probe, not only for one that asks for a description.
std::string HealthMaxProviderSourceBranch::GetItemName(ConsumeLeaf* consume, FProbe*) { return GetCardNameOf(consume); }

std::string HealthMaxProviderSourceBranch::DescribeProperty(const std::string& propertyName, const std::string&,
                                                            FProbe*) {
    if (propertyName != FBattleAttributeSymbol::healthMax && propertyName != "value") return std::string(NoProperty);
    // A point of -10 gets the harm colour; 0 and above get the benefit colour.
    const auto color =
        provider.point < 0 ? &PropertyTextColorDefineAsset::GetHarm : &PropertyTextColorDefineAsset::GetBenefit;
    return DescriptorLeaf::ToColorText(NumberExtention::ToIntText(provider.point), ValueTexts::ColorOf(color));
}

} // namespace Zorvan::Game

/*
 * Decides whether a node of the drop graph may be offered. Each source branch creates a leaf that
 * points to the source's data, and CanUse of that leaf gives the answer. One condition looks at
 * the element of the rune's item group, the other at the premium category of the cluster. Both let
 * the card pass if their data names nothing to check.
 */
#include "game/dungeon/cards/DropCondition.h"

#include "engine/core/Describe.h"
#include "game/dungeon/cards/CardCluster.h"
#include "game/items/cards/Card.h"
#include "game/items/cards/ElementalRune.h"
#include "game/player/HeroItemGroup.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FElementalDropConditionData, source);
ZORVAN_RECORD(FDropNodePremiumData, category);
ZORVAN_REGISTER(DropConditionSourceBranch);
ZORVAN_DESCRIBE(ElementalDropConditionSourceBranch) {
    ZORVAN_OPTIONAL(elementalCondition);
    type.Main("elementalCondition");
}
ZORVAN_DESCRIBE(PremiumDropConditionSourceBranch) {
    ZORVAN_OPTIONAL(premium);
    type.Main("premium");
}

EPremiumCategory FDropNodePremiumData::GetCategory() const {
    return category ? category->GetCategory() : EPremiumCategory::None;
}

SpellLeaf* DropConditionSourceBranch::CreateSpell(SkillLeaf* asking, FProbe*) {
    // The subclass sets the data pointer in this call, so the leaf already has its data when it is
    // constructed.
    DropConditionLeaf* leaf = NewDropCondition();
    asking->ConstructLeaf(leaf);
    return leaf;
}

bool ElementalDropConditionLeaf::CanUse(FProbe*) {
    const ElementalRuneSourceBranch* rune = elementalDropConditionData->source;
    const FCardData* card = rune ? rune->GetCard() : nullptr;
    const ItemGroupElementalBehaviorLeaf* group = card ? card->GetGroupElementalBehavior() : nullptr;
    // Passes only while the group has no element yet. Once it has one, the condition fails, even
    // if it is the element of this rune. A missing rune, card or group passes.
    return !group || group->elementalType == EElemental::None;
}

DropConditionLeaf* ElementalDropConditionSourceBranch::NewDropCondition() {
    auto* leaf = New<ElementalDropConditionLeaf>();
    // The leaf points into this source and does not copy the data, so the source must outlive it.
    leaf->elementalDropConditionData = &elementalCondition;
    return leaf;
}

bool PremiumDropConditionLeaf::CanUse(FProbe* probe) {
    const EPremiumCategory category = premiumDataPointer->GetCategory();
    const auto* cluster = probe ? probe->GetContentAs<CardClusterLeaf>() : nullptr;
    // None passes for any probe, even null. Any other category needs a probe whose content is a
    // CardClusterLeaf of exactly that category; without such a cluster the condition fails.
    return category == EPremiumCategory::None || (cluster && cluster->premiumCategory == category);
}

DropConditionLeaf* PremiumDropConditionSourceBranch::NewDropCondition() {
    auto* leaf = New<PremiumDropConditionLeaf>();
    leaf->premiumDataPointer = &premium;
    return leaf;
}

} // namespace Zorvan::Game

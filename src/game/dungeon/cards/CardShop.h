#pragma once

#include <map>
#include <vector>

#include "game/dungeon/cards/GeneratedCard.h"
#include "game/dungeon/chests/ChestClusterCategory.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class CardClusterLeaf;
class CardDirectorLeaf;

/// The offer of a shop. It consists of three shop cards, each of which sells a real card from a different cluster. The
/// offer stays the same until all cards are sold, the player pays for new cards, or the shop is closed.
class CardShopLeaf : public SkillLeaf {
    ZORVAN_CLASS(CardShopLeaf, SkillLeaf)
public:
    void Construct() override;
    void BindCluster(CardClusterLeaf* cluster, EChestClusterCategory shopCategory, FProbe* probe);

    /// Returns the offer of the shop. First creates a new offer if the old one is sold out or `reroll` is true.
    FGeneratedCardGroup& Generate(const CardClasses& cardClasses, bool reroll, FProbe* probe);
    /// Creates the card that a shop card sells. It comes from a random cluster of `shopCategory`. If no cluster can
    /// provide a card, creates the supplement card. `probe` is the FGeneratedCardContent of the shop card.
    Ref<FGeneratedCardContent> GenerateCard(EChestClusterCategory shopCategory, FProbe* probe);
    /// Returns a random cluster that still has cards and is not used in this offer yet. Returns null if there is none.
    CardClusterLeaf* RandCluster(EChestClusterCategory shopCategory);
    /// Called when a card was bought. Gives the card to the hero and counts the purchase. If the shop is now sold out,
    /// creates a new offer.
    void Picked(FGeneratedCardContent* content, FProbe* probe);
    void Close(FProbe* probe);

    void SetDirector(CardDirectorLeaf* value);
    FGeneratedCardGroup& GetShopCardGroup() { return shopCardGroup; }
    /// Returns true if the player has bought at least one card.
    bool ShouldClose() const { return pickedCount > 0; }
    FProbeContext* GetLeafContext() const { return shopProbeContext; }

private:
    CardDirectorLeaf* thisDirector = nullptr;
    FGeneratedCardGroup shopCardGroup;
    std::map<EChestClusterCategory, std::vector<CardClusterLeaf*>> clusterDict;
    std::vector<CardClusterLeaf*> generatedClusterList;
    int pickedCount = 0;
    Ref<FProbeContext> shopProbeContext = MakeRef<FProbeContext>();
};

} // namespace Zorvan::Game

#pragma once

#include <map>
#include <vector>

#include "game/dungeon/cards/GeneratedCard.h"
#include "game/dungeon/chests/ChestClusterCategory.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class CardClusterLeaf;
class CardDirectorLeaf;

/// The offer of a shop: three shop cards, each with a real card from another cluster. They stay until all are sold or
/// the shop is closed.
class CardShopLeaf : public SkillLeaf {
    ZORVAN_CLASS(CardShopLeaf, SkillLeaf)
public:
    void Construct() override;
    void BindCluster(CardClusterLeaf* cluster, EChestClusterCategory shopCategory, FProbe* probe);

    /// Returns the offer. It keeps the cards that are still on sale, unless the player has them replaced.
    FGeneratedCardGroup& Generate(const CardClasses& cardClasses, bool reroll, FProbe* probe);
    /// Returns the real card of the shop card that the probe stands for. If no cluster is left, that is the supplement
    /// card.
    Ref<FGeneratedCardContent> GenerateCard(EChestClusterCategory shopCategory, FProbe* probe);
    /// Picks a cluster at random that still has cards and that this offer has not used yet. Returns null if there is
    /// none.
    CardClusterLeaf* RandCluster(EChestClusterCategory shopCategory);
    /// Counts a card that was bought and marked as sold.
    void Picked(FGeneratedCardContent* content, FProbe* probe);
    void Close(FProbe* probe);

    void SetDirector(CardDirectorLeaf* value);
    FGeneratedCardGroup& GetShopCardGroup() { return shopCardGroup; }
    /// Returns true once the player has bought something.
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

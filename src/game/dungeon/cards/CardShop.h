#pragma once

#include <map>
#include <vector>

#include "game/dungeon/cards/GeneratedCard.h"
#include "game/dungeon/chests/ChestClusterCategory.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class CardClusterLeaf;
class CardDirectorLeaf;
class ChestRerollConsumeLeaf;

/// The offer of shop chests. Its three shop cards each carry a real card from a cluster of their own, and stay until
/// all are sold or the shop is closed.
class CardShopLeaf : public SkillLeaf {
    ZORVAN_CLASS(CardShopLeaf, SkillLeaf)
public:
    void Construct() override;
    void BindCluster(CardClusterLeaf* cluster, EChestClusterCategory shopCategory, FProbe* probe);

    /// What is still on sale stays, unless it is rerolled.
    FGeneratedCardGroup& Generate(const CardClasses& cardClasses, bool reroll, FProbe* probe);
    /// The card behind the slot that the probe stands for; the supplement card when no cluster is left.
    Ref<FGeneratedCardContent> GenerateCard(EChestClusterCategory shopCategory, FProbe* probe);
    /// One that has cards left and that this offer has not used yet, or none.
    CardClusterLeaf* RandCluster(EChestClusterCategory shopCategory);
    /// A slot was bought, and has been marked as sold.
    void Picked(FGeneratedCardContent* content, FProbe* probe);
    void Close(FProbe* probe);

    void SetDirector(CardDirectorLeaf* value);
    FGeneratedCardGroup& GetShopCardGroup() { return shopCardGroup; }
    bool ShouldClose() const { return pickedCount > 0; }
    FProbeContext* GetLeafContext() const { return shopProbeContext; }

private:
    CardDirectorLeaf* thisDirector = nullptr;
    FGeneratedCardGroup shopCardGroup;
    std::map<EChestClusterCategory, std::vector<CardClusterLeaf*>> clusterDict;
    std::vector<CardClusterLeaf*> generatedClusterList;
    int pickedCount = 0;
    ChestRerollConsumeLeaf* rerollConsumeLeaf = nullptr;
    Ref<FProbeContext> shopProbeContext = MakeRef<FProbeContext>();
};

} // namespace Zorvan::Game

#pragma once

#include <map>
#include <vector>

#include "game/dungeon/cards/GeneratedCard.h"
#include "game/items/cards/ChestCategory.h"
#include "game/roles/heroes/Career.h"
#include "game/saves/BattleStateArchive.h"
#include "tree/base/Procedure.h"
#include "tree/domain/Directors.h"
#include "tree/store/RandomizeSequencer.h"

namespace Zorvan::Game {

class BattleStateArchiveStreamLeaf;
class CardClusterLeaf;
class CardClusterSourceAsset;
class CardShopLeaf;
class ChestRerollConsumeLeaf;
class FFlipbookProcedure;
class FHeroItemDescribeProbeContext;
class TreasuryLeaf;

/// Where an offer came from, when it can be drawn anew for a price.
class ICardRerollable {
public:
    virtual ~ICardRerollable() = default;
    virtual ChestRerollConsumeLeaf* GetRerollConsume() const = 0;
};

/// Makes the offers of three cards, shows them, and hands the hero the one that is picked. An offer comes out the same
/// again until a pick or a reroll records the draw.
class CardDirectorLeaf : public ItemDirectorLeaf {
    ZORVAN_CLASS(CardDirectorLeaf, ItemDirectorLeaf)
public:
    void Construct() override;
    /// Plants the clusters of the hero's career, and gives back the cards of a resumed run.
    void Init(FProbe* probe = nullptr) override;
    void InitCluster(EChestCategory chest, ECareerCategory career, FProbe* probe);
    CardClusterLeaf* CreateCluster(EChestCategory chest, ECareerCategory career, CardClusterSourceAsset* source,
                                   FProbe* probe);
    CardClusterLeaf* GetCluster(EChestCategory chest) const;

    // Offers. A category without a cluster has none.
    void Generate(EChestCategory chest, FProbe* probe);
    void Generate(EPremiumCategory premium, FProbe* probe);
    void Generate(const CardClasses& cardClasses, FProbe* probe);
    void Regenerate(EChestCategory chest, FProbe* probe);
    void GenerateInternal(EChestCategory chest, EPremiumCategory premium, bool reroll, FProbe* probe);
    void GenerateInternal(EChestCategory chest, const CardClasses& cardClasses, bool reroll, FProbe* probe);
    /// Fills all slots of a group; the supplement card stands in for what is missing.
    void GenerateInternal(const CardClasses& cardClasses, FGeneratedCardGroup& group, FProbe* probe);
    /// The hero's own object of that class, or a new one. The index is the slot, -1 for none.
    Ref<FGeneratedCardContent> FindOrSpawnItem(CommonItemChunk* itemClass, int index, FProbe* probe);
    /// The card behind the shop slot that the probe stands for.
    Ref<FGeneratedCardContent> GenerateCard(CommonItemChunk* itemClass, FProbe* probe);
    void ShowCards(EChestCategory chest, const std::vector<Ptr<CommonItemChunk>>& items, FProbe* probe);
    void ShowPicked(int index);

    /// A card that the player can't pay for is not taken, and the offer stays open.
    void Pick(EChestCategory chest, int index, FProbe* probe);
    void ExecutePickCard(FGeneratedCardContent* content, FProbe* probe);
    void RecordPicked(EChestCategory category);
    void FinishPick(FProbe* probe);
    /// The offer is over.
    void Finished(FProbe* probe);
    void Cancel(FProbe* probe) { Finished(probe); }
    void FinishLoot(FProbe* probe);
    void ClearPicked() { pickedCardList.clear(); }

    void InitSequencer(int seed) { randomizeSequencer->InitSeed(seed); }
    void RecordSequencer() { randomizeSequencer->Record(); }
    void ShiftSequencer();
    void SerializeArchive(FProbe* probe);
    void Serialize(BattleStateArchiveStreamLeaf* stream, FProbe* probe);
    void Deserialize(BattleStateArchiveStreamLeaf* stream, FProbe* probe);

    CardShopLeaf* GetShop() const { return cardShopLeaf; }
    /// The offer that was shown last.
    const FGeneratedCardGroup& GetGeneratedGroup() const { return *generatedGroupPointer; }
    ICardRerollable* rerollableSource = nullptr;
    ChestRerollConsumeLeaf* GetRerollConsume() const {
        return rerollableSource ? rerollableSource->GetRerollConsume() : nullptr;
    }
    /// The open chest closes here.
    void SetOnFinished(ProcedureDelegate value) { finishDelegate = std::move(value); }
    FFlipbookProcedure* OnFinishProcedure() const { return finishProcedure; }
    /// The picks since the last report.
    const std::vector<FPickedCardArchive>& GetPickedCards() const { return pickedCardList; }

    /// None outside the dungeon.
    static CardDirectorLeaf* Get();

protected:
    void SetUp() override;

private:
    TreasuryLeaf* treasuryLeaf = nullptr;
    std::map<EChestCategory, CardClusterLeaf*> chestClusterDict;
    CardShopLeaf* cardShopLeaf = nullptr;
    FGeneratedCardGroup generatedGroup;
    FGeneratedCardGroup* generatedGroupPointer = &generatedGroup;
    Ptr<CommonItemChunk> pickedItemChunk;
    ProcedureDelegate finishDelegate;
    FFlipbookProcedure* finishProcedure = nullptr;
    RandomizeSequencer* randomizeSequencer = New<RandomizeSequencer>();
    std::vector<FPickedCardArchive> pickedCardList;
    Ref<FProbeContext> describeProbeContext;
};

} // namespace Zorvan::Game

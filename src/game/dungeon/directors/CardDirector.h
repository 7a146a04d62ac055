#pragma once

#include <map>
#include <vector>

#include "game/dungeon/cards/GeneratedCard.h"
#include "game/items/cards/ChestCategory.h"
#include "game/items/cards/PremiumCategory.h"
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

/// The chest or shop that has made an offer, if the player can have its cards replaced for a price.
class ICardRerollable {
public:
    virtual ~ICardRerollable() = default;
    virtual ChestRerollConsumeLeaf* GetRerollConsume() const = 0;
};

/// Makes the offers of three cards, shows them, and gives the hero the card that the player picks. The same offer comes
/// again, also in a resumed run, until the player has picked a card or paid for another offer.
class CardDirectorLeaf : public ItemDirectorLeaf {
    ZORVAN_CLASS(CardDirectorLeaf, ItemDirectorLeaf)
public:
    /// Where the current offer came from, or null.
    ICardRerollable* rerollableSource = nullptr;
    /// Called when the offer is over. It closes the chest.
    ProcedureDelegate finishDelegate;

    void Construct() override;
    /// Prepares the cards that the hero's career can find, and gives back the cards of a resumed run.
    void Init(FProbe* probe = nullptr) override;
    void InitCluster(EChestCategory chest, ECareerCategory career, FProbe* probe);
    CardClusterLeaf* CreateCluster(EChestCategory chest, ECareerCategory career, CardClusterSourceAsset* source,
                                   FProbe* probe);
    CardClusterLeaf* GetCluster(EChestCategory chest) const;

    // These make an offer. They do nothing for a category without a cluster.
    void Generate(EChestCategory chest, FProbe* probe);
    void Generate(EPremiumCategory premium, FProbe* probe);
    void Generate(const CardClasses& cardClasses, FProbe* probe);
    void Regenerate(EChestCategory chest, FProbe* probe);
    void GenerateInternal(EChestCategory chest, EPremiumCategory premium, bool reroll, FProbe* probe);
    void GenerateInternal(EChestCategory chest, const CardClasses& cardClasses, bool reroll, FProbe* probe);
    /// Fills the places of a group. The supplement card replaces those that are missing.
    void GenerateInternal(const CardClasses& cardClasses, FGeneratedCardGroup& group, FProbe* probe);
    /// Returns the card that the hero has of that class, or a new one. The index is the place in the offer, or -1.
    Ref<FGeneratedCardContent> FindOrSpawnItem(CommonItemChunk* itemClass, int index, FProbe* probe);
    /// Returns the card behind the shop card for which the probe stands.
    Ref<FGeneratedCardContent> GenerateCard(CommonItemChunk* itemClass, FProbe* probe);
    void ShowCards(EChestCategory chest, const std::vector<Ptr<CommonItemChunk>>& items, FProbe* probe);
    void ShowPicked(int index);

    /// Gives the hero a card. If the player can't pay for it, the offer stays open.
    void Pick(EChestCategory chest, int index, FProbe* probe);
    void ExecutePickCard(FGeneratedCardContent* content, FProbe* probe);
    void RecordPicked(EChestCategory category);
    void FinishPick(FProbe* probe);
    /// Ends the offer.
    void Finished(FProbe* probe);
    void Cancel(FProbe* probe) { Finished(probe); }
    /// Closes the shop at the end of a round of loot.
    void FinishLoot(FProbe* probe);
    void ClearPicked() { pickedCardList.clear(); }

    void InitSequencer(int seed) { randomizeSequencer->InitSeed(seed); }
    void RecordSequencer() { randomizeSequencer->Record(); }
    void ShiftSequencer();
    void SerializeArchive(FProbe* probe);
    void Serialize(BattleStateArchiveStreamLeaf* stream, FProbe* probe);
    void Deserialize(BattleStateArchiveStreamLeaf* stream, FProbe* probe);

    CardShopLeaf* GetShop() const { return cardShopLeaf; }
    /// Returns the offer that was shown last.
    const FGeneratedCardGroup& GetGeneratedGroup() const { return *generatedGroupPointer; }
    ChestRerollConsumeLeaf* GetRerollConsume() const {
        return rerollableSource ? rerollableSource->GetRerollConsume() : nullptr;
    }
    FFlipbookProcedure* OnFinishProcedure() const { return finishProcedure; }
    /// Returns all cards that this round of loot has offered. Those that were offered last come last.
    const CardClasses& GetSeenCards() const { return seenCardList; }
    /// Returns the cards that were picked since the last report to analytics.
    const std::vector<FPickedCardArchive>& GetPickedCards() const { return pickedCardList; }

    /// Returns null outside the dungeon.
    static CardDirectorLeaf* Get();

protected:
    void SetUp() override;

private:
    TreasuryLeaf* treasuryLeaf = nullptr;
    std::map<EChestCategory, CardClusterLeaf*> chestClusterDict;
    CardShopLeaf* cardShopLeaf = nullptr;
    FGeneratedCardGroup generatedGroup;
    FGeneratedCardGroup* generatedGroupPointer = &generatedGroup;
    CardClasses seenCardList;
    Ptr<CommonItemChunk> pickedItemChunk;
    FFlipbookProcedure* finishProcedure = nullptr;
    RandomizeSequencer* randomizeSequencer = New<RandomizeSequencer>();
    std::vector<FPickedCardArchive> pickedCardList;
    Ref<FProbeContext> describeProbeContext;
};

} // namespace Zorvan::Game

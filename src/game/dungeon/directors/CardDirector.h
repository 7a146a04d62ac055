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

/// Interface for chests and shops where the player can pay for replacing the offered cards.
class ICardRerollable {
public:
    virtual ~ICardRerollable() = default;
    virtual ChestRerollConsumeLeaf* GetRerollConsume() const = 0;
};

/// Creates and shows offers of three cards, and gives the hero the card that the player picks. The same offer appears
/// again, even in a resumed run, until the player has picked a card or paid for other cards.
class CardDirectorLeaf : public ItemDirectorLeaf {
    ZORVAN_CLASS(CardDirectorLeaf, ItemDirectorLeaf)
public:
    /// The chest or shop that has created the current offer, or null.
    ICardRerollable* rerollableSource = nullptr;
    /// Called when the offer has ended. Closes the chest.
    ProcedureDelegate finishDelegate;

    void Construct() override;
    /// Creates the clusters of cards for the hero's career. In a resumed run, gives the hero the saved cards.
    void Init(FProbe* probe = nullptr) override;
    void InitCluster(EChestCategory chest, ECareerCategory career, FProbe* probe);
    CardClusterLeaf* CreateCluster(EChestCategory chest, ECareerCategory career, CardClusterSourceAsset* source,
                                   FProbe* probe);
    CardClusterLeaf* GetCluster(EChestCategory chest) const;

    // The functions below create an offer. They do nothing if there is no cluster for the category.
    void Generate(EChestCategory chest, FProbe* probe);
    void Generate(EPremiumCategory premium, FProbe* probe);
    void Generate(const CardClasses& cardClasses, FProbe* probe);
    void Regenerate(EChestCategory chest, FProbe* probe);
    void GenerateInternal(EChestCategory chest, EPremiumCategory premium, bool reroll, FProbe* probe);
    void GenerateInternal(EChestCategory chest, const CardClasses& cardClasses, bool reroll, FProbe* probe);
    /// Fills the slots of `group` with the cards in `cardClasses`, and the remaining slots with the supplement card.
    void GenerateInternal(const CardClasses& cardClasses, FGeneratedCardGroup& group, FProbe* probe);
    /// Returns the hero's card of the given class. If the hero has no such card, creates one. `index` is the slot in
    /// the offer, or -1 if the card is not offered.
    Ref<FGeneratedCardContent> FindOrSpawnItem(CommonItemChunk* itemClass, int index, FProbe* probe);
    /// Returns the real card that a shop card sells. `probe` is the FGeneratedCardContent of the shop card.
    Ref<FGeneratedCardContent> GenerateCard(CommonItemChunk* itemClass, FProbe* probe);
    void ShowCards(EChestCategory chest, const std::vector<Ptr<CommonItemChunk>>& items, FProbe* probe);
    void ShowPicked(int index);

    /// Gives the hero a card of the offer. If the player cannot pay for it, does nothing, and the offer stays open.
    void Pick(EChestCategory chest, int index, FProbe* probe);
    void ExecutePickCard(FGeneratedCardContent* content, FProbe* probe);
    void RecordPicked(EChestCategory category);
    void FinishPick(FProbe* probe);
    /// Ends the current offer of cards.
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
    /// Returns the cards that were picked since the last report to analytics.
    const std::vector<FPickedCardArchive>& GetPickedCards() const { return pickedCardList; }

    /// Returns the director of the current run, or null outside the dungeon.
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
    FFlipbookProcedure* finishProcedure = nullptr;
    RandomizeSequencer* randomizeSequencer = New<RandomizeSequencer>();
    std::vector<FPickedCardArchive> pickedCardList;
    Ref<FProbeContext> describeProbeContext;

    /// Returns three random cards for a chest. If `reroll` is true, they are not the same three as in the current
    /// offer, provided that the chest has others.
    CardClasses DrawCards(CardClusterLeaf& cluster, bool reroll, FProbe* probe) const;
};

} // namespace Zorvan::Game

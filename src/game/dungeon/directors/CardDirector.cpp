/*
 * Offers cards to the player and carries out the choice. Generate draws card classes from the
 * cluster of a chest category, or takes a given list, turns the classes into items and shows them
 * in a window. generatedGroupPointer tells Pick whether the current offer belongs to a chest or to
 * the shop, so an offer must be generated before Pick. Init creates the clusters, without which a
 * category offers nothing. After a pick, the random state, the picked cards and the inventory go
 * into the run's archive.
 */
#include "game/dungeon/directors/CardDirector.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "framework/basics/FindOrNone.h"
#include "game/ammo/FlipbookProcedure.h"
#include "game/dungeon/cards/CardCluster.h"
#include "game/dungeon/cards/CardShop.h"
#include "game/dungeon/cards/CardTable.h"
#include "game/dungeon/chests/Chest.h"
#include "game/dungeon/directors/ChestDirector.h"
#include "game/dungeon/directors/HeroDirector.h"
#include "game/dungeon/stages/StageTable.h"
#include "game/items/ItemChunk.h"
#include "game/items/cards/Card.h"
#include "game/items/cards/PremiumConsume.h"
#include "game/items/descriptions/DescribeContext.h"
#include "game/player/HeroInventory.h"
#include "game/roles/heroes/Hero.h"
#include "game/roles/heroes/HeroSource.h"
#include "game/screens/DungeonHUD.h"
#include "game/screens/battle/DropItemWindow.h"
#include "game/shell/DungeonGameMode.h"
#include "game/shell/DungeonGameState.h"
#include "tree/emitter/Treasury.h"

namespace Zorvan::Game {

namespace {

// Returns null if there is no HUD or no window, so callers must check the result.
DropItemWindow* FindDropItemWindow() {
    const DungeonHUDLeaf* hud = DungeonHUDLeaf::Get();
    return hud ? hud->GetCanvas()->dropItemWindow.Get() : nullptr;
}

bool IsPremium(const CommonItemChunk* item) {
    const FCardData* card = item ? item->GetCardData() : nullptr;
    return card && Cast<PremiumConsumeSourceBranch>(card->consumeSource);
}

// An item without a card, or a card without a cost, counts as paid.
bool CanBePaid(const CommonItemChunk& item, FProbe* probe) {
    CommonConsumeLeaf* consume = item.GetCard() ? item.GetCard()->GetConsume() : nullptr;
    return !consume || consume->CanPick(probe);
}

} // namespace

void CardDirectorLeaf::SetUp() {
    ItemDirectorLeaf::SetUp();
    treasuryLeaf = New<TreasuryLeaf>();
    cardShopLeaf = New<CardShopLeaf>();
    finishProcedure = NewHook<FFlipbookProcedure>();
    const Ref<FHeroItemDescribeProbeContext> context = MakeRef<FHeroItemDescribeProbeContext>();
    // One context serves all descriptions of offered cards. GenerateCard gives it a new parent at
    // each call.
    context->isLoot = true;
    describeProbeContext = context;
}

void CardDirectorLeaf::Construct() {
    ItemDirectorLeaf::Construct();
    ConstructLeaf(treasuryLeaf);
    cardShopLeaf->SetDirector(this);
    cardShopLeaf->Construct();
}

void CardDirectorLeaf::Init(FProbe* probe) {
    ItemDirectorLeaf::Init(probe);
    treasuryLeaf->Init(probe);
    HeroInventoryLeaf& inventory = *HeroInventoryLeaf::Get();
    HeroSourceChunk* heroSource = HeroDirectorLeaf::Get()->GetHeroClass()->_heroSource;
    inventory.InitCareer(heroSource);
    // Goes through the categories by number, from Feat to Shop inclusive. Moving a category within
    // the enum can therefore change whether it gets a cluster here.
    for (int chest = static_cast<int>(EChestCategory::Feat); chest <= static_cast<int>(EChestCategory::Shop); ++chest)
        InitCluster(EChestCategory{chest}, heroSource->_career->category, probe);
    InitCluster(EChestCategory::Premium, ECareerCategory::None, probe);
    inventory.Retrieve(probe);
}

void CardDirectorLeaf::InitCluster(EChestCategory chest, ECareerCategory career, FProbe* probe) {
    // A category without an entry in the card table gets no cluster, and GenerateInternal then
    // returns without an offer.
    if (CardClusterSourceAsset* source = CardTableAsset::Get()->GetChestClusters(chest))
        CreateCluster(chest, career, source, probe);
}

CardClusterLeaf* CardDirectorLeaf::CreateCluster(EChestCategory chest, ECareerCategory career,
                                                 CardClusterSourceAsset* source, FProbe* probe) {
    HeroInventoryLeaf& inventory = *HeroInventoryLeaf::Get();
    auto* cluster = NewOwned<CardClusterLeaf>(this);
    chestClusterDict[chest] = cluster;
    // The cluster does not have its data yet, so the shop category is read from the source.
    cardShopLeaf->BindCluster(cluster, source->cluster.GetShopCategory(), probe);
    cluster->careerCategory = career;
    cluster->thisData = &source->cluster;
    cluster->SetRoute(inventory.GetRoute());
    // Career, data and route are set by now, so they are available while the cluster is
    // constructed.
    inventory.ConstructLeaf(cluster);
    return cluster;
}

CardClusterLeaf* CardDirectorLeaf::GetCluster(EChestCategory chest) const {
    return FindOrNone(chestClusterDict, chest);
}

void CardDirectorLeaf::Generate(EChestCategory chest, FProbe* probe) {
    GenerateInternal(chest, EPremiumCategory::None, false, probe);
}

void CardDirectorLeaf::Generate(EPremiumCategory premium, FProbe* probe) {
    GenerateInternal(EChestCategory::Premium, premium, false, probe);
}

void CardDirectorLeaf::Generate(const CardClasses& cardClasses, FProbe* probe) {
    // The classes are already known, so this needs neither a cluster nor random numbers.
    GenerateInternal(EChestCategory::None, cardClasses, false, probe);
}

void CardDirectorLeaf::Regenerate(EChestCategory chest, FProbe* probe) {
    // Records the random state before the draw, so that the reroll continues from there and does
    // not repeat the numbers of the last offer.
    RecordSequencer();
    GenerateInternal(chest, EPremiumCategory::None, true, probe);
}

void CardDirectorLeaf::GenerateInternal(EChestCategory chest, EPremiumCategory premium, bool reroll, FProbe* probe) {
    CardClusterLeaf* cluster = GetCluster(chest);
    if (!cluster) return;
    // The shop keeps its offer until it is sold out. Showing it again must not rewind the random numbers, or a reroll
    // would sell the same cards once more.
    if (chest == EChestCategory::Shop && !reroll && !cardShopLeaf->GetShopCardGroup().IsSoldOut())
        return GenerateInternal(chest, CardClasses(), false, probe);
    // Also set when it is None, so that the category of an earlier premium offer does not remain.
    cluster->premiumCategory = premium;
    // The draw and the creation of the offer both happen before RandEnd, so the cards that the
    // shop picks for its slots belong to the same random sequence.
    randomizeSequencer->RandBegin();
    // A reroll of the shop draws the same three slots again, but each slot picks a new card to sell.
    GenerateInternal(chest, DrawCards(*cluster, reroll && chest != EChestCategory::Shop, probe), reroll, probe);
    randomizeSequencer->RandEnd();
}

// Compares a reroll with the last offer in generatedGroup, so it must run before that group is
// cleared. If the old cards are A, B and C, the draw C, A, B is repeated, but A, B, D is accepted.
// After 20 repeats it accepts the same cards, because the cluster may have no others.
CardClasses CardDirectorLeaf::DrawCards(CardClusterLeaf& cluster, bool reroll, FProbe* probe) const {
    constexpr int MostRepeats = 20;
    CardClasses old;
    if (reroll)
        for (const CommonItemChunk* item : generatedGroup.GetCardItems())
            old.emplace_back(item ? Cast<CardChunk>(item->GetObjectClass()) : nullptr);
    CardClasses drawn = cluster.RandDrop(FGeneratedCardGroup::SlotCount, probe);
    for (int repeat = 0; repeat < MostRepeats && std::ranges::is_permutation(drawn, old); ++repeat)
        drawn = cluster.RandDrop(FGeneratedCardGroup::SlotCount, probe);
    return drawn;
}

void CardDirectorLeaf::GenerateInternal(EChestCategory chest, const CardClasses& cardClasses, bool reroll,
                                        FProbe* probe) {
    if (chest == EChestCategory::Shop) {
        // The shop owns its group, and only a pointer to it is kept here. Its cards therefore
        // remain when a chest fills generatedGroup.
        generatedGroupPointer = &cardShopLeaf->Generate(cardClasses, reroll, probe);
    } else {
        generatedGroupPointer = &generatedGroup;
        generatedGroup.Clear(probe);
        GenerateInternal(cardClasses, generatedGroup, probe);
    }
    ShowCards(chest, generatedGroupPointer->GetCardItems(), probe);
}

void CardDirectorLeaf::GenerateInternal(const CardClasses& cardClasses, FGeneratedCardGroup& group, FProbe* probe) {
    for (int index = 0; index < FGeneratedCardGroup::SlotCount; ++index) {
        CardChunk* cardClass = CollectionExtention::Get(cardClasses, index);
        // A slot without a class gets the supplement class from the card table, so a draw with too
        // few cards still fills the offer.
        group.Set(FindOrSpawnItem(cardClass ? cardClass : CardTableAsset::Get()->supplementClass.Get(), index, probe));
    }
}

// Prefers an item that the inventory already has, and spawns one only if there is none. `isNew`
// stays false for a found item, which ExecutePickCard uses to detect duplicates. Without a class,
// the content has an index but no item.
Ref<FGeneratedCardContent> CardDirectorLeaf::FindOrSpawnItem(CommonItemChunk* itemClass, int index, FProbe* probe) {
    const Ref<FGeneratedCardContent> content = MakeRef<FGeneratedCardContent>();
    content->index = index;
    if (!itemClass) return content;
    content->cardItem = HeroInventoryLeaf::Get()->FindItem(itemClass);
    if (content->cardItem) return content;

    auto* item =
        Cast<CommonItemChunk>(treasuryLeaf->SpawnItem(itemClass, FTransform(), treasuryLeaf->attachSlotNode, probe));
    // The content is filled in before Spawned receives it below.
    content->isNew = true;
    content->cardItem = item;
    item->SetRoleObject(HeroBranch::Get());
    item->GetItemRoot()->Spawned(content);
    return content;
}

Ref<FGeneratedCardContent> CardDirectorLeaf::GenerateCard(CommonItemChunk* itemClass, FProbe* probe) {
    // A card created while another slot is being processed takes over the index of that slot.
    // Without such a slot in the probe, the index is -1.
    const auto* slot = FindProbe<FGeneratedCardContent>(probe);
    describeProbeContext->SetParent(probe);
    return FindOrSpawnItem(itemClass, slot ? slot->index : -1, describeProbeContext);
}

void CardDirectorLeaf::ShowCards(EChestCategory chest, const std::vector<Ptr<CommonItemChunk>>& items, FProbe* probe) {
    DropItemWindow* window = FindDropItemWindow();
    // Without a window the offer still exists, and Pick can use it.
    if (!window) return;
    window->ClearDescription();
    window->Show(items, chest, probe);
}

void CardDirectorLeaf::ShowPicked(int index) {
    if (DropItemWindow* window = FindDropItemWindow()) window->ShowPicked(index);
}

void CardDirectorLeaf::Pick(EChestCategory chest, int index, FProbe* probe) {
    // Holds its own reference, because FinishPick clears the group while the content is still
    // needed at the end of this method.
    const Ref<FGeneratedCardContent> content = generatedGroupPointer->Get(index);
    if (content && content->cardItem) {
        // Does nothing if the player cannot pay. Without this check, an offer with a relic would never end, and unpaid
        // goods of the shop would be saved as bought.
        if (!CanBePaid(*content->cardItem, probe)) return;
        pickedItemChunk = content->cardItem;
        // Records the card before the purchase, because the shop replaces all its cards when the last one is bought.
        RecordPicked(chest);
        HeroInventoryLeaf::Get()->Record(pickedItemChunk);
        ExecutePickCard(content, probe);
    }
    // A chest's offer goes on to FinishPick after one choice, even if the slot had no item. The
    // shop's offer stays open for more purchases.
    if (generatedGroupPointer == &generatedGroup) {
        generatedGroup.Remove(index);
        FinishPick(probe);
    }
    // Each state is recorded before it is written to the archive. In the opposite order, the
    // archive would get the state from before this pick.
    RecordSequencer();
    SerializeArchive(probe);
    HeroDirectorLeaf::Get()->RecordState();
    HeroDirectorLeaf::Get()->SerializeArchive(probe);
    // Items that the player keeps after the run are already saved. Saves the run, too, so that a resumed run does not
    // offer them again.
    if (content && IsPremium(pickedItemChunk)) ChestDirectorLeaf::Get()->SaveLoot(probe);
}

void CardDirectorLeaf::ExecutePickCard(FGeneratedCardContent* content, FProbe* probe) {
    CommonItemChunk* item = content->cardItem;
    CardLeaf* card = item ? item->GetCard() : nullptr;
    if (!card) return;
    // An item that came from the inventory and is entitic is not picked a second time. This only
    // logs an error.
    if (!content->isNew && item->IsEntitic()) return Log::Error(card->GetItemName(probe), " duplicate picked.");
    item->SetRoleObject(HeroBranch::Get());
    card->Pick(probe);
    // Mounts the card only if the item still belongs to a role after Pick.
    if (item->GetRoleObject()) card->Mount(probe);
}

void CardDirectorLeaf::RecordPicked(EChestCategory category) {
    // Cards from a given list have the category None. Like premium cards, they do not appear in
    // the list of picked cards.
    if (category == EChestCategory::None || category == EChestCategory::Premium) return;
    const ChestChunk* chest = DungeonStageTableAsset::GetCommon().GetChestClass(category);
    pickedCardList.push_back(
        {chest ? chest->sourceAsset->chestName : "", pickedItemChunk->GetCard()->GetItemName(describeProbeContext)});
}

void CardDirectorLeaf::FinishPick(FProbe* probe) {
    rerollableSource = nullptr;
    generatedGroup.Clear(probe);
    // A premium card gives the player items, which a window shows now. The offer ends when this window closes.
    if (IsPremium(pickedItemChunk)) return;
    Finished(probe);
    if (DropItemWindow* window = FindDropItemWindow()) window->Disappear();
}

void CardDirectorLeaf::Finished(FProbe* probe) {
    const ProcedureDelegate finish = finishDelegate; // a copy, because the chest resets finishDelegate
    finish(probe);
    // Checked only after the delegate has run, so a procedure that is bound during that call is
    // performed too.
    if (finishProcedure->IsBound()) finishProcedure->Perform(probe);
}

// Pick does not end the shop's offer, so the shop is closed separately here.
void CardDirectorLeaf::FinishLoot(FProbe* probe) { cardShopLeaf->Close(probe); }

// Ends the current random sequence and records its state, so that the next offer starts from new
// numbers.
void CardDirectorLeaf::ShiftSequencer() {
    randomizeSequencer->RandEnd();
    RecordSequencer();
}

void CardDirectorLeaf::SerializeArchive(FProbe* probe) {
    Serialize(DungeonGameStateLeaf::Get()->GetArchiveStream(), probe);
}

void CardDirectorLeaf::Serialize(BattleStateArchiveStreamLeaf* stream, FProbe* probe) {
    // Saves the recorded state, not the running one. Random numbers used since the last recording
    // are not in the archive, so a resumed run starts again from the recorded state.
    stream->dungeon.card.randState = randomizeSequencer->recordState;
    stream->dungeon.card.pickedCards = pickedCardList;
    HeroInventoryLeaf::Get()->Serialize(stream->hero.inventory, probe);
}

// Reads the same fields that Serialize writes, so the two methods must be changed together.
void CardDirectorLeaf::Deserialize(BattleStateArchiveStreamLeaf* stream, FProbe* probe) {
    randomizeSequencer->recordState = stream->dungeon.card.randState;
    pickedCardList = stream->dungeon.card.pickedCards;
    HeroInventoryLeaf::Get()->Deserialize(stream->hero.inventory, probe);
}

CardDirectorLeaf* CardDirectorLeaf::Get() {
    const DungeonGameModeBranch* mode = DungeonGameModeBranch::Get();
    // Returns null if there is no dungeon game mode.
    return mode ? mode->GetCardDirector() : nullptr;
}

} // namespace Zorvan::Game

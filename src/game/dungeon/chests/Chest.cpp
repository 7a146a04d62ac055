/*
 * Creates the chest leaves from their source assets and runs each chest from interaction to the
 * end of its round. A card chest prepares its reroll service in Open, hands itself to the shared
 * card director in Opened, and withdraws in Close. Closed then reports the end of the loot to the
 * card and chest directors. The premium, shop and regen chests replace single steps of this path.
 * The director holds only one finish delegate and one reroll source, so a chest must release both
 * when it closes.
 */
#include "game/dungeon/chests/Chest.h"

#include "engine/core/Describe.h"
#include "game/dungeon/arenas/RewardArena.h"
#include "game/dungeon/cards/CardCluster.h"
#include "game/dungeon/cards/CardShop.h"
#include "game/dungeon/chests/ChestConsume.h"
#include "game/dungeon/directors/ChestDirector.h"
#include "game/dungeon/directors/StageDirector.h"
#include "game/dungeon/gadgets/InteractorDescriptor.h"
#include "game/dungeon/gadgets/InteractorModel.h"
#include "game/items/descriptions/AutoFillDescription.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FChestData, category);
ZORVAN_DESCRIBE(ChestSourceAsset) {
    ZORVAN_OPTIONAL(chest, chestName);
    type.Main("chest");
}
ZORVAN_REGISTER(CardChestSourceAsset, RegenChestSourceAsset);
ZORVAN_FIELDS(PremiumChestSourceAsset, premium);
ZORVAN_FIELDS(ShopChestSourceAsset, reroll);
ZORVAN_FIELDS(ChestChunk, sourceAsset);

EChestCategory FChestData::GetCategory() const { return category ? category->GetCategory() : EChestCategory::None; }

void ChestSourceAsset::OnLoaded() {
    DungeonInteractorAsset::OnLoaded();
    if (chestName.empty()) chestName = AutoFillDescriptionLibrary::GenerateName("Chest", GetName());
}

void ChestSourceAsset::DataLoaded() {
    DungeonInteractorAsset::DataLoaded();
    chest.sourceAsset = this;
}

DungeonInteractorLeaf* ChestSourceAsset::CreateInteractor() {
    ChestLeaf* leaf = CreateChest();
    // Set here for every kind of chest, so the CreateChest overrides add only their own settings.
    // The base CreateChest returns null, and that null is passed on.
    if (leaf) leaf->thisData = &chest;
    return leaf;
}

ChestLeaf* CardChestSourceAsset::CreateChest() { return New<CardChestLeaf>(); }
ChestLeaf* RegenChestSourceAsset::CreateChest() { return New<RegenChestLeaf>(); }

ChestLeaf* PremiumChestSourceAsset::CreateChest() {
    auto* leaf = New<PremiumCardChestLeaf>();
    leaf->premiumDataPointer = &premium;
    return leaf;
}

ChestLeaf* ShopChestSourceAsset::CreateChest() {
    auto* leaf = New<ShopCardChestLeaf>();
    leaf->rerollDataPointer = &reroll;
    return leaf;
}

void ChestChunk::DataLoaded() {
    DungeonInteractorChunk::DataLoaded();
    if (sourceAsset) sourceAsset->LoadData();
}

EChestCategory ChestChunk::GetCategory() const {
    return sourceAsset ? sourceAsset->chest.GetCategory() : EChestCategory::None;
}

ChestLeaf* ChestChunk::GetChest() const { return interactor ? Cast<ChestLeaf>(interactor->GetLeaf()) : nullptr; }

void ChestLeaf::Construct() {
    DungeonInteractorLeaf::Construct();
    descriptorLeaf = MakeDescriptor();
}

void ChestLeaf::Interact(FProbe* probe) {
    // The loop does not leave out this chest, so interacting again with a listed chest that is
    // already open has no effect either.
    for (const ChestChunk* chest : ChestDirectorLeaf::Get()->GetChests())
        if (chest->GetChest() && chest->GetChest()->modelPtr->openedFlag) return;
    DungeonInteractorLeaf::Interact(probe);
}

void CardChestLeaf::Clear(FProbe* probe) {
    // Drops only the pointer. The chest has no assigned service again until SetRerollConsume is
    // called.
    rerollConsumePointer = nullptr;
    ChestLeaf::Clear(probe);
}

void CardChestLeaf::Open(FProbe* probe) {
    const RewardArenaMiscAsset* misc = rerollConsumePointer ? thisCluster->GetArena()->GetRewardMisc() : nullptr;
    if (misc) {
        rerollConsumePointer->chestPointer = this;
        // The price depends on the dungeon level and the category of the round, so it is fetched
        // at opening. It must be in place before Init.
        rerollConsumePointer->defineData =
            misc->reroll.GetConsume(StageDirectorLeaf::GetDungeonMainLevel(), thisCluster->thisData->GetCategory());
        rerollConsumePointer->Init(probe);
    }
    ChestLeaf::Open(probe);
}

void CardChestLeaf::Opened(FProbe* probe) {
    ChestLeaf::Opened(probe);
    CardDirectorLeaf& director = *CardDirectorLeaf::Get();
    if (!director.GetCluster(thisData->GetCategory())) return Close(probe); // there are no cards of this category
    // Set before the cards are generated, so that finishing the offer leads to Close.
    director.finishDelegate = {this, &CardChestLeaf::Close};
    GenerateCard(probe);
}

void CardChestLeaf::GenerateCard(FProbe* probe) {
    CardDirectorLeaf::Get()->rerollableSource = this;
    CardDirectorLeaf::Get()->Generate(thisData->GetCategory(), probe);
}

void CardChestLeaf::Reroll(FProbe* probe) { CardDirectorLeaf::Get()->Regenerate(thisData->GetCategory(), probe); }

ChestRerollConsumeLeaf* CardChestLeaf::GetRerollConsume() const {
    CardClusterLeaf* cluster = CardDirectorLeaf::Get()->GetCluster(thisData->GetCategory());
    // Asks for 3 + 1 = 4 cards: the three on offer and at least one other to replace them with.
    // With only three left, a reroll could bring nothing new.
    return cluster && cluster->CanDrop(nullptr, FGeneratedCardGroup::SlotCount + 1) ? rerollConsumePointer : nullptr;
}

void CardChestLeaf::Close(FProbe* probe) {
    // Both links are removed before the base class closes the chest, so the director no longer
    // refers to it from then on.
    CardDirectorLeaf::Get()->finishDelegate = {};
    CardDirectorLeaf::Get()->rerollableSource = nullptr;
    if (rerollConsumePointer) rerollConsumePointer->Clear(probe);
    ChestLeaf::Close(probe);
}

void CardChestLeaf::Closed(FProbe* probe) {
    CardDirectorLeaf::Get()->FinishLoot(probe);
    ChestDirectorLeaf::Get()->FinishLoot(probe);
}

void PremiumCardChestLeaf::GenerateCard(FProbe* probe) {
    // Passes the premium category instead of the chest category. This override does not register a
    // rerollableSource, so the director gets no reroll source from a premium chest.
    CardDirectorLeaf::Get()->Generate(premiumDataPointer->GetCategory(), probe);
}

void ShopCardChestLeaf::Construct() {
    CardChestLeaf::Construct();
    rerollConsumeLeaf = NewLeaf<ChestRerollConsumeLeaf>();
    rerollConsumeLeaf->chestPointer = this;
    // Copies the price from the asset, so CreateChest must set rerollDataPointer before Construct
    // runs.
    rerollConsumeLeaf->defineData = *rerollDataPointer;
}

void ShopCardChestLeaf::Init(FProbe* probe) {
    CardChestLeaf::Init(probe);
    rerollConsumeLeaf->Init(probe);
}

void ShopCardChestLeaf::Clear(FProbe* probe) {
    // The shop's own service is cleared here and not in Close, which clears only the assigned one.
    // It therefore lasts while the hero leaves the shop and comes back.
    rerollConsumeLeaf->Clear(probe);
    CardChestLeaf::Clear(probe);
}

void ShopCardChestLeaf::Closed(FProbe* probe) {
    // Until the shop should close, neither director is told that the loot is finished, so the
    // round goes on. A hero still standing at the chest is entered again, so that the shop can be
    // used without stepping away first.
    if (CardDirectorLeaf::Get()->GetShop()->ShouldClose())
        CardChestLeaf::Closed(probe);
    else if (RoleBranch* hero = GetObjectRoot()->GetStayRoleObject())
        OnEnter(hero);
}

ChestRerollConsumeLeaf* ShopCardChestLeaf::GetRerollConsume() const {
    ChestRerollConsumeLeaf* arenas = rerollConsumePointer;
    // The arena's service is preferred only if it is assigned, has a job and costs 0. At a price
    // of 5, for example, the shop's own service is returned.
    return arenas && arenas->HasJob() && arenas->GetStonePrice() == 0 ? arenas : rerollConsumeLeaf;
}

void RegenChestLeaf::Open(FProbe* probe) {
    // If the player cannot pay, the chest must stay closed. An open chest blocks all others, and this one would never
    // close again.
    ChestRegenConsumeLeaf* regen = thisCluster->GetArena()->GetRegenConsume();
    if (!regen || !regen->CanPick(probe)) return;
    ChestLeaf::Open(probe);
    // Reached only after CanPick has succeeded. Opened follows in the same call, whereas a card
    // chest has a zoom between the two steps.
    regen->Pick(probe);
    Opened(probe);
}

} // namespace Zorvan::Game

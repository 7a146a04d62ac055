/*
 * Runs the window in which the player chooses one of several items or rewards. Open takes control
 * from the hero and fills the cards, DescribeSelection follows the chosen card, and TakeSelection
 * or Cancel ends the choice. An ordinary item closes the window at once, while a reward keeps it
 * open to show what was received. `selectionIndex` links these steps: -1 stands for no choice, and
 * Close reads it to decide which action of the pickup to run. `hasPickedFinal` blocks further
 * choices, cancels and rerolls once a reward is taken.
 */
#include "earlier/screens/battle/EarlierDropItemWindow.h"

#include "earlier/buffs/Buff.h"
#include "earlier/buildings/Pickup.h"
#include "earlier/drops/FinalSource.h"
#include "earlier/heroes/Hero.h"
#include "earlier/items/ItemGenerator.h"
#include "earlier/items/ProxyItem.h"
#include "earlier/player/HeroInventory.h"
#include "earlier/player/PlayerController.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/screens/battle/EarlierDropItemSlot.h"
#include "earlier/screens/battle/EarlierFinalDropListView.h"
#include "earlier/screens/battle/EarlierItemDescriptionPanel.h"
#include "earlier/screens/battle/PlayersHero.h"
#include "earlier/screens/battle/RerollBuff.h"
#include "engine/core/Describe.h"
#include "engine/ui/Button.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(EarlierDropItemWindow, _buyHighlight, _rerollBuffSource);

namespace {

/// Returns the reward that the given item represents. Returns null if the item is an ordinary one.
FinalSource* FindWrappedFinal(const Item* item) {
    const auto* filler = Cast<ItemFinalSourceWarpper>(item);
    return filler ? filler->final.Get() : nullptr;
}

} // namespace

void EarlierDropItemWindow::Construct() {
    ConstructParts();
    _cancelButton->onClick.AddListener(this, &EarlierDropItemWindow::Cancel);
    _rerollButton->onClick.AddListener(this, &EarlierDropItemWindow::Reroll);
    Widgets::Hide(pickAnnotationButton, rerollAnnotationButton);
}

void EarlierDropItemWindow::Open(const Items& items, Pickup* pickup) {
    Appear();
    Show(items, pickup);
}

void EarlierDropItemWindow::Open(const FinalSources& finals, Pickup* pickup) {
    Appear();
    Show(finals, pickup);
}

void EarlierDropItemWindow::Appear() {
    SetHeroControllable(false);
    Open();
    PlayOpenEffect();
}

void EarlierDropItemWindow::ShowSlots(Items items, FinalSources finals, Pickup* pickup) {
    _items = std::move(items);
    _finalSources = std::move(finals);
    currentPickup = pickup;
    // Clears what an earlier offer left behind, so that its selection or its picked reward can't
    // affect the new cards.
    selectionIndex = -1;
    hasPickedFinal = false;
    Open();

    Widgets::DestroyChildren(_slotList);
    // The longer list sets the number of cards: three items and no rewards give three cards. If
    // there are items, every card is filled from the items, and rewards are used only when there
    // are none.
    for (int index = 0; index < std::max(std::ssize(_items), std::ssize(_finalSources)); ++index) {
        auto* slot = AddSlot(index).As<EarlierDropItemSlot>();
        if (!slot) continue;
        slot->pickup = pickup;
        if (_items.empty())
            slot->SetFinal(CollectionExtention::Get(_finalSources, index));
        else
            slot->SetItem(CollectionExtention::Get(_items, index));
    }
    // Nothing is selected yet, so both buttons stay hidden until DescribeSelection knows which one
    // fits.
    Widgets::Hide(_pickButton, _buyButton);
    ShowWayOut(IsShop(), pickup && pickup->repickable);
    _descriptionPanel->ResetView();
    RefreshReroll();
}

void EarlierDropItemWindow::RefreshSlots() {
    for (DropItemSlot* slot : GetSlots()) slot->Refresh();
}

// The meaning is reversed on the way: a hero that can't be controlled is one that is waiting.
void EarlierDropItemWindow::SetHeroControllable(bool value) { PlayersHero::SetWaiting(hero, !value); }

void EarlierDropItemWindow::Disappear() {
    DropItemWindow::Disappear();
    Widgets::Hide(_pickButton, _buyButton, _cancelButton);
    // The field is cleared while the buff is handed over, so calling Disappear again can't discard
    // the same buff twice.
    RerollBuff::Discard(std::exchange(rerollBuff, nullptr));
}

void EarlierDropItemWindow::Close() {
    // The pickup is taken out of the field before its action runs, so the action finds the window
    // without a pickup, and a second Close does nothing. If the index is -1, cancelAction runs;
    // after taking the card at index 2, clearAction runs. The index is reset in the same step.
    const Ptr<Pickup> pickup = std::exchange(currentPickup, nullptr);
    if (pickup) (std::exchange(selectionIndex, -1) == -1 ? pickup->cancelAction : pickup->clearAction).Invoke();
}

void EarlierDropItemWindow::Cancel() {
    if (!IsOffering() || hasPickedFinal) return;
    Widgets::PlayClick();
    // Marks the offer as declined, which makes Close run cancelAction even if a card was selected
    // before.
    selectionIndex = -1;
    if (itemGenerator) itemGenerator->Cancel();
    Disappear();
}

void EarlierDropItemWindow::DescribeSelection() {
    // After a reward is taken, the buttons must stay hidden and the description stays reset,
    // whatever card is touched.
    if (hasPickedFinal) return;
    Item* item = CollectionExtention::Get(_items, selectionIndex);
    FinalSource* reward = CollectionExtention::Get(_finalSources, selectionIndex);
    if (auto* panel = Cast<EarlierItemDescriptionPanel>(_descriptionPanel)) {
        if (item)
            panel->SetSkill(item);
        else
            panel->SetFinalSource(reward);
    }

    // Only an ordinary item with a price above 0 uses the buy button. An item that costs 5 stones
    // is bought, and one that costs 0 is picked. If the window has no buy button, the pick button
    // serves for both.
    const bool isBought = item && !FindWrappedFinal(item) && item->GetStoneCost() > 0 && _buyButton;
    const bool canPay = item ? FindWrappedFinal(item) || item->CanAttach() : reward && reward->CanCost();
    Widgets::SetShown(_buyButton, isBought);
    // With nothing selected, both `item` and `reward` are null, and neither button is shown.
    Widgets::SetShown(_pickButton, (item || reward) && !isBought);
    (isBought ? _buyButton : _pickButton)->isInteractable = canPay;
    Widgets::SetShown(isBought ? _buyHighlight : _pickHighlight, canPay);
}

bool EarlierDropItemWindow::TakeSelection() {
    // Stops a second choice while the results are on display, which would otherwise charge the
    // player again.
    if (hasPickedFinal) return false;
    const Item* item = CollectionExtention::Get(_items, selectionIndex);
    if (!item) {
        FinalSource* reward = CollectionExtention::Get(_finalSources, selectionIndex);
        if (reward && reward->CanCost()) PickFinialSource(reward);
        return hasPickedFinal;
    }
    if (FinalSource* reward = FindWrappedFinal(item)) {
        PickFinialSource(reward);
        return false;
    }
    if (!item->CanAttach()) return false;
    // The generator is told the position of the card and not the item. The index isn't reset here,
    // so that Close can still see that something was taken.
    if (itemGenerator) itemGenerator->PickItem(selectionIndex);
    Disappear();
    return true;
}

bool EarlierDropItemWindow::IsSelectionTaken() const { return !hasPickedFinal; }

// Pays for the reward, generates its results and shows them in place of the description. The
// window isn't closed here. Without a player inventory the reward is still generated, but nothing
// is paid or saved.
void EarlierDropItemWindow::PickFinialSource(FinalSource* finalSource) {
    if (!finalSource) return;
    hasPickedFinal = true;
    PlayerInventory* inventory = PlayerInventory::GetMain();
    // The cost is added as a negative amount: a reward that costs 30 wisdom adds -30.
    if (inventory) inventory->AddWisdom(-finalSource->GetWisdomCost());
    std::vector<FinalDropResult> results;
    finalSource->Generate(results);
    // Saving comes after the payment and after Generate, so that the saved inventory already lacks
    // the wisdom that was spent.
    if (inventory) inventory->owner->SaveInventory();

    Widgets::SetShown(_finalResultLayout, true);
    Widgets::SetShown(_finalResultListView, true);
    if (auto* list = Cast<EarlierFinalDropListView>(_finalResultListView)) list->SetDropItems(std::move(results));
    _descriptionPanel->ResetView();
    Widgets::Hide(_pickButton, _cancelButton, _rerollButton);
}

bool EarlierDropItemWindow::IsShop() const { return currentPickup && currentPickup->type == PickupType::shop; }

// A reroll is paid either to the shop, at the generator's price, or through a buff of the hero.
// ShowSlots must set `currentPickup` before calling this, since IsShop depends on it.
void EarlierDropItemWindow::RefreshReroll() {
    const bool isShop = IsShop() && itemGenerator;
    rerollBuff = isShop ? nullptr : RerollBuff::Find(hero, _rerollBuffSource);
    // Outside a shop, the button appears only if the hero has a matching buff.
    Widgets::SetShown(_rerollButton, isShop || rerollBuff);
    if (isShop)
        SetCostRequire(itemGenerator->shopRerollCost);
    else if (rerollBuff)
        SetCostRequire(RerollBuff::GetPrice(*rerollBuff));
}

void EarlierDropItemWindow::SetCostRequire(int require) {
    // Having exactly the price is enough: 10 stones pay for a reroll that costs 10, but 9 don't.
    ShowRerollPrice(require, PlayersHero::CountStones(hero) >= require);
}

void EarlierDropItemWindow::Reroll() {
    if (!IsOffering() || hasPickedFinal) return;
    Widgets::PlayClick();
    if (!IsShop()) {
        // The buff is good for one reroll of this offer. Clearing the field keeps Disappear from
        // discarding a buff that was already used.
        RerollBuff::Use(std::exchange(rerollBuff, nullptr));
        Widgets::Hide(_rerollButton);
    } else if (hero && itemGenerator && PlayersHero::CountStones(hero) >= itemGenerator->shopRerollCost) {
        // Take the stones first, so that the new cards show what the hero can still pay.
        hero->inventory->AddStone(-itemGenerator->shopRerollCost);
        // IsShop was true, so `currentPickup` can't be null here.
        currentPickup->Regenerate();
        RefreshSlots();
        // Reads the price and the hero's stones again, because the payment may have left too few
        // for another reroll.
        RefreshReroll();
    }
}

} // namespace Zorvan::Game::Earlier

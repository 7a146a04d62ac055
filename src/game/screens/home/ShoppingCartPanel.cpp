/*
 * Lets the player choose an amount of one article, shows the total price and carries out the
 * purchase. SetCargo must come before Open, because it sets the article and, for a FateItemCargo,
 * the largest amount. Open then resets the amount, and the bar's onAmountChanged leads to
 * AmountChanged, which works out the price and decides whether the buy button can be used.
 * BuyCargo relies on the amount and price left by that last event, and passes them to Purchase.
 */
#include "game/screens/home/ShoppingCartPanel.h"

#include <algorithm>
#include <charconv>
#include <limits>

#include "engine/audio/AudioClip.h"
#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Slider.h"
#include "framework/widgets/FloatingView.h"
#include "game/cultivation/CultivateItemInventory.h"
#include "game/items/descriptions/DescribeContext.h"
#include "game/screens/FinalDropListView.h"
#include "game/screens/GachaDropSlot.h"
#include "game/screens/Screens.h"
#include "game/screens/home/FateItemSlot.h"
#include "game/screens/home/FateStore.h"
#include "game/screens/home/FateStoreWindow.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(BuyCargoAmountHandleBar) {
    ZORVAN_REQUIRED(_handleSlider, _decreaseButton, _increaseButton, _amountInputField);
}
ZORVAN_DESCRIBE(ShoppingCartPanel) {
    ZORVAN_REQUIRED(_cargoSlot, _buyButton, _cancelButton, _floatingView, _cargoDescribeLabel,
                    _buyCargoAmountHandleBar);
    ZORVAN_REQUIRED(_crystalTotalPriceLabel, _tokenCartLayout, _packageCartLayout, _packageItemListLayout);
    ZORVAN_REQUIRED(_packageItemContentSource, _cannotBuyMessageLabel, _resultListView);
    ZORVAN_OPTIONAL(_packageItemCountText, _resultLayout, _resultSlot, _tokenResultTitle, _resultTitleLabel, _buySound);
}

void BuyCargoAmountHandleBar::Construct() {
    SetMaxAmount(1);
    _handleSlider->SetMinValue(1);
    _handleSlider->onValueChanged.AddListener(this, &BuyCargoAmountHandleBar::SliderChanged);
    _amountInputField->onValueChanged.AddListener(this, &BuyCargoAmountHandleBar::TextChanged);
    // The field is not open to typing, but its listener still runs when SetAmount changes the
    // text.
    _amountInputField->isInteractable = false;
    _decreaseButton->onClick.AddListener(this, &BuyCargoAmountHandleBar::Decrease);
    _increaseButton->onClick.AddListener(this, &BuyCargoAmountHandleBar::Increase);
    SetAmount(amountValue);
}

// The slider's maximum stays at 2 or more, because its minimum is 1 and a range from 1 to 1 would
// leave it no room. maxAmountValue keeps the real limit, which the other methods use. The current
// amount is not adjusted here, so SetAmount must follow.
void BuyCargoAmountHandleBar::SetMaxAmount(int value) {
    maxAmountValue = value;
    _handleSlider->SetMaxValue(static_cast<float>(std::max(value, 2)));
}

// Does not check the range, so callers must limit the value first. Each call ends in
// onAmountChanged, even if the amount is the same.
void BuyCargoAmountHandleBar::SetAmount(int value) {
    // Must be set before SetText below. TextChanged compares the text with this value to recognise
    // a call caused by SetText, and would otherwise call SetAmount again.
    amountValue = value;
    // If only 1 can be bought, the slider must look full. Its maximum is never below 2, so its value is set to 2.
    _handleSlider->SetValueSilently(maxAmountValue == 1 ? 2 : static_cast<float>(value));
    _handleSlider->isInteractable = maxAmountValue != 1;
    _amountInputField->SetText(std::to_string(value));
    Refresh();
}

void BuyCargoAmountHandleBar::Increase() { SetAmount(std::min(amountValue + 1, maxAmountValue)); }
void BuyCargoAmountHandleBar::Decrease() { SetAmount(std::max(amountValue - 1, 1)); }
// The limit matters if the maximum is 1: the slider still reaches 2, and this turns 2 back into 1.
void BuyCargoAmountHandleBar::SliderChanged(float value) { SetAmount(std::min(RoundToInt(value), maxAmountValue)); }

void BuyCargoAmountHandleBar::TextChanged(const std::string& text) {
    if (text == std::to_string(amountValue)) return; // SetText has caused this call
    int value = 0;
    const char* end = text.data() + text.size();
    // The whole text must be a number. "12a" stops at the "a" and gives 0. An empty text or a
    // number too large for int leaves value at its initial 0.
    if (std::from_chars(text.data(), end, value).ptr != end) value = 0;
    // An amount of 0 is possible here, unlike with the buttons. AmountChanged then disables the
    // buy button.
    SetAmount(std::clamp(value, 0, maxAmountValue));
}

void BuyCargoAmountHandleBar::Refresh() {
    _increaseButton->isInteractable = amountValue < maxAmountValue;
    _decreaseButton->isInteractable = amountValue > 1;
    onAmountChanged.Invoke(amountValue);
}

void ShoppingCartPanel::Construct() {
    _buyButton->onClick.AddListener(this, &ShoppingCartPanel::BuyCargo);
    _cancelButton->onClick.AddListener(this, &ShoppingCartPanel::CloseConfirmDialog);
    // The bar raises its first event in here, before the panel listens. The price is therefore
    // first worked out after a later SetAmount, such as the one in Open.
    _buyCargoAmountHandleBar->Construct();
    _buyCargoAmountHandleBar->onAmountChanged.AddListener(this, &ShoppingCartPanel::AmountChanged);
    _resultListView->Init();
}

FateCargo* ShoppingCartPanel::GetCargo() const { return _cargoSlot->GetCargo(); }

void ShoppingCartPanel::SetCargo(FateCargo* value) {
    _cargoSlot->SetCargo(value);
    Refresh();
}

void ShoppingCartPanel::Open() {
    _floatingView->Open();
    // Needed even if the amount is already 1, since its event replaces the total price of the
    // article shown before.
    _buyCargoAmountHandleBar->SetAmount(1);
}

void ShoppingCartPanel::Close() { _floatingView->Close(); }

void ShoppingCartPanel::CloseConfirmDialog() {
    Close();
    Widgets::PlayClick();
}

void ShoppingCartPanel::Refresh() {
    if (!GetCargo()) return;
    const auto* goods = Cast<FateItemCargo>(GetCargo());
    _tokenCartLayout->SetActive(goods != nullptr);
    _packageCartLayout->SetActive(!goods);
    if (!goods) {
        ListPackage(*GetCargo());
        return;
    }
    _cargoDescribeLabel->SetText(goods->GetDescription().GetText());
    // The bar needs a maximum of at least 1 even if the player can pay for none. AmountChanged
    // blocks the purchase in that case. With 250 and a cost of 100 the maximum is 2, and with 50
    // it is 1.
    _buyCargoAmountHandleBar->SetMaxAmount(std::max(GetAffordableCount(goods->GetFateCost()), 1));
}

void ShoppingCartPanel::ListPackage(const FateCargo& package) {
    // The rows of the previous package must go first, as the loop only adds rows.
    Widgets::DestroyChildren(_packageItemListLayout);
    for (const FateCargo::Content& item : package.GetContents()) {
        const Node& row = Widgets::AddEntry(_packageItemContentSource, _packageItemListLayout);
        Widgets::ShowSprite(row.GetBelow<Image>(), item.icon);
        Widgets::ShowText(row.GetBelow<AnyLabel>(), _packageItemCountText.Fill(item.title, item.count));
    }
}

std::int64_t ShoppingCartPanel::GetFate() const { return CultivateItemInventoryLeaf::Get()->craftBagLeaf->GetFate(); }

int ShoppingCartPanel::GetAffordableCount(int cost) const {
    // The slider uses floats, which represent all integers exactly only up to this number.
    constexpr std::int64_t most = 1 << std::numeric_limits<float>::digits;
    // Avoids a division by zero, and limits a free article to one unit per purchase.
    if (cost <= 0) return 1;
    // The quotient is limited while it still has 64 bits, so that a large balance cannot overflow
    // the int.
    return static_cast<int>(std::min(GetFate() / cost, most));
}

void ShoppingCartPanel::AmountChanged(int value) {
    if (!GetCargo()) return;
    const int cost = GetCargo()->GetFateCost();
    const bool isAffordable = GetAffordableCount(cost) >= 1;
    // Multiplied in 64 bits, because an int could overflow: 3,000,000 units at 1,000 each cost
    // 3,000,000,000.
    totalCrystalPrice = std::int64_t{value} * cost;
    _crystalTotalPriceLabel->SetText(std::to_string(totalCrystalPrice));
    _buyButton->isInteractable = isAffordable && value > 0;
    _cannotBuyMessageLabel->SetActive(!isAffordable);
}

void ShoppingCartPanel::BuyCargo() {
    Close();
    FateCargo* cargo = GetCargo();
    // The balance is checked again, as it may have changed since the price was worked out. A
    // balance equal to the price is enough.
    if (!cargo || GetFate() < totalCrystalPrice) return;

    const int amount = _buyCargoAmountHandleBar->GetAmount();
    // _resultSlot is optional. Without it, tokens are shown in the list like other articles.
    const bool isSingle = cargo->IsToken() && _resultSlot;
    Widgets::SetShown(_resultLayout, isSingle);
    Widgets::SetShown(_resultListView, !isSingle);
    Purchase(*cargo, amount, totalCrystalPrice, *_resultListView);
    fateStoreWindowObject->RefreshAllFate();
    Widgets::PlaySound(_buySound);
    if (!isSingle) return;
    Widgets::ShowText(_resultTitleLabel, _tokenResultTitle.GetText());
    _resultSlot->Show(cargo, amount);
}

void ShoppingCartPanel::Purchase(const FateCargo& cargo, int amount, std::int64_t price,
                                 FinalDropListView& resultList) {
    CultivateItemInventoryLeaf& inventory = *CultivateItemInventoryLeaf::Get();
    inventory.craftBagLeaf->AddFate(-price);
    const FateCargo::Results results = cargo.Generate(amount);
    // Saved after both the payment and the generation of the items, so that this save covers the
    // two together.
    inventory.SavePurchase();
    resultList.Show(results, nullptr);
}

} // namespace Zorvan::Game

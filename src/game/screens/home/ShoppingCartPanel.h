#pragma once

#include <cstdint>
#include <string>

#include "engine/core/Event.h"
#include "framework/texts/CultureText.h"
#include "framework/widgets/Widget.h"

namespace Zorvan {
class AnyLabel;
class AudioClip;
class Button;
class InputField;
class Slider;
} // namespace Zorvan

namespace Zorvan::Runtime {
class FloatingView;
} // namespace Zorvan::Runtime

namespace Zorvan::Game {

class FateCargo;
class FateItemSlot;
class FateStoreWindow;
class FinalDropListView;
class GachaDropSlot;

/// Chooses an amount from 1 to a maximum with a slider and two buttons.
class BuyCargoAmountHandleBar : public Runtime::Widget {
    ZORVAN_CLASS(BuyCargoAmountHandleBar, Runtime::Widget)
public:
    Event<int> onAmountChanged;

    void Construct() override;
    void Refresh() override;

    int GetAmount() const { return amountValue; }
    void SetAmount(int value);
    void SetMaxAmount(int value);

    void Increase();
    void Decrease();
    void SliderChanged(float value);
    void TextChanged(const std::string& text);

private:
    Ptr<Slider> _handleSlider;
    Ptr<Button> _decreaseButton, _increaseButton;
    Ptr<InputField> _amountInputField;

    int amountValue = 1, maxAmountValue = 1;
};

/// Where goods are bought: the player chooses how many, sees the total, pays and is shown what he got.
class ShoppingCartPanel : public Runtime::Widget {
    ZORVAN_CLASS(ShoppingCartPanel, Runtime::Widget)
public:
    void Construct() override;
    void Refresh() override;

    FateCargo* GetCargo() const;
    void SetCargo(FateCargo* value);
    Ptr<FateStoreWindow> fateStoreWindowObject;
    /// With an amount of 1.
    void Open();
    void Close();
    void CloseConfirmDialog();

    /// How many units the player's fate pays for.
    int GetAffordableCount(int cost) const;
    virtual std::int64_t GetFate() const;
    void AmountChanged(int value);
    void BuyCargo();

protected:
    /// Pays, hands the goods over, saves, and fills the list with what they were.
    virtual void Purchase(const FateCargo& cargo, int amount, std::int64_t price, FinalDropListView& resultList);

private:
    Ptr<FateItemSlot> _cargoSlot;
    Ptr<Button> _buyButton, _cancelButton;
    Ptr<Runtime::FloatingView> _floatingView;
    Ptr<AnyLabel> _cargoDescribeLabel, _crystalTotalPriceLabel;
    Ptr<BuyCargoAmountHandleBar> _buyCargoAmountHandleBar;
    /// What is shown for goods in amounts, and for packages.
    Ptr<Node> _tokenCartLayout, _packageCartLayout;
    /// The template of a row holds an image and a label; its text takes title and count.
    Ptr<Node> _packageItemListLayout, _packageItemContentSource;
    Runtime::CultureText _packageItemCountText;
    Ptr<Node> _cannotBuyMessageLabel;
    /// The result of buying tokens.
    Ptr<Node> _resultLayout;
    Ptr<GachaDropSlot> _resultSlot;
    Runtime::CultureText _tokenResultTitle;
    Ptr<AnyLabel> _resultTitleLabel;
    Ptr<FinalDropListView> _resultListView;
    Ptr<AudioClip> _buySound;

    std::int64_t totalCrystalPrice = 0;

    void ListPackage(const FateCargo& package);
};

} // namespace Zorvan::Game

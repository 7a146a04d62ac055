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

/// Sets an amount from 1 to a maximum, with a slider, two buttons and a field.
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

/// Buys goods: the player chooses how many, sees the total, pays and is shown what he got.
class ShoppingCartPanel : public Runtime::Widget {
    ZORVAN_CLASS(ShoppingCartPanel, Runtime::Widget)
public:
    Ptr<FateStoreWindow> fateStoreWindowObject;

    void Construct() override;
    void Refresh() override;

    FateCargo* GetCargo() const;
    void SetCargo(FateCargo* value);
    /// Begins with an amount of 1.
    void Open();
    void Close();
    void CloseConfirmDialog();

    /// Returns how many units the player can pay.
    int GetAffordableCount(int cost) const;
    virtual std::int64_t GetFate() const;
    void AmountChanged(int value);
    void BuyCargo();

protected:
    /// Takes the price, hands the goods over, saves, and fills the list with what they were.
    virtual void Purchase(const FateCargo& cargo, int amount, std::int64_t price, FinalDropListView& resultList);

private:
    Ptr<FateItemSlot> _cargoSlot;
    Ptr<Button> _buyButton, _cancelButton;
    Ptr<Runtime::FloatingView> _floatingView;
    Ptr<AnyLabel> _cargoDescribeLabel, _crystalTotalPriceLabel;
    Ptr<BuyCargoAmountHandleBar> _buyCargoAmountHandleBar;
    Ptr<Node> _tokenCartLayout, _packageCartLayout; ///< Shown for goods that come in amounts, and for packages.
    /// A row is a copy of the template, which holds an image and a label. The text takes a title and a count.
    Ptr<Node> _packageItemListLayout, _packageItemContentSource;
    Runtime::CultureText _packageItemCountText;
    Ptr<Node> _cannotBuyMessageLabel;
    Ptr<Node> _resultLayout; ///< Shows what buying tokens has brought.
    Ptr<GachaDropSlot> _resultSlot;
    Runtime::CultureText _tokenResultTitle;
    Ptr<AnyLabel> _resultTitleLabel;
    Ptr<FinalDropListView> _resultListView;
    Ptr<AudioClip> _buySound;

    std::int64_t totalCrystalPrice = 0;

    void ListPackage(const FateCargo& package);
};

} // namespace Zorvan::Game

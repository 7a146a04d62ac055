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

/// A slider and two buttons to set an amount from 1 to a maximum, and a field that only shows the amount.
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

/// The panel where the player buys an article. The player chooses the amount, sees the total price and pays. Then the
/// panel shows the items that the player has got.
class ShoppingCartPanel : public Runtime::Widget {
    ZORVAN_CLASS(ShoppingCartPanel, Runtime::Widget)
public:
    Ptr<FateStoreWindow> fateStoreWindowObject;

    void Construct() override;
    void Refresh() override;

    FateCargo* GetCargo() const;
    void SetCargo(FateCargo* value);
    /// Opens the panel with the amount 1.
    void Open();
    void Close();
    void CloseConfirmDialog();

    /// Returns the number of units that the player can pay for. `cost` is the price of one unit.
    int GetAffordableCount(int cost) const;
    virtual std::int64_t GetFate() const;
    void AmountChanged(int value);
    void BuyCargo();

protected:
    /// Takes the price, adds the items to the player's bags, saves, and shows the items in `resultList`.
    virtual void Purchase(const FateCargo& cargo, int amount, std::int64_t price, FinalDropListView& resultList);

private:
    Ptr<FateItemSlot> _cargoSlot;
    Ptr<Button> _buyButton, _cancelButton;
    Ptr<Runtime::FloatingView> _floatingView;
    Ptr<AnyLabel> _cargoDescribeLabel, _crystalTotalPriceLabel;
    Ptr<BuyCargoAmountHandleBar> _buyCargoAmountHandleBar;
    /// _packageCartLayout is shown for packages, and _tokenCartLayout for all other articles.
    Ptr<Node> _tokenCartLayout, _packageCartLayout;
    /// _packageItemContentSource is the template for a row in the list of a package's contents. It must have an Image
    /// and a label.
    Ptr<Node> _packageItemListLayout, _packageItemContentSource;
    Runtime::CultureText _packageItemCountText;
    Ptr<Node> _cannotBuyMessageLabel;
    Ptr<Node> _resultLayout; ///< Shows the tokens that the player has bought.
    Ptr<GachaDropSlot> _resultSlot;
    Runtime::CultureText _tokenResultTitle;
    Ptr<AnyLabel> _resultTitleLabel;
    Ptr<FinalDropListView> _resultListView;
    Ptr<AudioClip> _buySound;

    std::int64_t totalCrystalPrice = 0;

    void ListPackage(const FateCargo& package);
};

} // namespace Zorvan::Game

#pragma once

#include "framework/widgets/Widget.h"

namespace Zorvan {
class AnyLabel;
class Button;
class Font;
class Image;
} // namespace Zorvan

namespace Zorvan::Game {

class FateCargo;

/// Shows one article of the store with its price.
class FateItemSlot : public Runtime::Widget {
    ZORVAN_CLASS(FateItemSlot, Runtime::Widget)
public:
    /// If at least 1, the slot shows this number instead of the title. Ignored for packages.
    int countValue = 0;

    void Refresh() override;
    void RefreshSelection();

    FateCargo* GetCargo() const { return fateCargoObject; }
    /// Sets the article that the slot shows, and refreshes the slot.
    void SetCargo(FateCargo* value);
    bool IsSelected() const { return selectedState; }
    void SetSelected(bool value);
    /// Sets whether the price is shown as too high for the player.
    void SetTooDear(bool value);
    Button* GetButton() const { return _button; }

private:
    Ptr<Image> _cargoIcon, _itemIcon; ///< _cargoIcon is used for packages, and _itemIcon for all other articles.
    Ptr<AnyLabel> _priceText, _fateText;
    Ptr<AnyLabel> _batchText; ///< Shows how many items the price buys. Hidden if it buys only one.
    Ptr<Font> _tooDearFont;
    Ptr<Button> _button;
    Ptr<Node> _selectionBorder;

    Ptr<FateCargo> fateCargoObject;
    bool selectedState = false;
};

} // namespace Zorvan::Game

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

/// Shows one kind of goods of the store with its price.
class FateItemSlot : public Runtime::Widget {
    ZORVAN_CLASS(FateItemSlot, Runtime::Widget)
public:
    /// From 1 on, the tile shows this number instead of the title of goods that come in amounts.
    int countValue = 0;

    void Refresh() override;
    void RefreshSelection();

    FateCargo* GetCargo() const { return fateCargoObject; }
    /// Sets the goods that the slot shows, and redraws it.
    void SetCargo(FateCargo* value);
    bool IsSelected() const { return selectedState; }
    void SetSelected(bool value);
    /// Writes the price as one that the player can pay, or can't.
    void SetTooDear(bool value);
    Button* GetButton() const { return _button; }

private:
    Ptr<Image> _cargoIcon, _itemIcon; ///< Show packages, and all other goods.
    Ptr<AnyLabel> _priceText, _fateText;
    Ptr<AnyLabel> _batchText; ///< Tells how many items one unit is, if that is more than one.
    Ptr<Font> _tooDearFont;
    Ptr<Button> _button;
    Ptr<Node> _selectionBorder;

    Ptr<FateCargo> fateCargoObject;
    bool selectedState = false;
};

} // namespace Zorvan::Game

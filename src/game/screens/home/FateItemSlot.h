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

/// The tile of one kind of goods, with its price.
class FateItemSlot : public Runtime::Widget {
    ZORVAN_CLASS(FateItemSlot, Runtime::Widget)
public:
    void Refresh() override;
    void RefreshSelection();

    FateCargo* GetCargo() const { return fateCargoObject; }
    /// Redraws.
    void SetCargo(FateCargo* value);
    /// From 1 on it stands in place of the title, for goods that come in amounts.
    int GetCount() const { return countValue; }
    void SetCount(int value) { countValue = value; }
    bool IsSelected() const { return selectedState; }
    void SetSelected(bool value);
    /// Whether the price is written as one that cannot be paid.
    void SetTooDear(bool value);
    Button* GetButton() const { return _button; }

private:
    /// The picture for packages, and the one for all else.
    Ptr<Image> _cargoIcon, _itemIcon;
    Ptr<AnyLabel> _priceText, _fateText;
    /// How many items one unit is, where that is more than one.
    Ptr<AnyLabel> _batchText;
    Ptr<Font> _tooDearFont;
    Ptr<Button> _button;
    Ptr<Node> _selectionBorder;

    Ptr<FateCargo> fateCargoObject;
    int countValue = 0;
    bool selectedState = false;
};

} // namespace Zorvan::Game

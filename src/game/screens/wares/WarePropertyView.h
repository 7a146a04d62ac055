#pragma once

#include "framework/basics/PercentInt.h"
#include "framework/basics/TypeEvent.h"
#include "framework/texts/CultureText.h"
#include "framework/widgets/FloatingView.h"
#include "game/items/ItemQuality.h"

namespace Zorvan {
class AnyLabel;
class Button;
class Image;
class Toggle;
} // namespace Zorvan

namespace Zorvan::Runtime {
class CultureTextWidget;
} // namespace Zorvan::Runtime

namespace Zorvan::Game {

class CultivateItemChunk;
class CultivateItemWidgetStream;
class WareDescriptionSlot;
class WareDescriptionView;
class WareQualityColorDefinition;
class WareSlot;

/// Shows everything about the item of a tile in a floating panel. It locks the item and asks whether to dissolve it.
/// What its other buttons do is up to the screen that owns it.
class WarePropertyView : public Runtime::FloatingView {
    ZORVAN_CLASS(WarePropertyView, Runtime::FloatingView)
public:
    /// True to offer that the item is dissolved. That is possible only for equipment that is neither worn nor locked.
    bool showDissolveButtonFlag = false;

    /// Wires the panel and closes it. It may be called again.
    virtual void Init();
    void Open() override;
    void Close() override;

    /// Closes the panel, and selects nothing in the bag any more. The panel's own close button calls it.
    void Dismiss();
    /// Opens the panel for the item of a tile. With an empty tile only the buttons change.
    virtual void ShowRoot(WareSlot* slot);
    void RefreshRoot();
    /// Lets the home window ask whether to dissolve the item.
    void DissolveItem();
    void SetOwnerText(const Runtime::CultureText& text);

    WareSlot* GetSlot() const { return _wareSlot; }
    WareDescriptionView* GetDescriptionView() const { return _descriptionView; }
    Runtime::VoidEvent& GetOnChangeLock() { return changeLockEvent; }

    Button* GetCloseButton() const { return _closeButton; }
    Button* GetMountButton() const { return _mountButton; }
    Button* GetMountReplaceButton() const { return _mountReplaceButton; }
    Button* GetUnloadButton() const { return _unloadButton; }
    Button* GetReplaceButton() const { return _replaceButton; }
    Toggle* GetCompareButton() const { return _compareButton; }

protected:
    /// Show the head of a weapon, and of anything else.
    Ptr<WareDescriptionSlot> _weaponDescriptionSlot, _descriptionSlot;
    Ptr<WareDescriptionView> _descriptionView;
    Ptr<Node> _ownerInfoLayout;
    Ptr<Image> _ownerIcon;
    Ptr<AnyLabel> _ownerInfoText;
    Ptr<Node> _itemInfoLayout; ///< Shown for armor only.
    Ptr<Runtime::CultureTextWidget> _potentialText;
    Ptr<Node> _dropLocationLayout, _dropLocationListView, _dropLocationTextSourceRoot;
    Ptr<Node> _buttonLayout;
    Ptr<Button> dissolveButton, _upgradeButton, _mountButton, _mountReplaceButton, _unloadButton, _replaceButton;
    Ptr<Toggle> _compareButton;
    Ptr<Button> _instructionButton;
    Ptr<Button> _closeButton;               ///< For a panel beside a bag.
    Ptr<Runtime::FloatingView> _parentView; ///< Opened and closed instead of this panel, if it is set.
    Ptr<WareQualityColorDefinition> _qualityTextColorDefinition;

    Ptr<WareSlot> _wareSlot;
    Runtime::VoidEvent changeLockEvent;
    bool isWired = false;

    /// Returns the item that the head shows. Its tile may be gone already.
    CultivateItemChunk* GetShownItem() const;
    WareDescriptionSlot& ShowHeader(CultivateItemWidgetStream& item);
    /// Shows the head for weapons or the other one, hides the rest and returns it.
    WareDescriptionSlot& ChooseHeader(bool isWeapon);
    void ShowPotential(const Runtime::PercentInt& potential, ItemQuality quality);
    void RefreshDissolveButton();
};

/// Marks the details of equipment in content.
class EquipWarePropertyView : public WarePropertyView {
    ZORVAN_CLASS(EquipWarePropertyView, WarePropertyView)
};

/// Marks the details of elixirs in content.
class ElixirWarePropertyView : public WarePropertyView {
    ZORVAN_CLASS(ElixirWarePropertyView, WarePropertyView)
};

/// Marks the details of materials in content.
class WareStuffSelectView : public WarePropertyView {
    ZORVAN_CLASS(WareStuffSelectView, WarePropertyView)
};

} // namespace Zorvan::Game

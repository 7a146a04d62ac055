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

/// A panel that shows all details of an item. The player can lock and dissolve the item here. The screen that owns the
/// panel defines the actions of the other buttons.
class WarePropertyView : public Runtime::FloatingView {
    ZORVAN_CLASS(WarePropertyView, Runtime::FloatingView)
public:
    /// If true, the panel has a button to dissolve the item. It is shown only for equipment that no hero wears and that
    /// is not locked.
    bool showDissolveButtonFlag = false;

    /// Initialises the panel and closes it. Can be called several times.
    virtual void Init();
    void Open() override;
    void Close() override;

    /// Closes the panel and deselects the item in the bag. Called by the panel's close button.
    void Dismiss();
    /// Opens the panel for the item in a slot. If the slot is empty, only hides the panel's buttons.
    virtual void ShowRoot(WareSlot* slot);
    void RefreshRoot();
    /// Makes the home window ask the player whether to dissolve the item.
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
    /// The headers for a weapon and for all other items.
    Ptr<WareDescriptionSlot> _weaponDescriptionSlot, _descriptionSlot;
    Ptr<WareDescriptionView> _descriptionView;
    Ptr<Node> _ownerInfoLayout;
    Ptr<Image> _ownerIcon;
    Ptr<AnyLabel> _ownerInfoText;
    Ptr<Node> _itemInfoLayout; ///< Visible only for armor.
    Ptr<Runtime::CultureTextWidget> _potentialText;
    Ptr<Node> _dropLocationLayout, _dropLocationListView, _dropLocationTextSourceRoot;
    Ptr<Node> _buttonLayout;
    Ptr<Button> dissolveButton, _upgradeButton, _mountButton, _mountReplaceButton, _unloadButton, _replaceButton;
    Ptr<Toggle> _compareButton;
    Ptr<Button> _instructionButton;
    Ptr<Button> _closeButton; ///< The close button of a panel that is shown next to a bag.
    /// The view that Open shows and Close hides. If null, they show and hide the panel itself.
    Ptr<Runtime::FloatingView> _parentView;
    Ptr<WareQualityColorDefinition> _qualityTextColorDefinition;

    Ptr<WareSlot> _wareSlot;
    Runtime::VoidEvent changeLockEvent;
    bool isWired = false;

    /// Returns the item that the panel shows, even if its slot was destroyed.
    CultivateItemChunk* GetShownItem() const;
    WareDescriptionSlot& ShowHeader(CultivateItemWidgetStream& item);
    /// Shows the header for weapons or the header for other items, and hides the other header. Returns the visible
    /// header.
    WareDescriptionSlot& ChooseHeader(bool isWeapon);
    void ShowPotential(const Runtime::PercentInt& potential, ItemQuality quality);
    void RefreshDissolveButton();
};

/// The panel with the details of equipment. Adds nothing to the base class.
class EquipWarePropertyView : public WarePropertyView {
    ZORVAN_CLASS(EquipWarePropertyView, WarePropertyView)
};

/// The panel with the details of elixirs. Adds nothing to the base class.
class ElixirWarePropertyView : public WarePropertyView {
    ZORVAN_CLASS(ElixirWarePropertyView, WarePropertyView)
};

/// The panel with the details of materials. Adds nothing to the base class.
class WareStuffSelectView : public WarePropertyView {
    ZORVAN_CLASS(WareStuffSelectView, WarePropertyView)
};

} // namespace Zorvan::Game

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

/// The floating panel that tells everything about the item of a tile. It locks the item and asks to dissolve it; what
/// its other buttons do is up to the screen that owns it.
class WarePropertyView : public Runtime::FloatingView {
    ZORVAN_CLASS(WarePropertyView, Runtime::FloatingView)
public:
    /// Wires it up and closes it; doing so again does no harm.
    virtual void Init();
    void Open() override;
    void Close() override;

    /// Opens it for a tile. With an empty tile it stays as it is, but for its buttons.
    virtual void ShowRoot(WareSlot* slot);
    void RefreshRoot();
    /// Asks the home window to have it confirmed.
    void DissolveItem();
    void SetOwnerText(const Runtime::CultureText& text);

    WareSlot* GetSlot() const { return _wareSlot; }
    WareDescriptionView* GetDescriptionView() const { return _descriptionView; }
    Runtime::VoidEvent& GetOnChangeLock() { return changeLockEvent; }
    /// Even then only equipment that is neither worn nor locked can be dissolved.
    bool showDissolveButtonFlag = false;

    Button* GetMountButton() const { return _mountButton; }
    Button* GetMountReplaceButton() const { return _mountReplaceButton; }
    Button* GetUnloadButton() const { return _unloadButton; }
    Button* GetReplaceButton() const { return _replaceButton; }
    Toggle* GetCompareButton() const { return _compareButton; }

protected:
    /// The head for weapons, and the one for all else.
    Ptr<WareDescriptionSlot> _weaponDescriptionSlot, _descriptionSlot;
    Ptr<WareDescriptionView> _descriptionView;
    Ptr<Node> _ownerInfoLayout;
    Ptr<Image> _ownerIcon;
    Ptr<AnyLabel> _ownerInfoText;
    /// Shown for armor only.
    Ptr<Node> _itemInfoLayout;
    Ptr<Runtime::CultureTextWidget> _potentialText;
    Ptr<Node> _dropLocationLayout, _dropLocationListView, _dropLocationTextSourceRoot;
    Ptr<Node> _buttonLayout;
    Ptr<Button> dissolveButton, _upgradeButton, _mountButton, _mountReplaceButton, _unloadButton, _replaceButton;
    Ptr<Toggle> _compareButton;
    Ptr<Button> _instructionButton;
    /// Opens and closes in its place.
    Ptr<Runtime::FloatingView> _parentView;
    Ptr<WareQualityColorDefinition> _qualityTextColorDefinition;

    Ptr<WareSlot> _wareSlot;
    Runtime::VoidEvent changeLockEvent;
    bool isWired = false;

    /// The item that the head shows; its tile may be gone by now.
    CultivateItemChunk* GetShownItem() const;
    WareDescriptionSlot& ShowHeader(CultivateItemWidgetStream& item);
    /// Shows the head for weapons or the other one, and returns it.
    WareDescriptionSlot& ChooseHeader(bool isWeapon);
    void ShowPotential(const Runtime::PercentInt& potential, ItemQuality quality);
    void RefreshDissolveButton();
};

/// This and the next two add nothing: they tell the templates for equipment, elixirs and materials apart.
class EquipWarePropertyView : public WarePropertyView {
    ZORVAN_CLASS(EquipWarePropertyView, WarePropertyView)
};

class ElixirWarePropertyView : public WarePropertyView {
    ZORVAN_CLASS(ElixirWarePropertyView, WarePropertyView)
};

class WareStuffSelectView : public WarePropertyView {
    ZORVAN_CLASS(WareStuffSelectView, WarePropertyView)
};

} // namespace Zorvan::Game

#pragma once

#include <string>

#include "framework/widgets/Widget.h"

namespace Zorvan {
class AnyLabel;
class Button;
class Image;
class Sprite;
} // namespace Zorvan

namespace Zorvan::Runtime {
class CultureTextWidget;
} // namespace Zorvan::Runtime

namespace Zorvan::Game {

class CultivateItemChunk;
class CultivateItemWidgetStream;
class WareLevelNameDefinition;
class WarePropertyView;
class WareQualityNameDefinition;
class WareSlot;

/// The header of an item's details. It shows the item's icon, title, level, career and main property, and has the
/// button to lock the item.
class WareDescriptionSlot : public Runtime::Widget {
    ZORVAN_CLASS(WareDescriptionSlot, Runtime::Widget)
public:
    virtual void Init(WarePropertyView* propertyView);
    void RefreshRoot();
    void Refresh() override { RefreshRoot(); }

    // Functions for the item and for its view model. Both setters also refresh the widget.

    CultivateItemWidgetStream* GetSerializer() const { return serializerHandle; }
    void SetSerializer(CultivateItemWidgetStream* value);
    CultivateItemChunk* GetItemChunk() const;
    void SetItemChunk(CultivateItemChunk* item);

    void SetMainProperty(std::string text);
    /// Locks or unlocks the item, and saves the change.
    virtual void ChangeLock();

protected:
    Ptr<WareSlot> _wareSlot;
    Ptr<AnyLabel> _title, _mainDescriptionText;
    Ptr<Node> _mainIconLayout, _levelIconLayout; ///< The parents of the lock button and of the level text.
    /// Contains placeholders for the names of the main level and the sub-level.
    Ptr<Runtime::CultureTextWidget> _levelDescription;
    Ptr<Image> _classIcon, _lockIcon;
    Ptr<WareQualityNameDefinition> _wareQualityNameDefinition;
    Ptr<WareLevelNameDefinition> _levelNameDefinition;
    Ptr<Sprite> _lockIconSprite, _unlockIconSprite;
    Ptr<Button> _lockButton;

    Ptr<CultivateItemWidgetStream> serializerHandle;
    Ptr<WarePropertyView> warePropertyView;

    void ShowLock(bool isLockable, bool isLocked);
    /// Called when the item was locked or unlocked. Refreshes this widget and the item's slot, and notifies the
    /// listeners.
    void ReportLock();
};

} // namespace Zorvan::Game

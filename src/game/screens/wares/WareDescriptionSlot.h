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

/// Shows the head of an item's details: its tile, title, level, career and main property, and the button that locks it.
class WareDescriptionSlot : public Runtime::Widget {
    ZORVAN_CLASS(WareDescriptionSlot, Runtime::Widget)
public:
    virtual void Init(WarePropertyView* propertyView);
    void RefreshRoot();
    void Refresh() override { RefreshRoot(); }

    // The setters of these two pairs also redraw.

    CultivateItemWidgetStream* GetSerializer() const { return serializerHandle; }
    void SetSerializer(CultivateItemWidgetStream* value);
    CultivateItemChunk* GetItemChunk() const;
    void SetItemChunk(CultivateItemChunk* item);

    void SetMainProperty(std::string text);
    /// Locks or unlocks the item, and saves that.
    virtual void ChangeLock();

protected:
    Ptr<WareSlot> _wareSlot;
    Ptr<AnyLabel> _title, _mainDescriptionText;
    Ptr<Node> _mainIconLayout, _levelIconLayout; ///< Surround the lock button, and the level.
    /// Its placeholders take the names of the main level and the sub level.
    Ptr<Runtime::CultureTextWidget> _levelDescription;
    Ptr<Image> _classIcon, _lockIcon;
    Ptr<WareQualityNameDefinition> _wareQualityNameDefinition;
    Ptr<WareLevelNameDefinition> _levelNameDefinition;
    Ptr<Sprite> _lockIconSprite, _unlockIconSprite;
    Ptr<Button> _lockButton;

    Ptr<CultivateItemWidgetStream> serializerHandle;
    Ptr<WarePropertyView> warePropertyView;

    void ShowLock(bool isLockable, bool isLocked);
    /// Redraws the lock here and on the tile, and tells the listeners that it has changed.
    void ReportLock();
};

} // namespace Zorvan::Game

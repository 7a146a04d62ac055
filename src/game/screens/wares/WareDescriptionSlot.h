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

/// The head of an item's details: its tile, title, level, career and main property, and the button that locks it.
class WareDescriptionSlot : public Runtime::Widget {
    ZORVAN_CLASS(WareDescriptionSlot, Runtime::Widget)
public:
    virtual void Init(WarePropertyView* propertyView);
    void RefreshRoot();
    void Refresh() override { RefreshRoot(); }

    // Both setters redraw.

    CultivateItemWidgetStream* GetSerializer() const { return serializerHandle; }
    void SetSerializer(CultivateItemWidgetStream* value);
    CultivateItemChunk* GetItemChunk() const;
    void SetItemChunk(CultivateItemChunk* item);

    void SetMainProperty(std::string text);
    /// Locks or unlocks the item and saves that.
    virtual void ChangeLock();

protected:
    Ptr<WareSlot> _wareSlot;
    Ptr<AnyLabel> _title, _mainDescriptionText;
    /// What lies around the lock button, and around the level.
    Ptr<Node> _mainIconLayout, _levelIconLayout;
    /// Takes the names of main and sub level.
    Ptr<Runtime::CultureTextWidget> _levelDescription;
    Ptr<Image> _classIcon, _lockIcon;
    Ptr<WareQualityNameDefinition> _wareQualityNameDefinition;
    Ptr<WareLevelNameDefinition> _levelNameDefinition;
    Ptr<Sprite> _lockIconSprite, _unlockIconSprite;
    Ptr<Button> _lockButton;

    Ptr<CultivateItemWidgetStream> serializerHandle;
    Ptr<WarePropertyView> warePropertyView;

    void ShowLock(bool isLockable, bool isLocked);
    /// Shows a lock that has changed here and on the tile, and tells the listeners.
    void ReportLock();
};

} // namespace Zorvan::Game

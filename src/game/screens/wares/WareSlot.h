#pragma once

#include <vector>

#include "framework/basics/TypeEvent.h"
#include "framework/widgets/Widget.h"
#include "game/items/ItemQuality.h"
#include "tree/base/Names.h"

namespace Zorvan {
class Button;
class Image;
class Sprite;
} // namespace Zorvan

namespace Zorvan::Runtime {
class CultureTextWidget;
class PlayableComponent;
} // namespace Zorvan::Runtime

namespace Zorvan::Game {

class BagView;
class CultivateItemChunk;
class CultivateItemDescriptorBase;
class CultivateItemWidgetStream;
class FHeroItemDescribeProbeContext;
class WareLevelNameDefinition;
class WareQualityBackgroundDefinition;
class WareQualityColorDefinition;

/// The square tile that shows one owned item: its icon on the ground of its quality, a strip with its level or amount,
/// the head of its wearer and a few marks. What a click means is up to whoever listens to its button.
class WareSlot : public Runtime::Widget {
    ZORVAN_CLASS(WareSlot, Runtime::Widget)
public:
    WareSlot();
    ~WareSlot() override;

    /// Leaves the tile empty; it needs no bag.
    void Init(BagView* bag = nullptr);
    /// Describes the item anew and shows it.
    void RefreshRoot();
    void Refresh() override { RefreshRoot(); }
    /// Returns whether it shows anything.
    virtual bool IsFilled() const { return GetDescriptor() != nullptr; }

    /// None when the tile is empty or shows only a kind of item. Setting none empties the tile.
    CultivateItemChunk* GetItemChunk() const;
    void SetItemChunk(CultivateItemChunk* item);
    CultivateItemDescriptorBase* GetDescriptor() const;
    void SetDescriptor(CultivateItemDescriptorBase* value);
    CultivateItemWidgetStream* GetSerializer() const;
    FHeroItemDescribeProbeContext* GetWareSlotContext() const;

    /// Whether the strip is shown; without it the marks are left alone too.
    bool IsDisplayInfo() const;
    void SetDisplayInfo(bool value);
    Sprite* GetSlotIcon() const;
    /// Another picture than before plays the tile's effects.
    void SetSlotIcon(Sprite* value);

    bool IsSelected() const { return selectedState; }
    /// Becoming selected clicks.
    void SetSelected(bool value);
    void SetHighlight(bool value);
    /// An empty tile that takes nothing.
    bool IsSlotLocked() const { return _slotLocked; }
    void SetSlotLocked(bool value);

    BagView* GetBag() const { return _bag; }
    Button& GetButton() const;

protected:
    Ptr<Image> _newIcon, _largeIcon, _background;
    Ptr<Node> _wareLayout;
    Ptr<Image> _iconBackground, _icon;
    Ptr<Node> _selectionBorder;
    Ptr<Sprite> _selectionBackgroundSprite;
    Ptr<Image> _highlightBorder;
    Ptr<Node> _ownerBackground;
    Ptr<Image> _ownerIcon;
    Ptr<Node> _lockIconLayout;
    Ptr<Image> _lockIcon;
    Ptr<Node> _infoBackground;
    /// The text of the first takes the names of main and sub level; without a text it shows the item's title.
    Ptr<Runtime::CultureTextWidget> _infoText, _digitalText;
    Ptr<WareQualityColorDefinition> _wareQualityTextColorDefinition;
    Ptr<WareQualityBackgroundDefinition> _qualityBackgroundDefinition;
    Ptr<WareLevelNameDefinition> _wareLevelNameDefinition;
    std::vector<Ptr<Runtime::PlayableComponent>> _spriteChangeEffect;
    bool _slotLocked = false;

    Ptr<CultivateItemDescriptorBase> descriptorLeaf;
    /// The view model that is filled, and the tile's own one for descriptors that bring none.
    Ptr<CultivateItemWidgetStream> serializerHandle, sourceSerializerLeaf;
    Ref<FHeroItemDescribeProbeContext> wareSlotProbeContext;
    Ptr<BagView> _bag;
    Ptr<Sprite> backgroundDefaultSprite;
    bool selectedState = false, highlightState = false;

    void RefreshItem();
    void RefreshInfo(CultivateItemWidgetStream& item);
    void RefreshEmpty();
    /// Shows an icon on the ground of a quality, and nobody's head.
    void ShowIcon(Sprite* icon, ItemQuality quality, bool isLarge = false);
    /// Shows the number line, or else the line for title and level.
    void ChooseLine(bool showsNumber);
    /// Returns whether the line shows a level instead of the title.
    bool HasLevelFormat() const;
    void ColorLine(ItemQuality quality);
    void ShowOwner(Sprite* head);
};

/// Carries the tile that was chosen.
using WareSlotEvent = Runtime::TypeEvent<WareSlot*>;

} // namespace Zorvan::Game

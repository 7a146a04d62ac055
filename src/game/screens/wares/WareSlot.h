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

/// Shows one owned item on a square tile: its icon on a background for its quality, a strip with its level or amount,
/// the head of its wearer and a few marks. What a click does is up to whoever listens to the tile's button.
class WareSlot : public Runtime::Widget {
    ZORVAN_CLASS(WareSlot, Runtime::Widget)
public:
    WareSlot();
    ~WareSlot() override;

    /// Empties the tile. The bag may be null.
    void Init(BagView* bag = nullptr);
    /// Asks the descriptor anew what to show.
    void RefreshRoot();
    void Refresh() override { RefreshRoot(); }
    /// Returns whether the tile shows anything.
    virtual bool IsFilled() const { return GetDescriptor() != nullptr; }

    /// The item is null when the tile is empty or shows only a kind of item. Pass null to empty the tile.
    CultivateItemChunk* GetItemChunk() const;
    void SetItemChunk(CultivateItemChunk* item);
    CultivateItemDescriptorBase* GetDescriptor() const;
    void SetDescriptor(CultivateItemDescriptorBase* value);
    CultivateItemWidgetStream* GetSerializer() const;
    FHeroItemDescribeProbeContext* GetWareSlotContext() const;

    /// These reach the strip with level and marks. A hidden strip is not redrawn.
    bool IsDisplayInfo() const;
    void SetDisplayInfo(bool value);
    Sprite* GetSlotIcon() const;
    /// Plays the tile's effects if the picture is another one than before.
    void SetSlotIcon(Sprite* value);

    bool IsSelected() const { return selectedState; }
    /// Plays a click if the tile was not selected before.
    void SetSelected(bool value);
    void SetHighlight(bool value);
    /// A locked tile looks as if it could take no item.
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
    /// The first shows a title or a level, the second an amount. If the first has a text with placeholders, they take
    /// the names of the main level and the sub level.
    Ptr<Runtime::CultureTextWidget> _infoText, _digitalText;
    Ptr<WareQualityColorDefinition> _wareQualityTextColorDefinition;
    Ptr<WareQualityBackgroundDefinition> _qualityBackgroundDefinition;
    Ptr<WareLevelNameDefinition> _wareLevelNameDefinition;
    std::vector<Ptr<Runtime::PlayableComponent>> _spriteChangeEffect;
    bool _slotLocked = false;

    Ptr<CultivateItemDescriptorBase> descriptorLeaf;
    /// The first is what the tile shows. The second is the tile's own, for a descriptor that brings no view model.
    Ptr<CultivateItemWidgetStream> serializerHandle, sourceSerializerLeaf;
    Ref<FHeroItemDescribeProbeContext> wareSlotProbeContext;
    Ptr<BagView> _bag;
    Ptr<Sprite> backgroundDefaultSprite;
    bool selectedState = false;

    void RefreshItem();
    void RefreshInfo(CultivateItemWidgetStream& item);
    void RefreshEmpty();
    /// Shows an icon on the background of a quality, and hides the head of a wearer.
    void ShowIcon(Sprite* icon, ItemQuality quality, bool isLarge = false);
    /// Shows the line for an amount, or the line for title and level, and hides the other one.
    void ChooseLine(bool showsNumber);
    /// Returns whether the line for title and level shows a level.
    bool HasLevelFormat() const;
    void ColorLine(ItemQuality quality);
    void ShowOwner(Sprite* head);
};

/// Tells which tile was selected.
using WareSlotEvent = Runtime::TypeEvent<WareSlot*>;

} // namespace Zorvan::Game

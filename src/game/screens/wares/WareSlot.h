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

/// Shows an item as a square: its icon, a background for its quality, its level or amount, the portrait of the hero who
/// wears it, and some marks. Listeners to the slot's button define what a click does.
class WareSlot : public Runtime::Widget {
    ZORVAN_CLASS(WareSlot, Runtime::Widget)
public:
    WareSlot();
    ~WareSlot() override;

    /// Initialises the slot without an item. `bag` may be null.
    void Init(BagView* bag = nullptr);
    /// Gets the item's description from the descriptor again, and refreshes the slot.
    void RefreshRoot();
    void Refresh() override { RefreshRoot(); }
    /// Returns true if the slot is not empty.
    virtual bool IsFilled() const { return GetDescriptor() != nullptr; }

    /// Returns the player's item that the slot shows. Returns null if the slot is empty, or if it only shows what a
    /// kind of item looks like.
    CultivateItemChunk* GetItemChunk() const;
    /// Sets the item that the slot shows. Pass null to empty the slot.
    void SetItemChunk(CultivateItemChunk* item);
    CultivateItemDescriptorBase* GetDescriptor() const;
    void SetDescriptor(CultivateItemDescriptorBase* value);
    CultivateItemWidgetStream* GetSerializer() const;
    FHeroItemDescribeProbeContext* GetWareSlotContext() const;

    /// Returns true if the slot also shows the level and the marks. These are not refreshed while they are hidden.
    bool IsDisplayInfo() const;
    void SetDisplayInfo(bool value);
    Sprite* GetSlotIcon() const;
    /// Sets the icon. If it has changed, plays the effects in _spriteChangeEffect.
    void SetSlotIcon(Sprite* value);

    bool IsSelected() const { return selectedState; }
    /// Selects or deselects the slot. Plays a click sound when it becomes selected.
    void SetSelected(bool value);
    void SetHighlight(bool value);
    /// Returns true if the slot is locked. A locked slot shows a lock while it is empty.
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
    /// _infoText shows a title or a level, and _digitalText an amount. If _infoText contains placeholders, they are
    /// replaced by the names of the main level and the sub-level.
    Ptr<Runtime::CultureTextWidget> _infoText, _digitalText;
    Ptr<WareQualityColorDefinition> _wareQualityTextColorDefinition;
    Ptr<WareQualityBackgroundDefinition> _qualityBackgroundDefinition;
    Ptr<WareLevelNameDefinition> _wareLevelNameDefinition;
    std::vector<Ptr<Runtime::PlayableComponent>> _spriteChangeEffect;
    bool _slotLocked = false;

    Ptr<CultivateItemDescriptorBase> descriptorLeaf;
    /// serializerHandle is the view model that the slot shows. It comes from the item. If the item has none, the slot
    /// uses its own one, sourceSerializerLeaf.
    Ptr<CultivateItemWidgetStream> serializerHandle, sourceSerializerLeaf;
    Ref<FHeroItemDescribeProbeContext> wareSlotProbeContext;
    Ptr<BagView> _bag;
    Ptr<Sprite> backgroundDefaultSprite;
    bool selectedState = false;

    void RefreshItem();
    void RefreshInfo(CultivateItemWidgetStream& item);
    void RefreshEmpty();
    /// Shows an icon and the background for a quality. Hides the portrait of the hero who wears the item.
    void ShowIcon(Sprite* icon, ItemQuality quality, bool isLarge = false);
    /// If `showsNumber` is true, shows the line for an amount. If false, shows the line for a title or a level instead.
    void ChooseLine(bool showsNumber);
    /// Returns true if _infoText shows a level, and false if it shows a title.
    bool HasLevelFormat() const;
    void ColorLine(ItemQuality quality);
    void ShowOwner(Sprite* head);
};

/// An event whose argument is the slot that was selected.
using WareSlotEvent = Runtime::TypeEvent<WareSlot*>;

} // namespace Zorvan::Game

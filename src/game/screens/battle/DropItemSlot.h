#pragma once

#include <string>

#include "game/items/ItemQuality.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game {

class BattleWindow;
class CommonItemChunk;
class CommonSkillDescriptorLeaf;
class CommonSkillWidgetStream;
class DropItemWindow;
class FFlipbookProcedure;
class HeroItemWidgetStream;
class WareQualityBackgroundDefinition;

/// Shows one card of an offer. Its animator needs the integer parameters "selected" and "picked". "picked" is -1 at
/// first, 1 if the card was taken, and 0 if another card was taken. The clips must contain events that call
/// NotifyAppeared, Finish and End.
class DropItemSlot : public Widget {
    ZORVAN_CLASS(DropItemSlot, Widget)
public:
    DropItemSlot();

    void Init(DropItemWindow* window, int index);
    CommonItemChunk* GetItemChunk() const;
    /// Sets the item on the card, and refreshes the card. Pass null for an empty card.
    void SetItemChunk(CommonItemChunk* value);
    /// Returns true if the card is not sold yet and the player can pay for it.
    virtual bool CanBePicked() const;
    void RefreshRoot();
    void RefreshCostLayout(HeroItemWidgetStream* stream);

    void Select();
    bool IsSelected() const { return selectedState; }
    void SetSelected(bool value);
    void RefreshSelection();
    /// Plays a clip that shows whether the card was taken. If `value` is true, the icon of the card also flies to the
    /// inventory button.
    void SetPicked(bool value);
    void RefreshPicked();

    void NotifyAppeared();
    FFlipbookProcedure* OnAppear() const { return appearProcedureLeaf; }
    void Finish();
    /// Called at the end of the card's closing clip. Hides the window.
    void End();
    /// Checks the animator: returns true if every transition that depends on "picked" leads to a clip that calls End.
    /// Without that call the window would never close, and the player could not control the hero again.
    bool CanEnd() const;

    Button* GetButton() const { return _button; }

protected:
    static constexpr int selectedId = HashName("selected"), pickedId = HashName("picked");

    /// Hides all parts of the card.
    void ShowBlank();
    void ShowQuality(ItemQuality quality);
    /// Shows a price without its currency.
    void ShowPrice(const std::string& price, bool canPay);

    Ptr<Image> _iconBackgroundBack, _iconBackgroundFront;
    Ptr<WareQualityBackgroundDefinition> _qualityBackgroundDefinitionBack, _qualityBackgroundDefinitionFront;
    Ptr<Node> soldMark;
    Ptr<CommonSkillDescriptorLeaf> descriptorLeaf;
    Ptr<CommonSkillWidgetStream> serializerHandle;
    FFlipbookProcedure* appearProcedureLeaf;
    Ptr<Button> _button;
    Ptr<Image> _icon, _weaponIcon, _iconBorder;
    Ptr<AnyLabel> _title, _weaponTitle;
    Ptr<Node> _pickCostLayout, _stoneIconLayout, _wisdomIconLayout, _dualIconLayout;
    Ptr<Font> _pickCostTextInvalidFont;
    Ptr<AnyLabel> _pickCostText;
    Ptr<Animator> _appearAnimator;
    int _index = -1;
    Ptr<DropItemWindow> dropItemWindow;
    bool selectedState = false, pickedState = false;
    Ptr<Font> pickOriginCostTextFont;
};

/// The icon of a card that was taken, which flies to the inventory button. Its clip changes `_progress` from 0 to 1,
/// and then calls Finish and End.
class PickItemSlot : public Widget {
    ZORVAN_CLASS(PickItemSlot, Widget)
public:
    Ptr<Node> moveTargetNode;

    /// Makes the icon's current position the start of its flight to the inventory button.
    void Init(BattleWindow* window);
    void OnFrame() override;
    /// Sets the item whose icon is shown, and refreshes the icon.
    void SetItemChunk(CommonItemChunk* value);
    void RefreshRoot();

    void Finish();
    void End() { GetNode().Destroy(); }

protected:
    Ptr<Image> largeIcon;
    Ptr<CommonItemChunk> itemChunkObject;
    float _progress = 0;
    Ptr<Image> _icon;
    Vec3 startPosition = Vec3(0);
    Ptr<BattleWindow> battleWindow;
};

} // namespace Zorvan::Game

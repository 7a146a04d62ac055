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

/// Shows one card of an offer. Its animator follows the integers "selected" and "picked". "picked" is -1 at first, then
/// 1 for the card that was taken and 0 for those left behind. The clips call NotifyAppeared, Finish and End.
class DropItemSlot : public Widget {
    ZORVAN_CLASS(DropItemSlot, Widget)
public:
    DropItemSlot();

    void Init(DropItemWindow* window, int index);
    CommonItemChunk* GetItemChunk() const;
    /// Sets the item on the card, and redraws it. Pass null to leave the card blank.
    void SetItemChunk(CommonItemChunk* value);
    /// Returns whether the card is not sold yet and the player can pay it.
    virtual bool CanBePicked() const;
    void RefreshRoot();
    void RefreshCostLayout(HeroItemWidgetStream* stream);

    void Select();
    bool IsSelected() const { return selectedState; }
    void SetSelected(bool value);
    void RefreshSelection();
    /// Plays the clip of a card that was taken or left behind. The icon of a card that was taken flies to the
    /// inventory.
    void SetPicked(bool value);
    void RefreshPicked();

    void NotifyAppeared();
    FFlipbookProcedure* OnAppear() const { return appearProcedureLeaf; }
    void Finish();
    /// Hides the window when the clip of a closing card is over.
    void End();
    /// Returns whether every clip that "picked" leads to calls End in the end. Otherwise the player could never steer
    /// the hero again.
    bool CanEnd() const;

    Button* GetButton() const { return _button; }

protected:
    static constexpr int selectedId = HashName("selected"), pickedId = HashName("picked");

    /// Hides everything that a card may show.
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

/// Flies as the icon of a card that was taken to the inventory button. Its clip moves `_progress` from 0 to 1, then
/// calls Finish and End.
class PickItemSlot : public Widget {
    ZORVAN_CLASS(PickItemSlot, Widget)
public:
    Ptr<Node> moveTargetNode;

    /// Starts from where the icon is now.
    void Init(BattleWindow* window);
    void OnFrame() override;
    /// Sets the item whose icon flies, and redraws the icon.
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

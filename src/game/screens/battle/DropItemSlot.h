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

/// One card of an offer. Its animator follows the whole numbers "selected" and "picked"; the latter is -1 at first,
/// then 1 for the card that was taken and 0 for those left behind. Its clips call NotifyAppeared, Finish and End.
class DropItemSlot : public Widget {
    ZORVAN_CLASS(DropItemSlot, Widget)
public:
    DropItemSlot();

    void Init(DropItemWindow* window, int index);
    CommonItemChunk* GetItemChunk() const;
    /// Redraws; none leaves the card blank.
    void SetItemChunk(CommonItemChunk* value);
    /// It is not sold, and can be paid.
    virtual bool CanBePicked() const;
    void RefreshRoot();
    void RefreshCostLayout(HeroItemWidgetStream* stream);

    void Select();
    bool IsSelected() const { return selectedState; }
    void SetSelected(bool value);
    void RefreshSelection();
    /// The icon of a card that is picked flies to the inventory.
    void SetPicked(bool value);
    void RefreshPicked();

    void NotifyAppeared();
    FFlipbookProcedure* OnAppear() const { return appearProcedureLeaf; }
    void Finish();
    /// Closes the window for good.
    void End();
    /// Whether each way that "picked" opens leads to a clip that calls End. Else the hero might never move again.
    bool CanEnd() const;

    Button* GetButton() const { return _button; }

protected:
    static constexpr int selectedId = HashName("selected"), pickedId = HashName("picked");

    /// Hides all that a card may show.
    void ShowBlank();
    void ShowQuality(ItemQuality quality);
    /// Shows a price, without its currency.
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

/// The icon of a card that was taken, on its way to the inventory button. Its clip moves `_progress` from 0 to 1, then
/// calls Finish and End.
class PickItemSlot : public Widget {
    ZORVAN_CLASS(PickItemSlot, Widget)
public:
    /// Sets out from where it stands.
    void Init(BattleWindow* window);
    void OnFrame() override;
    /// Redraws.
    void SetItemChunk(CommonItemChunk* value);
    void RefreshRoot();
    Ptr<Node> moveTargetNode;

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

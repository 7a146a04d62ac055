#pragma once

#include <vector>

#include "framework/animation/AnimationNotifyOld.h"
#include "framework/widgets/Window.h"
#include "game/screens/WindowMotion.h"

namespace Zorvan::Game {

class CommonItemChunk;
class CommonSkillDescriptorLeaf;
class CommonSkillWidgetStream;
class FHeroItemDescribeProbeContext;
class HeroInventoryPanel;
class HeroItemChunk;
class HeroPawnChunk;
class ItemDescriptionPanel;
class WareQualityBackgroundDefinition;

/// Shows an item or the hero in the inventory. Its setters also redraw, and take null to empty it.
class SkillSlot : public Widget {
    ZORVAN_CLASS(SkillSlot, Widget)
public:
    void InitRoot(HeroInventoryPanel* inventory) { inventoryPanel = inventory; }
    void RefreshRoot();
    void RefreshSelection();
    virtual bool IsEmpty() const { return !serializerHandle; }

    HeroItemChunk* GetItemChunk() const;
    void SetItemChunk(CommonItemChunk* value);
    HeroPawnChunk* GetPawnChunk() const;
    void SetPawnChunk(HeroPawnChunk* value);
    void SetDescriptor(CommonSkillDescriptorLeaf* value);
    CommonSkillWidgetStream* GetSerializer() const { return serializerHandle; }
    bool IsSelected() const { return selectedState; }
    void SetSelected(bool value);

protected:
    Ptr<CommonSkillDescriptorLeaf> descriptorLeaf;
    Ptr<CommonSkillWidgetStream> serializerHandle;
    Ptr<HeroInventoryPanel> inventoryPanel;
    Ptr<Image> _iconBackground, _icon;
    Ptr<Node> _selectionBorder;
    Ptr<WareQualityBackgroundDefinition> _qualityBackgroundDefinition;
    bool selectedState = false;
};

/// Shows one page of the bag, with as many items as it has slots.
class ItemView : public Widget {
    ZORVAN_CLASS(ItemView, Widget)
public:
    void Init(HeroInventoryPanel* inventory);
    /// Sets the items on the page, and redraws it.
    void SetItemChunks(std::vector<Ptr<CommonItemChunk>> value);
    void RefreshRoot();

protected:
    std::vector<Ptr<CommonItemChunk>> itemChunkList;
    Ptr<Node> _bag; ///< The parent of the slots.
    Ptr<HeroInventoryPanel> inventoryPanel;
    std::vector<Ptr<SkillSlot>> slotList;
};

/// Shows the hero, the weapon and the four wands in use, and the two pages of the bag. It reads them anew whenever it
/// is shown.
class HeroInventoryPanel : public Widget {
    ZORVAN_CLASS(HeroInventoryPanel, Widget)
public:
    Ref<FHeroItemDescribeProbeContext> describeContext; ///< Says how the items are to be described.
    Ptr<ItemDescriptionPanel> itemDescriptionPanel;

    HeroInventoryPanel();
    ~HeroInventoryPanel() override;

    void Construct() override;
    void OnEnable() override;
    void OnDisable() override;

    /// Lets a click on the slot select it.
    void AddClickEvent(SkillSlot* slot);
    virtual void RefreshInventory();
    /// Does nothing for an empty slot. Pass null to select none.
    void SelectSlot(SkillSlot* slot);
    void ResetView() { SelectSlot(nullptr); }

    /// These turn to the page of wands, and to the page of equipment.
    void ShowSkill() { TurnPage(true); }
    void ShowEquip() { TurnPage(false); }
    void PlayFlipSound();
    /// Switches the two buttons that turn the page.
    void SetInteractable(bool value);

protected:
    /// Shows in the description panel what a slot holds.
    virtual void DescribeSlot(SkillSlot& slot);

    Ptr<SkillSlot> _roleSlot, _weaponSlot, _mainSlot, _subSlot, _dashSlot, _magicSlot;
    Ptr<ItemView> _skillView, _equipView;
    Ptr<Button> _skillButton, _equipButton;
    Ptr<Animator> _scrollAnimator; ///< Its "Effect" leads from the wands to the equipment.
    Ptr<AudioClip> _flipScrollSound;
    bool isShowingSkill = true;
    Ptr<SkillSlot> currentSlot;

private:
    void TurnPage(bool toSkill);
};

/// Shows what the hero carries in a run. The game is paused from its opening until it has slid out again, so its clip
/// runs on real time.
class HeroInventoryWindow : public Runtime::Window {
    ZORVAN_CLASS(HeroInventoryWindow, Runtime::Window)
public:
    void Construct() override;
    void Open() override;
    /// Does nothing while the window slides.
    void Close() override;
    void OpenFinished();
    void CloseFinished();
    void OnPanelMoveEnd(int state);

    FHeroItemDescribeProbeContext* GetDescribeContext() const { return _inventoryPanel->describeContext; }

protected:
    Ptr<HeroInventoryPanel> _inventoryPanel;

private:
    Ptr<ItemDescriptionPanel> _itemDescriptionPanel;
    Ptr<Animator> _effectAnimator;
    Ptr<AnimationNotifyOld> _effectNotify;
    WindowMotion motion{WindowMotion::openPose};

    static void ShowBattleWidgets(bool value);
};

} // namespace Zorvan::Game

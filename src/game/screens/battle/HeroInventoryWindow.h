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

/// A slot in the inventory that shows an item or the hero. All setters refresh the slot. Pass null to empty it.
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

/// A page of the bag. Shows one item in each of its slots.
class ItemView : public Widget {
    ZORVAN_CLASS(ItemView, Widget)
public:
    void Init(HeroInventoryPanel* inventory);
    /// Sets the items on the page, and refreshes the page.
    void SetItemChunks(std::vector<Ptr<CommonItemChunk>> value);
    void RefreshRoot();

protected:
    std::vector<Ptr<CommonItemChunk>> itemChunkList;
    Ptr<Node> _bag; ///< The parent of the slots.
    Ptr<HeroInventoryPanel> inventoryPanel;
    std::vector<Ptr<SkillSlot>> slotList;
};

/// Shows the hero, the weapon, the four wands in use and the two pages of the bag. It is refreshed each time it becomes
/// visible.
class HeroInventoryPanel : public Widget {
    ZORVAN_CLASS(HeroInventoryPanel, Widget)
public:
    Ref<FHeroItemDescribeProbeContext> describeContext; ///< The options for the descriptions of items.
    Ptr<ItemDescriptionPanel> itemDescriptionPanel;

    HeroInventoryPanel();
    ~HeroInventoryPanel() override;

    void Construct() override;
    void OnEnable() override;
    void OnDisable() override;

    /// Adds a listener to the slot, so that a click selects it.
    void AddClickEvent(SkillSlot* slot);
    virtual void RefreshInventory();
    /// Selects a slot. Does nothing if the slot is empty. Pass null to select none.
    void SelectSlot(SkillSlot* slot);
    void ResetView() { SelectSlot(nullptr); }

    /// Shows the page with wands.
    void ShowSkill() { TurnPage(true); }
    /// Shows the page with equipment.
    void ShowEquip() { TurnPage(false); }
    void PlayFlipSound();
    /// Enables or disables the two buttons that change the page.
    void SetInteractable(bool value);

protected:
    /// Shows in the description panel what `slot` contains: an item or the hero.
    virtual void DescribeSlot(SkillSlot& slot);

    Ptr<SkillSlot> _roleSlot, _weaponSlot, _mainSlot, _subSlot, _dashSlot, _magicSlot;
    Ptr<ItemView> _skillView, _equipView;
    Ptr<Button> _skillButton, _equipButton;
    /// Changes the page. Its state "Effect" slides from the page with wands to the page with equipment. Played
    /// backwards, it slides back to the wands.
    Ptr<Animator> _scrollAnimator;
    Ptr<AudioClip> _flipScrollSound;
    bool isShowingSkill = true;
    Ptr<SkillSlot> currentSlot;

private:
    void TurnPage(bool toSkill);
};

/// The window with the hero's items during a run. The game is paused until the window has closed completely, so the
/// window's clip must use real time.
class HeroInventoryWindow : public Runtime::Window {
    ZORVAN_CLASS(HeroInventoryWindow, Runtime::Window)
public:
    void Construct() override;
    void Open() override;
    /// Closes the window. Does nothing while it is opening or closing.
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

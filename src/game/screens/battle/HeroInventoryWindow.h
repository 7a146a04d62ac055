#pragma once

#include <vector>

#include "framework/animation/AnimationNotifyOld.h"
#include "framework/widgets/EffectState.h"
#include "framework/widgets/Window.h"
#include "game/screens/Screens.h"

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

/// A place of the inventory that shows an item or the hero. Whatever is put into it redraws it; none empties it.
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

/// One page of the bag. It shows as many items as it has slots.
class ItemView : public Widget {
    ZORVAN_CLASS(ItemView, Widget)
public:
    void Init(HeroInventoryPanel* inventory);
    /// Redraws.
    void SetItemChunks(std::vector<Ptr<CommonItemChunk>> value);
    void RefreshRoot();

protected:
    std::vector<Ptr<CommonItemChunk>> itemChunkList;
    /// Its children are the slots.
    Ptr<Node> _bag;
    Ptr<HeroInventoryPanel> inventoryPanel;
    std::vector<Ptr<SkillSlot>> slotList;
};

/// The hero, the weapon and the four wands in use, and the two pages of the bag. It fills itself each time it is shown.
class HeroInventoryPanel : public Widget {
    ZORVAN_CLASS(HeroInventoryPanel, Widget)
public:
    HeroInventoryPanel();
    ~HeroInventoryPanel() override;

    void Construct() override;
    void OnEnable() override;
    void OnDisable() override;

    /// Lets the button on the slot's node select it.
    void AddClickEvent(SkillSlot* slot);
    virtual void RefreshInventory();
    /// An empty slot cannot be selected.
    void SelectSlot(SkillSlot* slot);
    void ResetView() { SelectSlot(nullptr); }

    /// Turn to the page of wands, and to that of equipment.
    void ShowSkill() { TurnPage(true); }
    void ShowEquip() { TurnPage(false); }
    void PlayFlipSound();
    /// The two buttons that turn the page.
    void SetInteractable(bool value);

    FHeroItemDescribeProbeContext* GetDescribeContext() const { return describeContext; }
    void SetDescribeContext(FHeroItemDescribeProbeContext* value);
    Ptr<ItemDescriptionPanel> itemDescriptionPanel;

protected:
    /// Shows what lies in a slot in the description panel.
    virtual void DescribeSlot(SkillSlot& slot);

    Ref<FHeroItemDescribeProbeContext> describeContext;
    Ptr<SkillSlot> _roleSlot, _weaponSlot, _mainSlot, _subSlot, _dashSlot, _magicSlot;
    Ptr<ItemView> _skillView, _equipView;
    Ptr<Button> _skillButton, _equipButton;
    /// Its "Effect" goes from the wands to the equipment.
    Ptr<Animator> _scrollAnimator;
    Ptr<AudioClip> _flipScrollSound;
    bool isShowingSkill = true;
    Ptr<SkillSlot> currentSlot;

private:
    void TurnPage(bool toSkill);
};

/// What the hero carries in a run. The game stands still from its opening until it has slid out again. Its clip begins
/// in the open pose and runs on real time.
class HeroInventoryWindow : public Runtime::Window {
    ZORVAN_CLASS(HeroInventoryWindow, Runtime::Window)
public:
    void Construct() override;
    void Open() override;
    /// Refused while the window slides.
    void Close() override;
    void OpenFinished();
    void CloseFinished();
    void OnPanelMoveEnd(int state);

    FHeroItemDescribeProbeContext* GetDescribeContext() const { return _inventoryPanel->GetDescribeContext(); }

protected:
    Ptr<HeroInventoryPanel> _inventoryPanel;

private:
    Ptr<ItemDescriptionPanel> _itemDescriptionPanel;
    Ptr<Animator> _effectAnimator;
    Ptr<AnimationNotifyOld> _effectNotify;
    EffectState effectState = EffectState::none;

    static void ShowBattleWidgets(bool value);
};

} // namespace Zorvan::Game

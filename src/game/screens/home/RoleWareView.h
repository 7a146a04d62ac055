#pragma once

#include <array>
#include <vector>

#include "game/screens/wares/BagView.h"

namespace Zorvan {
class Button;
} // namespace Zorvan

namespace Zorvan::Game {

class ArmorCategoryAsset;
class FHeroPawnProbeContext;
class FProbe;
class RolePropertyView;
class RoleView;
class SuiteFilterBar;
class SuiteFilterView;

/// The list from which a piece of armor is chosen, with its filter.
class RoleSelectWareView : public Runtime::Widget {
    ZORVAN_CLASS(RoleSelectWareView, Runtime::Widget)
public:
    void Init();
    /// Borrows the filter of the inventory window and resets it.
    void OpenRoot();
    virtual void Open();
    void Close();

    BagView* GetBagView() const { return _bagView; }
    const BagView::Items& GetItemChunks() const { return _bagView->GetItemChunks(); }
    void SetItemChunks(BagView::Items items) { _bagView->SetItemChunks(std::move(items)); }

protected:
    Ptr<BagView> _bagView;
    Ptr<SuiteFilterBar> _suiteFilterBar;
    Ptr<SuiteFilterView> _suiteFilterView;
};

/// A page of the hero screen on which the selected hero is equipped. A click on a slot shows what it holds; from there,
/// or at once for an empty slot, a list offers what would fit. What another hero wears is swapped after a question, and
/// each change is saved.
class RoleWareView : public Runtime::Widget {
    ZORVAN_CLASS(RoleWareView, Runtime::Widget)
public:
    RoleWareView();
    ~RoleWareView() override;

    /// When the hero screen is constructed, and when the player is loaded.
    virtual void Init(RoleView* view);
    virtual void InitRoot(FProbe* probe);
    virtual void RefreshRoot();
    void Refresh() override { RefreshRoot(); }
    void OnDisable() override;

    /// None chooses nothing.
    virtual void SelectSlot(WareSlot* slot);
    void ClosePropertyView() { SelectSlot(nullptr); }
    /// Back to nothing chosen and no list open.
    void ResetView() { SelectSlot(nullptr); }
    /// The details of what the current slot holds, if it holds anything.
    void ShowItemChunk();
    /// The list for the current slot.
    void OpenSelectViewRoot();
    void CloseSelectViewRoot();
    void CloseSelectView() { CloseSelectViewRoot(); }
    /// A tile of the weapon list was clicked.
    void OnSelectWeaponSlot(WareSlot* slot) { OnSelectListSlot(slot); }

    /// Shows what the slot holds beside what is chosen in the list.
    void CompareWare(bool isOn);
    void CloseCompare();
    /// Puts on what is chosen in the list.
    virtual void MountItemChunk();

protected:
    Ptr<WareSlot> _weaponSlot;
    Ptr<Node> _selectWeaponLayout;
    /// The details of what the slot holds, and of what is chosen in a list.
    Ptr<WarePropertyView> slotPropertyView, _selectWarePropertyView;
    Ptr<Button> _propertyViewCloseButton, _compareCloseButton;

    Ptr<RoleView> roleView;
    Ptr<BagView> selectWeaponBag;
    Ptr<WareSlot> currentWareSlot;

    CultivateItemChunk* GetWornItem() const;
    bool IsWearing() const { return currentWareSlot && currentWareSlot->IsFilled(); }
    void AddClickEvent(WareSlot& slot);
    /// Gives the buttons of the details what opens the list and what puts the chosen item on.
    void BindDetails(const Zorvan::Callback<>& openList, const Zorvan::Callback<>& mount);
    /// The list for the current slot, without what the slot holds.
    virtual void OpenList();
    virtual void HideLists();
    virtual CultivateItemChunk* GetChosenItem() const;
    BagView::Items WithoutWorn(BagView::Items items) const;
    void OnSelectListSlot(WareSlot* slot);
    /// After something was put on or taken off: all pages show it, and it is saved.
    void Commit();

private:
    /// Names the other hero of a swap.
    Ref<FHeroPawnProbeContext> holderClassProbeContext;

    void ReplaceItemChunk();
    void ExecuteMountChunk(CultivateItemChunk& item);
};

/// The page with the weapon, the five pieces of armor and the sheet of what they come to.
class RoleEquipWareView : public RoleWareView {
    ZORVAN_CLASS(RoleEquipWareView, RoleWareView)
public:
    void Init(RoleView* view) override;
    void InitRoot(FProbe* probe) override;
    void OpenRoot();
    void RefreshRoot() override;
    /// Takes off what the current slot holds.
    virtual void UnloadItemChunk();
    /// What the selected hero wears there, or none.
    CultivateItemChunk* GetArmorItem(const ArmorCategoryAsset* category) const;
    void SelectWareBagSlotRoot(WareSlot* slot) { OnSelectListSlot(slot); }

    // What the buttons of the details and the tiles of the armor list call.

    void OpenSelectEquipView() { OpenSelectViewRoot(); }
    void MountSelection() { MountItemChunk(); }
    void UnloadSelection() { UnloadItemChunk(); }
    void SelectWareBagSlot(WareSlot* slot) { SelectWareBagSlotRoot(slot); }

protected:
    void OpenList() override;
    void HideLists() override;
    CultivateItemChunk* GetChosenItem() const override;

    Ptr<WareSlot> _headSlot, _bodySlot, _handSlot, _footSlot, _amuletSlot;
    Ptr<RoleSelectWareView> _selectWareView;
    std::vector<Ptr<Button>> _selectWareCloseButtons;
    Ptr<RolePropertyView> _rolePropertyView;

    std::array<WareSlot*, 5> GetArmorSlots() const;
    /// None for the weapon's slot.
    ArmorCategoryAsset* GetArmorCategory(const WareSlot* slot) const;
};

/// The page of the weapon alone.
class RoleSkillWareView : public RoleWareView {
    ZORVAN_CLASS(RoleSkillWareView, RoleWareView)
public:
    void Init(RoleView* view) override;

    // What the buttons of the details call.

    void OpenSelectView() { OpenSelectWeaponView(); }
    void OpenSelectWeaponView() { OpenSelectViewRoot(); }
    void MountWeapon() { MountItemChunk(); }

private:
    Ptr<Button> _closeSelectWeaponButton;
};

} // namespace Zorvan::Game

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

/// Lists the armor from which the player chooses a piece, with a filter.
class RoleSelectWareView : public Runtime::Widget {
    ZORVAN_CLASS(RoleSelectWareView, Runtime::Widget)
public:
    void Init();
    /// Opens the list with the filter of the inventory window, which it resets.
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

/// Equips the selected hero; each kind of equipment has such a page in the hero screen. A click on a slot shows what
/// that holds. From there, or at once if the slot is empty, the player opens a list of what would fit. An item that
/// another hero wears is swapped after a question. Each change is saved.
class RoleWareView : public Runtime::Widget {
    ZORVAN_CLASS(RoleWareView, Runtime::Widget)
public:
    RoleWareView();
    ~RoleWareView() override;

    /// These run when the hero screen is constructed, and when the player is loaded.
    virtual void Init(RoleView* view);
    virtual void InitRoot(FProbe* probe);
    virtual void RefreshRoot();
    void Refresh() override { RefreshRoot(); }
    void OnDisable() override;

    /// Pass null to select nothing.
    virtual void SelectSlot(WareSlot* slot);
    void ClosePropertyView() { SelectSlot(nullptr); }
    /// Opens the list of what fits the current slot.
    void OpenSelectView();
    /// Goes back from the list to the details of what the current slot holds.
    void CloseSelectView();
    /// Goes back from the details of a choice to the list, as it was when it opened.
    void ReturnToList();
    /// Runs when a tile of a list is clicked.
    void SelectWareBagSlot(WareSlot* slot);

    /// Shows what the slot holds beside what is selected in the list, or hides it.
    void CompareWare(bool isOn);
    void CloseCompare();
    /// Puts on what is selected in the list.
    virtual void MountItemChunk();

protected:
    Ptr<WareSlot> _weaponSlot;
    Ptr<Node> _selectWeaponLayout;
    /// Show what the slot holds, and what is selected in a list.
    Ptr<WarePropertyView> slotPropertyView, _selectWarePropertyView;
    Ptr<Button> _propertyViewCloseButton, _compareCloseButton;

    Ptr<RoleView> roleView;
    Ptr<BagView> selectWeaponBag;
    Ptr<WareSlot> currentWareSlot;

    CultivateItemChunk* GetWornItem() const;
    bool IsWearing() const { return currentWareSlot && currentWareSlot->IsFilled(); }
    void AddClickEvent(WareSlot& slot);
    /// Opens the list for the current slot, without what the slot holds already.
    virtual void OpenList();
    virtual void HideLists();
    virtual CultivateItemChunk* GetChosenItem() const;
    BagView::Items WithoutWorn(BagView::Items items) const;
    /// Shows on all pages that something was put on or taken off, and saves that.
    void Commit();

private:
    Ref<FHeroPawnProbeContext> holderClassProbeContext; ///< Names the hero who wears the item of a swap.

    void ReplaceItemChunk();
    void ExecuteMountChunk(CultivateItemChunk& item);
};

/// Equips the selected hero with a weapon and five pieces of armor, and shows what they come to.
class RoleEquipWareView : public RoleWareView {
    ZORVAN_CLASS(RoleEquipWareView, RoleWareView)
public:
    void Init(RoleView* view) override;
    void InitRoot(FProbe* probe) override;
    void OpenRoot();
    void RefreshRoot() override;
    /// Takes off what the current slot holds.
    virtual void UnloadItemChunk();
    /// Returns what the selected hero wears in that place, or null.
    CultivateItemChunk* GetArmorItem(const ArmorCategoryAsset* category) const;

protected:
    void OpenList() override;
    void HideLists() override;
    CultivateItemChunk* GetChosenItem() const override;

    Ptr<WareSlot> _headSlot, _bodySlot, _handSlot, _footSlot, _amuletSlot;
    Ptr<RoleSelectWareView> _selectWareView;
    std::vector<Ptr<Button>> _selectWareCloseButtons;
    Ptr<RolePropertyView> _rolePropertyView;

    std::array<WareSlot*, 5> GetArmorSlots() const;
    /// Returns null for the slot of the weapon.
    ArmorCategoryAsset* GetArmorCategory(const WareSlot* slot) const;
};

/// Equips the selected hero with a weapon only.
class RoleSkillWareView : public RoleWareView {
    ZORVAN_CLASS(RoleSkillWareView, RoleWareView)
public:
    void Init(RoleView* view) override;

private:
    Ptr<Button> _closeSelectWeaponButton;
};

} // namespace Zorvan::Game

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

/// A list with a filter, from which the player chooses a piece of armor.
class RoleSelectWareView : public Runtime::Widget {
    ZORVAN_CLASS(RoleSelectWareView, Runtime::Widget)
public:
    void Init();
    /// Called when the hero screen opens. Empties the list and resets the filter, which the list shares with the
    /// inventory window.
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

/// Base class for the pages of the hero screen where the player equips the selected hero. A click on an empty slot
/// opens a list of suitable items. A click on any other slot shows its item, and a button to open the list. If another
/// hero wears the chosen item, the player is asked before it is taken from that hero. Each change is saved.
class RoleWareView : public Runtime::Widget {
    ZORVAN_CLASS(RoleWareView, Runtime::Widget)
public:
    RoleWareView();
    ~RoleWareView() override;

    /// Called when the hero screen is constructed.
    virtual void Init(RoleView* view);
    /// Called when the player's data has been loaded.
    virtual void InitRoot(FProbe* probe);
    virtual void RefreshRoot();
    void Refresh() override { RefreshRoot(); }
    void OnDisable() override;

    /// Selects a slot and shows its item. Pass null to select none.
    virtual void SelectSlot(WareSlot* slot);
    void ClosePropertyView() { SelectSlot(nullptr); }
    /// Opens the list of items that fit into the current slot.
    void OpenSelectView();
    /// Closes the list and shows the item in the current slot again.
    void CloseSelectView();
    /// Closes the details of the item that was selected in the list, and shows the list in its initial state again.
    void ReturnToList();
    /// Called when an item in the list is clicked.
    void SelectWareBagSlot(WareSlot* slot);

    /// Opens or closes the details of the item that the hero wears, so that the player can compare this item with the
    /// one that is selected in the list.
    void CompareWare(bool isOn);
    void CloseCompare();
    /// Equips the hero with the item that is selected in the list.
    virtual void MountItemChunk();

protected:
    Ptr<WareSlot> _weaponSlot;
    Ptr<Node> _selectWeaponLayout;
    /// slotPropertyView shows the item in the slot, and _selectWarePropertyView the item that is selected in a list.
    Ptr<WarePropertyView> slotPropertyView, _selectWarePropertyView;
    Ptr<Button> _propertyViewCloseButton, _compareCloseButton;

    Ptr<RoleView> roleView;
    Ptr<BagView> selectWeaponBag;
    Ptr<WareSlot> currentWareSlot;

    CultivateItemChunk* GetWornItem() const;
    bool IsWearing() const { return currentWareSlot && currentWareSlot->IsFilled(); }
    void AddClickEvent(WareSlot& slot);
    /// Opens the list for the current slot. The list does not contain the item in the slot.
    virtual void OpenList();
    virtual void HideLists();
    virtual CultivateItemChunk* GetChosenItem() const;
    BagView::Items WithoutWorn(BagView::Items items) const;
    /// Called after equipment was changed. Refreshes all pages and saves the change.
    void Commit();

private:
    /// When the selected hero takes an item from another hero, the other hero gets the old item in exchange. This
    /// context contains the class of the other hero.
    Ref<FHeroPawnProbeContext> holderClassProbeContext;

    void ReplaceItemChunk();
    void ExecuteMountChunk(CultivateItemChunk& item);
};

/// The page where the player equips the selected hero with a weapon and five pieces of armor. It also shows the
/// resulting attributes.
class RoleEquipWareView : public RoleWareView {
    ZORVAN_CLASS(RoleEquipWareView, RoleWareView)
public:
    void Init(RoleView* view) override;
    void InitRoot(FProbe* probe) override;
    void OpenRoot();
    void RefreshRoot() override;
    /// Removes the item in the current slot from the hero.
    virtual void UnloadItemChunk();
    /// Returns the armor of the given category that the selected hero wears, or null.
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
    /// Returns the category of armor for a slot, or null for the slot of the weapon.
    ArmorCategoryAsset* GetArmorCategory(const WareSlot* slot) const;
};

/// A page where the player equips the selected hero with a weapon. It has no slots for armor.
class RoleSkillWareView : public RoleWareView {
    ZORVAN_CLASS(RoleSkillWareView, RoleWareView)
public:
    void Init(RoleView* view) override;

private:
    Ptr<Button> _closeSelectWeaponButton;
};

} // namespace Zorvan::Game

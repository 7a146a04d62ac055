/*
 * Lets the player fill the equipment slots of the selected hero and keeps lists, detail panels and
 * buttons in step with the current slot. A click on a slot runs SelectSlot, which resets the page
 * through CloseSelectView and, for an empty slot, opens a list through OpenSelectView. A choice in
 * the list is equipped by MountItemChunk, directly or after a confirmation, and ends in Commit,
 * which refreshes and saves. The derived pages override OpenList, HideLists and GetChosenItem to
 * add armor, while the base class keeps the order of steps. Init has to run before InitRoot, and
 * both before a list is opened.
 */
#include "game/screens/home/RoleWareView.h"

#include "engine/core/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Toggle.h"
#include "game/cultivation/CultivateEquipInventory.h"
#include "game/cultivation/CultivateItemInventory.h"
#include "game/cultivation/CultivateState.h"
#include "game/cultivation/HeroCultivation.h"
#include "game/items/equipment/ArmorCategory.h"
#include "game/items/equipment/ArmorTable.h"
#include "game/items/equipment/CultivateItem.h"
#include "game/roles/heroes/Hero.h"
#include "game/roles/heroes/HeroSource.h"
#include "game/screens/HomeHUD.h"
#include "game/screens/Screens.h"
#include "game/screens/home/PlayerInventoryWindow.h"
#include "game/screens/home/RoleCultivateWindow.h"
#include "game/screens/home/RolePropertyView.h"
#include "game/screens/wares/SuiteFilterBar.h"
#include "game/screens/wares/SuiteFilterView.h"
#include "game/screens/wares/WareConfirmDialog.h"
#include "game/screens/wares/WarePropertyView.h"
#include "game/screens/wares/WareSlot.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(RoleSelectWareView) {
    ZORVAN_REQUIRED(_bagView);
    ZORVAN_OPTIONAL(_suiteFilterBar, _suiteFilterView);
}
ZORVAN_DESCRIBE(RoleWareView) {
    ZORVAN_REQUIRED(_weaponSlot, _selectWeaponLayout, _selectWarePropertyView, _propertyViewCloseButton);
    ZORVAN_REQUIRED(_compareCloseButton);
}
ZORVAN_DESCRIBE(RoleEquipWareView) {
    ZORVAN_REQUIRED(_headSlot, _bodySlot, _handSlot, _footSlot, _amuletSlot, _selectWareView, _selectWareCloseButtons);
    ZORVAN_REQUIRED(_rolePropertyView);
    // The base class uses slotPropertyView but does not describe it. Each derived page binds it
    // under its own name, so a new page has to do this too, because RoleWareView::Init
    // dereferences it.
    type.Required("_warePropertyView", &RoleEquipWareView::slotPropertyView);
}
ZORVAN_DESCRIBE(RoleSkillWareView) {
    ZORVAN_REQUIRED(_closeSelectWeaponButton);
    type.Required("_weaponPropertyView", &RoleSkillWareView::slotPropertyView);
}

void RoleSelectWareView::Init() {
    // Both filter parts are optional, and the filter is connected to the list only if both are
    // present.
    if (_suiteFilterBar && _suiteFilterView) _suiteFilterBar->Init(*_suiteFilterView, *_bagView);
}

void RoleSelectWareView::OpenRoot() {
    _bagView->SetItemChunks({}); // the items in the old list may have been dissolved
    if (!_suiteFilterBar) return;
    _suiteFilterBar->suiteFilterCom = HomeHUDLeaf::Get()->GetCanvas()->_inventoryWindow->GetSuiteFilter();
    _suiteFilterBar->ResetRootWithoutHeader();
}

void RoleSelectWareView::Open() { GetNode().SetActive(true); }
void RoleSelectWareView::Close() { GetNode().SetActive(false); }

// The context is created once and reused. ReplaceItemChunk overwrites its heroClass before each
// exchange.
RoleWareView::RoleWareView() : holderClassProbeContext(MakeRef<FHeroPawnProbeContext>()) {}
RoleWareView::~RoleWareView() = default;

// Stores the view first, because the handlers connected below reach the selected hero through it.
// The unload button is left to RoleEquipWareView, since a weapon is replaced but not taken off.
void RoleWareView::Init(RoleView* view) {
    roleView = view;
    AddClickEvent(*_weaponSlot);
    slotPropertyView->Init();
    _propertyViewCloseButton->onClick.AddListener(this, &RoleWareView::ClosePropertyView);
    _compareCloseButton->onClick.AddListener(this, &RoleWareView::CloseCompare);
    _selectWarePropertyView->Init();
    Ptr(_selectWarePropertyView->GetCompareButton())->onValueChanged.AddListener(this, &RoleWareView::CompareWare);
    if (Button* close = _selectWarePropertyView->GetCloseButton())
        close->onClick.AddListener(this, &RoleWareView::ReturnToList);
    Ptr(slotPropertyView->GetReplaceButton())->onClick.AddListener(this, &RoleWareView::OpenSelectView);
    // Both buttons lead to the same handler, which finds out for itself whether a worn item has to
    // be removed first.
    for (Button* mount : {_selectWarePropertyView->GetMountButton(), _selectWarePropertyView->GetMountReplaceButton()})
        Ptr(mount)->onClick.AddListener(this, &RoleWareView::MountItemChunk);
}

// Finds the weapon list below its layout node. OpenList and GetChosenItem dereference
// selectWeaponBag, so they must not run before this.
void RoleWareView::InitRoot(FProbe* probe) {
    selectWeaponBag = _selectWeaponLayout->GetBelow<BagView>();
    selectWeaponBag->_propertyView = _selectWarePropertyView;
    selectWeaponBag->GetOnSelectSlot().AddListener(this, &RoleWareView::SelectWareBagSlot);
}

void RoleWareView::AddClickEvent(WareSlot& slot) {
    slot.Init();
    // The handler keeps a reference to the slot, so the slot has to live as long as its button can
    // be clicked.
    slot.GetButton().onClick.AddListener([this, &slot] { SelectSlot(&slot); });
}

// Ends without a selected slot, so a refresh also closes an open list or comparison. Code that
// wants to keep the selection has to restore it, as ExecuteMountChunk does.
void RoleWareView::RefreshRoot() {
    _weaponSlot->SetItemChunk(roleView->_cultivateWindow->GetSelectedCultivation().equipInventoryLeaf->weaponItemChunk);
    SelectSlot(nullptr);
}

void RoleWareView::OnDisable() {
    // The page can be disabled before Init has set roleView. Then there is no selection to clear.
    if (roleView) SelectSlot(nullptr);
}

CultivateItemChunk* RoleWareView::GetWornItem() const {
    return currentWareSlot ? currentWareSlot->GetItemChunk() : nullptr;
}

// The current slot is changed before CloseSelectView, which shows the item of whatever slot is
// current by then. Afterwards there are three cases: a filled slot is highlighted, an empty one
// opens its list at once, and null leaves everything closed.
void RoleWareView::SelectSlot(WareSlot* slot) {
    if (currentWareSlot) currentWareSlot->SetSelected(false);
    currentWareSlot = slot;
    CloseSelectView();
    if (IsWearing())
        slot->SetSelected(true);
    else if (slot)
        OpenSelectView();
}

// Sets up the buttons before the list is filled. With an empty slot only the mount button is
// offered. With a worn item the replace and compare buttons take its place.
void RoleWareView::OpenSelectView() {
    const bool isWearing = IsWearing();
    Widgets::SetShown(_selectWarePropertyView->GetMountButton(), !isWearing);
    Widgets::SetShown(_selectWarePropertyView->GetMountReplaceButton(), isWearing);
    Widgets::SetShown(_selectWarePropertyView->GetCompareButton(), isWearing);
    Widgets::Hide(slotPropertyView->GetReplaceButton(), _propertyViewCloseButton);
    // Only armor can be taken off, because a hero always needs a weapon.
    Widgets::SetShown(slotPropertyView->GetUnloadButton(), currentWareSlot != _weaponSlot);
    _selectWarePropertyView->Close();
    OpenList();
}

BagView::Items RoleWareView::WithoutWorn(BagView::Items items) const {
    // For an empty slot there is no worn item to match, so the list stays complete.
    std::erase(items, Ptr(GetWornItem()));
    return items;
}

void RoleWareView::OpenList() {
    // Weapons are filtered by the career of the selected hero, so the list has to be filled again
    // for each hero.
    const auto* career = roleView->_cultivateWindow->GetSelectedHeroClass()->_heroSource->_career.Get();
    _selectWeaponLayout->SetActive(true);
    selectWeaponBag->SetItemChunks(
        WithoutWorn(CultivateItemInventoryLeaf::Get()->weaponBagLeaf->SelectByCareer(career)));
}

void RoleWareView::HideLists() { _selectWeaponLayout->SetActive(false); }

// Undoes what OpenSelectView and CompareWare changed, and shows the current slot last. The slot
// itself stays selected, so ReturnToList can open the same list again.
void RoleWareView::CloseSelectView() {
    HideLists();
    CloseCompare();
    _selectWarePropertyView->Close();
    slotPropertyView->Close();
    Widgets::Hide(slotPropertyView->GetUnloadButton(), _compareCloseButton);
    Widgets::SetShown(slotPropertyView->GetReplaceButton(), true);
    Widgets::SetShown(_propertyViewCloseButton, true);
    slotPropertyView->ShowRoot(currentWareSlot);
}

// The order matters: CloseSelectView hides the list and shows the buttons of the slot panel, and
// OpenSelectView then reverses both for the same slot.
void RoleWareView::ReturnToList() {
    CloseSelectView();
    OpenSelectView();
}

// Ends a running comparison, because it belonged to the item chosen before. A click on an empty
// place in the list changes nothing.
void RoleWareView::SelectWareBagSlot(WareSlot* slot) {
    if (!slot->IsFilled()) return;
    CloseCompare();
    slotPropertyView->Close();
}

void RoleWareView::CompareWare(bool isOn) {
    if (isOn)
        slotPropertyView->Open();
    else
        slotPropertyView->Close();
    // During a comparison the worn item is shown for reference and cannot be taken off. The button
    // stays hidden until OpenSelectView shows it again.
    if (isOn) Widgets::Hide(slotPropertyView->GetUnloadButton());
    Widgets::SetShown(_compareCloseButton, isOn);
}

void RoleWareView::CloseCompare() { _selectWarePropertyView->GetCompareButton()->SetOn(false); }

CultivateItemChunk* RoleWareView::GetChosenItem() const { return selectWeaponBag->GetSelectedItem(); }

void RoleWareView::MountItemChunk() {
    CultivateItemChunk* item = GetChosenItem();
    if (!item) return;
    // An item without a holder is mounted at once, after the worn item has been removed to free
    // the slot. An item with a holder waits for the dialog, and nothing changes until the player
    // confirms.
    if (!item->GetHolderClass()) {
        if (CultivateItemChunk* worn = GetWornItem()) worn->Unload();
        return ExecuteMountChunk(*item);
    }
    ReplaceWareConfirmDialog& dialog = *roleView->GetReplaceWareConfirmDialog();
    dialog.SetItemChunk(item);
    dialog.SetConfirmAction({this, &RoleWareView::ReplaceItemChunk});
    dialog.Open();
}

void RoleWareView::ReplaceItemChunk() {
    CultivateItemChunk* item = GetChosenItem();
    if (!item) return;
    // The holder is remembered before Unload, since the item is no longer mounted afterwards.
    // Example: hero A wears X and chooses Y from hero B. Y leaves B, X moves from A to B, and
    // ExecuteMountChunk gives Y to A. If A wears nothing in this slot, B gets nothing back.
    holderClassProbeContext->heroClass = item->GetHolderClass();
    item->Unload();
    if (CultivateItemChunk* worn = GetWornItem()) {
        worn->Unload();
        worn->Mount(holderClassProbeContext);
    }
    ExecuteMountChunk(*item);
}

void RoleWareView::ExecuteMountChunk(CultivateItemChunk& item) {
    // Commit refreshes the pages, which clears currentWareSlot. The local copy allows the slot to
    // be selected again, now with the new item.
    WareSlot* slot = currentWareSlot;
    item.Mount(roleView->_cultivateWindow->GetSelectedHeroClassContext());
    Commit();
    SelectSlot(slot);
}

void RoleWareView::Commit() {
    roleView->RefreshRoot();
    CultivateStateLeaf::Get()->SaveState();
}

// The order has to match the order of the categories in ArmorTableAsset, because GetArmorCategory
// uses the same index for both.
std::array<WareSlot*, 5> RoleEquipWareView::GetArmorSlots() const {
    return {&*_headSlot, &*_bodySlot, &*_handSlot, &*_footSlot, &*_amuletSlot};
}

ArmorCategoryAsset* RoleEquipWareView::GetArmorCategory(const WareSlot* slot) const {
    const auto slots = GetArmorSlots();
    // For example, _handSlot is at index 2 and therefore gets the third category. The table needs
    // an entry for each of the five slots.
    for (std::size_t i = 0; i < slots.size(); ++i)
        if (slots[i] == slot) return ArmorTableAsset::Get()->GetCategory().GetOrderAssets()[i];
    return nullptr;
}

void RoleEquipWareView::Init(RoleView* view) {
    RoleWareView::Init(view);
    for (WareSlot* slot : GetArmorSlots()) AddClickEvent(*slot);
    for (const auto& button : _selectWareCloseButtons)
        button->onClick.AddListener(this, &RoleWareView::CloseSelectView);
    Ptr(slotPropertyView->GetUnloadButton())->onClick.AddListener(this, &RoleEquipWareView::UnloadItemChunk);
    _selectWareView->Init();
    _selectWareView->GetBagView()->_propertyView = _selectWarePropertyView;
    _selectWareView->GetBagView()->GetOnSelectSlot().AddListener(this, &RoleWareView::SelectWareBagSlot);
}

void RoleEquipWareView::InitRoot(FProbe* probe) {
    RoleWareView::InitRoot(probe);
    _rolePropertyView->InitRoot(roleView->_cultivateWindow);
}

void RoleEquipWareView::OpenRoot() { _selectWareView->OpenRoot(); }

CultivateItemChunk* RoleEquipWareView::GetArmorItem(const ArmorCategoryAsset* category) const {
    return roleView->_cultivateWindow->GetSelectedCultivation().equipInventoryLeaf->GetArmor(category);
}

void RoleEquipWareView::RefreshRoot() {
    // The armor slots are filled before the base class clears the selection, so the panels are
    // reset with the new items in place.
    for (WareSlot* slot : GetArmorSlots()) slot->SetItemChunk(GetArmorItem(GetArmorCategory(slot)));
    RoleWareView::RefreshRoot();
    _rolePropertyView->ShowVesselState();
}

void RoleEquipWareView::OpenList() {
    const ArmorCategoryAsset* category = GetArmorCategory(currentWareSlot);
    // The weapon slot has no armor category and uses the list of the base class.
    if (!category) return RoleWareView::OpenList();
    const auto* bag = CultivateItemInventoryLeaf::Get()->armorBagLeaf;
    _selectWareView->Open();
    _selectWareView->SetItemChunks(WithoutWorn(bag->SelectByArmorCategory(category)));
}

// Closes both lists, because SelectSlot has already changed the current slot and it no longer
// tells which list was open.
void RoleEquipWareView::HideLists() {
    RoleWareView::HideLists();
    _selectWareView->Close();
}

CultivateItemChunk* RoleEquipWareView::GetChosenItem() const {
    // A selected piece of armor takes precedence. The weapon list is asked only if no armor is
    // selected.
    CultivateItemChunk* armor = _selectWareView->GetBagView()->GetSelectedItem();
    return armor ? armor : RoleWareView::GetChosenItem();
}

// Without a worn item there is no sound and no save. Unlike after mounting, the slot is not
// selected again.
void RoleEquipWareView::UnloadItemChunk() {
    CultivateItemChunk* worn = GetWornItem();
    if (!worn) return;
    Widgets::PlayClick();
    worn->Unload();
    Commit();
}

void RoleSkillWareView::Init(RoleView* view) {
    RoleWareView::Init(view);
    _closeSelectWeaponButton->onClick.AddListener(this, &RoleWareView::CloseSelectView);
}

} // namespace Zorvan::Game

/*
 * Implements the equipment pages of the hero screen: armor on one, the weapon and skills on the
 * other. The player selects a slot, picks a ware from a list and mounts it on the watched role. A
 * change of equipment then goes through CommitRoles, which saves the roles and redraws the view.
 * Redrawing a page clears its selection, so code that wants the slot to stay selected selects it
 * again afterwards. For skills, RoleSelectSkillTabView gathers the skill lists and reports their
 * selections through one event.
 */
#include "earlier/screens/home/EarlierRoleWareView.h"

#include <algorithm>

#include "earlier/player/ClassSkillTree.h"
#include "earlier/player/PlayerController.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/player/Role.h"
#include "earlier/player/RoleInventory.h"
#include "earlier/player/SkillInventory.h"
#include "earlier/screens/home/EarlierRoleCultivateWindow.h"
#include "earlier/screens/home/EarlierRolePropertyView.h"
#include "earlier/screens/menus/SkillInventoryView.h"
#include "earlier/screens/wares/EarlierBagView.h"
#include "earlier/screens/wares/EarlierReplaceWareConfirmDialog.h"
#include "earlier/screens/wares/EarlierSuiteFilterBar.h"
#include "earlier/screens/wares/EarlierWarePropertyView.h"
#include "earlier/screens/wares/EarlierWareSlot.h"
#include "earlier/wares/RoleProxy.h"
#include "earlier/wares/SkillWare.h"
#include "earlier/wares/Ware.h"
#include "earlier/wares/WeaponWare.h"
#include "engine/core/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Toggle.h"
#include "game/screens/Screens.h"
#include "game/screens/home/RoleCultivateWindow.h"
#include "game/screens/wares/BagView.h"
#include "game/screens/wares/WareSlot.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(EarlierRoleSelectWareView, EarlierRoleEquipWareView);
ZORVAN_DESCRIBE(RoleSelectSkillTabView) {
    ZORVAN_REQUIRED(_classSkillInventories, _commonSkillInventory, _elementSkillInventory);
}
ZORVAN_DESCRIBE(EarlierRoleSkillWareView) {
    ZORVAN_REQUIRED(_roleSlot, _mainSlot, _subSlot, _dashSlot, _magicSlot, _soulSkillSlots);
    ZORVAN_REQUIRED(_selectSkillLayout, _closeSelectSkillButton, _skillPropertyView);
}

namespace {

EarlierWareSlot& AsTile(WareSlot* slot) { return *Ptr(Cast<EarlierWareSlot>(slot)); }

EarlierBagView& AsBag(BagView* bag) { return *Ptr(Cast<EarlierBagView>(bag)); }

// Leaves out the ware that is already in the slot, so that the list offers just alternatives.
// `wares` itself isn't changed.
EarlierBagView::Wares WithoutWare(const std::vector<Ware*>& wares, Ware* worn) {
    EarlierBagView::Wares others(wares.begin(), wares.end());
    std::erase(others, Ptr(worn));
    return others;
}

/// Saves the roles, and redraws all pages of the hero screen.
void CommitRoles(RoleView& view) {
    Ptr(PlayerController::GetMain())->SaveRoles();
    view.Refresh();
}

/// Calls `mount` for the given ware. If a role wears the ware at the moment, asks the player first.
void ConfirmMount(const RoleView& view, Ware* ware, const std::function<void(Ware&)>& mount) {
    // The selection of a bag is null if nothing is chosen, and then there is nothing to mount.
    if (!ware) return;
    if (!ware->owner) {
        mount(*ware);
        return;
    }
    auto& dialog = *Ptr(Cast<EarlierReplaceWareConfirmDialog>(view.GetReplaceWareConfirmDialog()));
    dialog.SetWare(*ware);
    // The player may confirm long after this function has returned, so the action owns a copy of
    // `mount` and doesn't refer to the parameter.
    dialog.SetConfirmAction([ware = Ptr(ware), mount] { mount(*ware); });
    dialog.Open();
}

} // namespace

void EarlierRoleSelectWareView::Show(std::vector<Ptr<Ware>> wares) {
    Open();
    AsBag(_bagView).SetWares(std::move(wares));
    if (auto* bar = Cast<EarlierSuiteFilterBar>(_suiteFilterBar))
        bar->SetSuiteFilter(*Ptr(PlayerInventory::GetMain())->roleSelectSuiteFilter);
}

void EarlierRoleEquipWareView::Init(RoleView* view) {
    RoleEquipWareView::Init(view);
    Ptr(Cast<EarlierWarePropertyView>(slotPropertyView))->showUpgradeButton = true;
}

void EarlierRoleEquipWareView::RefreshRoot() {
    const Role* role = GetWatchedRole(roleView);
    if (!role) return;
    // The position of an armor slot is also its SuiteGroupId: the third slot shows group 2.
    // OpenList relies on the same order.
    int group = 0;
    for (WareSlot* slot : GetArmorSlots()) AsTile(slot).SetWare(role->inventory->GetSuite(SuiteGroupId{group++}));
    // Clears the selection. ExecuteMount has to restore it for this reason.
    SelectSlot(nullptr);
    RefreshSheet();
}

void EarlierRoleEquipWareView::RefreshSheet() {
    auto& sheet = *Ptr(Cast<EarlierRolePropertyView>(_rolePropertyView));
    if (const Role* role = GetWatchedRole(roleView))
        sheet.SetProperties(role->proxy->equipProp->GetPropertyDescriptions());
}

void EarlierRoleEquipWareView::OpenList() {
    const auto slots = GetArmorSlots();
    // The reverse of the numbering in RefreshRoot: if the current slot is the third one, the
    // distance is 2, and pieces of group 2 are listed. The current slot must be one of the armor
    // slots.
    const auto group = static_cast<SuiteGroupId>(std::ranges::find(slots, currentWareSlot.Get()) - slots.begin());
    const std::vector<Ware*> pieces = Ptr(PlayerInventory::GetMain())->GetSuites(group);
    Ptr(Cast<EarlierRoleSelectWareView>(_selectWareView))->Show(WithoutWare(pieces, AsTile(currentWareSlot).ware));
}

void EarlierRoleEquipWareView::MountItemChunk() {
    Ware* chosen = AsBag(_selectWareView->GetBagView()).GetSelection();
    ConfirmMount(*roleView, chosen, [this](Ware& piece) {
        // This runs at once for a free piece, or after the confirmation for a worn one. In the
        // second case the two roles exchange their pieces.
        if (piece.owner)
            ReplaceSelection(piece);
        else
            ExecuteMount(piece);
    });
}

void EarlierRoleEquipWareView::ReplaceSelection(Ware& piece) {
    if (!currentWareSlot) return;
    // The piece worn so far goes to the other role first, while piece.owner still tells which role
    // that is. If the slot is empty, the other role gets nothing in return.
    if (Ware* worn = AsTile(currentWareSlot).ware) worn->Mount(*piece.owner);
    ExecuteMount(piece);
}

void EarlierRoleEquipWareView::ExecuteMount(Ware& piece) {
    // The slot is remembered here because CommitRoles redraws the page, and RefreshRoot drops the
    // selection.
    WareSlot* slot = currentWareSlot;
    if (!slot) return;
    piece.Mount(*GetWatchedRole(roleView));
    CommitRoles(*roleView);
    SelectSlot(slot);
}

void EarlierRoleEquipWareView::UnloadItemChunk() {
    if (!IsWearing()) return;
    Widgets::PlayClick();
    AsTile(currentWareSlot).ware->Unload();
    CommitRoles(*roleView);
}

// Adds listeners to the views, so it should be called once. The page then has to listen to a
// single onSelectSlot, whichever list the player clicks.
void RoleSelectSkillTabView::Bind(EarlierWarePropertyView& propertyView) {
    Init();
    std::vector<Ptr<SkillInventoryViewBase>> views{_commonSkillInventory, _elementSkillInventory};
    views.insert(views.end(), _classSkillInventories.begin(), _classSkillInventories.end());
    for (const Ptr<SkillInventoryViewBase>& view : views) {
        view->Init();
        view->SetPropertyView(&propertyView);
        view->onSelectSlot.AddListener([this](WareSlot* slot) { onSelectSlot.Invoke(slot); });
    }
}

void RoleSelectSkillTabView::Open(const Role& role) {
    SkillInventory* skills = Ptr(PlayerController::GetMain())->skillInventory;
    // The tabs of the classes come first, so this is the number of the tab right after them. It
    // stays the choice if no class view matches the role. With three class views of which the
    // second matches, tabs 0 and 2 are hidden and tab 1 is opened. Without a match, tab 3 is
    // opened.
    auto firstTab = static_cast<int>(_classSkillInventories.size());
    int tabId = 0;
    for (const Ptr<ClassSkillInventoryView>& view : _classSkillInventories) {
        const bool isOwn = view->skillTree == role.classSkillTree;
        if (isOwn) {
            // The other class views get no inventory, since their tabs are hidden below.
            view->SetSkillInventory(skills);
            firstTab = tabId;
        }
        ShowTab(tabId++, isOwn);
    }
    _commonSkillInventory->SetSkillInventory(skills);
    _elementSkillInventory->SetSkillInventory(skills);
    Active(firstTab);
}

void EarlierRoleSkillWareView::Init(RoleView* view) {
    RoleSkillWareView::Init(view);
    InitRoot(nullptr);
    Ptr(Cast<EarlierWarePropertyView>(slotPropertyView))->showUpgradeButton = true;
    for (EarlierWareSlot* slot : {_roleSlot, _mainSlot, _subSlot, _dashSlot, _magicSlot}) AddClickEvent(*slot);
    for (const Ptr<EarlierWareSlot>& slot : _soulSkillSlots) AddClickEvent(*slot);

    _skillPropertyView->Init();
    Ptr(_skillPropertyView->GetMountButton())->onClick.AddListener(this, &EarlierRoleSkillWareView::MountSkill);
    Ptr(_skillPropertyView->GetUnloadButton())->onClick.AddListener(this, &EarlierRoleSkillWareView::UnloadSkill);
    Ptr(_skillPropertyView->GetReplaceButton())
        ->onClick.AddListener(this, &EarlierRoleSkillWareView::OpenSelectSkillView);
    _closeSelectSkillButton->onClick.AddListener(this, &RoleWareView::ClosePropertyView);
    // The tab view has to be found before the two lines below can bind it and listen to it.
    selectSkillTabView = _selectSkillLayout->GetBelow<RoleSelectSkillTabView>();
    selectSkillTabView->Bind(*_skillPropertyView);
    selectSkillTabView->onSelectSlot.AddListener(this, &EarlierRoleSkillWareView::OnSelectSkillSlot);
}

void EarlierRoleSkillWareView::RefreshRoot() {
    if (!GetWatchedRole(roleView)) return;
    // The slots are filled before the selection is cleared. RefreshSkills can also run alone, and
    // then the selection survives.
    RefreshSkills();
    SelectSlot(nullptr);
}

void EarlierRoleSkillWareView::RefreshSkills() {
    Role* role = GetWatchedRole(roleView);
    if (!role) return;
    const RoleInventory& worn = *role->inventory;
    _roleSlot->SetRole(role);
    AsTile(_weaponSlot).SetWare(worn.weapon);
    _mainSlot->SetWare(worn.mainSkill);
    _subSlot->SetWare(worn.subSkill);
    _dashSlot->SetWare(worn.dashSkill);
    _magicSlot->SetWare(worn.magicSkill);
    for (std::size_t i = 0; i < _soulSkillSlots.size(); ++i) {
        // The size is checked first, since there can be more slots than entries in soulSkills.
        // With four slots and three entries, the slot with index 3 is shown empty and locked.
        const bool isOpen = i < worn.soulSkills.size() && worn.IsSkillValid(static_cast<int>(i));
        _soulSkillSlots[i]->SetWare(isOpen ? worn.soulSkills[i] : nullptr);
        _soulSkillSlots[i]->SetSlotLocked(!isOpen);
    }
}

// Keeps two selections apart: the base class handles the weapon slot, and currentSkillSlot holds a
// skill slot. Choosing one clears the other, because the base class gets null for a skill, and
// currentSkillSlot becomes null for the weapon. A click on a locked slot changes neither.
void EarlierRoleSkillWareView::SelectSlot(WareSlot* slot) {
    if (slot && slot->IsSlotLocked()) return;
    const bool isSkill = slot && slot != _weaponSlot;
    if (currentSkillSlot) currentSkillSlot->SetSelected(false);
    currentSkillSlot = isSkill ? &AsTile(slot) : nullptr;
    RoleSkillWareView::SelectSlot(isSkill ? nullptr : slot);
    if (!isSkill) return;
    if (slot->IsFilled()) {
        slot->SetSelected(true);
        _skillPropertyView->Show(slot);
        // GetSoulIndex uses the currentSkillSlot set above. Skills outside the soul slots can be
        // viewed but not replaced, so they get no button.
        OfferSkillButton(GetSoulIndex() >= 0 ? _skillPropertyView->GetReplaceButton() : nullptr);
    } else if (GetSoulIndex() >= 0) {
        // An empty soul slot has no details to show, so the choice of skills opens directly. Other
        // empty skill slots just become current.
        OpenSelectSkillView();
    }
}

int EarlierRoleSkillWareView::GetSoulIndex() const {
    const auto found = std::ranges::find(_soulSkillSlots, currentSkillSlot);
    // The third soul slot gives 2. The result is -1 if another skill slot is current or none is,
    // and callers use that to refuse a change.
    return found == _soulSkillSlots.end() ? -1 : static_cast<int>(found - _soulSkillSlots.begin());
}

void EarlierRoleSkillWareView::OfferSkillButton(const Button* offered) {
    const EarlierWarePropertyView& details = *_skillPropertyView;
    Widgets::Hide(details.GetCompareButton(), details.GetMountReplaceButton());
    // At most the offered one of these three buttons is visible. Passing null hides them all.
    for (const Button* button : {details.GetMountButton(), details.GetUnloadButton(), details.GetReplaceButton()})
        Widgets::SetShown(button, button == offered);
}

void EarlierRoleSkillWareView::OpenList() {
    // The list is limited to weapons for the class of the watched role, which must exist here.
    const ClassSkillTree* tree = GetWatchedRole(roleView)->classSkillTree;
    const std::vector<Ware*> weapons = Ptr(PlayerInventory::GetMain())->GetClassWeapons(tree);
    _selectWeaponLayout->SetActive(true);
    AsBag(selectWeaponBag).SetWares(WithoutWare(weapons, AsTile(_weaponSlot).ware));
}

void EarlierRoleSkillWareView::HideLists() {
    RoleSkillWareView::HideLists();
    _selectSkillLayout->SetActive(false);
    // The skill details belong to this page alone, so they are closed here in addition to what the
    // base class hides.
    _skillPropertyView->Close();
}

void EarlierRoleSkillWareView::MountItemChunk() {
    // Unlike armor, a weapon needs no separate step for an exchange: free and worn weapons both
    // end in ExecuteMountWeapon.
    ConfirmMount(*roleView, AsBag(selectWeaponBag).GetSelection(),
                 [this](Ware& weapon) { ExecuteMountWeapon(weapon); });
}

void EarlierRoleSkillWareView::ExecuteMountWeapon(Ware& weapon) {
    weapon.Mount(*GetWatchedRole(roleView));
    CommitRoles(*roleView);
    // CommitRoles has cleared the selection, so the weapon slot is selected again to show the new
    // weapon.
    SelectSlot(_weaponSlot);
}

void EarlierRoleSkillWareView::OpenSelectSkillView() {
    _selectSkillLayout->SetActive(true);
    selectSkillTabView->Open(*GetWatchedRole(roleView));
    _skillPropertyView->Show(currentSkillSlot);
    // At first the details show the skill in the current slot, which can be unloaded. Once the
    // player picks a skill in the list, OnSelectSkillSlot replaces this button.
    OfferSkillButton(_skillPropertyView->GetUnloadButton());
}

void EarlierRoleSkillWareView::OnSelectSkillSlot(WareSlot* slot) {
    const Ware* skill = AsTile(slot).ware;
    // A skill whose promo is below 1 can be viewed but not mounted, so no button is offered. A
    // click on an empty slot leaves the buttons alone.
    if (skill) OfferSkillButton(skill->GetPromo() >= 1 ? _skillPropertyView->GetMountButton() : nullptr);
}

void EarlierRoleSkillWareView::MountSkill() {
    // The skill comes from the details, which follow the player's choice in the list, while its
    // destination is the soul slot that is still current on the page.
    auto* skill = Cast<SkillWare>(_skillPropertyView->ware);
    if (!skill || GetSoulIndex() < 0) return;
    Widgets::PlayClick();
    ExecuteMountSkill(*skill);
}

void EarlierRoleSkillWareView::ExecuteMountSkill(SkillWare& skill) {
    // The index has to be read before CommitRoles, because redrawing the page resets
    // currentSkillSlot. It must not be negative, which MountSkill has checked.
    skill.MountSoul(*GetWatchedRole(roleView), GetSoulIndex());
    CommitRoles(*roleView);
}

void EarlierRoleSkillWareView::UnloadSkill() {
    // The skill is taken from the slot and not from the details, which may show another skill
    // picked in the list. Checking the index first also ensures that currentSkillSlot isn't null
    // when it is dereferenced.
    auto* skill = GetSoulIndex() >= 0 ? Cast<SkillWare>(currentSkillSlot->ware) : nullptr;
    if (!skill) return;
    Widgets::PlayClick();
    skill->UnloadSoul(*GetWatchedRole(roleView), GetSoulIndex());
    CommitRoles(*roleView);
}

} // namespace Zorvan::Game::Earlier

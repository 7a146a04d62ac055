/*
 * Feeds the player's skill groups into bags of tiles, one bag per group, for class, common and
 * element skills. The base class does the shared work through GetBags: it connects selection
 * events, hands the detail panel to the bags and distributes the groups. SetSkillInventory stores
 * the inventory and calls Refresh, where each subclass picks its groups and passes them to
 * ShowGroups. Init connects the events and must run before a selected tile can raise onSelectSlot.
 */
#include "earlier/screens/menus/SkillInventoryView.h"

#include "earlier/player/ClassSkillTree.h"
#include "earlier/player/SkillInventory.h"
#include "earlier/player/SkillInventoryBag.h"
#include "earlier/screens/wares/EarlierBagView.h"
#include "earlier/screens/wares/EarlierWarePropertyView.h"
#include "earlier/wares/WareGroup.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(SkillInventoryViewBase, _skillTab, _warePropertyView);
ZORVAN_DESCRIBE(ClassSkillInventoryView) {
    ZORVAN_REQUIRED(_mainSkillView, _subSkillView, _passiveSkillView);
    ZORVAN_OPTIONAL(skillTree);
}
ZORVAN_DESCRIBE(CommonSkillInventoryView) {
    ZORVAN_REQUIRED(_equipSkillView, _amuletSkillView, _magicSkillView, _runeSkillView);
}
ZORVAN_DESCRIBE(ElementSkillInventoryView) {
    ZORVAN_REQUIRED(_metalView, _woodView, _waterView, _fireView, _earthView);
}

void SkillInventoryViewBase::Init() {
    ApplySelectEvent();
    // The tab bar is optional, but the bags are connected either way.
    if (!_skillTab) return;
    _skillTab->Init();
    // The first tab opens without an event, and the listener is added only afterwards, so opening
    // the view plays no click.
    _skillTab->ActiveWithoutEvent(0);
    _skillTab->onTabChanged.AddListener(this, &SkillInventoryViewBase::OnTabChanged);
}

void SkillInventoryViewBase::OnTabChanged() {
    if (_warePropertyView) _warePropertyView->Close();
    Widgets::PlayClick();
}

void SkillInventoryViewBase::SetPropertyView(EarlierWarePropertyView* value) {
    _warePropertyView = value;
    ApplyPropertyView();
}

void SkillInventoryViewBase::ApplyPropertyView() {
    for (EarlierBagView* bag : GetBags()) bag->_propertyView = _warePropertyView;
}

void SkillInventoryViewBase::ApplySelectEvent() {
    for (EarlierBagView* bag : GetBags()) bag->GetOnSelectSlot().AddListener(this, &SkillInventoryViewBase::SelectSlot);
}

void SkillInventoryViewBase::SetSkillInventory(SkillInventory* value) {
    _skillInventory = value;
    Refresh();
}

void SkillInventoryViewBase::ShowGroups(const std::vector<const WareGroup*>& groups) {
    // Pairs bags and groups by position. With fewer groups than bags, at() throws
    // std::out_of_range; surplus groups are ignored.
    for (std::size_t index = 0; EarlierBagView * bag : GetBags()) bag->SetWares(groups.at(index++)->wares);
}

ClassSkillInventoryBag* ClassSkillInventoryView::FindSkillBag() const {
    return GetSkillInventory() && skillTree ? GetSkillInventory()->GetSkillBag(skillTree) : nullptr;
}

bool ClassSkillInventoryView::IsValid() const { return FindSkillBag() && skillTree->HasValidRole(); }

void ClassSkillInventoryView::Refresh() {
    // Without a matching skill bag the tiles keep their old contents. The groups must stand in the
    // same order as the bags in GetBags.
    if (const ClassSkillInventoryBag* bag = FindSkillBag())
        ShowGroups({bag->mainSkill, bag->subSkill, bag->passiveSkill});
}

void CommonSkillInventoryView::Refresh() {
    if (!GetSkillInventory()) return;
    const CommonSkillInventoryBag& bag = *GetSkillInventory()->commonSkillBag;
    ShowGroups({bag.equipSkill, bag.amuletSkill, bag.magicSkill, bag.runeSkill});
}

void ElementSkillInventoryView::Refresh() {
    if (!GetSkillInventory()) return;
    const ElementSkillInventoryBag& bag = *GetSkillInventory()->elementSkillBag;
    ShowGroups({bag.metal, bag.wood, bag.water, bag.fire, bag.earth});
}

} // namespace Zorvan::Game::Earlier

/*
 * Fills the slots of the window from the hero's inventory, and connects them to the description
 * view. OnEnable pauses the game and redraws everything, while Show and SelectTalent first open
 * the window and then choose a tab. Each tab change runs ResetView, so a description has to be
 * shown after the tab is chosen. The flag talentMode is shared with the talent levels, which look
 * it up in this window, and it stays set until OnDisable clears it.
 */
#include "earlier/screens/battle/InventoryWindow.h"

#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/groups/SkillGroup.h"
#include "earlier/groups/TalentBook.h"
#include "earlier/heroes/Hero.h"
#include "earlier/player/HeroInventory.h"
#include "earlier/screens/battle/DescriptionView_Deprecate.h"
#include "earlier/screens/battle/EarlierHeroInventoryWindow.h"
#include "earlier/screens/battle/HoldGame.h"
#include "earlier/screens/battle/TalentBookView.h"
#include "earlier/skills/Skill.h"
#include "engine/core/Describe.h"
#include "engine/ui/Button.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(SpellGroupSlot, slot, subSlots);

ZORVAN_DESCRIBE(InventoryWindow) {
    ZORVAN_REQUIRED(talentBookView, descriptionView, skillTabView);
    ZORVAN_OPTIONAL(mainWeaponSlot, subWeaponSlot, amuletSlot, elixirSlot, runeSlot, passiveSlot, skillSlots,
                    treasureSlots, quitButton);
    ZORVAN_METHODS(Show, ShowOrHide, SelectTalent);
}

void SpellGroupSlot::SetSkillGroup(SkillGroup* value) {
    _skillGroup = value;
    Refresh();
}

void SpellGroupSlot::Refresh() {
    if (!_skillGroup) return;
    if (slot) slot->SetSkill(_skillGroup->skill);
    // Goes by position: the first tile gets subSkills[0], the second gets subSkills[1], and so on.
    for (int index = 0; const Ptr<EarlierSkillSlot>& subSlot : subSlots)
        subSlot->SetSkill(CollectionExtention::Get(_skillGroup->subSkills, index++));
}

void InventoryWindow::OnCreate() {
    Construct();
    skillTabView->Init();
    // Chooses the first tab without raising onTabChanged. The listener that calls ResetView is
    // added only afterwards.
    skillTabView->ActiveWithoutEvent(talentMode ? TalentTab : GearTab);
    skillTabView->onTabChanged.AddListener(this, &InventoryWindow::ResetView);
    for (SpellGroupSlot* slot : GetGroupSlots()) AddClickEvent(*slot);
    // Must happen before the talent book is set in Refresh, because the talent view hands this
    // pointer to each level that it creates.
    talentBookView->descriptionView = descriptionView;
    if (quitButton)
        quitButton->onClick.AddListener([] {
            if (BattleGameMode* mode = BattleGameMode::GetMain()) mode->QuitBattle();
        });
}

// The listener keeps the address of the slot, so the slot must live as long as its button can be
// clicked. A slot without a Button gets no listener.
void InventoryWindow::AddClickEvent(SpellGroupSlot& slot) {
    if (auto* button = slot.Get<Button>()) button->onClick.AddListener([this, &slot] { SelectSlot(&slot); });
}

void InventoryWindow::OnEnable() {
    HoldGame(*this, true);
    ResetView();
    Refresh();
}

void InventoryWindow::OnDisable() {
    // Ends talent mode with each closing, so that the next call of Show finds all tabs available
    // again.
    talentMode = false;
    HoldGame(*this, false);
}

HeroInventory* InventoryWindow::GetInventory() const { return owner ? owner->inventory.Get() : nullptr; }

void InventoryWindow::Refresh() {
    // In talent mode the player can't go to another tab.
    for (int tab = 0; tab < skillTabView->GetTabCount(); ++tab) skillTabView->ShowTab(tab, !talentMode);
    // Without an owner or an inventory, only the tabs are updated and the slots stay as they are.
    const HeroInventory* inventory = GetInventory();
    if (!inventory) return;
    for (const auto& [slot, group] : {std::pair{mainWeaponSlot, inventory->mainWeapon},
                                      {subWeaponSlot, inventory->subWeapon},
                                      {amuletSlot, inventory->amulet},
                                      {elixirSlot, inventory->elixir},
                                      {runeSlot, inventory->rune},
                                      {passiveSlot, inventory->passive}})
        if (slot) slot->SetSkillGroup(group);
    for (int index = 0; const Ptr<SpellGroupSlot>& slot : skillSlots)
        slot->SetSkillGroup(CollectionExtention::Get(inventory->skills, index++));
    for (int index = 0; const Ptr<SpellGroupSlot>& slot : treasureSlots)
        slot->SetSkillGroup(CollectionExtention::Get(inventory->treasures, index++));
    // The book is looked up only while the view has none. Later calls don't redraw the talents,
    // which is why SelectTalent refreshes the talent view itself.
    if (!talentBookView->GetTalentBook()) talentBookView->SetTalentBook(owner->GetNode().GetBelow<TalentBook>());
}

void InventoryWindow::Show(int groupId) {
    Open();
    const auto id = static_cast<SkillGroupId>(groupId);
    // Relies on the order of SkillGroupId, where the gear lies between mainWeapon and rune. For an
    // id that fits neither case, the current tab stays.
    if (InventoryGroupIdExtention::IsSpell(id))
        skillTabView->Active(SkillTab);
    else if (id >= SkillGroupId::mainWeapon && id <= SkillGroupId::rune)
        skillTabView->Active(GearTab);
    // The slots must hold their current groups before GetGroupSlot searches them by id.
    Refresh();
    SelectSlot(GetGroupSlot(groupId));
}

void InventoryWindow::SelectTalent() {
    // Set before Open, so that the Refresh in OnEnable already hides the tabs. The Refresh below
    // covers a window that was open before, for which OnEnable doesn't run again.
    talentMode = true;
    Open();
    skillTabView->Active(TalentTab);
    Refresh();
    talentBookView->Refresh();
}

void InventoryWindow::SelectSlot(SpellGroupSlot* slot) {
    if (slot) descriptionView->Show(slot->GetSkillGroup());
}

void InventoryWindow::ResetView() {
    descriptionView->Cancel();
    talentBookView->ResetSelection();
}

SpellGroupSlot* InventoryWindow::GetGroupSlot(int id) const {
    for (SpellGroupSlot* slot : GetGroupSlots())
        if (slot->GetSkillGroup() && static_cast<int>(slot->GetSkillGroup()->id) == id) return slot;
    return nullptr;
}

// The order matters to GetGroupSlot, which returns the first match: gear, then skills, then
// treasures, and the passive slot last.
std::vector<SpellGroupSlot*> InventoryWindow::GetGroupSlots() const {
    std::vector<SpellGroupSlot*> slots{mainWeaponSlot, subWeaponSlot, amuletSlot, elixirSlot, runeSlot};
    slots.insert(slots.end(), skillSlots.begin(), skillSlots.end());
    slots.insert(slots.end(), treasureSlots.begin(), treasureSlots.end());
    slots.push_back(passiveSlot);
    // Several slots are optional. Removing the null ones here lets callers use each pointer
    // without a check.
    std::erase(slots, nullptr);
    return slots;
}

} // namespace Zorvan::Game::Earlier

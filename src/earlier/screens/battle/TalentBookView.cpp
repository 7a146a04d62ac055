/*
 * Draws a talent book as a column of levels, each with its talents, a bar of paid stones and a
 * button. TalentBookView creates the levels from a template and passes its description view on to
 * them. A click on a talent selects it and shows its description, and the button of the level then
 * pays stones or activates the selection. Paying and activating work only inside an
 * InventoryWindow in talent mode, which each level finds by searching upwards.
 */
#include "earlier/screens/battle/TalentBookView.h"

#include "earlier/groups/TalentBook.h"
#include "earlier/heroes/Hero.h"
#include "earlier/items/Talent.h"
#include "earlier/screens/battle/DescriptionView_Deprecate.h"
#include "earlier/screens/battle/InventoryWindow.h"
#include "earlier/screens/battle/PlayersHero.h"
#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(VesselSlot) {
    ZORVAN_REQUIRED(icon, title);
    ZORVAN_OPTIONAL(selectionBorder, activeBorder);
}

ZORVAN_DESCRIBE(VesselGroupSlot) {
    ZORVAN_REQUIRED(stoneBar, activeButton, stoneCost);
    ZORVAN_OPTIONAL(slots, activeIcon, chargeIcon, editBorder, stoneLowCost);
}

ZORVAN_DESCRIBE(TalentBookView) { ZORVAN_REQUIRED(slotSource); }

void VesselSlot::SetTalent(Talent* value) {
    _talent = value;
    Refresh();
}

void VesselSlot::SetSelect(bool value) {
    // The flag is kept apart from the optional border, because ActiveOrLevelUp reads it to find
    // the chosen talent.
    _select = value;
    Widgets::SetShown(selectionBorder, value);
}

void VesselSlot::SetActive(bool value) { Widgets::SetShown(activeBorder, value); }

void VesselSlot::Refresh() {
    title->SetText(_talent ? _talent->GetTitle().GetText() : "");
    Widgets::ShowItemIcon(_talent ? _talent->GetIcon() : nullptr, false, icon, nullptr, nullptr);
    SetActive(_talent && _talent->IsActive());
}

void VesselGroupSlot::SetTalentGroup(TalentGroup* value) {
    _talentGroup = value;
    Refresh();
}

void VesselGroupSlot::Refresh() {
    for (int index = 0; const Ptr<VesselSlot>& slot : slots)
        slot->SetTalent(_talentGroup ? CollectionExtention::Get(_talentGroup->talents, index++) : nullptr);
    stoneBar->SetValue(_talentGroup ? _talentGroup->stone : PercentInt{0, 0});

    // Without a group this is false and canPay is false, too, so the level shows the charge icon
    // and a cost of 0 in stoneLowCost.
    const bool isFull = CanActive();
    const int cost = _talentGroup ? _talentGroup->GetStoneCost() : 0;
    const bool canPay = _talentGroup && PlayersHero::CountStones(Cast<Hero>(_talentGroup->owner)) >= cost;
    Widgets::SetShown(activeIcon, isFull);
    Widgets::SetShown(chargeIcon, !isFull);
    // Both labels are hidden first, so at most one is visible. If the cost is 5 and the hero has 3
    // stones, stoneLowCost shows "5". A full level shows neither.
    Widgets::Hide(stoneCost, stoneLowCost);
    if (!isFull) Widgets::ShowText(canPay ? stoneCost : stoneLowCost, std::to_string(cost));
    Widgets::SetShown(editBorder, GetEditingWindow() != nullptr);
}

// Call this once for each level, since every call adds further listeners. The talent is read at
// the time of the click, so a later SetTalent needs no new listener.
void VesselGroupSlot::AddClickEvent(DescriptionView_Deprecate* view) {
    descriptionView = view;
    activeButton->onClick.AddListener(this, &VesselGroupSlot::ActiveOrLevelUp);
    for (const Ptr<VesselSlot>& slot : slots)
        if (auto* button = slot->Get<Button>())
            button->onClick.AddListener([this, slot] { SelectSlot(slot->GetTalent()); });
}

void VesselGroupSlot::Select(int id) {
    for (int index = 0; const Ptr<VesselSlot>& slot : slots) slot->SetSelect(index++ == id);
}

void VesselGroupSlot::SelectSlot(Talent* talent) {
    if (!talent) return;
    // Select compares the id with positions in slots, so a talent's id must equal its index in the
    // level.
    Select(talent->GetId());
    if (descriptionView) descriptionView->Show(talent);
}

bool VesselGroupSlot::CanActive() const { return _talentGroup && _talentGroup->stone.value == _talentGroup->stone.max; }

void VesselGroupSlot::ActiveOrLevelUp() {
    InventoryWindow* window = GetEditingWindow();
    if (!window || !_talentGroup) return;
    if (!CanActive()) {
        // Pays through the book and not through this group, so the book decides which level
        // receives the stones.
        _talentGroup->book->LevelUp(_talentGroup->GetStoneCost());
    } else if (const auto chosen = std::ranges::find_if(slots, [](const auto& slot) { return slot->IsSelect(); });
               chosen != slots.end()) {
        // Passes the position of the selected slot: the third slot gives 2. If no talent is
        // selected, nothing is activated.
        _talentGroup->Select(static_cast<int>(chosen - slots.begin()));
        // Doesn't rebuild the levels, because the talent view already has a book. This object
        // therefore still exists for the loop below.
        window->Refresh();
    }
    // Redraw all levels of the book, since the stones may have been paid into another level than this one.
    for (VesselGroupSlot* level : window->GetNode().GetAllBelow<VesselGroupSlot>()) level->Refresh();
}

InventoryWindow* VesselGroupSlot::GetEditingWindow() const {
    auto* window = GetNode().GetAbove<InventoryWindow>();
    return window && window->talentMode ? window : nullptr;
}

void TalentBookView::SetTalentBook(TalentBook* value) {
    _talentBook = value;
    Refresh();
}

void TalentBookView::Refresh() {
    // The levels are created anew each time, so the selection is lost and each new level needs its
    // listeners again.
    Widgets::DestroyChildren(&GetNode());
    if (!_talentBook) return;
    for (TalentGroup* group : _talentBook->groups) {
        // Groups without an owner get no level.
        if (!group->owner) continue;
        VesselGroupSlot& level = Widgets::AddEntry(slotSource, &GetNode());
        level.SetTalentGroup(group);
        level.AddClickEvent(descriptionView);
    }
}

void TalentBookView::ResetSelection() {
    // No slot has the index -1, so this clears the selection in each level.
    for (VesselGroupSlot* level : GetNode().GetAllBelow<VesselGroupSlot>()) level->Select(-1);
}

} // namespace Zorvan::Game::Earlier

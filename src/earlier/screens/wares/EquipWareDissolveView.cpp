/*
 * Lets the player gather pieces of armor in a bag and turn them all into materials at once. A
 * click on an empty tile of that bag opens a list of unequipped pieces, and pieces enter the bag
 * through Take, either from this list or from AutoSelect. The bag is the only record of what is
 * chosen. MarkChosen copies that record to the highlights in the list, so it has to run after the
 * bag changes while the list is in use. The filter panel and the page share nothing but the
 * potential limit, which is kept in the player's inventory.
 */
#include "earlier/screens/wares/EquipWareDissolveView.h"

#include <algorithm>

#include "earlier/player/PlayerInventory.h"
#include "earlier/screens/wares/EarlierBagView.h"
#include "earlier/screens/wares/EarlierWarePropertyView.h"
#include "earlier/screens/wares/EarlierWareSlot.h"
#include "earlier/screens/wares/HomeScreens.h"
#include "earlier/wares/SuiteWare.h"
#include "earlier/wares/Ware.h"
#include "earlier/wares/WareSource.h"
#include "earlier/wares/WareSourceCounter.h"
#include "earlier/wares/WareUpgrade.h"
#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "game/screens/Screens.h"
#include "game/screens/wares/WareSlot.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(DissolveFilterView) { ZORVAN_REQUIRED(_qualityToggles, _potentialText, _potentialSlider); }
ZORVAN_DESCRIBE(EquipWareDissolveView) {
    ZORVAN_REQUIRED(_dissolveBag, _finishBag, _selectWareLayout, _dissolveFilterLayout, _finishDialog);
    ZORVAN_REQUIRED(_warePropertyView, _finishWarePropertyView, _removeSelectionButtonLayout, _removeSelectionButton);
    ZORVAN_REQUIRED(_selectDoneButton, _dissolveButton, _autoSelectButton, _dissolveFilterButton);
    ZORVAN_REQUIRED(_dissolveFilterBackButton);
    ZORVAN_OPTIONAL(_nothingFitsAnnotation);
}

namespace {

// The single rule for what may be destroyed. It is applied when a piece is chosen, when its lock
// changes, and once more right before it is dissolved.
bool CanDissolve(const Ware* ware) {
    const auto* piece = Cast<SuiteWare>(ware);
    return piece && !piece->locked && !piece->owner;
}

} // namespace

void DissolveFilterView::Init() {
    _potentialSlider->SetMaxValue(Ware::potentialMax);
    _potentialSlider->onValueChanged.AddListener(this, &DissolveFilterView::OnSlider);
    // The event passes only the new state, so each listener captures its own toggle. The state is
    // ignored: a click sets the limit whether it turned the toggle on or off, and Refresh then
    // corrects all toggles.
    for (const Ptr<Toggle>& toggle : _qualityToggles)
        toggle->onValueChanged.AddListener([this, toggle](bool) { OnQualityToggle(toggle); });
}

void DissolveFilterView::OnSlider(float value) { SetBound(RoundToInt(value)); }

void DissolveFilterView::OnQualityToggle(Toggle* toggle) {
    // The position of the toggle is used as the number of the quality, so the toggles must be in
    // the same order as ItemQuality. The third toggle, for example, gives 2.
    const auto quality = std::ranges::find(_qualityToggles, Ptr(toggle)) - _qualityToggles.begin();
    SetBound(Ware::GetQualityMaxPotential(static_cast<ItemQuality>(quality)));
}

// The slider and the toggles both end here, which keeps the stored limit, the text, the slider and
// the toggles in step.
void DissolveFilterView::SetBound(int potential) {
    Ptr(PlayerInventory::GetMain())->dissolveFilter.potentialHigh = potential;
    Refresh();
}

void DissolveFilterView::Refresh() {
    const PlayerInventory* inventory = PlayerInventory::GetMain();
    if (!inventory) return;
    const int bound = inventory->dissolveFilter.potentialHigh;
    _potentialText->SetText(std::to_string(bound));
    // The silent setters are needed because the listeners of these controls call SetBound, which
    // would call Refresh again.
    _potentialSlider->SetValueSilently(static_cast<float>(bound));
    // The limit itself is excluded, so the best piece that still passes has a potential of bound -
    // 1. If that belongs to quality 2, toggles 0, 1 and 2 are on. With a limit of 0 nothing
    // passes, and -1 turns all toggles off.
    const int best = bound >= 1 ? static_cast<int>(Ware::GetPotentialQuality(bound - 1)) : -1;
    int quality = 0;
    for (const Ptr<Toggle>& toggle : _qualityToggles) toggle->SetOnSilently(quality++ <= best);
}

void EquipWareDissolveView::Init() {
    _nothingFitsAnnotation.Init(this);
    selectWareBag = _selectWareLayout->GetNode().GetBelow<EarlierBagView>();
    _dissolveBag->GetOnSelectSlot().AddListener(this, &EquipWareDissolveView::OpenSelectDissolveWareView);
    selectWareBag->GetOnSelectSlot().AddListener(this, &EquipWareDissolveView::SelectDissolveWare);
    _warePropertyView->Init();
    _warePropertyView->GetOnChangeLock().AddListener(this, &EquipWareDissolveView::ChangeSelectionLock);
    // Both bags share one details panel. RemoveSelection and ChangeSelectionLock therefore take
    // the piece from the panel and needn't know which bag it was opened from.
    _dissolveBag->_propertyView = _warePropertyView;
    selectWareBag->_propertyView = _warePropertyView;
    Ptr(_dissolveFilterLayout->GetNode().GetBelow<DissolveFilterView>())->Init();
    _finishWarePropertyView->Init();
    _finishBag->_propertyView = _finishWarePropertyView;
    _finishDialog->Close();
    BindButtons();
}

void EquipWareDissolveView::BindButtons() {
    _removeSelectionButton->onClick.AddListener(this, &EquipWareDissolveView::RemoveSelection);
    _selectDoneButton->onClick.AddListener(this, &EquipWareDissolveView::CloseSelectDissolveWareView);
    _dissolveButton->onClick.AddListener(this, &EquipWareDissolveView::DissolveAll);
    _autoSelectButton->onClick.AddListener(this, &EquipWareDissolveView::AutoSelect);
    _dissolveFilterButton->onClick.AddListener(this, &EquipWareDissolveView::OpenSelectFilterView);
    _dissolveFilterBackButton->onClick.AddListener(this, &EquipWareDissolveView::CloseSelectFilterView);
    // Closing the details deselects the piece, so there is nothing to take out any more.
    if (Button* close = _warePropertyView->GetCloseButton())
        close->onClick.AddListener(this, &EquipWareDissolveView::MarkChosen);
}

void EquipWareDissolveView::OpenSelectFilterView() {
    Widgets::PlayClick();
    _dissolveFilterLayout->Open();
}

void EquipWareDissolveView::CloseSelectFilterView() { _dissolveFilterLayout->Close(); }

// Each visit to the page starts with nothing chosen.
void EquipWareDissolveView::OnEnable() {
    _dissolveBag->ClearWare();
    _removeSelectionButtonLayout->SetActive(false);
}

void EquipWareDissolveView::OnDisable() {
    if (!_selectWareLayout || !_warePropertyView || !_dissolveFilterLayout) return; // The view is being destroyed.
    CloseSelectDissolveWareView();
    _dissolveFilterLayout->Close();
}

// A filled tile only offers the button that takes its piece out. The list opens just for an empty
// tile, which still has to be filled.
void EquipWareDissolveView::OpenSelectDissolveWareView(WareSlot* slot) {
    _removeSelectionButtonLayout->SetActive(slot->IsFilled());
    if (slot->IsFilled()) return;
    const std::vector<Ware*> pieces = Ptr(PlayerInventory::GetMain())->GetUnequipedSuites();
    _selectWareLayout->Open();
    selectWareBag->SetWares({pieces.begin(), pieces.end()});
    MarkChosen();
    // The panel may still show the details of a piece that was chosen before.
    const Ware* described = _warePropertyView->GetNode().IsActive() ? _warePropertyView->ware.Get() : nullptr;
    // Without the check of described, empty tiles would match the null pointer and be shown as
    // selected when no details are open.
    for (EarlierWareSlot* tile : selectWareBag->GetWareSlots()) tile->SetSelected(described && tile->ware == described);
}

void EquipWareDissolveView::CloseSelectDissolveWareView() {
    _selectWareLayout->Close();
    _warePropertyView->Close();
}

void EquipWareDissolveView::SelectDissolveWare(WareSlot* slot) {
    Ware* ware = Ptr(Cast<EarlierWareSlot>(slot))->ware;
    // A click works as a switch: a piece that is already in the bag is taken out again.
    if (_dissolveBag->HasWare(ware))
        _dissolveBag->RemoveWare(ware);
    else
        Take(ware);
    MarkChosen();
}

// The bag holds at most currentSlotCount pieces. With 10 tiles, the tenth piece still fits because
// 9 < 10, and an eleventh is refused.
void EquipWareDissolveView::Take(Ware* ware) {
    if (CanDissolve(ware) && std::ssize(_dissolveBag->GetWares()) < _dissolveBag->currentSlotCount)
        _dissolveBag->AddWare(*ware);
}

void EquipWareDissolveView::MarkChosen() {
    _removeSelectionButtonLayout->SetActive(false);
    for (EarlierWareSlot* tile : selectWareBag->GetWareSlots()) tile->SetHighlight(_dissolveBag->HasWare(tile->ware));
}

void EquipWareDissolveView::RemoveSelection() {
    Widgets::PlayClick();
    // The panel names the piece to remove, so it is read before the panel closes.
    _dissolveBag->RemoveWare(_warePropertyView->ware);
    _warePropertyView->Close();
    MarkChosen();
}

void EquipWareDissolveView::AutoSelect() {
    Widgets::PlayClick();
    const PlayerInventory& inventory = *Ptr(PlayerInventory::GetMain());
    const auto fitting = PlayerInventory::GetFilterSuites(*inventory.suite, inventory.dissolveFilter);
    // The filter alone doesn't decide: the message also appears if pieces fit but none of them can
    // be dissolved. An empty result counts as none, too.
    if (std::ranges::none_of(fitting, &CanDissolve)) return _nothingFitsAnnotation.Pop();
    for (Ware* ware : fitting) Take(ware);
    MarkChosen();
}

void EquipWareDissolveView::ChangeSelectionLock() {
    // Only a piece that has become unfit, for example by being locked, leaves the bag. Unlocking
    // it doesn't put it back.
    if (CanDissolve(_warePropertyView->ware)) return;
    _dissolveBag->RemoveWare(_warePropertyView->ware);
    MarkChosen();
}

void EquipWareDissolveView::DissolveAll() {
    const EarlierBagView::Wares wares = _dissolveBag->GetWares();
    if (wares.empty()) return;
    // The bag is emptied and the list and details are closed before any piece is destroyed, so
    // that they don't go on showing pieces that are gone.
    _dissolveBag->ClearWare();
    CloseSelectDissolveWareView();
    _removeSelectionButtonLayout->SetActive(false);

    std::vector<WareSourceCounter> total;
    for (Ware* ware : wares) {
        if (!CanDissolve(ware)) continue;
        // The yield is worked out from the piece itself, so this must happen before Kill. A piece
        // whose source has no upgrade data is destroyed without a yield.
        if (ware->source->upgrade)
            WareSourceListFunction::Merge(total, ware->source->upgrade->GetDissolveStuffs(*ware));
        ware->Kill();
    }
    for (const auto& [source, count] : total) Ptr(PlayerInventory::GetMain())->StackWare(*source, count);
    // Comes before the check for an empty total, because the pieces are gone and the inventory
    // must be saved even if they yielded nothing.
    HomeScreens::CommitStuffs();
    if (total.empty()) return;
    _finishDialog->Open();
    _finishBag->SetSources(total);
}

} // namespace Zorvan::Game::Earlier

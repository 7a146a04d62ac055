/*
 * Keeps the recipe list and the production view of a workshop's window in step. A click on a
 * recipe tile or on an armor piece button first changes the selection and then calls
 * ShowProducerView, which asks the virtual GetProducer and GetFormula what to show. A subclass
 * therefore only supplies its workshop and, in the forge, another way from a tile to a recipe.
 * Init must run before Open, because it sets the game mode and the two views that Open uses.
 */
#include "earlier/screens/wares/WareProducerWindow.h"

#include "earlier/player/WareProducer.h"
#include "earlier/screens/wares/EquipWareDissolveView.h"
#include "earlier/screens/wares/WareFormulaView.h"
#include "earlier/screens/wares/WareProduceView.h"
#include "earlier/shell/HomeGameMode.h"
#include "earlier/wares/SuiteSource.h"
#include "earlier/wares/WareFormula.h"
#include "earlier/wares/WareSource.h"
#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "framework/widgets/TabView.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(WareProducerWindow, _formulaView, _produceView);
ZORVAN_FIELDS(SuiteFormulaPartButton, _selectionSprite, _suiteGroupId);
ZORVAN_DESCRIBE(EquipWareProducerWindow) {
    ZORVAN_REQUIRED(_mainTabView, _headButton, _bodyButton, _handButton, _footButton, _amuletButton, _dissolveView);
}
ZORVAN_REGISTER(ElixirWareProducerWindow);

void WareProducerWindow::Init(HomeGameMode* gameMode) {
    Construct();
    _gameMode = gameMode;
    if (!_formulaView) _formulaView = GetNode().GetBelow<WareFormulaView>();
    if (!_produceView) _produceView = GetNode().GetBelow<WareProduceView>();
    // The result of the search isn't checked, so a WareProduceView must be assigned or lie below
    // this window.
    _produceView->Init();
}

void WareProducerWindow::Open() {
    CultivationTriggerWindow::Open();
    _formulaView->Show(*Ptr(GetProducer()));
    for (WareFormulaSlot* slot : _formulaView->formulaSlots)
        Ptr(slot->Get<Button>())->onClick.AddListener([this, slot] { SelectSlot(slot); });
    // Shows a recipe at once, before the first click on a tile.
    ShowProducerView();
}

void WareProducerWindow::SelectSlot(WareFormulaSlot* slot) {
    Widgets::PlayClick();
    // The selection must change before ShowProducerView, which reads the current tile back from
    // _formulaView.
    _formulaView->SetCurrentSlot(slot);
    ShowProducerView();
}

void WareProducerWindow::ShowProducerView() {
    const WareFormulaSlot* slot = _formulaView->GetCurrentSlot();
    // A null recipe is a normal case: no tile is current, or the tile yields none. The producer is
    // dereferenced, so a window that is opened must override GetProducer, whose base version
    // returns null.
    _produceView->Show(*Ptr(GetProducer()), slot ? GetFormula(*slot) : nullptr);
}

WareFormula* WareProducerWindow::GetFormula(const WareFormulaSlot& slot) const { return slot.formula; }

void SuiteFormulaPartButton::Init(EquipWareProducerWindow& window) {
    producerWindow = &window;
    Ptr(Get<Button>())->onClick.AddListener(this, &SuiteFormulaPartButton::Select);
    // Remembers the image's own sprite before Refresh can replace it. Otherwise the button
    // couldn't return to its normal look when another piece is chosen.
    _defaultSprite = Ptr(Get<Image>())->GetSprite();
    Refresh();
}

void SuiteFormulaPartButton::Select() {
    Widgets::PlayClick();
    producerWindow->SelectFormulaPart(_suiteGroupId);
}

void SuiteFormulaPartButton::Refresh() {
    // Before Init there is no window, and the button counts as not chosen.
    const bool isChosen = producerWindow && producerWindow->selectingSuiteGroupId == _suiteGroupId;
    Widgets::ShowSprite(Get<Image>(), isChosen ? _selectionSprite : _defaultSprite);
}

std::array<SuiteFormulaPartButton*, 5> EquipWareProducerWindow::GetPartButtons() const {
    return {_headButton, _bodyButton, _handButton, _footButton, _amuletButton};
}

void EquipWareProducerWindow::Init(HomeGameMode* gameMode) {
    WareProducerWindow::Init(gameMode);
    for (SuiteFormulaPartButton* button : GetPartButtons()) button->Init(*this);
    _dissolveView->Init();
    _mainTabView->onTabChanged.AddListener([] { Widgets::PlayClick(); });
}

// The listener added in Init plays a click, which suits a tab pressed by the player but not this
// first selection.
void EquipWareProducerWindow::OnStart() { _mainTabView->ActiveWithoutEvent(0); }

void EquipWareProducerWindow::Close() {
    Widgets::PlayClick();
    WareProducerWindow::Close();
}

void EquipWareProducerWindow::SelectFormulaPart(SuiteGroupId groupId) {
    // Must be stored first: each button compares its own group with this field, and
    // ShowProducerView reads it through GetFormula. All five buttons refresh, so the one chosen
    // before gets its default sprite back.
    selectingSuiteGroupId = groupId;
    for (SuiteFormulaPartButton* button : GetPartButtons()) button->Refresh();
    ShowProducerView();
}

WareProducer* EquipWareProducerWindow::GetProducer() const { return _gameMode->equipProducer; }

WareFormula* EquipWareProducerWindow::GetSuiteFormula(SuiteGroupId groupId) const {
    const WareFormulaSlot* slot = _formulaView->GetCurrentSlot();
    // Null passes through each step, so a missing tile, a tile without a set and a set without
    // this piece all give null.
    const WareSource* piece = slot && slot->suiteSource ? slot->suiteSource->GetSuiteWareSource(groupId) : nullptr;
    return piece ? piece->formula : nullptr;
}

WareFormula* EquipWareProducerWindow::GetFormula(const WareFormulaSlot& slot) const {
    // For a tile with a set, the chosen piece decides. GetSuiteFormula looks at the current tile
    // and not at `slot`, so the result fits `slot` only if that is the current tile, as it is in
    // ShowProducerView.
    return slot.suiteSource ? GetSuiteFormula(selectingSuiteGroupId) : slot.formula.Get();
}

WareProducer* ElixirWareProducerWindow::GetProducer() const { return _gameMode->elixirProducer; }

} // namespace Zorvan::Game::Earlier

/*
 * Shows a recipe with the materials it needs, and lets the workshop make the ware. StartProduce
 * takes the materials and gives the producer a callback, OnFrame shows the progress, and the
 * callback leads to FinishProduce, which presents the new ware. The flag isProducing ties these
 * steps together: while it is set, the button is disabled and a second start is refused. Init has
 * to run before Show.
 */
#include "earlier/screens/wares/WareProduceView.h"

#include "earlier/player/WareProducer.h"
#include "earlier/screens/wares/EarlierBagView.h"
#include "earlier/screens/wares/EarlierWareDescriptionView.h"
#include "earlier/screens/wares/EarlierWarePropertyView.h"
#include "earlier/screens/wares/HomeScreens.h"
#include "earlier/screens/wares/WareFormulaView.h"
#include "earlier/wares/Ware.h"
#include "earlier/wares/WareFormula.h"
#include "earlier/wares/WareSource.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Describe.h"
#include "engine/ui/Button.h"
#include "framework/widgets/FloatingView.h"
#include "game/screens/PercentBar.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(WareProduceView) {
    ZORVAN_REQUIRED(_formulaSlot, _progressBarLayout, _produceButton, _descriptionView, _stuffBag, _finishBag);
    ZORVAN_REQUIRED(_finishDialog, _stuffWarePropertyView, _finishWarePropertyView);
    ZORVAN_OPTIONAL(_insufficientStuffAnnotation, _producingSound, _produceFinishedSound);
}

void WareProduceView::Init() {
    _stuffWarePropertyView->Init();
    _finishWarePropertyView->Init();
    _stuffBag->_propertyView = _stuffWarePropertyView;
    _finishBag->_propertyView = _finishWarePropertyView;
    _finishDialog->Close();
    _progressBar = _progressBarLayout->GetBelow<PercentBar>();
    _produceButton->onClick.AddListener(this, &WareProduceView::StartProduce);
    _insufficientStuffAnnotation.Init(this);
    // The view hides itself until Show calls Refresh, which activates it again.
    Widgets::Hide(_progressBarLayout, this);
}

void WareProduceView::Show(WareProducer& producer, WareFormula* formula) {
    _producer = &producer;
    _formulaSlot->SetFormula(formula);
    Refresh();
}

void WareProduceView::Refresh() {
    const WareFormula* formula = _formulaSlot->formula;
    GetNode().SetActive(true);
    _progressBarLayout->SetActive(isProducing);
    _produceButton->isInteractable = !isProducing;
    Widgets::SetShown(_produceButton, formula != nullptr);
    Widgets::SetShown(_stuffBag, formula != nullptr);
    Widgets::SetShown(_descriptionView, formula != nullptr);
    if (!formula) return;
    _descriptionView->ShowSource(*formula->source);
    _stuffBag->SetRequireSources(formula->stuffs);
}

void WareProduceView::OnFrame() {
    // The producer needs no check here: production requires a recipe, and Show sets the producer
    // along with it.
    if (isProducing && _progressBar) _progressBar->SetDetailProgress(_producer->GetProduceProgress());
}

void WareProduceView::StartProduce() {
    WareFormula* formula = _formulaSlot->formula;
    if (!formula || isProducing) return;
    if (!formula->CheckStuff()) {
        _insufficientStuffAnnotation.Pop();
        HomeScreens::PlayErrorSound();
        return;
    }
    formula->CostStuff();
    // Set before the producer starts. If the callback came at once and the flag were set
    // afterwards, it would stay set and block the button.
    isProducing = true;
    Refresh();
    Widgets::PlaySound(_producingSound);
    // The view may be destroyed before the ware is finished, so the callback checks its pointer
    // first.
    _producer->StartProduce(*formula, [self = Ptr(this)](Ware* ware) {
        if (self) self->FinishProduce(ware);
    });
    HomeScreens::CommitStuffs();
}

void WareProduceView::FinishProduce(Ware* ware) {
    isProducing = false;
    Refresh();
    // Without a ware there is nothing to present, but the flag has been cleared already, so the
    // player can start again.
    if (!ware) return;
    _finishDialog->Open();
    _finishBag->SetWares({ware});
    Widgets::PlaySound(_produceFinishedSound);
}

} // namespace Zorvan::Game::Earlier

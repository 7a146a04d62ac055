#include "earlier/screens/gacha/GachaMachineWindow.h"

#include "earlier/buildings/GachaEffectPlayer.h"
#include "earlier/drops/GachaMachine.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/screens/gacha/GachaHistoryWindow.h"
#include "earlier/screens/gacha/GachaResultListView.h"
#include "earlier/screens/gacha/GachaRollEffect.h"
#include "earlier/screens/gacha/GachaUpView.h"
#include "earlier/screens/home/EarlierFateStoreWindow.h"
#include "earlier/screens/home/EarlierRoleStateView.h"
#include "earlier/screens/menus/HomeCanvas.h"
#include "earlier/screens/wares/EarlierWarePropertyView.h"
#include "earlier/screens/wares/EquipInstructionWindow.h"
#include "earlier/shell/HomeGameMode.h"
#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/render/Font.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(GachaMachineWindow) {
    ZORVAN_REQUIRED(_rollOnceButton, _rollTenButton, _buyFateButton, _historyWindowButton, _rollOnceCostText);
    ZORVAN_REQUIRED(_rollTenCostText, _fateText, _dailyRollLeftCountText, _legendUpView, _epicUpListView);
    ZORVAN_REQUIRED(_resultLayout, _resultListView, _itemPropertyView, _skillPropertyView, _dropItemPropertyView);
    ZORVAN_REQUIRED(_dropSkillPropertyView, _rollEffectPlayer, _historyWindow, _costTextInvalidFont);
    ZORVAN_OPTIONAL(_instructionButton, _rollDuration, _effectLayouts, _invalidFateAnnotation);
    ZORVAN_OPTIONAL(_dailyRollLimitAnnotation, _openSound, _rollSound, _rollFinishSound);
}

namespace {

constexpr int manyRolls = 10;

} // namespace

void GachaMachineWindow::Init(HomeGameMode* gameMode) {
    Construct();
    machine = gameMode->gachaMachine;
    BindButtons();
    originCostTextFont = _rollOnceCostText->GetFont();
    GetUpDetails().Init();
    GetDropDetails().Init();
    _legendUpView->Init(GetUpDetails());
    _rollEffectPlayer->Init(*this);
    _resultListView->slotAppearSpeed = _rollEffectPlayer->GetDisappearSpeed();
    _resultListView->Init(*this, GetDropDetails());
    _historyWindow->Init(*machine, GetDropDetails());
    _invalidFateAnnotation.Init(this);
    _dailyRollLimitAnnotation.Init(this);
    for (Node* layout : _effectLayouts) layout->SetActive(false);
}

void GachaMachineWindow::BindButtons() {
    _rollOnceButton->onClick.AddListener([this] { StartRoll(1); });
    _rollTenButton->onClick.AddListener([this] { StartRoll(manyRolls); });
    _buyFateButton->onClick.AddListener([] { Ptr(HomeCanvas::GetMain())->fateStoreWindow->Open(); });
    _historyWindowButton->onClick.AddListener([this] {
        Widgets::PlayClick();
        _historyWindow->Open();
    });
    if (!_instructionButton) return;
    _instructionButton->onClick.AddListener(
        [] { Ptr(HomeCanvas::GetMain())->gachaInstructionWindow->ShowInstruction(nullptr); });
}

void GachaMachineWindow::InitUpList() {
    const WareDropRound round = machine->GetCurrentRound();
    if (!round.legends.empty()) _legendUpView->SetUpSource(round.legends.front());
    _epicUpListView->SetUpSources(round.epics, GetUpDetails());
}

void GachaMachineWindow::Open() {
    GetNode().SetActive(true);
    for (Node* layout : _effectLayouts) layout->SetActive(true);
    _rollEffectPlayer->End();
    CloseResult();
    machine->RefreshDailyRollCount();
    RefreshFate();
    Widgets::PlaySound(_openSound);
}

void GachaMachineWindow::Close() {
    if (isPanelAway || _effectAnimator->GetNormalizedTime() > 0) return;
    MovePanel(true);
    if (gachaPlayer)
        gachaPlayer->StopGacha();
    else
        CloseMachineWindow();
}

void GachaMachineWindow::MovePanel(bool away) {
    isPanelAway = away;
    GetUpDetails().Close();
    GetDropDetails().Close();
    if (canvasGroup) canvasGroup->SetInteractable(!away);
    if (away)
        ScreenAnimation::PlayForward(*_effectAnimator);
    else
        ScreenAnimation::PlayBackward(*_effectAnimator);
}

bool GachaMachineWindow::CanRoll(int count) const {
    return Ptr(PlayerInventory::GetMain())->fate >= std::int64_t{machine->rollCost} * count;
}

void GachaMachineWindow::RefreshFate() {
    auto showCost = [&](AnyLabel& label, int count) {
        label.SetText(std::to_string(machine->rollCost * count));
        label.SetFont(CanRoll(count) ? originCostTextFont : _costTextInvalidFont);
    };
    showCost(*_rollOnceCostText, 1);
    showCost(*_rollTenCostText, manyRolls);
    _fateText->SetText(std::to_string(Ptr(PlayerInventory::GetMain())->fate));
    _dailyRollLeftCountText->SetText(std::to_string(machine->GetDailyRollLeft()));
    EarlierRoleStatePanel::RefreshAtHome();
}

void GachaMachineWindow::StartRoll(int count) {
    if (isPanelAway) return;
    machine->RefreshDailyRollCount();
    if (machine->GetDailyRollLeft() == 0) {
        _dailyRollLimitAnnotation.Pop();
        return;
    }
    if (!CanRoll(count)) {
        _invalidFateAnnotation.Pop();
        return;
    }

    // The roll saves the inventory, so the fate must have left it by then.
    Ptr(PlayerInventory::GetMain())->AddFate(-std::int64_t{machine->rollCost} * count);
    _resultListView->SetDropItems(machine->Roll(count).dropItems);
    RefreshFate();
    MovePanel(true);
    _rollEffectPlayer->Play(_resultListView->GetMaxQuality());
    _rollTask.Invoke([this] { _rollEffectPlayer->Spread(); }, _rollDuration);
    Widgets::PlaySound(_rollSound);
}

GachaResultListView& GachaMachineWindow::GetResultView() const { return *_resultListView; }

void GachaMachineWindow::ShowResult() {
    _resultLayout->SetActive(true);
    _resultListView->Refresh();
    Widgets::PlaySound(_rollFinishSound);
}

void GachaMachineWindow::ContinueResult(ItemQuality quality) {
    _resultLayout->SetActive(false);
    GetDropDetails().Close();
    _rollEffectPlayer->PlaySkip(quality);
}

void GachaMachineWindow::CloseResult() {
    _resultLayout->SetActive(false);
    _rollEffectPlayer->FinishResultEffect();
    MovePanel(false);
}

} // namespace Zorvan::Game::Earlier

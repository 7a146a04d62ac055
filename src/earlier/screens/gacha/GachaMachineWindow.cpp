/*
 * Runs a roll from the click on a button to the return of the panel. StartRoll checks the limits,
 * takes the fate, hands the prizes to the result list and starts the lights while the panel moves
 * away. The lights later call ShowResult, and the list answers clicks with ContinueResult for the
 * next prize or CloseResult at the end. The flag isPanelAway ties these steps together: it blocks
 * further rolls and closing until CloseResult brings the panel back.
 */
#include "earlier/screens/gacha/GachaMachineWindow.h"

#include "earlier/audio/SoundPlayer.h"
#include "earlier/buildings/GachaEffectPlayer.h"
#include "earlier/drops/GachaMachine.h"
#include "earlier/player/PlayerController.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/player/Role.h"
#include "earlier/player/RoleInventory.h"
#include "earlier/player/SkillInventory.h"
#include "earlier/player/SkillInventoryBag.h"
#include "earlier/screens/gacha/GachaHistoryWindow.h"
#include "earlier/screens/gacha/GachaResultListView.h"
#include "earlier/screens/gacha/GachaRollEffect.h"
#include "earlier/screens/gacha/GachaUpView.h"
#include "earlier/screens/home/EarlierRoleStatePanel.h"
#include "earlier/screens/menus/HomeCanvas.h"
#include "earlier/screens/wares/EarlierWarePropertyView.h"
#include "earlier/screens/wares/EquipInstructionWindow.h"
#include "earlier/shell/HomeGameMode.h"
#include "earlier/wares/SkillWare.h"
#include "earlier/wares/WeaponWare.h"
#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Describe.h"
#include "engine/render/Font.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "framework/basics/CollectionExtention.h"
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

void GachaMachineWindow::Init(HomeGameMode* gameMode) {
    Construct();
    machine = gameMode->gachaMachine;
    BindButtons();
    // Kept before RefreshFate first swaps the font, so that the price labels can return to it once
    // the player has enough fate.
    originCostTextFont = _rollOnceCostText->GetFont();
    GetUpDetails().Init();
    GetDropDetails().Init();
    _legendUpView->Init(GetUpDetails());
    _rollEffectPlayer->Init(*this);
    // This needs the roll effects to be initialized, since their Init picks the light that
    // supplies the speed. It must also precede the list's own Init, which copies the speed into
    // the slot for single prizes.
    _resultListView->slotAppearSpeed = _rollEffectPlayer->GetDisappearSpeed();
    _resultListView->Init(*this, GetDropDetails());
    _historyWindow->Init(*machine, GetDropDetails());
    _invalidFateAnnotation.Init(this);
    _dailyRollLimitAnnotation.Init(this);
    for (const Ptr<Node>& layout : _effectLayouts) layout->SetActive(false);
}

void GachaMachineWindow::BindButtons() {
    _rollOnceButton->onClick.AddListener(this, &GachaMachineWindow::RollOnce);
    _rollTenButton->onClick.AddListener(this, &GachaMachineWindow::RollTen);
    _buyFateButton->onClick.AddListener(this, &GachaMachineWindow::OpenFateStore);
    _historyWindowButton->onClick.AddListener(this, &GachaMachineWindow::OpenHistoryWindow);
    if (_instructionButton) _instructionButton->onClick.AddListener(this, &GachaMachineWindow::ShowInstruction);
}

void GachaMachineWindow::OpenFateStore() { Ptr(HomeCanvas::GetMain())->OpenStore(); }

void GachaMachineWindow::OpenHistoryWindow() {
    Widgets::PlayClick();
    _historyWindow->Open();
}

void GachaMachineWindow::ShowInstruction() {
    Ptr(HomeCanvas::GetMain())->gachaInstructionWindow->ShowInstruction(nullptr);
}

void GachaMachineWindow::InitUpList() {
    const WareDropRound round = machine->GetCurrentRound();
    // Only the first legend of the round is shown. Without one, the view is left as it is.
    if (!round.legends.empty()) _legendUpView->SetUpSource(round.legends.front());
    _epicUpListView->SetUpSources(round.epics, GetUpDetails());
}

void GachaMachineWindow::Open() {
    GetNode().SetActive(true);
    for (const Ptr<Node>& layout : _effectLayouts) layout->SetActive(true);
    // Clears what an earlier roll may have left: End hides the lights, and CloseResult hides the
    // result and moves the panel in, which also resets isPanelAway so that rolls are accepted.
    _rollEffectPlayer->End();
    CloseResult();
    // The daily count must be up to date before RefreshFate prints the number of rolls left.
    machine->RefreshDailyRollCount();
    RefreshFate();
    Widgets::PlaySound(_openSound);
}

void GachaMachineWindow::Close() {
    // A second call during the closing animation stops here, so the station is not told twice to
    // stop.
    if (isPanelAway || _effectAnimator->GetNormalizedTime() > 0) return;
    MovePanel(true);
    // With a station, the window only asks it to stop and leaves the rest of the closing to it.
    // Without one, the window closes itself here.
    if (gachaPlayer)
        gachaPlayer->StopGacha();
    else
        CloseMachineWindow();
}

void GachaMachineWindow::MovePanel(bool away) {
    // The flag changes as soon as the movement starts, not when it ends. Both pairs of detail
    // panels close in either direction, so none stays open over a moving panel.
    isPanelAway = away;
    GetUpDetails().Close();
    GetDropDetails().Close();
    if (canvasGroup) canvasGroup->isInteractable = !away;
    if (away)
        ScreenAnimation::PlayForward(*_effectAnimator);
    else
        ScreenAnimation::PlayBackward(*_effectAnimator);
}

bool GachaMachineWindow::CanRoll(int count) const {
    // The price is widened to 64 bits before the multiplication, so a large product can't overflow
    // an int. With a rollCost of 100 and 950 fate, CanRoll(1) is true, but CanRoll(10) needs 1000
    // and is false.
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
    // MovePanel(true) below sets this flag, so a quick second click can't pay for another roll
    // while the first is still being revealed.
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

    // Take the fate before the roll, since Roll saves the inventory.
    Ptr(PlayerInventory::GetMain())->AddFate(-std::int64_t{machine->rollCost} * count);
    // The list must have the new prizes before Play, because GetMaxQuality reads them to choose
    // the look of the lights.
    _resultListView->SetDropItems(machine->Roll(count).dropItems);
    RefreshFate();
    MovePanel(true);
    _rollEffectPlayer->Play(_resultListView->GetMaxQuality());
    // Finishing or skipping the lights cancels this task through StopRollJob, so Spread doesn't
    // reach lights that are already disappearing.
    _rollTask.Invoke([this] { _rollEffectPlayer->Spread(); }, _rollDuration);
    Widgets::PlaySound(_rollSound);
}

void GachaMachineWindow::DebugDropItmes(int count) {
    PlayerController& player = *Ptr(PlayerController::GetMain());
    const WareDropRound round = machine->GetCurrentRound();
    std::vector<Ptr<Actor>> samples;
    if (Role* role = round.legends.empty() ? nullptr : player.GetRole(round.legends.front().roleSource))
        samples = {role, role->inventory->weapon.Get(), role->inventory->mainSkill.Get()};
    samples.emplace_back(CollectionExtention::First(player.skillInventory->elementSkillBag->metal->wares).Get());
    samples.emplace_back(CollectionExtention::First(player.playerInventory->GetUnequipedSuites()));
    // A role may lack a weapon or a main skill, for example. Null entries have to go before the
    // random choice, and an empty list ends the function, as there is nothing to choose from.
    std::erase(samples, nullptr);
    if (samples.empty()) return;

    std::vector<Ptr<Actor>> prizes;
    for (int i = 0; i < count; ++i) {
        GachaResult result;
        // The history entry and the list share the same actor, which still belongs to the player.
        // No fate is taken.
        result.dropItem = prizes.emplace_back(CollectionExtention::RandomElement(samples));
        machine->AddHistory(result);
    }
    _resultListView->SetDropItems(std::move(prizes));
    player.SaveGacha();
}

GachaResultListView& GachaMachineWindow::GetResultView() const { return *_resultListView; }

void GachaMachineWindow::ShowResult() {
    _resultLayout->SetActive(true);
    _resultListView->Refresh();
    // Without a finish sound, the sound that is playing may run on. Otherwise it is stopped first,
    // so the two don't overlap.
    if (!_rollFinishSound) return;
    if (SoundPlayer* sounds = Ptr(HomeCanvas::GetMain())->interactiveSoundPlayer) sounds->Stop();
    Widgets::PlaySound(_rollFinishSound);
}

// Called after the list has moved on to its next prize or to the whole list. Hides the old prize
// and its details, and the lights call ShowResult again when the new content is due.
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

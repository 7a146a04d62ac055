/*
 * Lets the player choose a main level and a sub-level on two dials and starts a run with them.
 * While a dial turns, SnapChanged updates the highlight and the text in the window. When it stops,
 * SnapSelected also stores the level number there. StartBattleRoot settles both dials before it
 * reads these numbers, and EnterDungeon writes them to the player's state, saves and enters the
 * dungeon. The dials have to be initialized in Construct before Open, which takes the names of the
 * best levels from their entries.
 */
#include "game/screens/home/SelectDungeonWindow.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "engine/ui/SnapList.h"
#include "framework/widgets/EffectState.h"
#include "game/accounts/AccountProcessor.h"
#include "game/cultivation/CultivateState.h"
#include "game/cultivation/DungeonLevelState.h"
#include "game/cultivation/RoleCultivationLevelData.h"
#include "game/dungeon/gadgets/Office.h"
#include "game/items/descriptions/PropertyText.h"
#include "game/screens/Screens.h"
#include "game/shell/HomeGameMode.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(DungeonLevelText, _selectionColor);
ZORVAN_DESCRIBE(DungeonLevelListView) {
    ZORVAN_OPTIONAL(_scrollSnap, _mainLevelData, _subLevelData);
    ZORVAN_METHODS(ResetFilter);
}
ZORVAN_DESCRIBE(SelectDungeonWindow) {
    ZORVAN_REQUIRED(bestMainLevelText, bestSubLevelText, _startBattleButton, _mainLevelList, _subLevelList);
    ZORVAN_REQUIRED(_mainLevelText, _subLevelText);
    ZORVAN_OPTIONAL(_mainLevelFormat, _openSound);
}

// Remembers the original color before Refresh changes it. Refresh derives the dimmed color from it
// and returns to it when the entry is neither selected nor disabled.
void DungeonLevelText::Init() {
    textWidget = Get<AnyLabel>();
    defaultColor = textWidget->color;
}

const std::string& DungeonLevelText::GetText() const { return textWidget->GetText(); }
void DungeonLevelText::SetText(std::string value) { textWidget->SetText(std::move(value)); }

void DungeonLevelText::SetSelected(bool value) {
    selectionState = value;
    Refresh();
}

void DungeonLevelText::SetValid(bool value) {
    validState = value;
    // The button is optional. An entry without one is still dimmed, and the dial is locked
    // separately in SetValidBase.
    if (auto* button = Get<Button>()) button->isInteractable = value;
    Refresh();
}

void DungeonLevelText::Refresh() {
    // Being disabled takes precedence over being selected, so a disabled entry under the center is
    // dimmed and not highlighted.
    textWidget->color = !validState ? defaultColor.WithAlpha(0.3f) : selectionState ? _selectionColor : defaultColor;
}

void DungeonLevelListView::Init(SelectDungeonWindow* window) {
    selectDungeonWindow = window;
    if (!_scrollSnap) _scrollSnap = Get<SnapList>();
    _scrollSnap->onClosestChanged.AddListener(this, &DungeonLevelListView::SnapChanged);
    _scrollSnap->onSettled.AddListener(this, &DungeonLevelListView::SnapSelected);
    for (Node* child : Ptr(_scrollSnap->content)->GetNode().GetChildren()) {
        // The index is the number of entries accepted so far. With three main levels and five
        // child nodes, the last two nodes are hidden and do not become entries. Sub-level nodes
        // beyond the list of names are kept with the text they already have.
        const std::size_t index = _levelList.size();
        if (_mainLevelData && index >= _mainLevelData->mainLevels.size()) {
            child->SetActive(false);
            continue;
        }
        DungeonLevelText& entry = *_levelList.emplace_back(child->Get<DungeonLevelText>());
        entry.Init();
        if (_mainLevelData)
            entry.SetText(_mainLevelData->GetMainLevelName(static_cast<int>(index)));
        else if (_subLevelData && index < _subLevelData->texts.size())
            entry.SetText(_subLevelData->texts[index].value.GetText());
    }
    // Entries start out as selected, so this call leaves just the first one highlighted. It also
    // calls back into the window, whose labels must already be set, and it needs at least one
    // entry.
    SnapChanged(0);
}

// With five entries, 7 becomes 4 and -2 becomes 0. An empty list also gives 0, for which
// GetLevelText throws because at() checks the range.
int DungeonLevelListView::Clamp(int index) const {
    return std::max(std::min(index, static_cast<int>(_levelList.size()) - 1), 0);
}

DungeonLevelText& DungeonLevelListView::GetLevelText(int index) const {
    return *_levelList.at(static_cast<std::size_t>(Clamp(index)));
}

// Changes only the highlight and the text. The level number in the window stays as it was until
// the dial stops and SnapSelected runs.
void DungeonLevelListView::SnapChanged(int index) {
    DungeonLevelText& chosen = GetLevelText(index);
    for (const auto& entry : _levelList) entry->SetSelected(entry == &chosen);
    selectDungeonWindow->OnDialTurned();
    // The presence of _mainLevelData decides which of the two dials this is, here and in
    // SnapSelected.
    if (_mainLevelData)
        selectDungeonWindow->SetMainLevelText(chosen.GetText());
    else
        selectDungeonWindow->SetSubLevelText(chosen.GetText());
}

void DungeonLevelListView::SnapSelected(int index) {
    DungeonLevelText& chosen = GetLevelText(index);
    chosen.SetSelected(true);
    if (_mainLevelData)
        selectDungeonWindow->SetMainLevel(index, chosen.GetText());
    else
        selectDungeonWindow->SetSubLevel(index, chosen.GetText());
}

// A stored level beyond the end of the dial leads to the last entry.
void DungeonLevelListView::Select(int index) { _scrollSnap->JumpTo(Clamp(index)); }
void DungeonLevelListView::Settle() { _scrollSnap->Settle(); }

// With a count of 2, entries 0 and 1 are enabled and all from index 2 on are locked. A count of 0
// locks the whole dial. The layout is updated once, after all locks are set.
void DungeonLevelListView::SetValidBase(int validCount) {
    for (int index = 0; DungeonLevelText * entry : _levelList) {
        // The index is still the one of this entry here. It is increased in the next statement,
        // after its last use.
        entry->SetValid(index < validCount);
        _scrollSnap->SetLocked(index++, !entry->IsValid());
    }
    _scrollSnap->UpdateLayout();
}

void DungeonLevelListView::ResetFilter() {
    _scrollSnap->sizeItems.clear();
    _scrollSnap->snapItems.clear();
    _scrollSnap->UpdateLayout();
}

void SelectDungeonWindow::Construct() {
    AnimateWindow::Construct();
    _startBattleButton->onClick.AddListener(this, &SelectDungeonWindow::StartBattleRoot);
    // Each Init already reports its first entry to this window, so both text labels have to exist
    // by now.
    _mainLevelList->Init(this);
    _subLevelList->Init(this);
}

// The stored values are indexes into the dials, so the names come from the entries. An index out
// of range shows the nearest entry.
void SelectDungeonWindow::Open() {
    const DungeonLevelStateLeaf& levels = *CultivateStateLeaf::Get()->dungeonLevelStateLeaf;
    bestMainLevelText->SetText(
        _mainLevelFormat.Fill(_mainLevelList->GetLevelText(levels.bestMainLevelValue).GetText()));
    bestSubLevelText->SetText(_subLevelList->GetLevelText(levels.bestSubLevelValue).GetText());
    OpenAt(levels.mainLevelValue, levels.subLevelValue);
}

void SelectDungeonWindow::OpenAt(int mainLevel, int subLevel) {
    AnimateWindow::Open();
    // Moves the dials without an animation, because the start button can already be pressed while the window is
    // opening.
    _mainLevelList->Select(mainLevel);
    _subLevelList->Select(subLevel);
    Widgets::PlaySound(_openSound);
}

void SelectDungeonWindow::Close() {
    // The click sound is played only if the window really begins to close.
    if (isStarting || GetEffectState() == EffectState::appear || GetEffectState() == EffectState::fade) return;
    AnimateWindow::Close();
    Widgets::PlayClick();
}

void SelectDungeonWindow::CloseFinishedRoot() {
    if (officePointer) officePointer->Close(nullptr);
    if (_effectAnimator) _effectAnimator->SetEnabled(false);
    AnimateWindow::CloseFinished();
}

void SelectDungeonWindow::StartBattleRoot() {
    // std::exchange sets the flag and returns its old value, so the first press continues and a
    // second one returns here. A press while the window fades out leaves the flag untouched. The
    // flag is not reset, so this window can start one run.
    if (GetEffectState() == EffectState::fade || std::exchange(isStarting, true)) return;
    // A dial may still be turning. It has to stop first, because the level numbers used below are
    // stored when a dial settles.
    _mainLevelList->Settle();
    _subLevelList->Settle();
    EnterDungeon(currentMainLevel, currentSubLevel);
}

void SelectDungeonWindow::EnterDungeon(int mainLevel, int subLevel) {
    DungeonLevelStateLeaf& levels = *CultivateStateLeaf::Get()->dungeonLevelStateLeaf;
    // The levels are stored before SavePlayer, so that they are part of the save and Open selects
    // them the next time.
    levels.mainLevelValue = mainLevel;
    levels.subLevelValue = subLevel;
    AccountProcessorLeaf::Get()->SavePlayer();
    HomeGameModeBranch::Get()->EnterDungeon();
}

// Takes over the number as well as the text. SetMainLevelText alone serves as a preview while the
// dial turns.
void SelectDungeonWindow::SetMainLevel(int level, const std::string& text) {
    currentMainLevel = level;
    SetMainLevelText(text);
}

void SelectDungeonWindow::SetSubLevel(int level, const std::string& text) {
    currentSubLevel = level;
    SetSubLevelText(text);
}

void SelectDungeonWindow::SetMainLevelText(const std::string& text) {
    _mainLevelText->SetText(_mainLevelFormat.Fill(text));
}
void SelectDungeonWindow::SetSubLevelText(const std::string& text) { _subLevelText->SetText(text); }

} // namespace Zorvan::Game

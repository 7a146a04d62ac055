/*
 * Shows the progress of the hero selected in the enclosing window and lets four buttons spend
 * experience on it. Each click fetches the ladder anew through roleView, checks the price with
 * CanPay and then calls the matching method of the ladder. After a cultivate button the page is
 * redrawn at once. After a level-up button an effect plays first, and the page is redrawn when it
 * ends. Init has to run before the first refresh, because GetLadder reads roleView and the price
 * labels need the font that Init stores.
 */
#include "game/screens/home/RoleCultivateView.h"

#include <algorithm>

#include "engine/core/Describe.h"
#include "engine/render/Font.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "engine/ui/Slider.h"
#include "framework/basics/PercentInt.h"
#include "game/cultivation/CultivateItemInventory.h"
#include "game/cultivation/DivineState.h"
#include "game/cultivation/HeroCultivation.h"
#include "game/screens/AnimationEffect.h"
#include "game/screens/Screens.h"
#include "game/screens/home/RoleCultivateWindow.h"
#include "game/screens/home/RoleStateView.h"
#include "game/screens/home/RoleWareView.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(WareUpgradeNodeWidgetBase) { ZORVAN_REQUIRED(_activeWidget); }
ZORVAN_DESCRIBE(RoleCultivateView) {
    ZORVAN_REQUIRED(_levelName, _subLevelBar, _subLevelNodes, _upgradeEffect, _divineValue, _subDivineRequire);
    ZORVAN_REQUIRED(_mainDivineValid, _expText, _mainLevelFull, _cultivateButtonLayout, _upButtonLayout, _clickGuard);
    ZORVAN_REQUIRED(_shortCultivateButton, _shortExpCostText, _longCultivateButton, _longExpCostText);
    ZORVAN_REQUIRED(_mainLevelUpButton, _mainLevelUpExpCostText, _subLevelUpButton, _subLevelUpExpCostText);
    ZORVAN_OPTIONAL(_expCostTextInvalidFont, _invalidExpAnnotation);
}

namespace {

// Switches the parent node, so that whatever sits beside the widget under the same parent appears
// and disappears with it.
void ShowWithParent(const Component& widget, bool value) { Widgets::SetShown(widget.GetNode().GetParent(), value); }

} // namespace

// The state is stored as well as drawn, so that a later Refresh applies it again instead of
// resetting the mark.
void WareUpgradeNodeWidgetBase::SetActive(bool value) {
    activeState = value;
    Refresh();
}

void WareUpgradeNodeWidgetBase::Refresh() { _activeWidget->SetActive(activeState); }

void RoleCultivateView::Init(RoleView* view) {
    roleView = view;
    _shortCultivateButton->onClick.AddListener(this, &RoleCultivateView::ShortCultivate);
    _longCultivateButton->onClick.AddListener(this, &RoleCultivateView::LongCultivate);
    _mainLevelUpButton->onClick.AddListener(this, &RoleCultivateView::MainLevelUp);
    _subLevelUpButton->onClick.AddListener(this, &RoleCultivateView::SubLevelUp);
    _upgradeEffect->OnDead().AddListener(this, &RoleCultivateView::EndUpgradeEffect);
    _invalidExpAnnotation.Init(view);
    // Must be read before the first refresh, because showCost replaces the font of this very
    // label. All four price labels get this font back when they are affordable.
    expOriginCostTextFont = _shortExpCostText->GetFont();
}

// Asks the window on each call and keeps no ladder, so the page follows a change of the selected
// hero by itself.
CultivationLadder* RoleCultivateView::GetLadder() const {
    return roleView->_cultivateWindow->GetSelectedCultivation().divineStateLeaf;
}

std::int64_t RoleCultivateView::GetExp() const { return CultivateItemInventoryLeaf::Get()->craftBagLeaf->GetExp(); }

void RoleCultivateView::RefreshStatePanel() { RoleStatePanel::RefreshAtHome(); }

void RoleCultivateView::RefreshRoot() {
    _expText->SetText(std::to_string(GetExp()));
    const CultivationLadder* ladder = GetLadder();
    if (!ladder) return;
    RefreshDivine(*ladder);
    RefreshButtons(*ladder);
    RefreshBar(*ladder);
    // The home panel shows the same experience and may show the same hero, so it would be out of
    // date after a purchase here.
    RefreshStatePanel();
}

// Distinguishes three cases. At the full main level only the mark for it is shown. If the main
// level can rise, the current value stands beside _mainDivineValid, and the required amount is
// hidden. Otherwise the value and the required amount are both shown.
void RoleCultivateView::RefreshDivine(const CultivationLadder& ladder) {
    const bool isFull = ladder.IsMainLevelFull(), canBreakThrough = !isFull && ladder.CanMainLevelUp();
    const PercentInt divine = ladder.GetDivinePercent();
    _levelName->SetText(ladder.GetLevelName());
    _divineValue->SetText(std::to_string(divine.value));
    _subDivineRequire->SetText(std::to_string(divine.max));
    Widgets::SetShown(_mainLevelFull, isFull);
    Widgets::SetShown(_mainDivineValid, canBreakThrough);
    ShowWithParent(*_divineValue, !isFull);
    ShowWithParent(*_subDivineRequire, !isFull && !canBreakThrough);
}

// At most one of the two layouts is visible, and none at the full main level. Within the layout
// for rising, the main level wins: its button replaces the sub-level button even if both steps are
// possible.
void RoleCultivateView::RefreshButtons(const CultivationLadder& ladder) {
    const bool canRise = ladder.CanMainLevelUp() || ladder.CanSubLevelUp();
    _cultivateButtonLayout->SetActive(!ladder.IsMainLevelFull() && !canRise);
    _upButtonLayout->SetActive(!ladder.IsMainLevelFull() && canRise);
    ShowWithParent(*_mainLevelUpButton, ladder.CanMainLevelUp());
    ShowWithParent(*_subLevelUpButton, !ladder.CanMainLevelUp());

    auto showCost = [&](AnyLabel& label, int cost) {
        label.SetText(std::to_string(cost));
        // The same comparison as in CanPay, so color and click agree. With 100 experience, a cost
        // of 100 keeps the normal font and a cost of 101 gets the invalid one.
        label.SetFont(GetExp() < cost ? _expCostTextInvalidFont : expOriginCostTextFont);
    };
    showCost(*_shortExpCostText, ladder.shortDivineCost);
    showCost(*_longExpCostText, ladder.longDivineCost);
    showCost(*_mainLevelUpExpCostText, ladder.mainLevelUpCost);
    showCost(*_subLevelUpExpCostText, ladder.subLevelUpCost);
}

void RoleCultivateView::RefreshBar(const CultivationLadder& ladder) {
    // The marks enclose one step fewer than there are sub-levels. At least 1 is used, because a
    // ladder with a single sub-level would otherwise divide by zero.
    const int steps = std::max(ladder.GetLevelData()->GetSubLevelMax() - 1, 1);
    // The share of the current sub-level is capped at 1, so that surplus progress can't push the
    // bar past the next mark. With 5 sub-levels, sub-level 2 and a share of 0.5, the bar stands at
    // 2.5 / 4 = 0.625.
    const float reached =
        static_cast<float>(ladder.GetSubLevel()) + std::min(ladder.GetDivinePercent().GetCent(), 1.0f);
    _subLevelBar->SetValue(reached / static_cast<float>(steps));
    int level = 0;
    // Counts from 0 and includes the current sub-level: at sub-level 2 the first three marks light
    // up.
    for (const auto& node : _subLevelNodes) node->SetActive(level++ <= ladder.GetSubLevel());
}

void RoleCultivateView::ShortCultivate() {
    CultivationLadder* ladder = GetLadder();
    if (!ladder || !CanPay(ladder->shortDivineCost)) return;
    ladder->ShortCultivate();
    RefreshRoot();
}

void RoleCultivateView::LongCultivate() {
    CultivationLadder* ladder = GetLadder();
    if (!ladder || !CanPay(ladder->longDivineCost)) return;
    ladder->LongCultivate();
    RefreshRoot();
}

void RoleCultivateView::SubLevelUp() {
    CultivationLadder* ladder = GetLadder();
    if (!ladder || !CanPay(ladder->subLevelUpCost)) return;
    ladder->SubLevelUp();
    // Doesn't refresh this page directly. EndUpgradeEffect does so once the effect is over.
    PlayUpgradeEffect();
}

void RoleCultivateView::MainLevelUp() {
    CultivationLadder* ladder = GetLadder();
    if (!ladder || !CanPay(ladder->mainLevelUpCost)) return;
    ladder->MainLevelUp();
    PlayUpgradeEffect();
}

// Only compares and deducts nothing. It also plays the click sound on success, so the callers
// don't play one themselves.
bool RoleCultivateView::CanPay(int cost) {
    if (GetExp() < cost) {
        _invalidExpAnnotation.Pop();
        return false;
    }
    Widgets::PlayClick();
    return true;
}

// The state and equipment pages are updated at once, but this page keeps its old values until the
// effect reports its end. The guard prevents a second purchase based on these old values.
void RoleCultivateView::PlayUpgradeEffect() {
    roleView->GetStateView()->Refresh();
    roleView->GetEquipView()->Refresh();
    Widgets::SetShown(_upgradeEffect, true);
    _upgradeEffect->PlayFromStart();
    _clickGuard->SetActive(true);
}

// Redraws before the guard goes away, so that the buttons and prices are current when they can be
// clicked again.
void RoleCultivateView::EndUpgradeEffect() {
    RefreshRoot();
    Widgets::Hide(_upgradeEffect, _clickGuard);
}

// The page may be closed in the middle of the effect. Without this, the guard could still cover
// the buttons when the page is shown again.
void RoleCultivateView::OnDisable() { Widgets::Hide(_upgradeEffect, _clickGuard); }

} // namespace Zorvan::Game

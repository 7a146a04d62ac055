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

void ShowWithParent(const Component& widget, bool value) { Widgets::SetShown(widget.GetNode().GetParent(), value); }

} // namespace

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
    expOriginCostTextFont = _shortExpCostText->GetFont();
}

DivineStateLeaf& RoleCultivateView::GetState() const {
    return *roleView->GetCultivateWindow()->GetSelectedCultivation().GetDivineState();
}

void RoleCultivateView::RefreshRoot() {
    DivineStateLeaf& state = GetState();
    RefreshDivine(state);
    RefreshButtons(state);
    RefreshBar(state);
    RoleStatePanel::RefreshAtHome();
}

void RoleCultivateView::RefreshDivine(DivineStateLeaf& state) {
    const PercentInt divine = state.GetDivinePercent();
    const bool isFull = state.IsMainLevelFull(), canBreakThrough = !isFull && state.CanMainLevelUp();
    _levelName->SetText(state.GetLevelName());
    _divineValue->SetText(std::to_string(divine.GetValue()));
    _subDivineRequire->SetText(std::to_string(divine.GetMax()));
    Widgets::SetShown(_mainLevelFull, isFull);
    Widgets::SetShown(_mainDivineValid, canBreakThrough);
    ShowWithParent(*_divineValue, !isFull);
    ShowWithParent(*_subDivineRequire, !isFull && !canBreakThrough);
}

void RoleCultivateView::RefreshButtons(DivineStateLeaf& state) {
    const bool isFull = state.IsMainLevelFull(), canRise = state.CanMainLevelUp() || state.CanSubLevelUp();
    _cultivateButtonLayout->SetActive(!isFull && !canRise);
    _upButtonLayout->SetActive(!isFull && canRise);
    ShowWithParent(*_mainLevelUpButton, state.CanMainLevelUp());
    ShowWithParent(*_subLevelUpButton, !state.CanMainLevelUp());

    const std::int64_t exp = CultivateItemInventoryLeaf::Get()->GetCraftBag()->GetExp();
    auto showCost = [&](AnyLabel& label, int cost) {
        label.SetText(std::to_string(cost));
        label.SetFont(exp < cost ? _expCostTextInvalidFont : expOriginCostTextFont);
    };
    _expText->SetText(std::to_string(exp));
    showCost(*_shortExpCostText, state.GetShortDivineCost());
    showCost(*_longExpCostText, state.GetLongDivineCost());
    showCost(*_mainLevelUpExpCostText, state.GetMainLevelUpCost());
    showCost(*_subLevelUpExpCostText, state.GetSubLevelUpCost());
}

void RoleCultivateView::RefreshBar(DivineStateLeaf& state) {
    const int steps = std::max(state.GetLevelData()->GetSubLevelMax() - 1, 1);
    const float reached = static_cast<float>(state.GetSubLevel()) + std::min(state.GetDivinePercent().GetCent(), 1.0f);
    _subLevelBar->SetValue(reached / static_cast<float>(steps));
    int level = 0;
    for (const auto& node : _subLevelNodes) node->SetActive(level++ <= state.GetSubLevel());
}

bool RoleCultivateView::CheckExp(bool isEnough) {
    isEnough ? Widgets::PlayClick() : _invalidExpAnnotation.Pop();
    return isEnough;
}

void RoleCultivateView::ShortCultivateRoot() {
    if (!CheckExp(GetState().IsShortCultivateExpEnough())) return;
    GetState().ShortCultivate();
    RefreshRoot();
}

void RoleCultivateView::LongCultivateRoot() {
    if (!CheckExp(GetState().IsLongCultivateExpEnough())) return;
    GetState().LongCultivate();
    RefreshRoot();
}

void RoleCultivateView::SubLevelUpRoot() {
    if (!CheckExp(GetState().IsSubLevelUpExpEnough())) return;
    GetState().SubLevelUp();
    PlayUpgradeEffect();
}

void RoleCultivateView::MainLevelUpRoot() {
    if (!CheckExp(GetState().IsMainLevelUpExpEnough())) return;
    GetState().MainLevelUp();
    PlayUpgradeEffect();
}

void RoleCultivateView::PlayUpgradeEffect() {
    roleView->GetStateView()->RefreshRoot();
    roleView->GetEquipView()->RefreshRoot();
    Widgets::SetShown(_upgradeEffect, true);
    _upgradeEffect->PlayFromStart();
    _clickGuard->SetActive(true);
}

void RoleCultivateView::EndUpgradeEffect() {
    RefreshRoot();
    Widgets::Hide(_upgradeEffect, _clickGuard);
}

void RoleCultivateView::OnDisable() { Widgets::Hide(_upgradeEffect, _clickGuard); }

} // namespace Zorvan::Game

#include "game/screens/home/RoleCultivateView.h"

#include <algorithm>
#include <utility>

#include "engine/core/Describe.h"
#include "engine/core/Text.h"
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
#include "game/screens/home/RolePropertyView.h"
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

/// Returns the names and values of all attributes on the hero's first page.
std::vector<std::pair<std::string, std::string>> ReadAttributes(RoleStateView& page) {
    page.Refresh();
    std::vector<std::pair<std::string, std::string>> attributes;
    for (const RolePropertySlot* row : page.GetNode().GetAllBelow<RolePropertySlot>())
        attributes.push_back(row->Read());
    return attributes;
}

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
    return *roleView->_cultivateWindow->GetSelectedCultivation().divineStateLeaf;
}

std::optional<CultivationStanding> RoleCultivateView::GetStanding() const {
    return CultivationStanding::Of(GetState());
}

std::int64_t RoleCultivateView::GetExp() const { return CultivateItemInventoryLeaf::Get()->craftBagLeaf->GetExp(); }

void RoleCultivateView::Take(CultivationStep step) { CultivationStanding::Take(GetState(), step); }

void RoleCultivateView::RefreshStatePanel() { RoleStatePanel::RefreshAtHome(); }

void RoleCultivateView::RefreshRoot() {
    _expText->SetText(std::to_string(GetExp()));
    const std::optional<CultivationStanding> standing = GetStanding();
    if (!standing) return;
    RefreshDivine(*standing);
    RefreshButtons(*standing);
    RefreshBar(*standing);
    RefreshStatePanel();
}

void RoleCultivateView::RefreshDivine(const CultivationStanding& standing) {
    const bool isFull = standing.isMainLevelFull, canBreakThrough = !isFull && standing.canMainLevelUp;
    _levelName->SetText(standing.levelName);
    _divineValue->SetText(std::to_string(standing.divine.value));
    _subDivineRequire->SetText(std::to_string(standing.divine.max));
    Widgets::SetShown(_mainLevelFull, isFull);
    Widgets::SetShown(_mainDivineValid, canBreakThrough);
    ShowWithParent(*_divineValue, !isFull);
    ShowWithParent(*_subDivineRequire, !isFull && !canBreakThrough);
}

void RoleCultivateView::RefreshButtons(const CultivationStanding& standing) {
    const bool canRise = standing.canMainLevelUp || standing.canSubLevelUp;
    _cultivateButtonLayout->SetActive(!standing.isMainLevelFull && !canRise);
    _upButtonLayout->SetActive(!standing.isMainLevelFull && canRise);
    ShowWithParent(*_mainLevelUpButton, standing.canMainLevelUp);
    ShowWithParent(*_subLevelUpButton, !standing.canMainLevelUp);

    auto showCost = [&](AnyLabel& label, CultivationStep step) {
        label.SetText(std::to_string(standing.GetCost(step)));
        label.SetFont(GetExp() < standing.GetCost(step) ? _expCostTextInvalidFont : expOriginCostTextFont);
    };
    showCost(*_shortExpCostText, CultivationStep::Short);
    showCost(*_longExpCostText, CultivationStep::Long);
    showCost(*_mainLevelUpExpCostText, CultivationStep::MainLevelUp);
    showCost(*_subLevelUpExpCostText, CultivationStep::SubLevelUp);
}

void RoleCultivateView::RefreshBar(const CultivationStanding& standing) {
    const int steps = std::max(standing.subLevelCount - 1, 1);
    const float reached = static_cast<float>(standing.subLevel) + std::min(standing.divine.GetCent(), 1.0f);
    _subLevelBar->SetValue(reached / static_cast<float>(steps));
    int level = 0;
    for (const auto& node : _subLevelNodes) node->SetActive(level++ <= standing.subLevel);
}

void RoleCultivateView::Try(CultivationStep step) {
    const std::optional<CultivationStanding> standing = GetStanding();
    if (!standing) return;
    if (GetExp() < standing->GetCost(step)) {
        _invalidExpAnnotation.Pop();
        return;
    }
    Widgets::PlayClick();
    if (step == CultivationStep::Short || step == CultivationStep::Long) {
        Take(step);
        RefreshRoot();
    } else {
        Rise(step);
        PlayUpgradeEffect();
    }
}

void RoleCultivateView::Rise(CultivationStep step) {
    const auto before = ReadAttributes(*roleView->GetStateView());
    Take(step);
    const auto after = ReadAttributes(*roleView->GetStateView());
    gains.clear();
    for (std::size_t i = 0; i < std::min(before.size(), after.size()); ++i)
        if (before[i] != after[i]) gains += Concat("\n", after[i].first, " ", before[i].second, " → ", after[i].second);
}

void RoleCultivateView::PlayUpgradeEffect() {
    roleView->GetEquipView()->Refresh();
    Widgets::SetShown(_upgradeEffect, true);
    _upgradeEffect->PlayFromStart();
    _clickGuard->SetActive(true);
}

void RoleCultivateView::EndUpgradeEffect() {
    RefreshRoot();
    _levelName->SetText(Concat(_levelName->GetText(), "<color=#8fe08a>", std::exchange(gains, {}), "</color>"));
    Widgets::Hide(_upgradeEffect, _clickGuard);
}

void RoleCultivateView::OnDisable() { Widgets::Hide(_upgradeEffect, _clickGuard); }

} // namespace Zorvan::Game

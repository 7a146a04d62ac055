/*
 * Carries out an upgrade in two halves. PrepareUpgrade takes the payment, changes the ware and
 * saves, and FinishUpgrade shows the outcome after an animation. Between them, pendingResult holds
 * the outcome and blocks both a second upgrade and Close. A small step is animated by the routine
 * UpgradeJob, and the step that completes a level by an AnimationEffect. Since the ware has
 * already changed when the animation starts, disabling the window midway loses the display of the
 * result but not the upgrade.
 */
#include "earlier/screens/wares/EquipWareUpgradeWindow.h"

#include "earlier/player/PlayerController.h"
#include "earlier/screens/home/EarlierRoleCultivateWindow.h"
#include "earlier/screens/menus/HomeCanvas.h"
#include "earlier/screens/wares/EarlierBagView.h"
#include "earlier/screens/wares/EarlierWarePropertyView.h"
#include "earlier/screens/wares/HomeScreens.h"
#include "earlier/screens/wares/WareUpgradeResultView.h"
#include "earlier/wares/SuiteWare.h"
#include "earlier/wares/Ware.h"
#include "earlier/wares/WareSource.h"
#include "earlier/wares/WareUpgrade.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Describe.h"
#include "engine/render/Font.h"
#include "engine/scene/Time.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "framework/basics/NumberExtention.h"
#include "framework/basics/PercentInt.h"
#include "game/items/descriptions/WareLevelDefinition.h"
#include "game/items/descriptions/WareQualityDefinition.h"
#include "game/screens/AnimationEffect.h"
#include "game/screens/PercentBar.h"
#include "game/screens/Screens.h"
#include "game/screens/home/RoleCultivateView.h"
#include "game/screens/wares/WareSlot.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(EquipWareUpgradeWindow) {
    ZORVAN_REQUIRED(_propertyView, _stuffWarePropertyView, _upgradeResultView, _levelText, _maxLevelLayout);
    ZORVAN_REQUIRED(_subLevelBar, _subLevelNodes, _potentialBar, _stuffBag, _upgradeMainButton, _upgradeSubButton);
    ZORVAN_REQUIRED(_upgradeMainLevelEffect, _inputBlockImage, _levelNameDefinition, _qualityTextColorDefinition);
    ZORVAN_OPTIONAL(_insufficientStuffAnnotation, _insufficientPotentialAnnotation, _thriftStuffAnnotation);
    ZORVAN_OPTIONAL(_thriftPotentialAnnotation, _infoTextInvalidFont, _upgradeMainSound, _upgradeSubSound);
}

namespace {

// Sub-levels count from 0. If subLevelMax were 10, the last one would be 9, and the bar would run
// from 0/9 to 9/9.
constexpr int lastSubLevel = EquipWare::subLevelMax - 1;
/// The chance, in percent, of paying only half the potential for an upgrade. The chance of paying only half the
/// materials has the same value.
constexpr float thriftPercent = 5;

// A level beyond the list gives an empty text: with three names, level 2 gets the last one and
// level 3 gets none. The level must not be negative.
std::string GetLevelName(const std::vector<WareLevelName>& names, int level) {
    return level < std::ssize(names) ? names[static_cast<std::size_t>(level)].name.GetText() : "";
}

} // namespace

void EquipWareUpgradeWindow::Init() {
    Construct();
    _propertyView->Init();
    _stuffWarePropertyView->Init();
    _stuffBag->_propertyView = _stuffWarePropertyView;
    _upgradeMainButton->onClick.AddListener(this, &EquipWareUpgradeWindow::UpgradeMain);
    _upgradeSubButton->onClick.AddListener(this, &EquipWareUpgradeWindow::StartUpgradeSub);
    // The end of this effect is what finishes a main upgrade. Small steps call FinishUpgrade from
    // their routine instead.
    _upgradeMainLevelEffect->OnDead().AddListener(this, &EquipWareUpgradeWindow::FinishUpgrade);
    // The normal font has to be remembered now, before RefreshPotential can replace it with the
    // font for a potential that is too low.
    if (_potentialBar->text) originInfoTextFont = _potentialBar->text->GetFont();
    for (AnnotationCreater* toast : {&_insufficientStuffAnnotation, &_insufficientPotentialAnnotation,
                                     &_thriftStuffAnnotation, &_thriftPotentialAnnotation})
        toast->Init(this);
}

void EquipWareUpgradeWindow::Show(EarlierWarePropertyView& parentView) {
    _equip = Cast<EquipWare>(parentView.ware);
    if (!_equip) return;
    // Kept because FinishUpgrade also redraws the view, and its tile, from which the window was
    // opened.
    _parentPropertyView = &parentView;
    Open();
    _upgradeResultView->Close();
    Refresh();
}

void EquipWareUpgradeWindow::Close() {
    if (pendingResult) return;
    Widgets::PlayClick();
    AnimateWindow::Close();
}

void EquipWareUpgradeWindow::OnDisable() {
    // A result left here would make Close and PrepareUpgrade refuse their work when the window is
    // shown again. If an animation still ends later, FinishUpgrade finds no result and stops.
    pendingResult.reset();
    Widgets::Hide(_upgradeMainLevelEffect, _inputBlockImage);
}

void EquipWareUpgradeWindow::Refresh() {
    if (!_equip) return;
    const int level = _equip->GetLevel();
    const bool isFull = level >= EquipWare::mainLevelMax;
    // At the highest level there is no further step, so the bar and the beads are shown full
    // whatever sub-level the ware has.
    const int subLevel = isFull ? lastSubLevel : _equip->GetSubLevel();
    _propertyView->ShowWare(*_equip);
    _levelText->SetText(GetLevelName(_levelNameDefinition->levels, level) +
                        GetLevelName(_levelNameDefinition->subLevels, _equip->GetSubLevel()));
    _maxLevelLayout->SetActive(isFull);
    _subLevelBar->SetValue(static_cast<float>(subLevel) / lastSubLevel);
    SetSubLevelNode(subLevel);
    // At most one of the two buttons is visible. The last sub-level leads to the main upgrade, any
    // other to a small step, and a full ware shows neither.
    Widgets::SetShown(_upgradeMainButton, !isFull && subLevel == lastSubLevel);
    Widgets::SetShown(_upgradeSubButton, !isFull && subLevel != lastSubLevel);
    Widgets::SetShown(_stuffBag, !isFull);
    const WareUpgrade* costs = _equip->source->upgrade;
    _stuffBag->SetRequireSources(costs ? costs->GetUpgradeStuffs(level, subLevel) : WareUpgrade::Stuffs{});
    RefreshPotential();
}

void EquipWareUpgradeWindow::SetSubLevelNode(int subLevel) {
    int bead = 0;
    // The bead of the current sub-level is included, so sub-level 0 turns on one bead and
    // sub-level 3 turns on four.
    for (const Ptr<WareUpgradeNodeWidgetBase>& node : _subLevelNodes) node->SetActive(bead++ <= subLevel);
}

void EquipWareUpgradeWindow::RefreshPotential() {
    Widgets::SetShown(_potentialBar, Cast<SuiteWare>(_equip) != nullptr);
    _potentialBar->SetColor(_qualityTextColorDefinition->GetColor(_equip->GetQuality()));
    _potentialBar->SetValue(_equip->GetPotential());
    // The invalid font is optional. Without it, the text keeps its normal font even if the
    // potential is too low.
    const bool isLow = _equip->GetPotential().value < Ware::potentialCost && _infoTextInvalidFont;
    if (_potentialBar->text) _potentialBar->text->SetFont(isLow ? _infoTextInvalidFont : originInfoTextFont);
}

bool EquipWareUpgradeWindow::PrepareUpgrade(bool isSubLevel) {
    if (!_equip || pendingResult || _equip->GetLevel() >= EquipWare::mainLevelMax) return false;
    auto* piece = Cast<SuiteWare>(_equip);
    const bool hasStuff = _equip->CheckStuff();
    // Only a SuiteWare pays with potential; other equipment needs just the materials. If both are
    // lacking, the message is about the materials.
    if (!hasStuff || (piece && piece->GetPotential().value < Ware::potentialCost)) {
        (hasStuff ? _insufficientPotentialAnnotation : _insufficientStuffAnnotation).Pop();
        HomeScreens::PlayErrorSound();
        return false;
    }

    const bool savesPotential = piece && NumberExtention::RandPercent(thriftPercent);
    // At most one saving applies per upgrade, and materials are saved only on small steps. For
    // armor, the chance of saving materials is therefore 5% of the remaining 95%, which is 4.75%.
    // For equipment without potential it is the full 5%.
    const bool savesStuff = isSubLevel && !savesPotential && NumberExtention::RandPercent(thriftPercent);
    if (savesPotential) _thriftPotentialAnnotation.Pop();
    if (savesStuff) _thriftStuffAnnotation.Pop();
    if (piece) piece->CostPotential(savesPotential ? Ware::potentialCost / 2 : Ware::potentialCost);
    _equip->CostStuff(savesStuff ? 0.5f : 1);
    // The costs depend on the level and sub-level, so the payment comes before the ware moves on.
    // Saving right afterwards stores the payment and the upgrade together, without waiting for the
    // animation.
    pendingResult = _equip->Upgrade();
    Ptr(PlayerController::GetMain())->SaveInventory();
    Widgets::SetShown(_inputBlockImage, true);
    return true;
}

void EquipWareUpgradeWindow::StartUpgradeSub() {
    // Must be read before PrepareUpgrade lowers it, because the animation counts down from the old
    // value.
    const int potentialBefore = _equip ? _equip->GetPotential().value : 0;
    if (!PrepareUpgrade(true)) return;
    _upgradeTask.Start(UpgradeJob(potentialBefore));
    Widgets::PlaySound(_upgradeSubSound);
}

Routine EquipWareUpgradeWindow::UpgradeJob(int potentialBefore) {
    // The window hasn't been refreshed since the upgrade, so the bar still shows the old
    // sub-level. The loop adds one step to it: with a last sub-level of 9, it moves from 3/9 to
    // 4/9.
    const float barBefore = _subLevelBar->GetValue();
    const PercentInt potential = _equip->GetPotential();
    // At least 1, because it is used as a divisor below.
    const auto potentialMax = static_cast<float>(std::max(potential.max, 1));
    for (float share = 0; share < 1;) {
        co_await NextFrame();
        // The cap makes the last pass draw the exact final values: from 0.9, a delta of 0.3 leads
        // to 1 and not to 1.2.
        share = std::min(share + Time::GetDelta(), 1.0f);
        _subLevelBar->SetValue(barBefore + share / lastSubLevel);
        const float left = Lerp(static_cast<float>(potentialBefore), static_cast<float>(potential.value), share);
        // The number is rounded up while the detail progress moves smoothly. Going from 20 to 10,
        // a share of 0.25 leaves 17.5, which is passed on as 18.
        _potentialBar->SetValue(std::ceil(left), potentialMax);
        _potentialBar->SetDetailProgress(left / potentialMax);
    }
    FinishUpgrade();
}

void EquipWareUpgradeWindow::UpgradeMain() {
    if (!PrepareUpgrade(false)) return;
    Widgets::SetShown(_upgradeMainLevelEffect, true);
    _upgradeMainLevelEffect->PlayFromStart();
    Widgets::PlaySound(_upgradeMainSound);
}

void EquipWareUpgradeWindow::FinishUpgrade() {
    Widgets::Hide(_upgradeMainLevelEffect, _inputBlockImage);
    if (!pendingResult) return;
    // Taking the result out also empties pendingResult, which allows the next upgrade and lets the
    // window close again.
    _upgradeResultView->SetResult(*std::exchange(pendingResult, std::nullopt));
    _upgradeResultView->Open();
    // Replaces the animated values by the real ones and picks the button for the next step.
    Refresh();
    _parentPropertyView->Refresh();
    if (WareSlot* tile = _parentPropertyView->GetSlot()) tile->Refresh();
    if (const HomeCanvas* canvas = HomeCanvas::GetMain()) canvas->roleWindow->RefreshAttributes();
    HomeScreens::CommitStuffs();
}

} // namespace Zorvan::Game::Earlier

/*
 * Draws level and progress in two places. RoleStatePanel belongs to the home window and takes its
 * picture from the active hero class, while RoleStateView belongs to the hero screen and follows
 * the selected class, so the two can show different heroes. Both read the cultivation objects on
 * each refresh and keep no copy of the values. Other screens update the home panel through
 * RefreshAtHome, which finds it by way of the HUD.
 */
#include "game/screens/home/RoleStateView.h"

#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "framework/basics/PercentInt.h"
#include "game/cultivation/CultivateCraftBag.h"
#include "game/cultivation/CultivateItemInventory.h"
#include "game/cultivation/CultivateState.h"
#include "game/cultivation/DivineState.h"
#include "game/cultivation/HeroCultivation.h"
#include "game/roles/heroes/Hero.h"
#include "game/roles/heroes/HeroSource.h"
#include "game/screens/HomeHUD.h"
#include "game/screens/PercentBar.h"
#include "game/screens/home/HomeWindow.h"
#include "game/screens/home/RoleCultivateWindow.h"
#include "game/screens/home/RolePropertyView.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(RoleStatePanel) {
    ZORVAN_REQUIRED(_rolePicture, _levelName, _divineBar, _divinePercent, _expText, _wisdomText, _fateText);
}
ZORVAN_DESCRIBE(RoleStateView) {
    ZORVAN_REQUIRED(_divineBar, _divineValue, _divinePercent, _roleName, _levelName, _selectedIcon, _rolePropertyView);
}

// Without an active class the whole panel stays as it is, including the currencies, which don't
// depend on a hero.
void RoleStatePanel::RefreshRoot() {
    const HeroPawnChunk* heroClass = CultivateStateLeaf::Get()->GetActiveHeroClass();
    if (!heroClass) return; // null if content has no heroes
    ShowHero(heroClass->_heroSource->GetDescription()->_stateHeadPicture,
             *Ptr(HeroCultivationLeaf::Get())->divineStateLeaf);
    const CultivateCraftBagLeaf& bag = *CultivateItemInventoryLeaf::Get()->craftBagLeaf;
    ShowCurrencies(bag.GetExp(), bag.GetWisdomPercent(), bag.GetFate());
}

void RoleStatePanel::ShowHero(Sprite* picture, const CultivationLadder& ladder) {
    _rolePicture->SetSprite(picture);
    _levelName->SetText(ladder.GetLevelName());
    _divineBar->SetValue(ladder.GetDivinePercent().GetCent());
    _divinePercent->SetText(ladder.GetDivinePercentString());
}

void RoleStatePanel::ShowCurrencies(std::int64_t exp, const PercentInt& wisdom, std::int64_t fate) {
    _expText->SetText(std::to_string(exp));
    _wisdomText->SetText(wisdom.ToFractionText());
    _fateText->SetText(std::to_string(fate));
}

// Does nothing while there is no HUD or no home window, so callers needn't check for them. An
// existing HUD must have its canvas, however.
void RoleStatePanel::RefreshAtHome() {
    const HomeHUDLeaf* hud = HomeHUDLeaf::Get();
    if (hud && hud->GetCanvas()->_homeWindow) hud->GetCanvas()->_homeWindow->_roleState->RefreshRoot();
}

void RoleStateView::Init(RoleView* view) {
    _cultivateWindow = view->_cultivateWindow;
    _rolePropertyView->InitRoot(_cultivateWindow);
}

void RoleStateView::RefreshRoot() {
    ShowName(_cultivateWindow->GetSelectedHeroClass()->_heroSource->GetDescription()->_title.GetText(),
             _cultivateWindow->IsSelectedHeroActive());
    _rolePropertyView->ShowVesselState();
    UpdateStateRoot();
}

void RoleStateView::ShowName(const std::string& name, bool isPlayed) {
    _roleName->SetText(name);
    _selectedIcon->SetActive(isPlayed);
}

// Runs on each frame through RoleView::OnFrame. It therefore redraws only the level and the bar,
// and leaves the attribute rows, which are destroyed and rebuilt, to RefreshRoot.
void RoleStateView::UpdateStateRoot() { ShowProgress(*_cultivateWindow->GetSelectedCultivation().divineStateLeaf); }

void RoleStateView::ShowProgress(const CultivationLadder& ladder) {
    const PercentInt divine = ladder.GetDivinePercent();
    _levelName->SetText(ladder.GetLevelName());
    _divineBar->SetValue(divine);
    // Set in both cases and before the return below, so that the bar comes back when a hero below
    // the full level is selected next.
    _divineBar->GetNode().GetParent()->SetActive(!ladder.IsMainLevelFull());
    if (ladder.IsMainLevelFull()) return;
    // Once the main level can rise, the maximum no longer matters and the value stands alone: 120
    // of 100 gives "120". Before that, 40 of 100 is shown as a fraction.
    _divineValue->SetText(ladder.CanMainLevelUp() ? std::to_string(divine.value) : divine.ToFractionText());
    _divinePercent->SetText(ladder.GetDivinePercentString());
}

} // namespace Zorvan::Game

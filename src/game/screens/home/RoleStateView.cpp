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

void RoleStatePanel::RefreshRoot() {
    const HeroPawnChunk* heroClass = CultivateStateLeaf::Get()->GetActiveHeroClass();
    if (!heroClass) return; // while the player is being loaded
    _rolePicture->SetSprite(heroClass->GetHeroSource()->GetDescription()->GetStateHeadPicture());

    const CultivateCraftBagLeaf& bag = *CultivateItemInventoryLeaf::Get()->GetCraftBag();
    _expText->SetText(std::to_string(bag.GetExp()));
    _wisdomText->SetText(bag.GetWisdomPercent().ToFractionText());
    _fateText->SetText(std::to_string(bag.GetFate()));

    const DivineStateLeaf& state = *Ptr(HeroCultivationLeaf::Get())->GetDivineState();
    _levelName->SetText(state.GetLevelName());
    _divineBar->SetValue(state.GetDivinePercent().GetCent());
    _divinePercent->SetText(state.GetDivinePercentString());
}

void RoleStatePanel::RefreshAtHome() {
    const HomeHUDLeaf* hud = HomeHUDLeaf::Get();
    if (hud && hud->GetCanvas()->GetHomeWindow()) hud->GetCanvas()->GetHomeWindow()->GetRoleState()->RefreshRoot();
}

void RoleStateView::Init(RoleView* view) {
    _cultivateWindow = view->GetCultivateWindow();
    _rolePropertyView->InitRoot(_cultivateWindow);
}

void RoleStateView::RefreshRoot() {
    _roleName->SetText(
        _cultivateWindow->GetSelectedHeroClass()->GetHeroSource()->GetDescription()->GetTitle().GetText());
    _selectedIcon->SetActive(_cultivateWindow->IsSelectedHeroActive());
    _levelName->SetText(_cultivateWindow->GetSelectedCultivation().GetDivineState()->GetLevelName());
    _rolePropertyView->ShowVesselState();
    UpdateStateRoot();
}

void RoleStateView::UpdateStateRoot() {
    const DivineStateLeaf& state = *_cultivateWindow->GetSelectedCultivation().GetDivineState();
    const PercentInt divine = state.GetDivinePercent();
    _divineBar->SetValue(divine);
    _divineBar->GetNode().GetParent()->SetActive(!state.IsMainLevelFull());
    if (state.IsMainLevelFull()) return;
    _divineValue->SetText(state.CanMainLevelUp() ? std::to_string(divine.GetValue()) : divine.ToFractionText());
    _divinePercent->SetText(state.GetDivinePercentString());
}

} // namespace Zorvan::Game

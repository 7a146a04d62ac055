/*
 * Runs the hero screen, in which watchingRole is the state that its parts share. A role button
 * writes it and refreshes the window, which redraws the buttons and the role view, and the pages
 * find the role through GetWatchedRole. Open picks the playing role if none is watched yet, and
 * builds the buttons before it shows the window. ActivateHeroClass turns the watched role into the
 * playing role.
 */
#include "earlier/screens/home/EarlierRoleCultivateWindow.h"

#include "earlier/player/ClassSkillTree.h"
#include "earlier/player/PlayerController.h"
#include "earlier/player/Role.h"
#include "earlier/screens/home/EarlierRoleStateView.h"
#include "earlier/screens/home/EarlierRoleWareView.h"
#include "earlier/screens/menus/HomeCanvas.h"
#include "earlier/screens/wares/EquipInstructionWindow.h"
#include "engine/animation/Animator.h"
#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "game/screens/AnimateWindow.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(EarlierSelectRoleButton, EarlierRoleSelectView, EarlierRoleView);
ZORVAN_RECORD(RoleClassBackgroundIcon, skillTree, icon);
ZORVAN_FIELDS(EarlierRoleCultivateWindow, _roleClassBackgroundIcons, _instructionButtons);

Role* GetWatchedRole(const RoleView* view) {
    // A null view, or a window of another type, gives null just as an unset watchingRole does, so
    // callers need a single null check.
    const auto* window = view ? Cast<EarlierRoleCultivateWindow>(view->_cultivateWindow.Get()) : nullptr;
    return window ? window->watchingRole : nullptr;
}

void EarlierSelectRoleButton::RefreshRole() {
    SelectRoleButton::Refresh();
    // The role is assigned after the button has been created, so it can still be null here.
    if (!role) return;
    _roleTitle->SetText(role->GetTitle().GetText());
    _headPicture->SetSprite(role->roleInfo->mediumHeadPicture);
    _selectedIcon->SetActive(role == Ptr(PlayerController::GetMain())->playingRole);
    // SetSelected redraws the button, so call it only if the value has changed.
    const bool isWatched = role == Ptr(Cast<EarlierRoleCultivateWindow>(cultivateWindow))->watchingRole;
    if (isWatched != IsSelected()) SetSelected(isWatched);
}

void EarlierSelectRoleButton::SelectRole() {
    Widgets::PlayClick();
    // A role with promo 0 can't be selected. The watched role then stays as it was.
    if (role->promo < 1) {
        Log::Warning("Unusable role selected ", role->GetNode().name);
        return;
    }
    Ptr(Cast<EarlierRoleCultivateWindow>(cultivateWindow))->watchingRole = role;
    // Refreshing the whole window updates all buttons, so the previously selected one loses its
    // mark.
    cultivateWindow->Refresh();
}

void EarlierRoleSelectView::Show(const PlayerController& controller) {
    ClearButtons();
    for (Role* role : controller.GetUsableRoles()) Ptr(Cast<EarlierSelectRoleButton>(&AddButton()))->role = role;
    // The refresh has to wait until the roles are assigned, because RefreshRole stops early at a
    // button without one.
    Refresh();
}

void EarlierRoleSelectView::Refresh() {
    for (SelectRoleButton* button : buttonList) Ptr(Cast<EarlierSelectRoleButton>(button))->RefreshRole();
}

void EarlierRoleView::OnFrame() {
    const Role* role = GetWatchedRole(this);
    if (!role) return;
    roleImageAnimator->SetFloat(ScreenAnimation::speed, role->idleSpeed);
    // The progress is redrawn in each frame, so it follows changes of the cultivation without a
    // call to Refresh.
    Ptr(Cast<EarlierRoleStateView>(_stateView))->UpdateState();
}

void EarlierRoleView::Refresh() {
    const Role* role = GetWatchedRole(this);
    if (!role) return;
    ShowPicture(role->GetSource()->GetNode(), role->roleInfo->imageIdle, role->roleInfo->idleImageScale);
    RefreshPages();
}

void EarlierRoleCultivateWindow::Init() {
    Construct();
    for (const Ptr<Button>& button : _instructionButtons)
        button->onClick.AddListener(this, &EarlierRoleCultivateWindow::ShowInstruction);
}

void EarlierRoleCultivateWindow::Open() {
    // This comes first because the buttons compare their role with watchingRole. A role chosen
    // earlier is kept when the window is opened again.
    if (!watchingRole) watchingRole = Ptr(PlayerController::GetMain())->playingRole;
    RefreshRoles();
    Refresh();
    AnimateWindow::Open();
}

void EarlierRoleCultivateWindow::Refresh() {
    if (!watchingRole) return;
    _roleSelectView->Refresh();
    RefreshWatchingRole();
}

void EarlierRoleCultivateWindow::RefreshWatchingRole() {
    _roleView->Refresh();
    ShowIsPlayed(watchingRole == Ptr(PlayerController::GetMain())->playingRole);
    // If no entry matches the class of the role, the image keeps its previous sprite.
    for (const auto& [skillTree, icon] : _roleClassBackgroundIcons)
        if (skillTree == watchingRole->classSkillTree) _roleClassImage->SetSprite(icon);
}

void EarlierRoleCultivateWindow::RefreshRoles() {
    Ptr(Cast<EarlierRoleSelectView>(_roleSelectView))->Show(*Ptr(PlayerController::GetMain()));
}

void EarlierRoleCultivateWindow::RefreshAttributes() {
    // These two calls update the numbers without RefreshRoot, which would drop the selected slot.
    _roleView->GetStateView()->Refresh();
    Ptr(Cast<EarlierRoleEquipWareView>(_roleView->GetEquipView()))->RefreshSheet();
}

void EarlierRoleCultivateWindow::ActivateHeroClass() {
    PlayerController& player = *Ptr(PlayerController::GetMain());
    // A role must be watched here, since watchingRole is dereferenced without a check.
    player.SelectPlayingRole(player.GetAssetId(watchingRole->GetSource()));
    CloseFinished();
    // The playing role is read again after SelectPlayingRole, so the canvas gets the new one.
    // Saving comes last, when the switch is complete.
    if (HomeCanvas* canvas = HomeCanvas::GetMain()) canvas->SetRole(player.playingRole);
    player.SaveAll();
}

void EarlierRoleCultivateWindow::ShowInstruction() {
    if (const HomeCanvas* canvas = HomeCanvas::GetMain())
        canvas->rolePropertyInstructionWindow->ShowInstruction(nullptr);
}

} // namespace Zorvan::Game::Earlier

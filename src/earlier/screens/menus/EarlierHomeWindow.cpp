/*
 * Connects the buttons of the home screen with the HomeCanvas, which opens the other windows, and
 * with the PlayerController, which uses stations. Construct has to run first, because it adds the
 * click listeners and prepares the dialog for received wares. After that, SetCultivationTrigger
 * and DisplayWareSources change what the screen shows.
 */
#include "earlier/screens/menus/EarlierHomeWindow.h"

#include "earlier/player/PlayerController.h"
#include "earlier/screens/menus/EarlierInteractiveButton.h"
#include "earlier/screens/menus/HomeCanvas.h"
#include "earlier/screens/wares/EarlierBagView.h"
#include "earlier/screens/wares/EarlierWarePropertyView.h"
#include "earlier/shell/UserSetting.h"
#include "earlier/wares/WareSourceCounter.h"
#include "engine/animation/Animator.h"
#include "engine/core/Describe.h"
#include "engine/ui/Button.h"
#include "framework/widgets/FloatingView.h"
#include "game/screens/ButtonNewMark.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(EarlierHomeWindow) { ZORVAN_REQUIRED(_displayWareBag); }

namespace {

// Takes the HomeCanvas method to call as a pointer to member, so that all buttons that open a
// window share the null check and the click sound. The sound plays even if there is no canvas.
void OpenThroughCanvas(void (HomeCanvas::*open)()) {
    if (HomeCanvas* canvas = HomeCanvas::GetMain()) (canvas->*open)();
    Widgets::PlayClick();
}

} // namespace

void EarlierHomeWindow::Construct() {
    // Don't call HomeWindow::Construct. It would connect the buttons with windows of the live game.
    Runtime::Window::Construct();
    _roleButton->onClick.AddListener(this, &EarlierHomeWindow::OpenRole);
    _playerInventoryButton->onClick.AddListener(this, &EarlierHomeWindow::OpenPlayerInventory);
    _settingButton->onClick.AddListener(this, &EarlierHomeWindow::OpenSetting);
    _storeButton->onClick.AddListener(this, &EarlierHomeWindow::OpenStore);
    _announcementButton->onClick.AddListener(this, &EarlierHomeWindow::OpenAnnouncementDialog);
    // This button may be missing from the layout, unlike the ones above, which are used without a
    // check.
    if (_skillnventoryButton) _skillnventoryButton->onClick.AddListener(this, &EarlierHomeWindow::OpenSkillInventory);
    Widgets::Hide(questionnaireButton);
    newAnnouncementMark = _announcementButton->GetNode().GetBelow<ButtonNewMark>();
    RefreshAnnouncement();

    _interactiveButton->Init();
    _interactiveButton->GetButton()->onClick.AddListener(this, &EarlierHomeWindow::Interactive);
    // No station is in reach at the start, so this hides the button until a trigger is set.
    SetCultivationTrigger(nullptr);
    SetLeftMargin(UILayoutSetting::defaultMarginLevel);
    SetRightMargin(UILayoutSetting::defaultMarginLevel);

    _displayWarePropertyView->Init();
    _displayWarePropertyView->Close();
    // The bag shares the property panel of this window, and receives it before its own Init runs.
    _displayWareBag->_propertyView = _displayWarePropertyView;
    _displayWareBag->Init();
    // The dialog stays closed until DisplayWareSources opens it.
    _displayWareDialog->Close();
    _effectAnimator->SetEnabled(false);
}

void EarlierHomeWindow::OpenRole() { OpenThroughCanvas(&HomeCanvas::OpenRole); }
void EarlierHomeWindow::OpenPlayerInventory() { OpenThroughCanvas(&HomeCanvas::OpenPlayerInventory); }
void EarlierHomeWindow::OpenSkillInventory() { OpenThroughCanvas(&HomeCanvas::OpenSkillInventory); }
void EarlierHomeWindow::OpenSetting() { OpenThroughCanvas(&HomeCanvas::OpenSetting); }
void EarlierHomeWindow::OpenStore() { OpenThroughCanvas(&HomeCanvas::OpenStore); }
void EarlierHomeWindow::OpenAnnouncementDialog() { OpenThroughCanvas(&HomeCanvas::OpenAnnouncementDialog); }

void EarlierHomeWindow::Interactive() {
    // While the controller waits, a window of a station is open or closing. If the player used the gacha's station at
    // that moment, the gacha's window would be neither open nor closed.
    if (PlayerController* controller = PlayerController::GetMain(); controller && !controller->waiting)
        controller->Interactive();
    // The click sounds even when the controller is waiting and the station is not used.
    Widgets::PlayClick();
}

void EarlierHomeWindow::SetCultivationTrigger(CultivationTrigger* trigger) {
    // The field has a more general type than the button that knows about stations. If the cast
    // fails, only the visibility below changes. A null trigger is passed on as well, so the button
    // doesn't keep the previous station.
    if (auto* button = Cast<EarlierInteractiveButton>(_interactiveButton)) button->SetCultivationTrigger(trigger);
    Widgets::SetShown(_interactiveButton, trigger != nullptr);
}

void EarlierHomeWindow::DisplayWareSources(const std::vector<WareSourceCounter>& sources) {
    // The dialog is opened before the bag inside it gets its wares.
    _displayWareDialog->Open();
    _displayWareBag->SetSources(sources);
}

} // namespace Zorvan::Game::Earlier

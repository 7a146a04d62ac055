/*
 * Connects the buttons of the main home screen to the other windows, and passes items and usable
 * objects on to the widgets that show them. Construct binds the listeners and settles which
 * property view and which interactive button are in use. Init must come later, because it closes
 * that property view and sets what depends on the service and on announcements. The other windows
 * are looked up in the home HUD at the moment of a click, so this window keeps no pointers to
 * them.
 */
#include "game/screens/home/HomeWindow.h"

#include "engine/animation/Animator.h"
#include "engine/core/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/UiRect.h"
#include "framework/widgets/FloatingView.h"
#include "framework/widgets/Joystick.h"
#include "game/accounts/QuorliCentral.h"
#include "game/dungeon/gadgets/Interactor.h"
#include "game/items/descriptions/DescribeContext.h"
#include "game/items/equipment/CultivateItem.h"
#include "game/player/CommonInput.h"
#include "game/roles/heroes/Lord.h"
#include "game/screens/ButtonNewMark.h"
#include "game/screens/FinalDropListView.h"
#include "game/screens/HomeHUD.h"
#include "game/screens/InteractorDescribePanel.h"
#include "game/screens/Screens.h"
#include "game/screens/home/FateStoreWindow.h"
#include "game/screens/home/HomeMenu.h"
#include "game/screens/home/InteractiveButton.h"
#include "game/screens/home/PlayerInventoryWindow.h"
#include "game/screens/home/RoleCultivateWindow.h"
#include "game/screens/home/RoleStateView.h"
#include "game/screens/title/AnnouncementDialog.h"
#include "game/screens/wares/WareConfirmDialog.h"
#include "game/screens/wares/WarePropertyView.h"
#include "service/common/ServiceSettings.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(HomeWindow) {
    ZORVAN_REQUIRED(interactorDescribePanel, dropListView, dissolveConfirmDialog, _roleState, _displayWareDialog);
    ZORVAN_REQUIRED(_roleButton, _playerInventoryButton, _settingButton, _storeButton, _announcementButton);
    ZORVAN_REQUIRED(_effectAnimator);
    ZORVAN_OPTIONAL(questionnaireButton, _interactiveButton, _joystick, _leftMargin, _rightMargin);
    ZORVAN_OPTIONAL(_skillnventoryButton, _displayWarePropertyView, _questionnaireErrorAnnotation);
}

namespace {

// Both margin setters measure from this level, at which the shift is zero and just _leftMargin or
// _rightMargin counts.
constexpr int MiddleMarginLevel = 2;
constexpr float MarginLevelStep = 10;

// Needs an existing home HUD with a canvas: there is no fallback for null here, unlike in
// HomeMenuBranch::OpenCardWindow.
const HomeHUDProperty& GetHomeScreens() { return *Ptr(HomeHUDLeaf::Get())->GetCanvas(); }

// A template, because the windows share no common type here: HomeMenuBranch derives from
// WindowRootBranch, but FateStoreWindow from AnimateWindow.
void OpenWithClick(auto& window) {
    window.Open();
    Widgets::PlayClick();
}

// Moves a control sideways and keeps its height. A null control is skipped, since the joystick is
// optional.
void SetAnchoredX(const Component* control, float x) {
    if (!control) return;
    UiRect& rect = UiRect::Of(control->GetNode());
    rect.SetAnchoredPosition({x, rect.GetAnchoredPosition().y});
}

} // namespace

void HomeWindow::Construct() {
    Window::Construct();
    _roleButton->onClick.AddListener(this, &HomeWindow::OpenRoleRoot);
    _playerInventoryButton->onClick.AddListener(this, &HomeWindow::OpenPlayerInventoryRoot);
    _settingButton->onClick.AddListener(this, &HomeWindow::OpenHomeMenu);
    _storeButton->onClick.AddListener(this, &HomeWindow::OpenStoreRoot);
    _announcementButton->onClick.AddListener(this, &HomeWindow::OpenAnnouncementDialogRoot);
    if (_skillnventoryButton) _skillnventoryButton->onClick.AddListener(this, &HomeWindow::OpenCardWindow);
    if (questionnaireButton) questionnaireButton->onClick.AddListener(this, &HomeWindow::OpenQuestionnaireAsync);
    // Prepared before the subscription below, because ShowQuestionnaireError pops this annotation
    // when the event arrives.
    _questionnaireErrorAnnotation.Init(this);
    QuorliCentral::Get()->questionnaireFailedEvent.Add({this, &HomeWindow::ShowQuestionnaireError});
    newAnnouncementMark = _announcementButton->GetNode().GetBelow<ButtonNewMark>();

    interactorDescribePanel->Construct();
    interactorDescribePanel->Init();
    interactorDescribePanel->OnInteract().AddListener(this, &HomeWindow::InteractiveRoot);
    // Must come before SetRightMargin, which would otherwise find no button and silently leave the
    // position unset.
    if (!_interactiveButton) _interactiveButton = interactorDescribePanel->GetInteractiveButton();
    SetLeftMargin(MiddleMarginLevel);
    SetRightMargin(MiddleMarginLevel);

    // After these two lines the window and the list share one property view. A view set on this
    // window wins; otherwise the list's own view is taken. Init relies on this when it closes the
    // view.
    if (!_displayWarePropertyView) _displayWarePropertyView = dropListView->_itemPropertyView;
    dropListView->_itemPropertyView = _displayWarePropertyView;
    dropListView->Init();
    dissolveConfirmDialog->Construct();
    _effectAnimator->SetEnabled(false);
}

void HomeWindow::Init(FProbe* probe) {
    _roleState->RefreshRoot();
    _displayWareDialog->Close();
    _displayWarePropertyView->Close();
    // Needs both the login service and a configured address. This is decided once here, so a
    // setting that changes later has no effect on the button until Init runs again.
    Widgets::SetShown(questionnaireButton, QuorliCentral::Get()->IsUseQuorliLogin() &&
                                               !ServiceSettings::Get("questionnaireUrl").AsText().empty());
    RefreshAnnouncement();
}

void HomeWindow::OpenRoleRoot() { OpenWithClick(*GetHomeScreens()._roleWindow); }
void HomeWindow::OpenPlayerInventoryRoot() { OpenWithClick(*GetHomeScreens()._inventoryWindow); }
void HomeWindow::OpenHomeMenu() { OpenWithClick(*GetHomeScreens()._homeMenu); }
void HomeWindow::OpenStoreRoot() { OpenWithClick(*GetHomeScreens()._fateStoreWindow); }
void HomeWindow::OpenAnnouncementDialogRoot() { OpenWithClick(*GetHomeScreens().announcementDialog); }
void HomeWindow::OpenQuestionnaireAsync() { QuorliCentral::Get()->OpenQuestionnaire(); }
void HomeWindow::ShowQuestionnaireError() { _questionnaireErrorAnnotation.Pop(); }

void HomeWindow::OpenCardWindow() {
    // The window of cards is optional, so without one the click does nothing and makes no sound.
    if (AnimateWindow* cards = GetHomeScreens()._cardWindow) OpenWithClick(*cards);
}

void HomeWindow::InteractiveRoot() {
    // Goes through the lord's input instead of calling the interactor directly. Without a lord the
    // press is ignored.
    if (const LordBranch* lord = LordBranch::Get()) lord->GetInput()->Interact();
}

CommonInteractorLeaf* HomeWindow::GetInteractor() const { return interactorDescribePanel->GetInteractor(); }

void HomeWindow::SetInteractor(CommonInteractorLeaf* value) {
    // The panel is shown for a null interactor too; what it then displays is up to the panel.
    Widgets::SetShown(interactorDescribePanel, true);
    interactorDescribePanel->SetInteractor(value);
}

void HomeWindow::SetLeftMargin(int level) {
    // With the default _leftMargin of 60, level 2 gives 0 - 60 = -60 and level 3 gives 10 - 60 =
    // -50, which is farther from the left edge. The result replaces the old position, so repeated
    // calls do not add up.
    SetAnchoredX(_joystick, static_cast<float>(level - MiddleMarginLevel) * MarginLevelStep - _leftMargin);
}

void HomeWindow::SetRightMargin(int level) {
    // The difference is reversed compared with SetLeftMargin, because a larger distance from the
    // right edge means a smaller x. With the default _rightMargin of 25, level 2 gives -25 and
    // level 3 gives -10 - 25 = -35. Levels are not clamped.
    SetAnchoredX(_interactiveButton, static_cast<float>(MiddleMarginLevel - level) * MarginLevelStep - _rightMargin);
}

void HomeWindow::RefreshAnnouncement() {
    // The mark does not follow the announcements by itself, so this has to be called again after
    // their state changes.
    Widgets::SetShown(newAnnouncementMark, AnnouncementDialog::HasNewAnnouncement());
}

void HomeWindow::DisplayItems(const std::vector<Ref<FCultivateDescribeContext>>& descriptors) {
    _displayWareDialog->Open();
    dropListView->Show(descriptors, nullptr);
}

void HomeWindow::ConfirmDissolve(CultivateItemChunk* itemChunk) {
    // A request for an item that cannot be dissolved is dropped without a message, and the dialog
    // keeps its previous item.
    if (!DissolveConfirmDialog::CanDissolve(itemChunk)) return;
    dissolveConfirmDialog->SetItemChunk(itemChunk);
    dissolveConfirmDialog->Open();
}

void HomeWindow::ShowWidgets(bool value) {
    if (value)
        ScreenAnimation::PlayBackward(*_effectAnimator, 2);
    else
        ScreenAnimation::PlayForward(*_effectAnimator);
}

void HomeWindow::ShowWidgetsImmediately(bool value) {
    if (value)
        ScreenAnimation::PlayForward(*_effectAnimator, 0);
    else
        ScreenAnimation::PlayBackward(*_effectAnimator, 0);
}

} // namespace Zorvan::Game

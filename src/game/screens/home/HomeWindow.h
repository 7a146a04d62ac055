#pragma once

#include <vector>

#include "framework/widgets/Window.h"
#include "tree/base/Names.h"

namespace Zorvan {
class Animator;
class Button;
} // namespace Zorvan

namespace Zorvan::Runtime {
class FloatingView;
class Joystick;
} // namespace Zorvan::Runtime

namespace Zorvan::Game {

class ButtonNewMark;
class CommonInteractorLeaf;
class CultivateItemChunk;
class DissolveConfirmDialog;
class FCultivateDescribeContext;
class FProbe;
class FinalDropListView;
class InteractiveButton;
class InteractorDescribePanel;
class RoleStatePanel;
class WarePropertyView;

/// What lies over the home hall: the hero's state, the buttons that open the other windows, the prompt of what the
/// avatar can use, and the list of things that the player has just received.
class HomeWindow : public Runtime::Window {
    ZORVAN_CLASS(HomeWindow, Runtime::Window)
public:
    /// Shown while there are announcements that nobody has read.
    Ptr<ButtonNewMark> newAnnouncementMark;

    void Construct() override;
    /// When the player is loaded.
    void Init(FProbe* probe);

    void OpenRoleRoot();
    void OpenPlayerInventoryRoot();
    void OpenCardWindow();
    void OpenHomeMenu();
    void OpenStoreRoot();
    void OpenAnnouncementDialogRoot();
    /// Opens the browser when the service has answered.
    void OpenQuestionnaireAsync();

    /// The avatar uses what he stands before.
    void InteractiveRoot();
    CommonInteractorLeaf* GetInteractor() const;
    void SetInteractor(CommonInteractorLeaf* value);

    /// Levels of the settings; 2 is the middle one.
    void SetLeftMarginRoot(int level) { SetLeftMargin(level); }
    void SetRightMarginRoot(int level) { SetRightMargin(level); }
    void SetLeftMargin(int level);
    void SetRightMargin(int level);
    void RefreshAnnouncement();

    void DisplayItems(const std::vector<Ref<FCultivateDescribeContext>>& descriptors);
    void ConfirmDissolve(CultivateItemChunk* itemChunk);

    /// Slides the widgets in or out; they come twice as fast as they go.
    void ShowWidgets(bool value);
    void ShowWidgetsImmediately(bool value);

    Ptr<RoleStatePanel> _roleState;
    Runtime::Joystick* GetJoystick() const { return _joystick; }

protected:
    Ptr<InteractorDescribePanel> interactorDescribePanel;
    Ptr<FinalDropListView> dropListView;
    Ptr<DissolveConfirmDialog> dissolveConfirmDialog;
    /// Shown where there is a service and a questionnaire.
    Ptr<Button> questionnaireButton;
    /// Opens the cards.
    Ptr<Button> _skillnventoryButton;
    Ptr<Button> _roleButton, _playerInventoryButton, _settingButton, _storeButton, _announcementButton;
    Ptr<InteractiveButton> _interactiveButton;
    Ptr<Runtime::Joystick> _joystick;
    float _leftMargin = 60, _rightMargin = 25;
    Ptr<Runtime::FloatingView> _displayWareDialog;
    Ptr<WarePropertyView> _displayWarePropertyView;
    /// Its clip runs from shown to hidden.
    Ptr<Animator> _effectAnimator;
};

} // namespace Zorvan::Game

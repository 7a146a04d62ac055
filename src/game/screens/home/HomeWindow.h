#pragma once

#include <vector>

#include "framework/widgets/Window.h"
#include "game/screens/Annotation.h"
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

/// Lies over the hall at home. It shows the hero's state, the buttons that open other windows, a prompt for what the
/// avatar can use, and what the player has just received.
class HomeWindow : public Runtime::Window {
    ZORVAN_CLASS(HomeWindow, Runtime::Window)
public:
    Ptr<ButtonNewMark> newAnnouncementMark; ///< Shown while there are unread announcements.
    Ptr<RoleStatePanel> _roleState;

    void Construct() override;
    /// Runs when the player is loaded.
    void Init(FProbe* probe);

    void OpenRoleRoot();
    void OpenPlayerInventoryRoot();
    void OpenCardWindow();
    void OpenHomeMenu();
    void OpenStoreRoot();
    void OpenAnnouncementDialogRoot();
    /// Asks the service for the questionnaire, and opens it in the browser.
    void OpenQuestionnaireAsync();
    void ShowQuestionnaireError();

    /// Lets the avatar use what he stands in front of.
    void InteractiveRoot();
    CommonInteractorLeaf* GetInteractor() const;
    void SetInteractor(CommonInteractorLeaf* value);

    /// These take a level of the settings. The usual level is 2.
    void SetLeftMargin(int level);
    void SetRightMargin(int level);
    void RefreshAnnouncement();

    void DisplayItems(const std::vector<Ref<FCultivateDescribeContext>>& descriptors);
    void ConfirmDissolve(CultivateItemChunk* itemChunk);

    /// Slides all widgets in or out. They come twice as fast as they go.
    void ShowWidgets(bool value);
    void ShowWidgetsImmediately(bool value);

    Runtime::Joystick* GetJoystick() const { return _joystick; }

protected:
    Ptr<InteractorDescribePanel> interactorDescribePanel;
    Ptr<FinalDropListView> dropListView;
    Ptr<DissolveConfirmDialog> dissolveConfirmDialog;
    Ptr<Button> questionnaireButton; ///< Shown where there is a service and a questionnaire.
    AnnotationCreater _questionnaireErrorAnnotation;
    Ptr<Button> _skillnventoryButton; ///< Opens the window of cards or skills, if there is one.
    Ptr<Button> _roleButton, _playerInventoryButton, _settingButton, _storeButton, _announcementButton;
    Ptr<InteractiveButton> _interactiveButton;
    Ptr<Runtime::Joystick> _joystick;
    /// Canvas units by which joystick and button stand to the left of their anchors at the usual margin level.
    float _leftMargin = 60, _rightMargin = 25;
    Ptr<Runtime::FloatingView> _displayWareDialog;
    Ptr<WarePropertyView> _displayWarePropertyView;
    Ptr<Animator> _effectAnimator; ///< Its clip runs from the shown pose to the hidden one.
};

} // namespace Zorvan::Game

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

/// The main window at home. It shows the hero's state, the buttons that open other windows, a button to use the object
/// near the lord, and the items that the player has just received.
class HomeWindow : public Runtime::Window {
    ZORVAN_CLASS(HomeWindow, Runtime::Window)
public:
    Ptr<ButtonNewMark> newAnnouncementMark; ///< Shown while there are unread announcements.
    Ptr<RoleStatePanel> _roleState;

    void Construct() override;
    /// Called at the start of the home scene, after the player's progress was loaded.
    void Init(FProbe* probe);

    void OpenRoleRoot();
    void OpenPlayerInventoryRoot();
    void OpenCardWindow();
    void OpenHomeMenu();
    void OpenStoreRoot();
    void OpenAnnouncementDialogRoot();
    /// Fetches the address of the questionnaire from the service, and opens it in the browser.
    void OpenQuestionnaireAsync();
    void ShowQuestionnaireError();

    /// Uses the object near the lord.
    void InteractiveRoot();
    CommonInteractorLeaf* GetInteractor() const;
    void SetInteractor(CommonInteractorLeaf* value);

    /// SetLeftMargin sets how far the joystick is from the left edge of the screen, and SetRightMargin how far the
    /// button is from the right edge. The higher the level, the farther. The default level is 2.
    void SetLeftMargin(int level);
    void SetRightMargin(int level);
    void RefreshAnnouncement();

    void DisplayItems(const std::vector<Ref<FCultivateDescribeContext>>& descriptors);
    void ConfirmDissolve(CultivateItemChunk* itemChunk);

    /// Slides all widgets in or out. Sliding in is twice as fast as sliding out.
    void ShowWidgets(bool value);
    void ShowWidgetsImmediately(bool value);

    Runtime::Joystick* GetJoystick() const { return _joystick; }

protected:
    Ptr<InteractorDescribePanel> interactorDescribePanel;
    Ptr<FinalDropListView> dropListView;
    Ptr<DissolveConfirmDialog> dissolveConfirmDialog;
    Ptr<Button> questionnaireButton; ///< Visible only if there is a service with a questionnaire.
    AnnotationCreater _questionnaireErrorAnnotation;
    Ptr<Button> _skillnventoryButton; ///< Opens the window of cards or skills. Hidden if there is no such window.
    Ptr<Button> _roleButton, _playerInventoryButton, _settingButton, _storeButton, _announcementButton;
    Ptr<InteractiveButton> _interactiveButton;
    Ptr<Runtime::Joystick> _joystick;
    /// _leftMargin is how far the joystick is to the left of its anchor. _rightMargin is how far _interactiveButton is
    /// to the left of its own anchor. Both are in canvas units and apply at the default margin level.
    float _leftMargin = 60, _rightMargin = 25;
    Ptr<Runtime::FloatingView> _displayWareDialog;
    Ptr<WarePropertyView> _displayWarePropertyView;
    /// Its clip slides the widgets of this window out of sight. Played backwards, the clip brings them back.
    Ptr<Animator> _effectAnimator;
};

} // namespace Zorvan::Game

#pragma once

#include <vector>

#include "framework/widgets/EffectState.h"
#include "framework/widgets/Window.h"
#include "game/screens/Screens.h"

namespace Zorvan::Runtime {
class Joystick;
}

namespace Zorvan::Game {

class BattleStatePanel;
class CommonInteractorLeaf;
class DropItemSlot;
class DungeonTitleWidget;
class HeroStatePanel;
class InteractiveButton;
class InteractorDescribePanel;
class PickItemSlot;
class SkillButton;
class WidgetAnimaionNotify;

/// The main window of the dungeon. It has the joystick and the buttons of the wands, shows the state of the hero and of
/// the arena, and makes the screen black between rooms. It is always open and is refreshed every frame.
class BattleWindow : public Runtime::Window {
    ZORVAN_CLASS(BattleWindow, Runtime::Window)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr);
    void OnFrame() override { UpdatePlayerState(); }
    void UpdatePlayerState();

    // Called by the buttons.
    void OpenInventoryRoot();
    void OpenSettingRoot();
    void InteractiveRoot();

    /// Returns the object near the hero that he can use, or null.
    CommonInteractorLeaf* GetInteractor() const;
    void SetInteractor(CommonInteractorLeaf* value);
    /// These functions set the distance of the controls from the edge of the screen. The default level is 2, and each
    /// further level adds 10 units.
    void SetLeftMargin(int marginLevel);
    void SetRightMargin(int marginLevel);

    /// Shows or hides the buttons that open the inventory and the menu.
    void ShowPlayerButtons(bool value);
    /// Shows or hides the buttons of the wands.
    void ShowButtonGroup(bool value);
    /// Slides all widgets of this window in or out. They slide out to make room for another window.
    void ShowWidgets(bool value);
    /// Shows the icon of a card that was taken. The icon flies to the inventory button and then calls ReceivePickItem.
    void ShowPickItem(DropItemSlot* slot);
    void ReceivePickItem();

    /// EffectState::fade makes the screen gradually black and then calls `onFinish`. EffectState::appear makes the room
    /// visible again. Both drop an earlier callback that was not called yet.
    void ShowBlackScreen(EffectState state, Zorvan::Callback<> onFinish = {});
    void OnBlackScreenFinished();
    void ShowWhiteScreen();

    BattleStatePanel* GetBattleStatePanel() const { return battleStatePanel; }
    Joystick* GetJoystick() const { return _joystick; }
    DungeonTitleWidget* GetDungeonTitle() const { return _dungeonTitle; }

protected:
    /// Initialises the buttons of the wands, the margins, the black screen and the panels.
    void ConstructParts();
    /// Called when the button of a wand is pressed or released. Forwards this to the hero.
    virtual void PressButton(int buttonId, bool isDown);
    virtual InteractiveButton* GetInteractiveButton() const;
    /// Gives the flying icon `icon` the picture of the card in `slot`.
    virtual void FillPickItem(PickItemSlot& icon, DropItemSlot& slot);

    Ptr<BattleStatePanel> battleStatePanel;
    Ptr<InteractorDescribePanel> interactorDescribePanel;
    Ptr<HeroStatePanel> _heroState;
    /// The buttons on the screen. Together, _skillButtons and _treasureButtons correspond to the input buttons 0 to 6.
    /// Each must have a PointerTrigger.
    std::vector<Ptr<SkillButton>> _skillButtons = std::vector<Ptr<SkillButton>>(4),
                                  _treasureButtons = std::vector<Ptr<SkillButton>>(3);
    Ptr<Joystick> _joystick;
    Ptr<Node> _skillButtonLayout;
    /// At the default margin level, the joystick is _leftMargin canvas units to the left of its anchor, and the buttons
    /// are _rightMargin canvas units to the left of theirs.
    float _leftMargin = 60, _rightMargin = 25;
    Ptr<Node> _buttonGroup;
    Ptr<Button> _inventoryButton;
    Ptr<Image> _inventoryIcon;
    Ptr<Button> _settingButton;
    Ptr<Node> _pickItemLayout;
    Ptr<Animator> _receiveItemAnimator;
    Ptr<PickItemSlot> _pickItemSlotSource;
    Ptr<WidgetAnimaionNotify> _defeatPanelAnimator, _giveupPanelAnimator;
    Ptr<Animator> _effectAnimator, _blackScreenAnimator, _whiteScreenAnimator;
    Ptr<DungeonTitleWidget> _dungeonTitle;

private:
    Zorvan::Callback<> blackSceenFinishAction;

    void BindSkillButtons();
};

} // namespace Zorvan::Game

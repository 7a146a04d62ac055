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

/// Lies over a fight. It has the joystick and the buttons of the wands, shows the hero and the arena, and lowers the
/// black screen between rooms. It is never closed, and redraws every frame.
class BattleWindow : public Runtime::Window {
    ZORVAN_CLASS(BattleWindow, Runtime::Window)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr);
    void OnFrame() override { UpdatePlayerState(); }
    void UpdatePlayerState();

    // These are what the buttons call.
    void OpenInventoryRoot();
    void OpenSettingRoot();
    void InteractiveRoot();

    /// Returns what the hero can use where he stands, or null.
    CommonInteractorLeaf* GetInteractor() const;
    void SetInteractor(CommonInteractorLeaf* value);
    /// These take a level of the settings. The usual level is 2.
    void SetLeftMargin(int marginLevel);
    void SetRightMargin(int marginLevel);

    /// Shows or hides the buttons of inventory and menu.
    void ShowPlayerButtons(bool value);
    /// Shows or hides the buttons of the wands.
    void ShowButtonGroup(bool value);
    /// Slides everything in, or out to make room for a window.
    void ShowWidgets(bool value);
    /// Lets the icon of a card that was taken fly to the inventory button. On arrival the icon calls ReceivePickItem.
    void ShowPickItem(DropItemSlot* slot);
    void ReceivePickItem();

    /// Turns the screen black with `fade`, and back with `appear`. The callback runs once, when the screen is all
    /// black. It replaces one that still waits.
    void ShowBlackScreen(EffectState state, Zorvan::Callback<> onFinish = {});
    void OnBlackScreenFinished();
    void ShowWhiteScreen();

    BattleStatePanel* GetBattleStatePanel() const { return battleStatePanel; }
    Joystick* GetJoystick() const { return _joystick; }
    DungeonTitleWidget* GetDungeonTitle() const { return _dungeonTitle; }

protected:
    /// Wires what both games have: the buttons of the wands, the margins, the black screen and the panels.
    void ConstructParts();
    /// Tells the hero that the button of a wand was pressed or released.
    virtual void PressButton(int buttonId, bool isDown);
    virtual InteractiveButton* GetInteractiveButton() const;
    /// Gives a flying icon the picture of the card from which it starts.
    virtual void FillPickItem(PickItemSlot& icon, DropItemSlot& slot);

    Ptr<BattleStatePanel> battleStatePanel;
    Ptr<InteractorDescribePanel> interactorDescribePanel;
    Ptr<HeroStatePanel> _heroState;
    /// Each stands for an input button, counted from 0: first the skills, then the treasures, seven at most. Each has a
    /// PointerTrigger.
    std::vector<Ptr<SkillButton>> _skillButtons = std::vector<Ptr<SkillButton>>(4),
                                  _treasureButtons = std::vector<Ptr<SkillButton>>(3);
    Ptr<Joystick> _joystick;
    Ptr<Node> _skillButtonLayout;
    /// Canvas units by which joystick and buttons stand to the left of their anchors at the usual margin level.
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

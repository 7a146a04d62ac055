#pragma once

#include <vector>

#include "framework/animation/AnimationNotifyOld.h"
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
class HeroStatePanel;
class InteractiveButton;
class InteractorDescribePanel;
class PickItemSlot;
class SkillButton;
class WidgetAnimaionNotify;

/// The banner that names the place at the beginning of a stage.
class DungeonTitleWidget : public Widget {
    ZORVAN_CLASS(DungeonTitleWidget, Widget)
public:
    /// The name is written over the picture. Without a picture the last one stays.
    void Show(Sprite* titleSprite, const std::string& name = {});
    void Fade();
    /// Takes it away at once.
    void Dead();

private:
    Ptr<Animator> _effectAnimator;
    Ptr<Image> _titleImage;
    Ptr<Sprite> _titleSprite;
    Ptr<AnyLabel> _nameLabel;
};

/// All that lies over a fight: the stick and the buttons of the wands, the hero's gauges, the state of the arena, and
/// the curtains between rooms. It is never closed, and redraws itself every frame.
class BattleWindow : public Runtime::Window {
    ZORVAN_CLASS(BattleWindow, Runtime::Window)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr);
    void OnFrame() override { UpdatePlayerState(); }
    void UpdatePlayerState();

    // What its buttons do.
    void OpenInventoryRoot();
    void OpenSettingRoot();
    void InteractiveRoot();
    static void InputUse(int buttonId);
    static void InputCancel(int buttonId);

    /// What is within the hero's reach, or none.
    CommonInteractorLeaf* GetInteractor() const;
    void SetInteractor(CommonInteractorLeaf* value);
    void SetLeftMarginRoot(int marginLevel);
    void SetRightMarginRoot(int marginLevel);

    /// The buttons of inventory and menu.
    void ShowPlayerButtons(bool value);
    /// The buttons of the wands.
    void ShowButtonGroup(bool value);
    /// Slides everything in, or out to make room for a window.
    void ShowWidgets(bool value);
    /// Lets the icon of a card that was taken fly to the inventory button, which it tells on arrival.
    void ShowPickItem(DropItemSlot* slot);
    void ReceivePickItem();

    /// Fade goes to black, appear comes back. The action runs once, when the screen is all black; a later request
    /// replaces it.
    void ShowBlackScreen(EffectState state, Zorvan::Callback<> onFinish = {});
    void OnBlackScreenFinished();
    void ShowWhiteScreen();

    BattleStatePanel* GetBattleStatePanel() const { return battleStatePanel; }
    Joystick* GetJoystick() const { return _joystick; }
    DungeonTitleWidget* GetDungeonTitle() const { return _dungeonTitle; }

protected:
    /// Wires what needs no game: the buttons of the wands, the margins, the curtains and the panels.
    void ConstructParts();
    /// Passes a press or a release of a wand's button on to the hero.
    virtual void PressButton(int buttonId, bool isDown);
    virtual InteractiveButton* GetInteractiveButton() const;
    /// Gives a flying icon the picture of the card that it sets out from.
    virtual void FillPickItem(PickItemSlot& icon, DropItemSlot& slot);

    Ptr<BattleStatePanel> battleStatePanel;
    Ptr<InteractorDescribePanel> interactorDescribePanel;
    Ptr<HeroStatePanel> _heroState;
    /// They hold the input buttons from 0 on, the treasures after the skills; seven at most. Each has a PointerTrigger.
    std::vector<Ptr<SkillButton>> _skillButtons = std::vector<Ptr<SkillButton>>(4),
                                  _treasureButtons = std::vector<Ptr<SkillButton>>(3);
    Ptr<Joystick> _joystick;
    Ptr<Node> _skillButtonLayout;
    /// How far left of their anchors the stick and the buttons stand at the usual margin level.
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
    Ptr<AnimationNotifyOld> blackScreenNotify;
    EffectState blackScreenState = EffectState::none;
    Zorvan::Callback<> blackSceenFinishAction;

    void BindSkillButtons();
};

} // namespace Zorvan::Game

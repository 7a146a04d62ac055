#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "earlier/screens/gacha/GachaDetails.h"
#include "earlier/screens/menus/CultivationTriggerWindow.h"
#include "framework/timers/CoroutineTask.h"
#include "game/screens/Annotation.h"

namespace Zorvan {
class AnyLabel;
class AudioClip;
class Button;
class Font;
} // namespace Zorvan

namespace Zorvan::Game::Earlier {

class EarlierWarePropertyView;
class GachaEffectPlayer;
class GachaHistoryWindow;
class GachaMachine;
class GachaResultListView;
class GachaRollEffectPlayer;
class GachaUpListView;
class GachaUpView;

/// The window of the gacha, where the player spends fate on random prizes. A click on a button pays for the prizes,
/// picks them and saves them at once. The animations afterwards only reveal what was won.
class GachaMachineWindow : public CultivationTriggerWindow {
    ZORVAN_CLASS(GachaMachineWindow, CultivationTriggerWindow)
public:
    /// Plays the animations of the gacha's station at home. Set by GachaEffectPlayer::Init. May be null.
    Ptr<GachaEffectPlayer> gachaPlayer;

    void Init(HomeGameMode* gameMode);
    /// Shows the special prizes of the gacha's current round.
    void InitUpList();
    void Open() override;
    /// Plays the animations that close the window and the gacha's station. Does nothing while the window's panel is
    /// moving or hidden.
    void Close() override;
    /// Hides the window at once, and lets the role leave the station.
    void CloseMachineWindow() { CloseFinished(); }
    /// Redraws how much fate the player has, the prices of prizes, and how many prizes the player may still buy today.
    void RefreshFate();

    /// Buys `count` prizes. If the player has too little fate, or may buy none today, only shows a message.
    void StartRoll(int count);
    void RollOnce() { StartRoll(1); }
    void RollTen() { StartRoll(manyRolls); }
    /// Returns whether the player has enough fate for `count` prizes.
    bool CanRoll(int count) const;
    /// Shows some of the player's own roles and wares as if they were new prizes. Only tests call this function.
    void DebugDropItmes(int count);

    void OpenFateStore();
    void OpenHistoryWindow();
    void ShowInstruction();

    // Called by the lights of a roll and by the list of prizes.
    GachaResultListView& GetResultView() const;
    void ShowResult();
    void ContinueResult(ItemQuality quality);
    void CloseResult();
    void StopRollJob() { _rollTask.Stop(); }

private:
    static constexpr int manyRolls = 10;

    Ptr<Button> _rollOnceButton, _rollTenButton, _buyFateButton, _historyWindowButton, _instructionButton;
    Ptr<AnyLabel> _rollOnceCostText, _rollTenCostText, _fateText, _dailyRollLeftCountText;
    Ptr<GachaUpView> _legendUpView;
    Ptr<GachaUpListView> _epicUpListView;
    Ptr<Node> _resultLayout;
    Ptr<GachaResultListView> _resultListView;
    /// Panels with the details of a prize. The first two are for the special prizes of the current round, and the last
    /// two for the prizes that the player has won.
    Ptr<EarlierWarePropertyView> _itemPropertyView, _skillPropertyView, _dropItemPropertyView, _dropSkillPropertyView;
    Ptr<GachaRollEffectPlayer> _rollEffectPlayer;
    float _rollDuration = 1; ///< Seconds from the start of the animation until its lights spread.
    Ptr<GachaHistoryWindow> _historyWindow;
    std::vector<Ptr<Node>> _effectLayouts; ///< Nodes that are only active while the window is open.
    Ptr<Font> _costTextInvalidFont, originCostTextFont;
    AnnotationCreater _invalidFateAnnotation, _dailyRollLimitAnnotation;
    Ptr<AudioClip> _openSound, _rollSound, _rollFinishSound;
    Ptr<GachaMachine> machine;
    CoroutineTask _rollTask{*this};
    bool isPanelAway = true; ///< True while the window's panel is hidden, or moves out of the screen.

    GachaDetails GetUpDetails() const { return {_itemPropertyView, _skillPropertyView}; }
    GachaDetails GetDropDetails() const { return {_dropItemPropertyView, _dropSkillPropertyView}; }
    void BindButtons();
    void MovePanel(bool away);
};

} // namespace Zorvan::Game::Earlier

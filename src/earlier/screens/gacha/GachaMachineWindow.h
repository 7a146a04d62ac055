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

/// Lets the player spend fate on rolls. Its animator's "Effect" slides the panel away, and backwards brings it in. A
/// roll is paid, made and saved at once; all that follows only reveals it.
class GachaMachineWindow : public CultivationTriggerWindow {
    ZORVAN_CLASS(GachaMachineWindow, CultivationTriggerWindow)
public:
    Ptr<GachaEffectPlayer> gachaPlayer; ///< The station's animation, which enters itself here. May be null.

    void Init(HomeGameMode* gameMode);
    /// Shows the prizes of the present round.
    void InitUpList();
    void Open() override;
    /// Lets the station close it. Does nothing unless the panel is at rest in its place.
    void Close() override;
    /// Hides it, and lets the role leave the station.
    void CloseMachineWindow() { CloseFinished(); }
    void RefreshFate();

    /// Rolls so often, or says why not. Only a day without any roll left forbids it.
    void StartRoll(int count);
    void RollOnce() { StartRoll(1); }
    void RollTen() { StartRoll(manyRolls); }
    bool CanRoll(int count) const;
    /// For trying out the screens: makes up so many prizes from what the player has, and enters them in the history.
    void DebugDropItmes(int count);

    void OpenFateStore();
    void OpenHistoryWindow();
    void ShowInstruction();

    // For the roll's lights and the list of prizes.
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
    /// The details of the round's prizes, and of those that were won.
    Ptr<EarlierWarePropertyView> _itemPropertyView, _skillPropertyView, _dropItemPropertyView, _dropSkillPropertyView;
    Ptr<GachaRollEffectPlayer> _rollEffectPlayer;
    float _rollDuration = 1; ///< Seconds of game time until the lights spread.
    Ptr<GachaHistoryWindow> _historyWindow;
    std::vector<Ptr<Node>> _effectLayouts; ///< Shown while it is open.
    Ptr<Font> _costTextInvalidFont, originCostTextFont;
    AnnotationCreater _invalidFateAnnotation, _dailyRollLimitAnnotation;
    Ptr<AudioClip> _openSound, _rollSound, _rollFinishSound;
    Ptr<GachaMachine> machine;
    CoroutineTask _rollTask{*this};
    bool isPanelAway = true;

    GachaDetails GetUpDetails() const { return {_itemPropertyView, _skillPropertyView}; }
    GachaDetails GetDropDetails() const { return {_dropItemPropertyView, _dropSkillPropertyView}; }
    void BindButtons();
    void MovePanel(bool away);
};

} // namespace Zorvan::Game::Earlier

#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "earlier/screens/gacha/GachaDetails.h"
#include "framework/timers/CoroutineTask.h"
#include "framework/widgets/Widget.h"

namespace Zorvan {
class AnyLabel;
class Button;
} // namespace Zorvan

namespace Zorvan::Game::Earlier {

class EarlierGachaDropSlot;
class GachaMachineWindow;

/// Reveals the prizes that the player has won in the gacha, first one by one, and then all together.
class GachaResultListView : public Widget {
    ZORVAN_CLASS(GachaResultListView, Widget)
public:
    float slotAppearSpeed = 1;

    void Init(GachaMachineWindow& window, const GachaDetails& details);
    /// Sets the prizes to reveal. The next call of Refresh shows the first prize.
    void SetDropItems(std::vector<Ptr<Actor>> items);
    /// Returns the best quality among the prizes, or Rare if no prize is better than that.
    ItemQuality GetMaxQuality() const;
    /// Returns the quality of the prize that is shown at the moment. If all prizes are shown together, returns the best
    /// quality among them.
    ItemQuality GetCurrentQuality() const;
    void ShowSkipButton(bool value);
    void Refresh() override;

    /// Called when the player clicks while a single prize is shown. Shows the next prize. After the last one, shows the
    /// list of all prizes.
    void ProcessResult();
    /// Skips the prizes that would still be shown one by one, and shows the list of all prizes.
    void ExecuteSkip();
    void CloseResult();

private:
    static constexpr int wholeList = -1;

    Ptr<Node> _titleLayout, _closeHint, _continueHint;
    Ptr<AnyLabel> _title;
    Ptr<Button> _skipButton, _resultBackButton, _listBackButton;
    Ptr<EarlierGachaDropSlot> _resultSlot, _slotSource;
    /// The node that contains the list of all prizes, and the parent node of the list's slots.
    Ptr<Node> _resultLayout, _resultList;
    Ptr<GachaMachineWindow> machineWindow;
    GachaDetails prizeDetails;
    std::vector<Ptr<Actor>> dropItemList;
    /// The index of the prize that is shown alone. Has the value wholeList if all prizes are shown together.
    int currentItemIndex = wholeList;
    CoroutineTask showListTask{*this};

    /// Returns the prize that is shown alone. Returns null if all prizes are shown together.
    Actor* GetCurrentItem() const;
    void InitSlot(EarlierGachaDropSlot& slot);
    Routine ShowList();
};

} // namespace Zorvan::Game::Earlier

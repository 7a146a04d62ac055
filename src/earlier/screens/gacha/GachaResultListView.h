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

/// Reveals the prizes of a roll one by one, and then all together with the best first.
class GachaResultListView : public Widget {
    ZORVAN_CLASS(GachaResultListView, Widget)
public:
    float slotAppearSpeed = 1;

    void Init(GachaMachineWindow& window, const GachaDetails& details);
    /// Begins anew with the first of these, at the next Refresh.
    void SetDropItems(std::vector<Ptr<Actor>> items);
    /// Returns the best quality among the prizes, but at least rare.
    ItemQuality GetMaxQuality() const;
    /// Returns the quality of the prize that is shown alone, or else the best.
    ItemQuality GetCurrentQuality() const;
    void ShowSkipButton(bool value);
    void Refresh() override;

    /// Moves on from a single prize: to the next, to the list, or out.
    void ProcessResult();
    /// Moves on to the list.
    void ExecuteSkip();
    void CloseResult();

private:
    static constexpr int wholeList = -1;

    Ptr<Node> _titleLayout, _closeHint, _continueHint;
    Ptr<AnyLabel> _title;
    Ptr<Button> _skipButton, _resultBackButton, _listBackButton;
    Ptr<EarlierGachaDropSlot> _resultSlot, _slotSource;
    Ptr<Node> _resultLayout, _resultList; ///< All of the list, and the parent of its slots.
    Ptr<GachaMachineWindow> machineWindow;
    GachaDetails prizeDetails;
    std::vector<Ptr<Actor>> dropItemList;
    int currentItemIndex = wholeList;
    CoroutineTask showListTask{*this};

    /// Returns the prize that is shown alone, or null.
    Actor* GetCurrentItem() const;
    void InitSlot(EarlierGachaDropSlot& slot);
    Routine ShowList();
};

} // namespace Zorvan::Game::Earlier

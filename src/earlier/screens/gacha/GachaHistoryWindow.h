#pragma once

#include "earlier/Forward.h"
#include "earlier/screens/gacha/GachaDetails.h"
#include "framework/widgets/Widget.h"
#include "framework/widgets/Window.h"

namespace Zorvan {
class AnyLabel;
class Button;
} // namespace Zorvan

namespace Zorvan::Game::Earlier {

class EarlierGachaDropSlot;
class GachaMachine;
struct GachaResult;

/// Shows one prize that the player has won in the gacha, and when the player won it.
class GachaHistorySlot : public Widget {
    ZORVAN_CLASS(GachaHistorySlot, Widget)
public:
    /// Shows a prize. A click on the slot opens the prize's details in one of the given panels.
    void Show(const GachaResult& result, const GachaDetails& details);

private:
    Ptr<EarlierGachaDropSlot> _dropSlot;
    Ptr<AnyLabel> _titleText, _dropTimeText;
    Ptr<Button> _button;
};

/// Lists all prizes that the player has won in the gacha, the newest first.
class GachaHistoryWindow : public Runtime::Window {
    ZORVAN_CLASS(GachaHistoryWindow, Runtime::Window)
public:
    static constexpr int pageItemCount = 5;

    void Init(GachaMachine& machine, const GachaDetails& details);
    /// Opens the window and shows the first page of the history.
    void Open() override;
    void Close() override;
    void Refresh() override;
    /// Returns how many pages the history fills. Returns 0 if the history is empty.
    int GetPageCount() const;
    /// Turns `step` pages forward, or backward if `step` is negative. Does nothing if there is no such page.
    void TurnPage(int step);
    void PrevPage() { TurnPage(-1); }
    void NextPage() { TurnPage(1); }
    void DisplayPage(int page);

private:
    Ptr<Node> _listView;
    Ptr<GachaHistorySlot> _slotSource;
    Ptr<Button> _prevPageButton, _nextPageButton;
    Ptr<AnyLabel> _pageText;
    Ptr<GachaMachine> gachaMachine;
    GachaDetails prizeDetails;
    int currentPage = 0;
};

} // namespace Zorvan::Game::Earlier

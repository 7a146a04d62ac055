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

/// Shows the prize and the date of one past roll.
class GachaHistorySlot : public Widget {
    ZORVAN_CLASS(GachaHistorySlot, Widget)
public:
    /// Shows a result, and lets a click open these details.
    void Show(const GachaResult& result, const GachaDetails& details);

private:
    Ptr<EarlierGachaDropSlot> _dropSlot;
    Ptr<AnyLabel> _titleText, _dropTimeText;
    Ptr<Button> _button;
};

/// Pages through all that the player has rolled, the newest first.
class GachaHistoryWindow : public Runtime::Window {
    ZORVAN_CLASS(GachaHistoryWindow, Runtime::Window)
public:
    static constexpr int pageItemCount = 5;

    void Init(GachaMachine& machine, const GachaDetails& details);
    /// Opens it on its first page.
    void Open() override;
    void Close() override;
    void Refresh() override;
    /// Returns 0 for an empty history.
    int GetPageCount() const;
    /// Does nothing beyond either end.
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

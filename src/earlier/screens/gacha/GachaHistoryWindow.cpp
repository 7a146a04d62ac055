/*
 * Pages through the prizes that GachaMachine keeps in its history, five to a page. The window
 * holds only the page number and reads the results afresh for each redraw. Open and TurnPage set
 * that number and then call Refresh, which updates the buttons and the page text before
 * DisplayPage rebuilds the slots. Init must come first, because the other methods use the machine
 * and the detail panels that it stores.
 */
#include "earlier/screens/gacha/GachaHistoryWindow.h"

#include "earlier/drops/GachaHistory.h"
#include "earlier/drops/GachaMachine.h"
#include "earlier/screens/wares/EarlierGachaDropSlot.h"
#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(GachaHistorySlot) { ZORVAN_REQUIRED(_dropSlot, _titleText, _dropTimeText, _button); }
ZORVAN_DESCRIBE(GachaHistoryWindow) {
    ZORVAN_REQUIRED(_listView, _slotSource, _prevPageButton, _nextPageButton, _pageText);
}

void GachaHistorySlot::Show(const GachaResult& result, const GachaDetails& details) {
    // The ware slot is looked up at the time of the click, so the listener can be added before
    // _dropSlot has shown its prize.
    const auto showDetails = [this, details] { details.Show(_dropSlot->_currentWareSlot.Get()); };
    _button->onClick.AddListener(showDetails);
    _dropSlot->Init();
    _dropSlot->OnClickSlot().AddListener(showDetails);
    _dropSlot->Show(result.dropItem.Get(), false);
    _titleText->SetText(GetPrizeTitle(result.dropItem));
    _dropTimeText->SetText(result.GetDateText());
}

void GachaHistoryWindow::Init(GachaMachine& machine, const GachaDetails& details) {
    Construct();
    gachaMachine = &machine;
    prizeDetails = details;
    _prevPageButton->onClick.AddListener(this, &GachaHistoryWindow::PrevPage);
    _nextPageButton->onClick.AddListener(this, &GachaHistoryWindow::NextPage);
}

void GachaHistoryWindow::Open() {
    Runtime::Window::Open();
    currentPage = 0;
    Refresh();
}

void GachaHistoryWindow::Close() {
    Widgets::PlayClick();
    prizeDetails.Close();
    Runtime::Window::Close();
}

int GachaHistoryWindow::GetPageCount() const {
    // Rounds up, so a partly filled last page counts: 11 results give 15 / 5 = 3 pages, and 0
    // results give 4 / 5 = 0.
    return (static_cast<int>(gachaMachine->history.results.size()) + pageItemCount - 1) / pageItemCount;
}

void GachaHistoryWindow::TurnPage(int step) {
    if (currentPage + step < 0 || currentPage + step >= GetPageCount()) return;
    Widgets::PlayClick();
    currentPage += step;
    Refresh();
}

void GachaHistoryWindow::Refresh() {
    _prevPageButton->isInteractable = currentPage > 0;
    _nextPageButton->isInteractable = currentPage < GetPageCount() - 1;
    // An empty history has 0 pages but still reads "1/1".
    _pageText->SetText(std::to_string(currentPage + 1) + "/" + std::to_string(std::max(GetPageCount(), 1)));
    DisplayPage(currentPage);
}

void GachaHistoryWindow::DisplayPage(int page) {
    Widgets::DestroyChildren(_listView);
    const std::vector<GachaResult>& results = gachaMachine->history.results;
    const auto first = static_cast<std::size_t>(page * pageItemCount);
    // The last page may be short: with 12 results, page 2 starts at 10 and stops at 12 instead of
    // 15.
    for (std::size_t i = first; i < std::min(first + pageItemCount, results.size()); ++i)
        Widgets::AddEntry(_slotSource, _listView).Show(results[i], prizeDetails);
}

} // namespace Zorvan::Game::Earlier

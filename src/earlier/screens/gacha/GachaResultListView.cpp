/*
 * Steps through the prizes of one roll by means of currentItemIndex, which is either a valid index
 * into dropItemList or wholeList. A click or a skip changes the index first and then asks the
 * window for the lights. When these are done, the window calls Refresh, which draws whatever the
 * index now selects. SetDropItems therefore has to run before the lights start.
 */
#include "earlier/screens/gacha/GachaResultListView.h"

#include <algorithm>

#include "earlier/player/Role.h"
#include "earlier/screens/gacha/GachaMachineWindow.h"
#include "earlier/screens/wares/EarlierGachaDropSlot.h"
#include "earlier/wares/Ware.h"
#include "earlier/wares/WareSource.h"
#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(GachaResultListView) {
    ZORVAN_REQUIRED(_titleLayout, _closeHint, _continueHint, _title, _skipButton, _resultBackButton, _listBackButton);
    ZORVAN_REQUIRED(_resultSlot, _slotSource, _resultLayout, _resultList);
}

namespace {

/// Returns the key by which prizes are sorted. The prize with the largest key comes first.
std::pair<ItemQuality, std::string> GetPrizeKey(const Actor* prize) {
    const Component* source = nullptr;
    if (const auto* role = Cast<Role>(prize)) source = role->GetSource();
    if (const auto* ware = Cast<Ware>(prize)) source = ware->source;
    // Quality decides first, and the source's name breaks ties, which puts equal prizes side by
    // side. The order is descending, so of two Epic prizes named "A" and "C", "C" comes first.
    return {GetPrizeQuality(prize), source ? std::string(source->GetNode().name) : ""};
}

} // namespace

void GachaResultListView::Init(GachaMachineWindow& window, const GachaDetails& details) {
    machineWindow = &window;
    prizeDetails = details;
    _resultBackButton->onClick.AddListener(this, &GachaResultListView::ProcessResult);
    _skipButton->onClick.AddListener(this, &GachaResultListView::ExecuteSkip);
    _listBackButton->onClick.AddListener(this, &GachaResultListView::CloseResult);
    InitSlot(*_resultSlot);
    ShowSkipButton(false);
}

void GachaResultListView::InitSlot(EarlierGachaDropSlot& slot) {
    slot.Init();
    // The speed is copied, so a later change of slotAppearSpeed only affects slots that are set up
    // afterwards.
    slot._appearSpeed = slotAppearSpeed;
    slot.OnClickSlot().AddListener([this, &slot] { prizeDetails.Show(slot._currentWareSlot); });
}

void GachaResultListView::SetDropItems(std::vector<Ptr<Actor>> items) {
    dropItemList = std::move(items);
    // An empty roll goes straight to the whole list, since index 0 would not exist.
    currentItemIndex = dropItemList.empty() ? wholeList : 0;
}

Actor* GachaResultListView::GetCurrentItem() const {
    return currentItemIndex == wholeList ? nullptr : dropItemList[static_cast<std::size_t>(currentItemIndex)];
}

ItemQuality GachaResultListView::GetMaxQuality() const {
    ItemQuality best = ItemQuality::Rare;
    for (const Actor* item : dropItemList) best = std::max(best, GetPrizeQuality(item));
    return best;
}

ItemQuality GachaResultListView::GetCurrentQuality() const {
    return currentItemIndex == wholeList ? GetMaxQuality() : GetPrizeQuality(GetCurrentItem());
}

void GachaResultListView::ShowSkipButton(bool value) { Widgets::SetShown(_skipButton, value); }

void GachaResultListView::Refresh() {
    const bool isSingle = currentItemIndex != wholeList, hasMore = dropItemList.size() > 1;
    // The old list may still be adding slots. It must stop before the children are destroyed, or
    // it would go on filling the cleared list.
    showListTask.Stop();
    Widgets::DestroyChildren(_resultList);
    _closeHint->SetActive(isSingle && !hasMore);
    _continueHint->SetActive(isSingle && hasMore);
    ShowSkipButton(isSingle && hasMore);
    _titleLayout->SetActive(isSingle);
    _resultLayout->SetActive(!isSingle);
    Widgets::SetShown(_resultSlot, isSingle);
    Widgets::SetShown(_resultBackButton, isSingle);
    if (isSingle) {
        _title->SetText(GetPrizeTitle(GetCurrentItem()));
        _resultSlot->Show(GetCurrentItem(), false);
    } else {
        showListTask.Start(ShowList());
    }
}

Routine GachaResultListView::ShowList() {
    constexpr float secondsBetweenSlots = 0.08f;
    // Sorts a copy, because currentItemIndex refers to the unsorted order, and because
    // dropItemList may be replaced while this routine waits between slots. Ten slots take about
    // 0.72 seconds from the first to the last.
    std::vector<Ptr<Actor>> items = dropItemList;
    std::ranges::stable_sort(items, std::greater{}, GetPrizeKey);
    for (Actor* item : items) {
        EarlierGachaDropSlot& slot = Widgets::AddEntry(_slotSource, _resultList);
        InitSlot(slot);
        slot.Show(item, true);
        co_await Seconds(secondsBetweenSlots);
    }
}

void GachaResultListView::ProcessResult() {
    if (currentItemIndex == wholeList) return;
    if (dropItemList.size() == 1) {
        CloseResult();
        return;
    }
    // With ten prizes, a click on the last one raises the index from 9 to 10, which becomes
    // wholeList. The index moves first so that the lights get the quality of what comes next.
    if (++currentItemIndex == std::ssize(dropItemList)) currentItemIndex = wholeList;
    machineWindow->ContinueResult(GetCurrentQuality());
}

void GachaResultListView::ExecuteSkip() {
    // A single prize keeps its index and is still shown alone. Only the animation before it is cut
    // short.
    if (dropItemList.size() > 1) currentItemIndex = wholeList;
    ShowSkipButton(false);
    machineWindow->ContinueResult(GetMaxQuality());
}

void GachaResultListView::CloseResult() { machineWindow->CloseResult(); }

} // namespace Zorvan::Game::Earlier

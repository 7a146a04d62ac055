/*
 * Fills a list with slots for received items and reveals them. Show stores the items and builds
 * the slots, which start hidden if slideAnimate is set. When _effectNotify reports that the list
 * has appeared, a routine plays the slots' animations in turn. Init connects these events, so it
 * must run before Show. CloseResult hides the list and, outside the shop, makes its window
 * disappear as well.
 */
#include "game/screens/FinalDropListView.h"

#include "engine/core/Describe.h"
#include "engine/ui/Button.h"
#include "game/dungeon/cards/CardShop.h"
#include "game/dungeon/directors/CardDirector.h"
#include "game/items/descriptions/DescribeContext.h"
#include "game/screens/GachaDropSlot.h"
#include "game/screens/battle/DropItemWindow.h"
#include "game/screens/wares/WarePropertyView.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(FinalDropListView) {
    ZORVAN_REQUIRED(_resultList, _slotSource, _itemPropertyView, _effectNotify);
    ZORVAN_OPTIONAL(slideAnimate, _backButton, _slotAppearSpeed);
    ZORVAN_METHODS(CloseResult);
}

FinalDropListView::FinalDropListView() = default;
FinalDropListView::~FinalDropListView() = default;

void FinalDropListView::Init(DropItemWindow* window) {
    dropItemWindowActor = window;
    if (_backButton) _backButton->onClick.AddListener(this, &FinalDropListView::CloseResult);
    _itemPropertyView->Init();
    _itemPropertyView->Close();
    _effectNotify->action.AddListener(this, &FinalDropListView::OnAppearFinished);
}

void FinalDropListView::Show(const Describes& describes, FProbe* probe) {
    describeProbeListPointer = describes;
    displayProbeContext = probe;
    RefreshRoot();
}

void FinalDropListView::RefreshRoot() {
    ClearSlots();
    for (FCultivateDescribeContext* context : describeProbeListPointer) {
        GachaDropSlot& slot = AddSlot();
        SetItemRoot(slot, context);
        // Hidden slots wait for ExecuteShowList. Without slideAnimate that routine is not started,
        // so the content must be visible at once.
        if (slideAnimate)
            slot.Hide();
        else
            slot.Show();
    }
}

void FinalDropListView::ClearSlots() {
    // Must stop first, because the routine walks through resultSlotList, whose slots are destroyed
    // here.
    showListTask.Stop();
    Widgets::DestroyChildren(_resultList);
    resultSlotList.clear();
}

GachaDropSlot& FinalDropListView::AddSlot() {
    GachaDropSlot& slot = *resultSlotList.emplace_back(&Widgets::AddEntry(_slotSource, _resultList));
    slot.Init();
    slot._appearSpeed = _slotAppearSpeed;
    // Must be set before SetItemRoot, whose refresh passes this mode on to the tiles.
    slot.animationFullMode = true;
    return slot;
}

void FinalDropListView::SetItemRoot(GachaDropSlot& slot, FCultivateDescribeContext* describeContext) {
    slot.SetDescribeContext(describeContext);
    // The listener keeps a reference to the slot. It is stored in that slot's own event, so it
    // does not outlive the slot.
    slot.OnClickSlot().AddListener([this, &slot] { SelectSlotRoot(slot); });
}

void FinalDropListView::SelectSlotRoot(GachaDropSlot& slot) {
    _itemPropertyView->Open();
    _itemPropertyView->ShowRoot(slot._currentWareSlot);
}

void FinalDropListView::OnAppearFinished() {
    if (slideAnimate) showListTask.Start(ExecuteShowList());
}

Routine FinalDropListView::ExecuteShowList() {
    constexpr float SecondsBetweenSlots = 0.08f;
    for (std::size_t i = 0; i < resultSlotList.size(); ++i) {
        resultSlotList[i]->PlayAnimation(true);
        // Does not wait for the slot's animation to end, so animations can overlap. The fifth slot
        // starts after four waits, about 0.32 seconds after the first.
        co_await Seconds(SecondsBetweenSlots);
    }
}

void FinalDropListView::CloseResult() {
    Widgets::PlayClick();
    _itemPropertyView->Close();
    GetNode().SetActive(false);
    const CardDirectorLeaf* director = CardDirectorLeaf::Get();
    const bool isFromShop = director && displayProbeContext.Get() == director->GetShop()->GetLeafContext();
    if (isFromShop || !dropItemWindowActor) return;
    dropItemWindowActor->Disappear();
    onClose.Invoke();
}

} // namespace Zorvan::Game

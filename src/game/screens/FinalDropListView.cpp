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
    _effectNotify->GetAction().AddListener(this, &FinalDropListView::OnAppearFinished);
}

void FinalDropListView::Show(const Describes& describes, FProbe* probe) {
    describeProbeListPointer = describes;
    displayProbeContext = probe;
    RefreshRoot();
}

void FinalDropListView::RefreshRoot() {
    showListTask.Stop();
    Widgets::DestroyChildren(_resultList);
    resultSlotList.clear();
    for (FCultivateDescribeContext* context : describeProbeListPointer) {
        GachaDropSlot& slot = Widgets::AddEntry(_slotSource, _resultList);
        SetItemRoot(slot, context);
        slideAnimate ? slot.Hide() : slot.Show();
        resultSlotList.push_back(&slot);
    }
}

void FinalDropListView::SetItemRoot(GachaDropSlot& slot, FCultivateDescribeContext* describeContext) {
    slot.Init();
    slot.SetAppearSpeed(_slotAppearSpeed);
    slot.SetFullMode(true);
    slot.SetDescribeContext(describeContext);
    slot.OnClickSlot().AddListener([this, &slot] { SelectSlotRoot(slot); });
}

void FinalDropListView::SelectSlotRoot(GachaDropSlot& slot) {
    _itemPropertyView->Open();
    _itemPropertyView->ShowRoot(slot.GetWareSlot());
}

void FinalDropListView::OnAppearFinished() {
    if (slideAnimate) showListTask.Start(ExecuteShowList());
}

Routine FinalDropListView::ExecuteShowList() {
    constexpr float SecondsBetweenSlots = 0.08f;
    for (std::size_t i = 0; i < resultSlotList.size(); ++i) {
        resultSlotList[i]->PlayAnimation(true);
        co_await Seconds(SecondsBetweenSlots);
    }
}

void FinalDropListView::CloseResult() {
    _itemPropertyView->Close();
    GetNode().SetActive(false);
    const CardDirectorLeaf* director = CardDirectorLeaf::Get();
    const bool isFromShop = director && displayProbeContext.Get() == director->GetShop()->GetLeafContext();
    if (isFromShop || !dropItemWindowActor) return;
    dropItemWindowActor->Disappear();
    onClose.Invoke();
}

} // namespace Zorvan::Game

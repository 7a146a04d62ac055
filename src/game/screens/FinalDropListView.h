#pragma once

#include <vector>

#include "framework/animation/AnimationNotifyOld.h"
#include "framework/timers/CoroutineTask.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game {

class DropItemWindow;
class FCultivateDescribeContext;
class GachaDropSlot;
class WarePropertyView;

/// Shows what the player has just received, one thing after the other; a click on one opens its details. Its owner
/// activates it before Show.
class FinalDropListView : public Widget {
    ZORVAN_CLASS(FinalDropListView, Widget)
public:
    using Describes = std::vector<Ref<FCultivateDescribeContext>>;

    FinalDropListView();
    ~FinalDropListView() override;

    /// Once. Closing the list also closes the window, when there is one.
    void Init(DropItemWindow* window = nullptr);
    /// The probe tells whether the things come from the shop.
    void Show(const Describes& describes, FProbe* probe);
    void RefreshRoot();
    void SetItemRoot(GachaDropSlot& slot, FCultivateDescribeContext* describeContext);
    void SelectSlotRoot(GachaDropSlot& slot);
    void OnAppearFinished();
    Routine ExecuteShowList();
    void CloseResult();

    Ptr<WarePropertyView> _itemPropertyView;
    /// Raised when it has closed its window.
    VoidEvent& OnClose() { return onClose; }

    /// Whether the slots are revealed one by one, or are there at once.
    bool slideAnimate = true;

protected:
    void ClearSlots();
    /// Adds a slot that is ready to be given its item.
    GachaDropSlot& AddSlot();

private:
    Describes describeProbeListPointer;
    Ref<FProbe> displayProbeContext;
    Ptr<Node> _resultList;
    Ptr<Button> _backButton;
    Ptr<GachaDropSlot> _slotSource;
    /// Its Notify says that the view has appeared.
    Ptr<AnimationNotifyOld> _effectNotify;
    VoidEvent onClose;
    Ptr<DropItemWindow> dropItemWindowActor;
    float _slotAppearSpeed = 0.25f;
    std::vector<Ptr<GachaDropSlot>> resultSlotList;
    CoroutineTask showListTask{*this};
};

} // namespace Zorvan::Game

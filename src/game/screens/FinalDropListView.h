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

/// Reveals one after the other what the player has just received. A click on a thing opens its details. The owner
/// activates the list before it calls Show.
class FinalDropListView : public Widget {
    ZORVAN_CLASS(FinalDropListView, Widget)
public:
    using Describes = std::vector<Ref<FCultivateDescribeContext>>;

    Ptr<WarePropertyView> _itemPropertyView;
    bool slideAnimate = true; ///< False to show all things at once.

    FinalDropListView();
    ~FinalDropListView() override;

    /// The owner calls this once. With a window, closing the list also ends the window's offer.
    void Init(DropItemWindow* window = nullptr);
    /// The probe is that of the shop if the things were bought there.
    void Show(const Describes& describes, FProbe* probe);
    void RefreshRoot();
    void SetItemRoot(GachaDropSlot& slot, FCultivateDescribeContext* describeContext);
    void SelectSlotRoot(GachaDropSlot& slot);
    void OnAppearFinished();
    Routine ExecuteShowList();
    void CloseResult();

    /// Returns the event that is raised when closing the list has also ended the window's offer.
    VoidEvent& OnClose() { return onClose; }

protected:
    void ClearSlots();
    /// Adds an empty slot that listens to clicks.
    GachaDropSlot& AddSlot();

private:
    Describes describeProbeListPointer;
    Ref<FProbe> displayProbeContext;
    Ptr<Node> _resultList;
    Ptr<Button> _backButton;
    Ptr<GachaDropSlot> _slotSource;
    Ptr<AnimationNotifyOld> _effectNotify; ///< Calls Notify when the list has appeared.
    VoidEvent onClose;
    Ptr<DropItemWindow> dropItemWindowActor;
    float _slotAppearSpeed = 0.25f;
    std::vector<Ptr<GachaDropSlot>> resultSlotList;
    CoroutineTask showListTask{*this};
};

} // namespace Zorvan::Game

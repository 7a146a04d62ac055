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

/// Shows the items that the player has just received, one after another. A click on an item opens its details. The
/// owner must activate the list's node before it calls Show.
class FinalDropListView : public Widget {
    ZORVAN_CLASS(FinalDropListView, Widget)
public:
    using Describes = std::vector<Ref<FCultivateDescribeContext>>;

    Ptr<WarePropertyView> _itemPropertyView;
    bool slideAnimate = true; ///< If false, all items are shown at once.

    FinalDropListView();
    ~FinalDropListView() override;

    /// The owner must call this once. If the list is part of a DropItemWindow, the owner must pass that window. Closing
    /// the list then also closes the window, except after a purchase in the shop.
    void Init(DropItemWindow* window = nullptr);
    /// Shows the items. After a purchase in the dungeon's shop, `probe` must be the shop's GetLeafContext. The shop
    /// then stays open when the list is closed.
    void Show(const Describes& describes, FProbe* probe);
    void RefreshRoot();
    void SetItemRoot(GachaDropSlot& slot, FCultivateDescribeContext* describeContext);
    void SelectSlotRoot(GachaDropSlot& slot);
    void OnAppearFinished();
    Routine ExecuteShowList();
    void CloseResult();

    /// Returns the event that is raised when the list and its window (see Init) close together. The event is not
    /// raised if only the list closes.
    VoidEvent& OnClose() { return onClose; }

protected:
    void ClearSlots();
    /// Adds a slot to the list. SetItemRoot then gives it an item.
    GachaDropSlot& AddSlot();

private:
    Describes describeProbeListPointer;
    Ref<FProbe> displayProbeContext;
    Ptr<Node> _resultList;
    Ptr<Button> _backButton;
    Ptr<GachaDropSlot> _slotSource;
    Ptr<AnimationNotifyOld> _effectNotify; ///< Receives an event from the list's animation when the list has appeared.
    VoidEvent onClose;
    Ptr<DropItemWindow> dropItemWindowActor;
    float _slotAppearSpeed = 0.25f;
    std::vector<Ptr<GachaDropSlot>> resultSlotList;
    CoroutineTask showListTask{*this};
};

} // namespace Zorvan::Game

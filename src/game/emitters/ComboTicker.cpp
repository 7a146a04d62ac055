/*
 * Moves a wand through its combo with two indices: the clip of the current swing and the clip of
 * the next one. ReplayAnimation advances them, a delayed task sets the next one back to 0, and the
 * start of an animation cancels that task.
 */
#include "game/emitters/ComboTicker.h"

#include "framework/timers/ComponentExtension.h"
#include "game/items/wands/BattleWand.h"

namespace Zorvan::Game {

void ComboAnimateTickerLeaf::RefreshAnimation(FProbe* probe) {
    // Falls back to the first clip if the list has become shorter than the stored index.
    currentAnimationIndex = nextAnimationIndex < std::ssize(comboAnimationList) ? nextAnimationIndex : 0;
    if (!comboAnimationList.empty()) SetAnimation(comboAnimationList[static_cast<std::size_t>(currentAnimationIndex)]);
    if (auto* wand = Cast<BattleWandBranch>(GetObject())) wand->RefreshPoseSpeed();
    AnimateTickerNativeLeaf::RefreshAnimation(probe);
}

void ComboAnimateTickerLeaf::PlayAnimation(FProbe* probe) {
    MarkRateDirty(); // another wand may have changed the speed of the animator
    AnimateTickerNativeLeaf::PlayAnimation(probe);
}

void ComboAnimateTickerLeaf::ReplayAnimation(FProbe* probe) {
    RefreshAnimation(probe);
    // With 3 clips, index 2 is followed by (2 + 1) % 3 = 0. The minimum of 1 prevents a division
    // by zero for an empty list.
    nextAnimationIndex = (currentAnimationIndex + 1) % std::max(static_cast<int>(comboAnimationList.size()), 1);
    AnimateTickerNativeLeaf::ReplayAnimation(probe);
}

void ComboAnimateTickerLeaf::AnimateStarted(FProbe* probe) {
    AnimateTickerNativeLeaf::AnimateStarted(probe);
    comboResetTask.Stop();
}

void ComboAnimateTickerLeaf::AnimateFinished(FProbe* probe) {
    AnimateTickerNativeLeaf::AnimateFinished(probe);
    BeginRest();
}

void ComboAnimateTickerLeaf::AnimateStopped(FProbe* probe) {
    if (IsIdling()) BeginRest();
    AnimateTickerNativeLeaf::AnimateStopped(probe);
}

void ComboAnimateTickerLeaf::BeginRest() {
    // Stops the earlier task so that it cannot reset the combo too soon.
    comboResetTask.Stop();
    comboResetTask = ComponentExtension::Invoke(
        *GetObject(), [this] { nextAnimationIndex = 0; }, comboResetDurationValue);
}

} // namespace Zorvan::Game

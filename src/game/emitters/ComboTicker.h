#pragma once

#include "tree/ticker/AnimateTicker.h"

namespace Zorvan::Game {

/// Plays the poses of a hero's wand. Each swing plays the next clip of the combo. After the last clip, or after a
/// pause, the combo starts again with the first clip. If there are no clips, every swing plays the animator's own
/// animation.
class ComboAnimateTickerLeaf : public AnimateTickerNativeLeaf {
    ZORVAN_CLASS(ComboAnimateTickerLeaf, AnimateTickerNativeLeaf)
public:
    std::vector<Ptr<AnimationClip>> comboAnimationList;
    /// After a pause of this many seconds, the combo starts again with its first clip.
    float comboResetDurationValue = 0.5f;

    void RefreshAnimation(FProbe* probe) override;
    void PlayAnimation(FProbe* probe) override;
    void ReplayAnimation(FProbe* probe) override;
    void AnimateStarted(FProbe* probe) override;
    void AnimateFinished(FProbe* probe) override;
    /// If the swing was interrupted, begins the pause after which the combo starts again. After a complete swing,
    /// AnimateFinished has already begun this pause.
    void AnimateStopped(FProbe* probe) override;

    /// Returns the position of the current swing in the combo, counted from 0.
    int GetAnimationIndex() const { return currentAnimationIndex; }

private:
    int currentAnimationIndex = 0, nextAnimationIndex = 0;
    RoutineHandle comboResetTask;

    void BeginRest();
};

} // namespace Zorvan::Game

#pragma once

#include "tree/ticker/AnimateTicker.h"

namespace Zorvan::Game {

/// Plays the poses of a hero's wand, a different one for each swing. It goes through the clips of the combo in turn,
/// and begins again with the first after the last clip or after a rest. A wand without clips plays the animator's own
/// animation, which always counts as step 0.
class ComboAnimateTickerLeaf : public AnimateTickerNativeLeaf {
    ZORVAN_CLASS(ComboAnimateTickerLeaf, AnimateTickerNativeLeaf)
public:
    std::vector<Ptr<AnimationClip>> comboAnimationList;
    /// Seconds of rest after which the combo begins anew.
    float comboResetDurationValue = 0.5f;

    void RefreshAnimation(FProbe* probe) override;
    void PlayAnimation(FProbe* probe) override;
    void ReplayAnimation(FProbe* probe) override;
    void AnimateStarted(FProbe* probe) override;
    void AnimateFinished(FProbe* probe) override;
    /// Begins the rest also after a swing that was broken off, and so never finished.
    void AnimateStopped(FProbe* probe) override;

    /// Returns the step of the current swing, counted from 0.
    int GetAnimationIndex() const { return currentAnimationIndex; }

private:
    int currentAnimationIndex = 0, nextAnimationIndex = 0;
    RoutineHandle comboResetTask;

    void BeginRest();
};

} // namespace Zorvan::Game

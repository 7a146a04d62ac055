#pragma once

#include "tree/ticker/AnimateTicker.h"

namespace Zorvan::Game {

/// The pose of a hero's wand. Swing after swing walks through its clips and round again; after a rest it begins with
/// the first. Without clips it plays what the animator has, always as step 0.
class ComboAnimateTickerLeaf : public AnimateTickerNativeLeaf {
    ZORVAN_CLASS(ComboAnimateTickerLeaf, AnimateTickerNativeLeaf)
public:
    void RefreshAnimation(FProbe* probe) override;
    void PlayAnimation(FProbe* probe) override;
    void ReplayAnimation(FProbe* probe) override;
    void AnimateStarted(FProbe* probe) override;
    void AnimateFinished(FProbe* probe) override;
    /// A swing that its clip has stopped was never finished, and begins the rest too.
    void AnimateStopped(FProbe* probe) override;

    std::vector<Ptr<AnimationClip>> comboAnimationList;
    /// Seconds of rest after which the combo is over.
    float comboResetDurationValue = 0.5f;
    /// The step of the swing that plays.
    int GetAnimationIndex() const { return currentAnimationIndex; }

private:
    int currentAnimationIndex = 0, nextAnimationIndex = 0;
    RoutineHandle comboResetTask;

    void BeginRest();
};

/// A pose that is played once: the end of its clip finishes it instead of playing it again.
class SingleAnimateTickerLeaf : public AnimateTickerNativeLeaf {
    ZORVAN_CLASS(SingleAnimateTickerLeaf, AnimateTickerNativeLeaf)
public:
    void Finish(FProbe* probe) override;
};

} // namespace Zorvan::Game

#pragma once

#include "engine/animation/HashName.h"
#include "tree/model/AnimationNotify.h"
#include "tree/spell/TimeAffector.h"

namespace Zorvan {
class AnimationClip;
}

namespace Zorvan::Game {

class AnimatorLeaf;

/// A name of an animator's parameter or state, as the number that the animator knows it by.
struct AnimatorName {
    int hash = 0; ///< Animators read 0 as the state that plays now.

    /// Sets the number from the name. An empty name has the number 0.
    void Set(const std::string& name) { hash = name.empty() ? 0 : HashName(name); }
};

/// An affector whose clock is an animation: playing it raises a switch of the animator and replays a state, and the
/// calls of the clip start it, tick it, finish it and stop it. Wand poses and attacks run on it.
class AnimateTickerLeaf : public AffectorLeaf, public ITickPlayable {
    ZORVAN_CLASS(AnimateTickerLeaf, AffectorLeaf)
public:
    AnimatorName parameter;     ///< The switch that is on while the ticker plays.
    AnimatorName rateParameter; ///< The number of the animator that gets the rate.
    AnimatorName state;         ///< The state that is replayed.
    float rateScaleValue = 1;
    std::string animationNameString; ///< The clip of the controller that the animation replaces.
    FProcedure* onTick = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Play(FProbe* probe) override;
    void Start(FProbe* probe) override { AnimateStarted(probe); }
    void Pause(FProbe* probe) override;
    void Resume(FProbe* probe) override;
    void Finish(FProbe* probe) override;
    void Stop(FProbe* probe) override;
    void Tick(FProbe* probe) override { ExecuteTick(probe); }
    virtual void AnimateStarted(FProbe* probe) { Started(probe); }
    virtual void AnimateFinished(FProbe* probe) { Finished(probe); }
    virtual void AnimateStopped(FProbe* probe);
    virtual void PlayAnimation(FProbe* probe);
    virtual void StopAnimation(FProbe* probe);
    virtual void ReplayAnimation(FProbe* probe);
    /// Gives the animator the clip and the rate when they have changed.
    virtual void RefreshAnimation(FProbe* probe);

    /// Listens to an animation for every life of its object. Without a notify only the animator is kept.
    void BindExecutor(AnimatorLeaf* animator, AnimationNotify* notify);
    /// Listens to an animation for this life of its object. Without a notify only the animator is kept.
    void SetExecutor(AnimatorLeaf* animator, AnimationNotify* notify);
    void ExecuteTick(FProbe* probe) { PerformProcedure(onTick, probe); }

    void SetRate(float value);
    void MarkRateDirty() { rateDirtyFlag = true; }
    /// Sets the clip that is played in place of the controller's own.
    void SetAnimation(AnimationClip* value);
    /// Returns the seconds that the animation takes: the length that was set, or else that of the clip.
    float GetAnimationLength() const;
    void SetAnimationLength(float value) { animationLength = value; }
    float GetAnimateSpeed() const;
    void SetAnimateSpeed(float value);

protected:
    /// Returns true if a call of the animation does not concern this ticker. All tickers of a body hear the end of each
    /// pose. It does not concern one that rests, nor one that this very call has set going, as the end of a pose does
    /// with the wand that waits.
    bool IsMeantForAnother(FProbe* probe) const;

private:
    Ptr<AnimationClip> animationSource;
    float rateValue = 1;
    bool rateDirtyFlag = false;
    float animationLength = 0;
    AnimatorLeaf* animatorPtr = nullptr;
    unsigned beginningCall = 0; ///< The call of the animation during which the ticker was played, or 0.

    static unsigned GetCallNumber(FProbe* probe);
};
/// An animated ticker with hooks of its own.
class AnimateTickerNativeLeaf : public AnimateTickerLeaf {
    ZORVAN_CLASS(AnimateTickerNativeLeaf, AnimateTickerLeaf)

protected:
    void SetUp() override;
};

/// An animated ticker on an object. It hands the authored names and the clip to its leaf.
class AnimateTickerBranch : public AffectorBranch {
    ZORVAN_CLASS(AnimateTickerBranch, AffectorBranch)
public:
    void Edit() override;
    void Construct() override;
    AnimateTickerLeaf* GetLeaf() const { return LeafAs<AnimateTickerLeaf>(); }

private:
    std::string parameterName, rateName;
    float rateScale = 1;
    std::string stateName;
    Ptr<AnimationClip> animationClip;
    std::string animationName;
    FProcedure* tickProcedure = New<FProcedure>();
};
/// An animated ticker on an object, with a leaf of its own whose hooks content fills.
class AnimateTickerConcreteBranch : public AuthoredAffector<AnimateTickerBranch, AnimateTickerLeaf> {
    ZORVAN_CLASS(AnimateTickerConcreteBranch, AuthoredAffector<AnimateTickerBranch, AnimateTickerLeaf>)
};

} // namespace Zorvan::Game

#pragma once

#include "engine/animation/HashName.h"
#include "tree/model/AnimationNotify.h"
#include "tree/spell/TimeAffector.h"

namespace Zorvan {
class AnimationClip;
}

namespace Zorvan::Game {

class AnimatorLeaf;

/// The name of an animator's parameter or state, stored as a hash.
struct AnimatorName {
    int hash = 0; ///< The hash of the name. For a state, 0 means the one that is playing now.

    /// Sets the hash from the name. An empty name gives 0.
    void Set(const std::string& name) { hash = name.empty() ? 0 : HashName(name); }
};

/// An affector that is controlled by an animation. Play sets a parameter of the animator to true and plays a state from
/// its beginning. The animation clip contains calls that then start, tick, finish and stop the affector. Wand poses and
/// attacks use this class.
class AnimateTickerLeaf : public AffectorLeaf, public ITickPlayable {
    ZORVAN_CLASS(AnimateTickerLeaf, AffectorLeaf)
public:
    AnimatorName parameter;     ///< The animator's parameter that is true while the ticker plays.
    AnimatorName rateParameter; ///< The animator's parameter for the playback speed.
    AnimatorName state;         ///< The animator's state that Play replays.
    float rateScaleValue = 1;
    std::string animationNameString; ///< The name of the clip that the ticker's own clip replaces.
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
    /// Passes the clip to the animator, and also the playback rate if it has changed.
    virtual void RefreshAnimation(FProbe* probe);

    /// Connects the ticker to an animation. The connection remains when the pooled object is reused. If `notify` is
    /// null, only the animator is stored.
    void BindExecutor(AnimatorLeaf* animator, AnimationNotify* notify);
    /// Connects the ticker to an animation. The connection ends when the pooled object is reused. If `notify` is null,
    /// only the animator is stored.
    void SetExecutor(AnimatorLeaf* animator, AnimationNotify* notify);
    void ExecuteTick(FProbe* probe) { PerformProcedure(onTick, probe); }

    void SetRate(float value);
    void MarkRateDirty() { rateDirtyFlag = true; }
    /// Sets the clip that is played instead of the clip called `animationNameString`.
    void SetAnimation(AnimationClip* value);
    /// Returns the length that was set for the animation, in seconds. If none was set, returns the length of the clip.
    float GetAnimationLength() const;
    void SetAnimationLength(float value) { animationLength = value; }
    float GetAnimateSpeed() const;
    void SetAnimateSpeed(float value);

protected:
    /// Returns true if this ticker must ignore a call from the animation. Each call goes to all tickers of a body. A
    /// ticker that is not playing ignores the call, and so does a ticker that was started by this call.
    bool IsMeantForAnother(FProbe* probe) const;

private:
    Ptr<AnimationClip> animationSource;
    float rateValue = 1;
    bool rateDirtyFlag = false;
    float animationLength = 0;
    AnimatorLeaf* animatorPtr = nullptr;
    unsigned beginningCall = 0; ///< Identifies the animation call during which the ticker was played, or 0.

    static unsigned GetCallNumber(FProbe* probe);
};
/// An AnimateTickerLeaf that creates its own hooks.
class AnimateTickerNativeLeaf : public AnimateTickerLeaf {
    ZORVAN_CLASS(AnimateTickerNativeLeaf, AnimateTickerLeaf)

protected:
    void SetUp() override;
};

/// A component for an AnimateTickerLeaf. Content sets the clip and the names of the animator's parameters and states.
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
/// An AnimateTickerBranch that creates its own leaf. Content sets what the leaf's hooks play.
class AnimateTickerConcreteBranch : public AuthoredAffector<AnimateTickerBranch, AnimateTickerLeaf> {
    ZORVAN_CLASS(AnimateTickerConcreteBranch, AuthoredAffector<AnimateTickerBranch, AnimateTickerLeaf>)
};

} // namespace Zorvan::Game

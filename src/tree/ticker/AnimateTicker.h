#pragma once

#include "engine/animation/HashName.h"
#include "tree/model/AnimationNotify.h"
#include "tree/spell/TimeAffector.h"

namespace Zorvan {
class AnimationClip;
}

namespace Zorvan::Game {

class AnimatorLeaf;

/// A name that an animator knows, with its number.
class AnimatorName {
public:
    const std::string& GetName() const { return name; }
    int hash = 0;
    /// No name has the number 0, which animators read as the state that plays now.
    void Set(const std::string& value) {
        name = value;
        hash = value.empty() ? 0 : HashName(value);
    }

private:
    std::string name;
};

/// An affector whose clock is an animation: playing it raises a switch of the animator and replays a state, and the
/// calls of the clip start it, tick it, finish it and stop it. Wand poses and attacks run on it.
class AnimateTickerLeaf : public AffectorLeaf, public ITickPlayable {
    ZORVAN_CLASS(AnimateTickerLeaf, AffectorLeaf)
public:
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

    /// Signs up with an animation for every life of its object, or for this one.
    void BindExecutor(AnimatorLeaf* animator, AnimationNotify* notify);
    void SetExecutor(AnimatorLeaf* animator, AnimationNotify* notify);
    void ExecuteTick(FProbe* probe) { PerformProcedure(tickProcedurePointer, probe); }
    FProcedure* OnTick() const { return tickProcedurePointer; }
    void BindTickProcedure(FProcedure* value) { tickProcedurePointer = value; }

    /// The switch that is on while it plays, the number that gets the rate, and the state that is replayed.
    AnimatorName& GetParameter() { return parameter; }
    AnimatorName& GetRateParameter() { return rateParameter; }
    AnimatorName& GetState() { return state; }
    float rateScaleValue = 1;
    void SetRate(float value);
    void MarkRateDirty() { rateDirtyFlag = true; }
    AnimationClip* GetAnimation() const;
    void SetAnimation(AnimationClip* value);
    /// The clip of the controller that the animation replaces.
    std::string animationNameString;
    float GetAnimationLength() const;
    void SetAnimationLength(float value) { animationLength = value; }
    float GetAnimateSpeed() const;
    void SetAnimateSpeed(float value);

private:
    AnimatorName parameter, rateParameter, state;
    Ptr<AnimationClip> animationSource;
    float rateValue = 1;
    bool rateDirtyFlag = false;
    float animationLength = 0;
    AnimatorLeaf* animatorPtr = nullptr;
    FProcedure* tickProcedurePointer = nullptr;
    /// The call of the animation during which it was played, if any.
    unsigned beginningCall = 0;

    static unsigned GetCallNumber(FProbe* probe);
    /// All tickers of a body hear the end of each pose. It does not concern one that rests, nor one that this very call
    /// has set going, as the end of a pose does with the wand that waits.
    bool IsMeantForAnother(FProbe* probe) const;
};

/// The same with hooks of its own.
class AnimateTickerNativeLeaf : public AnimateTickerLeaf {
    ZORVAN_CLASS(AnimateTickerNativeLeaf, AnimateTickerLeaf)

protected:
    void SetUp() override;
};

/// What both branches say about a ticker.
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
class AnimateTickerConcreteBranch : public AuthoredAffector<AnimateTickerBranch, AnimateTickerLeaf> {
    ZORVAN_CLASS(AnimateTickerConcreteBranch, AuthoredAffector<AnimateTickerBranch, AnimateTickerLeaf>)
};

} // namespace Zorvan::Game

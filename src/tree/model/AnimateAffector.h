#pragma once

#include "tree/spell/TimeAffector.h"

namespace Zorvan {
class AnimationClip;
}

namespace Zorvan::Game {

class AnimationNotify;
class AnimatorLeaf;

/// An affector that follows an animation. The animation clip contains calls that play, start, finish and stop the
/// affector.
class AnimateAffectorLeaf : public AffectorLeaf {
    ZORVAN_CLASS(AnimateAffectorLeaf, AffectorLeaf)
public:
    /// Connects the affector to an animation for all lives of a pooled object. If `notify` is null, only the animator
    /// is stored.
    void BindExecutor(AnimatorLeaf* animator, AnimationNotify* notify);
    /// Connects the affector to an animation until the object's current life ends. If `notify` is null, only the
    /// animator is stored.
    void SetExecutor(AnimatorLeaf* animator, AnimationNotify* notify);
    AnimatorLeaf* GetAnimator() const { return animatorPointer; }

private:
    AnimatorLeaf* animatorPointer = nullptr;
};

/// An AnimateAffectorLeaf whose hooks are not set by content. It creates them itself, so that other code can listen to
/// them.
class AnimateAffectorNativeLeaf : public AnimateAffectorLeaf {
    ZORVAN_CLASS(AnimateAffectorNativeLeaf, AnimateAffectorLeaf)
protected:
    void SetUp() override;
};

/// A component for an affector that follows the animation of its object.
class AnimateAffectorBranch : public AffectorBranch {
    ZORVAN_CLASS(AnimateAffectorBranch, AffectorBranch)
public:
    AnimateAffectorLeaf* GetLeaf() const { return LeafAs<AnimateAffectorLeaf>(); }
    /// Returns true if the clip has an event exactly at its end. All objects share the clip, so another one may have
    /// called AddStopNotify already.
    static bool HasStopNotify(const AnimationClip& clip);
    /// Adds a call to the end of the clip. The call stops all affectors that play together with the clip.
    static void AddStopNotify(AnimationClip& clip);
};
/// An AnimateAffectorBranch that creates its own leaf. Content sets what the leaf's hooks play.
class AnimateAffectorConcreteBranch : public AuthoredAffector<AnimateAffectorBranch, AnimateAffectorLeaf> {
    ZORVAN_CLASS(AnimateAffectorConcreteBranch, AuthoredAffector<AnimateAffectorBranch, AnimateAffectorLeaf>)
};

} // namespace Zorvan::Game

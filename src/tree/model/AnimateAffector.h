#pragma once

#include "tree/spell/TimeAffector.h"

namespace Zorvan {
class AnimationClip;
}

namespace Zorvan::Game {

class AnimationNotify;
class AnimatorLeaf;

/// Follows an animation: the calls of the clip play, start, finish and stop it.
class AnimateAffectorLeaf : public AffectorLeaf {
    ZORVAN_CLASS(AnimateAffectorLeaf, AffectorLeaf)
public:
    /// Signs up with an animation for every life of its object, or for this one.
    void BindExecutor(AnimatorLeaf* animator, AnimationNotify* notify);
    void SetExecutor(AnimatorLeaf* animator, AnimationNotify* notify);
    AnimatorLeaf* GetAnimator() const { return animatorPointer; }

private:
    AnimatorLeaf* animatorPointer = nullptr;
};

/// The same with hooks of its own, for code that listens to them.
class AnimateAffectorNativeLeaf : public AnimateAffectorLeaf {
    ZORVAN_CLASS(AnimateAffectorNativeLeaf, AnimateAffectorLeaf)
protected:
    void SetUp() override;
};

/// An affector on an object that follows the object's animation.
class AnimateAffectorBranch : public AffectorBranch {
    ZORVAN_CLASS(AnimateAffectorBranch, AffectorBranch)
public:
    AnimateAffectorLeaf* GetLeaf() const { return LeafAs<AnimateAffectorLeaf>(); }
    /// Whether a clip makes a call exactly at its end, and a way to add one that stops whatever follows the clip.
    static bool HasStopNotify(const AnimationClip& clip);
    static void AddStopNotify(AnimationClip& clip);
};
class AnimateAffectorConcreteBranch : public AuthoredAffector<AnimateAffectorBranch, AnimateAffectorLeaf> {
    ZORVAN_CLASS(AnimateAffectorConcreteBranch, AuthoredAffector<AnimateAffectorBranch, AnimateAffectorLeaf>)
};

} // namespace Zorvan::Game

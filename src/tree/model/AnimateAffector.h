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
    /// Listens to an animation for every life of its object. Without a notify only the animator is kept.
    void BindExecutor(AnimatorLeaf* animator, AnimationNotify* notify);
    /// Listens to an animation for this life of its object. Without a notify only the animator is kept.
    void SetExecutor(AnimatorLeaf* animator, AnimationNotify* notify);
    AnimatorLeaf* GetAnimator() const { return animatorPointer; }

private:
    AnimatorLeaf* animatorPointer = nullptr;
};

/// An affector that follows an animation and has hooks of its own, for code that listens to them.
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
    /// Returns true if a clip makes a call exactly at its end.
    static bool HasStopNotify(const AnimationClip& clip);
    /// Adds a call at the end of a clip that stops whatever follows the clip.
    static void AddStopNotify(AnimationClip& clip);
};
/// An affector on an object that follows the object's animation, with a leaf of its own whose hooks content fills.
class AnimateAffectorConcreteBranch : public AuthoredAffector<AnimateAffectorBranch, AnimateAffectorLeaf> {
    ZORVAN_CLASS(AnimateAffectorConcreteBranch, AuthoredAffector<AnimateAffectorBranch, AnimateAffectorLeaf>)
};

} // namespace Zorvan::Game

#pragma once

#include <vector>

#include "earlier/effects/EffectPlayer.h"
#include "framework/actors/Actor.h"
#include "framework/basics/RandRange.h"

namespace Zorvan {
class Animator;
}

namespace Zorvan::Game::Earlier {

/// Moves a tree in the wind: it passes the wind's force to the tree's animator as the parameter "windForce".
class FoliageTreeAnimationEffect : public EffectPlayer {
    ZORVAN_CLASS(FoliageTreeAnimationEffect, EffectPlayer)
public:
    /// Only tests call this.
    float GetWindForce() const { return _windForce; }
    void SetWindForce(float value);

private:
    Ptr<Animator> _treeAnimator;
    float _windForce = 0;
};

/// Blows through trees in gusts, with a calm after each gust.
class WindArea : public Actor {
    ZORVAN_CLASS(WindArea, Actor)
public:
    void OnFieldsRead() override { RefreshTargets(); }
    void OnStart() override;

    /// Only tests call this.
    float GetForce() const { return currentForce; }
    void SetForce(float value);
    /// Passes the current force to all trees of this wind.
    void RefreshForce();

    /// If true, the wind moves all trees below _treeLayout, and otherwise none. Only tests call this.
    void SetGlobal(bool value);
    /// Finds the trees that this wind moves.
    void RefreshTargets();
    /// Adds all trees below the given node to the ones that this wind moves.
    void TraverseTargets(const Node& layout);

private:
    Ptr<Node> _treeLayout;
    std::vector<Ptr<FoliageTreeAnimationEffect>> _treeEffects;
    RandFloat _force;
    RandFloat _blowDuration = 5, _blowSpan = 10; ///< The length of a gust, and of the calm after it, in seconds.
    bool _global = false;
    bool _logForce = false; ///< If true, each gust writes its force and duration to the log.
    float currentForce = 0;

    Routine Blow();
};

} // namespace Zorvan::Game::Earlier

#pragma once

#include <vector>

#include "earlier/effects/EffectPlayer.h"
#include "framework/actors/Actor.h"
#include "framework/basics/RandRange.h"

namespace Zorvan {
class Animator;
}

namespace Zorvan::Game::Earlier {

/// Passes the wind on to a tree's animator, as its parameter "windForce".
class FoliageTreeAnimationEffect : public EffectPlayer {
    ZORVAN_CLASS(FoliageTreeAnimationEffect, EffectPlayer)
public:
    float GetWindForce() const { return _windForce; }
    void SetWindForce(float value);

private:
    Ptr<Animator> _treeAnimator;
    float _windForce = 0;
};

/// Blows through trees in gusts, with a calm after each.
class WindArea : public Actor {
    ZORVAN_CLASS(WindArea, Actor)
public:
    void OnFieldsRead() override { RefreshTargets(); }
    void OnStart() override;

    float GetForce() const { return currentForce; }
    void SetForce(float value);
    void RefreshForce();

    /// Only a global wind moves the trees below its layout.
    void SetGlobal(bool value);
    void RefreshTargets();
    void TraverseTargets(const Node& layout);

private:
    Ptr<Node> _treeLayout;
    std::vector<Ptr<FoliageTreeAnimationEffect>> _treeEffects;
    RandFloat _force;
    RandFloat _blowDuration = 5, _blowSpan = 10; ///< Seconds of a gust, and of the calm after it.
    bool _global = false;
    bool _logForce = false;
    float currentForce = 0;

    Routine Blow();
};

} // namespace Zorvan::Game::Earlier

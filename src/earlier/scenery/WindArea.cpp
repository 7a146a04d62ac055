/*
 * Runs an endless cycle of gusts and calms and passes the force to the animators of the trees.
 * RefreshTargets decides which trees are in the list. Blow changes the force through SetForce,
 * which stores it and hands it on through RefreshForce.
 */
#include "earlier/scenery/WindArea.h"

#include "engine/animation/Animator.h"
#include "engine/animation/HashName.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(FoliageTreeAnimationEffect, _treeAnimator, _windForce);
ZORVAN_FIELDS(WindArea, _treeLayout, _treeEffects, _force, _blowDuration, _blowSpan, _global, _logForce);

void FoliageTreeAnimationEffect::SetWindForce(float value) {
    _windForce = value;
    if (_treeAnimator) _treeAnimator->SetFloat(HashName("windForce"), value);
}

void WindArea::OnStart() {
    RefreshForce();
    StartRoutine(Blow());
}

void WindArea::SetForce(float value) {
    currentForce = value;
    RefreshForce();
}

void WindArea::RefreshForce() {
    for (FoliageTreeAnimationEffect* tree : _treeEffects)
        if (tree) tree->SetWindForce(currentForce);
}

void WindArea::SetGlobal(bool value) {
    _global = value;
    RefreshTargets();
}

void WindArea::RefreshTargets() {
    // Emptying the list first keeps a repeated call from adding a tree twice. A tree that drops
    // out keeps the last force it got.
    _treeEffects.clear();
    if (_global && _treeLayout) TraverseTargets(*_treeLayout);
}

void WindArea::TraverseTargets(const Node& layout) {
    for (const Node* child : layout.GetChildren()) {
        // The search ends at a tree, so effects on nodes below it are not found. Neither is one on
        // `layout` itself, since only children are tested.
        if (auto* tree = child->Get<FoliageTreeAnimationEffect>())
            _treeEffects.emplace_back(tree);
        else
            TraverseTargets(*child);
    }
}

Routine WindArea::Blow() {
    for (;;) {
        SetForce(_force.Get());
        // Both lengths are drawn before the first wait, so the log can name the coming calm. A
        // gust of 5 and a calm of 10 make a round of 15 seconds.
        const float duration = _blowDuration.Get();
        const float calm = _blowSpan.Get();
        if (_logForce)
            Log::Info("Blow wind force ", currentForce, ", duration ", duration, "s, next blow ", calm, "s.");
        co_await Seconds(duration);
        SetForce(0);
        co_await Seconds(calm);
    }
}

} // namespace Zorvan::Game::Earlier

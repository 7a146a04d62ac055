#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "framework/actors/ActorComponent.h"

namespace Zorvan::Game::Earlier {

/// Collects the enemies inside the trigger on its node, so that a caster can aim at them.
class CasterTargetCollector : public ActorComponent {
    ZORVAN_CLASS(CasterTargetCollector, ActorComponent)
public:
    void Init(Caster& caster) { _caster = &caster; }
    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Collider& other) override;

    /// Returns the enemies in the order in which they entered. An enemy is listed once for each of its colliders.
    std::vector<Ptr<Skill>> GetTargets();

private:
    Ptr<Caster> _caster;
    std::vector<Ptr<Skill>> targetList;
};

} // namespace Zorvan::Game::Earlier

#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "framework/actors/ActorComponent.h"

namespace Zorvan::Game::Earlier {

/// Sits beside a trigger and lists the opponents inside it, at which its caster then aims.
class CasterTargetCollector : public ActorComponent {
    ZORVAN_CLASS(CasterTargetCollector, ActorComponent)
public:
    void Init(Caster& caster) { _caster = &caster; }
    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Collider& other) override;

    /// Returns a copy of the list, in the order of entry. A fighter stands in it once for each of its colliders.
    std::vector<Ptr<Skill>> GetTargets();

private:
    Ptr<Caster> _caster;
    std::vector<Ptr<Skill>> targetList;
};

} // namespace Zorvan::Game::Earlier

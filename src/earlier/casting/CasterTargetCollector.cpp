/*
 * Keeps a list of the opponents inside a trigger, adding an entry when one enters and removing one
 * when it leaves, and ignores trigger events until Init has supplied the caster.
 */
#include "earlier/casting/CasterTargetCollector.h"

#include <algorithm>

#include "earlier/bodies/ProxySkill.h"
#include "earlier/casting/Caster.h"
#include "earlier/characters/BattleCharacter.h"
#include "earlier/common/ColliderExtention.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(CasterTargetCollector);

void CasterTargetCollector::OnTriggerEnter(Collider& other) {
    if (!_caster) return;
    if (Skill* target = ColliderExtention::FindOpponent(other, _caster->GetOwner())) targetList.emplace_back(target);
}

void CasterTargetCollector::OnTriggerExit(Collider& other) {
    if (!_caster) return;
    const Skill* target = ColliderExtention::FindOpponent(other, _caster->GetOwner());
    const auto listed = std::find(targetList.begin(), targetList.end(), target);
    // Only one entry is removed, so a target with two colliders inside stays listed until both
    // have left.
    if (target && listed != targetList.end()) targetList.erase(listed);
}

std::vector<Ptr<Skill>> CasterTargetCollector::GetTargets() {
    std::erase(targetList, nullptr);
    return targetList;
}

} // namespace Zorvan::Game::Earlier

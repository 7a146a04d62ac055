#include "earlier/casting/CasterTargetCollector.h"

#include <algorithm>

#include "earlier/bodies/ProxySkill.h"
#include "earlier/casting/Caster.h"
#include "earlier/characters/BattleCharacter.h"
#include "earlier/common/ColliderExtention.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(CasterTargetCollector);

Skill* FindOpponent(const Collider& collider, const BattleCharacter* owner) {
    if (!owner || !ColliderExtention::IsBattle(collider, owner->collisionGroup)) return nullptr;
    return ColliderExtention::GetSkillTarget(collider);
}

void CasterTargetCollector::OnTriggerEnter(Collider& other) {
    if (Skill* target = _caster ? FindOpponent(other, _caster->GetOwner()) : nullptr) targetList.emplace_back(target);
}

void CasterTargetCollector::OnTriggerExit(Collider& other) {
    Skill* target = _caster ? FindOpponent(other, _caster->GetOwner()) : nullptr;
    const auto listed = std::find(targetList.begin(), targetList.end(), target);
    if (target && listed != targetList.end()) targetList.erase(listed);
}

std::vector<Ptr<Skill>> CasterTargetCollector::GetTargets() {
    std::erase(targetList, nullptr);
    return targetList;
}

} // namespace Zorvan::Game::Earlier

/*
 * Lets the spell of a bullet answer only if the bullet's hitCount passes the comparison with
 * _hitCount; without a parent bullet, nothing happens.
 */
#include "earlier/triggers/HitCountConditionCaster.h"

#include "earlier/bullets/Bullet.h"
#include "earlier/emitters/Emitter.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(HitCountConditionCaster, _hitCount, compareCondition);

void HitCountConditionCaster::StartCast(Skill*) {
    const Bullet* bullet = GetSpell() ? Zorvan::Cast<Bullet>(GetSpell()->GetParentProcedure()) : nullptr;
    if (!bullet) return;
    // Set before the comparison, so the target changes even if the spell isn't cast.
    skill->SetTarget(bullet->GetCreater() ? bullet->GetCreater()->skill.Get() : nullptr);
    if (CompareValue(compareCondition, bullet->hitCount, _hitCount)) Answer();
}

} // namespace Zorvan::Game::Earlier

/*
 * Writes _listenTarget to the parent skill's caster, if that is an AmuletCastConditionCaster, and
 * remembers this caster so that DetachAll resets the same object that Attach changed.
 */
#include "earlier/affixes/TreasureCastListenTargetAffix.h"

#include "earlier/skills/Skill.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(TreasureCastListenTargetAffix, _listenTarget);

void TreasureCastListenTargetAffix::Attach(Skill* newParent) {
    FunctionAffix::Attach(newParent);
    auto* found = parent ? Cast<AmuletCastConditionCaster>(parent->GetCaster()) : nullptr;
    if (!found) return;
    caster = found;
    caster->listenTarget = _listenTarget;
}

void TreasureCastListenTargetAffix::DetachAll() {
    if (caster) caster->ResetListenTarget();
}

} // namespace Zorvan::Game::Earlier

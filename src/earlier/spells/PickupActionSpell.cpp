/*
 * Follows the links from the procedure that holds the spell to its emitter, then to that emitter's
 * caster, and regenerates the caster's pickup. If a link is missing or the caster has another
 * class, nothing happens.
 */
#include "earlier/spells/PickupActionSpell.h"

#include "earlier/buildings/Pickup.h"
#include "earlier/emitters/Emitter.h"
#include "earlier/procedures/ProcedureNode.h"
#include "earlier/triggers/SelectPickupConditionCaster.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(PickupActionSpell);

void PickupActionSpell::Affect(Skill*, Vec3, const Quat&, Vec3) {
    const ProcedureNode* procedure = GetParentProcedure();
    const Emitter* creater = procedure ? procedure->GetCreater() : nullptr;
    const auto* caster = creater ? Zorvan::Cast<SelectPickupConditionCaster>(creater->GetCaster()) : nullptr;
    if (caster && caster->pickup) caster->pickup->Regenerate();
}

} // namespace Zorvan::Game::Earlier

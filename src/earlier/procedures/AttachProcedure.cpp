#include "earlier/procedures/AttachProcedure.h"

#include "earlier/buffs/Buff.h"
#include "earlier/casting/Caster.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(AttachProcedure);

void AttachProcedure::Use() {
    InitDamage();
    Skill* target = GetTarget();
    // Without a target, nothing would ever destroy this procedure.
    if (!target) return Dead();
    GetNode().SetParent(&target->GetNode());
    if (Caster* caster = GetCaster()) caster->Attach(target->Is<Buff>() ? target->GetTarget() : target);
}

} // namespace Zorvan::Game::Earlier

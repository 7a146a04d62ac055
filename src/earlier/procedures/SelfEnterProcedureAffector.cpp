/*
 * Applies three kinds of effects to the body of the skill's proxy and takes them off again. Init
 * gathers the components and prepares them with the skill. Enter then hands the body to each of
 * them, and Exit makes the opposite calls. Both look up the body anew and do nothing without a
 * skill or a proxy.
 */
#include "earlier/procedures/SelfEnterProcedureAffector.h"

#include "earlier/affixes/PropertyAffix.h"
#include "earlier/bodies/ProxySkill.h"
#include "earlier/casting/Caster.h"
#include "earlier/spells/Gather.h"
#include "earlier/spells/Spell.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(SelfEnterProcedureAffector, _casters, _procedureSpells, _propertyAffixes);

void SelfEnterProcedureAffector::Init() {
    ProcedureAffector::Init();
    casters = GatherWith(GetNode(), _casters);
    procedureSpells = GatherWith(GetNode(), _procedureSpells);
    propertyAffixes = GatherWith(GetNode(), _propertyAffixes);
    // Without a skill the lists are filled, but their entries are not initialised.
    if (!skill) return;
    InitAllFor(*skill, casters);
    InitAllFor(*skill, procedureSpells);
    InitAllFor(*skill, propertyAffixes);
}

void SelfEnterProcedureAffector::Enter() {
    ProxySkill* body = skill ? skill->GetProxy() : nullptr;
    if (!body) return;
    for (Caster* caster : casters)
        if (caster) caster->Attach(body);
    for (Spell* spell : procedureSpells)
        if (spell) spell->Affect(body);
    for (PropertyAffix* affix : propertyAffixes)
        if (affix) affix->Affect(body);
}

// Each kind of effect that Enter applies needs its counterpart here, or it would stay on the body.
void SelfEnterProcedureAffector::Exit() {
    ProxySkill* body = skill ? skill->GetProxy() : nullptr;
    if (!body) return;
    for (Caster* caster : casters)
        if (caster) caster->Detach(body);
    for (Spell* spell : procedureSpells)
        if (spell) spell->Defect(body);
    for (PropertyAffix* affix : propertyAffixes)
        if (affix) affix->Defect(body);
}

} // namespace Zorvan::Game::Earlier

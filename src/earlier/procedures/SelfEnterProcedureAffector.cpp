#include "earlier/procedures/SelfEnterProcedureAffector.h"

#include "earlier/affixes/PropertyAffix.h"
#include "earlier/bodies/ProxySkill.h"
#include "earlier/casting/Caster.h"
#include "earlier/spells/Spell.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(SelfEnterProcedureAffector, _casters, _procedureSpells, _propertyAffixes);

template<class T> std::vector<Ptr<T>> SelfEnterProcedureAffector::Gather(const std::vector<Ptr<T>>& listed) const {
    const std::vector<T*> own = GetNode().GetAll<T>();
    std::vector<Ptr<T>> all(own.begin(), own.end());
    all.insert(all.end(), listed.begin(), listed.end());
    for (T* component : all)
        if (component && skill) component->InitFor(*skill);
    return all;
}

void SelfEnterProcedureAffector::Init() {
    ProcedureAffector::Init();
    casters = Gather(_casters);
    procedureSpells = Gather(_procedureSpells);
    propertyAffixes = Gather(_propertyAffixes);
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

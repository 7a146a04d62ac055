/*
 * Registers the configured pairs of shot templates with the ProxySkill of the parent when the
 * affix attaches.
 */
#include "earlier/affixes/ProcedureRedirectAffix.h"

#include "earlier/bodies/ProxySkill.h"
#include "earlier/procedures/ProcedureNode.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

// The loader reserves the key "from", so content writes "_from".
void ProcedureRedirectPair::Describe(RecordBuilder<ProcedureRedirectPair>& record) {
    record.Field("_from", &ProcedureRedirectPair::from).Field("to", &ProcedureRedirectPair::to);
}
ZORVAN_FIELDS(ProcedureRedirectAffix, _redirections);

void ProcedureRedirectAffix::Attach(Skill* newParent) {
    FunctionAffix::Attach(newParent);
    // Without a parent or a ProxySkill, the pairs are not registered anywhere. Otherwise they are
    // passed on in list order.
    if (ProxySkill* body = parent ? parent->GetProxy() : nullptr)
        for (const ProcedureRedirectPair& pair : _redirections) body->AddRedirectProcedure(pair.from, pair.to);
}

} // namespace Zorvan::Game::Earlier

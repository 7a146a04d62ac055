#pragma once

#include <vector>

#include "earlier/affixes/Affix.h"

namespace Zorvan::Game::Earlier {

/// Names a template that emitters fire, and the one that a ProcedureRedirectAffix puts in its place.
struct ProcedureRedirectPair {
    Ptr<ProcedureNode> from, to;

    static void Describe(RecordBuilder<ProcedureRedirectPair>& record);
};

/// Makes all emitters of a fighter fire one template in place of another, for good.
class ProcedureRedirectAffix : public FunctionAffix {
    ZORVAN_CLASS(ProcedureRedirectAffix, FunctionAffix)
public:
    void Attach(Skill* newParent) override;

private:
    std::vector<ProcedureRedirectPair> _redirections;
};

} // namespace Zorvan::Game::Earlier

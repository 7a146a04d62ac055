#pragma once

#include <vector>

#include "earlier/affixes/Affix.h"

namespace Zorvan::Game::Earlier {

/// A shot template ("from") and the template that replaces it ("to"). Used by ProcedureRedirectAffix.
struct ProcedureRedirectPair {
    Ptr<ProcedureNode> from, to;

    static void Describe(RecordBuilder<ProcedureRedirectPair>& record);
};

/// Makes all emitters of a fighter replace certain shot templates with others. Detaching the affix does not undo this.
class ProcedureRedirectAffix : public FunctionAffix {
    ZORVAN_CLASS(ProcedureRedirectAffix, FunctionAffix)
public:
    void Attach(Skill* newParent) override;

private:
    std::vector<ProcedureRedirectPair> _redirections;
};

} // namespace Zorvan::Game::Earlier

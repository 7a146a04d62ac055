#pragma once

#include "game/roles/CommonRole.h"
#include "game/stats/CommonFormula.h"

namespace Zorvan::Game {

/// A role state that consists only of attributes.
class CommonRoleStateLeaf : public CommonFormulaLeaf {
    ZORVAN_CLASS(CommonRoleStateLeaf, CommonFormulaLeaf)
public:
    CommonRoleBranch* GetCommonRole() const { return Cast<CommonRoleBranch>(GetObject()); }
};

} // namespace Zorvan::Game

#include "tree/spell/SpellCondition.h"

#include "engine/core/Describe.h"
#include "tree/base/Procedure.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(SpellConditionLeaf) {}
ZORVAN_DESCRIBE(SpellConditionBranch) {}
ZORVAN_DESCRIBE(SpellConditionSourceBranch) {}
ZORVAN_DESCRIBE(SpellConditionNativeLeaf) {}
ZORVAN_DESCRIBE(CaseSpellConditionSourceBranch) { type.Field("spellCase", &CaseSpellConditionSourceBranch::spellCase); }
ZORVAN_DESCRIBE(CostLeaf) {}
ZORVAN_DESCRIBE(CostBranch) {}
ZORVAN_DESCRIBE(CostConcreteBranch) {}

std::string SpellConditionNativeLeaf::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                       FProbe* probe) {
    return DescribeOne(OnPlay(), propertyName, className, probe);
}

void CaseSpellConditionSourceBranch::DataLoaded() {
    SpellConditionSourceBranch::DataLoaded();
    spellCase->LoadData();
}

std::string CaseSpellConditionSourceBranch::DescribeProperty(const std::string& propertyName,
                                                             const std::string& className, FProbe* probe) {
    return spellCase->OnPlay()->DescribeProperty(propertyName, className, probe);
}

void CostLeaf::Play(FProbe* probe) {
    if (!CanUse(probe)) return;
    ExecutePlay(probe);
    Cost(probe);
}

} // namespace Zorvan::Game

/*
 * Loads and describes the hooks of conditions. A native condition answers from the procedure it
 * created itself, while a source component forwards to the data in its `spellCase`.
 */
#include "tree/spell/SpellCondition.h"

#include "engine/core/Describe.h"
#include "tree/base/Procedure.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(SpellConditionBranch, SpellConditionSourceBranch);
ZORVAN_DESCRIBE(CaseSpellConditionSourceBranch) {
    ZORVAN_OPTIONAL(spellCase);
    type.Main("spellCase");
}

std::string SpellConditionNativeLeaf::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                       FProbe* probe) {
    return DescribeOne(onPlay, propertyName, className, probe);
}

void CaseSpellConditionSourceBranch::DataLoaded() {
    SpellConditionSourceBranch::DataLoaded();
    // The case is a plain object inside this component, so the component passes the loading step
    // on to it.
    spellCase->LoadData();
}

std::string CaseSpellConditionSourceBranch::DescribeProperty(const std::string& propertyName,
                                                             const std::string& className, FProbe* probe) {
    return spellCase->onPlay->DescribeProperty(propertyName, className, probe);
}

} // namespace Zorvan::Game

/*
 * Creates sums that start at `initial` and grow by the attributes that other objects attach
 * through the port.
 */
#include "tree/stat/CommonAccumulateExpress.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(CommonAccumulateExpressSourceBranch, initial);

void CommonAccumulateExpressLeaf::AddPortElement(SkillLeaf* element, FProbe* probe) {
    // Elements that are not attributes are skipped, and AddAttribute skips one that is already in
    // the list.
    if (auto* attribute = Cast<AttributeLeaf>(element)) AddAttribute(attribute, probe);
}

AffixLeaf* CommonAccumulateExpressSourceBranch::CreateAffix(SkillLeaf* asking, FProbe*) {
    auto* leaf = NewFor<CommonAccumulateExpressLeaf>(asking);
    leaf->SetInitial(initial);
    leaf->Construct();
    return leaf;
}

} // namespace Zorvan::Game

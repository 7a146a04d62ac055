#include "tree/stat/AffixBuilder.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(EngineAffixSourceBranch, AffixBuilderBranch, AffixBuilderConcreteBranch, AttributeBuilderBranch,
                AttributeBuilderConcreteBranch);
ZORVAN_FIELDS(FloatAttributeSourceAsset, value, valueHigh);
ZORVAN_FIELDS(FloatAttributeSourceBranch, value, valueHigh);
ZORVAN_FIELDS(CommonAccumulateExpressSourceBranch, initial);

void CommonAccumulateExpressLeaf::AddPortElement(SkillLeaf* element, FProbe* probe) {
    if (auto* attribute = Cast<AttributeLeaf>(element)) AddAttribute(attribute, probe);
}

AffixLeaf* CommonAccumulateExpressSourceBranch::CreateAffix(SkillLeaf* asking, FProbe*) {
    auto* leaf = NewFor<CommonAccumulateExpressLeaf>(asking);
    leaf->SetInitial(initial);
    leaf->Construct();
    return leaf;
}

void AttributeBuilderConcreteBranch::Edit() {
    AttributeBuilderBranch::Edit();
    EnrolAttributeBuilder(NewLeaf<AttributeBuilderLeaf>());
}

} // namespace Zorvan::Game

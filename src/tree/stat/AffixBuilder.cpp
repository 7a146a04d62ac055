#include "tree/stat/AffixBuilder.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(EngineAffixSourceBranch) {}
ZORVAN_DESCRIBE(FloatAttributeSourceAsset) {
    type.Field("value", &FloatAttributeSourceAsset::value);
    type.Field("valueHigh", &FloatAttributeSourceAsset::valueHigh);
}
ZORVAN_DESCRIBE(FloatAttributeSourceBranch) {
    type.Field("value", &FloatAttributeSourceBranch::value);
    type.Field("valueHigh", &FloatAttributeSourceBranch::valueHigh);
}
ZORVAN_DESCRIBE(CommonAccumulateExpressLeaf) {}
ZORVAN_DESCRIBE(CommonAccumulateExpressSourceBranch) {
    type.Field("initial", &CommonAccumulateExpressSourceBranch::initial);
}
ZORVAN_DESCRIBE(AffixBuilderLeaf) {}
ZORVAN_DESCRIBE(AffixBuilderBranch) {}
ZORVAN_DESCRIBE(AffixBuilderConcreteBranch) {}
ZORVAN_DESCRIBE(AttributeBuilderLeaf) {}
ZORVAN_DESCRIBE(AttributeBuilderBranch) {}
ZORVAN_DESCRIBE(AttributeBuilderConcreteBranch) {}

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
    EnrolAttributeBuilder(New<AttributeBuilderLeaf>());
}

} // namespace Zorvan::Game

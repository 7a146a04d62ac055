/*
 * Registers the builder components. In Edit, the concrete one creates its leaf and enrols it for
 * GetAttributeBuilder.
 */
#include "tree/stat/AttributeBuilder.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(AttributeBuilderBranch, AttributeBuilderConcreteBranch);

void AttributeBuilderConcreteBranch::Edit() {
    AttributeBuilderBranch::Edit();
    EnrolAttributeBuilder(NewLeaf<AttributeBuilderLeaf>());
}

} // namespace Zorvan::Game

/*
 * Creates agents that stand in for a builder source. Build on an agent goes straight to its
 * source, so the building logic stays in the source.
 */
#include "tree/spell/SkillBuilder.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(SkillBuilderBranch, SkillBuilderSourceBranch);

SkillBuilderLeaf* SkillBuilderSourceBranch::CreateAgent(SkillLeaf* leaf, FProbe*) {
    auto* agent = NewFor<SkillBuilderAgentLeaf>(leaf);
    agent->builderSource = this;
    agent->Construct();
    return agent;
}

void SkillBuilderAgentLeaf::Build(SkillBranch* component, FProbe* probe) {
    // If the source is null, the new object stays as it is.
    if (builderSource) builderSource->Build(component, probe);
}
SpellSourceBranch* SkillBuilderAgentLeaf::GetSource() const { return builderSource; }

} // namespace Zorvan::Game

#include "tree/base/Leaf.h"

#include "engine/core/Describe.h"
#include "tree/base/SkillBranch.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(IProbeContent) {}
ZORVAN_DESCRIBE(Leaf) {}

Branch* Leaf::GetBranch() const { return Cast<Branch>(thisObject.Get()); }
SkillBranch* Leaf::GetSkillObject() const { return Cast<SkillBranch>(thisObject.Get()); }
Chunk* Leaf::GetOwner() const { return thisObject ? thisObject->GetOwner() : nullptr; }

} // namespace Zorvan::Game

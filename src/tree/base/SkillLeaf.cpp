/*
 * Passes construction and initialisation on to the leaf's hooks. Hooks made with NewHook are
 * handled in the order in which they were made, and supplied ones go through null-checked helpers.
 */
#include "tree/base/SkillLeaf.h"

#include "tree/base/Procedure.h"

namespace Zorvan::Game {

void SkillLeaf::Construct() {
    Leaf::Construct();
    for (FProcedure* hook : ownHooks) ConstructProcedure(hook);
}

void SkillLeaf::Init(FProbe* probe) {
    Leaf::Init(probe);
    for (FProcedure* hook : ownHooks) hook->Init(probe);
}

FProcedure* SkillLeaf::NewProcedure() { return NewOwned<FProcedure>(this); }

void SkillLeaf::ConstructProcedure(FProcedure* procedure) {
    if (!procedure) return;
    // Set before Construct, so that the object is already in place while the procedure constructs
    // itself.
    procedure->thisObject = GetObject();
    procedure->Construct();
}

void SkillLeaf::InitProcedure(FProcedure* procedure, FProbe* probe) {
    if (procedure) procedure->Init(probe);
}

void SkillLeaf::PerformProcedure(FProcedure* procedure, FProbe* probe) {
    if (procedure) procedure->Perform(probe);
}

} // namespace Zorvan::Game

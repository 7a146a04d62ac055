#include "tree/item/Wand.h"

#include "engine/core/Describe.h"
#include "tree/spell/Affector.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(WandLeaf);
ZORVAN_DESCRIBE(WandBranch) { ZORVAN_OPTIONAL(wandPointer, useProcedure, cancelProcedure); }

void WandLeaf::Cancel(FProbe* probe) {
    if (useProcedureLeaf && !useProcedureLeaf->GetSpells().empty())
        if (auto* held = Cast<AffectorBranch>(static_cast<SpellBranch*>(useProcedureLeaf->GetSpells().front())))
            held->Finish(probe);
    ExecuteCancel(probe);
}

void WandLeaf::ExecuteUse(FProbe* probe) {
    if (useProcedureLeaf) useProcedureLeaf->Perform(probe);
}
void WandLeaf::ExecuteCancel(FProbe* probe) {
    if (cancelProcedureLeaf) cancelProcedureLeaf->Perform(probe);
}

void WandBranch::Edit() {
    ItemBranch::Edit();
    if (wandPointer) EnrolLeaf(wandPointer);
    useProcedure->SetObject(this);
    cancelProcedure->SetObject(this);
}

void WandBranch::Construct() {
    ItemBranch::Construct();
    useProcedure->Construct();
    cancelProcedure->Construct();
    if (WandLeaf* leaf = GetLeaf()) {
        leaf->useProcedureLeaf = useProcedure;
        leaf->cancelProcedureLeaf = cancelProcedure;
    }
    ConstructLeaf(wandPointer);
}

void WandBranch::Init(FProbe* probe) {
    ItemBranch::Init(probe);
    useProcedure->Init(probe);
    cancelProcedure->Init(probe);
}

void WandBranch::Use(FProbe* probe) {
    if (WandLeaf* leaf = GetLeaf()) leaf->Use(probe);
}
void WandBranch::Cancel(FProbe* probe) {
    if (WandLeaf* leaf = GetLeaf()) leaf->Cancel(probe);
}

} // namespace Zorvan::Game

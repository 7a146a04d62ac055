/*
 * Connects a wand's two hooks to the leaf that plays them. The branch owns the procedures and
 * lends them to the leaf in Construct, so Use and Cancel have hooks to play only after that.
 * Without a leaf, both calls do nothing.
 */
#include "tree/item/Wand.h"

#include "engine/core/Describe.h"
#include "tree/spell/Affector.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(WandLeaf);
ZORVAN_DESCRIBE(WandBranch) { ZORVAN_OPTIONAL(wandPointer, useProcedure, cancelProcedure); }

void WandLeaf::Cancel(FProbe* probe) {
    // Only the first spell is looked at; an affector further back is not finished here.
    if (onUse && !onUse->GetSpells().empty())
        if (auto* held = Cast<AffectorBranch>(static_cast<SpellBranch*>(onUse->GetSpells().front())))
            held->Finish(probe);
    ExecuteCancel(probe);
}

void WandBranch::Edit() {
    ItemBranch::Edit();
    if (wandPointer) EnrolLeaf(wandPointer);
    useProcedure->thisObject = this;
    cancelProcedure->thisObject = this;
}

void WandBranch::Construct() {
    ItemBranch::Construct();
    useProcedure->Construct();
    cancelProcedure->Construct();
    // This may be a leaf that a subclass has enrolled, so it can differ from wandPointer.
    if (WandLeaf* leaf = GetLeaf()) {
        leaf->onUse = useProcedure;
        leaf->onCancel = cancelProcedure;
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

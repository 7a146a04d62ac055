/*
 * Implements the behaviour of the item kinds, chiefly of wands. A WandBranch creates a use and a
 * cancel procedure, prepares them in Edit, Construct and Init, and lends them to its leaf. Use and
 * Cancel then run from the branch through the leaf to the procedure. Equipment calls also pass
 * from branch to leaf, while a rune leaf performs the procedures bound to it.
 */
#include "tree/item/ItemKinds.h"

#include "engine/core/Describe.h"
#include "tree/item/ItemRoute.h"
#include "tree/spell/Affector.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(WandLeaf) {}
ZORVAN_DESCRIBE(WandBranch) {
    // The leaf is described as a property, so setting it goes through EnrolLeaf instead of writing
    // a field.
    type.Property("wandPointer", &WandBranch::GetLeaf, &WandBranch::EnrolLeaf);
    type.Field("useProcedure", &WandBranch::useProcedure);
    type.Field("cancelProcedure", &WandBranch::cancelProcedure);
}
ZORVAN_DESCRIBE(EquipLeaf) {}
ZORVAN_DESCRIBE(EquipBranch) { type.Property("equipPointer", &EquipBranch::GetLeaf, &EquipBranch::EnrolLeaf); }
ZORVAN_DESCRIBE(EquipSourceBranch) {}
ZORVAN_DESCRIBE(RuneLeaf) {}
ZORVAN_DESCRIBE(RuneBranch) {
    type.Field("onMount", &RuneBranch::onMount);
    type.Field("onUnload", &RuneBranch::onUnload);
}
ZORVAN_DESCRIBE(RuneSourceBranch) { type.Field("affix", &RuneSourceBranch::affix); }
ZORVAN_DESCRIBE(ConsumeLeaf) {}
ZORVAN_DESCRIBE(ConsumeBranch) {}
ZORVAN_DESCRIBE(ConsumeSourceBranch) {}
ZORVAN_DESCRIBE(CraftLeaf) {}
ZORVAN_DESCRIBE(CraftBranch) {}
ZORVAN_DESCRIBE(CraftSourceBranch) { type.Field("stack", &CraftSourceBranch::stack); }
ZORVAN_DESCRIBE(LootLeaf) {}
ZORVAN_DESCRIBE(LootBranch) {}
ZORVAN_DESCRIBE(RecipeLeaf) {}
ZORVAN_DESCRIBE(RecipeBranch) {}
void FCraftStackDefine::Describe(RecordBuilder<FCraftStackDefine>& record) {
    record.Field("stackMax", &FCraftStackDefine::stackMax);
}

void WandLeaf::Cancel(FProbe* probe) {
    // The check for an empty list must come first, because front() on an empty list is undefined.
    // Only the first spell is looked at, and it is finished only if it is an AffectorBranch.
    if (useProcedureLeaf && !useProcedureLeaf->GetSpells().empty())
        if (auto* held = Cast<AffectorBranch>(static_cast<SpellBranch*>(useProcedureLeaf->GetSpells().front())))
            held->Finish(probe);
    // Runs after Finish, so the cancel procedure starts once the held affector has been told to
    // end.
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
    useProcedure->SetObject(this);
    cancelProcedure->SetObject(this);
}

void WandBranch::Construct() {
    ItemBranch::Construct();
    useProcedure->Construct();
    cancelProcedure->Construct();
    // The leaf stores plain pointers to the branch's procedures. Until this step its own pointers
    // are null, and ExecuteUse and ExecuteCancel do nothing.
    if (WandLeaf* leaf = GetLeaf()) {
        leaf->SetOnUse(useProcedure);
        leaf->SetOnCancel(cancelProcedure);
    }
}

void WandBranch::Init(FProbe* probe) {
    ItemBranch::Init(probe);
    useProcedure->Init(probe);
    cancelProcedure->Init(probe);
}

void WandBranch::Use(FProbe* probe) {
    // Use is virtual on the leaf too, so a WandLeaf subclass can decide when ExecuteUse runs.
    if (WandLeaf* leaf = GetLeaf()) leaf->Use(probe);
}
void WandBranch::Cancel(FProbe* probe) {
    if (WandLeaf* leaf = GetLeaf()) leaf->Cancel(probe);
}

void EquipBranch::Mount(FProbe* probe) {
    if (EquipLeaf* leaf = GetLeaf()) leaf->Mount(probe);
}
void EquipBranch::Unload(FProbe* probe) {
    if (EquipLeaf* leaf = GetLeaf()) leaf->Unload(probe);
}

void RuneLeaf::ExecuteMount(FProbe* probe) {
    if (mountActionLeaf) mountActionLeaf->Perform(probe);
}
void RuneLeaf::ExecuteUnload(FProbe* probe) {
    if (unloadActionLeaf) unloadActionLeaf->Perform(probe);
}

ConsumeLeaf* ConsumeSourceBranch::GetConsume(SkillLeaf* skill, FProbe* probe) {
    // A call through a pointer to a virtual method still reaches the override, so a subclass only
    // has to override CreateConsume. The base version returns null.
    return ItemRouteLeaf::GetOrCreateFor<ConsumeLeaf>(*this, skill, probe, &ConsumeSourceBranch::CreateConsume);
}

} // namespace Zorvan::Game

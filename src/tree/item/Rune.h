#pragma once

#include "tree/base/Procedure.h"
#include "tree/item/Item.h"
#include "tree/spell/Affix.h"

namespace Zorvan::Game {

class AttributeLeaf;

/// Changes a skill when it is mounted on one of the skill's ports.
class RuneLeaf : public SkillLeaf {
    ZORVAN_CLASS(RuneLeaf, SkillLeaf)
public:
    virtual void Mount(FProbe* probe) { ExecuteMount(probe); }
    virtual void Unload(FProbe* probe) { ExecuteUnload(probe); }
    void ExecuteMount(FProbe* probe);
    void ExecuteUnload(FProbe* probe);
    void BindMountProcedure(FProcedure* value) { mountActionLeaf = value; }
    void BindUnloadProcedure(FProcedure* value) { unloadActionLeaf = value; }

private:
    FProcedure *mountActionLeaf = nullptr, *unloadActionLeaf = nullptr;
};
class RuneBranch : public ItemBranch {
    ZORVAN_CLASS(RuneBranch, ItemBranch)

private:
    FProcedure* onMount = New<FProcedure>();
    FProcedure* onUnload = New<FProcedure>();
};
class RuneSourceBranch : public ItemSourceBranch {
    ZORVAN_CLASS(RuneSourceBranch, ItemSourceBranch)
public:
    virtual RuneLeaf* CreateRune(SkillLeaf* leaf, FProbe* probe) { return nullptr; }
    virtual AttributeLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) { return nullptr; }

private:
    Ptr<AffixSourceBranch> affix;
};

} // namespace Zorvan::Game

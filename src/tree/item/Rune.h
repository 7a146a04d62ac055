#pragma once

#include "tree/base/Procedure.h"
#include "tree/item/Item.h"
#include "tree/spell/Affix.h"

namespace Zorvan::Game {

class AttributeLeaf;

/// A rune changes a skill as long as the rune is mounted on one of the skill's ports.
class RuneLeaf : public SkillLeaf {
    ZORVAN_CLASS(RuneLeaf, SkillLeaf)
public:
    FProcedure* onMount = nullptr;
    FProcedure* onUnload = nullptr;

    virtual void Mount(FProbe* probe) { ExecuteMount(probe); }
    virtual void Unload(FProbe* probe) { ExecuteUnload(probe); }
    void ExecuteMount(FProbe* probe) { PerformProcedure(onMount, probe); }
    void ExecuteUnload(FProbe* probe) { PerformProcedure(onUnload, probe); }
};

/// The root branch of a rune object. It holds the hooks that content has set.
class RuneBranch : public ItemBranch {
    ZORVAN_CLASS(RuneBranch, ItemBranch)

private:
    FProcedure* onMount = New<FProcedure>();
    FProcedure* onUnload = New<FProcedure>();
};

/// Base class for components that create runes for other leaves.
class RuneSourceBranch : public ItemSourceBranch {
    ZORVAN_CLASS(RuneSourceBranch, ItemSourceBranch)
public:
    virtual RuneLeaf* CreateRune(SkillLeaf* leaf, FProbe* probe) { return nullptr; }
    virtual AttributeLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) { return nullptr; }

private:
    Ptr<AffixSourceBranch> affix;
};

} // namespace Zorvan::Game

#pragma once

#include "tree/base/Procedure.h"
#include "tree/item/Item.h"

namespace Zorvan::Game {

/// A weapon. It plays one hook when it is used and another one when the button is released.
class WandLeaf : public ItemLeaf {
    ZORVAN_CLASS(WandLeaf, ItemLeaf)
public:
    FProcedure* onUse = nullptr;
    FProcedure* onCancel = nullptr;

    virtual void Use(FProbe* probe) { ExecuteUse(probe); }
    /// Called when the button is released. If the first spell that content has set for the use hook is an affector,
    /// finishes this affector. Then plays the cancel hook.
    virtual void Cancel(FProbe* probe);
    void ExecuteUse(FProbe* probe) { PerformProcedure(onUse, probe); }
    void ExecuteCancel(FProbe* probe) { PerformProcedure(onCancel, probe); }
};

/// The root branch of a wand object. It owns the hooks that its leaf plays. A subclass or content supplies the leaf.
class WandBranch : public ItemBranch {
    ZORVAN_CLASS(WandBranch, ItemBranch)
public:
    void Edit() override;
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    virtual void Use(FProbe* probe = nullptr);
    virtual void Cancel(FProbe* probe = nullptr);
    WandLeaf* GetLeaf() const { return static_cast<WandLeaf*>(ItemBranch::GetLeaf()); }

private:
    /// The leaf that content has set, or null. Construct constructs this leaf. If a subclass passes another leaf to
    /// EnrolLeaf, the subclass must construct that leaf itself.
    WandLeaf* wandPointer = nullptr;
    FProcedure* useProcedure = New<FProcedure>();
    FProcedure* cancelProcedure = New<FProcedure>();
};

} // namespace Zorvan::Game

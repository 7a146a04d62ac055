#pragma once

#include "tree/base/Procedure.h"
#include "tree/item/Item.h"

namespace Zorvan::Game {

/// A weapon: using it performs one authored procedure, letting go of it another.
class WandLeaf : public ItemLeaf {
    ZORVAN_CLASS(WandLeaf, ItemLeaf)
public:
    FProcedure* onUse = nullptr;
    FProcedure* onCancel = nullptr;

    virtual void Use(FProbe* probe) { ExecuteUse(probe); }
    /// Is called when the button is released. Also ends what the use has begun and still holds.
    virtual void Cancel(FProbe* probe);
    void ExecuteUse(FProbe* probe) { PerformProcedure(onUse, probe); }
    void ExecuteCancel(FProbe* probe) { PerformProcedure(onCancel, probe); }
};

/// The root of a wand. It lends its two hooks to the leaf, which a subclass or content supplies.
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
    /// The leaf that content has written, or null. A subclass that brings its own also constructs it.
    WandLeaf* wandPointer = nullptr;
    FProcedure* useProcedure = New<FProcedure>();
    FProcedure* cancelProcedure = New<FProcedure>();
};

} // namespace Zorvan::Game

#pragma once

#include "tree/base/Procedure.h"
#include "tree/item/Item.h"
#include "tree/spell/Affix.h"

namespace Zorvan::Game {

// The kinds of items. Most add nothing but their kind, by which the game finds them.

/// A weapon: using it performs one authored procedure, letting go of it another.
class WandLeaf : public ItemLeaf {
    ZORVAN_CLASS(WandLeaf, ItemLeaf)
public:
    virtual void Use(FProbe* probe) { ExecuteUse(probe); }
    /// Also ends what the use has begun and still holds.
    virtual void Cancel(FProbe* probe);
    void ExecuteUse(FProbe* probe);
    void ExecuteCancel(FProbe* probe);

    FProcedure* OnUse() const { return useProcedureLeaf; }
    void SetOnUse(FProcedure* value) { useProcedureLeaf = value; }
    FProcedure* OnCancel() const { return cancelProcedureLeaf; }
    void SetOnCancel(FProcedure* value) { cancelProcedureLeaf = value; }

private:
    FProcedure *useProcedureLeaf = nullptr, *cancelProcedureLeaf = nullptr;
};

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
    FProcedure* useProcedure = New<FProcedure>();
    FProcedure* cancelProcedure = New<FProcedure>();
};

/// Something that is worn.
class EquipLeaf : public ItemLeaf {
    ZORVAN_CLASS(EquipLeaf, ItemLeaf)
public:
    virtual void Mount(FProbe* probe = nullptr) {}
    virtual void Unload(FProbe* probe = nullptr) {}
};
class EquipBranch : public ItemBranch {
    ZORVAN_CLASS(EquipBranch, ItemBranch)
public:
    virtual void Mount(FProbe* probe = nullptr);
    virtual void Unload(FProbe* probe = nullptr);
    EquipLeaf* GetLeaf() const { return static_cast<EquipLeaf*>(ItemBranch::GetLeaf()); }
};
class EquipSourceBranch : public ItemSourceBranch {
    ZORVAN_CLASS(EquipSourceBranch, ItemSourceBranch)
};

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
public:
    FProcedure* OnMount() const { return onMount; }
    FProcedure* OnUnload() const { return onUnload; }

private:
    FProcedure* onMount = New<FProcedure>();
    FProcedure* onUnload = New<FProcedure>();
};
class AttributeLeaf;
class RuneSourceBranch : public ItemSourceBranch {
    ZORVAN_CLASS(RuneSourceBranch, ItemSourceBranch)
public:
    virtual RuneLeaf* CreateRune(SkillLeaf* leaf, FProbe* probe) { return nullptr; }
    virtual AttributeLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) { return nullptr; }
    AffixSourceBranch* GetAffix() const { return affix; }

private:
    Ptr<AffixSourceBranch> affix;
};

/// Something that is used up.
class ConsumeLeaf : public ItemLeaf {
    ZORVAN_CLASS(ConsumeLeaf, ItemLeaf)
};
class ConsumeBranch : public ItemBranch {
    ZORVAN_CLASS(ConsumeBranch, ItemBranch)
};
class ConsumeSourceBranch : public ItemSourceBranch {
    ZORVAN_CLASS(ConsumeSourceBranch, ItemSourceBranch)
public:
    virtual ConsumeLeaf* CreateConsume(SkillLeaf* skill, FProbe* probe) { return nullptr; }
    /// One for each item and source; a new one for a leaf that belongs to no item.
    ConsumeLeaf* GetConsume(SkillLeaf* skill, FProbe* probe);
    template<class T> T* GetConsume(SkillLeaf* skill, FProbe* probe) { return Cast<T>(GetConsume(skill, probe)); }
};

/// Material for crafting.
struct FCraftStackDefine {
    int stackMax = 0;
    static void Describe(RecordBuilder<FCraftStackDefine>& record);
};
class CraftLeaf : public ItemLeaf {
    ZORVAN_CLASS(CraftLeaf, ItemLeaf)
};
class CraftBranch : public ItemBranch {
    ZORVAN_CLASS(CraftBranch, ItemBranch)
};
class CraftSourceBranch : public ItemSourceBranch {
    ZORVAN_CLASS(CraftSourceBranch, ItemSourceBranch)
public:
    const FCraftStackDefine& GetStackDefine() const { return stack; }

private:
    FCraftStackDefine stack;
};

/// Lies on the floor and holds another item.
class LootLeaf : public ItemLeaf {
    ZORVAN_CLASS(LootLeaf, ItemLeaf)
};
class LootBranch : public ItemBranch {
    ZORVAN_CLASS(LootBranch, ItemBranch)
public:
    ItemAbility* GetLootItem() const { return lootItemChunk; }
    void SetLootItem(ItemAbility* value) { lootItemChunk = value; }

private:
    Ptr<ItemAbility> lootItemChunk;
};

class RecipeLeaf : public ItemLeaf {
    ZORVAN_CLASS(RecipeLeaf, ItemLeaf)
};
class RecipeBranch : public ItemBranch {
    ZORVAN_CLASS(RecipeBranch, ItemBranch)
};

} // namespace Zorvan::Game

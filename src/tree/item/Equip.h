#pragma once

#include "tree/item/Item.h"

namespace Zorvan::Game {

/// Something that is worn.
class EquipLeaf : public ItemLeaf {
    ZORVAN_CLASS(EquipLeaf, ItemLeaf)
public:
    virtual void Mount(FProbe* probe = nullptr) {}
    virtual void Unload(FProbe* probe = nullptr) {}
};

/// The root of something worn. Content may call Mount and Unload.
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

} // namespace Zorvan::Game

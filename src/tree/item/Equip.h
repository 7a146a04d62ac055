#pragma once

#include "tree/item/Item.h"

namespace Zorvan::Game {

/// An item that is worn, such as armor.
class EquipLeaf : public ItemLeaf {
    ZORVAN_CLASS(EquipLeaf, ItemLeaf)
public:
    virtual void Mount(FProbe* probe = nullptr) {}
    virtual void Unload(FProbe* probe = nullptr) {}
};

/// The root of an item that is worn. Content may call Mount and Unload.
class EquipBranch : public ItemBranch {
    ZORVAN_CLASS(EquipBranch, ItemBranch)
public:
    void Edit() override;
    void Construct() override;
    virtual void Mount(FProbe* probe = nullptr);
    virtual void Unload(FProbe* probe = nullptr);
    EquipLeaf* GetLeaf() const { return static_cast<EquipLeaf*>(ItemBranch::GetLeaf()); }

private:
    /// The leaf that content has written, or null. A subclass that brings its own also constructs it.
    EquipLeaf* equipPointer = nullptr;
};

/// The base of the branches that hold the data of items that are worn.
class EquipSourceBranch : public ItemSourceBranch {
    ZORVAN_CLASS(EquipSourceBranch, ItemSourceBranch)
};

} // namespace Zorvan::Game

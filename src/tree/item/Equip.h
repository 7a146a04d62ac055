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

/// The root branch of an item that is worn, such as armor. Content may call Mount and Unload.
class EquipBranch : public ItemBranch {
    ZORVAN_CLASS(EquipBranch, ItemBranch)
public:
    void Edit() override;
    void Construct() override;
    virtual void Mount(FProbe* probe = nullptr);
    virtual void Unload(FProbe* probe = nullptr);
    EquipLeaf* GetLeaf() const { return static_cast<EquipLeaf*>(ItemBranch::GetLeaf()); }

private:
    /// The leaf that content has set, or null. Construct constructs this leaf. If a subclass passes another leaf to
    /// EnrolLeaf, the subclass must construct that leaf itself.
    EquipLeaf* equipPointer = nullptr;
};

/// Base class for components that hold the settings of worn items, such as armor.
class EquipSourceBranch : public ItemSourceBranch {
    ZORVAN_CLASS(EquipSourceBranch, ItemSourceBranch)
};

} // namespace Zorvan::Game

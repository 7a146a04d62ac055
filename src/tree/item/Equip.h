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
    void Edit() override;
    void Construct() override;
    virtual void Mount(FProbe* probe = nullptr);
    virtual void Unload(FProbe* probe = nullptr);
    EquipLeaf* GetLeaf() const { return static_cast<EquipLeaf*>(ItemBranch::GetLeaf()); }

private:
    /// The leaf that content has written, if any. A subclass that brings its own also constructs it.
    EquipLeaf* equipPointer = nullptr;
};
class EquipSourceBranch : public ItemSourceBranch {
    ZORVAN_CLASS(EquipSourceBranch, ItemSourceBranch)
};

} // namespace Zorvan::Game

/*
 * Enrols and constructs the equipment leaf set in content, and forwards Mount and Unload to the
 * root's current leaf.
 */
#include "tree/item/Equip.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(EquipLeaf, EquipSourceBranch);
ZORVAN_DESCRIBE(EquipBranch) {
    ZORVAN_OPTIONAL(equipPointer);
    ZORVAN_METHODS(Mount, Unload);
}

void EquipBranch::Edit() {
    ItemBranch::Edit();
    // Without an authored leaf nothing is enrolled here, which leaves room for a subclass to enrol
    // its own.
    if (equipPointer) EnrolLeaf(equipPointer);
}

void EquipBranch::Construct() {
    ItemBranch::Construct();
    ConstructLeaf(equipPointer);
}

void EquipBranch::Mount(FProbe* probe) {
    if (EquipLeaf* leaf = GetLeaf()) leaf->Mount(probe);
}
void EquipBranch::Unload(FProbe* probe) {
    if (EquipLeaf* leaf = GetLeaf()) leaf->Unload(probe);
}

} // namespace Zorvan::Game

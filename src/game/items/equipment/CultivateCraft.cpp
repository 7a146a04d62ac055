/*
 * Builds stacks of a material and links them to the settings they share. Loading a source branch
 * completes its define, and CreateCraft hands that define to a new stack, whose Construct takes
 * the description from it.
 */
#include "game/items/equipment/CultivateCraft.h"

#include "engine/core/Describe.h"
#include "game/items/descriptions/AutoFillDescription.h"
#include "game/items/descriptions/CultivateCraftDescriptor.h"
#include "tree/stat/Descriptor.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FCultivateCraftDefine, _quality, _category, _countMax);
ZORVAN_DESCRIBE(CultivateCraftSourceBranch) {
    ZORVAN_OPTIONAL(_itemName, _craft, _description);
    type.Main("_craft");
}
ZORVAN_DESCRIBE(CultivateCraftChunk) { ZORVAN_REQUIRED(_craftSource); }

void CultivateCraftLeaf::Construct() {
    CraftLeaf::Construct();
    ConstructLeaf(stateLeaf);
    itemDescriptorLeaf = NewLeaf<CultivateCraftDescriptorLeaf>();
    itemDescriptorLeaf->SetChunkLeaf(this);
    // This reads defineData, so the stack must have its define before Construct runs.
    itemDescriptorLeaf->descriptionDefineData = defineData->descriptionData;
}

void CultivateCraftLeaf::Init(FProbe* probe) {
    CraftLeaf::Init(probe);
    stateLeaf->Init(probe);
    // The Init of the state sets newFlag to true, so this line must come after it.
    stateLeaf->newFlag = false;
}

DescriptorLeaf* CultivateCraftLeaf::GetDescriptor(FProbe*) { return itemDescriptorLeaf; }

void CultivateCraftSourceBranch::OnFieldsRead() {
    AutoFillDescriptionLibrary::FillNames(_itemName, _description, "Craft", *this);
}

void CultivateCraftSourceBranch::DataLoaded() {
    CraftSourceBranch::DataLoaded();
    _craft.sourceBranch = this;
    _craft.stackData = &GetStackDefine();
    // This points to a member of the branch, so the branch must outlive the stacks that use it.
    _craft.descriptionData = &_description;
}

CultivateCraftLeaf* CultivateCraftSourceBranch::CreateCraft() {
    auto* leaf = New<CultivateCraftLeaf>();
    leaf->defineData = &_craft;
    return leaf;
}

void CultivateCraftChunk::DataLoaded() {
    CultivateItemChunk::DataLoaded();
    if (_craftSource) _craftSource->LoadData();
}

} // namespace Zorvan::Game

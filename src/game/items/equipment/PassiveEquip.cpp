/*
 * Connects the passive equipment leaf to its descriptor and to the root branch that owns the
 * description.
 */
#include "game/items/equipment/PassiveEquip.h"

#include "engine/core/Describe.h"
#include "game/items/descriptions/HeroItemDescriptor.h"
#include "tree/stat/Descriptor.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(PassiveEquipBranch, description);

PassiveEquipLeaf::PassiveEquipLeaf() : heroItemDescriptorLeaf(New<HeroItemDescriptorLeaf>()) {}

void PassiveEquipLeaf::Construct() {
    StableEquipLeaf::Construct();
    heroItemDescriptorLeaf->SetDescription(descriptionData);
    ConstructLeaf(heroItemDescriptorLeaf);
}

DescriptorLeaf* PassiveEquipLeaf::GetDescriptor(FProbe*) { return heroItemDescriptorLeaf; }

void PassiveEquipBranch::Edit() {
    BattleEquipBranch::Edit();
    equipLeaf->SetObject(this);
    EnrolLeaf();
}

void PassiveEquipBranch::Construct() {
    BattleEquipBranch::Construct();
    // The pointer must be set before Construct, because the leaf hands it to its descriptor there.
    // It refers to a member of this branch, not to a copy.
    equipLeaf->descriptionData = &description;
    equipLeaf->Construct();
}

} // namespace Zorvan::Game

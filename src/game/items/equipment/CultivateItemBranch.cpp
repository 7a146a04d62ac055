/*
 * Creates the one leaf that an item holds, either equipment or a stack of a material, and forwards
 * saving, loading and queries to it. EnrolLeaf has to run first, because it sets the pointer by
 * which the other methods choose their target. While neither pointer is set, as for a suite or a
 * career, saving and loading do nothing.
 */
#include "game/items/equipment/CultivateItemBranch.h"

#include "engine/core/Describe.h"
#include "game/items/equipment/Armor.h"
#include "game/items/equipment/CultivateCraft.h"
#include "game/items/equipment/CultivateItem.h"
#include "game/items/equipment/StableEquip.h"
#include "game/items/equipment/Weapon.h"
#include "game/roles/heroes/Hero.h"
#include "game/saves/CultivateItemArchiveSerializer.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(CultivateItemBranch);

void CultivateItemBranch::EnrolLeaf(ItemAbility* itemSource) {
    const OwnerScope scope(this);
    if (const auto* weapon = Cast<WeaponChunk>(itemSource)) equipPointer = weapon->GetWeaponSource()->CreateWeapon();
    if (const auto* armor = Cast<ArmorChunk>(itemSource)) equipPointer = armor->GetArmorSource()->CreateArmor();
    if (const auto* craft = Cast<CultivateCraftChunk>(itemSource))
        craftPointer = craft->GetCraftSource()->CreateCraft();
    // Without a matching class the leaf stays null. The base class still receives it, but
    // SetObject must be skipped.
    ItemLeaf* leaf = equipPointer;
    if (!leaf) leaf = craftPointer;
    ItemBranch::EnrolLeaf(leaf);
    if (leaf) leaf->SetObject(this);
}

void CultivateItemBranch::Construct() {
    ItemBranch::Construct();
    ConstructLeaf(GetLeaf());
}

void CultivateItemBranch::Serialize(CultivateItemArchiveSerializer* serializer, FProbe* probe) {
    if (equipPointer) equipPointer->Serialize(serializer, probe);
    if (craftPointer) craftPointer->Serialize(serializer, probe);
}

void CultivateItemBranch::Deserialize(CultivateItemArchiveSerializer* serializer, FProbe* probe) {
    if (equipPointer) equipPointer->Deserialize(serializer, probe);
    if (craftPointer) craftPointer->Deserialize(serializer, probe);
}

// A material has no quality of its own and counts as Normal.
ItemQuality CultivateItemBranch::GetQuality(FProbe* probe) {
    return equipPointer ? equipPointer->GetQuality(probe) : ItemQuality::Normal;
}
TagDescribes CultivateItemBranch::GetTagDescribes(FProbe* probe) {
    return equipPointer ? equipPointer->GetTagDescribes(probe) : TagDescribes();
}

// Only equipment derived from StableEquipLeaf has a board here, so callers must expect null for
// other equipment and for materials.
ModifierBoardLeaf* CultivateItemBranch::GetModifierBoard() const {
    const auto* stable = Cast<StableEquipLeaf>(equipPointer);
    return stable ? stable->GetModifierBoard() : nullptr;
}

// Both kinds of leaf keep a state, so the result is null only if no leaf was created.
CultivateItemStateLeaf* CultivateItemBranch::GetState() const {
    if (equipPointer) return equipPointer->GetState();
    return craftPointer ? craftPointer->GetState() : nullptr;
}

HeroPawnChunk* CultivateItemBranch::GetHolderClass() const {
    return equipPointer ? equipPointer->GetHolderClass() : nullptr;
}
CultivateItemChunk* CultivateItemBranch::GetCultivateItemChunk() const { return Cast<CultivateItemChunk>(GetOwner()); }

} // namespace Zorvan::Game

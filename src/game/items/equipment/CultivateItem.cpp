/*
 * Turns an item template into a working item and passes requests on to the leaf that does the
 * work. SetSourceClass gives the template to the root branch, whose EnrolLeaf creates an equipment
 * leaf or a stack of material. Saving, state and quality then depend on which of the two pointers
 * is set. The state leaf keeps the new and locked marks and converts them to words and back.
 */
#include "game/items/equipment/CultivateItem.h"

#include "engine/core/Describe.h"
#include "game/items/descriptions/CultivateItemDescriptor.h"
#include "game/items/descriptions/DescribeContext.h"
#include "game/items/descriptions/ItemWidgetStream.h"
#include "game/items/equipment/Armor.h"
#include "game/items/equipment/CultivateCraft.h"
#include "game/items/equipment/StableEquip.h"
#include "game/items/equipment/Weapon.h"
#include "game/roles/heroes/Hero.h"
#include "game/saves/CultivateItemArchiveSerializer.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(CultivateItemChunk, _root);

void CultivateItemStateLeaf::Init(FProbe* probe) {
    SkillLeaf::Init(probe);
    // An item starts as new and unlocked. CultivateCraftLeaf clears newFlag again after this call.
    newFlag = true;
    lockedFlag = false;
    dropDateTime = {};
}

std::vector<std::string> CultivateItemStateLeaf::GetFlags() const {
    std::vector<std::string> flags;
    // Only a flag that is set adds a word, so an item that is locked but not new gives just
    // lockedWord.
    if (newFlag) flags.emplace_back(newWord);
    if (lockedFlag) flags.emplace_back(lockedWord);
    return flags;
}

void CultivateItemStateLeaf::SetFlags(const std::vector<std::string>& flags) {
    // Both flags are overwritten. A missing word turns its flag off, so an empty list means
    // neither new nor locked. The order of the words does not matter, and unknown words are
    // ignored.
    newFlag = std::ranges::find(flags, newWord) != flags.end();
    lockedFlag = std::ranges::find(flags, lockedWord) != flags.end();
}

CultivateItemChunk::CultivateItemChunk()
    : itemDescribeSerializerLeaf(New<CultivateItemWidgetStream>()),
      heroItemDescribeSerializerLeaf(New<HeroItemWidgetStream>()) {}

void CultivateItemChunk::Construct() {
    CommonItemChunk::Construct();
    // A stack of material creates its descriptor in its own Construct, so the descriptor is
    // fetched here and not in the constructor.
    itemDescribeSerializerLeaf->descriptorPointer = GetCultivateItemDescriptor();
}

ItemBranch* CultivateItemChunk::GetItemRootBranch() const { return _root; }

void CultivateItemChunk::SetSourceClass(ItemAbility* value) {
    CommonItemChunk::SetSourceClass(value);
    if (_root) _root->EnrolLeaf(value);
}

CommonSkillWidgetStream* CultivateItemChunk::GetDescribeSerializer(FProbe* probe) const {
    // The type of the probe selects the stream. A probe of any other type gets the general one.
    if (Cast<FHeroItemDescribeProbeContext>(probe)) return heroItemDescribeSerializerLeaf;
    return itemDescribeSerializerLeaf;
}

void CultivateItemChunk::Mount(FProbe* probe) {
    // An item without equipment, such as a stack of material, is passed over silently.
    if (_root && _root->GetEquip()) _root->GetEquip()->Mount(probe);
}

void CultivateItemChunk::Unload(FProbe* probe) {
    if (_root && _root->GetEquip()) _root->GetEquip()->Unload(probe);
}

HeroPawnChunk* CultivateItemChunk::GetHolderClass() const { return _root ? _root->GetHolderClass() : nullptr; }

FWeaponDefine* CultivateItemChunk::GetWeaponDefine() const {
    // Null means that the template is not a weapon or has no weapon source. The next two getters
    // follow the same pattern for armor and materials.
    const auto* weapon = Cast<WeaponChunk>(GetSourceClass());
    return weapon && weapon->GetWeaponSource() ? weapon->GetWeaponSource()->GetDefine() : nullptr;
}

FArmorDefine* CultivateItemChunk::GetArmorDefine() const {
    const auto* armor = Cast<ArmorChunk>(GetSourceClass());
    return armor && armor->GetArmorSource() ? armor->GetArmorSource()->GetDefine() : nullptr;
}

FCultivateCraftDefine* CultivateItemChunk::GetCraftDefine() const {
    const auto* craft = Cast<CultivateCraftChunk>(GetSourceClass());
    return craft && craft->GetCraftSource() ? craft->GetCraftSource()->GetDefine() : nullptr;
}

CultivateItemDescriptorBase* CultivateItemChunk::GetCultivateItemDescriptor() const {
    return Cast<CultivateItemDescriptorBase>(GetDescriptor());
}

ZORVAN_REGISTER(CultivateItemBranch);

void CultivateItemBranch::EnrolLeaf(ItemAbility* itemSource) {
    const OwnerScope scope(this);
    // The type of the template decides which leaf is created. The template must already have its
    // source, because the source creates the leaf.
    if (const auto* weapon = Cast<WeaponChunk>(itemSource)) equipPointer = weapon->GetWeaponSource()->CreateWeapon();
    if (const auto* armor = Cast<ArmorChunk>(itemSource)) equipPointer = armor->GetArmorSource()->CreateArmor();
    if (const auto* craft = Cast<CultivateCraftChunk>(itemSource))
        craftPointer = craft->GetCraftSource()->CreateCraft();
    ItemLeaf* leaf = equipPointer;
    // From here on, equipment and stacks are treated alike. For a template of another kind, a
    // branch that had no leaf before passes null to the base class.
    if (!leaf) leaf = craftPointer;
    ItemBranch::EnrolLeaf(leaf);
    // CreateCraft leaves this call to its caller.
    if (leaf) leaf->SetObject(this);
}

void CultivateItemBranch::Construct() {
    ItemBranch::Construct();
    ConstructLeaf(GetLeaf());
}

void CultivateItemBranch::Serialize(CultivateItemArchiveSerializer* serializer, FProbe* probe) {
    // Only a pointer that EnrolLeaf has filled takes part. The function for stacks is empty, so
    // saving a stack writes nothing.
    if (equipPointer) equipPointer->Serialize(serializer, probe);
    if (craftPointer) craftPointer->Serialize(serializer, probe);
}

void CultivateItemBranch::Deserialize(CultivateItemArchiveSerializer* serializer, FProbe* probe) {
    // This fills an existing leaf and does not create one, so the template must be set before a
    // saved item is read.
    if (equipPointer) equipPointer->Deserialize(serializer, probe);
    if (craftPointer) craftPointer->Deserialize(serializer, probe);
}

ItemQuality CultivateItemBranch::GetQuality(FProbe* probe) {
    // A stack of material gives Normal here. The quality that content sets for it is in the define
    // that GetCraftDefine returns.
    return equipPointer ? equipPointer->GetQuality(probe) : ItemQuality::Normal;
}
TagDescribes CultivateItemBranch::GetTagDescribes(FProbe* probe) {
    return equipPointer ? equipPointer->GetTagDescribes(probe) : TagDescribes();
}

ModifierBoardLeaf* CultivateItemBranch::GetModifierBoard() const {
    // Only equipment based on StableEquipLeaf has a modifier board, so stacks and other equipment
    // give null.
    const auto* stable = Cast<StableEquipLeaf>(equipPointer);
    return stable ? stable->GetModifierBoard() : nullptr;
}

CultivateItemStateLeaf* CultivateItemBranch::GetState() const {
    // Stacks have a state as well, so null means that the branch has no leaf yet.
    if (equipPointer) return equipPointer->GetState();
    return craftPointer ? craftPointer->GetState() : nullptr;
}

HeroPawnChunk* CultivateItemBranch::GetHolderClass() const {
    return equipPointer ? equipPointer->GetHolderClass() : nullptr;
}
CultivateItemChunk* CultivateItemBranch::GetCultivateItemChunk() const { return Cast<CultivateItemChunk>(GetOwner()); }

} // namespace Zorvan::Game

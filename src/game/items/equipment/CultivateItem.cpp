#include "game/items/equipment/CultivateItem.h"

#include "engine/core/Describe.h"
#include "game/items/descriptions/CultivateItemDescriptor.h"
#include "game/items/descriptions/DescribeContext.h"
#include "game/items/descriptions/ItemWidgetStream.h"
#include "game/items/equipment/Armor.h"
#include "game/items/equipment/CultivateCraft.h"
#include "game/items/equipment/CultivateEquip.h"
#include "game/items/equipment/CultivateItemBranch.h"
#include "game/items/equipment/Weapon.h"
#include "game/roles/heroes/Hero.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(CultivateItemChunk, _root);

void CultivateItemStateLeaf::Init(FProbe* probe) {
    SkillLeaf::Init(probe);
    newFlag = true;
    lockedFlag = false;
    dropDateTime = {};
}

std::vector<std::string> CultivateItemStateLeaf::GetFlags() const {
    std::vector<std::string> flags;
    if (newFlag) flags.emplace_back(newWord);
    if (lockedFlag) flags.emplace_back(lockedWord);
    return flags;
}

void CultivateItemStateLeaf::SetFlags(const std::vector<std::string>& flags) {
    newFlag = std::ranges::find(flags, newWord) != flags.end();
    lockedFlag = std::ranges::find(flags, lockedWord) != flags.end();
}

CultivateItemBranch* CultivateItemLeaf::GetCultivateItemRoot() const { return Cast<CultivateItemBranch>(GetObject()); }

CultivateItemChunk::CultivateItemChunk()
    : itemDescribeSerializerLeaf(New<CultivateItemWidgetStream>()),
      heroItemDescribeSerializerLeaf(New<HeroItemWidgetStream>()) {}

void CultivateItemChunk::Construct() {
    CommonItemChunk::Construct();
    itemDescribeSerializerLeaf->descriptorPointer = GetCultivateItemDescriptor();
}

ItemBranch* CultivateItemChunk::GetItemRootBranch() const { return _root; }

void CultivateItemChunk::SetSourceClass(ItemAbility* value) {
    CommonItemChunk::SetSourceClass(value);
    if (_root) _root->EnrolLeaf(value);
}

CommonSkillWidgetStream* CultivateItemChunk::GetDescribeSerializer(FProbe* probe) const {
    if (Cast<FHeroItemDescribeProbeContext>(probe)) return heroItemDescribeSerializerLeaf;
    return itemDescribeSerializerLeaf;
}

void CultivateItemChunk::Mount(FProbe* probe) {
    if (_root && _root->GetEquip()) _root->GetEquip()->Mount(probe);
}

void CultivateItemChunk::Unload(FProbe* probe) {
    if (_root && _root->GetEquip()) _root->GetEquip()->Unload(probe);
}

HeroPawnChunk* CultivateItemChunk::GetHolderClass() const { return _root ? _root->GetHolderClass() : nullptr; }

FWeaponDefine* CultivateItemChunk::GetWeaponDefine() const {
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

} // namespace Zorvan::Game

/*
 * Provides what all wares share: ownership, bonuses, descriptions and quality. Mount and Unload
 * set the owner and call Attach and Detach, which reach the role's attributes through GetProxy.
 * Descriptions are built in one stream per ware, which subclasses fill through
 * FillDescriptionStream.
 */
#include "earlier/wares/Ware.h"

#include <algorithm>

#include "earlier/items/Item.h"
#include "earlier/items/ItemSource.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/player/Role.h"
#include "earlier/wares/RoleAffix.h"
#include "earlier/wares/RoleAffixGenerator.h"
#include "earlier/wares/RoleProxy.h"
#include "earlier/wares/WareSource.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

Role* WareComponent::GetOwner() const { return ware ? ware->owner.Get() : nullptr; }
int WareComponent::GetLevel() const { return ware ? ware->GetLevel() : 0; }

void Ware::Init() {
    GetWareComponent(roleAffix);
    for (WareComponent* component : ownComponents) component->Init();
    // Set bonuses find the wearer through this pointer when they count worn pieces.
    currentDescriptionStream.ware = this;
}

void Ware::Mount(Role& role) {
    // The owner must be set before Attach, because GetProxy returns null without one and no bonus
    // would be attached.
    owner = &role;
    Attach();
}

void Ware::Unload() {
    // Detach still needs the owner to find the proxy, so the owner is cleared last.
    Detach();
    owner = nullptr;
}

void Ware::Attach() {
    if (RoleProxy* proxy = GetProxy(); proxy && roleAffix) roleAffix->Attach(*proxy);
}

void Ware::Detach() {
    if (RoleProxy* proxy = GetProxy(); proxy && roleAffix) roleAffix->Detach(*proxy);
}

void Ware::Kill() {
    // Worn equipment gives back its bonuses first. Destroying the node comes last, as the steps
    // before it still use this object.
    if (owner && Is<EquipWare>()) Unload();
    if (group && group->inventory) group->inventory->RemoveWare(*this);
    GetNode().Destroy();
}

RoleProxy* Ware::GetProxy() { return owner ? owner->proxy.Get() : nullptr; }
ItemQuality Ware::GetQuality() const { return source ? source->baseQuality : ItemQuality::Normal; }
const CultureText& Ware::GetTitle() const {
    return source && source->info ? source->info->title : CultureText::emptyText;
}
Sprite* Ware::GetIcon() const { return source && source->info ? source->info->icon.Get() : nullptr; }
Item* Ware::GetDefaultItem() const { return source && source->itemSource ? source->itemSource->item.Get() : nullptr; }

LegendrySource* Ware::GetLegendrySource(const Item* item) const {
    return source && source->roleAffixGenerator ? source->roleAffixGenerator->FindLegendrySource(item) : nullptr;
}

WareDescriptionStream& Ware::GetDesciptionStream(bool showSuiteCount) {
    // The returned stream belongs to the ware and is reused, so the next call replaces its
    // contents.
    currentDescriptionStream.Reset();
    currentDescriptionStream.showSuiteCount = showSuiteCount;
    FillDescriptionStream(currentDescriptionStream);
    return currentDescriptionStream;
}

void Ware::Write(WareArchive& archive) const {
    // Without a main inventory, archive.source keeps its old value.
    if (const PlayerInventory* inventory = PlayerInventory::GetMain()) archive.source = inventory->GetAssetId(source);
}

ItemQuality Ware::GetPotentialQuality(int potential) {
    // The division rounds down. If protentialQualityGrow were 20, a potential of 45 would give
    // quality number 2.
    return std::clamp(static_cast<ItemQuality>(potential / protentialQualityGrow), ItemQuality::Normal,
                      ItemQuality::Legend);
}

int Ware::GetQualityMaxPotential(ItemQuality quality) {
    // This is the point where the next quality number begins: with a step of 20, quality number 2
    // gives 60.
    return (static_cast<int>(quality) + 1) * protentialQualityGrow;
}

ItemQuality Ware::ConvertWareToItemQuality(ItemQuality wareQuality) {
    // Qualities outside the range from Rare to Apex become Normal. Those within it are capped at
    // Legend.
    if (wareQuality < ItemQuality::Rare || wareQuality > ItemQuality::Apex) return ItemQuality::Normal;
    return std::min(wareQuality, ItemQuality::Legend);
}

} // namespace Zorvan::Game::Earlier

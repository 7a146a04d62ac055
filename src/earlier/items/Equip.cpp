/*
 * Puts an item in the main place of a skill group and shares its affixes with that group. Mount
 * chooses the group, removes the old main item, attaches the new one and brings back an upgrade in
 * the form that suits it. It then hands the item's own affixes to the group's handler, and Unload
 * takes them out again. ItemCasterLink lets another item of the group supply the caster and the
 * magic of the main item.
 */
#include "earlier/items/Equip.h"

#include "earlier/affixes/PropertyAffix.h"
#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/heroes/Hero.h"
#include "earlier/items/ItemGenerator.h"
#include "earlier/items/ItemSource.h"
#include "earlier/items/ItemSourceMap.h"
#include "earlier/player/HeroInventory.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(Equip, _propertyAffixes);
ZORVAN_REGISTER(ItemCasterLink);

void Equip::Init() {
    // Item::Init creates _affixHandler, which the loop below fills.
    Item::Init();
    for (PropertyAffix* own : _propertyAffixes) {
        if (!own) continue;
        own->PreInit(*this);
        own->Init();
        _affixHandler->Add(*own);
    }
}

void Equip::Mount() {
    const Hero* hero = GetHero();
    HeroInventory* inventory = GetHeroInventory();
    const bool isTreasure = hero && InventoryGroupIdExtention::IsTreasure(_groupId);
    group = isTreasure ? hero->GetEmptyTreasureGroup() : GetOwnerGroup(_groupId);
    if (!group) {
        Log::Warning("There is no free slot for ", GetTitle().GetText());
        if (inventory) inventory->AddPendingDestroy(*this);
        return;
    }
    // From here on the item carries the id of the slot it really got, so that lookups by id find
    // this slot.
    if (isTreasure) _groupId = group->id;

    // This has to run before group->skill is overwritten, because it reads the old main item from
    // there.
    ItemSource* upgrade = UnloadPredecessor();
    group->skill = this;
    Attach();
    if (affix) affix->Attach(this);
    // The new main item must already be in group->skill, since an ItemCasterLink on the upgrade
    // looks for it there.
    if (upgrade) RemountUpgrade(*upgrade);
    if (inventory) inventory->onSkillChanged.Invoke(this);

    int place = 0;
    // The item's own affixes go to the front in their order: A and B inserted before a shared C
    // give A, B, C.
    for (Affix* own : _affixHandler->GetAffixes()) group->affixHandler->Insert(place++, *own);
    for (Affix* shared : group->affixHandler->GetAffixes()) shared->Attach(this);
}

ItemSource* Equip::UnloadPredecessor() {
    Equip* predecessor = Cast<Equip>(group->skill);
    if (!predecessor) return nullptr;
    Item* upgrade = Cast<Item>(group->Find([&](const Skill& skill) {
        return &skill != predecessor && skill.GetSource() && skill.GetSource()->magicSourceMap;
    }));
    if (upgrade) upgrade->Unload();
    predecessor->Unload();
    return upgrade ? upgrade->GetSource() : nullptr;
}

void Equip::RemountUpgrade(ItemSource& upgrade) {
    ItemSource* form = upgrade.magicSourceMap->GetSource(GetSource());
    Item* item = form ? form->Spawn(GetOwner()) : nullptr;
    if (!item) return;
    // The spawned form takes the upgrade's source, so the next UnloadPredecessor finds a
    // magicSourceMap on it again.
    item->SetSource(&upgrade);
    item->Mount();
    if (const BattleGameMode* mode = BattleGameMode::GetMain()) mode->itemGenerator->MoveNext(nullptr, item);
}

void Equip::Unload() {
    if (HeroInventory* inventory = GetHeroInventory()) inventory->preSkillUnload.Invoke(this);
    Item::Unload();
    if (!group) return;
    // All affixes let go of their skills, but only the item's own leave the handler. The others
    // wait there for the next main item.
    for (Affix* shared : group->affixHandler->GetAffixes()) shared->DetachAll();
    for (const Affix* own : _affixHandler->GetAffixes()) group->affixHandler->Remove(*own);
}

Caster* Equip::GetCaster() const {
    return casterLink && casterLink->linkItem ? casterLink->linkItem->GetCaster() : Item::GetCaster();
}

Magic* Equip::GetMagic() const {
    return casterLink && casterLink->linkItem ? casterLink->linkItem->GetMagic() : Item::GetMagic();
}

AffixHandler* Equip::GetAffixHandler() const { return group ? group->affixHandler.Get() : Item::GetAffixHandler(); }

void ItemCasterLink::Link() {
    Equip* equip = linkItem && linkItem->group ? Cast<Equip>(linkItem->group->skill) : nullptr;
    // If linkItem were its own target, GetCaster and GetMagic would call themselves without end.
    if (!equip || equip == linkItem.Get()) return;
    linkTargetEquip = equip;
    equip->casterLink = this;
}

} // namespace Zorvan::Game::Earlier

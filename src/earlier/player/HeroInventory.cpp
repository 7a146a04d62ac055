/*
 * Fills a hero's inventory from the player's role and answers searches over it. Init creates the
 * skill groups and enters each by id in one array, through which searches, change notices and the
 * final reset then run. Items come from the role's default skills and worn wares; bonuses from
 * armor sets and promotion hang on the body's skill or on the weapon. Stones are kept apart from
 * the groups, and gains pass through the hero's scale.
 */
#include "earlier/player/HeroInventory.h"

#include <algorithm>
#include <cmath>

#include "earlier/bodies/HeroProxySkill.h"
#include "earlier/heroes/Hero.h"
#include "earlier/items/Legendry.h"
#include "earlier/player/ClassSkillTree.h"
#include "earlier/player/Role.h"
#include "earlier/player/RoleInventory.h"
#include "earlier/spells/Spell.h"
#include "earlier/stats/CharacterPropertyHandler.h"
#include "earlier/wares/SkillWare.h"
#include "earlier/wares/WareSource.h"
#include "earlier/wares/WeaponWare.h"
#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"
#include "framework/basics/FindOrNone.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(HeroInventory) {
    ZORVAN_OPTIONAL(body, mainWeapon, subWeapon, skills, treasures, amulet, elixir, rune, passive, stone, equipTree,
                    spellTree, amuletTree, elementTree, crystalTree, steleTree, plantTree, elixirTree, runeTree,
                    stoneTree, vesselTree, userTree);
}

void HeroInventory::Init(Hero& hero) {
    owner = &hero;
    skills.resize(4);
    treasures.resize(3);
    InitGroup(body, SkillGroupId::body, false);
    InitGroup(mainWeapon, SkillGroupId::mainWeapon, true);
    InitGroup(subWeapon, SkillGroupId::subWeapon, true);
    // A row takes consecutive ids, so SkillGroupId must list the spells and the treasures in the
    // order of these vectors: skills[2] gets mainSpell + 2.
    const auto initRow = [&](std::vector<SkillGroup*>& row, SkillGroupId first) {
        int id = static_cast<int>(first);
        for (SkillGroup*& group : row) InitGroup(group, static_cast<SkillGroupId>(id++), true);
    };
    initRow(skills, SkillGroupId::mainSpell);
    initRow(treasures, SkillGroupId::treasure0);
    InitGroup(amulet, SkillGroupId::amulet, false);
    InitGroup(elixir, SkillGroupId::elixir, false);
    InitGroup(rune, SkillGroupId::rune, false);
    InitGroup(passive, SkillGroupId::passiveSpell, false);

    if (hero.role) {
        InitDefault(*hero.role);
        InitTree(*hero.role);
    }
    SkillChanged(nullptr);
    hero.ApplyProperties();
    hero.FillProperties();
}

// The group is taken by reference, so a group created here also lands in the caller's member or
// row entry.
void HeroInventory::InitGroup(SkillGroup*& group, SkillGroupId id, bool hasMain) {
    ZORVAN_ASSERT(NumberExtention::IsValidIndex(static_cast<int>(id), groups));
    if (!group) group = NewOwned<SkillGroup>(this);
    groups[static_cast<int>(id)] = group;
    group->hasMain = hasMain;
    group->owner = owner;
    group->Init(id);
}

void HeroInventory::InitDefault(const Role& role) {
    for (ItemSource* source : role.defaultSkills)
        if (Item* item = source ? source->Spawn(owner) : nullptr) item->Mount();
    const RoleInventory& worn = *role.inventory;
    MountWare(worn.weapon);
    for (SkillWare* skill : {worn.mainSkill, worn.subSkill, worn.dashSkill, worn.magicSkill}) MountWare(skill);
    for (SkillWare* skill : worn.soulSkills) MountWare(skill);
    // Comes last, because it uses the body's skill and searches the main weapon that was mounted
    // above.
    AttachLegendries(role);
}

void HeroInventory::AttachLegendries(const Role& role) {
    const auto attach = [](Skill& parent, LegendrySource& source, int promo, std::vector<Ptr<Legendry>>& list) {
        if (Legendry* legendry = source.Spawn(parent, promo)) list.emplace_back(legendry);
    };
    for (LegendrySource* source : role.inventory->GetSuiteLegendries()) attach(*body->skill, *source, 0, legendries);

    Item* weapon = Cast<Item>(mainWeapon->skill);
    for (LegendrySource* source : role.inventory->promoSkillGroup->GetLevelLegendries(role.promo)) {
        if (!source->IsPromoValid(role.promo)) continue;
        // With a role promo of 3, a weapon ware of promo 2 has its bonus replaced by one of rank
        // 3. With a ware of promo 3 or more, the weapon's bonus stays and the role adds none.
        Legendry* ofWeapon = weapon ? weapon->FindLegendry(*source) : nullptr;
        if (!ofWeapon) {
            attach(*body->skill, *source, role.promo, legendries);
        } else if (weapon->GetWare()->GetPromo() < role.promo) {
            // The weapon has this bonus too. It counts only once, with the higher promotion rank.
            ofWeapon->Detach();
            ofWeapon->Dead();
            std::erase(weapon->legendries, ofWeapon);
            attach(*weapon, *source, role.promo, weapon->legendries);
        }
    }
}

void HeroInventory::InitTree(const Role& role) {
    if (!role.classSkillTree) return;
    // Copies only the ItemTrees part of the class, and overwrites all trees set in this inventory,
    // even with null. enterTree is not in that part, so it is copied separately.
    static_cast<ItemTrees&>(*this) = *role.classSkillTree;
    userTree = role.classSkillTree->enterTree;
}

void HeroInventory::OnDestroy() {
    for (SkillGroup* group : groups)
        if (group) group->Reset();
}

void HeroInventory::MountWare(Ware* ware) {
    ItemSource* source = ware ? ware->source->itemSource.Get() : nullptr;
    Item* item = source ? source->Spawn(owner) : nullptr;
    if (!item) return;
    // The ware is set before Mount, so that the item already knows it while being mounted.
    item->SetWare(ware);
    item->Mount();
}

void HeroInventory::SkillChanged(Skill* skill) {
    // The groups are told first, so listeners of onSkillChanged run after each group has handled
    // the change.
    for (SkillGroup* group : groups)
        if (group) group->SkillChanged();
    onSkillChanged.Invoke(skill);
}

SkillGroup* HeroInventory::GetUse(int index) const {
    // Index 5 gives treasures[1], since the four spells come first.
    return index < 4 ? CollectionExtention::Get(skills, index) : CollectionExtention::Get(treasures, index - 4);
}

SkillGroup* HeroInventory::GetGroup(SkillGroupId id) const {
    return CollectionExtention::Get(groups, static_cast<int>(id));
}

bool HeroInventory::HasMagicChanged() const {
    const SkillGroup* magic = GetGroup(SkillGroupId::magicSpell);
    const SkillWare* own = owner && owner->role ? owner->role->inventory->magicSkill.Get() : nullptr;
    const ItemSource* held = magic && magic->skill ? magic->skill->GetSource() : nullptr;
    // Two nulls are equal, so a hero who started without a magic spell and still has none counts
    // as unchanged. If the hero has no role, any magic spell with a source counts as a change.
    return held != (own ? own->source->itemSource.Get() : nullptr);
}

Skill* HeroInventory::Find(const ItemSource* source) const {
    return source ? Find([source](const Skill& skill) { return skill.GetSource() == source; }) : nullptr;
}

Skill* HeroInventory::Find(const std::function<bool(Skill&)>& predicate) const {
    // Groups are searched in the order of their ids and the bonuses last, so the lowest id wins if
    // several skills match.
    for (const SkillGroup* group : groups)
        if (Skill* found = group ? group->Find(predicate) : nullptr) return found;
    for (Legendry* legendry : legendries)
        if (legendry && predicate(*legendry)) return legendry;
    return nullptr;
}

bool HeroInventory::Contains(const ItemSource* source) const {
    if (!source) return false;
    if (source->item) return Find(source) != nullptr;
    // Recursive, so the requireNodes must not form a cycle. An empty list gives true, and a null
    // entry gives false.
    return std::ranges::all_of(source->requireNodes, [&](const ItemSource* required) { return Contains(required); });
}

bool HeroInventory::ContainsElement(ElementType type) const {
    return Find([type](const Skill& skill) { return skill.GetSource() && skill.GetSource()->elementType == type; }) !=
           nullptr;
}

float HeroInventory::GetStoneScale(float amount) const {
    const HeroPropertyHandler* stats = owner ? owner->proxySkill->GetHeroPropertyHandler() : nullptr;
    // The scale is a percentage, so 100 leaves the amount as it is. Losses and a hero without
    // stats get 100.
    return stats && amount > 0 ? stats->stoneAcquireScale->GetFloat() : 100;
}

void HeroInventory::AddStone(int value) {
    // Calculated as double, so that a scale of 100 percent changes no amount.
    const double scaled = std::floor(value * static_cast<double>(GetStoneScale(static_cast<float>(value))) / 100);
    // With a scale of 150, 5 stones become 7.5 and are floored to 7. Clamping to the maximum
    // before the cast keeps a huge product within the range of int.
    const double limit = stone.max;
    stone.Add(static_cast<int>(std::clamp(scaled, -limit, limit)));
}

void HeroInventory::AddStonePercent(float percent) {
    stone.AddPercent(NumberExtention::MulPercent(percent, GetStoneScale(percent)));
}

// The list is emptied before the first item is destroyed, so an item added during the loop waits
// for the next call.
void HeroInventory::Cleanup() {
    for (const Item* item : std::exchange(pendingDestroyList, {}))
        if (item) item->GetNode().Destroy();
}

// A later spell with the same id replaces the earlier one.
void HeroInventory::RegisterSpell(Spell& spell) { spellMap[spell.affection.id] = &spell; }
Spell* HeroInventory::GetSpell(int id) const { return FindOrNone(spellMap, id); }

} // namespace Zorvan::Game::Earlier

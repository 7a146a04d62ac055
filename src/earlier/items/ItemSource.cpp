/*
 * Describes an item that can be offered, and spawns copies of it for a character. Init prepares
 * the source once: it links the template item, loads the maps that replace the item for certain
 * roles or magics, and derives the category tags. Spawning, template lookup and the next nodes all
 * go through those maps, so the lookup methods give the right result only after Init.
 */
#include "earlier/items/ItemSource.h"

#include <algorithm>

#include "earlier/damage/Damage.h"
#include "earlier/groups/SkillGroup.h"
#include "earlier/heroes/Hero.h"
#include "earlier/items/ElixirInfoSource.h"
#include "earlier/items/Equip.h"
#include "earlier/items/ItemSourceCondition.h"
#include "earlier/items/ItemSourceMap.h"
#include "earlier/items/Supply.h"
#include "earlier/player/Role.h"
#include "earlier/wares/WareSource.h"
#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(ConditionItemNode, source, requireSources);
ZORVAN_FIELDS(ItemSource, item, group, classType, elementType, _categoryTags, _prior, nextNodes, nextConditionNodes,
              requireNodes, rejectNodes, requireElements, skillGroupUniqueKey, replaceableItems);

namespace {

/// Returns the tag that all items of a group share, or an empty text if they have different tags.
std::string_view GetTagOfGroup(ItemSourceGroup group) {
    // Groups without a case here mix different items, so their callers take the tag from the
    // item's slot instead.
    switch (group) {
    case ItemSourceGroup::element: return ItemSource::categoryItemTagElement;
    case ItemSourceGroup::crystal: return ItemSource::categoryItemTagCrystal;
    case ItemSourceGroup::stele: return ItemSource::categoryItemTagStele;
    case ItemSourceGroup::plant: return ItemSource::categoryItemTagPlant;
    case ItemSourceGroup::stone: return ItemSource::categoryItemTagStone;
    default: return {};
    }
}

/// Returns the main category of the items in a skill slot, or an empty text.
std::string_view GetTagOfSlot(SkillGroupId slot) {
    switch (slot) {
    case SkillGroupId::amulet: return ItemSource::categoryItemTagAmulet;
    case SkillGroupId::mainSpell: return ItemSource::categoryItemTagMainSpell;
    case SkillGroupId::subSpell: return ItemSource::categoryItemTagSubSpell;
    case SkillGroupId::dashSpell: return ItemSource::categoryItemTagDashSpell;
    case SkillGroupId::magicSpell: return ItemSource::categoryItemTagMagicSpell;
    case SkillGroupId::passiveSpell: return ItemSource::categoryItemTagPassiveSpell;
    case SkillGroupId::rune: return ItemSource::categoryItemTagRune;
    default: return {};
    }
}

/// Returns the category tag that item lists show, or an empty text.
std::string_view GetTagOfItem(const Item& item, bool isEx) {
    const SkillGroupId slot = item.GetGroupId();
    // Weapons and their upgrades share this slot. Only an Equip counts as a weapon; anything else
    // is an enhancement.
    if (slot == SkillGroupId::mainWeapon)
        return item.Is<Equip>() ? ItemSource::categoryItemTagWeapon : ItemSource::categoryItemTagEnhance;
    if (slot == SkillGroupId::elixir) return ItemSource::categoryItemTagElixir;
    // Must come before GetTagOfSlot, which would return the plain spell tags.
    if (isEx && slot == SkillGroupId::mainSpell) return ItemSource::categoryItemTagMainSpellEx;
    if (isEx && slot == SkillGroupId::subSpell) return ItemSource::categoryItemTagSubSpellEx;
    return GetTagOfSlot(slot);
}

// Groups related elements under five tags: poison, for example, gets the water tag, and solar the
// fire tag.
std::string_view GetTagOfElement(ElementType element) {
    using enum ElementType;
    switch (element) {
    case metal:
    case electric: return ItemSource::categoryElementTagMetal;
    case wood:
    case wind:
    case flower: return ItemSource::categoryElementTagWood;
    case water:
    case ice:
    case poison: return ItemSource::categoryElementTagWater;
    case fire:
    case solar: return ItemSource::categoryElementTagFire;
    case earth:
    case voidance: return ItemSource::categoryElementTagEarth;
    default: return {};
    }
}

} // namespace

// Spawn and ItemGenerator call this repeatedly, so the work is done only the first time.
void ItemSource::Init() {
    if (initFinished) return;
    if (item) item->SetSource(this);
    if (!wareSource) wareSource = Get<WareSource>();
    if (ItemInfo* info = GetInfo()) info->InitDict();
    InitContent();
    FillCategoryTags();
    initFinished = true;
}

// The substitute lookups treat a missing map as no substitute. Before this has run, they would
// therefore silently use the source's own item.
void ItemSource::InitContent() {
    roleSourceMap = Get<RoleItemSourceMap>();
    if (roleSourceMap) roleSourceMap->Init();
    magicSourceMap = Get<SkillItemSourceMap>();
    if (magicSourceMap) magicSourceMap->Init();
}

// The derived tag comes first and the tags from content follow without duplicates. "Ex" is only a
// marker: a main spell with the content tag "Ex" gets the MainSpellEx tag, and "Ex" itself is
// removed at the end.
void ItemSource::FillCategoryTags() {
    const std::string exMarker = "Ex";
    std::string_view tag = GetTagOfGroup(group);
    if (tag.empty() && item) tag = GetTagOfItem(*item, std::ranges::count(_categoryTags, exMarker) > 0);
    categoryTags.clear();
    if (!tag.empty()) categoryTags.emplace_back(tag);
    if (tag == categoryItemTagElement || tag == categoryItemTagRune) FillElementTags();
    CollectionExtention::AddUniqueRange(categoryTags, _categoryTags);
    std::erase(categoryTags, exMarker);
}

void ItemSource::FillElementTags() {
    const std::string tag(GetTagOfElement(elementType));
    if (!tag.empty()) CollectionExtention::AddUnique(elementTagTags, tag);
}

// Unlike FillCategoryTags, this ignores the "Ex" marker and never returns an empty text. Slots
// that GetTagOfSlot doesn't know, such as `mainWeapon` and `elixir`, end up as enhancements.
std::string_view ItemSource::GetMainCategory() const {
    std::string_view tag = GetTagOfGroup(group);
    if (tag.empty() && item) tag = GetTagOfSlot(item->GetGroupId());
    return tag.empty() ? categoryItemTagEnhance : tag;
}

// The source's own item wins here, and a substitute is used only if there is none. GetRoleItem
// does the opposite and prefers the substitute.
Item* ItemSource::GetTemplateFor(const BattleCharacter* owner) const {
    return item ? item.Get() : GetRoleItem(Cast<Hero>(owner));
}

Item* ItemSource::Spawn(BattleCharacter* owner) {
    // Needed before GetTemplateFor, which may read the substitute maps.
    Init();
    const Item* original = GetTemplateFor(owner);
    if (!original || !owner) return nullptr;
    Node* slot = owner->GetSkillAttachSlot(original->attachSlot);
    // Without a matching attach slot, the item goes directly under the owner's node.
    return Spawn(owner, slot ? slot : &owner->GetNode());
}

Item* ItemSource::Spawn(BattleCharacter* owner, Node* parent) {
    Init();
    Item* original = GetTemplateFor(owner);
    if (!original) return nullptr;
    Item* spawned = original->Spawn(parent);
    // The source and owner are set before Init, so that the new item already knows both when it
    // initializes.
    spawned->SetSource(this);
    spawned->SetOwner(owner);
    spawned->Init();
    return spawned;
}

bool ItemSource::IsHidden() const { return GetNode().name.find("(Hide)") != std::string::npos; }
ElixirInfoSource* ItemSource::GetElixirInfoSource() const { return Get<ElixirInfoSource>(); }
Equip* ItemSource::GetEquip() const { return Cast<Equip>(item); }
Supply* ItemSource::GetSupply() const { return Cast<Supply>(item); }

// Each call also links the condition back to this source, so callers get it ready for use.
ItemSourceCondition* ItemSource::GetCondition() {
    auto* condition = Get<ItemSourceCondition>();
    if (condition) condition->source = this;
    return condition;
}

ItemSource* ItemSource::GetRoleSubstitute(const Hero* hero) const {
    return roleSourceMap && hero && hero->role ? roleSourceMap->GetSource(hero->role->GetSource()) : nullptr;
}

// Depends on the magic spell the hero holds at the moment, so the result can change during a run.
ItemSource* ItemSource::GetMagicSubstitute(const Hero* hero) const {
    const SkillGroup* magic = magicSourceMap && hero ? hero->GetSkillGroup(SkillGroupId::magicSpell) : nullptr;
    return magic && magic->skill ? magicSourceMap->GetSource(magic->skill->GetSource()) : nullptr;
}

Item* ItemSource::GetRoleItem(const Hero* hero) const {
    // The role has priority: the hero's magic is looked at only if the role has no substitute.
    const ItemSource* substitute = GetRoleSubstitute(hero);
    if (!substitute) substitute = GetMagicSubstitute(hero);
    return substitute ? substitute->item : item;
}

std::vector<ItemSource*> ItemSource::GetRoleNextNodes(const Hero* hero) const {
    std::vector<ItemSource*> nodes;
    const auto append = [&](const ItemSource& from) {
        nodes.insert(nodes.end(), from.nextNodes.begin(), from.nextNodes.end());
    };
    // A role substitute replaces the source's own next nodes, while a magic substitute adds to
    // them. If the source leads to A and B and the magic substitute to C, the result is C, A, B.
    // If a role substitute leads to D, the result is only D.
    if (const ItemSource* byRole = GetRoleSubstitute(hero)) {
        append(*byRole);
    } else {
        if (const ItemSource* byMagic = GetMagicSubstitute(hero)) append(*byMagic);
        append(*this);
    }
    // MoveNext calls methods on each node without a null test, so empty entries must go.
    std::erase(nodes, nullptr);
    return nodes;
}

} // namespace Zorvan::Game::Earlier

/*
 * Walks the item trees of the hero classes and sorts their skills into groups for the screens.
 * Each class bag collects the nodes of its tree into the shared list of the SkillInventory, then
 * creates wares for its class skills. The common and element bags work on the nodes that remain,
 * so all class bags must be parsed before them. FindGroup decides which group of a bag takes an
 * item, and a null result leaves the item out of that bag.
 */
#include "earlier/player/SkillInventoryBag.h"

#include <algorithm>

#include "earlier/damage/Damage.h"
#include "earlier/items/Item.h"
#include "earlier/items/ItemSource.h"
#include "earlier/player/ClassSkillTree.h"
#include "earlier/player/PlayerController.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/player/SkillInventory.h"
#include "earlier/wares/SkillWare.h"
#include "earlier/wares/WareSource.h"
#include "engine/core/Log.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

namespace {

// An item source without an item gets the slot none, which the class and common bags don't accept.
SkillGroupId GetSlotOf(const ItemSource& source) {
    return source.item ? source.item->GetGroupId() : SkillGroupId::none;
}

/// Returns false for elements, crystals, steles and plants, which the class and common bags don't list.
bool IsPlainSkill(const ItemSource& source) {
    using Group = ItemSourceGroup;
    return source.group != Group::element && source.group != Group::crystal && source.group != Group::stele &&
           source.group != Group::plant;
}

} // namespace

// Creates a ware only if the bag has a group for the item. An item that is turned away isn't
// marked as parsed, so a later bag can still take it.
void SkillInventoryBagBase::ParseItemSource(ItemSource& source) {
    source.Init();
    WareGroup* group = source.wareSource ? FindGroup(source) : nullptr;
    if (!group) return;
    source.wareSource->Init();
    if (SkillWare* ware = CreateWare(*group, *source.wareSource, source)) ware->skillTree = skillTree;
}

void SkillInventoryBagBase::TraverseItemNodes(const std::vector<Ptr<ItemSource>>& nodes) {
    for (const Ptr<ItemSource>& node : nodes) {
        // AddUnique also marks the node as visited. A node that two paths reach is handled once,
        // and a loop in the tree can't cause endless recursion. A hidden node is skipped together
        // with the nodes below it, unless another path leads to them.
        if (!node || node->IsHidden() || !CollectionExtention::AddUnique(skillInventory->nodes, node)) continue;
        OnGetSource(*node);
        TraverseItemNodes(node->nextNodes);
    }
}

SkillWare* SkillInventoryBagBase::CreateWare(WareGroup& group, WareSource& wareSource, ItemSource& itemSource) {
    if (!Cast<SkillWare>(wareSource.ware)) return nullptr;
    const PlayerController& controller = *skillInventory->owner;
    // A ware that the player already holds is reused, so that the bag and the inventory share one
    // object. A new one is spawned only if there is none.
    Ware* held = CollectionExtention::First(controller.playerInventory->GetWares(&wareSource));
    auto* ware = Cast<SkillWare>(held ? held : wareSource.Spawn(&controller.GetNode()));
    group.Add(*ware);
    skillInventory->AddWare(*ware);
    // Marks the source as claimed, which GetUnclaimedNodes relies on.
    parsedSources.emplace_back(&itemSource);
    return ware;
}

// Starts with a copy of all collected nodes and removes those claimed by the class bags and the
// common bag. The shared list itself doesn't change.
std::vector<ItemSource*> SkillInventoryBagBase::GetUnclaimedNodes() const {
    std::vector<ItemSource*> nodes(skillInventory->nodes.begin(), skillInventory->nodes.end());
    const auto leaveOut = [&](const SkillInventoryBagBase& bag) {
        for (ItemSource* claimed : bag.parsedSources) std::erase(nodes, claimed);
    };
    for (const ClassSkillInventoryBag* bag : skillInventory->classSkillBags) leaveOut(*bag);
    leaveOut(*skillInventory->commonSkillBag);
    return nodes;
}

void ClassSkillInventoryBag::Parse(ClassSkillTree& tree) {
    if (skillInventory->GetSkillBag(&tree)) return Log::Error(tree.GetNode().name, " has a bag of skills already");
    skillTree = &tree;
    for (const ItemSource* root :
         {tree.elementTree, tree.equipTree, tree.spellTree, tree.amuletTree, tree.elixirTree, tree.runeTree})
        if (root) TraverseItemNodes(root->nextNodes);
    for (ItemSource* source : classSourceList) ParseItemSource(*source);
    // The bag joins the list last, so GetSkillBag finds it only once its skills are parsed.
    skillInventory->classSkillBags.push_back(this);
}

WareGroup* ClassSkillInventoryBag::FindGroup(const ItemSource& source) const {
    // Common items are left for the bags that are parsed later.
    if (!IsPlainSkill(source) || source.classType == ItemClassType::common) return nullptr;
    switch (GetSlotOf(source)) {
    case SkillGroupId::mainSpell:
    case SkillGroupId::dashSpell: return mainSkill;
    case SkillGroupId::subSpell: return subSkill;
    case SkillGroupId::passiveSpell: return passiveSkill;
    default: return nullptr;
    }
}

void CommonSkillInventoryBag::Parse(ClassSkillTree* tree) {
    skillTree = tree;
    for (ItemSource* source : GetUnclaimedNodes()) ParseItemSource(*source);
}

WareGroup* CommonSkillInventoryBag::FindGroup(const ItemSource& source) const {
    const SkillGroupId slot = GetSlotOf(source);
    if (!IsPlainSkill(source)) return nullptr;
    // This check comes before the class check, so magic spells of a hero class land here too. The
    // class bags have no group for them.
    if (slot == SkillGroupId::magicSpell) return magicSkill;
    if (source.classType != ItemClassType::common) return nullptr;
    if (slot == SkillGroupId::mainWeapon || slot == SkillGroupId::subWeapon) return equipSkill;
    // Relies on the order of SkillGroupId: the values from treasure0 to amulet must stay together.
    if (slot >= SkillGroupId::treasure0 && slot <= SkillGroupId::amulet) return amuletSkill;
    return slot == SkillGroupId::rune ? runeSkill : nullptr;
}

void ElementSkillInventoryBag::Parse(ClassSkillTree* tree) {
    skillTree = tree;
    std::vector<ItemSource*> nodes = GetUnclaimedNodes();
    // Sorts by the order of SkillGroupId, so wares join their groups slot by slot. The stable sort
    // keeps nodes of the same slot in the order in which the trees were walked.
    std::ranges::stable_sort(nodes, {}, [](const ItemSource* source) { return GetSlotOf(*source); });
    for (ItemSource* source : nodes) ParseItemSource(*source);
}

// Maps the element types to five groups. For example, an ice item joins water and a wind item
// joins wood, while an unlisted type gets no ware here.
WareGroup* ElementSkillInventoryBag::FindGroup(const ItemSource& source) const {
    if (source.classType != ItemClassType::common || source.group != ItemSourceGroup::element) return nullptr;
    switch (source.elementType) {
    case ElementType::metal:
    case ElementType::electric: return metal;
    case ElementType::wood:
    case ElementType::wind:
    case ElementType::flower: return wood;
    case ElementType::water:
    case ElementType::ice:
    case ElementType::poison: return water;
    case ElementType::fire: return fire;
    case ElementType::earth:
    case ElementType::voidance: return earth;
    default: return nullptr;
    }
}

} // namespace Zorvan::Game::Earlier

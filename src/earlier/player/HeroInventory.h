#pragma once

#include <array>
#include <functional>
#include <unordered_map>
#include <vector>

#include "earlier/groups/SkillGroup.h"
#include "earlier/player/ItemTrees.h"
#include "earlier/skills/Skill.h"
#include "framework/basics/PercentInt.h"

namespace Zorvan::Game::Earlier {

class Legendry;

namespace InventoryGroupIdExtention {
constexpr bool IsTreasure(SkillGroupId id) { return id >= SkillGroupId::treasure0 && id <= SkillGroupId::treasure2; }
constexpr bool IsSpell(SkillGroupId id) { return id >= SkillGroupId::mainSpell && id <= SkillGroupId::magicSpell; }
} // namespace InventoryGroupIdExtention

/// Everything that a hero has in one run: a skill group for each slot, stones, and the bonuses of the role's armor.
/// Init fills it from the player's role.
class HeroInventory : public ActorComponent, public ItemTrees {
    ZORVAN_CLASS(HeroInventory, ActorComponent)
public:
    SkillGroup* body = New<SkillGroup>();
    SkillGroup* mainWeapon = New<SkillGroup>();
    SkillGroup* subWeapon = New<SkillGroup>();
    std::vector<SkillGroup*> skills;    ///< The main, sub, dash and magic spell. Init creates missing groups.
    std::vector<SkillGroup*> treasures; ///< The groups of the three treasures. Init creates missing groups.
    SkillGroup* amulet = New<SkillGroup>();
    SkillGroup* elixir = New<SkillGroup>();
    SkillGroup* rune = New<SkillGroup>();
    SkillGroup* passive = New<SkillGroup>();
    PercentInt stone{0, 9999}; ///< The stones that the hero can spend in this run.

    Ptr<Hero> owner;
    /// All skill groups by id. The entries are null until Init.
    std::array<SkillGroup*, static_cast<int>(SkillGroupId::count)> groups{};
    std::vector<Ptr<Legendry>> legendries; ///< The bonuses from sets of armor and from the role's promotion.
    /// The nextNodes of this source are the first items that ItemGenerator::User can offer. Only the developers'
    /// console calls User.
    Ptr<ItemSource> userTree;
    /// Raised when a skill is added or removed, with this skill. Also raised with null at the end of Init.
    SkillEvent onSkillChanged;
    SkillEvent preSkillUnload; ///< Raised before the main item of a group is removed.

    void Init(Hero& hero);
    void OnDestroy() override;
    /// Creates the item that represents the ware, and gives it to the hero. Does nothing if the ware is null.
    void MountWare(Ware* ware);
    void SkillChanged(Skill* skill);

    /// Returns the skill group that a button on the screen uses. The buttons 0 to 3 are for the spells, 4 to 6 for the
    /// treasures. Returns null for other numbers.
    SkillGroup* GetUse(int index) const;
    /// Returns the skill group with this id, or null if the inventory has none.
    SkillGroup* GetGroup(SkillGroupId id) const;
    /// Returns true if the hero's magic spell is not the one that the role started with.
    bool HasMagicChanged() const;

    /// Returns the hero's first skill that was made from the given source, or null. Also searches the bonuses in
    /// `legendries`.
    Skill* Find(const ItemSource* source) const;
    /// Returns the hero's first skill for which the predicate returns true, or null. Also searches the bonuses in
    /// `legendries`.
    Skill* Find(const std::function<bool(Skill&)>& predicate) const;
    /// Returns whether the hero has an item from this source. For a source without an item, returns whether the hero
    /// has all items in its requireNodes.
    bool Contains(const ItemSource* source) const;
    bool ContainsElement(ElementType type) const;

    /// Adds stones, or removes them if the value is negative. Added stones are scaled by the hero's stoneAcquireScale.
    void AddStone(int value);
    /// Adds a percentage of the maximum number of stones, or removes it if the value is negative. Added stones are
    /// scaled by the hero's stoneAcquireScale.
    void AddStonePercent(float percent);

    /// Marks the item, so that the next call of Cleanup destroys it. Until then the item's bullets can still fly.
    void AddPendingDestroy(Item& item) { pendingDestroyList.emplace_back(&item); }
    void Cleanup();

    /// Stores a named spell, so that GetSpell finds it.
    void RegisterSpell(Spell& spell);
    /// Returns the registered spell with this id, or null. The id is the hash of the spell's name.
    Spell* GetSpell(int id) const;

private:
    std::unordered_map<int, Ptr<Spell>> spellMap;
    std::vector<Ptr<Item>> pendingDestroyList;

    void InitGroup(SkillGroup*& group, SkillGroupId id, bool hasMain);
    void InitDefault(const Role& role);
    void AttachLegendries(const Role& role);
    void InitTree(const Role& role);
    /// Returns the factor, in percent, by which added stones are multiplied. Returns 100 if the amount is negative.
    float GetStoneScale(float amount) const;
};

} // namespace Zorvan::Game::Earlier

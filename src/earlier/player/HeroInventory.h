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

/// What a hero has during one run: a group of skills for each slot, stones, and the bonuses of the armor that its role
/// wears. Init fills it from that role, and takes the trees of offers from the role's class.
class HeroInventory : public ActorComponent, public ItemTrees {
    ZORVAN_CLASS(HeroInventory, ActorComponent)
public:
    SkillGroup* body = New<SkillGroup>();
    SkillGroup* mainWeapon = New<SkillGroup>();
    SkillGroup* subWeapon = New<SkillGroup>();
    std::vector<SkillGroup*> skills; ///< The main, sub, dash and magic spell. Init adds those that content leaves out.
    std::vector<SkillGroup*> treasures; ///< Init makes it three.
    SkillGroup* amulet = New<SkillGroup>();
    SkillGroup* elixir = New<SkillGroup>();
    SkillGroup* rune = New<SkillGroup>();
    SkillGroup* passive = New<SkillGroup>();
    PercentInt stone{0, 9999};

    Ptr<Hero> owner;
    /// All groups by their ids. They are null until Init.
    std::array<SkillGroup*, static_cast<int>(SkillGroupId::count)> groups{};
    std::vector<Ptr<Legendry>> legendries;
    Ptr<ItemSource> userTree;  ///< The root of what the console offers.
    SkillEvent onSkillChanged; ///< The skill is null at Init.
    SkillEvent preSkillUnload; ///< Tells of an equip that is about to be unloaded.

    void Init(Hero& hero);
    void OnDestroy() override;
    /// Spawns and mounts the item that stands for a ware. Null is skipped.
    void MountWare(Ware* ware);
    void SkillChanged(Skill* skill);

    /// Returns the group of a button: 0 to 3 are the spells, 4 to 6 the treasures. Others give null.
    SkillGroup* GetUse(int index) const;
    /// Returns null for what is no slot.
    SkillGroup* GetGroup(SkillGroupId id) const;
    /// Returns whether the magic spell is no longer the role's own.
    bool HasMagicChanged() const;

    /// These return the first skill of the groups or of the legendries that fits, or null.
    Skill* Find(const ItemSource* source) const;
    Skill* Find(const std::function<bool(Skill&)>& predicate) const;
    /// A source without an item counts as contained when all its required nodes are.
    bool Contains(const ItemSource* source) const;
    bool ContainsElement(ElementType type) const;

    /// Adds or takes stones. What the hero finds is scaled by its bonus; what it pays is not.
    void AddStone(int value);
    /// Adds or takes a percentage of the most stones that the hero can hold, scaled likewise.
    void AddStonePercent(float percent);

    /// Keeps an unloaded item until Cleanup, since its bullets may still be flying.
    void AddPendingDestroy(Item& item) { pendingDestroyList.emplace_back(&item); }
    void Cleanup();

    /// Lets others find a spell by the name of its affection.
    void RegisterSpell(Spell& spell);
    Spell* GetSpell(int id) const;

private:
    std::unordered_map<int, Ptr<Spell>> spellMap;
    std::vector<Ptr<Item>> pendingDestroyList;

    void InitGroup(SkillGroup*& group, SkillGroupId id, bool hasMain);
    void InitDefault(const Role& role);
    void AttachLegendries(const Role& role);
    void InitTree(const Role& role);
    /// Returns the percentage of an amount of stones that counts.
    float GetStoneScale(float amount) const;
};

} // namespace Zorvan::Game::Earlier

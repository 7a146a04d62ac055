#pragma once

#include <vector>

#include "earlier/wares/WareGroup.h"

namespace Zorvan::Game::Earlier {

class ClassSkillTree;
class SkillInventory;

/// The base of classes that list the player's skills for the screens, for example the skills of one hero class. A bag
/// creates a ware for each skill, and sorts the wares into groups.
class SkillInventoryBagBase : public PlainObject {
    ZORVAN_CLASS(SkillInventoryBagBase, PlainObject)
public:
    Ptr<ClassSkillTree> skillTree;
    std::vector<Ptr<ItemSource>> parsedSources; ///< The item sources for which this bag has a ware.

    void Init(SkillInventory& inventory) { skillInventory = &inventory; }
    /// Creates the ware for an item source, if this bag lists it.
    void ParseItemSource(ItemSource& source);
    /// Visits the nodes and everything in their nextNodes. Skips hidden nodes and those that were visited before.
    void TraverseItemNodes(const std::vector<Ptr<ItemSource>>& nodes);
    /// Returns the ware for an item source, and adds it to the group. Creates it if necessary. Returns null if the
    /// WareSource isn't for skills.
    SkillWare* CreateWare(WareGroup& group, WareSource& wareSource, ItemSource& itemSource);

protected:
    SkillInventory* skillInventory = nullptr;

    virtual void OnGetSource(ItemSource& source) {}
    /// Returns the group to which the item source belongs, or null if this bag doesn't list it.
    virtual WareGroup* FindGroup(const ItemSource& source) const { return nullptr; }
    /// Returns the item sources of SkillInventory::nodes that are neither in the bag of a hero class nor in the common
    /// bag.
    std::vector<ItemSource*> GetUnclaimedNodes() const;
};

/// Lists the skills of one hero class.
class ClassSkillInventoryBag : public SkillInventoryBagBase {
    ZORVAN_CLASS(ClassSkillInventoryBag, SkillInventoryBagBase)
public:
    WareGroup* const mainSkill = New<WareGroup>(); ///< Main spells and dashes.
    WareGroup* const subSkill = New<WareGroup>();
    WareGroup* const passiveSkill = New<WareGroup>();

    /// Fills this bag with the skills of a hero class. Logs an error if another bag already lists this class.
    void Parse(ClassSkillTree& tree);

protected:
    void OnGetSource(ItemSource& source) override { classSourceList.emplace_back(&source); }
    WareGroup* FindGroup(const ItemSource& source) const override;

private:
    std::vector<Ptr<ItemSource>> classSourceList;
};

/// Lists the skills that all hero classes share. Call Parse after the bags of all hero classes have been filled.
class CommonSkillInventoryBag : public SkillInventoryBagBase {
    ZORVAN_CLASS(CommonSkillInventoryBag, SkillInventoryBagBase)
public:
    WareGroup* const magicSkill = New<WareGroup>();
    WareGroup* const equipSkill = New<WareGroup>();
    WareGroup* const amuletSkill = New<WareGroup>();
    WareGroup* const runeSkill = New<WareGroup>();

    void Parse(ClassSkillTree* tree);

protected:
    WareGroup* FindGroup(const ItemSource& source) const override;
};

/// Lists the skills of the five elements. Call Parse after all other bags have been filled.
class ElementSkillInventoryBag : public SkillInventoryBagBase {
    ZORVAN_CLASS(ElementSkillInventoryBag, SkillInventoryBagBase)
public:
    WareGroup* const metal = New<WareGroup>();
    WareGroup* const wood = New<WareGroup>();
    WareGroup* const water = New<WareGroup>();
    WareGroup* const fire = New<WareGroup>();
    WareGroup* const earth = New<WareGroup>();

    void Parse(ClassSkillTree* tree);

protected:
    WareGroup* FindGroup(const ItemSource& source) const override;
};

} // namespace Zorvan::Game::Earlier

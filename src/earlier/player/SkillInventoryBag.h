#pragma once

#include <vector>

#include "earlier/wares/WareGroup.h"

namespace Zorvan::Game::Earlier {

class ClassSkillTree;
class SkillInventory;

/// One page of the player's skills. It sorts sources into its groups, and makes a ware for each.
class SkillInventoryBagBase : public PlainObject {
    ZORVAN_CLASS(SkillInventoryBagBase, PlainObject)
public:
    Ptr<ClassSkillTree> skillTree;
    std::vector<Ptr<ItemSource>> parsedSources; ///< The sources that it has made a ware for.

    void Init(SkillInventory& inventory) { skillInventory = &inventory; }
    /// Makes the ware of a source, if it belongs into this bag.
    void ParseItemSource(ItemSource& source);
    /// Walks the nodes and all that follows them, but for what is hidden or has been met before.
    void TraverseItemNodes(const std::vector<Ptr<ItemSource>>& nodes);
    /// Returns null when the source does not make skills.
    SkillWare* CreateWare(WareGroup& group, WareSource& wareSource, ItemSource& itemSource);

protected:
    SkillInventory* skillInventory = nullptr;

    virtual void OnGetSource(ItemSource& source) {}
    /// Returns the group for a source, or null when it does not belong into this bag.
    virtual WareGroup* FindGroup(const ItemSource& source) const { return nullptr; }
    /// Returns the nodes that the class bags have met and no bag has taken.
    std::vector<ItemSource*> GetUnclaimedNodes() const;
};

/// The skills of one class.
class ClassSkillInventoryBag : public SkillInventoryBagBase {
    ZORVAN_CLASS(ClassSkillInventoryBag, SkillInventoryBagBase)
public:
    WareGroup* const mainSkill = New<WareGroup>(); ///< It holds the dashes too.
    WareGroup* const subSkill = New<WareGroup>();
    WareGroup* const passiveSkill = New<WareGroup>();

    /// A tree that has been parsed before is an error line.
    void Parse(ClassSkillTree& tree);

protected:
    void OnGetSource(ItemSource& source) override { classSourceList.emplace_back(&source); }
    WareGroup* FindGroup(const ItemSource& source) const override;

private:
    std::vector<Ptr<ItemSource>> classSourceList;
};

/// The skills that all classes share. It is parsed after the class bags.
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

/// The skills of the five elements. It is parsed last.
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

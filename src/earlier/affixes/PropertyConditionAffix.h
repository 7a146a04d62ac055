#pragma once

#include <vector>

#include "earlier/affixes/Affix.h"
#include "earlier/skills/SkillGroupId.h"

namespace Zorvan::Game::Earlier {

/// How a PropertyConditionAffix passes its count on to the affix that it controls.
enum class StackType {
    add = 0,    ///< The count becomes the stack count of the controlled affix.
    one = 1,    ///< The controlled affix works only while the count is above 0.
    invert = 2, ///< The controlled affix works only while the count is 0.
};

/// The base of affixes that control another affix by counting something, such as the items in a slot.
class PropertyConditionAffix : public FunctionAffix {
    ZORVAN_CLASS(PropertyConditionAffix, FunctionAffix)
public:
    /// The controlled affix. If null, Init uses the item's property affix or the one on this node.
    Ptr<PropertyAffix> affix;
    Ptr<CompositeAffix> affixes; ///< If set, this composite is controlled instead of the member "affix".

    void Init() override;
    /// Returns the controlled affix: "affixes" if that is set, and otherwise "affix". May be null.
    Affix* GetCurrentAffix() const;

protected:
    StackType _stackType = StackType::add;
};

/// Makes the controlled affix stronger while enemies with certain buffs are inside this node's trigger. The affix gets
/// one stack for each of these buffs on each enemy.
class CharacterCollectorAffix : public PropertyConditionAffix {
    ZORVAN_CLASS(CharacterCollectorAffix, PropertyConditionAffix)
public:
    void Attach(Skill* newParent) override;
    void Detach(Skill* oldParent) override;
    void DetachAll() override;
    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Collider& other) override;
    void OnFrame() override;

private:
    std::vector<Ptr<Buff>> _buffs;
    std::vector<Ptr<Skill>> characterList;
    bool isCounting = false;
};

/// Counts the items in some of the hero's skill groups. The count decides how strong the controlled affix is, or
/// whether it works.
class MountCountAffix : public PropertyConditionAffix {
    ZORVAN_CLASS(MountCountAffix, PropertyConditionAffix)
public:
    /// Which skills the affix changes: the main skill of each group, each counted item, or the hero's body.
    enum class GroupAttachType { main = 0, sub = 1, proxy = 2 };
    /// Which items are counted: all items, those in _sourceList, or those with a GunCaster.
    enum class ItemType { all = 0, sourceList = 1, gunCaster = 100 };

    void Attach(Skill* newParent) override;
    void DetachAll() override;
    /// Counts all items again. Called whenever the hero's inventory changes. The argument is ignored.
    void CountSkill(Skill* changed);
    void CountGroup(const SkillGroup& group);
    void Count(Skill& counted);

private:
    SkillGroupId _group = SkillGroupId::body;
    std::vector<SkillGroupId> _extraGroups;
    GroupAttachType _attachType = GroupAttachType::main;
    ItemType _itemType = ItemType::all;
    std::vector<Ptr<ItemSource>> _sourceList;
    int mountCount = 0;

    bool Counts(const Skill& item) const;
};

} // namespace Zorvan::Game::Earlier

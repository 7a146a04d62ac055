#pragma once

#include <vector>

#include "earlier/affixes/Affix.h"
#include "earlier/skills/SkillGroupId.h"

namespace Zorvan::Game::Earlier {

/// How a PropertyConditionAffix passes its count on to the affix that it controls.
enum class StackType {
    add = 0,    ///< The count becomes the stack count of the affix.
    one = 1,    ///< The affix works only while the count is above 0.
    invert = 2, ///< The affix works only while the count is 0.
};

/// The base of affixes that count something, such as the items in a slot. The count decides how strong another affix
/// is, or whether the other affix works.
class PropertyConditionAffix : public FunctionAffix {
    ZORVAN_CLASS(PropertyConditionAffix, FunctionAffix)
public:
    /// The affix that the count controls. If null, Init uses the item's property affix or the PropertyAffix on this
    /// node.
    Ptr<PropertyAffix> affix;
    Ptr<CompositeAffix> affixes; ///< If set, the count controls this composite and not the member "affix".

    void Init() override;
    /// Returns the affix that the count controls: "affixes" if that is set, and otherwise "affix". May be null.
    Affix* GetCurrentAffix() const;

protected:
    StackType _stackType = StackType::add;
};

/// Makes another affix stronger while enemies with certain buffs are inside this node's trigger. The other affix gets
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

/// Counts the items in some of the hero's skill groups. The count decides how strong another affix is, or whether the
/// other affix works.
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

#pragma once

#include <vector>

#include "earlier/affixes/Affix.h"
#include "earlier/skills/SkillGroupId.h"

namespace Zorvan::Game::Earlier {

/// What a count does to an affix.
enum class StackType {
    add = 0,    ///< The count is its stack.
    one = 1,    ///< It works only while the count is above 0.
    invert = 2, ///< It works only while the count is 0.
};

/// Drives a property affix, or a composite of them, by something that it counts.
class PropertyConditionAffix : public FunctionAffix {
    ZORVAN_CLASS(PropertyConditionAffix, FunctionAffix)
public:
    Ptr<PropertyAffix> affix; ///< When content names none, Init takes its item's, or the one on its node.
    Ptr<CompositeAffix> affixes;

    void Init() override;
    /// Returns the composite, or else the property affix, or null.
    Affix* GetCurrentAffix() const;

protected:
    StackType _stackType = StackType::add;
};

/// Stacks its affix once for each of its buffs on each opponent within its trigger.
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

/// Drives its affix by the number of items that are mounted in some of the hero's groups.
class MountCountAffix : public PropertyConditionAffix {
    ZORVAN_CLASS(MountCountAffix, PropertyConditionAffix)
public:
    /// Whom the affix affects: each group's main skill, each counted item, or the hero's body.
    enum class GroupAttachType { main = 0, sub = 1, proxy = 2 };
    /// Which items count.
    enum class ItemType { all = 0, sourceList = 1, gunCaster = 100 };

    void Attach(Skill* newParent) override;
    void DetachAll() override;
    /// Counts anew; the inventory calls it at each change.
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

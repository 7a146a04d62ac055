#pragma once

#include <functional>
#include <vector>

#include "earlier/affixes/Affix.h"
#include "earlier/skills/SkillGroupId.h"
#include "framework/basics/TypeEvent.h"

namespace Zorvan::Game::Earlier {

class ChargeCaster;

/// The skills behind one button of a hero, or in one slot of a servant: a main skill and its upgrades, which are used
/// together. In code, create a group with NewOwned, with the fighter as its owner.
class SkillGroup : public PlainObject {
    ZORVAN_CLASS(SkillGroup, PlainObject)
public:
    /// Init creates the group's main skill from this source. If null, the owner's body is the main skill.
    Ptr<ItemSource> source;
    std::vector<Ptr<ItemSource>> subSources; ///< Init creates the group's upgrades from these sources.
    int space = 8;                           ///< How many upgrades the group has room for.
    int extraSpace = 0;                      ///< Additional room for upgrades, which an affix sets.
    bool hasMain = false;                    ///< If true, the first item that is added becomes the main skill.
    bool forbid = false;                     ///< While true, the group can't be used.

    Ptr<BattleCharacter> owner;
    /// Says which slot of the hero the group fills. In a Servant, the group's index in Servant::skillGroups.
    SkillGroupId id = SkillGroupId::body;
    Ptr<Skill> skill; ///< The main skill: the item that leads the group or, without one, the owner's body.
    std::vector<Ptr<Skill>> subSkills; ///< The upgrades of the main skill.
    /// The upgrades that have a Magic component. They can be used without the main skill.
    std::vector<Ptr<Skill>> useableSkills;
    std::vector<Ptr<Supply>> supplies;
    Ptr<ChargeCaster> chargeCaster; ///< If not null, using the group starts a charge instead of a cast.
    Ref<AffixHandler> affixHandler = MakeRef<AffixHandler>();
    TypeEvent<ProcedureNode*> onEmit; ///< Raised for each bullet or other procedure that an item of this group emits.

    /// Creates and attaches the items of source and subSources. The owner must be set before.
    void Init(SkillGroupId newId);
    /// Returns how many upgrades the group has room for, including extraSpace. The game never calls it.
    int GetMaxSpace() const { return space + extraSpace; }
    /// Returns false if `skill` is only the owner's body. The body is used if the group has no item as its main skill.
    bool IsSkillValid() const;

    /// Uses the skills, or starts a charge. Returns false if `forbid` is set.
    bool Use();
    bool UseSkills();
    void ImmediateUse();
    /// Releases the charge if there is a ChargeCaster. Otherwise cancels all skills.
    bool Cancel();
    bool CancelSkills();
    void Reset();
    /// Updates the skills after the owner's stats have changed.
    void Apply();
    /// Updates useableSkills after an upgrade was added or removed.
    void SkillChanged();
    /// Destroys all items of the group. Nothing calls this.
    void Destroy();

    /// Returns the skill that was made from the item `wanted`, or null if the group has none.
    Skill* Find(const ItemSource* wanted) const;
    /// Returns the first skill for which `predicate` returns true, or null. The main skill is checked first.
    Skill* Find(const std::function<bool(Skill&)>& predicate) const;

private:
    /// Calls a member function on the main skill and then on each upgrade. The function may change the group.
    void ForEach(void (Skill::*operation)());
};

} // namespace Zorvan::Game::Earlier

#pragma once

#include <functional>
#include <vector>

#include "earlier/affixes/Affix.h"
#include "earlier/skills/SkillGroupId.h"
#include "framework/basics/TypeEvent.h"

namespace Zorvan::Game::Earlier {

class ChargeCaster;

/// The skills in one slot of a hero or a servant, which are used together: a main skill and any number of upgrades.
/// Content writes it as a record; whoever makes one in code gives it to the fighter, with NewOwned.
class SkillGroup : public PlainObject {
    ZORVAN_CLASS(SkillGroup, PlainObject)
public:
    Ptr<ItemSource> source; ///< The kind of its first main skill. May be null.
    std::vector<Ptr<ItemSource>> subSources;
    int space = 8;        ///< How many upgrades it has room for.
    int extraSpace = 0;   ///< The room that an affix adds.
    bool hasMain = false; ///< Whether a mounted item may become its main skill.
    bool forbid = false;  ///< While it is set, the group cannot be used.

    Ptr<BattleCharacter> owner;
    SkillGroupId id = SkillGroupId::body; ///< For a servant, its place among the groups.
    Ptr<Skill> skill;                     ///< The main skill; the owner's body while there is no item.
    std::vector<Ptr<Skill>> subSkills;
    std::vector<Ptr<Skill>> useableSkills; ///< The sub skills that have a magic.
    std::vector<Ptr<Supply>> supplies;
    Ptr<ChargeCaster> chargeCaster; ///< While there is one, using the group starts a charge.
    Ref<AffixHandler> affixHandler = MakeRef<AffixHandler>();
    TypeEvent<ProcedureNode*> onEmit; ///< Tells of everything that its items emit.

    /// Spawns and attaches the skills that content names. The owner must be set.
    void Init(SkillGroupId newId);
    int GetMaxSpace() const { return space + extraSpace; }
    /// Returns false while the owner's body stands in for the main skill.
    bool IsSkillValid() const;

    /// Returns false when it is forbidden.
    bool Use();
    bool UseSkills();
    void ImmediateUse();
    /// Releases a charge, or else cancels its skills.
    bool Cancel();
    bool CancelSkills();
    void Reset();
    /// Refreshes its skills, after the owner's stats have changed.
    void Apply();
    /// Brings useableSkills up to date.
    void SkillChanged();
    /// Destroys its items.
    void Destroy();

    /// These return the main skill if it fits, or else the first sub skill that does, or null.
    Skill* Find(const ItemSource* wanted) const;
    Skill* Find(const std::function<bool(Skill&)>& predicate) const;

private:
    /// Calls an operation on the main skill and then on each sub skill; the operation may change the group.
    void ForEach(void (Skill::*operation)());
};

} // namespace Zorvan::Game::Earlier

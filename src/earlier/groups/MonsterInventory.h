#pragma once

#include <span>
#include <vector>

#include "earlier/groups/MonsterSkill.h"

namespace Zorvan::Game::Earlier {

/// An entry in a list of skills from which one is picked at random. `prior` is the weight of the entry.
struct PriorityMonsterSkill {
    Ptr<MonsterSkill> skill;
    int prior = 0;

    static void Describe(RecordBuilder<PriorityMonsterSkill>& record);
};

/// The skills that a monster's skill group has at one power level: a fixed skill, or several to pick from.
struct MonsterSkillSource {
    Ptr<MonsterSkill> _mainSource; ///< The fixed skill. If null, skills are picked from _randSource.
    std::vector<PriorityMonsterSkill> _randSource;
    int _randMax = 0; ///< How many skills of _randSource the monster gets. 0 means all of them.
    /// The indexes of the skills that this monster got from _randSource. They are picked once.
    std::vector<int> _selectedIds;

    static void Describe(RecordBuilder<MonsterSkillSource>& record);
};

/// One of the sets of skills from which a MonsterSkillGroup picks at random. A set has one entry for each power level,
/// and _prior is its weight.
struct PowerMonsterSource {
    std::vector<MonsterSkillSource> _powerList;
    int _prior = 0;

    static void Describe(RecordBuilder<PowerMonsterSource>& record);
};

/// The skills that a monster's AI uses under one id. If there are several skills, the next one is picked at random
/// after each use.
class MonsterSkillGroup : public PlainObject {
    ZORVAN_CLASS(MonsterSkillGroup, PlainObject)
public:
    std::vector<PowerMonsterSource> sources;
    Ptr<MonsterSkill> skill; ///< The skill that was used last. Before the first use, the skill that will be used first.
    int id = 0;
    int level = 0; ///< Nothing uses it.

    /// Picks one of `sources` at random and builds its skills.
    void Init(Monster& monster, int newId);
    /// Sets the power level and builds the skills for it. Skills of earlier levels stay on the monster, but are not
    /// used.
    void SetPower(int value);
    /// Returns the skills for a power level, or null if there are none.
    MonsterSkillSource* Get(int power);
    void BuildSkill();
    void InitSkill(MonsterSkill& copy);
    void RandSkill();

    /// Returns whether the next skill can be cast now.
    bool CanUse() const;
    /// Uses the next skill. Returns true if its cast plays an attack clip, which keeps the monster busy.
    bool Use();
    void ImmediateUse();
    /// Cancels the skill that was used last. Nothing calls this.
    bool Cancel();
    /// Ends the present attack and picks the next skill. Called at the end of each cast.
    void EndSkill();

private:
    Ptr<Monster> _owner;
    int _selectedSource = -1;
    int _power = 0;
    Ptr<MonsterSkill> _mainSkill;
    std::vector<PriorityMonsterSkill> _randSkills;
    int _randSkillId = -1;

    MonsterSkill* GetNextSkill() const;
    MonsterSkill& SpawnSkill(MonsterSkill& original);
};

/// The skill groups that a monster has at one skill level.
struct MonsterSkillLevelGroup {
    std::vector<MonsterSkillGroup*> groupList;

    static void Describe(RecordBuilder<MonsterSkillLevelGroup>& record);
};

/// All skills of a monster: a list of skill groups for each of its skill levels.
class MonsterInventory {
public:
    void Init(Monster& monster, int level);
    /// Returns the group with this id at the monster's skill level, or null.
    MonsterSkillGroup* GetGroup(int id) const;
    void SetPower(int power);
    /// Returns one skill for each group: the skill that the group has used last. If a group hasn't been used yet,
    /// returns the skill that the group will use first.
    std::vector<MonsterSkill*> GetSkills() const;

    static void Describe(RecordBuilder<MonsterInventory>& record);

private:
    std::vector<MonsterSkillLevelGroup> _levelGroups;
    int _level = 0;

    std::span<MonsterSkillGroup* const> GetGroups() const;
};

} // namespace Zorvan::Game::Earlier

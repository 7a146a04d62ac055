#pragma once

#include <span>
#include <vector>

#include "earlier/groups/MonsterSkill.h"

namespace Zorvan::Game::Earlier {

/// A skill with its weight in a pool.
struct PriorityMonsterSkill {
    Ptr<MonsterSkill> skill;
    int prior = 0;

    static void Describe(RecordBuilder<PriorityMonsterSkill>& record);
};

/// The skills of a group at one power: a fixed one, or else a pool.
struct MonsterSkillSource {
    Ptr<MonsterSkill> _mainSource;
    std::vector<PriorityMonsterSkill> _randSource;
    int _randMax = 0;              ///< Only so many of the pool's first entries are used; 0 for all.
    std::vector<int> _selectedIds; ///< The places of the entries in use, which the first build picks.

    static void Describe(RecordBuilder<MonsterSkillSource>& record);
};

/// One set of skills that a group may get, by power, with its weight among the sets.
struct PowerMonsterSource {
    std::vector<MonsterSkillSource> _powerList;
    int _prior = 0;

    static void Describe(RecordBuilder<PowerMonsterSource>& record);
};

/// The skills that a monster's mind uses under one number. After each use it picks the next one of its pool at random.
class MonsterSkillGroup : public PlainObject {
    ZORVAN_CLASS(MonsterSkillGroup, PlainObject)
public:
    std::vector<PowerMonsterSource> sources;
    Ptr<MonsterSkill> skill; ///< The one that was used last, or will be used first.
    int id = 0;
    int level = 0;

    /// Picks one of the sets at random and builds its skills.
    void Init(Monster& monster, int newId);
    /// Changes the power, and builds its skills. Those of earlier builds stay on the monster, unused.
    void SetPower(int value);
    /// Returns the chosen set's skills of a power, or null when it has none.
    MonsterSkillSource* Get(int power);
    void BuildSkill();
    void InitSkill(MonsterSkill& copy);
    void RandSkill();

    bool CanUse() const;
    /// Returns whether the monster is now busy with an attack clip.
    bool Use();
    void ImmediateUse();
    bool Cancel();
    /// Frees the monster for its next attack; each skill's caster calls it at the end of a cast.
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

/// The skill groups that a monster has at one of its skill levels.
struct MonsterSkillLevelGroup {
    std::vector<MonsterSkillGroup*> groupList;

    static void Describe(RecordBuilder<MonsterSkillLevelGroup>& record);
};

/// All that a monster can do: for each skill level a list of groups.
class MonsterInventory {
public:
    void Init(Monster& monster, int level);
    /// Returns a group of the present level, or null.
    MonsterSkillGroup* GetGroup(int id) const;
    void SetPower(int power);
    /// Returns the current skill of each group.
    std::vector<MonsterSkill*> GetSkills() const;

    static void Describe(RecordBuilder<MonsterInventory>& record);

private:
    std::vector<MonsterSkillLevelGroup> _levelGroups;
    int _level = 0;

    std::span<MonsterSkillGroup* const> GetGroups() const;
};

} // namespace Zorvan::Game::Earlier

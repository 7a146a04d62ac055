/*
 * Turns skill templates into copies on a monster and keeps one copy chosen as the next attack of
 * each group. MonsterInventory passes its calls to the groups of one level. A group settles on one
 * of its sources in Init and builds copies for the current power level. After that, Use starts the
 * chosen skill, the caster's onCastEnd leads to EndSkill, and EndSkill makes the next choice.
 */
#include "earlier/groups/MonsterInventory.h"

#include <numeric>

#include "earlier/bodies/ProxySkill.h"
#include "earlier/casting/AnimationCaster.h"
#include "earlier/monsters/Monster.h"
#include "earlier/skills/SkillAnimationEvent.h"
#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "framework/basics/CollectionExtention.h"
#include "framework/basics/NumberExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(PriorityMonsterSkill, skill, prior);
ZORVAN_RECORD(MonsterSkillSource, _mainSource, _randSource, _randMax);
ZORVAN_RECORD(PowerMonsterSource, _powerList, _prior);
ZORVAN_FIELDS(MonsterSkillGroup, sources);
ZORVAN_RECORD(MonsterSkillLevelGroup, groupList);
ZORVAN_RECORD(MonsterInventory, _levelGroups);

void MonsterSkillGroup::Init(Monster& monster, int newId) {
    _owner = &monster;
    id = newId;
    _selectedSource =
        CollectionExtention::RandomElementAt(sources, [](const PowerMonsterSource& set) { return set._prior; });
    BuildSkill();
    skill = GetNextSkill();
    if (!skill) Log::Error(monster.GetNode().GetPath(), ": group ", id, " of the monster's inventory has no skill");
}

// `skill` still points to the copy that was used last until the next Use. Before Init no source is
// selected, so the value is only stored, and Init then builds with it.
void MonsterSkillGroup::SetPower(int value) {
    _power = value;
    BuildSkill();
}

MonsterSkillSource* MonsterSkillGroup::Get(int power) {
    if (!NumberExtention::IsValidIndex(_selectedSource, sources)) return nullptr;
    std::vector<MonsterSkillSource>& powers = sources[_selectedSource]._powerList;
    return NumberExtention::IsValidIndex(power, powers) ? &powers[power] : nullptr;
}

void MonsterSkillGroup::BuildSkill() {
    MonsterSkillSource* source = Get(_power);
    // Without an entry for this power level, the group keeps the skills it has. For example, power
    // 3 changes nothing if _powerList has three entries.
    if (!source || !_owner) return;
    _randSkills.clear();
    _mainSkill = source->_mainSource ? &SpawnSkill(*source->_mainSource) : nullptr;
    if (_mainSkill) return;

    if (source->_selectedIds.empty()) {
        const bool takesAll = source->_randMax < 1 || source->_randMax >= std::ssize(source->_randSource);
        source->_selectedIds.resize(takesAll ? source->_randSource.size() : static_cast<std::size_t>(source->_randMax));
        std::iota(source->_selectedIds.begin(), source->_selectedIds.end(), 0);
        if (!takesAll) CollectionExtention::Shuffle(source->_selectedIds);
    }
    // Entries without a skill are left out, so _randSkills can be shorter than _selectedIds.
    for (const int index : source->_selectedIds) {
        ZORVAN_ASSERT(NumberExtention::IsValidIndex(index, source->_randSource));
        if (const PriorityMonsterSkill& entry = source->_randSource[index]; entry.skill)
            _randSkills.push_back({&SpawnSkill(*entry.skill), entry.prior});
    }
    RandSkill();
}

MonsterSkill& MonsterSkillGroup::SpawnSkill(MonsterSkill& original) {
    MonsterSkill& copy = original.Spawn(_owner->GetSkillAttachSlot(original.attachSlot));
    InitSkill(copy);
    return copy;
}

void MonsterSkillGroup::InitSkill(MonsterSkill& copy) {
    copy.SetOwner(_owner);
    copy.SetId(id);
    copy.Init();
    // Copies from earlier power levels keep this listener, so a cast that is still running when
    // the power changes also ends in EndSkill.
    if (Caster* caster = copy.GetCaster()) caster->onCastEnd.AddListener(this, &MonsterSkillGroup::EndSkill);
}

// With weights 1 and 3, the second skill is picked about three times in four. Without a main
// skill, -1 makes GetNextSkill return null.
void MonsterSkillGroup::RandSkill() {
    _randSkillId = _randSkills.empty()
                       ? -1
                       : CollectionExtention::RandomElementAt(
                             _randSkills, [](const PriorityMonsterSkill& entry) { return entry.prior; });
}

MonsterSkill* MonsterSkillGroup::GetNextSkill() const {
    if (_mainSkill) return _mainSkill;
    return NumberExtention::IsValidIndex(_randSkillId, _randSkills) ? _randSkills[_randSkillId].skill.Get() : nullptr;
}

bool MonsterSkillGroup::CanUse() const {
    const MonsterSkill* next = GetNextSkill();
    return next && (!next->GetCaster() || next->GetCaster()->CanCast());
}

bool MonsterSkillGroup::Use() {
    // Stored before the cast, because EndSkill may choose another skill while `skill` must still
    // name the one in use.
    skill = GetNextSkill();
    if (!skill) return false;
    skill->Use();
    return Cast<AnimationCaster>(skill->GetCaster()) != nullptr;
}

void MonsterSkillGroup::ImmediateUse() {
    if (skill) skill->Use();
}

bool MonsterSkillGroup::Cancel() {
    if (skill) skill->Cancel();
    EndSkill();
    return true;
}

void MonsterSkillGroup::EndSkill() {
    if (!_owner) return;
    if (_owner->skillAnimationEvent) _owner->skillAnimationEvent->PlayEnd();
    _owner->proxySkill->End();
    _owner->UnsetCurrentSkill();
    RandSkill();
}

void MonsterInventory::Init(Monster& monster, int level) {
    _level = level;
    int id = 0;
    for (MonsterSkillGroup* group : GetGroups()) {
        if (group) group->Init(monster, id);
        // Null entries count too, so that ids match the positions that GetGroup looks up. In a
        // list of A, null and C, group C gets id 2.
        ++id;
    }
}

std::span<MonsterSkillGroup* const> MonsterInventory::GetGroups() const {
    if (!NumberExtention::IsValidIndex(_level, _levelGroups)) return {};
    return _levelGroups[_level].groupList;
}

MonsterSkillGroup* MonsterInventory::GetGroup(int id) const {
    return NumberExtention::IsValidIndex(id, GetGroups()) ? GetGroups()[id] : nullptr;
}

void MonsterInventory::SetPower(int power) {
    for (MonsterSkillGroup* group : GetGroups())
        if (group) group->SetPower(power);
}

// Groups without a skill are skipped, so a position in the result isn't a group id.
std::vector<MonsterSkill*> MonsterInventory::GetSkills() const {
    std::vector<MonsterSkill*> skills;
    for (const MonsterSkillGroup* group : GetGroups())
        if (group && group->skill) skills.push_back(group->skill);
    return skills;
}

} // namespace Zorvan::Game::Earlier

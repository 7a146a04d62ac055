#pragma once

#include <vector>

#include "earlier/characters/CharacterSlotType.h"
#include "earlier/skills/Skill.h"
#include "earlier/skills/SpellParameter.h"

namespace Zorvan::Game::Earlier {

/// One attack of a monster. Content defines it as a template, which MonsterSkillGroup copies.
class MonsterSkill : public Skill {
    ZORVAN_CLASS(MonsterSkill, Skill)
public:
    /// The place on the monster to which the skill is attached.
    CharacterSlotType attachSlot = CharacterSlotType::skillRoot;
    float attackRange = 1;
    std::vector<SpellParameter> spellParameters; ///< The spells that the monster's AI finds by name.

    /// Copies this template, attaches the copy to `parent`, and returns the copy.
    virtual MonsterSkill& Spawn(Node* parent);

    BattleCharacter* GetOwner() const override { return _owner; }
    /// Sets the monster that owns the skill. An owner that isn't a Monster is stored as null.
    void SetOwner(BattleCharacter* value) override;
    int GetId() const override { return _id; }
    void SetId(int value) override { _id = value; }
    Skill* GetPrefab() const override { return _source; }

private:
    Ptr<BattleCharacter> _owner;
    Ptr<MonsterSkill> _source;
    int _id = 0;
};

} // namespace Zorvan::Game::Earlier

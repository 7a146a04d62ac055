#pragma once

#include <vector>

#include "earlier/characters/CharacterSlotType.h"
#include "earlier/skills/Skill.h"
#include "earlier/skills/SpellParameter.h"

namespace Zorvan::Game::Earlier {

/// One attack of a monster. It is a template, of which the monster's groups make copies.
class MonsterSkill : public Skill {
    ZORVAN_CLASS(MonsterSkill, Skill)
public:
    CharacterSlotType attachSlot = CharacterSlotType::skillRoot; ///< Where on the monster the copy sits.
    float attackRange = 1;
    std::vector<SpellParameter> spellParameters; ///< The spells that the monster's mind looks up by name.

    virtual MonsterSkill& Spawn(Node* parent);

    BattleCharacter* GetOwner() const override { return _owner; }
    /// An owner that is no monster counts as none.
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

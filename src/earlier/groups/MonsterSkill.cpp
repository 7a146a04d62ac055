/*
 * Copies monster skill templates and ties each copy to its template and its monster.
 */
#include "earlier/groups/MonsterSkill.h"

#include "earlier/monsters/Monster.h"
#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(MonsterSkill, attachSlot, attackRange, spellParameters);

MonsterSkill& MonsterSkill::Spawn(Node* parent) {
    MonsterSkill& copy = Instantiate(*this, parent);
    // GetPrefab returns this, which leads from a copy back to its template.
    copy._source = this;
    return copy;
}

void MonsterSkill::SetOwner(BattleCharacter* value) { _owner = Cast<Monster>(value); }

} // namespace Zorvan::Game::Earlier

/*
 * Listens to the body's onDead event and answers it by setting the owner alive again, casting the
 * spell and counting the use.
 */
#include "earlier/affixes/EscapeDeadAffix.h"

#include "earlier/bodies/ProxySkill.h"
#include "earlier/characters/BattleCharacter.h"
#include "earlier/spells/Spell.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(EscapeDeadAffix, _itemUseCount);

void EscapeDeadAffix::Attach(Skill* newParent) {
    FunctionAffix::Attach(newParent);
    if (ProxySkill* body = newParent ? newParent->GetProxy() : nullptr)
        body->onDead.AddListener(this, &EscapeDeadAffix::EscapeDead);
}

void EscapeDeadAffix::Detach(Skill* oldParent) {
    if (ProxySkill* body = oldParent ? oldParent->GetProxy() : nullptr)
        body->onDead.RemoveListener(this, &EscapeDeadAffix::EscapeDead);
}

void EscapeDeadAffix::EscapeDead(Damage*) {
    BattleCharacter* owner = parent ? parent->GetOwner() : nullptr;
    // Another EscapeDeadAffix may already have revived the owner.
    if (!owner || owner->alive) return;
    owner->alive = true;
    if (skill->spell) skill->spell->Affect(parent);
    // A limit below 1 returns before counting. With a limit of 3, the first two revivals return
    // here and the third goes on to remove the item.
    if (_itemUseCount < 1 || ++useCount < _itemUseCount) return;
    skill->Detach();
    // Comes last, since it destroys the node of the skill that this component uses.
    skill->GetNode().Destroy();
}

} // namespace Zorvan::Game::Earlier

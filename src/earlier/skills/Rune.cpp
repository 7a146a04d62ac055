/*
 * Ties the life of an item to a buff. PreInit chooses the emitter and subscribes RuneBuff to it,
 * Attach and Detach hand the affected skill to that emitter, and a buff in the detach state makes
 * RuneBuff unload the item.
 */
#include "earlier/skills/Rune.h"

#include "earlier/bodies/HeroProxySkill.h"
#include "earlier/buffs/BuffEmitter.h"
#include "earlier/items/Item.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(Rune, _buffEmitter);

void Rune::PreInit(Skill& newSkill) {
    SkillComponent::PreInit(newSkill);
    localBuffEmitter = _buffEmitter ? _buffEmitter.Get() : Get<BuffEmitter>();
    if (!localBuffEmitter) return;
    localBuffEmitter->rune = this;
    localBuffEmitter->onBuffTarget.AddListener(this, &Rune::RuneBuff);
}

void Rune::Attach(Skill* newParent) {
    parent = newParent;
    if (localBuffEmitter) localBuffEmitter->Affect(newParent);
}

void Rune::Detach(Skill* oldParent) {
    if (localBuffEmitter) localBuffEmitter->Defect(oldParent);
}

void Rune::RuneBuff(BuffInfo buffInfo) {
    if (buffInfo.state != BuffState::detach) return;
    // Comes before Unload, so that listeners receive the rune while its item is still loaded.
    if (auto* body = GetHero() ? Cast<HeroProxySkill>(GetProxy()) : nullptr) body->onOutOfRune.Invoke(this);
    if (Item* item = GetItem()) item->Unload();
}

} // namespace Zorvan::Game::Earlier

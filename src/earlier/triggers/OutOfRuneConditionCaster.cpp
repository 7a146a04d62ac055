/*
 * Links the event onOutOfRune of a hero's proxy to CastForRune. With a null parent or a proxy of
 * another type, no listener is added.
 */
#include "earlier/triggers/OutOfRuneConditionCaster.h"

#include "earlier/bodies/HeroProxySkill.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(OutOfRuneConditionCaster);

void OutOfRuneConditionCaster::Attach(Skill* parent) {
    ConditionCaster::Attach(parent);
    if (auto* body = Zorvan::Cast<HeroProxySkill>(parent ? parent->GetProxy() : nullptr))
        subscriptions.Add(*body, body->onOutOfRune, {this, &OutOfRuneConditionCaster::CastForRune});
}

} // namespace Zorvan::Game::Earlier

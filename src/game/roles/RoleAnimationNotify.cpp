/*
 * Registers by name the methods that a body's animation events can call.
 */
#include "game/roles/RoleAnimationNotify.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(FlipbookRoleAnimationNotify) { ZORVAN_METHODS(Cast, Act, NotifyInt, Appear, Fade, End, DeadFinished); }

} // namespace Zorvan::Game

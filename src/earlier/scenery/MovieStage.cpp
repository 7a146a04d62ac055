/*
 * Registers the stage components and declares all three places of the welcome scene as required.
 */
#include "earlier/scenery/MovieStage.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(MovieStage);
ZORVAN_DESCRIBE(HomeWelcomeMovieStage) { ZORVAN_REQUIRED(firstPlayerStart, welcomeBoyBornStart, welcomeMovePath); }

} // namespace Zorvan::Game::Earlier

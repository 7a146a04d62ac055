#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "framework/actors/ActorComponent.h"

namespace Zorvan::Game::Earlier {

/// The base of components that mark the places of a scripted scene.
class MovieStage : public ActorComponent {
    ZORVAN_CLASS(MovieStage, ActorComponent)
};

/// The places of the scripted scene that welcomes a new player at home.
class HomeWelcomeMovieStage : public MovieStage {
    ZORVAN_CLASS(HomeWelcomeMovieStage, MovieStage)
public:
    Ptr<Node> firstPlayerStart;             ///< Where the player's role stands.
    Ptr<Node> welcomeBoyBornStart;          ///< Where the character who welcomes the player appears.
    std::vector<Ptr<Node>> welcomeMovePath; ///< The path of the welcoming character to the player, as a list of points.
};

} // namespace Zorvan::Game::Earlier

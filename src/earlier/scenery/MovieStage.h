#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "framework/actors/ActorComponent.h"

namespace Zorvan::Game::Earlier {

/// The base of components that mark the places of a scripted scene.
class MovieStage : public ActorComponent {
    ZORVAN_CLASS(MovieStage, ActorComponent)
};

/// The places of a new player's welcome at home.
class HomeWelcomeMovieStage : public MovieStage {
    ZORVAN_CLASS(HomeWelcomeMovieStage, MovieStage)
public:
    Ptr<Node> firstPlayerStart;
    Ptr<Node> welcomeBoyBornStart;
    std::vector<Ptr<Node>> welcomeMovePath; ///< The way of the friend to the player.
};

} // namespace Zorvan::Game::Earlier

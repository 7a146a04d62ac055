#pragma once

#include <vector>

#include "earlier/buildings/CultivationType.h"
#include "earlier/dungeon/Room.h"

namespace Zorvan::Game::Earlier {

class CultivationTrigger;
class CushionCultivationTrigger;
class HomeWelcomeMovieStage;

/// The room of the home base, with stations such as the forge and the cauldron.
class HomeRoom : public Room {
    ZORVAN_CLASS(HomeRoom, Room)
public:
    std::vector<Ptr<CultivationTrigger>> cultivationTriggers;
    Ptr<CushionCultivationTrigger> cushionTrigger; ///< The cushion on which the captain sits.
    Ptr<HomeWelcomeMovieStage> welcomeMovieStage;

    void OnStart() override;
    /// Returns the first station of the given type, or null.
    CultivationTrigger* GetCultivationiTrigger(CultivationType stationType) const;
};

/// Keeps the room of the home base for HomeGameMode.
class HomeRoomStage : public ActorComponent {
    ZORVAN_CLASS(HomeRoomStage, ActorComponent)
public:
    Ptr<HomeRoom> room; ///< Null until the room has loaded.

    /// Stores the room, and connects its stations to the windows that they open.
    void InitTriggers(HomeRoom& homeRoom);
};

} // namespace Zorvan::Game::Earlier

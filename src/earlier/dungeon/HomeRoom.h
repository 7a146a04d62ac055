#pragma once

#include <vector>

#include "earlier/buildings/CultivationType.h"
#include "earlier/dungeon/Room.h"

namespace Zorvan::Game::Earlier {

class CultivationTrigger;
class CushionCultivationTrigger;
class HomeWelcomeMovieStage;

/// The room of home, with its stations.
class HomeRoom : public Room {
    ZORVAN_CLASS(HomeRoom, Room)
public:
    std::vector<Ptr<CultivationTrigger>> cultivationTriggers;
    Ptr<CushionCultivationTrigger> cushionTrigger; ///< The captain's station.
    Ptr<HomeWelcomeMovieStage> welcomeMovieStage;

    void OnStart() override;
    /// Returns the first station of a kind, or null.
    CultivationTrigger* GetCultivationiTrigger(CultivationType stationType) const;
};

/// Holds the room of home for its game mode.
class HomeRoomStage : public ActorComponent {
    ZORVAN_CLASS(HomeRoomStage, ActorComponent)
public:
    Ptr<HomeRoom> room; ///< Null until it has loaded.

    /// Takes the room, and binds its stations to the windows of home.
    void InitTriggers(HomeRoom& homeRoom);
};

} // namespace Zorvan::Game::Earlier

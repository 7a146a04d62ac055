#pragma once

#include <memory>

#include "earlier/buildings/PickupTrigger.h"
#include "earlier/dungeon/RoomType.h"

namespace Zorvan::Game {
class HeroBranch;
}

namespace Zorvan::Game::Earlier {

class PickupGenerator;
struct RoomInfo_Deprecate;

/// The area in which the hero can pass a gate.
class GateTrigger : public PickupTrigger {
    ZORVAN_CLASS(GateTrigger, PickupTrigger)
public:
    Ptr<PickupGenerator> pickupGenerator;     ///< Written when the gate opens, but nothing reads it.
    std::shared_ptr<RoomInfo_Deprecate> info; ///< Nothing uses this member.
    /// The stage and room behind the gate. If the stage is RoomGenerator::Home, the gate ends the run.
    int stageId = 0, roomId = 0;
    VoidEvent onPassed; ///< Raised when the hero starts to go through the gate.

    /// Returns the type of the room behind the gate.
    RoomType GetRoomType() const;
    /// Does nothing, and nothing calls this function.
    void Refresh() {}

    void OnCreate() override;
    /// Sends the hero through the gate. Only the first call does anything.
    void EnterGate();
    void StageFadeFinished();

private:
    bool isPassed = false;

    /// Sends the hero of the live game (HeroBranch) through the gate. At present this never happens, since the live
    /// game's content has no GateTrigger.
    void SendLiveHero(HeroBranch& hero, BattleGameMode& mode);
    void FadeOut();
};

} // namespace Zorvan::Game::Earlier

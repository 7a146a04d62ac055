#pragma once

#include <memory>

#include "earlier/buildings/PickupTrigger.h"
#include "earlier/dungeon/RoomType.h"

namespace Zorvan::Game::Earlier {

class PickupGenerator;
struct RoomInfo_Deprecate;

/// The area in which the hero can pass a gate.
class GateTrigger : public PickupTrigger {
    ZORVAN_CLASS(GateTrigger, PickupTrigger)
public:
    Ptr<PickupGenerator> pickupGenerator;
    std::shared_ptr<RoomInfo_Deprecate> info;
    int stageId = 0, roomId = 0; ///< Where it leads; RoomGenerator::Home ends the run.
    VoidEvent onPassed;          ///< Is raised when the hero sets out through the gate.

    /// Returns the type of the room behind the gate.
    RoomType GetRoomType() const;
    void Refresh() {}

    void OnCreate() override;
    /// Sends the hero through the gate. A second call does nothing.
    void EnterGate();
    void StageFadeFinished();

private:
    bool isPassed = false;

    void SendLiveHero();
    void FadeOut();
};

} // namespace Zorvan::Game::Earlier

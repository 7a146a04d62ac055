#pragma once

#include "earlier/Forward.h"
#include "framework/actors/ControlStateQueue.h"

namespace Zorvan::Game::Earlier {

/// An entry in the queue that decides when a fighter may act: one skill that waits for its turn or is being used.
class SkillControlState : public ControlState {
    ZORVAN_CLASS(SkillControlState, ControlState)
public:
    Ptr<Skill> user; ///< The skill that waits for its turn or is being used.
    /// The queue that holds this entry. Null if the queue doesn't belong to a fighter.
    Ptr<BattleCharacterControlStateQueue> characterQueue;

    void SetQueue(ControlStateQueue* value) override;
};

} // namespace Zorvan::Game::Earlier

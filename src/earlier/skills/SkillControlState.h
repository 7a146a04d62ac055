#pragma once

#include "earlier/Forward.h"
#include "framework/actors/ControlStateQueue.h"

namespace Zorvan::Game::Earlier {

/// Stands for the use of a skill while it waits for its turn in a fighter's queue, or holds that queue.
class SkillControlState : public ControlState {
    ZORVAN_CLASS(SkillControlState, ControlState)
public:
    Ptr<Skill> user;                                      ///< The skill that is used.
    Ptr<BattleCharacterControlStateQueue> characterQueue; ///< Its queue, if that is a fighter's.

    void SetQueue(ControlStateQueue* value) override;
};

} // namespace Zorvan::Game::Earlier

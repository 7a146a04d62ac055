#pragma once

#include "game/player/CommonInput.h"
#include "tree/domain/PlayerInput.h"

namespace Zorvan::Game {

class LordBranch;

/// The input of the lord, which is the hero at home. The lord can only walk and interact.
class LordInputLeaf : public CommonInputLeaf {
    ZORVAN_CLASS(LordInputLeaf, CommonInputLeaf)
public:
    void Axis(FPlayerInputProbeContext* context) override;
    void InteractiveEnabled(bool enabled) override;
    LordBranch* GetLord() const;
};

} // namespace Zorvan::Game

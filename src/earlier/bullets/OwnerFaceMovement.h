#pragma once

#include "earlier/Forward.h"
#include "framework/movement/Movement.h"

namespace Zorvan::Game::Earlier {

/// Turns a procedure once, as its owner's body is turned.
class OwnerFaceMovement : public Movement {
    ZORVAN_CLASS(OwnerFaceMovement, Movement)
public:
    void OnStart() override;
};

} // namespace Zorvan::Game::Earlier

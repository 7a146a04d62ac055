#pragma once

#include "earlier/Forward.h"
#include "framework/movement/Movement.h"

namespace Zorvan::Game::Earlier {

/// When a bullet or area appears, gives it the rotation of its owner's body. Does not rotate it later.
class OwnerFaceMovement : public Movement {
    ZORVAN_CLASS(OwnerFaceMovement, Movement)
public:
    void OnStart() override;
};

} // namespace Zorvan::Game::Earlier

#pragma once

#include "framework/actors/ActorComponent.h"

namespace Zorvan::Game::Console {

/// Holds what a developer wants to see while building a room, and hides it when the game runs.
class DebugRoom : public Runtime::ActorComponent {
    ZORVAN_CLASS(DebugRoom, Runtime::ActorComponent)
public:
    void OnCreate() override;
};

} // namespace Zorvan::Game::Console

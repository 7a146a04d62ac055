#pragma once

#include "framework/actors/ActorComponent.h"

namespace Zorvan::Game::Console {

/// The parent of nodes that are visible only while a developer edits a room. Hides them when the game runs.
class DebugRoom : public Runtime::ActorComponent {
    ZORVAN_CLASS(DebugRoom, Runtime::ActorComponent)
public:
    void OnCreate() override;
};

} // namespace Zorvan::Game::Console

#pragma once

#include "engine/scene/Component.h"

namespace Zorvan::Game::Earlier {

/// Lets the interact key press the button on its node whenever that could be clicked. Every button whose words name the
/// key has one.
class InteractKey : public Component {
    ZORVAN_CLASS(InteractKey, Component)
public:
    void OnFrame() override;
};

} // namespace Zorvan::Game::Earlier

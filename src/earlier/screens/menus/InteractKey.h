#pragma once

#include "engine/scene/Component.h"

namespace Zorvan::Game::Earlier {

/// Clicks the Button on this node when the player presses the interact key. Does nothing while the button can't be
/// clicked. Used for buttons whose text names the key.
class InteractKey : public Component {
    ZORVAN_CLASS(InteractKey, Component)
public:
    void OnFrame() override;
};

} // namespace Zorvan::Game::Earlier

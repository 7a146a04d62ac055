#pragma once

#include "engine/scene/Component.h"

namespace Zorvan::Game::Earlier {

/// Makes the interact key work like a click on the Button of this node. Does nothing while the player couldn't click
/// the button. Used for buttons whose text names the key.
class InteractKey : public Component {
    ZORVAN_CLASS(InteractKey, Component)
public:
    void OnFrame() override;
};

} // namespace Zorvan::Game::Earlier

#pragma once

#include "earlier/Forward.h"
#include "framework/actors/PlayableComponent.h"

namespace Zorvan::Game::Earlier {

/// A scripted scene that is shown in a CinemaWindow.
class Cinema : public PlayableComponent {
    ZORVAN_CLASS(Cinema, PlayableComponent)
public:
    /// The window calls it when its button is pressed, and when its conversation has finished.
    virtual void Continue() {}
};

} // namespace Zorvan::Game::Earlier

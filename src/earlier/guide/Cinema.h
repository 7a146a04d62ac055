#pragma once

#include "earlier/Forward.h"
#include "framework/actors/PlayableComponent.h"

namespace Zorvan::Game::Earlier {

/// The base of scripted scenes, such as the tutorials. A CinemaWindow shows them.
class Cinema : public PlayableComponent {
    ZORVAN_CLASS(Cinema, PlayableComponent)
public:
    /// Continues the scene. Called by the CinemaWindow when its button is pressed and when its conversation has ended.
    virtual void Continue() {}
};

} // namespace Zorvan::Game::Earlier

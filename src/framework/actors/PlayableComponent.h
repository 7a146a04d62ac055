#pragma once

#include "framework/actors/ActorComponent.h"

namespace Zorvan::Runtime {

/// The interface of everything that can be played, such as an effect or a dialogue.
class IPlayable {
public:
    virtual ~IPlayable() = default;
    virtual void Play() = 0;
    virtual void Stop() = 0;
    /// Pauses if value is true, and continues if it is false.
    virtual void Pause(bool value) = 0;
};

/// The base of components that play something. Content may call Play, Stop and Pause.
class PlayableComponent : public ActorComponent, public IPlayable {
    ZORVAN_CLASS(PlayableComponent, ActorComponent)
public:
    void Play() override {}
    void Stop() override {}
    void Pause(bool value) override {}
};

} // namespace Zorvan::Runtime

#pragma once

#include "framework/actors/ActorComponent.h"

namespace Zorvan::Runtime {

/// Whatever can be played: an effect, a film, a conversation.
class IPlayable {
public:
    virtual ~IPlayable() = default;
    virtual void Play() = 0;
    virtual void Stop() = 0;
    /// Pauses with true, and goes on with false.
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

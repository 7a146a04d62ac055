#include "framework/actors/PlayableComponent.h"

#include "engine/core/Describe.h"

namespace Zorvan::Runtime {

ZORVAN_DESCRIBE(PlayableComponent) {
    type.Method("Play", &PlayableComponent::Play);
    type.Method("Stop", &PlayableComponent::Stop);
    type.Method("Pause", &PlayableComponent::Pause);
}

} // namespace Zorvan::Runtime

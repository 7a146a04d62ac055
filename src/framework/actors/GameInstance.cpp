/*
 * Pauses and resumes the game by switching the global time scale between 0 and 1.
 */
#include "framework/actors/GameInstance.h"

#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"

namespace Zorvan::Runtime {

ZORVAN_REGISTER(GameInstance);

void GameInstance::Pause() { SetPaused(true); }
void GameInstance::Resume() { SetPaused(false); }
void GameInstance::Quit() { Scenes::Quit(); }

void GameInstance::SetPaused(bool value) {
    Time::SetScale(value ? 0 : 1);
    // Without an instance, the time scale changes but no flag records it.
    if (instance) instance->isPaused = value;
}

} // namespace Zorvan::Runtime

/*
 * Turns presses and releases into events. Press and Release only change the state of a button, and
 * Update invokes the listeners. Set must come first, because the list is empty until then and the
 * checked access throws.
 */
#include "tree/domain/InputCache.h"

#include "engine/scene/Time.h"

namespace Zorvan::Game {

void InputCache::Set(int buttonNum, float cacheDuration) {
    inputCacheList.assign(static_cast<std::size_t>(buttonNum), {});
    cacheDurationValue = cacheDuration;
}

void InputCache::BindAction(EInputEvent inputType, const IntegerEvent::Listener& function) {
    if (inputType == EInputEvent::pressed) pressDelegate.AddListener(function);
    if (inputType == EInputEvent::released) releaseDelegate.AddListener(function);
}

void InputCache::Press(int buttonId) {
    FInputState& state = inputCacheList.at(static_cast<std::size_t>(buttonId));
    state.pressed = true;
    // Drops a release that is still waiting, so the listeners see one unbroken press.
    state.releaseCaching = false;
}

void InputCache::Release(int buttonId) { inputCacheList.at(static_cast<std::size_t>(buttonId)) = {false, true, 0}; }

void InputCache::ReleaseAll() {
    for (std::size_t i = 0; i < inputCacheList.size(); ++i) Release(static_cast<int>(i));
}

void InputCache::Update() {
    for (std::size_t i = 0; i < inputCacheList.size(); ++i) {
        if (inputCacheList[i].pressed) {
            pressDelegate.Invoke(static_cast<int>(i));
        } else if (inputCacheList[i].releaseCaching) {
            inputCacheList[i].releaseStartTime += Time::GetDelta();
            // With a delay of 0.2 and frames of 0.0625 seconds, the sum reaches 0.1875 in the
            // third update and 0.25 in the fourth, which reports the release.
            if (inputCacheList[i].releaseStartTime < cacheDurationValue) continue;
            // Cleared before the listeners run, so that a Release called by one of them starts a
            // new delay that is not lost.
            inputCacheList[i].releaseCaching = false;
            releaseDelegate.Invoke(static_cast<int>(i));
        }
    }
}

} // namespace Zorvan::Game

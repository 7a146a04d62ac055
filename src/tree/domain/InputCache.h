#pragma once

#include <vector>

#include "framework/basics/TypeEvent.h"
#include "tree/base/Leaf.h"

namespace Zorvan::Game {

/// The two events of an InputCache: a button is held, or a button was released.
enum class EInputEvent { pressed = 0, released = 1 };

/// The state of one button in an InputCache.
struct FInputState {
    bool pressed = false;
    bool releaseCaching = false; ///< True if the button was released, but this is not reported yet.
    float releaseStartTime = 0;  ///< Seconds since the release.
};

/// Reports the release of a button with a short delay. If the player presses the button again during the delay, the
/// release is not reported, and an attack continues without a break.
class InputCache : public Leaf {
    ZORVAN_CLASS(InputCache, Leaf)
public:
    /// Sets the number of buttons, and for how many seconds of game time a release is delayed.
    void Set(int buttonNum, float cacheDuration);
    void BindAction(EInputEvent inputType, const IntegerEvent::Listener& function);
    void Press(int buttonId);
    void Release(int buttonId);
    void ReleaseAll();
    /// Called once per frame. Reports every button that is held. Reports the release of a button once, after the delay
    /// that was passed to Set.
    void Update();

private:
    std::vector<FInputState> inputCacheList;
    IntegerEvent pressDelegate, releaseDelegate;
    float cacheDurationValue = 0.2f;
};

} // namespace Zorvan::Game

#pragma once

#include <vector>

#include "framework/basics/TypeEvent.h"
#include "tree/base/Leaf.h"

namespace Zorvan::Game {

/// Says whether a listener of an InputCache hears about buttons that are held, or about those that were released.
enum class EInputEvent { pressed = 0, released = 1 };

/// One button, as the input cache knows it.
struct FInputState {
    bool pressed = false;
    bool releaseCaching = false; ///< The release is held back.
    float releaseStartTime = 0;  ///< Seconds since the release.
};

/// Holds back the release of a button for a moment, so that a quick new press keeps an attack going without a break.
class InputCache : public Leaf {
    ZORVAN_CLASS(InputCache, Leaf)
public:
    /// Sets how many buttons there are, and for how many seconds of game time a release is held back.
    void Set(int buttonNum, float cacheDuration);
    void BindAction(EInputEvent inputType, const IntegerEvent::Listener& function);
    void Press(int buttonId);
    void Release(int buttonId);
    void ReleaseAll();
    /// Is called once a frame. Tells the listeners about every button that is held, and about those that have stayed
    /// released for long enough.
    void Update();

private:
    std::vector<FInputState> inputCacheList;
    IntegerEvent pressDelegate, releaseDelegate;
    float cacheDurationValue = 0.2f;
};

} // namespace Zorvan::Game

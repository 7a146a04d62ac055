/*
 * Turns calls from an animation into events, with one pair of method and event for each kind of
 * argument: none, integer or string.
 */
#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "framework/basics/TypeEvent.h"

namespace Zorvan::Runtime {

/// Raises events when an animation calls its functions.
class AnimationNotifyOld : public Component {
    ZORVAN_CLASS(AnimationNotifyOld, Component)
public:
    VoidEvent action;
    IntegerEvent actionInt;
    StringEvent actionString;

    // An override must call this version or invoke the event itself.
    virtual void Notify() { action.Invoke(); }
    virtual void NotifyInt(int value) { actionInt.Invoke(value); }
    virtual void NotifyString(std::string value) { actionString.Invoke(std::move(value)); }
};

} // namespace Zorvan::Runtime

#pragma once

#include <functional>

#include "engine/scene/Component.h"
#include "engine/ui/Pointer.h"

namespace OstraCommon::UI {

/// Detects that the player keeps pressing the node of this component for some time. Subclasses define the time.
class HoldDetector : public Zorvan::Component, public Zorvan::PressHandler {
    ZORVAN_CLASS(HoldDetector, Zorvan::Component)
public:
    /// Called with true when the node was held long enough, and then with false when it is released.
    std::function<void(bool)> onLongTouch;

    void OnPointerPress(const Zorvan::PointerEvent&) override;
    void OnPointerRelease(const Zorvan::PointerEvent&) override;

protected:
    virtual float GetHoldSeconds() const = 0;

private:
    bool longTouched = false;
    Zorvan::RoutineHandle touching;

    Zorvan::Routine Hold();
};

/// A HoldDetector whose time is set in content.
class LongTouch final : public HoldDetector {
    ZORVAN_CLASS(LongTouch, HoldDetector)
public:
    float touchSeconds = 1.5f; ///< How long the node must be held, in seconds of real time.

private:
    float GetHoldSeconds() const override { return touchSeconds; }
};

} // namespace OstraCommon::UI

#pragma once

#include <functional>

#include "engine/scene/Component.h"
#include "engine/ui/Pointer.h"

namespace OstraCommon::UI {

/// Notices that its node is held down for a while of real time. A subclass says how long that is.
class HoldDetector : public Zorvan::Component, public Zorvan::PressHandler {
    ZORVAN_CLASS(HoldDetector, Zorvan::Component)
public:
    /// Called with true once the node has been held long enough, and with false when it is let go after that.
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

/// The long press of the common kit.
class LongTouch final : public HoldDetector {
    ZORVAN_CLASS(LongTouch, HoldDetector)
public:
    float touchSeconds = 1.5f;

private:
    float GetHoldSeconds() const override { return touchSeconds; }
};

} // namespace OstraCommon::UI

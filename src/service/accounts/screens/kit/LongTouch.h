#pragma once

#include "service/ui/LongTouch.h"

namespace Quorlimend::Services::Accounts::Utils::UI {

/// Detects that the player holds a button of the account screens. Reacts in the next frame if longTouchTime is 0.
class LongTouch final : public OstraCommon::UI::HoldDetector {
    ZORVAN_CLASS(LongTouch, OstraCommon::UI::HoldDetector)
public:
    float longTouchTime = 0; ///< How long the node must be held, in seconds of real time.

private:
    float GetHoldSeconds() const override { return longTouchTime; }
};

} // namespace Quorlimend::Services::Accounts::Utils::UI

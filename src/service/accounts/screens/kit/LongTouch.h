#pragma once

#include "service/ui/LongTouch.h"

namespace Quorlimend::Services::Accounts::Utils::UI {

/// The long press of the account screens. Unless content says otherwise, it answers in the frame after the press.
class LongTouch final : public OstraCommon::UI::HoldDetector {
    ZORVAN_CLASS(LongTouch, OstraCommon::UI::HoldDetector)
public:
    float longTouchTime = 0; ///< Seconds.

private:
    float GetHoldSeconds() const override { return longTouchTime; }
};

} // namespace Quorlimend::Services::Accounts::Utils::UI

#pragma once

#include <string>

#include "engine/ui/AnyLabel.h"

namespace Quorlimend::Services::Accounts::Utils::UI {

/// A short message (toast) that slides in at the top of the screen and later destroys itself. Used by the account
/// screens.
class UITempMsg final : public Zorvan::Component {
    ZORVAN_CLASS(UITempMsg, Zorvan::Component)
public:
    Zorvan::Ptr<Zorvan::AnyLabel> text;

    static void ShowTmpMsg(Zorvan::Node* canvas, const std::string& msg, float seconds);
    void ShowMsg(const std::string& msg, float seconds);

private:
    Zorvan::Routine Slide(float holdSeconds);
};

} // namespace Quorlimend::Services::Accounts::Utils::UI

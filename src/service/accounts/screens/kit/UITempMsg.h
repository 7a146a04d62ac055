#pragma once

#include <string>

#include "engine/ui/AnyLabel.h"

namespace Quorlimend::Services::Accounts::Utils::UI {

/// A toast of the account flows: a short message that slides in at the top of the screen and destroys itself.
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

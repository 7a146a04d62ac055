#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Toggle.h"

namespace Quorlimend::Services::Accounts::Sdk::UI {

/// The tick box with which a player accepts the agreements, on the node "PrivacyTog" of a form. Where the distribution
/// asks for consent, the form is not sent without the tick. The consent is not stored.
class ConsentBox final : public Zorvan::Component {
    ZORVAN_CLASS(ConsentBox, Zorvan::Component)
public:
    Zorvan::Ptr<Zorvan::Toggle> PrivacyPolicyToggle;
    Zorvan::Ptr<Zorvan::Button> ShowPrivacyPolicyButton;

    /// Whether the distribution asks for consent.
    static bool ShowPrivacyPolicy();
    /// Adds the component to the box of a form. The reminder shakes the given node.
    static ConsentBox* Bind(const Zorvan::Node& form, Zorvan::Node& shaken);

    /// Takes the tick and the red frame away, and shows the box only if consent is asked for.
    void Reset();
    /// Returns true if the form may be sent, and otherwise reminds the player of the box.
    bool Check();

    void OnDisable() override;

private:
    Zorvan::Ptr<Zorvan::UiRect> panel;
    Zorvan::Ptr<Zorvan::Node> highlight; ///< Null if the template has none.
    bool bShake = false;                 ///< A reminder is running.
    Zorvan::Vec2 offset = Zorvan::Vec2(0);

    /// Shakes the panel, then lets the red frame around the box blink.
    Zorvan::Routine TwinkleRedStroke();
    /// Moves the panel to this distance from its own place.
    void Displace(Zorvan::Vec2 to);
    void Highlight(bool isShown);
    void OnTicked(bool isOn);
};

} // namespace Quorlimend::Services::Accounts::Sdk::UI

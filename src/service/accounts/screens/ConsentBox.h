#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Toggle.h"

namespace Quorlimend::Services::Accounts::Sdk::UI {

/// The check box in a login or registration form with which players accept the privacy policy. If the game asks for
/// this consent, the form can't be sent until the box is checked.
class ConsentBox final : public Zorvan::Component {
    ZORVAN_CLASS(ConsentBox, Zorvan::Component)
public:
    Zorvan::Ptr<Zorvan::Toggle> PrivacyPolicyToggle;
    Zorvan::Ptr<Zorvan::Button> ShowPrivacyPolicyButton;

    /// Whether the game's configuration (DistroInfo) asks players to accept the privacy policy.
    static bool ShowPrivacyPolicy();
    /// Adds this component to the check box of the form, the node "PrivacyTog". shaken is the node that shakes when the
    /// player forgets the check box.
    static ConsentBox* Bind(const Zorvan::Node& form, Zorvan::Node& shaken);

    /// Unchecks the box. Hides the box if the game doesn't ask for consent.
    void Reset();
    /// Returns whether the player may send the form. If the box still has to be checked, returns false and makes the
    /// form shake.
    bool Check();

    void OnDisable() override;

private:
    Zorvan::Ptr<Zorvan::UiRect> panel;
    Zorvan::Ptr<Zorvan::Node> highlight; ///< The red frame around the check box, or null if the template has none.
    bool bShake = false;                 ///< Whether TwinkleRedStroke is running.
    Zorvan::Vec2 offset = Zorvan::Vec2(0);

    /// Reminds the player of the check box. Shakes the panel, and then makes the red frame around the box blink.
    Zorvan::Routine TwinkleRedStroke();
    /// Places the panel at this distance from its normal position. Zero moves the panel back.
    void Displace(Zorvan::Vec2 to);
    void Highlight(bool isShown);
    void OnTicked(bool isOn);
};

} // namespace Quorlimend::Services::Accounts::Sdk::UI

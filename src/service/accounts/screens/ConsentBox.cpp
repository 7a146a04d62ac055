/*
 * Keeps a form from being sent until its box is checked, and reminds the player with an animation.
 * Bind creates the component on the toggle's node; the forms then call Reset when they open and
 * Check before they send. The reminder routine and OnDisable share bShake and offset, so that an
 * interrupted animation can be undone.
 */
#include "service/accounts/screens/ConsentBox.h"

#include "engine/core/Random.h"
#include "service/accounts/state/AccountStateManager.h"
#include "service/ui/Widgets.h"

namespace Quorlimend::Services::Accounts::Sdk::UI {

bool ConsentBox::ShowPrivacyPolicy() {
    return AccountStateManager::Instance->Config->Distro.ShowPrivacyPolicy != DuveRed::Config::PrivacyPolicyKind::None;
}

ConsentBox* ConsentBox::Bind(const Zorvan::Node& form, Zorvan::Node& shaken) {
    using OstraCommon::UI::FindWidget;
    auto* toggle = FindWidget<Zorvan::Toggle>(form, "PrivacyTog");
    Zorvan::Node& node = toggle->GetNode();
    auto& box = node.Add<ConsentBox>();
    box.panel = &Zorvan::UiRect::Of(shaken);
    box.highlight = node.FindChild("Background_Red");
    box.PrivacyPolicyToggle = toggle;
    toggle->onValueChanged.AddListener(&box, &ConsentBox::OnTicked);
    box.ShowPrivacyPolicyButton = FindWidget<Zorvan::Button>(node, "Button");
    box.ShowPrivacyPolicyButton->onClick.AddListener([] { AccountStateManager::Instance->Events.ShowPrivacyPolicy(); });
    box.Reset();
    return &box;
}

void ConsentBox::Reset() {
    PrivacyPolicyToggle->SetOn(false);
    Highlight(false);
    GetNode().SetActive(ShowPrivacyPolicy());
}

bool ConsentBox::Check() {
    if (!ShowPrivacyPolicy() || PrivacyPolicyToggle->IsOn()) return true;
    // Further presses during a reminder still return false but start no second routine, since two
    // routines would both change offset and the frame.
    if (!bShake) StartRoutine(TwinkleRedStroke());
    return false;
}

Zorvan::Routine ConsentBox::TwinkleRedStroke() {
    bShake = true;
    for (int shake = 0; shake < 6; ++shake) {
        Displace({Zorvan::Random::Range(-5.0f, 5.0f), Zorvan::Random::Range(-5.0f, 5.0f)});
        co_await Zorvan::Seconds(0.03);
    }
    Displace({0, 0});
    for (int blink = 0; blink < 3; ++blink) {
        // Each blink is 0.2 seconds off and 0.2 seconds on, so three blinks take about 1.2
        // seconds, after about 0.18 seconds of shaking.
        for (const bool isShown : {false, true}) {
            Highlight(isShown);
            co_await Zorvan::Seconds(0.2);
        }
    }
    // The loop turns the frame on even if the player has checked the box in the meantime, so the
    // final state is taken from the toggle.
    Highlight(!PrivacyPolicyToggle->IsOn());
    bShake = false;
}

void ConsentBox::OnDisable() {
    // Deactivating the node stops the reminder. The panel may still be moved aside then.
    if (!bShake) return;
    if (panel) Displace({0, 0});
    bShake = false;
}

void ConsentBox::Displace(Zorvan::Vec2 to) {
    // Only the current offset is stored, not the normal position. With the panel at (100, 50) and
    // offset (3, -2), the normal position is (97, 52), and moving to (-1, 4) gives (96, 56).
    panel->SetAnchoredPosition(panel->GetAnchoredPosition() + to - offset);
    offset = to;
}

void ConsentBox::Highlight(bool isShown) {
    if (highlight) highlight->SetActive(isShown);
}

void ConsentBox::OnTicked(bool isOn) {
    if (isOn) Highlight(false);
}

} // namespace Quorlimend::Services::Accounts::Sdk::UI

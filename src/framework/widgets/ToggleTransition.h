#pragma once

#include <optional>

#include "framework/widgets/Widget.h"

namespace Zorvan {
class Graphic;
class Toggle;
} // namespace Zorvan

namespace Zorvan::Runtime {

/// Shows the state of the toggle on its node. One node is visible while it is on, another one while it is off, and a
/// graphic changes its color.
class ToggleTransition : public Widget {
    ZORVAN_CLASS(ToggleTransition, Widget)
public:
    void OnCreate() override { Init(); }
    void OnStart() override;
    /// Starts to react to changes of the toggle. Later calls do nothing.
    virtual void Init();

    /// Switches the toggle and shows its new state without raising its event.
    void SetCheckedWithoutNotify(bool value);
    void StyleValueChanged(bool isOn);
    Toggle* GetToggle() const { return toggleWidget; }

private:
    Ptr<Node> transitNodeOn, transitNodeOff;
    Ptr<Graphic> transitColorGraph;
    Color transitColor;
    Ptr<Toggle> toggleWidget;
    std::optional<Color> originColor; ///< The color of the graphic before it was first tinted.
};

} // namespace Zorvan::Runtime

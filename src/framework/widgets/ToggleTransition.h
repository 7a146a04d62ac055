#pragma once

#include <optional>

#include "framework/widgets/Widget.h"

namespace Zorvan {
class Graphic;
class Toggle;
} // namespace Zorvan

namespace Zorvan::Runtime {

/// Shows the state of the toggle on its node: one thing while it is on, another while it is off, and a tint.
class ToggleTransition : public Widget {
    ZORVAN_CLASS(ToggleTransition, Widget)
public:
    void OnCreate() override { Init(); }
    void OnStart() override;
    /// Follows the toggle from now on.
    virtual void Init();

    /// Switches the toggle without telling its other listeners.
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

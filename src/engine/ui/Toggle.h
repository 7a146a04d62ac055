#pragma once

#include "engine/core/Event.h"
#include "engine/ui/Control.h"

namespace Zorvan {

class ToggleGroup;

/// A switch that a click turns on and off. onValueChanged is raised whenever the state changes, even if code has
/// changed it.
class Toggle final : public Control, public ClickHandler {
    ZORVAN_CLASS(Toggle, Control)
public:
    Event<bool> onValueChanged;

    Toggle();
    ~Toggle() override;

    bool IsOn() const { return isOn; }
    void SetOn(bool value) { Set(value, false); }
    /// Switches the toggle without any event.
    void SetOnSilently(bool value) { Set(value, true); }

    ToggleGroup* GetGroup() const;
    void SetGroup(ToggleGroup* value);

    void OnPointerClick(const PointerEvent&) override;
    void OnEnable() override;

private:
    Ptr<ToggleGroup> group;
    Ptr<Graphic> mark; ///< Visible while the toggle is on.
    bool isOn = false;

    void Set(bool value, bool isSilent);
    void ShowMark();
};

/// Makes sure that at most one of its toggles is on. When a toggle is turned on, the previous one is turned off first.
/// A click on the toggle that is on does nothing, but code can turn it off.
class ToggleGroup final : public Component {
    ZORVAN_CLASS(ToggleGroup, Component)
public:
    /// Returns the toggle that is on, or null if none is. Ignores toggles that were destroyed in this frame.
    Toggle* GetLit() const;
};

} // namespace Zorvan

#pragma once

#include "engine/core/Event.h"
#include "engine/ui/Control.h"

namespace Zorvan {

class ToggleGroup;

/// A switch that a tap turns on and off. It tells of changes only, also of those made by code.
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
    Ptr<Graphic> mark; ///< Is shown while the toggle is on.
    bool isOn = false;

    void Set(bool value, bool isSilent);
    void ShowMark();
};

/// Lets one of the toggles that name it be on at a time: the old one goes off, with its event, before the new one goes
/// on. A tap on the lit one does nothing; code may turn all of them off.
class ToggleGroup final : public Component {
    ZORVAN_CLASS(ToggleGroup, Component)
public:
    /// Returns the toggle that is on, or null. Toggles that were destroyed no longer count.
    Toggle* GetLit() const;
};

} // namespace Zorvan

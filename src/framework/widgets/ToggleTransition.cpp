#include "framework/widgets/ToggleTransition.h"

#include "engine/core/Describe.h"
#include "engine/ui/Toggle.h"
#include "framework/timers/ComponentExtension.h"

namespace Zorvan::Runtime {

ZORVAN_FIELDS(ToggleTransition, transitNodeOn, transitNodeOff, transitColorGraph, transitColor);

void ToggleTransition::Init() {
    if (toggleWidget) return;
    toggleWidget = Get<Toggle>();
    toggleWidget->onValueChanged.AddListener(this, &ToggleTransition::StyleValueChanged);
}

void ToggleTransition::OnStart() { StyleValueChanged(toggleWidget->IsOn()); }

void ToggleTransition::StyleValueChanged(bool isOn) {
    if (transitNodeOn) ComponentExtension::ActiveObject(*transitNodeOn, isOn);
    if (transitNodeOff) ComponentExtension::ActiveObject(*transitNodeOff, !isOn);
    if (!transitColorGraph) return;
    if (!originColor) originColor = transitColorGraph->color;
    transitColorGraph->color = isOn ? transitColor : *originColor;
}

void ToggleTransition::SetCheckedWithoutNotify(bool value) {
    Init(); // a hidden window can be filled before OnCreate is called
    StyleValueChanged(value);
    toggleWidget->SetOnSilently(value);
}

} // namespace Zorvan::Runtime

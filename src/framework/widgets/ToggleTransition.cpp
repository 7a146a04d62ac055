#include "framework/widgets/ToggleTransition.h"

#include "engine/core/Describe.h"
#include "engine/ui/Toggle.h"
#include "framework/timers/ComponentExtension.h"

namespace Zorvan::Runtime {

ZORVAN_DESCRIBE(ToggleTransition) {
    type.Field("_transitNodeOn", &ToggleTransition::transitNodeOn);
    type.Field("_transitNodeOff", &ToggleTransition::transitNodeOff);
    type.Field("_transitColorGraph", &ToggleTransition::transitColorGraph);
    type.Field("_transitColor", &ToggleTransition::transitColor);
}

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
    Init(); // a hidden window is filled before it first appears
    StyleValueChanged(value);
    toggleWidget->SetOnSilently(value);
}

} // namespace Zorvan::Runtime

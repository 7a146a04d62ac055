#include "engine/ui/Toggle.h"

#include <vector>

#include "engine/core/Describe.h"
#include "engine/ui/Canvas.h"

namespace Zorvan {

ZORVAN_DESCRIBE(Toggle) {
    ZORVAN_OPTIONAL(onValueChanged, group, mark);
    type.Field("on", &Toggle::isOn);
    ZORVAN_METHODS(SetOn);
}

ZORVAN_REGISTER(ToggleGroup);

namespace {

std::vector<Toggle*>& AllToggles() {
    // Never freed, because toggles may still be destroyed at the end of the program.
    static auto* all = new std::vector<Toggle*>;
    return *all;
}

} // namespace

Toggle::Toggle() { AllToggles().push_back(this); }
Toggle::~Toggle() { std::erase(AllToggles(), this); }

Toggle* ToggleGroup::GetLit() const {
    // Lists are updated by destroying their toggles and creating new ones. The destroyed toggles exist until the end of
    // the frame, so they are skipped here.
    for (Toggle* toggle : AllToggles())
        if (toggle->IsOn() && toggle->GetGroup() == this && !Canvas::IsGoing(toggle->GetNode())) return toggle;
    return nullptr;
}

void Toggle::Set(bool value, bool isSilent) {
    if (isOn == value) return;
    if (Toggle* lit = value && group ? group->GetLit() : nullptr) lit->Set(false, isSilent);
    isOn = value;
    ShowMark();
    if (!isSilent) onValueChanged.Invoke(value);
}

ToggleGroup* Toggle::GetGroup() const { return group; }
void Toggle::SetGroup(ToggleGroup* value) { group = value; }

void Toggle::ShowMark() {
    if (mark) mark->SetEnabled(isOn);
}

void Toggle::OnPointerClick(const PointerEvent&) {
    if (CanInteract() && !(isOn && group)) SetOn(!isOn);
}

void Toggle::OnEnable() {
    Control::OnEnable();
    ShowMark();
}

} // namespace Zorvan

/*
 * Keeps the chosen index and its caption in step, and builds the list anew each time it opens.
 * Open creates the ground, the list and its entries. A click on an entry leads to Choose, one on
 * the ground to Close, and both destroy what was created.
 */
#include "engine/ui/DropDown.h"

#include <algorithm>

#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"

namespace Zorvan {

ZORVAN_DESCRIBE(DropDown) {
    ZORVAN_OPTIONAL(onValueChanged, onSelected, options, value);
    type.Field("template", &DropDown::listTemplate);
    ZORVAN_OPTIONAL(caption);
}

namespace {

/// The sorting order of an open list, which is high enough to cover all other canvases.
constexpr int ListOrder = 30000;

} // namespace

void DropDown::SetOptions(std::vector<std::string> newOptions) {
    options = std::move(newOptions);
    // There may be fewer options now, so the index is clamped again. No event is raised, even if
    // it changes.
    SetValueSilently(value);
}

void DropDown::SetValue(int newValue) {
    const int before = value;
    SetValueSilently(newValue);
    // Compares the clamped value: with three options and value 2, setting 9 raises nothing.
    if (value != before) onValueChanged.Invoke(value);
}

void DropDown::SetValueSilently(int newValue) {
    // Without options the upper bound would be -1, below the lower one, which std::clamp does not
    // allow. The value is then 0 although no such option exists.
    value = std::clamp(newValue, 0, std::max(static_cast<int>(options.size()) - 1, 0));
    if (caption) caption->SetText(options.empty() ? "" : options[static_cast<std::size_t>(value)]);
}

void DropDown::OnPointerClick(const PointerEvent&) {
    if (!CanInteract()) return;
    if (IsOpen())
        Close();
    else
        Open();
}

void DropDown::Open() {
    if (IsOpen() || options.empty() || !listTemplate || !GetNode().IsActiveInHierarchy()) return;
    MakeGround();
    list = &Instantiate(*listTemplate, &GetNode());
    list->name = "List";
    list->Add<Canvas>().sortingOrder = ListOrder;
    MakeEntries();
    list->SetActive(true);
    lastOpened = this;
}

// Close leaves lastOpened as it is, so the list has to be checked too.
DropDown* DropDown::GetOpen() { return lastOpened && lastOpened->IsOpen() ? lastOpened.Get() : nullptr; }

void DropDown::MakeGround() {
    Node* top = &GetNode();
    // The loop goes on to the root and so ends at the outermost canvas, not the nearest.
    for (Node* node = top; node; node = node->GetParent())
        if (node->Get<Canvas>()) top = node;
    ground = &Node::Make("Ground", top);
    ground->Add<Canvas>().sortingOrder = ListOrder - 1;
    UiRect::Of(*ground).SetAnchor(Anchor::Fill);
    ground->Add<Image>().color = {0, 0, 0, 0};
    ground->Add<Button>().onClick.AddListener(this, &DropDown::Close);
}

void DropDown::MakeEntries() {
    auto* original = list->GetBelow<Button>();
    if (!original) return;
    Node& pattern = original->GetNode();
    for (std::size_t i = 0; i < options.size(); ++i) {
        Node& entry = Instantiate(pattern, pattern.GetParent());
        entry.name = options[i];
        entry.SetActive(true);
        if (auto* label = entry.GetBelow<AnyLabel>()) label->SetText(options[i]);
        entry.Get<Button>()->onClick.AddListener([this, index = static_cast<int>(i)] { Choose(index); });
    }
    // The pattern is hidden only after the last copy has been made from it.
    pattern.SetActive(false);
}

void DropDown::Close() {
    if (list) list->Destroy();
    if (ground) ground->Destroy();
    // Clearing the pointers makes IsOpen false at once, though destroyed nodes exist until the end
    // of the frame.
    list = ground = nullptr;
}

void DropDown::Choose(int index) {
    // Closing first lets the listeners of both events find the list closed.
    Close();
    SetValue(index);
    onSelected.Invoke(value);
}

void DropDown::OnEnable() {
    Control::OnEnable();
    SetValueSilently(value);
}

void DropDown::OnDisable() {
    Control::OnDisable();
    // The ground is placed under the outermost canvas, so it could stay and catch clicks after
    // this node is disabled.
    Close();
}

} // namespace Zorvan

#include "engine/ui/Pointer.h"

#include <algorithm>
#include <vector>

#include "engine/scene/FrameLoop.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/ClickThrough.h"
#include "engine/ui/ClipArea.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Keyboard.h"

namespace Zorvan {

namespace {

struct Finger {
    int number = 0;
    bool isDown = false, isDragging = false;
    Vec2 position = Vec2(0), pressPosition = Vec2(0);
    /// `pressed` is the element that was pressed. The others are the nodes whose components handle press, click and
    /// drag. Each may be null.
    Ptr<Node> pressed, pressListener, clickListener, dragListener;
};

/// The last press, which may be the first one of a double click.
struct FirstClick {
    double time = 0;
    Vec2 position = Vec2(0);
    Ptr<Node> control;
};

struct State {
    std::vector<Finger> fingers;
    std::optional<FirstClick> firstClick;
    /// The nodes that have been told that the mouse is over them, from the innermost to the outermost.
    std::vector<Ptr<Node>> hovered;
    bool hasMouse = false;
    Vec2 mouse = Vec2(0);
};

State& GetState() {
    static State state;
    return state;
}

Finger& FindFinger(int number) {
    auto& fingers = GetState().fingers;
    const auto found =
        std::find_if(fingers.begin(), fingers.end(), [&](const Finger& f) { return f.number == number; });
    if (found != fingers.end()) return *found;
    fingers.push_back({});
    fingers.back().number = number;
    return fingers.back();
}

PointerEvent MakeEvent(const Finger& finger, Vec2 position, Node* target) {
    return {finger.number, position, position - finger.position, finger.pressPosition, target, finger.pressed};
}

template<class Handler> Handler* AsListener(Component* component) {
    return component->IsEnabled() ? dynamic_cast<Handler*>(component) : nullptr;
}

/// Returns the element if it has an enabled component of the type Handler, or else its nearest ancestor that has one.
/// Returns null if there is none, or if a canvas group has disabled the element.
template<class Handler> Node* FindListener(Node* element) {
    if (!element || !CanvasGroup::AllowsInteraction(*element)) return nullptr;
    for (Node* node = element; node; node = node->GetParent())
        for (Component* component : node->GetComponents())
            if (AsListener<Handler>(component)) return node;
    return nullptr;
}

/// Returns the node that reacts if the element is pressed, or null if none does.
Node* FindControl(Node* element) {
    if (Node* clicked = FindListener<ClickHandler>(element)) return clicked;
    if (Node* pressed = FindListener<PressHandler>(element)) return pressed;
    return FindListener<DragHandler>(element);
}

/// Returns false if a press must be ignored, because it is the second press of a double click and hits another control
/// than the first.
bool AdmitPress(Vec2 position, Node* control, std::optional<double> time) {
    std::optional<FirstClick>& first = GetState().firstClick;
    const bool isSecond = time && first && std::abs(*time - first->time) <= Pointer::DoubleClickSeconds &&
                          Length(position - first->position) <= Pointer::DoubleClickPixels;
    if (isSecond && control != first->control.Get()) return false;
    first.reset();
    if (time) first = FirstClick{*time, position, control};
    return true;
}

/// Calls `call` on each enabled Handler among the components of a node. Stops if the node is destroyed.
template<class Handler>
void Tell(Ptr<Node> node, const char* name, void (Handler::*call)(const PointerEvent&), const PointerEvent& event) {
    for (std::size_t i = 0; node && i < node->GetComponents().size(); ++i) {
        Component* component = node->GetComponents()[i];
        if (auto* handler = AsListener<Handler>(component))
            FrameLoop::Guard(*component, name, [&] { (handler->*call)(event); });
    }
}

/// Searches a node and its descendants for elements at the position, in the order of drawing. Sets `topmost` to the
/// last one that is found.
void FindTopmost(const Canvas& canvas, Node& node, Vec2 position, Node*& topmost) {
    if (!node.IsActive()) return;
    if (const auto* inner = node.Get<Canvas>(); inner && inner != &canvas && inner->IsEnabled()) return;
    if (const auto* group = node.Get<CanvasGroup>(); group && group->IsEnabled() && !group->blocksPointer) return;
    const UiRect* rect = node.Get<UiRect>();
    const bool isHit = rect && rect->Contains(position);
    if (isHit)
        for (Component* component : node.GetComponents())
            if (const auto* graphic = component->As<Graphic>())
                if (graphic->IsEnabled() && graphic->isPointerTarget) topmost = &node;
    if (const auto* clip = node.Get<ClipArea>(); clip && clip->IsEnabled() && !isHit) return;
    for (Node* child = node.GetFirstChild(); child; child = child->GetNextSibling())
        FindTopmost(canvas, *child, position, topmost);
}

void Hover(Node* target, const PointerEvent& event) {
    static std::vector<Ptr<Node>> now, before;
    now.clear();
    for (Node* node = FindListener<HoverHandler>(target); node; node = FindListener<HoverHandler>(node->GetParent()))
        now.push_back(node);
    if (now == GetState().hovered) return;
    before = std::exchange(GetState().hovered, now);
    auto holds = [](const std::vector<Ptr<Node>>& list, const Ptr<Node>& node) {
        return std::find(list.begin(), list.end(), node) != list.end();
    };
    for (const Ptr<Node>& node : before)
        if (node && !holds(now, node)) Tell(node, "OnPointerLeave", &HoverHandler::OnPointerLeave, event);
    for (const Ptr<Node>& node : now)
        if (!holds(before, node)) Tell(node, "OnPointerEnter", &HoverHandler::OnPointerEnter, event);
}

} // namespace

Node* Pointer::FindTarget(Vec2 position) {
    const auto& canvases = Canvas::GetActive();
    for (auto canvas = canvases.rbegin(); canvas != canvases.rend(); ++canvas) {
        // FindTopmost checks only the canvas groups inside this canvas. If the canvas is inside another one, there can
        // also be groups on its ancestors.
        if (!CanvasGroup::LetsCatchPointer((*canvas)->GetNode())) continue;
        Node* topmost = nullptr;
        FindTopmost(**canvas, (*canvas)->GetNode(), position, topmost);
        if (topmost) return topmost;
    }
    return nullptr;
}

Node* Pointer::FindClickCatcher(Vec2 position) {
    Node* target = FindTarget(position);
    return target && target->GetAbove<ClickThrough>() && !FindControl(target) ? nullptr : target;
}

bool Pointer::IsHeld(int pointer) {
    const Finger& finger = FindFinger(pointer);
    return finger.isDown && finger.pressed;
}

void Pointer::Press(Vec2 position, int pointer, std::optional<double> time) {
    if (FindFinger(pointer).isDown) Release(position, pointer);
    Node* target = FindTarget(position);
    if (!AdmitPress(position, FindControl(target), time)) return;

    const Component* focus = Keyboard::GetFocus();
    bool keepsFocus = false;
    for (const Node* node = target; node; node = node->GetParent()) keepsFocus |= focus && node == &focus->GetNode();
    if (!keepsFocus) Keyboard::SetFocus(nullptr);

    Finger finger;
    finger.number = pointer;
    finger.isDown = true;
    finger.position = finger.pressPosition = position;
    finger.pressed = target;
    finger.pressListener = FindListener<PressHandler>(target);
    finger.clickListener = FindListener<ClickHandler>(target);
    finger.dragListener = FindListener<DragHandler>(target);
    FindFinger(pointer) = finger;

    const PointerEvent event = MakeEvent(finger, position, target);
    if (pointer == 0) Hover(target, event);
    Tell(finger.pressListener, "OnPointerPress", &PressHandler::OnPointerPress, event);
    Tell(finger.dragListener, "OnDragReady", &DragHandler::OnDragReady, event);
}

void Pointer::Move(Vec2 position, int pointer) {
    Finger finger = FindFinger(pointer);
    Node* target = FindTarget(position);
    const PointerEvent event = MakeEvent(finger, position, target);
    if (pointer == 0) {
        // Only a mouse can move without being pressed.
        if (!finger.isDown) GetState().hasMouse = true;
        GetState().mouse = position;
        Hover(target, event);
    }
    const bool begins = finger.isDown && finger.dragListener && !finger.isDragging &&
                        Length(position - finger.pressPosition) > DragThreshold;
    finger.position = position;
    const Ptr<Node> lifted = finger.pressListener;
    if (begins) {
        finger.isDragging = true;
        if (finger.clickListener != finger.dragListener) finger.clickListener = nullptr;
        if (finger.pressListener != finger.dragListener) finger.pressListener = nullptr;
    }
    FindFinger(pointer) = finger;

    if (begins) {
        if (!finger.pressListener) Tell(lifted, "OnPointerRelease", &PressHandler::OnPointerRelease, event);
        Tell(finger.dragListener, "OnDragBegin", &DragHandler::OnDragBegin, event);
    }
    if (finger.isDown && finger.isDragging) Tell(finger.dragListener, "OnDrag", &DragHandler::OnDrag, event);
}

void Pointer::Release(Vec2 position, int pointer) {
    if (!FindFinger(pointer).isDown) return;
    if (FindFinger(pointer).position != position) Move(position, pointer);
    const Finger finger = FindFinger(pointer);
    FindFinger(pointer).isDown = false;
    Node* target = FindTarget(position);
    const PointerEvent event = MakeEvent(finger, position, target);
    Tell(finger.pressListener, "OnPointerRelease", &PressHandler::OnPointerRelease, event);
    if (finger.clickListener && FindListener<ClickHandler>(target) == finger.clickListener)
        Tell(finger.clickListener, "OnPointerClick", &ClickHandler::OnPointerClick, event);
    if (finger.isDragging) Tell(finger.dragListener, "OnDragEnd", &DragHandler::OnDragEnd, event);
    if (pointer == 0 && !GetState().hasMouse) Hover(nullptr, event);
}

void Pointer::ReleaseAll() {
    for (std::size_t i = 0; i < GetState().fingers.size(); ++i) { // callbacks may add fingers
        Finger& finger = GetState().fingers[i];
        finger.clickListener = nullptr;
        Release(finger.position, finger.number);
    }
}

void Pointer::Wheel(Vec2 position, float notches) {
    Node* target = FindTarget(position);
    PointerEvent event = MakeEvent(FindFinger(0), position, target);
    event.wheel = notches;
    Tell(FindListener<WheelHandler>(target), "OnWheel", &WheelHandler::OnWheel, event);
}

void Pointer::FollowElements() {
    const State& state = GetState();
    if (!state.hasMouse) return;
    Node* target = FindTarget(state.mouse);
    Hover(target, MakeEvent(FindFinger(0), state.mouse, target));
}

} // namespace Zorvan

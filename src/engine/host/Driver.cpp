/*
 * Runs the engine without the main loop of Host, so that a test decides when each frame happens.
 * Open prepares content, graphics and input, and Load then brings in a scene. The functions that
 * act on elements look them up with Find, send input straight to Pointer, Keyboard or Input, and
 * mostly run frames afterwards to let the game react. Hold, Release, MoveStick and PointAt run no
 * frame, so their effect on the game shows after the next Step. Drawing is switched off except
 * while SavePicture makes its picture.
 */
#include "engine/host/Driver.h"

#include <cmath>
#include <functional>
#include <stdexcept>

#include <SDL_hints.h>

#include "engine/content/Assets.h"
#include "engine/host/Host.h"
#include "engine/input/Input.h"
#include "engine/platform/PlatformMessages.h"
#include "engine/render/Camera.h"
#include "engine/render/Graphics.h"
#include "engine/render/Window.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/tasks/MainThread.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Keyboard.h"
#include "engine/ui/Pointer.h"

namespace Zorvan {

namespace {

std::string Quoted(std::string_view element) { return "\"" + std::string(element) + "\""; }

Node& Need(std::string_view element) {
    Node* node = Driver::Find(element);
    if (!node) throw std::runtime_error("There is nothing called " + Quoted(element) + " in the scene.");
    return *node;
}

// A node counts as being within itself. The loop climbs from `node` until it meets `top` or passes
// the root, where `at` becomes null.
bool IsWithin(const Node& node, const Node& top) {
    const Node* at = &node;
    while (at && at != &top) at = at->GetParent();
    return at != nullptr;
}

/// Searches the given node, its next siblings and all their descendants, depth first. Returns the first node for which
/// `isWanted` returns true, or null if there is none.
Node* FindNode(Node* first, const std::function<bool(Node&)>& isWanted) {
    // The loop covers the siblings and the recursion covers the children, so starting from the
    // first root of a scene searches the whole scene.
    for (Node* node = first; node; node = node->GetNextSibling()) {
        if (isWanted(*node)) return node;
        if (Node* below = FindNode(node->GetFirstChild(), isWanted)) return below;
    }
    return nullptr;
}

Node* FindEverywhere(const std::function<bool(Node&)>& isWanted) {
    for (Scene* scene : {&Scenes::GetActive(), &Scenes::GetLasting()})
        if (Node* node = FindNode(scene->GetFirstRoot(), isWanted)) return node;
    return nullptr;
}

Vec2 FindPlaceToTap(std::string_view element) {
    Node& node = Need(element);
    if (!node.IsActiveInHierarchy()) throw std::runtime_error(Quoted(element) + " is hidden.");
    const Vec2 middle = UiRect::Of(node).GetScreenRect().GetCenter();
    const Node* target = Pointer::FindTarget(middle);
    // The node that takes the click may lie inside the element, such as a part of a button, or
    // above it in the tree, such as the button around a label. Any other node covers the element.
    if (!target || !(IsWithin(*target, node) || IsWithin(node, *target)))
        throw std::runtime_error(Quoted(element) + " cannot be tapped: " +
                                 (target ? "\"" + target->GetPath() + "\" lies over it." : "nothing there takes it."));
    return middle;
}

// Runs one frame after the press and one after the release, so that the game sees the two in
// different frames.
void ClickAt(Vec2 place, std::optional<double> time) {
    Pointer::Press(place, 0, time);
    Driver::Step();
    Pointer::Release(place);
    Driver::Step();
}

} // namespace

void Driver::Open(Int2 size) {
    // Keeps Ctrl+C working. SDL would turn it into a window event, and nothing reads window events here.
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    Host::FindContent();
    Graphics::Install();
    Graphics::SetDrawing(false);
    Canvas::Install();
    Window::SetSize(size);
    Input::LoadBindings(Assets::FindFile("input.json"));
}

void Driver::Close() {
    Input::ReleaseAll();
    Scenes::Clear();
    Assets::Clear();
    Graphics::SetDrawing(true);
}

void Driver::Load(const std::string& scene) {
    // Buttons held in the old scene must not be down when the new one starts.
    Input::ReleaseAll();
    Scenes::LoadNow(scene);
    Step();
}

void Driver::Step(int frames, float seconds) {
    for (int i = 0; i < frames; ++i) {
        // Posted work and messages come before the frame, in the same order as in Host, so the
        // frame already sees their results.
        MainThread::RunPosted();
        PlatformMessages::Deliver();
        FrameLoop::Step(seconds);
    }
}

void Driver::Play(float seconds, int frameRate) {
    // The number of frames is rounded. At 60 frames per second, 0.5 seconds give 30 frames, 0.01
    // seconds give one frame and 0.005 seconds give none.
    Step(static_cast<int>(std::lround(seconds * static_cast<float>(frameRate))), 1.0f / static_cast<float>(frameRate));
}

void Driver::Hold(std::string_view button) { Input::Press(button); }
void Driver::Release(std::string_view button) { Input::Release(button); }

void Driver::MoveStick(Vec2 direction) {
    Input::Tilt("Horizontal", direction.x);
    Input::Tilt("Vertical", direction.y);
}

void Driver::PointAt(Vec2 place) {
    const Camera* camera = Camera::GetMain();
    if (!camera) throw std::runtime_error("There is no camera to point through.");
    Pointer::Move(camera->ToScreenPoint(Vec3(place, 0)));
}

void Driver::Tap(std::string_view element) { ClickAt(FindPlaceToTap(element), {}); }

// The place is checked only before the first click. Between the clicks, the default of 0.3 seconds
// runs 18 frames, in addition to the two that each click runs itself.
void Driver::DoubleTap(std::string_view element, float secondsBetween) {
    const Vec2 place = FindPlaceToTap(element);
    ClickAt(place, Time::GetRealNow());
    Play(secondsBetween);
    ClickAt(place, Time::GetRealNow());
}

void Driver::Type(std::string_view text) {
    if (!Keyboard::IsTyping()) throw std::runtime_error("No field has the keyboard.");
    Keyboard::Type(text);
    Step();
}

void Driver::PressKey(Key key) {
    Keyboard::Press(key);
    Step();
}

void Driver::PressBack() {
    Keyboard::PressBack();
    Step();
}

std::string Driver::ReadText(std::string_view element) {
    const AnyLabel* label = Need(element).GetBelow<AnyLabel>(true);
    if (!label) throw std::runtime_error(Quoted(element) + " shows no text.");
    return label->GetText();
}

bool Driver::IsActive(std::string_view element) {
    const Node* node = Find(element);
    return node && node->IsActiveInHierarchy();
}

void Driver::SavePicture(const std::string& file) {
    // The window is opened on demand, with the size that Open has set. Later calls use it again.
    if (!Window::IsOpen()) Window::Open({.size = Window::GetSize(), .isOffscreen = true});
    Graphics::SetDrawing(true);
    // Earlier frames were not drawn, so one must be drawn now. It lasts 0 seconds, so that taking
    // a picture does not advance game time.
    Step(1, 0);
    Graphics::SetDrawing(false);
    Window::SavePicture(file);
}

// Tries the full path, the name, the shown text and the end of the path, in this order, so a node
// with a fitting name wins over a label with the same text.
Node* Driver::Find(std::string_view element) {
    if (Node* node = Scenes::FindByPath(element)) return node;
    if (Node* node = Scenes::FindByName(element)) return node;
    auto shows = [&](Node& node) {
        const AnyLabel* label = node.IsActiveInHierarchy() ? node.Get<AnyLabel>() : nullptr;
        return label && label->GetText() == element;
    };
    if (Node* node = FindEverywhere(shows)) return node;
    // The slash in front makes the match begin at a whole name. "Letter/Close" fits
    // "/Menu/Letter/Close", but not "/Menu/OldLetter/Close".
    const std::string end = (element.starts_with('/') ? "" : "/") + std::string(element);
    return FindEverywhere([&](Node& node) { return node.GetPath().ends_with(end); });
}

} // namespace Zorvan

#pragma once

#include <cstdlib>
#include <filesystem>

#include "GameTest.h"
#include "engine/render/Camera.h"
#include "engine/render/Window.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Keyboard.h"
#include "engine/ui/Pointer.h"

namespace Zorvan::Game {

/// Works the screens with the mouse. A route such as "Store/Cart/Yes" names shown nodes, each somewhere below the one
/// before it.
class ScreenHands {
protected:
    static Node* Find(const std::string& route) {
        Node* node = Driver::Find("Screens");
        if (!node) node = Driver::Find("HUD");
        for (const std::string& name : Split(route, '/'))
            if (node) node = FindShown(*node, name);
        return node;
    }
    static Node& At(const std::string& route) {
        if (Node* node = Find(route)) return *node;
        throw std::runtime_error(route + " is not shown");
    }
    static bool IsShown(const std::string& route) { return Find(route) != nullptr; }
    static std::string Read(const std::string& route) { return Ptr(At(route).GetBelow<AnyLabel>(false))->GetText(); }
    static bool CanPress(const std::string& route) { return Ptr(At(route).Get<Button>())->CanInteract(); }

    /// Waits until windows have opened or closed.
    static void Settle() { Driver::Play(0.3f, 10); }
    /// Clicks on a node, at a share of its width.
    static void Click(Node& node, float along = 0.5f) {
        const Rect place = UiRect::Of(node).GetScreenRect();
        const Vec2 point(place.x + place.width * along, place.GetCenter().y);
        const Node* target = Pointer::FindTarget(point);
        if (!target || !target->GetPath().starts_with(node.GetPath()))
            throw std::runtime_error(node.GetPath() + " lies under " + (target ? target->GetPath() : "nothing"));
        Pointer::Press(point);
        Pointer::Release(point);
        Settle();
    }
    static void Click(const std::string& route, float along = 0.5f) { Click(At(route), along); }
    static void Escape() {
        Driver::PressBack();
        Settle();
    }
    /// Checks that Escape closes these, one after the other.
    static void Leave(std::initializer_list<const char*> screens) {
        for (const char* front : screens) {
            EXPECT_TRUE(IsShown(front)) << front;
            Keyboard::SetFocus(nullptr);
            Escape();
            EXPECT_FALSE(IsShown(front)) << front;
        }
    }

    /// Lists what the screens show on top of a role, from its feet to its head.
    static std::string ListCovers(const Node& role) {
        const Camera& camera = *Camera::GetMain();
        const Vec2 low = camera.ToScreenPoint(role.GetPosition() - Vec3(0.3f, 0.05f, 0));
        const Vec2 high = camera.ToScreenPoint(role.GetPosition() + Vec3(0.3f, 0.7f, 0));
        std::string covers;
        for (const Graphic* graphic : Scenes::FindAll<Graphic>()) {
            const Node& node = graphic->GetNode();
            if (!node.IsActiveInHierarchy() || graphic->color.a * CanvasGroup::FindAlpha(node) == 0) continue;
            const Rect rect = graphic->GetUiRect().GetScreenRect();
            if (rect.x < high.x && low.x < rect.GetRight() && rect.y < high.y && low.y < rect.GetTop())
                covers += node.GetPath() + "\n";
        }
        return covers;
    }

    /// Saves a picture for people to look at. Drawing is slow, so it is done only when ZORVAN_PICTURES names a folder.
    static void SavePicture(const std::string& name) {
        const char* folder = std::getenv("ZORVAN_PICTURES");
        if (!folder) return;
        std::filesystem::create_directories(folder);
        Driver::SavePicture(
            Concat(folder, CultureText::IsEnglish() ? "/en-" : "/zh-", Zorvan::Window::GetSize().x, "-", name, ".png"));
    }

    /// Checks that no shown text runs out of its place, and saves a picture.
    static void Inspect(const std::string& name) {
        for (AnyLabel* label : Scenes::FindAll<AnyLabel>()) {
            const Rect place = UiRect::Of(label->GetNode()).GetRect();
            if (!label->IsActiveAndEnabled() || label->GetText().empty() || place.width <= 0) continue;
            // A line is higher than its letters, so a single one may lie in a lower place.
            const Vec2 size = label->Measure(place.width);
            const float room = std::max(place.height + 6, label->GetFontSize() * 1.7f);
            EXPECT_TRUE(size.x <= place.width + 3 && size.y <= room)
                << name << ": \"" << label->GetText() << "\" does not fit " << label->GetNode().GetPath();
        }
        SavePicture(name);
    }

private:
    /// Returns the shallowest shown node of that name, or null.
    static Node* FindShown(Node& top, const std::string& name) {
        std::vector<Node*> nodes = top.GetChildren();
        for (std::size_t i = 0; i < nodes.size(); ++i) {
            if (!nodes[i]->IsActiveInHierarchy()) continue;
            if (nodes[i]->name == name) return nodes[i];
            for (Node* child : nodes[i]->GetChildren()) nodes.push_back(child);
        }
        return nullptr;
    }
};

} // namespace Zorvan::Game

#pragma once

#include "SceneTest.h"
#include "engine/render/Window.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Keyboard.h"
#include "engine/ui/Pointer.h"

namespace Zorvan {

/// An empty canvas on a screen of 800 by 600 pixels.
class UiTest : public SceneTest {
protected:
    UiTest() {
        Window::SetSize({800, 600});
        Canvas::Install();
        canvas = &Node::Make("Canvas").Add<Canvas>().GetNode();
    }

    /// Makes an element of a size, with its place counted from the middle of its parent.
    static Image& MakeImage(const std::string& name, Node& parent, Vec2 position, Vec2 size) {
        auto& image = Node::Make(name, &parent).Add<Image>();
        image.GetUiRect().SetAnchoredPosition(position);
        image.GetUiRect().SetSizeDelta(size);
        return image;
    }
    Button& MakeButton(const std::string& name, Vec2 position, Vec2 size) {
        return MakeImage(name, *canvas, position, size).GetNode().Add<Button>();
    }
    static void Tap(Vec2 position) {
        Pointer::Press(position);
        Pointer::Release(position);
    }

    Node* canvas;
};

} // namespace Zorvan

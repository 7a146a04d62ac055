#pragma once

#include <filesystem>
#include <functional>
#include <string>

#include "engine/core/Math.h"
#include "engine/core/Object.h"

namespace Zorvan {

class Camera;
class Node;

/// Shows one template by itself, for whoever is authoring it: a window on a canvas, anything else before a camera that
/// sees all of it. When a file of the content changes, everything is read anew.
class Showcase {
public:
    /// The path is one below the content folder. Each copy is handed to the function before its first frame, which
    /// switches off what cannot run without the game around it.
    Showcase(std::string path, std::function<void(Node&)> prepare);

    /// Once a frame. It looks at the files a few times a second.
    void Watch();

private:
    std::string path;
    std::function<void(Node&)> prepare;
    std::filesystem::file_time_type newestChange;
    double nextLook = 0;
    Ptr<Camera> camera;
    /// What the camera looks at, and the corners of all the room that it has taken so far.
    Ptr<Node> viewed;
    Vec2 low = Vec2(0), high = Vec2(0);

    void Show();
    /// A creature may be born out of nothing, and an effect may grow.
    void WidenView();
};

} // namespace Zorvan

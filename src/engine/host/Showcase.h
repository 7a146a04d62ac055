#pragma once

#include <filesystem>
#include <functional>
#include <string>

#include "engine/core/Math.h"
#include "engine/core/Object.h"

namespace Zorvan {

class Camera;
class Node;

/// Shows a single template to its author. A part of the user interface is shown on a canvas, and anything else through
/// a camera that sees the whole object. Whenever a content file changes, the template is loaded again.
class Showcase {
public:
    /// `path` is the path of the template below the content folder. `prepare` is called for each loaded copy before its
    /// first frame, to switch off components that need the rest of the game.
    Showcase(std::string path, std::function<void(Node&)> prepare);

    /// Loads the shown template again if a content file has changed. Call it once per frame.
    void Watch();

private:
    std::string path;
    std::function<void(Node&)> prepare;
    std::filesystem::file_time_type newestChange;
    double nextLook = 0;
    Ptr<Camera> camera;
    /// The node that the camera shows. Null if the template is a window, which is shown on a canvas instead.
    Ptr<Node> viewed;
    /// The area that the viewed object has covered so far, from its lower left corner `low` to its upper right corner
    /// `high`.
    Vec2 low = Vec2(0), high = Vec2(0);

    void Show();
    /// Lets the camera see all of `viewed`, which may have grown since the last frame.
    void WidenView();
};

} // namespace Zorvan

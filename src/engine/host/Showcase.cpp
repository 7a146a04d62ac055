/*
 * Keeps one template on show and rebuilds the scene when content files change. The constructor
 * notes the newest file time and calls Show, which builds the camera and a copy of the template.
 * Watch then widens the view and, at intervals, compares file times; a difference clears scenes
 * and assets and calls Show again.
 */
#include "engine/host/Showcase.h"

#include "engine/content/Assets.h"
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasScaler.h"

namespace Zorvan {

namespace {

std::filesystem::file_time_type FindNewestChange(const std::string& shown) {
    std::error_code error;
    // The template itself may be in a folder that the loop below does not search.
    auto newest = std::filesystem::last_write_time(Assets::FindFile(shown), error);
    // A file whose time can't be read yields the smallest possible time, so it leaves the result
    // unchanged.
    for (const std::string& file : Assets::List(""))
        newest = std::max(newest, std::filesystem::last_write_time(Assets::GetFolders().front() + "/" + file, error));
    return newest;
}

} // namespace

Showcase::Showcase(std::string path, std::function<void(Node&)> prepare)
    : path(std::move(path)), prepare(std::move(prepare)), newestChange(FindNewestChange(this->path)) {
    Show();
}

void Showcase::Watch() {
    WidenView();
    if (Time::GetRealNow() < nextLook) return;
    nextLook = Time::GetRealNow() + 0.4;
    const auto change = FindNewestChange(path);
    // Any difference counts, so an older time, as after the newest file was deleted, also reloads.
    if (std::exchange(newestChange, change) == change) return;
    Scenes::Clear();
    Assets::Clear();
    Show();
}

void Showcase::Show() {
    camera = &Node::Make("Camera").Add<Camera>();
    camera->backgroundColor = {0.16f, 0.15f, 0.18f, 1};
    const auto* original = Assets::Load<Node>(path);
    if (!original) return;

    Node* canvas = nullptr;
    const bool isOnCanvas = original->Get<UiRect>() && !original->Get<ScreenRoot>();
    if (isOnCanvas) {
        canvas = &Node::Make("Canvas");
        canvas->Add<Canvas>();
        canvas->Add<CanvasScaler>();
    }
    const Ptr<Node> shown = &Instantiate(*original, canvas);
    shown->SetActive(true);
    prepare(*shown);
    FrameLoop::Step(0); // lets animations set their first pictures
    if (!isOnCanvas) viewed = shown;
    // At least 1.6 by 1.6 units stay in view, however small the object is.
    low = Vec2(-0.8f);
    high = Vec2(0.8f);
    WidenView();
}

void Showcase::WidenView() {
    if (!viewed) return;
    for (const Renderer* renderer : viewed->GetAllBelow<Renderer>(false)) {
        const Rect bounds = renderer->GetBounds();
        if (!std::isfinite(bounds.x)) continue;
        low = glm::min(low, Vec2(bounds.x, bounds.y));
        high = glm::max(high, Vec2(bounds.GetRight(), bounds.GetTop()));
    }
    camera->GetNode().SetPosition(Vec3((low + high) / 2.0f, 0));
    // Half the height needed in a 16:9 picture. An area 3.2 wide and 1.6 high needs 3.2 * 9 / 16 =
    // 1.8, so the size is 0.9.
    camera->orthographicSize = std::max(high.y - low.y, (high.x - low.x) * 9 / 16) / 2;
}

} // namespace Zorvan

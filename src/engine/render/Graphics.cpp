#include "engine/render/Graphics.h"

#include <algorithm>
#include <memory>
#include <vector>

#include <epoxy/gl.h>

#include "engine/content/Assets.h"
#include "engine/core/Log.h"
#include "engine/render/Bloom.h"
#include "engine/render/Camera.h"
#include "engine/render/LightMap.h"
#include "engine/render/Painter.h"
#include "engine/render/ParticleSystem.h"
#include "engine/render/PictureNotes.h"
#include "engine/render/RenderQueue.h"
#include "engine/render/Texture.h"
#include "engine/render/Window.h"
#include "engine/scene/FrameLoop.h"

namespace Zorvan {

namespace {

struct Overlay {
    int order;
    std::function<void(Painter&)> paint;
    /// The message of the last exception that `paint` has thrown. The same message is not logged twice in a row.
    std::string problem = {};
};
struct Settings {
    float renderScale = 1, bloom = 0.5f, vignette = 0.35f;
    bool isDrawing = true;
    std::vector<Overlay> overlays;
    Graphics::Statistics statistics;
};
Settings settings;

/// The render targets for the picture of one camera.
struct View {
    LightMap lights;
    RenderTarget scene;
    Bloom bloom;

    void Draw(const Camera& camera, Painter& painter);
};

/// Everything that needs a graphics card. Created when the first frame is drawn.
struct Stage {
    Painter painter;
    /// One view for each camera, because their sizes differ.
    std::vector<std::unique_ptr<View>> views;

    void Draw(const Camera& camera, std::size_t number) {
        while (views.size() <= number) views.push_back(std::make_unique<View>());
        views[number]->Draw(camera, painter);
    }
    void DrawOverlays();
};

void View::Draw(const Camera& camera, Painter& painter) {
    const Rect area = camera.GetScreenRect();
    const Int2 size = glm::max(Int2(glm::round(area.GetSize() * settings.renderScale)), Int2(1));
    const Mat4 view = camera.GetMatrix();
    const bool hasLights = LightMap::HasLights();
    if (hasLights) lights.Paint(painter, view, glm::max(size / 4, Int2(1)));

    scene.Begin(size);
    const Color background = camera.backgroundColor;
    glClearColor(background.r, background.g, background.b, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    if (hasLights)
        painter.BeginLit(view, Vec2(size), LightMap::Range);
    else
        painter.Begin(view, Vec2(size));
    settings.statistics.renderers += RenderQueue::Paint(painter, camera.GetWorldRect());
    LightMap::PaintGlows(painter);
    painter.End();
    bloom.Show(scene, area, settings.bloom, settings.vignette);
}

void Stage::DrawOverlays() {
    const Vec2 screen(Window::GetSize());
    Mat4 view(1);
    view[0].x = 2 / screen.x;
    view[1].y = 2 / screen.y;
    view[3] = Vec4(-1, -1, 0, 1);
    Window::BindScreen();
    glViewport(0, 0, static_cast<GLsizei>(screen.x), static_cast<GLsizei>(screen.y));
    for (Overlay& overlay : settings.overlays) {
        painter.Begin(view, screen);
        try {
            overlay.paint(painter);
        } catch (const std::exception& error) {
            if (overlay.problem != error.what()) Log::Exception(error);
            overlay.problem = error.what();
        }
        painter.End();
    }
}

Stage& GetStage() {
    static Stage& stage = *new Stage; // never freed, because OpenGL is already closed when static objects are destroyed
    return stage;
}

void TellRendered(const Camera& camera) {
    const std::vector<Component*>& components = camera.GetNode().GetComponents();
    for (std::size_t i = 0; i < components.size(); ++i) // the callback may add components
        if (Component* component = components[i];
            component->Overrides(Component::CameraRendered) && component->IsActiveAndEnabled())
            FrameLoop::Guard(*component, "OnCameraRendered", [&] { component->OnCameraRendered(); });
}

/// Draws what each camera sees and calls OnCameraRendered, and then draws the overlays. If nothing can be drawn, only
/// calls OnCameraRendered.
void DrawFrame() {
    const bool canDraw = settings.isDrawing && Window::IsOpen();
    settings.statistics = {};
    const int callsBefore = canDraw ? GetStage().painter.GetDrawCalls() : 0;
    if (canDraw) {
        Window::BindScreen();
        glClearColor(0, 0, 0, 1);
        glClear(GL_COLOR_BUFFER_BIT);
    }
    // Goes over a copy of the list of cameras, because OnCameraRendered may enable or disable some.
    static std::vector<Ptr<Camera>> cameras;
    cameras.assign(Camera::GetAll().begin(), Camera::GetAll().end());
    for (std::size_t i = 0; i < cameras.size(); ++i) {
        if (!cameras[i]) continue;
        if (canDraw) GetStage().Draw(*cameras[i], i);
        TellRendered(*cameras[i]);
    }
    if (!canDraw) return;
    GetStage().DrawOverlays();
    settings.statistics.drawCalls = GetStage().painter.GetDrawCalls() - callsBefore;
}

} // namespace

void Graphics::Install() {
    static bool isInstalled = false;
    if (std::exchange(isInstalled, true)) return;
    FrameLoop::AddHook(FrameLoop::Moment::Animation, &ParticleSystem::AdvanceAll);
    FrameLoop::AddHook(FrameLoop::Moment::Draw, &DrawFrame);
    for (const char* ending : {".png", ".jpg"}) {
        Assets::AddLoader(ending, &PictureNotes::LoadTexture);
        Assets::AddStandIn(ending, [] { return &Texture::GetMissing(); });
    }
}

void Graphics::AddOverlay(int order, std::function<void(Painter&)> paint) {
    auto& overlays = settings.overlays;
    const auto behind = std::upper_bound(overlays.begin(), overlays.end(), order,
                                         [](int value, const Overlay& overlay) { return value < overlay.order; });
    overlays.insert(behind, {order, std::move(paint)});
}

void Graphics::SetDrawing(bool value) { settings.isDrawing = value; }
float Graphics::GetRenderScale() { return settings.renderScale; }
void Graphics::SetRenderScale(float value) { settings.renderScale = std::clamp(value, 0.1f, 1.0f); }
void Graphics::SetBloom(float value) { settings.bloom = value; }
void Graphics::SetVignette(float value) { settings.vignette = value; }
const Graphics::Statistics& Graphics::GetStatistics() { return settings.statistics; }

} // namespace Zorvan

/*
 * Manages the one window of the program, its OpenGL ES context and its events through SDL. The
 * functions share `state`: Open fills it, Close resets the window and context, and the others
 * consult it. An offscreen window draws into a framebuffer of its own, which BindScreen selects in
 * place of the visible screen. A frame is drawn after BindScreen and shown by Present.
 */
#include "engine/render/Window.h"

#include <algorithm>
#include <cstdlib>
#include <stdexcept>
#include <utility>

#include <SDL.h>
#include <epoxy/gl.h>

#include "engine/core/Assert.h"
#include "engine/core/Log.h"
#include "engine/render/Picture.h"

namespace Zorvan {

namespace {

struct WindowState {
    SDL_Window* window = nullptr;
    SDL_GLContext context = nullptr;
    SDL_Cursor* pointer = nullptr;
    bool isOffscreen = false;
    Int2 size = Int2(1280, 720);
    std::function<void(const SDL_Event&)> handler;
    /// Used instead of the screen if the window is offscreen.
    GLuint framebuffer = 0, colors = 0;
};
WindowState state;

[[noreturn]] void Fail(const char* what) {
    // Reads the error before Close, whose SDL calls could replace it.
    const std::string message = std::string(what) + ": " + SDL_GetError();
    Window::Close();
    throw std::runtime_error(message);
}

void APIENTRY ReportProblem(GLenum, GLenum type, GLuint, GLenum, GLsizei, const GLchar* message, const void*) {
    if (type == GL_DEBUG_TYPE_ERROR) Log::Error("graphics: ", message);
}

// Creates the framebuffer on the first call. Later calls only give the color buffer new storage,
// so its previous content is lost.
void ResizeHiddenScreen() {
    if (!state.framebuffer) {
        glGenFramebuffers(1, &state.framebuffer);
        glGenRenderbuffers(1, &state.colors);
    }
    glBindRenderbuffer(GL_RENDERBUFFER, state.colors);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_RGBA8, state.size.x, state.size.y);
    glBindFramebuffer(GL_FRAMEBUFFER, state.framebuffer);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, state.colors);
}

/// Returns the size for a new window, in pixels. This is the given size, or a smaller one with the same proportions if
/// the desktop has no room for it.
Int2 FitOnDesktop(Int2 size) {
    constexpr int frameHeight = 40;
    SDL_Rect desktop;
    if (SDL_GetDisplayUsableBounds(0, &desktop) != 0) return size;
    // The smallest factor wins, and 1 prevents enlarging. For 1600 x 1000 on a usable area of 1600
    // x 540, the height allows (540 - 40) / 1000 = 0.5, so the window becomes 800 x 500. A desktop
    // no higher than the frame gives no positive factor, and the size stays as it is.
    const float scale =
        std::min({1.0f, static_cast<float>(desktop.w) / size.x, static_cast<float>(desktop.h - frameHeight) / size.y});
    return scale > 0 ? Int2(Vec2(size) * scale) : size;
}

} // namespace

bool Window::HasDisplay() {
    auto isSet = [](const char* name) {
        const char* value = std::getenv(name);
        // A variable that is set but empty counts as missing.
        return value && *value;
    };
    return isSet("DISPLAY") || isSet("WAYLAND_DISPLAY");
}

void Window::Open(const Options& options) {
    ZORVAN_ASSERT(!state.window); // textures and shaders could not be used in a second window
    state.isOffscreen = options.isOffscreen;
    state.size = options.size;
    // The hint has an effect only if it is set before the video subsystem starts.
    if (options.isOffscreen) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) Fail("no window can be opened");
    // If the display does not answer, SDL chooses a driver that shows nothing.
    if (const std::string_view driver = SDL_GetCurrentVideoDriver();
        !options.isOffscreen && (driver == "offscreen" || driver == "dummy" || driver == "evdev")) {
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        throw std::runtime_error("no window can be opened: the display that DISPLAY or WAYLAND_DISPLAY names does not "
                                 "answer");
    }

    // SDL applies these attributes when it creates the window and the context, so they must be set
    // before both.
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    if (!options.isOffscreen) state.size = FitOnDesktop(options.size);
    state.window = SDL_CreateWindow(options.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, state.size.x,
                                    state.size.y, SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE);
    if (!state.window) Fail("no window can be opened");
    state.context = SDL_GL_CreateContext(state.window);
    if (!state.context) Fail("there is no graphics driver for OpenGL ES 3");

    if (epoxy_has_gl_extension("GL_KHR_debug")) glDebugMessageCallback(&ReportProblem, nullptr);
    if (options.isOffscreen) {
        ResizeHiddenScreen();
    } else {
        SDL_GL_SetSwapInterval(1);
        // The system may have chosen another size than the requested one, and drawing needs the
        // real size in pixels.
        SDL_GL_GetDrawableSize(state.window, &state.size.x, &state.size.y);
    }
}

// Also cleans up after an Open that failed halfway, so each part is checked separately. The
// context goes before the window it belongs to. The event handler is kept.
void Window::Close() {
    if (state.pointer) SDL_FreeCursor(std::exchange(state.pointer, nullptr));
    if (state.context) SDL_GL_DeleteContext(state.context);
    if (state.window) {
        SDL_DestroyWindow(state.window);
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
    }
    state.context = nullptr;
    state.window = nullptr;
    // These names belonged to the deleted context. With 0, the next offscreen window creates new
    // ones, and a visible one draws to the screen.
    state.framebuffer = state.colors = 0;
}

bool Window::IsOpen() { return state.context != nullptr; }
bool Window::IsMinimized() { return state.window && (SDL_GetWindowFlags(state.window) & SDL_WINDOW_MINIMIZED); }

bool Window::IsMaximized() { return state.window && (SDL_GetWindowFlags(state.window) & SDL_WINDOW_MAXIMIZED); }

void Window::SetMaximized(bool value) {
    if (!state.window || state.isOffscreen) return;
    if (value)
        SDL_MaximizeWindow(state.window);
    else
        SDL_RestoreWindow(state.window);
}

// Returns 0 if the rate is unknown or no window is open.
int Window::GetDisplayRate() {
    SDL_DisplayMode mode;
    if (!state.window || SDL_GetCurrentDisplayMode(SDL_GetWindowDisplayIndex(state.window), &mode) != 0) return 0;
    return mode.refresh_rate;
}

Int2 Window::GetSize() { return state.size; }

// An offscreen window gets its new buffer at once. For a visible one, the value is provisional:
// PollEvents replaces it with the actual size in pixels when SDL reports the change.
void Window::SetSize(Int2 value) {
    state.size = value;
    if (state.framebuffer)
        ResizeHiddenScreen();
    else if (state.window)
        SDL_SetWindowSize(state.window, value.x, value.y);
}

void Window::SetPointer(const Picture& picture) {
    if (!IsOpen() || state.isOffscreen) return;
    const Int2 size = picture.GetSize();
    // Pictures start with the lowest row, but SDL expects the highest one first. The surface uses
    // these pixels without copying them, so topFirst must live until the surface is freed.
    Picture topFirst(size);
    for (int y = 0; y < size.y; ++y)
        for (int x = 0; x < size.x; ++x) topFirst.At(x, y) = picture.At(x, size.y - 1 - y);
    SDL_Surface* surface =
        SDL_CreateRGBSurfaceWithFormatFrom(topFirst.GetData(), size.x, size.y, 32, size.x * 4, SDL_PIXELFORMAT_RGBA32);
    SDL_Cursor* pointer = surface ? SDL_CreateColorCursor(surface, 0, 0) : nullptr;
    SDL_FreeSurface(surface);
    if (!pointer) return; // keeps the pointer of the desktop
    // The new pointer is in use before the old one is freed. The state then owns it until the next
    // change or Close.
    SDL_SetCursor(pointer);
    SDL_FreeCursor(std::exchange(state.pointer, pointer));
}

void Window::SetEventHandler(std::function<void(const SDL_Event&)> handler) { state.handler = std::move(handler); }

void Window::PollEvents() {
    SDL_Event event;
    // Checks IsOpen before each event, because the handler may close the window.
    while (IsOpen() && SDL_PollEvent(&event)) {
        // Updates the size before the handler runs, so that GetSize already returns the new one
        // there.
        if (event.type == SDL_WINDOWEVENT && event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED && !state.isOffscreen)
            SDL_GL_GetDrawableSize(state.window, &state.size.x, &state.size.y);
        if (state.handler) state.handler(event);
    }
}

// In a visible window the framebuffer is 0, which OpenGL takes as the window itself.
void Window::BindScreen() { glBindFramebuffer(GL_FRAMEBUFFER, state.framebuffer); }

void Window::Present() {
    if (IsOpen() && !state.isOffscreen) SDL_GL_SwapWindow(state.window);
}

// Returns a black picture if no window is open. In a visible window, it should be called before
// Present, since the content of the back buffer is undefined after a swap. OpenGL delivers the
// lowest row first, as Picture stores it.
Picture Window::ReadPicture() {
    Picture picture(state.size, {0, 0, 0, 255});
    if (!IsOpen()) return picture;
    BindScreen();
    glPixelStorei(GL_PACK_ALIGNMENT, 4);
    glReadPixels(0, 0, state.size.x, state.size.y, GL_RGBA, GL_UNSIGNED_BYTE, picture.GetData());
    // Drawing may leave partly transparent pixels behind, which would show through in a saved
    // picture.
    for (int y = 0; y < state.size.y; ++y)
        for (int x = 0; x < state.size.x; ++x) picture.At(x, y).a = 255;
    return picture;
}

void Window::SavePicture(const std::string& file) { ReadPicture().SavePng(file); }

} // namespace Zorvan

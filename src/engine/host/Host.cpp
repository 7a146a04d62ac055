/*
 * Starts the engine, runs the main loop and shuts everything down again. Run measures the time
 * since the last frame and gives it to StepAfter, which either plays a normal frame or, while the
 * game stands still, only redraws the scene. Both ways poll the window, whose events come back
 * through Take and go to the debug panels first and then to `devices`. That object also tells
 * whether the focus is lost, which is one of the reasons to stand still.
 */
#include "engine/host/Host.h"

#include <algorithm>
#include <chrono>
#include <filesystem>
#include <thread>

#include <SDL.h>

#include "engine/audio/Audio.h"
#include "engine/content/Assets.h"
#include "engine/content/TreeReader.h"
#include "engine/core/Log.h"
#include "engine/debug/DebugGui.h"
#include "engine/host/Devices.h"
#include "engine/host/FramePacer.h"
#include "engine/host/MessageBox.h"
#include "engine/input/Input.h"
#include "engine/platform/PlatformMessages.h"
#include "engine/render/Graphics.h"
#include "engine/render/Picture.h"
#include "engine/render/Window.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/storage/Folders.h"
#include "engine/storage/Preferences.h"
#include "engine/tasks/MainThread.h"
#include "engine/ui/Canvas.h"

namespace Zorvan {

namespace {

namespace fs = std::filesystem;
using Clock = std::chrono::steady_clock;

Devices devices;
bool runsInBackground = false;
bool stoodStill = false; ///< Whether the last frame was a paused one.

// A minimized window stops the game even if it may run in the background. That option only matters
// when the focus is lost.
bool StandsStill() { return Window::IsMinimized() || (devices.HasLostFocus() && !runsInBackground); }

void TakeNews() {
    Window::PollEvents();
    MainThread::RunPosted();
    PlatformMessages::Deliver();
}

void ShowFrame() {
    DebugGui::Draw();
    Window::Present();
}

void StandStill(double passed) {
    Audio::Hush();
    Time::PassRealTime(passed);
    TakeNews();
    // Checked after the events have been polled, because they may have changed the state of the
    // window. A minimized window needs no picture.
    if (Window::IsMinimized()) return;
    FrameLoop::Redraw();
    ShowFrame();
}

/// Tells Assets in which folders the system's package manager has installed pictures, sounds and music.
void AddInstalledContent() {
    std::error_code error;
    // With an error code, a folder that does not exist gives an empty loop instead of an
    // exception.
    for (const fs::directory_entry& version : fs::directory_iterator(ZORVAN_ART_FOLDER, error)) {
        const fs::path core = version.path() / "data/core";
        if (!fs::exists(core, error)) continue;
        for (const char* kind : {"images", "sounds", "music"}) Assets::AddFolder((core / kind).string());
    }
}

/// If a package is missing, logs one error that names it, instead of one for each of its hundreds of files.
void ReportMissingPackages() {
    const auto& folders = Assets::GetFolders();
    const auto lacks = [&](std::string_view kind) {
        return std::ranges::none_of(folders, [&](const fs::path& folder) {
            std::error_code error;
            // If the folder cannot be read, is_empty returns false, which would look like a filled
            // folder. The error must therefore be checked as well, and after the call.
            return folder.filename() == kind && !fs::is_empty(folder, error) && !error;
        });
    };
    if (lacks("images")) {
        Log::Error("pictures and sounds are missing: install the package wesnoth-1.16-data");
        ShowMessageBox("Pictures and sounds are missing. Install the package wesnoth-1.16-data.");
        for (const char* ending : {".png", ".jpg", ".ogg", ".wav"}) Assets::ExcuseMissing(ending);
    } else if (lacks("music")) {
        Log::Error("the music is missing: install the package wesnoth-1.16-music");
        Assets::ExcuseMissing(".ogg");
    }
}

} // namespace

void Host::FindContent() {
    Folders::FindAssets();
    const fs::path folder = Folders::GetAssets();
    Assets::AddFolder(folder.string());
    Assets::AddFolder((folder / "art").string());
    AddInstalledContent();
    Scenes::SetLoader(&TreeReader::FillScene);
    // The list of scenes is optional. Without the file, the list of Scenes is left as it is.
    if (const auto* scenes = Assets::Load<SceneList>("scenes.json")) Scenes::SetList(scenes->names);
}

void Host::Start(const Options& options) {
    runsInBackground = options.runsInBackground;
    FindContent();
    ReportMissingPackages();
    Graphics::Install();
    Canvas::Install();
    Window::Open({.size = options.size, .isOffscreen = options.isOffscreen});
    Window::SetEventHandler(&Take);
    // Without a visible window, there are no gamepads, no speakers and no mouse pointer to set up.
    if (!options.isOffscreen) {
        SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER);
        Audio::OpenSpeakers();
        if (const std::string file = Assets::FindFile("pointer.png"); !file.empty())
            Window::SetPointer(Picture::Load(file));
    }
    Input::LoadBindings(Assets::FindFile("input.json"), &Devices::IsKnown);
}

void Host::Run(const std::function<void()>& beforeEachFrame) {
    constexpr int StillFrameRate = 10;
    FramePacer pacer;
    Clock::time_point last = Clock::now();
    while (!Scenes::IsQuitting()) {
        if (beforeEachFrame) beforeEachFrame();
        const Clock::time_point now = Clock::now();
        // std::exchange stores the new time and returns the old one, so the difference covers the
        // whole last round, including its sleep.
        StepAfter(std::chrono::duration<double>(now - std::exchange(last, now)).count());
        // While the game stands still, ten frames per second are enough to notice events and save
        // power.
        const int frameRate = StandsStill() ? StillFrameRate : Time::GetTargetFrameRate();
        std::this_thread::sleep_until(pacer.Next(Clock::now(), frameRate, Window::GetDisplayRate()));
    }
}

void Host::Take(const SDL_Event& event) {
    // Handled before the panels, so that no panel can keep the game from being closed.
    if (event.type == SDL_QUIT) return Scenes::Quit();
    if (DebugGui::Take(event)) return;
    // An exception ends only the handling of this event, and the main loop goes on.
    try {
        devices.Take(event);
    } catch (const std::exception& error) { // thrown by a callback that does not belong to a component
        Log::Exception(error);
    }
}

void Host::StepAfter(double passed) {
    const bool standsStill = StandsStill();
    // The scenes are told only when the state changes, not in every frame.
    if (std::exchange(stoodStill, standsStill) != standsStill) Scenes::TellPause(standsStill);
    if (standsStill) return StandStill(passed);
    // Limits the step after a long delay, so that the game does not jump ahead. With a limit of
    // 0.1, for example, a delay of 0.5 seconds gives a step of 0.1, and the other 0.4 go to
    // PassRealTime.
    const float seconds = std::min(static_cast<float>(passed), LongestFrame);
    if (passed > LongestFrame) Time::PassRealTime(passed - seconds);
    Step(seconds);
}

void Host::Step(float seconds) {
    TakeNews();
    // Runs after the events, so that a release that has just arrived counts, and before the step,
    // so that a press passed on now is seen in this frame.
    devices.PassOnHeldButtons();
    FrameLoop::Step(seconds);
    ShowFrame();
}

void Host::Stop() {
    Scenes::Clear();
    // A failure to save is logged and not passed on, because the speakers and the window must
    // still be closed.
    try {
        Preferences::Get().Flush(); // includes changes made while the scenes ended
    } catch (const std::exception& error) {
        Log::Exception(error);
    }
    Assets::Clear();
    Audio::CloseSpeakers();
    // The panels free OpenGL resources, which needs the context of the window, so the window is
    // closed last.
    DebugGui::Close();
    Window::Close();
}

} // namespace Zorvan

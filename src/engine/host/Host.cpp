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
#include "engine/host/DebugGui.h"
#include "engine/host/Devices.h"
#include "engine/input/Input.h"
#include "engine/platform/PlatformMessages.h"
#include "engine/render/Graphics.h"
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

void Take(const SDL_Event& event) {
    if (event.type == SDL_QUIT) return Scenes::Quit();
    if (DebugGui::Take(event)) return;
    try {
        devices.Take(event);
    } catch (const std::exception& error) { // of somebody who hears of it outside of a component
        Log::Exception(error);
    }
}

/// The folder of the game's own content: beside the program, or above it when it was built in the source tree.
fs::path FindGameFolder() {
    std::error_code error;
    fs::path folder = fs::read_symlink("/proc/self/exe", error).parent_path();
    while (!error && folder.has_relative_path()) {
        if (fs::exists(folder / "assets/input.json", error)) return folder / "assets";
        folder = folder.parent_path();
    }
    return "assets";
}

/// Pictures and sounds that the system's packages have installed.
void AddInstalledContent() {
    std::error_code error;
    for (const fs::directory_entry& version : fs::directory_iterator("/usr/share/games/wesnoth", error)) {
        const fs::path core = version.path() / "data/core";
        if (!fs::exists(core, error)) continue;
        for (const char* kind : {"images", "sounds", "music"}) Assets::AddFolder((core / kind).string());
    }
}

} // namespace

void Host::FindContent() {
    const fs::path folder = FindGameFolder();
    Folders::SetAssets(folder.string());
    Assets::AddFolder(folder.string());
    Assets::AddFolder((folder / "art").string());
    AddInstalledContent();
    Scenes::SetLoader(&TreeReader::FillScene);
}

void Host::Start(const Options& options) {
    FindContent();
    Graphics::Install();
    Canvas::Install();
    Window::Open({.size = options.size, .isOffscreen = options.isOffscreen});
    Window::SetEventHandler(&Take);
    if (!options.isOffscreen) {
        SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER);
        Audio::OpenSpeakers();
    }
    Input::LoadBindings(Assets::FindFile("input.json"));
}

void Host::Run() {
    Clock::time_point last = Clock::now(), next = last;
    while (!Scenes::IsQuitting()) {
        const Clock::time_point now = Clock::now();
        const std::chrono::duration<float> passed = now - last;
        last = now;
        Step(std::min(passed.count(), LongestFrame));
        const int rate = Time::GetTargetFrameRate();
        if (rate <= 0) continue;
        // Counted from the moment that was due, or each frame would begin a little later than the display shows it.
        next = std::max(next + std::chrono::nanoseconds(1'000'000'000 / rate), Clock::now());
        std::this_thread::sleep_until(next);
    }
}

void Host::Step(float seconds) {
    Window::PollEvents();
    MainThread::RunPosted();
    PlatformMessages::Deliver();
    FrameLoop::Step(seconds);
    DebugGui::Draw();
    Window::Present();
}

void Host::Stop() {
    Scenes::Clear();
    try {
        Preferences::Get().Flush(); // with what was changed on hearing of the end
    } catch (const std::exception& error) {
        Log::Exception(error);
    }
    Assets::Clear();
    Audio::CloseSpeakers();
    DebugGui::Close();
    Window::Close();
}

} // namespace Zorvan

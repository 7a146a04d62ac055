#include <algorithm>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <iostream>
#include <optional>
#include <string>

#include "console/DebugWindow.h"
#include "earlier/shell/EarlierLayer.h"
#include "engine/content/Assets.h"
#include "engine/core/Log.h"
#include "engine/host/Host.h"
#include "engine/host/MessageBox.h"
#include "engine/host/Showcase.h"
#include "engine/platform/StandardStreams.h"
#include "engine/render/Window.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/StartUp.h"
#include "engine/storage/FolderLock.h"
#include "engine/storage/Folders.h"
#include "game/accounts/QuorliCentral.h"
#include "game/analytics/TelemetrixClient.h"
#include "online/OnlineService.h"
#include "service/common/ServiceSettings.h"
#include "tree/base/Chunk.h"
#include "tree/store/SaveThread.h"

using namespace Zorvan;

namespace {

constexpr const char* Usage = R"(Options:
  --earlier        plays the earlier game
  --console        adds the developers' console to title, home and dungeon
  --scene NAME     opens assets/scenes/NAME.json instead of the cover
  --show FILE      shows one template of assets/ by itself, and again whenever a file changes
  --service FILE   replaces members of assets/service/settings.json by those of the file
  --offscreen      draws no window and plays no sound
  --seconds N      ends after so many seconds of the game
  --picture FILE   saves what is to be seen at the end
  --version        prints the version
  -h, --help       prints this list
)";

struct Options {
    std::string scene;
    std::string shown;
    std::string picture;
    std::string serviceSettings;
    std::optional<float> seconds;
    bool isOffscreen = false, isEarlier = false, hasConsole = false;
};

[[noreturn]] void Refuse(const std::string& why) {
    std::cerr << why << "\n" << Usage;
    std::exit(2);
}

Options ReadOptions(int count, char** arguments) {
    Options options;
    for (int i = 1; i < count; ++i) {
        const std::string option = arguments[i];
        auto value = [&]() -> std::string {
            if (++i >= count) Refuse(option + " needs a value.");
            return arguments[i];
        };
        if (option == "--offscreen") {
            options.isOffscreen = true;
        } else if (option == "--earlier") {
            options.isEarlier = true;
        } else if (option == "--console") {
            options.hasConsole = true;
        } else if (option == "--scene") {
            options.scene = value();
        } else if (option == "--show") {
            options.shown = value();
        } else if (option == "--service") {
            options.serviceSettings = value();
        } else if (option == "--picture") {
            options.picture = value();
        } else if (option == "--seconds") {
            const std::string text = value();
            char* end = nullptr;
            options.seconds = std::strtof(text.c_str(), &end);
            if (text.empty() || *end || !(*options.seconds > 0))
                Refuse("--seconds needs a number above 0, not \"" + text + "\".");
        } else if (option == "--version") {
            std::cout << "Zorvan " << ZORVAN_VERSION << "\n";
            std::exit(0);
        } else if (option == "--help" || option == "-h") {
            std::cout << Usage;
            std::exit(0);
        } else {
            Refuse("There is no option " + option + ".");
        }
    }
    // The live game cannot run the scenes of the earlier one. The names of these all begin like this.
    if (options.scene.starts_with("earlier_")) options.isEarlier = true;
    if (options.scene.empty()) options.scene = options.isEarlier ? Game::Earlier::EarlierLayer::FirstScene : "cover";
    return options;
}

/// Throws if the scene or the template on the command line does not exist.
void CheckFirstFile(const Options& options) {
    const std::string file = options.shown.empty() ? "scenes/" + options.scene + ".json" : options.shown;
    if (!Assets::Exists(file)) throw std::runtime_error("there is no " + file + " in " + Folders::GetAssets());
}

/// Disables all chunks and branches of a template that is shown by itself. It was not spawned, so its leaves are not
/// constructed and cannot be updated.
void HoldStill(Node& shown) {
    for (Game::ObjectBase* part : shown.GetAllBelow<Game::ObjectBase>()) part->SetEnabled(false);
}

/// Runs the game for the given number of seconds, without waiting between frames. Each frame advances the game by at
/// least 1/60 s. If frames take longer to draw, the game follows the real time.
void Play(float seconds, const std::function<void()>& beforeEachFrame) {
    using Clock = std::chrono::steady_clock;
    constexpr float ShortestFrame = 1.0f / 60;
    Clock::time_point last = Clock::now();
    for (float left = seconds; left > 0 && !Scenes::IsQuitting();) {
        const Clock::time_point now = Clock::now();
        const float passed = std::chrono::duration<float>(now - last).count();
        last = now;
        const float length = std::clamp(passed, ShortestFrame, Host::LongestFrame);
        beforeEachFrame();
        Host::Step(length);
        left -= length;
    }
}

bool isStarting = false; ///< True while the host opens the window.

/// Runs when the program ends. Without a graphics driver the window system's library ends it while the window opens,
/// and no exception tells of that.
void TellIfStarting() {
    if (isStarting) ShowMessageBox("Zorvan cannot open a window. Is a driver for the graphics card installed?");
}

} // namespace

int main(int count, char** arguments) {
    SecureStandardStreams();
    // Flushes stdout after each line. So a log file has the right order, and contains the last lines after a crash.
    std::setvbuf(stdout, nullptr, _IOLBF, BUFSIZ);

    Options options = ReadOptions(count, arguments);
    if (!options.isOffscreen && !Window::HasDisplay()) {
        std::cout << "There is no display here. The game runs unseen and saves a picture at its end.\n";
        options.isOffscreen = true;
        if (options.picture.empty()) {
            std::error_code error; // ignored, because an error is logged when the picture is saved
            std::filesystem::create_directories(Folders::GetPersistent(), error);
            options.picture = Folders::GetPersistent() + "/zorvan.png";
        }
        if (!options.seconds) options.seconds = 10.0f;
    }
    if (!options.isOffscreen && !options.seconds) AllowMessageBoxes();

    std::optional<FolderLock> dataLock;
    if (options.shown.empty() && dataLock.emplace(Folders::GetPersistent()).IsTakenByAnother()) {
        const std::string message = "Zorvan is already running. Close it before you start it again.";
        std::cerr << message << "\n";
        ShowMessageBox(message);
        return 1;
    }

    std::optional<std::string> failure;
    try {
        if (!options.serviceSettings.empty()) ServiceSettings::LoadOverrides(options.serviceSettings);
        std::atexit(&TellIfStarting);
        isStarting = true;
        Host::Start({.isOffscreen = options.isOffscreen, .runsInBackground = !options.shown.empty()});
        isStarting = false;
        CheckFirstFile(options);
        if (!options.serviceSettings.empty()) ServiceSettings::CheckOverrides(options.serviceSettings);
        Analytics::SetOutput(&Game::TelemetrixClientLeaf::Post);
        if (ServiceSettings::HasEndpoint()) Game::QuorliCentral::Install(std::make_shared<Online::OnlineService>());
        if (options.isEarlier) Game::Earlier::EarlierLayer::Install();
        if (options.hasConsole) Game::Console::DebugWindow::Install();
        StartUp::Run(StartUp::Moment::BeforeFirstScene);
        std::optional<Showcase> showcase;
        if (options.shown.empty())
            Scenes::LoadNow(options.scene);
        else
            showcase.emplace(options.shown, &HoldStill);
        if (options.shown.empty() && !Scenes::GetActive().GetFirstRoot())
            throw std::runtime_error("scenes/" + options.scene + ".json holds nothing that can be shown");
        StartUp::Run(StartUp::Moment::AfterFirstScene);
        const auto watch = [&] {
            if (showcase) showcase->Watch();
        };
        if (options.seconds)
            Play(*options.seconds, watch);
        else
            Host::Run(watch);
        if (!options.picture.empty()) {
            FrameLoop::Step(0); // draws the last frame again, because the display has already taken it
            Window::SavePicture(options.picture);
            std::cout << "Picture: " << options.picture << "\n";
        }
    } catch (const std::exception& error) {
        isStarting = false;
        Log::Error(error.what());
        failure = error.what();
    }
    Host::Stop();               // also after an error, because this saves the preferences
    Game::SaveThread::Finish(); // before dataLock releases the folder
    if (!failure) return 0;
    dataLock.reset(); // so that the game can be started again while the message is open
    ShowMessageBox("Zorvan has ended because of an error:\n" + *failure);
    return 1;
}

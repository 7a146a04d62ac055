// Prints how many seconds the game needs from the start of its process to the first drawn frame, of the cover, of
// the practice ground and of the earlier game's cover. The game itself is started, draws one frame and ends; its end is
// counted too. Limit: 1.

#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <stdexcept>
#include <string>
#include <vector>

#include <sys/wait.h>
#include <unistd.h>

#include "Stopwatch.h"

namespace {

void Start(const std::vector<const char*>& choice) {
    const std::string game = std::filesystem::read_symlink("/proc/self/exe").parent_path().parent_path() / "zorvan";
    std::vector<const char*> arguments = {game.c_str(), "--offscreen", "--seconds", "0.01"};
    arguments.insert(arguments.end(), choice.begin(), choice.end());
    arguments.push_back(nullptr);
    const pid_t process = fork();
    if (process == 0) {
        if (std::freopen("/dev/null", "w", stdout)) execv(game.c_str(), const_cast<char**>(arguments.data()));
        _exit(1);
    }
    if (int state = 0; process < 0 || waitpid(process, &state, 0) != process || state != 0)
        throw std::runtime_error(game + " has not run to its end");
}

double MeasureStart(const std::vector<const char*>& choice) {
    Start(choice); // warms the disk
    std::vector<double> times(9);
    for (double& time : times) time = Zorvan::Measure([&] { Start(choice); });
    return Zorvan::Median(times);
}

} // namespace

int main() {
    const auto saves = std::filesystem::temp_directory_path() / ("zorvan-start-" + std::to_string(getpid()));
    setenv("XDG_DATA_HOME", saves.c_str(), true);
    int result = 0;
    try {
        const double cover = MeasureStart({}), practice = MeasureStart({"--scene", "practice"});
        const double earlier = MeasureStart({"--earlier"});
        std::printf("start_up seconds cover %.2f practice %.2f earlier %.2f\n", cover, practice, earlier);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "start_up: %s\n", error.what());
        result = 1;
    }
    std::filesystem::remove_all(saves);
    return result;
}

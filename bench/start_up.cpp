// Prints how many seconds the game needs from the start of its process to the first drawn frame, of the cover and of
// the practice ground. The game itself is started, draws one frame and ends; its end is counted too. Limit: 1.

#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <stdexcept>
#include <string>

#include <sys/wait.h>
#include <unistd.h>

#include "Stopwatch.h"

namespace {

void Start(const char* scene) {
    const std::string game = std::filesystem::read_symlink("/proc/self/exe").parent_path().parent_path() / "zorvan";
    const char* arguments[] = {game.c_str(), "--offscreen", "--scene", scene, "--seconds", "0.01", nullptr};
    const pid_t process = fork();
    if (process == 0) {
        if (std::freopen("/dev/null", "w", stdout)) execv(game.c_str(), const_cast<char**>(arguments));
        _exit(1);
    }
    if (int state = 0; process < 0 || waitpid(process, &state, 0) != process || state != 0)
        throw std::runtime_error(game + " has not run to its end");
}

double MeasureStart(const char* scene) {
    Start(scene); // warms the disk
    std::vector<double> times(9);
    for (double& time : times) time = Zorvan::Measure([&] { Start(scene); });
    return Zorvan::Median(times);
}

} // namespace

int main() {
    const auto saves = std::filesystem::temp_directory_path() / ("zorvan-start-" + std::to_string(getpid()));
    setenv("XDG_DATA_HOME", saves.c_str(), true);
    int result = 0;
    try {
        const double cover = MeasureStart("cover"), practice = MeasureStart("practice");
        std::printf("start_up seconds cover %.2f practice %.2f\n", cover, practice);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "start_up: %s\n", error.what());
        result = 1;
    }
    std::filesystem::remove_all(saves);
    return result;
}

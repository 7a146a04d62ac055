// Prints how many seconds the game needs from the start of its process to the first drawn frame of the practice ground.
// The game itself is started, draws one frame and ends; its end is counted too. The first start only warms the disk.

#include <cstdio>
#include <filesystem>
#include <string>

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include "Stopwatch.h"

static bool Start(const std::string& game) {
    const char* arguments[] = {game.c_str(), "--offscreen", "--scene", "practice", "--seconds", "0.01", nullptr};
    pid_t process = 0;
    int state = 0;
    return posix_spawn(&process, game.c_str(), nullptr, nullptr, const_cast<char**>(arguments), environ) == 0 &&
           waitpid(process, &state, 0) == process && state == 0;
}

int main() {
    const std::string game = std::filesystem::read_symlink("/proc/self/exe").parent_path().parent_path() / "zorvan";
    std::vector<double> times;
    for (int i = 0; i < 10; ++i) {
        bool isGood = false;
        const double time = Zorvan::Measure([&] { isGood = Start(game); });
        if (!isGood) {
            std::fprintf(stderr, "start_up: %s has not run to its end\n", game.c_str());
            return 1;
        }
        if (i > 0) times.push_back(time);
    }
    std::printf("start_up seconds %.2f\n", Zorvan::Median(times));
    return 0;
}

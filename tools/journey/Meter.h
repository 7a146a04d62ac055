#pragma once

#include <map>
#include <optional>
#include <ostream>
#include <string>
#include <vector>

namespace Zorvan::Game {

/// Takes the time from each frame to the next, so what the player thinks between them counts too. Frames behind the
/// loading bar are added up as the load of a scene. Memory is measured whenever a run has led home.
class Meter {
public:
    /// Must be called after each frame.
    void NoteFrame();
    /// Leaves out what has happened since the last frame, as it is not the game's work.
    void SkipTime() { last = Duration::SinceStart(); }
    /// Returns minutes of the game's own time.
    double GetMinutesPlayed() const { return secondsPlayed / 60; }
    /// Writes lines for the worst frames, and one for each way from one scene to another.
    void TellTimes(std::ostream& out) const;
    void TellMemory(std::ostream& out) const;
    /// Returns whether most runs since the program was last started have left more behind than their loot explains.
    bool IsMemoryGrowing() const;

private:
    /// Milliseconds by the clock, and those of them in which the processor has worked on this thread. The rest went to
    /// the disk or to other programs.
    struct Duration {
        double clock = 0, work = 0;
        static Duration SinceStart();
    };
    struct Frame {
        Duration duration;
        std::string place;
    };
    struct Way {
        Duration first, slowestLater;
        int count = 0;
    };

    Duration last = Duration::SinceStart(), load;
    double secondsPlayed = 0;
    long frames = 0;
    /// The frames that took the longest by the clock, and those that took the most work. The worst comes first.
    std::vector<Frame> slowest, busiest;
    /// The scene that was last to be seen.
    std::string scene;
    std::map<std::string, Way> ways;
    std::vector<double> bytesAfterRuns;

    /// Returns the median, as some runs are the first to read a room or a font, which stays; null after too few runs.
    std::optional<double> FindUsualGrowth() const;
    static void Rank(std::vector<Frame>& worst, Duration frame, double Duration::*measure);
    void NoteLoad(const std::string& name);
};

} // namespace Zorvan::Game

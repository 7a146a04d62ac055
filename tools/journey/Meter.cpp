#include "journey/Meter.h"

#include <algorithm>
#include <cmath>
#include <ctime>

#include "engine/core/Memory.h"
#include "engine/core/Text.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "journey/Journey.h"

namespace Zorvan::Game {

namespace {

constexpr std::size_t WorstFramesKept = 4, FewestRunsJudged = 15;
constexpr double AllowedBytesPerRun = 50e3;

double ReadMilliseconds(clockid_t clock) {
    timespec time{};
    clock_gettime(clock, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

} // namespace

Meter::Duration Meter::Duration::SinceStart() {
    return {ReadMilliseconds(CLOCK_MONOTONIC), ReadMilliseconds(CLOCK_THREAD_CPUTIME_ID)};
}

void Meter::NoteFrame() {
    const Duration before = std::exchange(last, Duration::SinceStart());
    const Duration frame{last.clock - before.clock, last.work - before.work};
    secondsPlayed += Traveller::FrameLength;
    const std::string& active = Scenes::GetActive().GetName();
    if (Journey::IsLoadingShown()) {
        if (active == "cover") {
            scene = active;
            bytesAfterRuns.clear();
        }
        load = {load.clock + frame.clock, load.work + frame.work};
        return;
    }
    if (load.clock > 0) NoteLoad(scene + " to " + active);
    scene = active;
    ++frames;
    Rank(slowest, frame, &Duration::clock);
    Rank(busiest, frame, &Duration::work);
}

void Meter::Rank(std::vector<Frame>& worst, Duration frame, double Duration::*measure) {
    if (worst.size() == WorstFramesKept) {
        if (frame.*measure <= worst.back().duration.*measure) return;
        worst.pop_back();
    }
    worst.push_back({frame, Concat("frame ", Time::GetFrame(), ", ", Journey::TellPlace())});
    std::ranges::sort(worst, std::greater(), [&](const Frame& each) { return each.duration.*measure; });
}

void Meter::NoteLoad(const std::string& name) {
    Way& way = ways[name];
    Duration& kept = way.count++ == 0 ? way.first : way.slowestLater;
    if (load.clock > kept.clock) kept = load;
    load = {};
    if (name == "dungeon to home") bytesAfterRuns.push_back(static_cast<double>(Memory::GetUsed()));
}

void Meter::TellTimes(std::ostream& out) const {
    const auto tell = [](Duration duration) {
        return Concat(std::lround(duration.clock), " ms (", std::lround(duration.work), " of work)");
    };
    out << "of " << frames << " frames the slowest\n";
    for (const Frame& frame : slowest) out << "  " << tell(frame.duration) << ": " << frame.place << "\n";
    out << "and the busiest\n";
    for (const Frame& frame : busiest) out << "  " << tell(frame.duration) << ": " << frame.place << "\n";
    for (const auto& [name, way] : ways) {
        out << "load from " << name << " " << tell(way.first);
        if (way.count > 1) out << ", the slowest of " << way.count - 1 << " more " << tell(way.slowestLater);
        out << "\n";
    }
}

std::optional<double> Meter::FindUsualGrowth() const {
    if (bytesAfterRuns.size() < FewestRunsJudged) return std::nullopt;
    std::vector<double> steps;
    for (std::size_t i = 1; i < bytesAfterRuns.size(); ++i) steps.push_back(bytesAfterRuns[i] - bytesAfterRuns[i - 1]);
    std::ranges::sort(steps);
    return steps[steps.size() / 2];
}

bool Meter::IsMemoryGrowing() const { return FindUsualGrowth().value_or(0) > AllowedBytesPerRun; }

void Meter::TellMemory(std::ostream& out) const {
    out << "MB in use after each run:";
    for (const double bytes : bytesAfterRuns) out << " " << FormatNumber(bytes / 1e6, "F2");
    if (const std::optional<double> growth = FindUsualGrowth())
        out << "; the usual run adds " << std::lround(*growth / 1e3) << " kB" << std::endl;
    else
        out << "; too few runs to tell whether it grows" << std::endl;
}

} // namespace Zorvan::Game

/*
 * Keeps the results of runs and sums them up as Markdown tables. Add stores the runs in the order
 * they come in, and the member functions that read them walk the whole list afresh, sorting
 * figures into samples and tallies. Rows for levels and fights sit in ordered maps, so they come
 * out in the order of their keys. TellYield also compares neighbours in the list, so there the
 * order of adding matters. TellCards uses no stored runs, only the trials it is handed.
 */
#include "journey/Report.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <set>

#include "engine/core/Text.h"

namespace Zorvan::Game {

namespace {

/// Figures of one kind. All that is said of none is a dash.
class Sample {
public:
    void Add(double value) { values.push_back(value); }
    std::size_t GetCount() const { return values.size(); }

    // The division is reached only when there are values, so an empty sample gives a dash and not
    // a division by zero.
    std::string TellMean(const char* format = "{0:F0}") const {
        double sum = 0;
        for (const double value : values) sum += value;
        return values.empty() ? "-" : Format(format, sum / static_cast<double>(values.size()));
    }
    /// Returns the mean with the least and the greatest.
    std::string TellSpread(const char* format = "{0:F0}") const {
        // Must come before minmax, which is undefined for an empty range.
        if (values.empty()) return "-";
        const auto [least, greatest] = std::ranges::minmax(values);
        return Concat(TellMean(format), " (", Format(format, least), " to ", Format(format, greatest), ")");
    }

private:
    std::vector<double> values;
};

using Tally = std::map<std::string, int>;

/// Lists the names with their counts, the most frequent first.
std::string TellTally(const Tally& tally) {
    std::vector<std::pair<std::string, int>> counts(tally.begin(), tally.end());
    // The vector comes out of the map in order of names, and a stable sort keeps that order among
    // equal counts: Ant 2, Bat 2, Cat 5 becomes "Cat 5, Ant 2, Bat 2".
    std::ranges::stable_sort(counts, std::greater(), [](const auto& count) { return count.second; });
    std::string text;
    for (const auto& [name, count] : counts) text += Concat(text.empty() ? "" : ", ", name, " ", count);
    return text.empty() ? "-" : text;
}

// Each cell brings its own left bar, and the last bar closes the row: "a" and 3 give "| a | 3 |".
// It needs at least one cell, as a fold over + has no value for none.
template<class... Cells> std::string TellRow(const Cells&... cells) { return (Concat("| ", cells, " ") + ...) + "|\n"; }

template<class... Titles> std::string TellHead(const Titles&... titles) {
    std::string rule;
    // One piece for each title, as Markdown needs a rule as wide as the head: two titles give
    // "|---|---|".
    for (std::size_t i = 0; i < sizeof...(titles); ++i) rule += "|---";
    return TellRow(titles...) + rule + "|\n";
}

/// Returns how many out of a hundred of a run's cards the run before had too.
double CountSameCards(const RunResult& run, const RunResult& before) {
    // The set counts a card once however often it was taken. With a, a, b now and b, c before, one
    // of two cards is the same, which gives 50.
    const std::set<std::string> cards(run.cards.begin(), run.cards.end());
    const auto same = std::ranges::count_if(
        cards, [&](const std::string& card) { return std::ranges::count(before.cards, card) > 0; });
    // At least 1, so that a run without cards gives 0 instead of dividing by zero.
    return 100.0 * static_cast<double>(same) / static_cast<double>(std::max<std::size_t>(cards.size(), 1));
}

/// Returns how many out of a hundred of a run's fights were in the room that the run before had at that place.
double CountSameRooms(const RunResult& run, const RunResult& before) {
    // Compares place by place as far as the shorter run goes. Of runs with 3 and 5 fights only the
    // first 3 places count, and 2 equal rooms among them give about 67.
    const std::size_t count = std::min(run.fights.size(), before.fights.size());
    double same = 0;
    for (std::size_t i = 0; i < count; ++i) same += run.fights[i].room == before.fights[i].room;
    return 100 * same / static_cast<double>(std::max<std::size_t>(count, 1));
}

} // namespace

void Report::Add(Level level, int step, RunResult run) { runs.push_back({std::move(run), level, step}); }

std::string Report::TellLevels() const {
    struct Row {
        Sample steps, fights, minutes, bossSeconds, hurt;
        Tally killers;
    };
    std::map<Level, Row> rows;
    for (const Entry& run : runs) {
        Row& row = rows[run.level];
        row.steps.Add(run.step);
        row.fights.Add(static_cast<double>(run.fights.size()));
        row.hurt.Add(run.GetHealthLost() * 100);
        // Only wins add their minutes, so the number of values in this sample is also the number
        // of wins, which the table shows under "Won".
        if (run.isWon)
            row.minutes.Add(run.minutes);
        else
            ++row.killers[run.killedBy];
        // The last fight of a lost run is left out, because its seconds tell when the hero fell
        // and not how long the boss lasted. The loop goes by reference, so comparing addresses
        // finds that fight.
        for (const FightResult& fight : run.fights)
            if (fight.isBoss && (run.isWon || &fight != &run.fights.back())) row.bossSeconds.Add(fight.seconds);
    }
    std::string table = TellHead("Level", "Won", "Step", "Fights", "Minutes", "Boss s", "Hurt %", "Killed by");
    for (const auto& [level, row] : rows)
        table += TellRow(level.GetName(), Concat(row.minutes.GetCount(), " of ", row.steps.GetCount()),
                         row.steps.TellMean(), row.fights.TellMean("{0:F1}"), row.minutes.TellSpread("{0:F1}"),
                         row.bossSeconds.TellMean(), row.hurt.TellMean(), TellTally(row.killers));
    return table;
}

std::string Report::TellFights() const {
    struct Row {
        Sample seconds, hurt, stones;
        Tally killers;
    };
    std::map<std::string, Row> rows;
    for (const Entry& run : runs) {
        for (const FightResult& fight : run.fights) {
            // A boss gets a row of its own: "1-3 boss" stands apart from "1-3".
            Row& row = rows[fight.arena + (fight.isBoss ? " boss" : "")];
            row.seconds.Add(fight.seconds);
            row.hurt.Add(fight.healthLost * 100);
            row.stones.Add(fight.stones);
            // A lost run ended in its last fight, so the killer is charged to that row alone.
            if (!run.isWon && &fight == &run.fights.back()) ++row.killers[run.killedBy];
        }
    }
    std::string table = TellHead("Fight", "Fought", "Seconds", "Hurt %", "Stones", "Killed by");
    for (const auto& [arena, row] : rows)
        table += TellRow(arena, row.seconds.GetCount(), row.seconds.TellMean(), row.hurt.TellMean(),
                         row.stones.TellMean(), TellTally(row.killers));
    return table;
}

std::string Report::TellYield() const {
    std::string text = TellHead("Brought home", "Runs", "Experience", "Fate", "Equipment");
    for (const bool isWon : {true, false}) {
        Sample experience, fate, equipment;
        for (const Entry& run : runs) {
            if (run.isWon != isWon) continue;
            experience.Add(run.experience);
            fate.Add(run.fate);
            equipment.Add(run.equipment);
        }
        text += TellRow(isWon ? "won" : "lost", fate.GetCount(), experience.TellSpread(), fate.TellSpread(),
                        equipment.TellMean("{0:F1}"));
    }
    Sample cards, rooms;
    // Starts at 1, as the first run has none before it. Neighbours are compared whatever their
    // levels; with fewer than two runs both means are dashes.
    for (std::size_t i = 1; i < runs.size(); ++i) {
        cards.Add(CountSameCards(runs[i], runs[i - 1]));
        rooms.Add(CountSameRooms(runs[i], runs[i - 1]));
    }
    return Concat(text, "\nAs in the run before: ", cards.TellMean(), "% of the cards, ", rooms.TellMean(),
                  "% of the rooms.\n");
}

std::string Report::TellCards(const CardTrial& plain, const std::map<std::string, CardTrial>& trials) {
    const auto compareDamage = [](const FightResult& with, const FightResult& without) {
        // Compares damage per second, so fights of different length can be set side by side: 300
        // in 10 seconds against 200 in 10 seconds gives 150, and 100 means no difference. Both
        // times and the plain damage must be above zero, as they are divided by.
        return std::lround(100 * (with.damageDealt / with.seconds) / (without.damageDealt / without.seconds));
    };
    // Sorted by the sum of both figures, greatest first: 150 and 90 make 240 and go before 120 and
    // 110 with 230. A multimap, so that cards with equal sums all keep their rows.
    std::multimap<long, std::string, std::greater<>> rows;
    for (const auto& [card, trial] : trials) {
        const long boss = compareDamage(trial.boss, plain.boss), crowd = compareDamage(trial.crowd, plain.crowd);
        rows.emplace(boss + crowd, TellRow(card, boss, crowd));
    }
    std::string table = TellHead("Card", "On a boss %", "On a crowd %");
    for (const auto& [sum, row] : rows) table += row;
    return table;
}

} // namespace Zorvan::Game

#pragma once

#include <functional>
#include <string>

#include "journey/Options.h"
#include "journey/Report.h"

namespace Zorvan::Game {

class Journey;

/// Many runs, by which the game's numbers are judged. Each way of playing them begins and ends at home, and throws
/// std::out_of_range for a hero, a step or a level that the game does not have.
class Series {
public:
    /// Each run is told of in a line.
    Series(Journey& journey, const JourneyOptions& options, std::function<void(const std::string&)> tell)
        : journey(journey), options(options), tell(std::move(tell)) {}

    /// Plays each level with the same seeds, and with a hero who does not grow.
    void PlayLevels();
    /// Plays each level until it is won, with a hero who grows by what the runs bring home. Returns false when it has
    /// lost one level so often that it gives up.
    bool PlayCareer();
    /// Returns a table of what each wand and rune does, alone, in a fight against a boss and in one against a crowd.
    /// For this it rearranges the tables of stages and cards.
    std::string TryCards();
    const Report& GetReport() const { return report; }

    /// Returns all that the dungeon's door offers, from the easiest on.
    static std::vector<Level> ListLevels();

private:
    Journey& journey;
    const JourneyOptions options;
    const std::function<void(const std::string&)> tell;
    Report report;
    int careerRuns = 0;

    std::vector<Level> ListLevels(std::optional<Level> last) const;
    void PrepareHero() const;
    /// Enters a level. Runs of one number have the same stages, chests and cards, as long as the player chooses alike.
    void Enter(Level level, int number);
    bool PlayRun(Level level, int number);
    /// Sums up the first fights of the runs, for a hero who has this card and no other; no name gives none.
    FightResult PlayFirstFights(const std::string& card);
};

} // namespace Zorvan::Game

/*
 * Plays the practice scene for a minute with random but seeded input, and then once more, to see
 * whether both runs end up the same. PlayOneMinute opens the driver, lets a Player work the
 * controls, notes the fighters every five seconds, and closes the driver again before it reads the
 * log. The second run happens in the same process, so anything the first leaves behind that
 * changes the play also fails the comparison.
 */
#include <random>
#include <sstream>

#include <gtest/gtest.h>

#include "LogCapture.h"
#include "engine/content/Assets.h"
#include "engine/core/Random.h"
#include "engine/core/Text.h"
#include "engine/host/Driver.h"
#include "engine/scene/Scenes.h"
#include "game/practice/Fighter.h"
#include "tree/ammo/Ammo.h"

namespace Zorvan::Game {

namespace {

/// What a minute of play has come to.
struct Outcome {
    std::string state, errors;
    // Fighters found down at the samples, so one that is down at two of them counts twice.
    int falls = 0, flying = 0;
};

/// Walks, aims and casts by chance, but the same way for the same seed.
class Player {
public:
    explicit Player(int seed) : dice(seed) {}

    void Play(float seconds, int frameRate) {
        // Input changes every quarter of a second, so five seconds make 20 turns of eight rolls
        // each, at every frame rate.
        constexpr float Span = 0.25f;
        for (float time = 0; time < seconds; time += Span) {
            Driver::MoveStick(Vec2(Roll(3) - 1, Roll(3) - 1));
            Driver::PointAt(Vec2(Roll(17) - 8, Roll(9) - 4));
            for (const char* button : {"Fire0", "Fire1", "Fire2", "Fire3"})
                Roll(2) ? Driver::Hold(button) : Driver::Release(button);
            Driver::Play(Span, frameRate);
        }
        // Nothing stays held, so the last six seconds of PlayOneMinute pass without new input.
        Driver::MoveStick(Vec2(0));
        for (const char* button : {"Fire0", "Fire1", "Fire2", "Fire3"}) Driver::Release(button);
    }

private:
    std::minstd_rand dice;
    /// The game's own random numbers are left alone.
    int Roll(int sides) { return static_cast<int>(dice() % static_cast<unsigned>(sides)); }
};

Outcome PlayOneMinute(int frameRate) {
    LogCapture log;
    Assets::AddFolder(ZORVAN_ASSETS);
    Driver::Open();
    // Seeded before the scene loads, so that random numbers drawn while loading repeat as well.
    Random::Seed(11);
    Driver::Load("practice");

    Outcome outcome;
    Player player(5);
    std::ostringstream state;
    for (int part = 0; part < 12; ++part) {
        player.Play(5, frameRate);
        for (FighterBranch* fighter : Scenes::FindAll<FighterBranch>()) {
            const Vec3 place = fighter->GetNode().GetPosition();
            outcome.falls += !fighter->GetLeaf()->IsAlive();
            state << place.x << ' ' << place.y << ' ' << fighter->GetLeaf()->GetHealth().GetValue() << '\n';
        }
    }
    Driver::Play(6, frameRate); // the longest spell ends
    for (const AmmoAbility* ammo : Scenes::FindAll<AmmoAbility>()) outcome.flying += IsLive(ammo);
    outcome.state = state.str();
    Driver::Close();

    for (const std::string& line : Split(log.GetErrors(), '\n'))
        if (!line.empty() && line.find("there is no such file") == std::string::npos) outcome.errors += line + "\n";
    return outcome;
}

} // namespace

class PracticeTest : public testing::TestWithParam<int> {};

TEST_P(PracticeTest, AMinuteOfFightingLeavesNothingBehindAndCanBeRepeated) {
    const Outcome first = PlayOneMinute(GetParam());
    EXPECT_EQ(first.errors, "");
    EXPECT_EQ(first.flying, 0);
    EXPECT_GT(first.falls, 0) << "nobody was ever beaten";
    EXPECT_EQ(PlayOneMinute(GetParam()).state, first.state);
}

INSTANTIATE_TEST_SUITE_P(AtBothFrameRates, PracticeTest, testing::Values(30, 144));

} // namespace Zorvan::Game

/*
 * Plays whole games on the practice ground with made-up input and checks what can be seen from
 * outside: hits, positions, error texts, save files and ammo that is still out of its pool. Rules
 * are written as JSON text and handed to Enter, so a case is mostly a string that ends up inside a
 * scene file. After that a test drives buttons and time through Driver, and the hits gather in the
 * list that the base class fills. The tests that look for leftover ammo first stop whatever could
 * fire again, then let time pass, and only then search.
 */
#include <filesystem>
#include <random>
#include <sstream>

#include <gmock/gmock.h>

#include "PracticeGround.h"
#include "game/roles/heroes/HeroTable.h"

namespace Zorvan::Game {

namespace {

constexpr std::array Buttons = {"Fire0", "Fire1", "Fire2", "Fire3"};

/// Plays at random: it walks, aims and fires. The same seed repeats the same game.
class RandomPlayer {
public:
    explicit RandomPlayer(int seed) : dice(seed) {}

    // Time moves in spans of a quarter second, which a float holds exactly, so one second is
    // exactly four spans. The input is rolled once for each span and stays as it is until the
    // next.
    void Play(float seconds, int frameRate) {
        constexpr float span = 0.25f;
        for (float time = 0; time < seconds; time += span) {
            // Each roll gives -1, 0 or 1, so the hero walks in one of eight directions or stands.
            // The braces evaluate the two rolls from left to right, which keeps the sequence the
            // same with every compiler.
            Driver::MoveStick(Vec2{Roll(3) - 1, Roll(3) - 1});
            Driver::PointAt(Vec2{Roll(17) - 8, Roll(9) - 4});
            for (const char* button : Buttons)
                if (Roll(2))
                    Driver::Hold(button);
                else
                    Driver::Release(button);
            Driver::Play(span, frameRate);
            // Health is added after each span, so that the damage of a whole minute does not add
            // up and end the game early.
            HeroBranch::Get()->GetHeroState()->AddHealthFraction(1);
        }
        // Lets go of everything, so that no input lasts into the time a caller plays afterwards.
        Driver::MoveStick(Vec2(0));
        for (const char* button : Buttons) Driver::Release(button);
    }

private:
    // The standard fixes the numbers of this generator, and Roll takes a plain remainder, because
    // the standard distributions may differ between libraries.
    std::minstd_rand dice;
    /// Returns a random number that does not come from the game's own sequence.
    int Roll(int sides) { return static_cast<int>(dice() % static_cast<unsigned>(sides)); }
};

class PracticeTest : public PracticeGround {
protected:
    // Gives one line for each file, with its path and the time of its last write. A file that is
    // added, removed or written again with the same content therefore changes the result.
    std::string ListSaves() const {
        std::string files;
        for (const auto& entry : std::filesystem::recursive_directory_iterator(saves.GetPath()))
            if (entry.is_regular_file())
                files += Concat(entry.path().string(), " ", entry.last_write_time().time_since_epoch().count(), "\n");
        return files;
    }
};

// The parameter is the frame rate. Two games are compared at the same rate, never across rates.
class MinuteTest : public PracticeTest, public testing::WithParamInterface<int> {
protected:
    /// Returns the place and the health of everybody, after each second.
    std::string PlayOneMinute() {
        const int frameRate = GetParam();
        Restart();
        // Set before the scene loads. This seed and that of the player are the same in both games,
        // or their stories could not match.
        nextSeed = 11;
        Driver::Load("practice");
        hero = WaitForDungeon();
        RandomPlayer player(5);
        std::ostringstream story;
        bool hasAnyFallen = false;
        for (int part = 0; part < 60; ++part) {
            player.Play(1, frameRate);
            // Fewer than seven pawns at the end of any second counts as a fall. The check below
            // rejects a minute in which nobody fell, since it would show little about cleaning up.
            hasAnyFallen |= EnemyDirectorLeaf::Get()->GetEnemyPawns().size() < 7;
            for (const EnemyPawnChunk* enemy : EnemyDirectorLeaf::Get()->GetEnemyPawns()) {
                const Vec3 place = enemy->GetNode().GetPosition();
                // The stream writes six significant digits, so a smaller difference between two
                // games goes unnoticed.
                story << place.x << ' ' << place.y << ' ' << enemy->GetEnemy()->GetEnemyState()->GetHealth() << '\n';
            }
        }
        EXPECT_TRUE(hasAnyFallen);

        PracticeModeBranch::Get()->SetEnabled(false); // the dead enemies stay away
        EnemyDirectorLeaf::Get()->Stopped(nullptr);
        Driver::Play(6, frameRate); // even the longest spell has ended then
        for (const AmmoBranch* ammo : FindLive<AmmoBranch>()) ADD_FAILURE() << ammo->GetNode().GetPath() << " is left";
        return story.str();
    }
};

/// Each parameter is a set of rules for the practice ground.
class BrokenPracticeTest : public PracticeGround, public testing::WithParamInterface<const char*> {};

/// A hero and the wand to try. The wand belongs to a button or to a card; a card fires with a button or by itself.
struct WandCase {
    // A field without a value is an empty string and not null, because the test reads the first
    // character of each but the hero.
    const char *hero, *card, *button;
    /// The names of what must hit. Empty for a wand that only dashes.
    const char* ammo;
};
class EveryWandTest : public PracticeGround, public testing::WithParamInterface<WandCase> {};

} // namespace

TEST_P(MinuteTest, AMinuteOfFightingLeavesNothingBehindAndCanBeRepeated) {
    const std::string first = PlayOneMinute();
    EXPECT_TRUE(PlayOneMinute() == first);
}
INSTANTIATE_TEST_SUITE_P(AtEveryFrameRate, MinuteTest, testing::Values(30, 60, 144));

// The listing is taken after a restart both times, so writes made up to that point count as well.
// An empty first listing ends the test, as it would equal another empty one and prove nothing.
TEST_F(PracticeTest, ADeathInPracticeLeavesTheSavedRunAloneAndPracticeBeginsAnew) {
    ReachDungeon();
    Restart();
    const std::string before = ListSaves();
    ASSERT_NE(before, "");
    Enter();
    // The wait below asks this pointer whether the old hero is gone, which the plain pointer in
    // the base class cannot tell.
    const Ptr<HeroBranch> fallen = hero;
    hero->Finish(nullptr);
    Driver::Play(4, 30);
    PracticeModeBranch::Get()->Quit();
    PlayUntil("the next practice", [&] { return !fallen; });
    EXPECT_TRUE(WaitForDungeon()->IsAlive());
    Restart();
    EXPECT_EQ(ListSaves(), before);
}

// Of the two heroes in the table, the first names a source that does not exist, so only the warden
// remains.
TEST_F(PracticeTest, AHeroWithoutItsSourceLeavesTheTable) {
    StartGame();
    content.Write("hero.json", R"({"from": "heroes/hero.json", "HeroPawnChunk": {"heroSource": "missing.json"}})");
    content.Write("table.json", R"({"type": "HeroTable", "heroes": ["hero.json", "heroes/warden/hero.json"],
        "passiveItemClass": "cards/passive.json", "defaultStatisticAsset": "heroes/defaults.json"})");
    auto* table = Assets::Load<HeroTableAsset>("table.json");
    table->LoadData();
    EXPECT_THAT(TakeErrors(), testing::HasSubstr("missing.json"));
    EXPECT_EQ(table->_heroes.size(), 1u);
}

TEST_P(BrokenPracticeTest, AMissingFileIsNamedAndThePracticeGoesOnWithoutIt) {
    content.Write("no_class.json", R"({"type": "EnemyGrade", "enemyClass": "missing.json",
                                       "gradeSources": ["enemies/dummy/source.json"]})");
    content.Write("no_source.json", R"({"type": "EnemyGrade", "enemyClass": "bare.json"})");
    content.Write("bare.json", R"({"from": "enemies/beast.json", "EnemyPawnChunk": {"enemySource": "missing.json"}})");
    content.Write("no_base.json", R"({"type": "EnemyGrade", "enemyClass": "orphan.json",
                                      "gradeSources": ["enemies/dummy/source.json"]})");
    content.Write("orphan.json", R"({"from": "missing.json", "EnemyPawnChunk": {}})");
    content.Write("hero.json", R"({"from": "heroes/hero.json", "HeroPawnChunk": {"heroSource": "missing.json"}})");
    // The parameter is pasted behind the comma, so it must be at least one complete JSON field
    // without a comma at its end.
    Enter(std::string(R"("rest": 0.1, )") + GetParam());
    Driver::Play(0.2f, 30);
    EXPECT_THAT(TakeErrors(), testing::HasSubstr("missing.json"));
    // New enemies must still arrive after the error, which shows that the practice has not
    // stopped.
    SetUpDummies({{2, 0}});
    EXPECT_TRUE(hero->IsAlive());
}
// The missing file is named directly or one or more files deeper, as the class, source or base of
// a file that does exist. The error must name the missing file in each case.
INSTANTIATE_TEST_SUITE_P(OfGuestsHeroesAndCards, BrokenPracticeTest,
                         testing::Values(R"("guests": [{"kind": "missing.json"}])",
                                         R"("guests": [{"kind": "no_class.json"}])",
                                         R"("guests": [{"kind": "no_source.json"}])",
                                         R"("guests": [{"kind": "no_base.json"}])", R"("heroClass": "missing.json")",
                                         R"("heroClass": "hero.json")", R"("cards": ["missing.json"])"));

TEST_F(PracticeTest, AllForkedShotsMeetABeastThatIsFarAway) {
    for (const auto& [heroName, shotCount] : {std::pair("pyromancer", 3), std::pair("warden", 4)}) {
        Restart();
        Enter(Concat(R"("heroClass": "heroes/)", heroName,
                     R"(/hero.json", "cards": ["cards/runes/card_split.json", "cards/runes/card_split.json"])"));
        SetUpDummies({{6, 0}});
        // Setting up the dummies plays some frames, and hits from that time must not count.
        hits.clear();
        Driver::Hold("Fire0");
        Driver::Play(0.1f, 30);
        Driver::Release("Fire0");
        Driver::Play(1, 30);
        EXPECT_EQ(std::ranges::count_if(hits, &Hit::isImmediate), shotCount) << heroName;
    }
}

TEST_P(EveryWandTest, ItHurtsAndLeavesNothingBehind) {
    const auto [heroName, card, button, ammoName] = GetParam();
    // The card "hail" gives ["cards/wands/card_hail.json"], and an empty card gives an empty list.
    Enter(Concat(R"("heroClass": "heroes/)", heroName, R"(/hero.json", "cards": [)",
                 *card ? Concat("\"cards/wands/card_", card, ".json\"]") : "]"));
    SetUpDummies({{1.6f, 0}, {3, 0.4f}, {3, -1.5f}});
    hero->GetHeroState()->AddManaFraction(1);
    if (*button) Driver::Hold(button);
    Driver::Play(0.3f, 30);
    if (*button) Driver::Release(button);
    Driver::Play(2.7f, 30);
    // Only the beginning of the name is compared, so names with something added at the end count
    // too. A wand without ammo must instead have moved the hero more than 1 from the origin, where
    // it started.
    if (*ammoName)
        EXPECT_TRUE(
            std::ranges::any_of(hits, [ammo = ammoName](const Hit& hit) { return hit.ammo.starts_with(ammo); }));
    else
        EXPECT_GT(Length(hero->GetNode().GetPosition()), 1);

    // Without this, a card that fires by itself could still have new ammo out when the search
    // begins.
    hero->GetHeroFight()->StopFight(nullptr);
    Driver::Play(12, 30);
    for (const AmmoBranch* ammo : FindLive<AmmoBranch>()) ADD_FAILURE() << ammo->GetNode().GetPath() << " is left";
}

constexpr WandCase Wands[] = {
    {"pyromancer", "", "Fire0", "ember"},
    {"pyromancer", "", "Fire1", "burn"},
    {"pyromancer", "", "Fire2", ""},
    {"pyromancer", "", "Fire3", "star"},
    {"warden", "", "Fire0", "splinter"},
    {"warden", "", "Fire1", "nova"},
    {"warden", "", "Fire2", ""},
    {"warden", "", "Fire3", "blizzard"},
    {"warden", "spark_swarm", "Fire0", "spark"},
    {"warden", "leaping_arc", "Fire0", "arc"},
    {"warden", "shade_lance", "Fire0", "shade"},
    {"warden", "needle_ring", "Fire1", "needle"},
    {"warden", "miasma", "Fire1", "venom"},
    {"warden", "burning_steps", "Fire2", "burn"},
    {"warden", "thunder_step", "Fire2", "thunder"},
    {"warden", "daybreak", "Fire3", "beam"},
    {"warden", "sun_seed", "Fire3", "spark"},
    {"warden", "circling_flames", "", "wisp"},
    {"warden", "storm_lantern", "", "thunder"},
    {"warden", "blade_wheel", "", "blade"},
    {"warden", "wild_geese", "Fire1", "goose"},
    {"warden", "hail", "", "hailstone"},
};
// Makes names such as warden_hail and warden_spark_swarmFire0. They must be unique, so no two rows
// may share hero, card and button.
INSTANTIATE_TEST_SUITE_P(OfCareersAndCards, EveryWandTest, testing::ValuesIn(Wands), [](const auto& info) {
    return Concat(info.param.hero, "_", info.param.card, info.param.button);
});

} // namespace Zorvan::Game

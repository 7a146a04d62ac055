/*
 * Plays the same minute of fighting twice at each of three frame rates and compares the outcomes
 * as text. Fight sets the seeds, runs the battle, notes the result, and then clears the arena and
 * restarts, so that the second run begins like the first.
 */
#include "RolesTest.h"
#include "engine/core/Random.h"
#include "game/shell/DungeonGameState.h"
#include "game/shell/GameConfig.h"
#include "tree/ammo/Ammo.h"

namespace Zorvan::Game {

/// Plays whole fights. The parameter is the number of frames in a second.
class FightTest : public RolesTest, public testing::WithParamInterface<int> {
protected:
    /// Lets the hero walk in circles and shoot, while beasts of all kinds and grades keep coming. Returns what became
    /// of the hero.
    std::string Fight(int frameRate) {
        // Both this and the seed below are set on every call, or the second fight would continue
        // the first one's random numbers.
        nextSeed = 1;
        Begin();
        GameConfigAsset::Get()->debug.hero.autoRevive = true;
        Random::Seed(7);
        hero->GetHeroFight()->StartFight();
        Driver::Hold("Fire0");
        for (int second = 0; second < 60; ++second) {
            const Vec2 heading(std::cos(static_cast<float>(second)), std::sin(static_cast<float>(second)));
            // At most ten beasts at a time. The grade rises every 20 seconds: second 45 gives 45 /
            // 20 = 2.
            if (EnemyDirectorLeaf::Get()->GetEnemyPawns().size() < 10)
                Summon(Beasts[second % Beasts.size()], heading * 3.0f, second / 20);
            Driver::MoveStick(heading);
            Driver::Play(1, frameRate);
        }
        Driver::Release("Fire0");
        Driver::MoveStick(Vec2(0));
        const float dealt = StageDirectorLeaf::Get()->arenaDamageAnalyst;
        EXPECT_GT(dealt, 1000);
        const Vec3 place = hero->GetNode().GetPosition();
        // Has to be noted before the arena is emptied and the game restarted.
        const std::string outcome = Concat(dealt, " ", GetHeroLoss(), " ", place.x, " ", place.y);

        EnemyDirectorLeaf::Get()->Stopped(nullptr);
        Driver::Play(7, 20);
        EXPECT_TRUE(EnemyDirectorLeaf::Get()->GetEnemyPawns().empty());
        for (AmmoAbility* left : Scenes::FindAll<AmmoAbility>())
            ADD_FAILURE() << left->GetNode().GetPath() << " is left";
        DungeonGameStateLeaf::Get()->ClearArchive();
        Restart();
        return outcome;
    }
};

TEST_P(FightTest, AMinuteAgainstAllBeastsLeavesNothingBehindAndRepeatsExactly) {
    const std::string first = Fight(GetParam());
    EXPECT_EQ(Fight(GetParam()), first);
}

INSTANTIATE_TEST_SUITE_P(FrameRates, FightTest, testing::Values(30, 60, 144), testing::PrintToStringParamName());

} // namespace Zorvan::Game

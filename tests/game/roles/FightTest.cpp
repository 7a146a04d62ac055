#include "RolesTest.h"
#include "engine/core/Random.h"
#include "game/shell/DungeonGameState.h"
#include "game/shell/GameConfig.h"
#include "tree/ammo/Ammo.h"

namespace Zorvan::Game {

class FightTest : public RolesTest {
protected:
    /// The hero walks in circles and shoots, while beasts of all kinds and grades keep coming. Gives what became of it.
    std::string Fight(int frameRate) {
        nextSeed = 1;
        Begin();
        GameConfigAsset::Get()->debug.hero.autoRevive = true;
        Random::Seed(7);
        hero->GetHeroFight()->StartFight();
        Driver::Hold("Fire0");
        for (int second = 0; second < 60; ++second) {
            const Vec2 heading(std::cos(static_cast<float>(second)), std::sin(static_cast<float>(second)));
            if (EnemyDirectorLeaf::Get()->GetEnemyPawns().size() < 10)
                Summon(Beasts[second % Beasts.size()], heading * 3.0f, second / 20);
            Driver::MoveStick(heading);
            Driver::Play(1, frameRate);
        }
        Driver::Release("Fire0");
        Driver::MoveStick(Vec2(0));
        const float dealt = StageDirectorLeaf::Get()->GetArenaDamageAnalyst();
        EXPECT_GT(dealt, 1000);
        const Vec3 place = hero->GetNode().GetPosition();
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

TEST_F(FightTest, AMinuteAgainstAllBeastsLeavesNothingBehindAndRepeatsExactly) {
    for (const int frameRate : {30, 144}) {
        SCOPED_TRACE(frameRate);
        const std::string first = Fight(frameRate);
        EXPECT_EQ(Fight(frameRate), first);
    }
}

} // namespace Zorvan::Game

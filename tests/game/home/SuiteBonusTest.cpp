#include "HomeTest.h"
#include "game/stats/Vessel.h"
#include "game/stats/VesselBattle.h"

namespace Zorvan::Game {
namespace {

using SuiteBonusTest = HomeTest;

TEST_F(SuiteBonusTest, ASuiteCountsOnceForEachHeroWhoWearsIt) {
    // What a hero's health gains from suites alone. The pieces themselves may add stamina.
    const auto getBonus = [](std::size_t index) {
        const HeroCultivationLeaf& hero = Hero(index);
        return hero.vesselBattleLeaf->GetHealthMax() / hero.vesselLeaf->GetHealthMaxAttribute()->GetValue();
    };
    constexpr float Two = 1.15f; // pieces of the Snow Gate
    ReachHome();
    for (std::size_t hero : {0, 1})
        for (const ArmorCategoryAsset* category : {ArmorCategoryAsset::GetHead(), ArmorCategoryAsset::GetHand()})
            Wear(Hero(hero), GiveArmor(1, category));
    Hero(0).equipInventoryLeaf->GetArmor(ArmorCategoryAsset::GetHead())->Unload();
    EXPECT_FLOAT_EQ(getBonus(0), 1);
    Wear(Hero(0), GiveArmor(1, ArmorCategoryAsset::GetHead()));
    for (std::size_t hero : {0, 1}) EXPECT_FLOAT_EQ(getBonus(hero), Two) << hero;
    Bags().SaveArchive();
    CultivateStateLeaf::Get()->SaveState();

    EnterDungeon();
    EXPECT_FLOAT_EQ(getBonus(0), Two);
    Restart();
    ReachDungeon();
    EXPECT_FLOAT_EQ(getBonus(0), Two) << "a resumed run";
    QuitDungeon();
    for (std::size_t hero : {0, 1}) EXPECT_FLOAT_EQ(getBonus(hero), Two) << hero;

    LogOut();
    LogIn("novice");
    for (std::size_t hero : {0, 1}) EXPECT_FLOAT_EQ(getBonus(hero), 1) << "another player";
}

} // namespace
} // namespace Zorvan::Game

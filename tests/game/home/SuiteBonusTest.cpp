/*
 * Checks that wearing pieces of one suite raises a hero's health during a run and at no other
 * time, and that the attribute window shows that gain together with stamina. The first test
 * follows two heroes through entering, resuming and quitting a run and a change of player. The
 * second reads the total from the window.
 */
#include "HomeTest.h"
#include "framework/basics/NumberExtention.h"
#include "game/stats/Vessel.h"
#include "game/stats/VesselBattle.h"

namespace Zorvan::Game {
namespace {

using SuiteBonusTest = HomeTest;

TEST_F(SuiteBonusTest, ASuiteCountsOnceAndOnlyDuringARun) {
    // What a hero's health gains from suites alone. The pieces themselves may add stamina.
    const auto getBonus = [](std::size_t index) {
        const HeroCultivationLeaf& hero = Hero(index);
        // Suites raise the battle health but not the attribute below, so the pieces' own stamina
        // cancels out: 115 over 100 gives 1.15, and no bonus gives 1.
        return hero.vesselBattleLeaf->GetHealthMax() / hero.vesselLeaf->GetHealthMaxAttribute()->GetValue();
    };
    constexpr float Two = 1.15f; // pieces of the Snow Gate
    ReachHome();
    for (std::size_t hero : {0, 1})
        for (const ArmorCategoryAsset* category : {ArmorCategoryAsset::GetHead(), ArmorCategoryAsset::GetHand()})
            Wear(Hero(hero), GiveArmor(1, category));
    // Taking the head piece off and putting on another must not count a third piece.
    Hero(0).equipInventoryLeaf->GetArmor(ArmorCategoryAsset::GetHead())->Unload();
    Wear(Hero(0), GiveArmor(1, ArmorCategoryAsset::GetHead()));
    for (std::size_t hero : {0, 1}) EXPECT_FLOAT_EQ(getBonus(hero), 1) << hero;
    // Both are saved by hand so that the worn pieces survive the restart in the middle of the run.
    Bags().SaveArchive();
    CultivateStateLeaf::Get()->SaveState();

    EnterDungeon();
    EXPECT_FLOAT_EQ(getBonus(0), Two);
    EXPECT_FLOAT_EQ(getBonus(1), 1) << "who stays at home";
    Restart();
    ReachDungeon();
    EXPECT_FLOAT_EQ(getBonus(0), Two) << "a resumed run";
    QuitDungeon();
    EXPECT_FLOAT_EQ(getBonus(0), 1);

    EnterDungeon();
    // Leaves the run without quitting it, so the bonus has to go with the player who logged out.
    LogOut();
    LogIn("novice");
    EXPECT_FLOAT_EQ(getBonus(0), 1) << "another player";
}

TEST_F(SuiteBonusTest, TheAttributesOfARunGiveTheTotalOfStaminaAndSuites) {
    ReachHome();
    for (const ArmorCategoryAsset* category : {ArmorCategoryAsset::GetHead(), ArmorCategoryAsset::GetHand()})
        Wear(Hero(0), GiveArmor(1, category));
    EnterDungeon();
    Click("Inventory Button");
    Click("All Attributes");
    Click(*At("Attribute Window/Junior").GetChild(2)->FindChild("Cultivated"));
    EXPECT_EQ(Read("Attribute Window/Details/Name"), "Health Bonus");
    const float stamina = Hero(0).vesselLeaf->GetHealthIncreaseAttribute()->GetValue();
    // Stamina and suite multiply, and taking 1 away leaves the gain: stamina 0.2 gives 1.2 * 1.15
    // - 1 = 0.38.
    EXPECT_EQ(Read("Attribute Window/Details/Value"), NumberExtention::ToPercentString((1 + stamina) * 1.15f - 1));
}

} // namespace
} // namespace Zorvan::Game

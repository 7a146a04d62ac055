/*
 * Drives a hero in a test room by stick and buttons and checks how he walks, aims, casts, waits
 * and leads servants. Items are mostly given to him first and enemies are placed around him, after
 * which time is played and the effect is read from positions, losses of health or counted casts.
 * Handles are used for whatever may die on the way, because they turn null when their object is
 * gone.
 */
#include "earlier/FightTest.h"
#include "earlier/characters/CharacterSlot.h"
#include "earlier/monsters/Servant.h"
#include "game/screens/PercentBar.h"

namespace Zorvan::Game::Earlier {

class HeroTest : public FightTest {
protected:
    /// Counts the hero's casts from now on.
    void CountCasts() {
        GetBody().onCastSkill.AddListener([this](Skill*) { ++casts; });
    }
    int casts = 0;
};

TEST_F(HeroTest, HeWalksAtHisSpeedUntilAWallStopsHim) {
    Driver::MoveStick({-1, 0});
    Play(1);
    EXPECT_NEAR(GetPlace(*hero).x, -4.4f, 0.1f);
    EXPECT_LT(hero->faceDirection, 0);
    Play(2);
    // Three seconds at about 4.4 a second would bring him past -13, so it is the wall that holds
    // him at -7.73.
    EXPECT_NEAR(GetPlace(*hero).x, -7.73f, 0.05f);
}

TEST_F(HeroTest, HeAimsAtTheNearestEnemyAndSlaysIt) {
    Give("items/spells/bolt");
    // The near goblin is about 2.8 from the middle and the far one 6, on opposite sides. The far
    // one is spawned first, so taking simply the first enemy would fail.
    const Ptr<Enemy> far = &Spawn("monsters/goblin", {6, 0}), near = &Spawn("monsters/goblin", {-2, 2});
    Play(0.1f);
    EXPECT_EQ(hero->GetAimTarget(), near->proxySkill.Get());

    Driver::Hold("Fire0");
    PlayUntil("the near goblin to be gone", [&] { return !near; });
    EXPECT_TRUE(far);
    PlayUntil("the far goblin to be gone", [&] { return !far; });
}

TEST_F(HeroTest, AtANorthWallHeStillHitsABeastBesideHim) {
    Give("items/spells/bolt");
    Place(*hero, {0, 3});
    Driver::MoveStick({0, 1});
    Play(0.5f);
    Driver::MoveStick({0, 0});
    // The dummy is placed after the walk, at the height where the wall stopped him, so that it
    // stands exactly beside him.
    const Enemy& dummy = Spawn("monsters/dummy", {2, GetPlace(*hero).y});
    Fire(MainSpell, 1);
    EXPECT_GT(GetLoss(dummy), 0);
}

TEST_F(HeroTest, AButtonThatIsLetGoDuringAWaitDoesNotFireAfterwards) {
    Give("items/spells/bolt");
    Driver::Hold("Fire0");
    Play(0.2f);
    // The wait begins with the button down and ends with it up, so the release falls into the time
    // when he takes no orders. The stick is pushed as well, and he must not move.
    hero->controller->waiting = true;
    Driver::MoveStick({1, 0});
    const Vec2 place = GetPlace(*hero);
    Play(0.3f);
    Driver::Release("Fire0");
    Play(0.5f);
    EXPECT_EQ(GetPlace(*hero), place);

    // Counting starts only now, as the shots before the wait were rightful ones.
    CountCasts();
    hero->controller->waiting = false;
    Play(1);
    EXPECT_EQ(casts, 0);
}

TEST_F(HeroTest, HeIsHiddenAndDeafBetweenFlyingOutAndIn) {
    int departures = 0;
    hero->FlyOut([&] { ++departures; });
    EXPECT_TRUE(hero->controller->waiting);
    Play(1);
    EXPECT_EQ(departures, 1);
    EXPECT_FALSE(hero->model.IsEnabled());

    hero->FlyIn();
    Play(0.1f);
    EXPECT_TRUE(hero->controller->waiting);
    Play(0.5f);
    EXPECT_FALSE(hero->controller->waiting);
    EXPECT_TRUE(hero->model.IsEnabled());
    // Flying in again must not call the function that was given for the departure.
    EXPECT_EQ(departures, 1);
}

TEST_F(HeroTest, AStartingItemWithAnAutoCasterShoots) {
    SpawnHero("heroes/pyromancer", [](Hero& fresh) {
        HeroInventory& inventory = *fresh.Get<HeroInventory>();
        inventory.mainWeapon->source = &Load<ItemSource>("items/weapons/staff");
        inventory.skills = {NewOwned<SkillGroup>(&inventory)};
        inventory.skills[0]->source = &Load<ItemSource>("items/spells/bolt");
        inventory.treasures = {NewOwned<SkillGroup>(&inventory)};
        inventory.treasures[0]->source = &Load<ItemSource>("items/treasures/lantern");
    });
    const Enemy& dummy = Spawn("monsters/dummy", {2, 0});
    Play(3);
    // No button is pressed in this test, so the loss can only come from something that casts by
    // itself.
    EXPECT_GT(GetLoss(dummy), 0);
}

TEST_F(HeroTest, TheChargeBarShowsDuringEachCharge) {
    Give("items/spells/combo");
    Give("items/spells/charged");
    const Node& bar = hero->characterSlot->skillBar->GetNode();
    // The second round shows that the bar comes back after it has been hidden once.
    for (int charge = 0; charge < 2; ++charge) {
        Driver::Hold("Fire1");
        Play(0.6f);
        EXPECT_TRUE(bar.IsActive());
        Driver::Release("Fire1");
        Play(1);
        EXPECT_FALSE(bar.IsActive());
    }
}

TEST_F(HeroTest, ServantsTakeHisTwoPlacesFightAndFreeThemAtDeath) {
    std::vector<Ptr<Servant>> bats;
    for (int i = 0; i < 3; ++i) {
        Servant& bat = Instantiate(Load<Servant>("monsters/bat"), room);
        bat.Init();
        bat.Born();
        bat.proxySkill->SetMaster(hero);
        bats.emplace_back(&bat);
    }
    const Enemy& dummy = Spawn("monsters/dummy", {4, 0});
    Play(2);
    // Three bats ask for a master who has two places, so one of them gets none.
    EXPECT_EQ(hero->GetServantCount(), 2);
    EXPECT_GT(GetLoss(dummy), 0);

    bats[0]->proxySkill->Dead(*MakeRef<Damage>());
    // The place of the dead bat becomes empty and the other bat keeps its index. Nobody moves up.
    EXPECT_EQ(hero->GetServant(0), nullptr);
    EXPECT_EQ(hero->GetServant(1), bats[1]->proxySkill.Get());
    Play(0.1f);
    EXPECT_FALSE(bats[0]);
    EXPECT_TRUE(hero->alive);
}

} // namespace Zorvan::Game::Earlier

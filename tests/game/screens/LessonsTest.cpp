/*
 * Walks a new player through the lessons of the first battle and of the home, checking which guide
 * widgets are shown. The helpers carry the order that the battle lesson depends on: enter, reach
 * the chest, wait for the offer, take the card. A lesson moves on by its Accept button or by the
 * player doing the thing unaided, and it is over when the guide has no children left.
 */
#include "../home/HomeTest.h"
#include "game/dungeon/chests/Chest.h"
#include "game/dungeon/directors/ChestDirector.h"
#include "game/dungeon/gadgets/Office.h"
#include "game/player/CommonInput.h"

namespace Zorvan::Game {
namespace {

/// Plays the tutorials as a new player meets them.
class LessonsTest : public HomeTest {
protected:
    static void BeginFirstBattle() {
        Driver::Load("dungeon");
        WaitForDungeon();
        Driver::Play(0.4f, 20);
    }
    static void Put(RoleBranch* role, Vec3 place) {
        // The node is moved outright, with no walking; the half second after it gives guide and
        // prompt time to react to the new place.
        role->GetNode().SetPosition(place);
        Driver::Play(0.5f, 20);
    }
    static Vec3 FindChest() {
        PlayUntil("a chest", [] { return !ChestDirectorLeaf::Get()->GetChests().empty(); });
        Driver::Play(1, 20);
        return ChestDirectorLeaf::Get()->GetChests().front()->GetNode().GetPosition();
    }
    static void WaitForOffer() {
        PlayUntil("the offer", [] { return IsShown("Offer/Card"); });
        Driver::Play(0.5f, 20);
    }
    static void TakeCard() {
        Click("Offer/Card");
        Click("Offer/Take");
        Driver::Play(1, 20);
    }
};

TEST_F(LessonsTest, TheFirstBattleIsTaughtWithTheMouseAlone) {
    BeginFirstBattle();
    EXPECT_FALSE(IsShown("Inventory Button"));
    Inspect("lesson-walk");
    Click("Guide/Accept");
    Inspect("lesson-cast");
    Click("Guide/Accept");
    EXPECT_FALSE(IsShown("Guide/Accept"));

    Put(HeroBranch::Get(), FindChest());
    Inspect("lesson-chest");
    // Here Accept also opens the chest: no other input comes before the offer appears.
    Click("Guide/Accept");
    WaitForOffer();
    Inspect("lesson-card");
    TakeCard();
    EXPECT_TRUE(IsShown("Inventory Button"));
    Inspect("lesson-fight");
    Click("Guide/Accept");
    EXPECT_EQ(At("Guide").GetChildCount(), 0);
}

TEST_F(LessonsTest, TheLessonFollowsAPlayerWhoWalksOffAndThenOpensTheChestAlone) {
    CultureText::SetEnglish(false);
    BeginFirstBattle();
    const Vec3 chest = FindChest();
    Put(HeroBranch::Get(), chest);
    EXPECT_TRUE(IsShown("Prompt/Plate"));
    EXPECT_FALSE(IsShown("Prompt/Use")) << "the lesson's button has the same key";
    Put(HeroBranch::Get(), chest - Vec3(0, 4, 0));
    Click("Guide/Accept");
    Inspect("lesson-cast");
    Click("Guide/Accept");
    // Kept as a baseline: this text must still stand there after walking off, and must have
    // changed once the chest is open.
    const std::string findChest = Read("Guide/First");
    Put(HeroBranch::Get(), chest);
    EXPECT_TRUE(IsShown("Guide/Accept"));
    Put(HeroBranch::Get(), chest - Vec3(0, 4, 0));
    EXPECT_FALSE(IsShown("Guide/Accept")) << "it would open nothing";
    EXPECT_EQ(Read("Guide/First"), findChest);

    Put(HeroBranch::Get(), chest);
    // Opens the chest through the player's own input instead of the lesson's button, so the lesson
    // has to notice it by itself.
    HeroBranch::Get()->GetInput()->Interact();
    WaitForOffer();
    EXPECT_FALSE(IsShown("Guide/Accept"));
    EXPECT_NE(Read("Guide/First"), findChest);
    TakeCard();
    Inspect("lesson-fight");
    Click("Guide/Accept");
    EXPECT_EQ(At("Guide").GetChildCount(), 0);
}

TEST_F(LessonsTest, TheLessonAtHomeOffersTheGateOnlyWhileThePlayerStandsThere) {
    Driver::Load("home");
    LordBranch* lord = WaitForHome();
    Driver::Play(1.5f, 20);
    Inspect("lesson-home");
    const Vec3 start = lord->GetNode().GetPosition(), gate = Scenes::Find<OfficeBranch>()->GetNode().GetPosition();
    Put(lord, gate);
    EXPECT_TRUE(IsShown("Guide/Accept"));
    EXPECT_FALSE(IsShown("Prompt/Use"));
    Inspect("lesson-gate");
    Put(lord, start);
    EXPECT_FALSE(IsShown("Guide/Accept"));

    Put(lord, gate);
    Click("Guide/Accept");
    PlayUntil("the choice of dungeons", [] { return IsShown("Dungeon Choice"); });
    // The lesson ends when the choice opens, on screen and in the stored jobs alike, although no
    // dungeon has been picked yet.
    EXPECT_EQ(At("Guide").GetChildCount(), 0);
    EXPECT_FALSE(CultivateStateLeaf::Get()->GetUserGuide()->HasJob(UserGuideLeaf::FirstHome));
}

} // namespace
} // namespace Zorvan::Game

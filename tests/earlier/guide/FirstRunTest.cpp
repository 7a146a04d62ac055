/*
 * Plays the guided first run of a new account, from login over the first gate and fight to the
 * first chest, and also the welcome at home. The helpers are stages that build on each other: the
 * gate is reached first, then the fight is won and the chest opened, and last the lessons must be
 * over. Between the stages each test answers the lessons in its own way, by their buttons, by the
 * key or by acting directly. A guide flag is set while its lesson is still open and is gone once
 * that is done.
 */
#include "earlier/EarlierGameTest.h"
#include "earlier/bodies/HeroProxySkill.h"
#include "earlier/buildings/GateTrigger.h"
#include "earlier/buildings/Pickup.h"
#include "earlier/buildings/PickupBuilding.h"
#include "earlier/damage/Damage.h"
#include "earlier/dungeon/Room.h"
#include "earlier/dungeon/RoomGenerator.h"
#include "earlier/guide/ConversationPlayer.h"
#include "earlier/home/Friend.h"
#include "earlier/items/Item.h"
#include "earlier/player/HeroInventory.h"
#include "earlier/screens/battle/BattleCanvas.h"
#include "earlier/screens/battle/EarlierDropItemWindow.h"
#include "earlier/screens/menus/CinemaWindow.h"
#include "earlier/screens/menus/ConversationWidget.h"
#include "earlier/shell/EarlierCameraMovement.h"
#include "engine/ui/Button.h"
#include "game/screens/UserGuideWindow.h"

namespace Zorvan::Game::Earlier {
namespace {

class FirstRunTest : public EarlierGameTest {
protected:
    static BattleGameMode& GetBattle() { return *BattleGameMode::GetMain(); }
    static bool HasGuide(std::string_view flag) { return GetPlayer().userGuide.HasGuideFlag(flag); }
    static UserGuideMaskPanel* FindLesson() { return Scenes::Find<UserGuideMaskPanel>(); }

    // Waits until the button can really be reached, as a tap before that would be lost. The time
    // played afterwards lets the answer take effect before the caller looks for the next lesson.
    static void AcceptLesson() {
        PlayUntil("a lesson's button", [] { return FindLesson() && FindLesson()->IsAcceptReachable(); });
        Driver::Tap("Accept");
        Driver::Play(0.4f, 30);
    }
    // Puts the hero 0.6 below the trigger instead of walking him there. The half second gives the
    // trigger time to notice him, which an interaction right after this relies on.
    static void StandAt(const PickupBuilding& building) {
        GetBattle().hero->GetNode().SetPosition(building.pickupTrigger->GetNode().GetPosition() - Vec3(0, 0.6f, 0));
        Driver::Play(0.5f, 30);
    }
    // The key stays down for two steps and its release gets a step of its own, so that the game
    // sees both changes.
    static void PressInteract() {
        Driver::Hold("Interactive");
        Driver::Step(2);
        Driver::Release("Interactive");
        Driver::Step();
    }

    /// Registers, and plays the opening and the first lesson.
    static void ReachFirstGate() {
        ReachTitle();
        LogIn("ann");
        Driver::Tap("Continue");
        AcceptLesson();
        AcceptLesson();
        Driver::Play(1.5f, 30);
        StandAt(*GetBattle().GetRoom()->gates.front());
    }
    // Expects that the hero is already on his way through the gate, since it begins by waiting for
    // the fight. The stage is killed outright, so the hero's weapons play no part. It ends with
    // the chest opened and its item not yet taken.
    static void WinFirstFightAndOpenItsChest() {
        PlayUntil("the first fight", [] { return GetBattle().isBattling; });
        Driver::Play(2, 30);
        GetBattle().roomGenerator->KillStage();
        PlayUntil("the lesson on the chest", &FindLesson);
        Driver::Play(3, 30);
        StandAt(*GetBattle().GetRoom()->chests.front());
        PressInteract();
    }
    // Besides the flags and the windows it checks the room number, so a run that skipped or
    // repeated a room fails here too.
    static void ExpectLessonsOver() {
        Driver::Play(3, 30);
        EXPECT_FALSE(FindLesson());
        EXPECT_FALSE(HasGuide(UserGuide::FirstBattle) || HasGuide(UserGuide::EnterGate));
        EXPECT_FALSE(HasGuide(UserGuide::SelectItem));
        EXPECT_FALSE(GetBattle().canvas->selectionWindow->GetNode().IsActive());
        EXPECT_EQ(GetBattle().roomGenerator->roomId, 1);
    }
};

TEST_F(FirstRunTest, TheButtonsOfTheLessonsLeadThroughTheGateAndTakeAnItem) {
    ReachFirstGate();
    EXPECT_EQ(GetBattle().hero->GetProxy()->health.max, 1000);
    AcceptLesson();
    EXPECT_TRUE(HasGuide(UserGuide::SelectItem));
    WinFirstFightAndOpenItsChest();
    AcceptLesson();
    AcceptLesson();
    ExpectLessonsOver();
}

TEST_F(FirstRunTest, APlayerWhoIgnoresTheButtonsFinishesTheLessonsAllTheSame) {
    ReachFirstGate();
    // Stepping out and in again is no answer.
    GetBattle().hero->GetNode().SetPosition(Vec3(0, -3, 0));
    // The trigger needs this time to see him leave. Without it the return would not count as
    // stepping in again.
    Driver::Play(0.5f, 30);
    StandAt(*GetBattle().GetRoom()->gates.front());
    EXPECT_TRUE(HasGuide(UserGuide::EnterGate));

    PressInteract();
    EXPECT_FALSE(FindLesson());
    WinFirstFightAndOpenItsChest();
    Driver::Play(2, 30);
    // Selecting and picking on the window itself does the work of the two lesson buttons, which
    // stay untouched here.
    GetBattle().canvas->selectionWindow->Select(1);
    GetBattle().canvas->selectionWindow->Pick();
    ExpectLessonsOver();
}

TEST_F(FirstRunTest, TheLessonTakesTheCardThatThePlayerHasChosen) {
    ReachFirstGate();
    AcceptLesson();
    WinFirstFightAndOpenItsChest();
    Driver::Play(2, 30);
    // The source is noted before the item is taken, because the inventory is later searched by
    // source. Index 2 is the third card, the same one that is selected below.
    const ItemSource* chosen = GetBattle().GetRoom()->chests.front()->pickupTrigger->pickup->items.at(2)->GetSource();
    GetBattle().canvas->selectionWindow->Select(2);
    AcceptLesson();
    AcceptLesson();
    ExpectLessonsOver();
    EXPECT_TRUE(GetBattle().hero->inventory->Contains(chosen));
}

TEST_F(FirstRunTest, TheKeyThatALessonNamesPressesItsButtonAlsoFromAfar) {
    ReachFirstGate();
    // He is moved away from the gate, so the key can only be answering the lesson.
    GetBattle().hero->GetNode().SetPosition(Vec3(0, -3, 0));
    Driver::Play(0.5f, 30);
    PressInteract();
    EXPECT_FALSE(HasGuide(UserGuide::EnterGate));
    PlayUntil("the first fight", [] { return GetBattle().isBattling; });
}

TEST_F(FirstRunTest, WhoIsRescuedInTheFirstFightHasOneHealthLeftAndCanDrinkTea) {
    ReachFirstGate();
    AcceptLesson();
    PlayUntil("the first fight", [] { return GetBattle().isBattling; });
    Driver::Play(2, 30);
    HeroProxySkill& body = *GetBattle().hero->GetProxy();
    const Ref<Damage> blow = MakeRef<Damage>();
    blow->target = &body;
    // The death is called directly, which leaves no doubt that the blow is deadly whatever his
    // health and defence are.
    body.Dead(*blow);
    PlayUntil("the lesson on the chest", &FindLesson);
    EXPECT_EQ(body.health.value, 1);

    Driver::Play(3, 30);
    // This time he goes to the second chest. What he takes there heals 600, so the 1 left to him
    // becomes 601.
    StandAt(*GetBattle().GetRoom()->chests.at(1));
    PressInteract();
    AcceptLesson();
    AcceptLesson();
    ExpectLessonsOver();
    EXPECT_EQ(body.health.value, 601);
}

TEST_F(FirstRunTest, AnAbandonedFirstBattleLogsOutAndBeginsAgain) {
    ReachFirstGate();
    GetBattle().QuitBattle();
    WaitForTitle();
    EXPECT_FALSE(AccountProcessorLeaf::Get()->GetCurrent());
    LogIn("ann");
    // The same name meets the opening again, so the broken-off run did not count as played.
    EXPECT_TRUE(Scenes::Find<CinemaWindow>());
}

TEST_F(FirstRunTest, TheWelcomeWaitsForEachOfItsFourToursAndGivesTheRoleBack) {
    ReachTitle();
    LogIn("ann");
    GetBattle().FinishBattle();
    const HomeGameMode& home = WaitForHome();
    const ConversationPlayer& conversation = *Scenes::Find<ConversationPlayer>();

    int tours = 0;
    bool wasLocked = false;
    // This is both the condition and the hand that presses on. A tour is counted only when the
    // lock goes from open to closed: locked, locked, open, locked makes two. The old state must
    // therefore be updated after the count.
    const auto pressOn = [&] {
        tours += conversation.IsLockConversation() && !wasLocked;
        wasLocked = conversation.IsLockConversation();
        // A box that is about to be destroyed may still be found, and it must not be continued
        // once more.
        if (auto* box = Scenes::Find<ConversationWidget>(); box && !box->GetNode().IsDoomed())
            box->ContinueConversation();
        Driver::Play(0.2f, 30);
        return !GetPlayer().userGuide.HasStageFlag(UserGuide::FirstHome);
    };
    PlayUntil("the end of the welcome", pressOn, 10);
    EXPECT_EQ(tours, 4);

    // Camera and controls are looked at only after the friend has gone, since her leaving is still
    // part of the welcome.
    PlayUntil("the friend to leave", [] { return !Scenes::Find<Friend>(); });
    EXPECT_FALSE(home.cameraMovement->IsFreeMode());
    EXPECT_EQ(home.cameraMovement->GetRole(), home.GetRole());
    EXPECT_FALSE(home.playerController->waiting);
}

} // namespace
} // namespace Zorvan::Game::Earlier

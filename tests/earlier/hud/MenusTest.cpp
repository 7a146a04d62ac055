/*
 * Plays the menus of the home screen with simulated clicks, keys and stick, and checks what is
 * shown and which state is left behind. Tests of MenusTest go through Enter, which starts the
 * game, sets the language and reaches home. Clicks name nodes by path, so renaming a node in a
 * template breaks them. Several tests follow the waiting flag of the PlayerController, which is
 * set while a station or the captain holds the figure and cleared when the window closes. The
 * final test needs no running game and calls two static functions directly.
 */
#include "earlier/EarlierGameTest.h"
#include "earlier/buildings/CultivationTrigger.h"
#include "earlier/dungeon/HomeRoom.h"
#include "earlier/player/RoleCultivation.h"
#include "earlier/player/RoleInventory.h"
#include "earlier/screens/menus/EarlierHomeWindow.h"
#include "earlier/screens/menus/HomeCanvas.h"
#include "earlier/screens/menus/PromoDescriptionView.h"
#include "earlier/screens/menus/RoleAffixGeneratorDescriptionView.h"
#include "earlier/screens/menus/SkillInstructionWindow.h"
#include "earlier/screens/wares/EarlierWarePropertyView.h"
#include "earlier/screens/wares/EarlierWareSlot.h"
#include "earlier/screens/wares/EquipView.h"
#include "earlier/shell/EarlierCameraMovement.h"
#include "earlier/wares/RoleAffixGenerator.h"
#include "earlier/wares/WareSource.h"
#include "earlier/wares/WeaponWare.h"
#include "engine/ui/Slider.h"
#include "game/ScreenHands.h"

namespace Zorvan::Game::Earlier {

namespace {

/// Each test runs in English and in Chinese.
class MenusTest : public EarlierGameTest, protected ScreenHands, public testing::WithParamInterface<bool> {
protected:
    // The language is set after StartGame and before home is reached, so that the home screens
    // come up in it. A test that restarts calls this again to get back home.
    static HomeCanvas& Enter() {
        StartGame();
        CultureText::SetEnglish(GetParam());
        return *ReachHome().canvas;
    }
    // Steers anew on each step from the figure's present place to the seat, until the station
    // button appears. The button must be hidden at first, or the wait would be over before a step
    // is made. The empty stick at the end halts the figure, which would otherwise walk on past the
    // captain.
    static void WalkToCaptain() {
        const Node& seat = HomeGameMode::GetMain()->stage->room->cushionTrigger->GetNode();
        EXPECT_FALSE(IsShown("Use Station"));
        PlayUntil("the figure to reach the captain", [&] {
            const Vec2 way = seat.GetPosition() - HomeGameMode::GetMain()->GetRole()->GetNode().GetPosition();
            Driver::MoveStick(Normalized(way));
            return IsShown("Use Station");
        });
        Driver::MoveStick({});
    }
    // Loads a template that lies with the test data and not with the game's assets, hence the
    // added folder. It is placed under Screens, where the other windows are looked up.
    static Node& AddSpare(const std::string& name) {
        Assets::AddFolder(ZORVAN_TEST_DATA);
        return Instantiate(*Assets::Load<Node>("spare/" + name + ".json"), Driver::Find("Screens"));
    }
};

INSTANTIATE_TEST_SUITE_P(, MenusTest, testing::Bool());

TEST_P(MenusTest, TheSettingsAreThereAfterARestart) {
    Enter();
    Inspect("home");
    Escape();
    Click("Settings Window/Frame Rate/Second");
    Click("Settings Window/Audio Tab");
    Click(At("Settings Window/Music").GetBelow<Slider>()->GetNode(), 0.3f);
    // The volume is taken from the stored settings and not from the slider, so the comparison
    // after the restart shows that the stored number finds its way back to the slider. Being below
    // 5 proves that the click has changed something.
    const int volume = Game_Deprecate::GetUserSetting().audioSetting.GetMusicVolume();
    EXPECT_LT(volume, 5);

    Restart();
    ReachTitle();
    Enter();
    // The button named Second stores 1.
    EXPECT_EQ(Game_Deprecate::GetUserSetting().graphicSetting.GetFrameRate(), 1);
    Escape();
    Click("Settings Window/Audio Tab");
    EXPECT_EQ(At("Settings Window/Music").GetBelow<Slider>()->GetValue(), volume);
    Inspect("settings");
    Click("Settings Window/Log Out");
    WaitForTitle();
}

TEST_P(MenusTest, TheMarginsMoveTheStickAndTheStationButtonInwardsAlsoAfterARestart) {
    const auto getX = [](const char* name) { return UiRect::Of(*Driver::Find(name)).GetAnchoredPosition().x; };
    Enter();
    const float stick = getX("Stick"), button = getX("Use Station");
    Escape();
    Click("Settings Window/Layout Tab");
    Click("Settings Window/Left/Slider", 0.41f);
    // The click at 0.41 of the left slider moves the stick inwards by 20, and the one at 0.69 of
    // the right slider moves the button by 50 the other way. The check in between shows that the
    // left margin leaves the button where it was.
    EXPECT_EQ(getX("Stick"), stick + 20);
    EXPECT_EQ(getX("Use Station"), button);
    Click("Settings Window/Right/Slider", 0.69f);
    EXPECT_EQ(getX("Use Station"), button - 50);
    Inspect("margins");

    Restart();
    ReachTitle();
    Enter();
    EXPECT_EQ(getX("Stick"), stick + 20);
    EXPECT_EQ(getX("Use Station"), button - 50);
}

TEST_P(MenusTest, EveryButtonOpensItsWindowAndEscapeClosesIt) {
    Enter();
    for (const auto& [button, window] : {std::pair{"Hero Button", "Hero Window"},
                                         {"Bag Button", "Inventory"},
                                         {"Cards Button", "Skill Window"},
                                         {"Store Button", "Store"},
                                         {"News Button", "News/Announcements"}}) {
        Click(button);
        EXPECT_TRUE(IsShown(window)) << window;
        Escape();
        EXPECT_FALSE(IsShown(window)) << window;
    }
}

TEST_P(MenusTest, EveryStationOpensItsWindowAndEscapeLetsTheFigureGo) {
    Enter();
    const HomeGameMode& home = *HomeGameMode::GetMain();
    using enum CultivationType;
    for (const auto& [type, name] : {std::pair{equip, "Forge Window"},
                                     {elixir, "Elixir Window"},
                                     {gacha, "Gacha Window"},
                                     {dungeon, "Dungeon Choice"}}) {
        const std::string window = name;
        // The station is triggered directly, without walking there, so the test doesn't depend on
        // the way through the room.
        home.stage->room->GetCultivationiTrigger(type)->Act();
        PlayUntil(window, [&] { return IsShown(window); });
        Driver::Play(1, 30);
        EXPECT_TRUE(home.playerController->waiting) << window;
        Inspect("station-" + window);
        Escape();
        // Closing takes some time and has three parts: the window goes, the player may act again,
        // and the camera returns from its free mode. The next station is used only when all three
        // are done.
        PlayUntil("the figure to leave " + window, [&] {
            return !IsShown(window) && !home.playerController->waiting && !home.cameraMovement->IsFreeMode();
        });
    }
}

TEST_P(MenusTest, KeysBehindAWindowNeitherWalkNorUseAStation) {
    Enter();
    const HomeGameMode& home = *HomeGameMode::GetMain();
    Node& figure = home.GetRole()->GetNode();
    // Standing on the forge's station gives both keys something to do: the stick could move the
    // figure and the key could open the window. Elsewhere the second half of the check would prove
    // nothing.
    figure.SetPosition(home.stage->room->GetCultivationiTrigger(CultivationType::equip)->GetNode().GetPosition());
    PlayUntil("the station's button", [] { return IsShown("Use Station"); });
    const auto pressKeys = [] {
        Driver::MoveStick({-1, 0});
        Driver::Hold("Interactive");
        Driver::Step(10);
        Driver::Release("Interactive");
        Driver::MoveStick({0, 0});
    };

    Click("Hero Button");
    const Vec3 place = figure.GetPosition();
    pressKeys();
    EXPECT_EQ(figure.GetPosition(), place);
    EXPECT_FALSE(home.playerController->waiting);

    // The same keys are pressed again with the window closed. That they now move the figure and
    // start the station shows that the window held them back before.
    Escape();
    Driver::Play(0.7f); // Right after a window the key does nothing.
    pressKeys();
    EXPECT_NE(figure.GetPosition(), place);
    EXPECT_TRUE(home.playerController->waiting);
}

TEST_P(MenusTest, TheEquipmentRowShowsAWeaponWithItsPromotions) {
    Enter();
    Node& row = Instantiate(*Assets::Load<Node>("earlier/screens/wares/equip_row.json"), Driver::Find("Screens"));
    row.name = "Row";
    // The row is made by hand, so its views are initialised by hand too, first the property view
    // and then the row that uses it.
    row.Get<EquipView>()->propertyView->Init();
    row.Get<EquipView>()->Init();
    WeaponWare& weapon = *PlayerController::GetMain()->playingRole->inventory->weapon;
    weapon.SetPromo(3);
    At("Row/Weapon").Get<EarlierWareSlot>()->SetWare(&weapon);
    Settle();
    Click("Row/Ring");
    // No ware was put into the ring's slot here, so a click on it must not open the details.
    EXPECT_FALSE(IsShown("Row/Details"));
    Click("Row/Weapon");
    const Node& promotions = At("Row/Details/Promotions");
    // A group counts as reached when its level text has the suite colour. With the weapon at
    // promotion 3, the first three of the five groups must be bright and the other two not.
    const Color bright = promotions.GetBelow<PromoDescriptionView>()->qualityTextColorDefinition->suite;
    std::vector<bool> reached;
    for (const PromoSkillGroupView* rank : promotions.GetAllBelow<PromoSkillGroupView>())
        reached.push_back(rank->levelText->color == bright);
    EXPECT_EQ(reached, (std::vector{true, true, true, false, false}));
    Inspect("equipment-row");
}

TEST_P(MenusTest, TheSkillWindowShowsTheClassesThatThePlayerHasAndExplainsASkill) {
    Enter();
    Click("Cards Button");
    EXPECT_FALSE(IsShown("Skill Window/Warden Tab"));
    Click(At("Skill Window/Main Bag").GetBelow<EarlierWareSlot>()->GetNode());
    Inspect("skills");
    Click("Skill Window/Details/Explain");
    Click("Skill Instruction/Promotion Tab");
    Inspect("skill-instruction");
    Escape();
    for (const std::string tab : {"Common Tab", "Element Tab"}) {
        Click("Skill Window/" + tab);
        // Changing the tab must also close the details of the skill chosen before.
        EXPECT_FALSE(IsShown("Skill Window/Details"));
        Inspect("skills-" + tab);
    }
}

TEST_P(MenusTest, TheDialsStopAtWhatTheRoleHasUnlocked) {
    Enter().OpenDungeonGate();
    Driver::Play(1, 30);
    // The clicks go upwards to Trial 6, yet the run has to begin with a sub-level of 4, which is
    // checked in the dungeon itself and not on the dials.
    for (const char* trial : {"Trial 3", "Trial 5", "Trial 6"}) {
        Click(Concat("Dungeon Choice/", trial));
        Settle();
    }
    Inspect("dungeon-choice");
    Click("Dungeon Choice/Start");
    EXPECT_EQ(WaitForDungeon().battleRole->dungeonSubLevel, 4);
}

TEST_P(MenusTest, TheCaptainsLineIsCompletedByOneClickAndEndedByTheNext) {
    HomeCanvas& canvas = Enter();
    // OpenCaptain is called directly here, so the flag that holds the player is set by hand.
    // Otherwise the last check would pass without the window having cleared it.
    PlayerController::GetMain()->waiting = true;
    canvas.OpenCaptain();
    // After a single step the line is still being written, so the first click completes it. Half a
    // second later the second click closes the window.
    Driver::Step();
    Click("Captain Window/Go On");
    Driver::Play(0.5f);
    Inspect("captain");
    Click("Captain Window/Go On");
    EXPECT_FALSE(IsShown("Captain Window"));
    EXPECT_FALSE(PlayerController::GetMain()->waiting);
}

TEST_P(MenusTest, WalkingUpToTheCaptainOffersAButtonThatMakesHimSpeak) {
    Enter();
    const PlayerController& player = *PlayerController::GetMain();
    WalkToCaptain();
    Click("Use Station");
    EXPECT_TRUE(IsShown("Captain Window"));
    EXPECT_TRUE(player.waiting);
    Click("Captain Window/Go On");
    Click("Captain Window/Go On");
    EXPECT_FALSE(IsShown("Captain Window"));
    EXPECT_FALSE(player.waiting);
    // A click on the button may begin the talk again at once, unlike the key in the next test.
    Click("Use Station");
    EXPECT_TRUE(IsShown("Captain Window"));
}

TEST_P(MenusTest, TheInteractKeyLeadsThroughTheCaptainsTalkAndDoesNotBeginItAgain) {
    Enter();
    WalkToCaptain();
    // Each press includes 0.2 s of play afterwards, which counts towards the pauses below.
    const auto press = [] {
        Driver::Hold("Interactive");
        Driver::Step();
        Driver::Release("Interactive");
        Driver::Play(0.2f);
    };
    press();
    EXPECT_TRUE(IsShown("Captain Window"));
    press();
    press();
    EXPECT_FALSE(IsShown("Captain Window"));
    // The fourth press comes about 0.5 s after the one that closed the window and is ignored. The
    // fifth comes about 0.7 s after the fourth and begins the talk again.
    Driver::Play(0.3f);
    press();
    EXPECT_FALSE(IsShown("Captain Window")) << "a press too many, also of one who reads on leisurely";
    Driver::Play(0.5f);
    press();
    EXPECT_TRUE(IsShown("Captain Window"));
}

TEST_P(MenusTest, ThePlainViewsShowTheRoleAGiftAndAKindOfWare) {
    HomeCanvas& canvas = Enter();
    auto& elixir = *Assets::Load<WareSource>("earlier/wares/elixir.json");
    canvas.homeWindow->DisplayWareSources({{&elixir, 3}});
    Settle();
    Inspect("gifts");
    Click("Gifts/Take");

    Node& affixes = AddSpare("affixes");
    affixes.Get<RoleAffixGeneratorDescriptionView>()->Show(*elixir.roleAffixGenerator);
    const Node& state = AddSpare("player_state");
    Settle();
    EXPECT_FALSE(affixes.GetAllBelow<AnyLabel>().empty());
    EXPECT_EQ(state.GetBelow<AnyLabel>()->GetText(), Read("Hero State/Level Name"));
    RoleCultivation& level = *PlayerController::GetMain()->playingRole->cultivation;
    // The requirement is asked for after the sub-level is set, so that half of it fits the level
    // now shown. The last label must then read 50%.
    level.SetSubLevel(level.GetLevelData()->GetSubLevelMax() - 1);
    level.divine = level.GetSubDivineRequire() / 2;
    Settle();
    EXPECT_EQ(state.GetAllBelow<AnyLabel>().back()->GetText(), "50%");
}

TEST(SkillInstructionTest, ADetailHidesItsKeywordAndAShortTitleStandsForIt) {
    // Between them the two calls drop "burn" because "burnDetail" is there, drop "chillShort"
    // because "chill" is there, and turn "shockShort", which has no full form in the list, into
    // "shock".
    SkillInstructionWindow::Keywords keywords{"burn", "burnDetail", "chillShort", "chill", "shockShort"};
    SkillInstructionWindow::RemoveDerivedWord(keywords);
    SkillInstructionWindow::RemoveShortTitleKeyword(keywords);
    EXPECT_EQ(keywords, (SkillInstructionWindow::Keywords{"burnDetail", "chill", "shock"}));
}

} // namespace

} // namespace Zorvan::Game::Earlier

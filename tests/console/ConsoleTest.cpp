/*
 * Types command lines into the debug console of two games, the live one and the earlier one, and
 * checks which game accepts which line and what it does there. Tables of Command rows drive
 * ConsoleTest, whose Check types a row, counts the console's complaints and asks the row whether
 * it worked. The title and home tables run top to bottom in one session, so their rows build on
 * each other, while the battle table gets a fresh start for each row. ConsoleTest also compares
 * the save files of the game not under test before and after. TrialTest covers a developer's own
 * item lists, and the last two tests cover a debug room and the log overlay.
 */
#include <filesystem>
#include <map>
#include <set>

#include "console/BattleDebugWindow.h"
#include "console/DebugRoom.h"
#include "console/StandaloneDebug.h"
#include "earlier/EarlierGameTest.h"
#include "earlier/bodies/HeroProxySkill.h"
#include "earlier/buildings/Pickup.h"
#include "earlier/drops/GachaMachine.h"
#include "earlier/dungeon/RoomGenerator.h"
#include "earlier/items/Item.h"
#include "earlier/items/ItemGenerator.h"
#include "earlier/items/ItemSource.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/player/RoleCultivation.h"
#include "earlier/shell/ArchiveFile.h"
#include "earlier/wares/WareSource.h"
#include "engine/scene/Time.h"
#include "engine/storage/Files.h"
#include "engine/ui/Keyboard.h"
#include "game/screens/battle/DropItemWindow.h"

namespace Zorvan::Game::Console {
namespace {

using namespace Earlier;

/// The games that accept a line. The others answer it with one line in the log.
enum Games { Neither = 0, Live = 1, Old = 2, Both = 3 };

struct Command {
    std::string line;
    // Used as a set of bits: Check combines it with the game under test, so Both (3) matches Live
    // (1) as well as Old (2), and Neither matches no game.
    Games accepted;
    /// Says whether it has had its effect in the earlier game.
    std::function<bool()> worked = {};
};

bool IsOffering() { return Scenes::Find<DropItemWindow>(); }
// A negative room stands for the boss room of that stage, whose number is looked up in the
// generator. IsInRoom(2, -1) thus asks for the boss room of stage 2.
bool IsInRoom(int stage, int room) {
    const RoomGenerator& rooms = *BattleGameMode::GetMain()->roomGenerator;
    return rooms.stageId == stage && rooms.roomId == (room < 0 ? rooms.GetBossRoomId(stage) : room);
}
int CountWares(const char* file) {
    return PlayerInventory::CountStack(PlayerInventory::GetMain()->GetWares(Assets::Load<WareSource>(file)));
}
int CountOre() { return CountWares("earlier/wares/stuffs/ore.json"); }
// This and GetCultivation follow pointers from the home scene without a check, so they suit only
// rows that run at home.
const GachaMachine& GetMachine() { return *HomeGameMode::GetMain()->gachaMachine; }
const RoleCultivation& GetCultivation() { return *HomeGameMode::GetMain()->GetRole()->cultivation; }

// The order matters. The accounts ann and bob are made by the test beforehand, and the successful
// login stands last because it leaves the title for the first battle.
const std::vector<Command> titleCommands = {
    {"nonsense", Both},
    {"login", Neither},
    {"login ann", Neither},
    {"resetAccount nobody", Neither},
    {"deleteAccount", Neither},
    {"resetAccount ann", Old},
    {"deleteAccount bob", Old, [] { return !Game_Deprecate::GetAccountDataTable().GetAccountByName("bob"); }},
    {"login ann hunter2", Old,
     [] { return BattleGameMode::GetMain() && Game_Deprecate::GetDefaultPlayer()->IsNewStage(); }},
};

// Counts carry over from row to row. Ore goes to 5, stays 5 through the refused stack lines, and
// "reduce 2" leaves 3; rolls go 1, then 1 + 10 = 11, and a roll of 0 keeps 11. A new row in
// between can upset the numbers below it. Refused rows may have a check too, which then shows that
// nothing was changed: "stack 1 0 0 0 1" must not add even its leading 1. The number 4294967296 is
// 2^32, which would become 0 if cut to 32 bits.
const std::vector<Command> homeCommands = {
    {"stack 5 0 2", Old, [] { return CountOre() == 5 && CountWares("earlier/wares/stuffs/herb.json") == 2; }},
    {"stack", Neither},
    {"stack 1 x", Neither, [] { return CountOre() == 5; }},
    {"stack 1 1 1 1 1 1 1 1", Neither},
    {"stack 1 0 0 0 1", Neither, [] { return CountOre() == 5; }},
    {"stack 2000000000", Neither},
    {"reduce 2", Old, [] { return CountOre() == 3; }},
    {"reduce 4294967296", Neither},
    {"promote 0 0 0 0 1 1 2", Old, [] { return PlayerController::GetMain()->GetUsableRoles().size() == 2; }},
    {"promote", Neither},
    {"gacha roll", Old, [] { return GetMachine().totalRollCount == 1; }},
    {"gacha roll 10", Old, [] { return GetMachine().totalRollCount == 11; }},
    {"gacha roll 0", Old, [] { return GetMachine().totalRollCount == 11; }},
    {"gacha roll 2000000000", Neither},
    {"gacha roll start", Old, [] { return GetMachine().totalRollCount > 11; }},
    {"gacha roll pause", Old},
    {"gacha roll result", Old},
    {"gacha roll stop", Old},
    {"gacha legend", Old},
    {"gacha epic", Old},
    {"gacha clear", Old, [] { return GetMachine().totalRollCount == 0; }},
    {"gacha setDailyRoll 7", Old, [] { return GetMachine().dailyRollCount == 7; }},
    {"gacha", Neither},
    {"add exp 900", Old, [] { return PlayerInventory::GetMain()->exp >= 900; }},
    {"add wisdom -30", Old},
    {"add fate 40", Old, [] { return PlayerInventory::GetMain()->fate >= 40; }},
    {"add fate", Neither},
    {"set mainLevel 2", Old, [] { return GetCultivation().GetMainLevel() == 2; }},
    {"set subLevel 1", Old, [] { return GetCultivation().GetSubLevel() == 1; }},
    {"set divine 12", Old, [] { return GetCultivation().divine == 12; }},
    {"set divine", Neither},
    {"addItem", Live},
    {"removeItem", Live},
};

// Each row starts in a newly reached dungeon, so the rows are independent and a check sees only
// its own command's effect. "final Cake" is accepted but must leave no offer on the screen, unlike
// "final Exp".
const std::vector<Command> battleCommands = {
    {"equip", Both, IsOffering},
    {"spell", Both, IsOffering},
    {"amulet", Both, IsOffering},
    {"element", Both, IsOffering},
    {"crystal", Both, IsOffering},
    {"stele", Both, IsOffering},
    {"plant", Both, IsOffering},
    {"rune", Both, IsOffering},
    {"elixir", Both, IsOffering},
    {"stone", Both, IsOffering},
    {"shop", Both, IsOffering},
    {"enter", Old, IsOffering},
    {"user", Both, IsOffering},
    {"final Exp", Old, IsOffering},
    {"final Cake", Old, [] { return !IsOffering(); }},
    {"final", Neither},
    {"enemy", Both},
    {"clear", Both},
    {"open", Both, [] { return IsInRoom(0, 1); }},
    {"open 1 1", Both, [] { return IsInRoom(1, 1); }},
    {"open 9 9", Live},
    {"open 1", Live},
    {"midBoss", Both, [] { return IsInRoom(0, -1); }},
    {"boss", Old, [] { return IsInRoom(2, -1); }},
    {"boss -1", Neither},
    {"suicide", Both, [] { return !BattleGameMode::GetMain()->hero->alive; }},
    {"userGuide", Old},
    {"addItem", Live},
    {"removeItem", Live},
};

// Each test runs once per game. The constructor first plays the other game and remembers its
// files, then opens the game under test; TearDown demands that those files are still the same.
class ConsoleTest : public EarlierGameTest, public testing::WithParamInterface<Games> {
protected:
    // Counts console lines since Check last reset it, whereas allLines is never cleared and so
    // covers the whole test.
    int complaints = 0;
    std::string allLines;
    // Declared after the two members that the callback writes to, because members are initialized
    // in order and a line may arrive as soon as the listener is added.
    const int listener = Log::AddListener([this](const Log::Line& line) {
        complaints += line.text.starts_with("console: ");
        allLines += line.text;
    });

    std::map<std::string, std::string> otherFiles;

    ConsoleTest() {
        PlayOtherGame();
        otherFiles = ReadOtherFiles();
        // Without this, comparing two empty maps in TearDown would pass and prove nothing.
        EXPECT_FALSE(otherFiles.empty());
        Open();
    }
    // The callback holds this object's address, so it must be gone before the members are
    // destroyed.
    ~ConsoleTest() override { Log::RemoveListener(listener); }

    static bool IsLive() { return GetParam() == Live; }
    static void Open() {
        // This Restart also installs the earlier game's layer. The live game therefore has to take
        // the layer out and restart once more, and the console is installed only after the last
        // restart.
        Restart();
        if (IsLive()) {
            GameLayer::Install(nullptr);
            GameTest::Restart();
        }
        DebugWindow::Install();
    }
    static void PlayOtherGame() {
        // The branches look reversed because this plays the opposite game: when the live one is
        // under test, the earlier one is played and saved here.
        if (IsLive()) {
            ReachHome().playerController->SaveAll();
        } else {
            GameLayer::Install(nullptr);
            GameTest::Restart();
            GameTest::ReachHome();
        }
    }
    /// Returns the player files of the game that is not under test, by their paths.
    std::map<std::string, std::string> ReadOtherFiles() const {
        std::map<std::string, std::string> files;
        for (const auto& entry : std::filesystem::recursive_directory_iterator(saves.GetPath())) {
            // Only files with an underscore in their name count. While the live game is under
            // test, "a_b.sav" is kept but "a.sav" and "a_b.sav1" are not; for the earlier game the
            // extension is ".sav1" instead.
            const bool isOfAccount = entry.path().stem().string().find('_') != std::string::npos;
            if (isOfAccount && entry.path().extension() == (IsLive() ? ".sav" : ".sav1"))
                files[entry.path()] = Files::ReadText(entry.path());
        }
        return files;
    }
    static DebugWindow& GetConsole() { return *Ptr(Scenes::Find<DebugWindow>()); }

    /// Types the line as a developer would, and lets the game go on.
    void Check(const Command& command, float seconds) {
        SCOPED_TRACE(command.line);
        complaints = 0;
        // A refused line leaves the panel open, so the button is tapped only when the panel is
        // hidden.
        if (!GetConsole().IsPanelShown()) Driver::Tap("Open Console");
        Driver::Step(2);
        Driver::Type(command.line);
        Driver::PressKey(Key::Enter);
        Driver::Play(seconds, 20);
        // A refused line must bring exactly one complaint, not merely some. For a row marked Old,
        // the live game gives 2 & 1 = 0 and so expects 1.
        EXPECT_EQ(complaints, command.accepted & GetParam() ? 0 : 1);
        // The checks look at the earlier game's objects, so they are skipped for the live game.
        // There a row proves only that the line was accepted or refused.
        if (command.worked && !IsLive()) {
            EXPECT_TRUE(command.worked());
        }
        // Holds for refused lines too: the console's complaint must not be logged as an error.
        EXPECT_EQ(TakeErrors(), "");
    }

    // Compares paths as well as contents, so a file added, removed or changed by the tested game
    // fails the test.
    void TearDown() override { EXPECT_EQ(ReadOtherFiles(), otherFiles); }
};

TEST_P(ConsoleTest, TheTitleKnowsItsCommandsAndLogsNoPassword) {
    if (IsLive())
        GameTest::ReachTitle();
    else
        ReachTitle();
    for (const char* name : {"ann", "bob"}) AccountEntrance::Get()->NewAccount(name, "hunter2");
    for (const Command& command : titleCommands) Check(command, 1.5f);
    // The password was part of a typed command and of both new accounts, so neither the console
    // nor the account code may have logged it.
    EXPECT_EQ(allLines.find("hunter2"), std::string::npos);
}

TEST_P(ConsoleTest, HomeKnowsItsCommands) {
    if (IsLive())
        GameTest::ReachHome();
    else
        ReachHome();
    for (const Command& command : homeCommands) Check(command, 0.3f);
}

TEST_P(ConsoleTest, TheDungeonKnowsItsCommandsAndIsPausedOnlyWhileThePanelShows) {
    for (const Command& command : battleCommands) {
        // A command may move the hero, kill him or leave a window open, so everything is restarted
        // before the next one.
        Open();
        if (IsLive())
            GameTest::ReachDungeon();
        else
            ReachDungeon();
        // Only a hero who fights can be hurt.
        if (command.line == "suicide") Check({"open", Both}, 4);
        Check(command, 2);
        // The panel closes after an accepted line, with "userGuide" as the one exception, and
        // stays open after a refused one. The pause has to follow the panel.
        const bool staysOpen = !(command.accepted & GetParam()) || command.line == "userGuide";
        EXPECT_EQ(GetConsole().IsPanelShown(), staysOpen) << command.line;
        if (command.line != "suicide") {
            EXPECT_EQ(GameSystem::Get()->IsPaused(), staysOpen) << command.line;
        }
        // Closing the panel by hand must lift the pause as well, or the game would stay frozen
        // after a typing error.
        if (!(command.accepted & GetParam())) {
            Driver::PressBack();
            Driver::Step(2);
            EXPECT_FALSE(GetConsole().IsPanelShown() || GameSystem::Get()->IsPaused()) << command.line;
        }
    }
}

INSTANTIATE_TEST_SUITE_P(BothGames, ConsoleTest, testing::Values(Live, Old));

/// A dungeon whose console tries out a developer's own items.
class TrialTest : public EarlierGameTest {
protected:
    /// Adds the battle's console with further settings, and lets it run a command.
    void Run(const std::string& settings, const std::string& command) const {
        // Makes the files that a test writes into the save folder loadable by their bare names, as
        // "trial.json" is below.
        Assets::AddFolder(saves.GetPath());
        Files::Write(saves.GetPath() + "/trial.json",
                     R"({"from": "console/battle.json", "BattleDebugWindow": {)" + settings + "}}");
        auto& console = *Instantiate(*Assets::Load<Node>("trial.json")).Get<BattleDebugWindow>();
        // Gives the new console two frames before it is asked to run anything.
        Driver::Step(2);
        console.RunTest(command);
    }
    /// Returns the files of the items on offer. A slot for which there is none has no file.
    static std::set<std::string> GetOffer() {
        // Being a set, this folds equal names together: {"venom", ""} means at least one slot with
        // venom and at least one empty slot, not exactly two slots.
        std::set<std::string> names;
        for (const Item* item : BattleGameMode::GetMain()->itemGenerator->currentPickup->items)
            names.insert(item->GetSource() ? item->GetSource()->GetNode().name : "");
        return names;
    }
};

TEST_F(TrialTest, ABuildTreeReplacesTheListsThatItSwitchesOn) {
    ReachDungeon();
    // The rune list names an amulet on purpose. Since useRuneTree is false, venom must not turn up
    // among the runes; if it did, the list would be in use despite the switch.
    Files::Write(saves.GetPath() + "/build.json", R"({"type": "DebugBuildTree", "_name": "venom",
        "amulet": ["earlier/items/amulets/venom.json"], "rune": ["earlier/items/amulets/venom.json"],
        "useRuneTree": false, "user": ["earlier/items/amulets/daze.json"]})");
    Run(R"("useDebugInventory": true, "buildTree": "build.json")", "amulet");
    EXPECT_EQ(GetOffer(), (std::set<std::string>{"venom", ""}));
    BattleDebugWindow::GetInstance()->RunTest("user");
    EXPECT_EQ(GetOffer(), (std::set<std::string>{"daze", ""}));
    BattleDebugWindow::GetInstance()->RunTest("rune");
    EXPECT_FALSE(GetOffer().contains("venom"));
}

TEST_F(TrialTest, ADebugInventoryLendsItsLists) {
    ReachDungeon();
    Files::Write(saves.GetPath() + "/tree.json",
                 R"({"ItemSource": {"nextNodes": ["earlier/items/amulets/venom.json"]}})");
    // The text closes the BattleDebugWindow object itself and opens a HeroInventory object, whose
    // closing brace comes from Run. That way one string sets fields of two components.
    Run(R"("useDebugInventory": true}, "HeroInventory": {"amuletTree": "tree.json")", "amulet");
    EXPECT_EQ(GetOffer(), (std::set<std::string>{"venom", ""}));
}

TEST_F(GameTest, ADebugRoomHidesWhatItHolds) {
    StartGame();
    Node& room = Node::Make("Room");
    const Node& notes = Node::Make("Notes", &room);
    room.Add<DebugRoom>();
    // The room itself stays active and only its child is hidden.
    EXPECT_TRUE(room.IsActive());
    EXPECT_FALSE(notes.IsActive());
}

TEST_F(GameTest, TheLogOverlayKeepsTheNewestLineFirstAndStaysShort) {
    StartGame();
    Node::Make("Overlay").Add<StandaloneDebug>();
    // Each line takes 40 dots, one to three digits and a line break, 8690 characters in all. That
    // is well over the upper bound of 5000, so the overlay has to drop old lines.
    for (int i = 0; i < 200; ++i) Log::Info(std::string(40, '.'), i);
    Driver::Step();
    // The last number logged is 199, so its line must stand at the very front.
    EXPECT_TRUE(StandaloneDebug::myLog.starts_with(std::string(40, '.') + "199\n"));
    EXPECT_GE(StandaloneDebug::myLog.size(), 4000u);
    EXPECT_LE(StandaloneDebug::myLog.size(), 5000u);
}

} // namespace
} // namespace Zorvan::Game::Console

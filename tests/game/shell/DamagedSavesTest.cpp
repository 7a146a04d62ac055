/*
 * Compares file bytes and live state around a mishap, using the game's own save and load calls in
 * between. MishapTest turns slot names into paths, makes writes fail on demand, and offers three
 * deals that tie two files together. DamagedSaveTest plays one long scenario for each Damage
 * value, whose survivors list says which bytes must be found where. Several later tests rest on
 * one rule: the file that holds what was gained must reach the disk before the file that holds
 * what was paid. Others look at the toast that tells the player, and at how often it appears.
 */
#include <limits>
#include <map>

#include "engine/ui/Label.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/UiRect.h"
#include "game/dungeon/arenas/DungeonArena.h"
#include "game/dungeon/directors/ChestDirector.h"
#include "game/dungeon/directors/GateDirector.h"
#include "game/dungeon/directors/StageDirector.h"
#include "game/roles/enemies/EnemyState.h"
#include "game/screens/Annotation.h"
#include "game/screens/HomeHUD.h"
#include "game/screens/home/HomeWindow.h"
#include "game/screens/wares/WareConfirmDialog.h"
#include "game/shell/DungeonGameState.h"
#include "game/shell/GameOption.h"
#include "game/shell/ShellTest.h"

// These tests damage, remove or lock save files, and look what is left of the player's progress.

namespace Zorvan::Game {
namespace {

class MishapTest : public ShellTest {
protected:
    /// Returns the path of a file of the built-in account. "Weapon" is its Weapon file, and "Weapon.1.broken" the first
    /// damaged one that was kept.
    static std::string FileOf(const std::string& slot) {
        // A slot without a dot makes find return npos, and substr would throw for that position,
        // so it is cut down to the length. "Weapon.1.broken" is split at 6 and gives
        // "admin/Weapon_admin.sav1.1.broken".
        const std::size_t ending = std::min(slot.find('.'), slot.size());
        return "admin/" + slot.substr(0, ending) + "_admin.sav1" + slot.substr(ending);
    }
    /// Makes every write of the file fail, or lets it succeed again.
    void Block(const std::string& slot) const { saves.Write("Save/" + FileOf(slot) + ".bak/in the way", ""); }
    // Block leaves a folder under the .bak name with a file in it, so the whole tree has to go. A
    // name that does not exist is no error for remove_all.
    void Unblock(const std::string& slot) const { std::filesystem::remove_all(PathOf(FileOf(slot) + ".bak")); }
    static void SaveAll() { GameArchiveSystemLeaf::Get()->SaveAll(AccountProcessorLeaf::Get()->GetPlaying()); }
    static bool IsTelling() { return Scenes::Find<Annotation>() != nullptr; }

    // Deals, each of which changes two files.

    static void Cultivate() { Level().ShortCultivate(); }
    // Follows the order of a purchase: the piece is made, the experience is taken, and
    // SavePurchase then saves both sides. A price of 1 is enough to change the Craft file.
    static void BuyArmor() {
        CultivateItemDirectorLeaf::Get()->GenerateEquip(
            ArmorTableAsset::Get()->GetSuites().at(0)->GetSource()->GetArmors().at(1));
        Crafts().AddExp(-1);
        Belongings().SavePurchase();
    }
    // Goes through the window and its dialog and takes the last piece in the bag, so the bag must
    // not be empty and that piece should not be worn.
    static void DissolveArmor() {
        HomeHUDLeaf::Get()->GetCanvas()->_homeWindow->ConfirmDissolve(Belongings().armorBagLeaf->itemList.back());
        Scenes::Find<DissolveConfirmDialog>()->Dissolve();
    }
};

// One kind of damage to one slot, along with what must be left of the files afterwards.
struct Damage {
    const char* name;
    const char* slot;
    /// The new content of the file, or null to delete it.
    const char* json;
    /// After some more play, the second file must have the bytes that the first one has after the damage.
    std::vector<std::pair<std::string, std::string>> survivors;
};
// GoogleTest finds this overload by the type of its argument and prints the name for a failed case
// instead of the bytes of the struct.
void PrintTo(const Damage& damage, std::ostream* out) { *out << damage.name; }

class DamagedSaveTest : public MishapTest, public testing::WithParamInterface<Damage> {
protected:
    /// Buys a piece of armor and a level's first points, and returns what the player then has.
    static std::string Buy() {
        Crafts().AddExp(1000);
        CultivateItemDirectorLeaf::Get()->GenerateEquip(
            ArmorTableAsset::Get()->GetSuites().at(1)->GetSource()->GetArmors().at(2));
        Crafts().AddExp(-100);
        Belongings().SavePurchase();
        Level().ShortCultivate();
        return Summarise();
    }
    // Puts bags, experience and points into one text, so that a single comparison covers the
    // Weapon, Armor, Craft and Cultivate files.
    static std::string Summarise() {
        return Concat(Belongings().weaponBagLeaf->itemList.size(), " weapons, ",
                      Belongings().armorBagLeaf->itemList.size(), " pieces of armor, ", Crafts().GetExp(),
                      " experience, ", Level().divine, " points");
    }
};

TEST_P(DamagedSaveTest, WhatCanBeRescuedAndWhatIsBoughtLaterSurvive) {
    const Damage& damage = GetParam();
    ReachHome();
    // Gives the files content of their own, so that their bytes differ from those of a new player.
    Crafts().AddExp(500);
    Level().ShortCultivate();
    WearArmor(0, 0);
    Restart();
    // Every case needs a Battle file, because the one without a Player file expects to find it
    // again as a copy.
    WriteSave(FileOf("Battle"), R"({"dungeon": {"seed": 7}})");
    // The first copy's name is already taken, so a damaged Weapon file must go to
    // "Weapon.2.broken" without touching the older copy.
    saves.Write("Save/" + FileOf("Weapon.1.broken"), "of an earlier mishap");
    saves.Write("Save/admin/Role_admin.sav", "of another game");
    if (damage.json)
        WriteSave(FileOf(damage.slot), damage.json);
    else
        std::filesystem::remove(PathOf(FileOf(damage.slot)));
    std::map<std::string, std::string> expected = {{FileOf("Weapon.1.broken"), "of an earlier mishap"},
                                                   {"admin/Role_admin.sav", "of another game"}};
    // The bytes are read after the damage but before the game starts. A pair such as "Weapon" and
    // "Weapon.2.broken" asks for a copy, while "Armor" and "Armor" asks that the file itself stays
    // unchanged.
    for (const auto& [was, is] : damage.survivors) expected[FileOf(is)] = ReadBytes(FileOf(was));

    ReachDungeon();
    // Saving twice shows that the damaged bytes are set aside once; a second copy of the Weapon
    // file would be number 3.
    for (int i = 0; i < 2; ++i) SaveAll();
    DungeonGameStateLeaf::Get()->SaveArchive(nullptr);
    Driver::Step(2);
    for (const auto& [file, bytes] : expected) EXPECT_EQ(ReadBytes(file), bytes) << file;
    EXPECT_FALSE(HasSave(FileOf("Weapon.3.broken"))) << "one copy is enough";
    EXPECT_NE(ReadSave(FileOf("Battle"))["dungeon"]["seed"].AsInteger(), 0) << "checkpoints go on";
    EXPECT_TRUE(HasSave(FileOf("Player")));
    // A deleted file gives neither a toast nor an error, while content that cannot be used gives
    // both.
    EXPECT_EQ(IsTelling(), damage.json != nullptr);
    EXPECT_EQ(TakeErrors().empty(), !damage.json);

    QuitDungeon();
    EXPECT_TRUE(Worn().weaponItemChunk) << "no hero is left unarmed";
    const std::string bought = Buy();
    // The first restart shows that the purchase was saved, the second that loading and saving it
    // again changes nothing.
    for (int restart = 1; restart <= 2; ++restart) {
        Restart();
        ReachHome();
        EXPECT_EQ(Summarise(), bought) << restart;
    }
}

// When the Player file is gone, the five others are all set aside. In the cases after it at most
// the damaged file is copied, and the pair with equal names is a bystander that must keep its
// bytes. The last two cases are valid JSON, but a record in place of a list or an unknown member
// name is enough to have the file kept as a copy.
INSTANTIATE_TEST_SUITE_P(
    OfEachKind, DamagedSaveTest,
    testing::Values(
        Damage{"no Player file",
               "Player",
               nullptr,
               {{"Weapon", "Weapon.2.broken"},
                {"Armor", "Armor.1.broken"},
                {"Craft", "Craft.1.broken"},
                {"Cultivate", "Cultivate.1.broken"},
                {"Battle", "Battle.1.broken"}}},
        Damage{"unreadable player", "Player", "{", {{"Player", "Player.1.broken"}, {"Cultivate", "Cultivate"}}},
        Damage{"unreadable weapons", "Weapon", "{", {{"Weapon", "Weapon.2.broken"}, {"Cultivate", "Cultivate"}}},
        Damage{"unreadable armor", "Armor", "{", {{"Armor", "Armor.1.broken"}, {"Cultivate", "Cultivate"}}},
        Damage{"unreadable crafts", "Craft", "{", {{"Craft", "Craft.1.broken"}, {"Armor", "Armor"}}},
        Damage{"unreadable levels", "Cultivate", "{", {{"Cultivate", "Cultivate.1.broken"}, {"Armor", "Armor"}}},
        Damage{"unreadable run", "Battle", "{", {{"Battle", "Battle.1.broken"}, {"Armor", "Armor"}}},
        Damage{"no armor", "Armor", nullptr, {{"Cultivate", "Cultivate"}}},
        Damage{
            "wrong kind", "Weapon", R"({"weapons": {}})", {{"Weapon", "Weapon.2.broken"}, {"Cultivate", "Cultivate"}}},
        Damage{"misspelt member",
               "Weapon",
               R"({"veapons": [{"source": "Ember Staff"}]})",
               {{"Weapon", "Weapon.2.broken"}, {"Cultivate", "Cultivate"}}}));

TEST_F(MishapTest, ASlotForgetsItsUnreadablePieceWhenAnotherIsPutOn) {
    ReachHome();
    WearArmor(0, 0);
    const std::string kept = WearArmor(0, 1)->GetRoot()->GetEquip()->GetGuid().ToString();
    Restart();
    // The Armor file can no longer be read, but the Cultivate file still names both worn pieces by
    // their ids.
    WriteSave(FileOf("Armor"), "{");
    ReachHome();
    // Putting on a head piece and taking it off again must drop the old id of that slot. The body
    // slot is not touched, so it keeps its id although no piece was loaded for it.
    WearArmor(1, 0)->Unload();
    CultivateStateLeaf::Get()->SaveState();
    const Data worn = ReadSave(FileOf("Cultivate"))["heroes"].GetItems().at(0)["inventory"];
    EXPECT_EQ(worn["head"].AsText(), "");
    EXPECT_EQ(worn["body"].AsText(), kept);
    TakeErrors();
}

TEST_F(MishapTest, NumbersAtTheEndsOfTheirTypesAreBroughtIntoRange) {
    for (const bool isHigh : {false, true}) {
        SCOPED_TRACE(isHigh);
        ReachHome();
        WearArmor(0, 0);
        EnterDungeon();
        DungeonGameStateLeaf::Get()->SaveArchive(nullptr);
        Restart();
        // Walks through lists and records at any depth and replaces integers alone, leaving texts,
        // flags and fractions as they are. A std::function is used because the function has to
        // call itself by name.
        const std::function<void(Data&)> spoil = [&](Data& value) {
            if (value.IsList())
                for (Data& item : value.GetItems()) spoil(item);
            if (!value.IsRecord()) return;
            for (auto& [name, content] : value.GetMembers()) {
                // These members get the 64-bit limits. The others get the 32-bit ones, so that the
                // number itself can still be held and its range is what gets tested.
                const bool isLong = name == "amount" || name == "divine" || name == "_totalUserCount";
                const std::int64_t highest = isLong ? std::numeric_limits<std::int64_t>::max() : INT32_MAX;
                // Subtracting 1 after the sign change gives the lowest value without overflow:
                // -2147483647 - 1 is -2147483648.
                if (content.IsInteger()) content = isHigh ? highest : -highest - 1;
                spoil(content);
            }
        };
        for (const auto& entry : std::filesystem::recursive_directory_iterator(PathOf(""))) {
            if (!entry.is_regular_file()) continue;
            const std::string file = std::filesystem::relative(entry.path(), PathOf(""));
            Data record = ReadSave(file);
            spoil(record);
            if (Data* run = record.Find("dungeon")) {
                std::vector<Data>& gates = run->Find("stage")->Find("arena")->Find("nexts")->GetItems();
                // The list of next arenas grows to 300 copies of its first entry, of which at most
                // 3 may be left after loading.
                gates.resize(300, Data(gates.at(0)));
            }
            WriteSave(file, record.ToJson());
        }

        ReachDungeon();
        PlayUntil("chests or gates", [] {
            return !ChestDirectorLeaf::Get()->GetChests().empty() || !GateDirectorLeaf::Get()->GetGates().empty();
        });
        EXPECT_LE(StageDirectorLeaf::Get()->GetCurrentArena()->GetNextArenas().size(), 3u);
        EXPECT_GE(ChestDirectorLeaf::Get()->GetLootRound(), 0);
        EXPECT_GE(EnemyRoleStateLeaf::GetDungeonRank(), 0);
        QuitDungeon();
        // Pushes one step past each end: the high value must stay at the cap of 9'999'999, the low
        // one at 0.
        Crafts().AddExp(isHigh ? 1 : -1);
        EXPECT_EQ(Crafts().GetExp(), isHigh ? 9'999'999 : 0);
        // Adding to points that were loaded at the top of their type must not wrap round to a
        // negative number.
        Level().Cultivate(1, 0);
        EXPECT_GT(Level().GetDisplayDivine(), 0);
        const UserSettingArchiveContent* settings = GameOptionLeaf::Get()->GetUserSettingArchive();
        EXPECT_EQ(settings->uiLayoutSetting.GetLeftMarginValue(), isHigh ? 10 : 0);
        EXPECT_EQ(settings->audioSetting.GetMusicVolumeValue(), isHigh ? 10 : 0);
        // The count of users was spoiled as well, and the next number must still lie above
        // 100'000'000.
        AccountEntrance::Get()->NewAccount(Ada, "ember");
        EXPECT_GT(AccountProcessorLeaf::Get()->GetCurrent()->_uid, 100'000'000);
        Restart();
        // The second pass needs freshly made files, not those that this pass has already brought
        // into range.
        std::filesystem::remove_all(PathOf(""));
    }
}

TEST_F(MishapTest, APaymentReachesTheDiskOnlyAfterWhatItPaysFor) {
    ReachHome();
    Crafts().AddExp(5000);
    // Each row names the file that gains and the file that pays. Dissolving armor, for example,
    // adds experience to Craft and takes a piece out of Armor, and buying goes the other way.
    const struct {
        void (*deal)();
        const char *gain, *payment;
    } deals[] = {{Cultivate, "Cultivate", "Craft"}, {DissolveArmor, "Craft", "Armor"}, {BuyArmor, "Armor", "Craft"}};
    for (const auto& [deal, gain, payment] : deals) {
        // If the gain is blocked, neither file may change; if the payment is blocked, the gain
        // changes alone. Whichever write fails, the disk never shows a payment without its gain.
        for (const char* blocked : {gain, payment}) {
            SCOPED_TRACE(Concat(gain, " for ", payment, " without ", blocked));
            // Leaves a free piece in the bag for DissolveArmor. The SaveAll after it writes
            // everything out, so that the deal accounts for the differences found later.
            WearArmor(0, 0)->Unload();
            SaveAll();
            const std::string oldGain = ReadBytes(FileOf(gain)), oldPayment = ReadBytes(FileOf(payment));
            Block(blocked);
            deal();
            // Gives the Craft file a change that has nothing to do with the deal, so an ordinary
            // save has a reason to write it and could carry the payment along.
            Crafts().AddWisdom(-1);
            Belongings().SaveArchive(); // as happens every few seconds
            EXPECT_NE(TakeErrors(), "");
            EXPECT_EQ(ReadBytes(FileOf(gain)) == oldGain, blocked == gain);
            EXPECT_EQ(ReadBytes(FileOf(payment)), oldPayment);

            Unblock(blocked);
            // One ordinary save must now bring both files up to date, without the deal being
            // repeated.
            Belongings().SaveArchive();
            EXPECT_NE(ReadBytes(FileOf(gain)), oldGain) << "the deal was made all the same";
            EXPECT_NE(ReadBytes(FileOf(payment)), oldPayment);
        }
    }
}

TEST_F(MishapTest, FilesThatHavePaidForEachOtherAllWaitForTheOneThatCannotBeWritten) {
    ReachHome();
    Crafts().AddExp(5000);
    // Puts a piece in the bag, so that the second case can dissolve one before it buys any.
    BuyArmor();
    const struct {
        const char* blocked;
        // In the first case buying makes Craft wait for Armor, and dissolving makes Armor wait for
        // Craft, which closes a ring. In the second, Craft waits for the blocked Cultivate file,
        // Armor waits for Craft, and the purchase then ties Craft to Armor too.
        std::vector<void (*)()> deals;
    } cases[] = {{"Armor", {BuyArmor, BuyArmor, DissolveArmor}}, {"Cultivate", {Cultivate, DissolveArmor, BuyArmor}}};
    for (const auto& [blocked, deals] : cases) {
        SCOPED_TRACE(blocked);
        SaveAll();
        const std::string crafts = ReadBytes(FileOf("Craft")), armor = ReadBytes(FileOf("Armor"));
        Block(blocked);
        for (void (*deal)() : deals) deal();
        Belongings().SaveArchive();
        EXPECT_EQ(ReadBytes(FileOf("Craft")), crafts);
        EXPECT_EQ(ReadBytes(FileOf("Armor")), armor);
        EXPECT_NE(TakeErrors(), "");

        Unblock(blocked);
        // A save that starts from Craft alone must also write Armor, because the two depend on
        // each other.
        Crafts().SaveArchive();
        EXPECT_NE(ReadBytes(FileOf("Craft")), crafts);
        EXPECT_NE(ReadBytes(FileOf("Armor")), armor);
    }
}

TEST_F(MishapTest, ASaveInTheBackgroundThatFailsIsToldAndHoldsThePaymentBack) {
    ReachHome();
    WearArmor(0, 0)->Unload();
    SaveAll();
    const std::string oldCrafts = ReadBytes(FileOf("Craft")), oldArmor = ReadBytes(FileOf("Armor"));
    Block("Craft");
    CultivateItemDirectorLeaf::Get()->RuinItem(Belongings().armorBagLeaf->itemList.back());
    Crafts().AddExp(70);
    Belongings().SaveDissolution();
    Crafts().AddWisdom(-1);
    // A save marked Soon fails in the background, so the game does not yet know of it when the
    // armor is saved on the next line. The payment must be held back all the same.
    Crafts().SaveArchive(SaveTime::Soon);
    Belongings().armorBagLeaf->SaveArchive(); // before a frame has brought the news
    EXPECT_EQ(ReadBytes(FileOf("Armor")), oldArmor);
    Driver::Play(0.5f);
    EXPECT_TRUE(IsTelling());
    EXPECT_NE(TakeErrors(), "");

    Unblock("Craft");
    // No frame is played between this save and the read below, so the reader must get the new
    // content and not the bytes from before it.
    Crafts().SaveArchive(SaveTime::Soon);
    EXPECT_NE(ReadBytes(FileOf("Craft")), oldCrafts) << "whoever reads next finds it";
}

TEST_F(MishapTest, ANewPlayerGetsItsPlayerFileOnlyWhenAllOthersAreWritten) {
    for (const char* slot : {"Weapon", "Armor", "Craft", "Cultivate"}) {
        SCOPED_TRACE(slot);
        Block(slot);
        Driver::Load("home");
        AccountProcessorLeaf::Get()->SavePlayer();
        // The Player file is the sign that the set is complete. As the case without one shows, the
        // other files are set aside when it is missing, so writing it too early would pass off a
        // partial set as a whole one.
        EXPECT_FALSE(HasSave(FileOf("Player")));
        EXPECT_NE(TakeErrors(), "");

        Unblock(slot);
        AccountProcessorLeaf::Get()->SavePlayer();
        EXPECT_TRUE(HasSave(FileOf(slot)) && HasSave(FileOf("Player")));
        // The account is put down before its folder is deleted, so the next slot starts with a new
        // player again.
        AccountProcessorLeaf::Get()->SetCurrent(std::nullopt);
        std::filesystem::remove_all(PathOf("admin"));
    }
}

TEST_F(MishapTest, AFileThatIsCopiedRightAfterAnotherIsNamedToo) {
    ReachHome();
    Restart();
    for (const char* slot : {"Armor", "Cultivate"}) WriteSave(FileOf(slot), "{");
    ReachHome();
    Belongings().SaveArchive();
    PlayUntil("the first toast", IsTelling);
    // This save copies the second damaged file after the first toast has come up, and that news
    // must not be swallowed by the toast already on show.
    CultivateStateLeaf::Get()->SaveState();
    PlayUntil("the second toast", [] {
        const Annotation* toast = Scenes::Find<Annotation>();
        return toast && toast->GetNode().GetBelow<Label>()->GetText().find("Cultivate") != std::string::npos;
    });
    TakeErrors();
}

TEST_F(MishapTest, ThePlayerIsToldOnceAndOnlyWhenThereIsSomethingToSee) {
    // A plain file has the name that the folder needs, so saving the local settings fails from the
    // start.
    saves.Write("Save/local", "in the way of the folder");
    StartGame();
    Driver::Play(0.5f);
    EXPECT_FALSE(IsTelling()) << "on the cover";
    Driver::Load("title");
    Driver::Play(0.5f);
    EXPECT_FALSE(IsTelling()) << "while the title loads";
    WaitForTitle();
    Driver::Play(2);
    ASSERT_TRUE(IsTelling());
    // A picture is written when the environment variable names a folder; otherwise this line does
    // nothing.
    if (const char* folder = std::getenv("ZORVAN_PICTURES")) Driver::SavePicture(Concat(folder, "/save-failure.png"));
    Node& text = *Scenes::Find<Annotation>()->GetNode().GetFirstChild();
    const Node* target = Pointer::FindTarget(UiRect::Of(text).GetScreenRect().GetCenter());
    // The centre of the text is hit on purpose: whatever lies below the toast must still receive
    // the click.
    EXPECT_NE(target, &text) << "it takes no clicks";

    PlayUntil("the end of the toast", [] { return !IsTelling(); });
    // The same save fails once more, and this time no new toast may appear.
    GameArchiveSystemLeaf::Get()->SaveLocal();
    Driver::Play(0.5f);
    EXPECT_FALSE(IsTelling());
    EXPECT_NE(TakeErrors(), "");
}

} // namespace
} // namespace Zorvan::Game

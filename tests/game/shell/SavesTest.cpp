/*
 * Checks the save files from both sides: what the game writes is read back as bytes or JSON, and
 * files that are altered, blocked or cut short are put in its way to see what it makes of them.
 * Where a test restarts the program, what it finds afterwards has to come from the disk. The tests
 * cover the format, the order of writing, failed reads and writes, unknown items and the settings.
 */
#include "engine/audio/Audio.h"
#include "engine/audio/AudioListener.h"
#include "engine/render/Graphics.h"
#include "engine/scene/Time.h"
#include "game/roles/heroes/HeroTable.h"
#include "game/shell/GameOption.h"
#include "game/shell/ShellTest.h"

namespace Zorvan::Game {
namespace {

using testing::HasSubstr;
using SavesTest = ShellTest;

TEST_F(SavesTest, HaveTheirFormat) {
    Driver::Load("home");
    const std::string bytes = ReadBytes("admin/Player_admin.sav1");
    // The length is given because the text begins with a zero byte; without it the string would
    // end there and be empty.
    EXPECT_EQ(bytes.substr(0, 22), std::string("\0\1\0\0\0\xFF\xFF\xFF\xFF\1\0\0\0\0\0\0\0\6\1\0\0\0", 22));
    EXPECT_EQ(bytes.substr(bytes.size() - 2), "}\x0B");

    Driver::Load("dungeon");
    // Shared by the card, chest and stage sections, whose random states are all zero in this run.
    const std::string unseeded = R"("randState":{"s0":0,"s1":0,"s2":0,"s3":0})";
    const std::pair<const char*, std::string> files[] = {
        {"Account.sav", R"({"archiveVersionId":1,"accountDataTable":{"_accounts":[],"_totalUserCount":0},)"
                        R"("lastUserAccount":"admin","policyAgreed":false})"},
        {"local/UserAccount.sav1", R"({"version":"0","lastUserAccount":"","readAnnouncements":[]})"},
        {"local/UserSetting.sav1", R"({"version":"0","graphicSetting":{"qualityLevel":2,"resolution":2,"frameRate":0},)"
                                   R"("audioSetting":{"globalVolume":10,"musicVolume":10,"sonicVolume":10},)"
                                   R"("uiLayoutSetting":{"leftMargin":2,"rightMargin":2}})"},
        {"admin/Player_admin.sav1", R"({"version":"0","hero":{"active":""},"dungeonMainLevel":0,"dungeonSubLevel":0,)"
                                    R"("bestDungeonMainLevel":0,"bestDungeonSubLevel":0,"dungeonPlaying":true,)"
                                    R"("guide":{"jobs":["firstBattle","firstHome"]}})"},
        {"admin/Armor_admin.sav1", R"({"version":"0","armors":[]})"},
        {"admin/Battle_admin.sav1",
         R"({"version":"0","dungeon":{"seed":0,"card":{)" + unseeded + R"(,"pickedCards":[]},"chest":{)" + unseeded +
             R"(,"excludes":[],"lootRound":0},"stage":{)" + unseeded +
             R"(,"stageLevel":0,"arenaLevel":0,"arena":{"isFighting":false,"isExcellent":false,)"
             R"("current":{"source":"","misc":"","reward":"","elite":""},"nexts":[]}}},)"
             R"("hero":{"state":{"healthDelta":0,"manaDelta":0},"inventory":{"stoneDelta":0,"cards":[]}}})"},
    };
    // Whole texts are compared, so a field that is added, renamed or moved fails here.
    for (const auto& [file, json] : files) EXPECT_EQ(ReadSave(file).ToJson(), json) << file;

    const Data weapons = ReadSave("admin/Weapon_admin.sav1"), cultivation = ReadSave("admin/Cultivate_admin.sav1");
    ASSERT_EQ(cultivation["heroes"].GetItems().size(), HeroTableAsset::Get()->_heroes.size());
    // A hero names its weapon by guid, so the two files have to agree with each other.
    EXPECT_EQ(cultivation["heroes"].GetItems()[0]["inventory"]["weapon"].AsText(),
              weapons["weapons"].GetItems().at(0)["guid"].AsText());
}

TEST_F(SavesTest, ThatTheSystemWillNotReadArePlayedWithDefaultsAndLeftAlone) {
    const std::string files[] = {"local/UserSetting.sav1", "admin/Player_admin.sav1", "admin/Weapon_admin.sav1",
                                 "admin/Craft_admin.sav1", "admin/Cultivate_admin.sav1"};
    // Writing below the save's own path turns that path into a directory, which cannot be opened
    // as a file. This must happen before the first load.
    for (const std::string& file : files) saves.Write("Save/" + file + "/in the way", "");
    ReachHome();
    // Saving the local files, entering the dungeon and logging out give the game its chances to
    // write over the unreadable ones. The marker still being there shows that it did not.
    GameArchiveSystemLeaf::Get()->SaveLocal();
    EnterDungeon();
    LogOut();
    for (const std::string& file : files) EXPECT_TRUE(HasSave(file + "/in the way"));
    EXPECT_NE(TakeErrors(), "");
    EXPECT_THAT(log.GetText(LogLevel::Warning), HasSubstr("the Weapon file cannot be read"));

    LogIn(Ada);
    EXPECT_TRUE(HasSave("100000001/Player_100000001.sav1")) << "the damage is not the next account's";
    EXPECT_TRUE(HasSave("100000001/Weapon_100000001.sav1"));
}

TEST_F(SavesTest, DropAnItemThatTheGameNoLongerHas) {
    ReachHome();
    Data record = ReadSave("admin/Weapon_admin.sav1");
    std::vector<Data>& weapons = record.Find("weapons")->GetItems();
    const std::size_t known = weapons.size();
    // The copy differs from a valid weapon only in its source, so nothing else can be the cause of
    // the error.
    weapons.push_back(weapons.at(0));
    weapons.back().Set("source", "Forgotten");
    Restart();
    // Written between the restart and the next load, so that the new start is the first to read
    // it.
    WriteSave("admin/Weapon_admin.sav1", record.ToJson());

    ReachHome();
    // The exact text also shows that the other weapons loaded without an error.
    EXPECT_EQ(TakeErrors(), "Invalid itemName: 'Forgotten'.\n");
    EXPECT_NE(Worn().weaponItemChunk, nullptr);
    Belongings().SaveArchive();
    // The file held known + 1 weapons, and saving again leaves the unknown one out.
    EXPECT_EQ(ReadSave("admin/Weapon_admin.sav1")["weapons"].GetItems().size(), known);
}

TEST_F(SavesTest, OfANewPlayerEndWithThePlayerFile) {
    Driver::Load("home");
    const std::string lines = log.GetText();
    const std::size_t player = lines.find("Save: '*/Player");
    ASSERT_NE(player, std::string::npos);
    // A slot that was not logged gives npos, the largest position, so it fails the comparison too.
    for (const char* slot : {"Weapon", "Armor", "Craft", "Cultivate"})
        EXPECT_LT(lines.find(Concat("Save: '*/", slot)), player) << slot;
}

TEST_F(SavesTest, ThatCannotBeWrittenLeaveTheOldFileAndAreTriedAgain) {
    ReachHome();
    const std::string file = "admin/Craft_admin.sav1", old = ReadBytes(file);
    // With a directory that is not empty in the backup's place the save has to fail, and it must
    // do so before it touches the real file.
    saves.Write("Save/" + file + ".bak/in the way", "");
    Crafts().AddExp(77);
    Crafts().SaveArchive();
    EXPECT_THAT(TakeErrors(), HasSubstr("Craft"));
    EXPECT_EQ(ReadBytes(file), old);

    // A program that is killed while it saves leaves such a file behind.
    std::filesystem::remove_all(PathOf(file + ".bak"));
    saves.Write("Save/" + file + ".bak", old.substr(0, old.size() / 2));
    // No experience is added after the failed save, so the 77 found below shows that the change
    // was kept for the next attempt. The half-written backup must neither be taken for the save
    // nor stay behind.
    Crafts().SaveArchive();
    EXPECT_EQ(ReadSave(file)["crafts"].GetItems().at(0)["amount"].AsInteger(), 77);
    EXPECT_FALSE(HasSave(file + ".bak"));
}

TEST_F(SavesTest, KeepTheSettings) {
    ReachTitle();
    EXPECT_EQ(Time::GetTargetFrameRate(), 30);
    UserSettingArchiveContent* settings = GameOptionLeaf::Get()->GetUserSettingArchive();
    // Settings are steps and not final values: frame rate 1 becomes 60, resolution 0 becomes a
    // scale of 0.33, volume 5 of 10 becomes 0.5 and music 0 becomes -80.
    settings->graphicSetting.SetFrameRateValue(1);
    settings->graphicSetting.SetResolutionValue(0);
    settings->audioSetting.SetGlobalVolumeValue(5);
    settings->audioSetting.SetMusicVolumeValue(0);
    GameArchiveSystemLeaf::Get()->SaveLocal();

    Restart();
    // Each value is set to something other than what is expected, so that only loading the file
    // can bring the right one.
    Time::SetTargetFrameRate(0);
    Graphics::SetRenderScale(1);
    AudioListener::SetVolume(1);
    Audio::SetVolume(AudioGroup::Music, 0);
    ReachTitle();
    EXPECT_EQ(Time::GetTargetFrameRate(), 60);
    EXPECT_FLOAT_EQ(Graphics::GetRenderScale(), 0.33f);
    EXPECT_FLOAT_EQ(AudioListener::GetVolume(), 0.5f);
    EXPECT_FLOAT_EQ(Audio::GetVolume(AudioGroup::Music), -80);
    // The scale is static and would carry over into later tests.
    Graphics::SetRenderScale(1);
}

} // namespace
} // namespace Zorvan::Game

// What somebody who changes the game may get wrong. Each mistake is one line with the file, the line in it and what was
// expected.

#include "game/GameTest.h"
#include "game/dungeon/cards/CardTable.h"

namespace Zorvan::Game {
namespace {

// Starts the game and then adds a folder of its own to the content, so that a test can write
// faulty files there and load them by their bare names. The test framework makes a new fixture for
// each test, so the files of one test do not reach another.
class MistakesTest : public GameTest {
protected:
    const TemporaryFolder content;

    MistakesTest() {
        StartGame();
        Assets::AddFolder(content.GetPath());
    }
};

TEST_F(MistakesTest, AFileThatCannotBeRightGetsOneLine) {
    // The mistake stands in the second line of each text, which is why each error begins with
    // ":2:", so the line breaks inside the texts count. In "swing", frame 40 is told as 4 s, that
    // is at 10 frames a second, and lies after the end at 0.5 s.
    const struct {
        std::string name, text, error;
    } files[] = {
        {"short", R"({"RoomPlan": {"style": "rooms/styles/hall.json", "plan": ["####",
            "#.#",
            "####"]}})",
         ":2: short.RoomPlan.plan[1]: expected 4 letters, as many as the first row has, found 3"},
        {"letters", R"({"RoomPlan": {"style": "rooms/styles/hall.json", "plan": ["####",
            "#.?#",
            "#??#",
            "####"]}})",
         ":2: letters.RoomPlan.plan[1]: expected '#', '.' or a letter that rooms/styles/hall.json lists among its "
         "things, found \"?\""},
        {"clip", "{\"type\": \"AnimationClip\",\n\"frameRate\": 0}",
         ":2: frameRate: expected a number above 0, found 0"},
        {"swing", R"({"type": "AnimationClip", "length": 0.5, "events": [{"call": "End"},
            {"frame": 40, "call": "Cast"}]})",
         ":2: events: \"Cast\": expected a time up to the clip's end at 0.5 s, found 4 s"},
        {"figure", R"({"type": "OverrideController", "base": "animation/role.json", "clips": {
            "CharacterIdle": "figures/gone.png",
            "CharacterHurt": {"length": 1,
                              "curves": {"alpha": [[0, 1]]}}}})",
         ":2: CharacterIdle: frames: figures/gone.png: there is no such file in the content folders"},
        {"loud", "{\"AudioSource\": {\n\"volume\": 3}}",
         ":2: loud.AudioSource.volume: expected a number from 0 to 1, found the number 3"},
        {"beast", "{\"from\": \"enemies/source.json\", \"EnemySourceChunk\": {\"statistic\": {\n\"baseHealth\": 0}}}",
         ":2: beast.EnemySourceChunk.statistic.baseHealth: expected a number from 1 on, found the number 0"},
        {"sign", "{\"CultureTextWidget\": {\n\"text\": \"ui.confrim\"}}",
         ":2: sign.CultureTextWidget.text: no table of texts has the id \"ui.confrim\""},
    };
    for (const auto& [name, text, error] : files) {
        const std::string path = name + ".json";
        content.Write(path, text);
        Assets::LoadBase(path);
        // The whole text is compared, so a second line about the same mistake fails just as a
        // missing one does. The first round expects a line that begins with "short.json:2:
        // short.RoomPlan.plan[1]".
        EXPECT_EQ(TakeErrors(), path + error + "\n");
    }
    // An heir that changes nothing of it is no second mistake.
    content.Write("heir.json", R"({"from": "short.json"})");
    // The loop has left short.json in the folder, and the heir builds on it.
    Assets::LoadBase("heir.json");
}

TEST_F(MistakesTest, CardsThatASavedRunWouldMixUpOrLoseAreReported) {
    // This has the same file name as the card that it comes from, but in another folder. Names in
    // saves leave out the folder, so the two collide.
    content.Write("mine/card_tea.json", R"({"from": "cards/heals/card_tea.json"})");
    // Without an underscore there is no part after it by which saves could know the card.
    content.Write("mine/steady.json", R"({"from": "cards/card.json"})");
    // Start leads to A, B and C, so the table below reaches all three cards through its one root.
    content.Write("drops.json", R"({"children": {
        "Start": {"DropRootSourceBranch": {"root": {"children": [{"node": "#A"}, {"node": "#B"}, {"node": "#C"}]}}},
        "A": {"DropNodeSourceBranch": {"cardClass": "cards/heals/card_tea.json"}},
        "B": {"DropNodeSourceBranch": {"cardClass": "mine/card_tea.json"}},
        "C": {"DropNodeSourceBranch": {"cardClass": "mine/steady.json"}}}})");
    content.Write("table.json", R"({"type": "CardTable",
        "supplementClass": "cards/stones/card_pebbles.json", "stoneClass": "cards/craft_stone.json", "clusters": [
        {"chest": "cards/chests.json#recover", "roots": ["drops.json#Start"]},
        {"chest": "cards/chests.json#recover"}]})");
    Assets::Load<CardTableAsset>("table.json")->LoadData();
    EXPECT_EQ(
        TakeErrors(),
        "cards/heals/card_tea.json: saves know both as \"Card_tea\"; give one a name of its own, such as "
        "card_steady.json\n"
        "steady: expected a name such as \"card_steady.json\"; saves know an item by what follows the underscore\n"
        "table.json:4: chest: table.json:3 has a cluster for this kind of chest already; only one of them can be "
        "found\n");
}

} // namespace
} // namespace Zorvan::Game

/*
 * Takes two JSON examples out of the content guide and tries them: one becomes a creature's file,
 * the other is put into a copy of the home room, which must then show the new monk.
 */
#include "game/GameTest.h"

namespace Zorvan::Game {
namespace {

/// Returns the example in a guide that holds a text.
std::string FindExample(const std::string& guide, std::string_view text) {
    // Searches backwards from the text for its opening fence; 8 is the length of that fence with
    // its line break.
    const std::size_t place = guide.find(text), begin = guide.rfind("```json\n", place) + 8;
    return guide.substr(begin, guide.find("```", begin) - begin);
}

TEST_F(GameTest, TheNewMonkOfTheGuideStandsAtHome) {
    const std::string guide = Assets::ReadText("../docs/content.md"), list = "\"children\": {";
    std::string home = Assets::ReadText("rooms/home.json");
    home.insert(home.find(list) + list.size(), FindExample(guide, "\"Elder\": {"));
    const TemporaryFolder content;
    content.Write("creatures/monks/elder.json", FindExample(guide, "// creatures/monks/elder.json"));
    content.Write("home_with_elder.json", home);
    Assets::AddFolder(content.GetPath());
    Instantiate(*Assets::Load<Node>("home_with_elder.json"));
    Driver::Step(2);
    EXPECT_TRUE(Driver::IsActive("Elder"));
}

} // namespace
} // namespace Zorvan::Game

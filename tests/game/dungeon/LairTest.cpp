/*
 * Builds a scene in a temporary asset folder for each lair and pool stage, loads it and walks the
 * hero into the corners of the room.
 */
#include <filesystem>

#include "../CornerWalk.h"

namespace Zorvan::Game {
namespace {

class LairTest : public GameTest, protected CornerWalk {};

TEST_F(LairTest, TheHeroIsSeenInEveryCorner) {
    const TemporaryFolder content;
    Assets::AddFolder(content.GetPath());
    int count = 0;
    for (const auto& file : std::filesystem::directory_iterator(ZORVAN_ASSETS "/dungeon/stages")) {
        const std::string name = file.path().stem();
        if (!name.ends_with("_lair") && !name.ends_with("_pool")) continue;
        ++count;
        content.Write("scenes/" + name + ".json", R"({"children": {
            "Room": {"from": "dungeon/stages/)" + name +
                                                      R"(.json"},
            "Practice": {"from": "game/practice.json"}}})");
        Driver::Load(name);
        SkipTutorials();
        WalkIntoCorners(WaitForDungeon()->GetNode(), name);
    }
    // Fails when such a stage is added, removed or renamed, so no room drops out of the walk
    // unnoticed.
    EXPECT_EQ(count, 6);
}

} // namespace
} // namespace Zorvan::Game

#include <regex>
#include <set>

#include "engine/content/TreeReader.h"
#include "engine/core/Values.h"
#include "game/GameTest.h"

namespace Zorvan::Game {
namespace {

/// Files that their own readers know, and that are neither templates nor assets.
bool IsTemplateOrAsset(const std::string& path) {
    return path != "input.json" && path != "pictures.json" && !path.starts_with("service/") &&
           !path.starts_with("scenes/");
}

TEST_F(GameTest, EveryFileLoadsWithoutAnError) {
    const std::vector<std::string> files = Assets::List(".json");
    ASSERT_GT(files.size(), 100u);
    for (const std::string& path : files) {
        if (!IsTemplateOrAsset(path)) continue;
        // A template is asked for its required fields where it is used, so that a base may leave them to its heirs.
        const Data data = Data::Parse(Assets::ReadText(path));
        if (data["type"].IsNone() && data["assets"].IsNone())
            EXPECT_TRUE(Assets::LoadBase(path).object) << path;
        else
            EXPECT_TRUE(Assets::Load<Asset>(path)) << path;
        EXPECT_EQ(TakeErrors(), "") << path;
    }
    for (const std::string& path : files) {
        if (!path.starts_with("scenes/")) continue;
        Driver::Load(std::filesystem::path(path).stem().string());
        Driver::Play(0.5f);
        EXPECT_EQ(TakeErrors(), "") << path;
        Restart();
    }
}

TEST_F(GameTest, EveryTextIsWrittenInBothLanguages) {
    const std::regex row(R"(^[^,]+,("([^"]|"")+"|[^,"]+),("([^"]|"")+"|[^,"]+)$)");
    std::set<std::string> ids;
    for (const std::string& path : Assets::List(".csv")) {
        const std::vector<std::string> lines = Split(Assets::ReadText(path), '\n');
        if (lines.front().starts_with("keyword")) continue;
        for (std::size_t i = 1; i < lines.size(); ++i) {
            if (lines[i].empty()) continue;
            EXPECT_TRUE(std::regex_match(lines[i], row)) << path << ":" << i + 1 << " is not id,zh,en";
            EXPECT_TRUE(ids.insert(lines[i].substr(0, lines[i].find(','))).second)
                << path << ":" << i + 1 << " repeats an id";
        }
    }
}

} // namespace
} // namespace Zorvan::Game

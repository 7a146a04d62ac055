#include <map>
#include <regex>
#include <set>

#include "engine/content/TreeReader.h"
#include "engine/core/Values.h"
#include "engine/render/Font.h"
#include "engine/render/Renderer.h"
#include "game/GameTest.h"

namespace Zorvan::Game {
namespace {

/// Returns whether a file is a template or an asset. The others are known to their own readers only.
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

TEST_F(GameTest, EnemyShotsLieAboveAllOfTheHerosAndWarningsBetweenItsCloudsAndTheFigures) {
    const auto getTop = [](const std::string& path) {
        std::pair top(0, 0);
        Assets::Load<Node>(path)->FindBelow<Renderer>([&](const Renderer& renderer) {
            top = std::max(top, {SortingLayers::Find(renderer.GetSortingLayer()), renderer.sortingOrder});
            return false;
        });
        return top;
    };
    auto highest = std::max(getTop("effects/number.json"), getTop("ui/role_gauge.json"));
    for (const std::string& path : Assets::List(".json"))
        if ((path.starts_with("ammo/hero/") || path.starts_with("effects/sparks/") ||
             path.find("/ammo/") != path.npos) &&
            path != "ammo/hero/elements.json")
            highest = std::max(highest, getTop(path));
    EXPECT_GT(getTop("ammo/enemy/arrow.json"), highest);
    for (const char* warning : {"effects/warning_circle.json", "effects/warning_line.json"}) {
        EXPECT_GT(getTop(warning), getTop("ammo/hero_cloud.json")) << warning;
        EXPECT_LT(getTop(warning).first, SortingLayers::Find("Default")) << warning;
    }
}

TEST_F(GameTest, EveryCardAndWandHasAnIconOfItsOwn) {
    const std::regex icon(R"re("icon": "([^"]+)")re");
    std::map<std::string, std::string> owners;
    for (const std::string& path : Assets::List(".json")) {
        // The places of the shop show the cards that they sell.
        const bool isCard = path.find("/card_") != path.npos && !path.ends_with("_piece.json");
        if ((!isCard && !path.starts_with("wands/")) || path.starts_with("cards/shop/")) continue;
        const std::string text = Assets::ReadText(path);
        std::smatch found;
        if (!std::regex_search(text, found, icon)) continue;
        EXPECT_EQ(owners.emplace(found[1], path).first->second, path);
    }
    EXPECT_GT(owners.size(), 80u);
}

/// Returns what the game fills in or follows: {0}, {percent}, [keyword] and <tags>.
std::set<std::string> FindMarks(const std::string& text) {
    static const std::regex mark(R"(\{\w+\}|\[\w+\]|<[^>]+>)");
    return {std::sregex_token_iterator(text.begin(), text.end(), mark), {}};
}

TEST_F(GameTest, EveryTextIsWrittenInBothLanguagesWithTheSameMarks) {
    const std::regex row(R"(^([^,]+),("(?:[^"]|"")+"|[^,"]+),("(?:[^"]|"")+"|[^,"]+)$)");
    std::set<std::string> ids;
    for (const std::string& path : Assets::List(".csv")) {
        const std::vector<std::string> lines = Split(Assets::ReadText(path), '\n');
        // The service layer keeps most of its Chinese in the code, and its own tests check its tables.
        if (lines.front().starts_with("keyword") || path.starts_with("service/")) continue;
        for (std::size_t i = 1; i < lines.size(); ++i) {
            if (lines[i].empty()) continue;
            SCOPED_TRACE(Concat(path, ":", i + 1));
            std::smatch columns;
            ASSERT_TRUE(std::regex_match(lines[i], columns, row)) << "is not id,zh,en";
            EXPECT_TRUE(ids.insert(columns[1]).second) << "repeats an id";
            EXPECT_EQ(FindMarks(columns[2]), FindMarks(columns[3]));
        }
    }
}

TEST_F(GameTest, TheFontsHaveEveryLetterOfTheTexts) {
    std::set<char32_t> letters;
    for (const char* ending : {".csv", ".txt"})
        for (const std::string& path : Assets::List(ending)) {
            const std::string text = Assets::ReadText(path);
            for (std::size_t at = 0; at < text.size();)
                if (const char32_t letter = NextCodePoint(text, at); letter > U'~') letters.insert(letter);
        }
    ASSERT_GT(letters.size(), 500u);
    // Every font falls back on the default one, which draws a box for what it lacks.
    const auto shape = [](char32_t letter) {
        const Font::Glyph& glyph = Font::GetDefault().GetGlyph(letter, {.size = 64});
        return std::tuple(glyph.place.x, glyph.place.y, glyph.place.width, glyph.place.height, glyph.advance);
    };
    const auto box = shape(U'\U0010FFFF');
    for (const char32_t letter : letters) EXPECT_NE(shape(letter), box) << "U+" << std::hex << static_cast<int>(letter);
}

} // namespace
} // namespace Zorvan::Game

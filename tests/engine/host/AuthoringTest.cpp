#include <filesystem>
#include <fstream>
#include <sstream>

#include <gtest/gtest.h>

#include "LogCapture.h"
#include "TemporaryFolder.h"
#include "engine/content/Assets.h"
#include "engine/core/Random.h"
#include "engine/core/Text.h"
#include "engine/host/Driver.h"
#include "engine/host/Showcase.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/render/Texture.h"
#include "engine/scene/Time.h"
#include "engine/ui/UiRect.h"

namespace Zorvan {

namespace {

namespace fs = std::filesystem;

std::string ReadFile(const fs::path& file) {
    std::ostringstream text;
    text << std::ifstream(file).rdbuf();
    return text.str();
}

/// Writes content files of its own and looks what the game makes of them.
class AuthoringTest : public testing::Test {
protected:
    const TemporaryFolder folder;

    AuthoringTest() {
        Assets::AddFolder(ZORVAN_ASSETS);
        Assets::AddFolder(folder.GetPath());
        Driver::Open();
    }
    ~AuthoringTest() override { Driver::Close(); }
    void Write(const std::string& path, const std::string& text) const { folder.Write(path, text); }
};

/// A piece of JSON in the document, and the file that the sentence before it names last.
struct Example {
    std::string path, json;
};

std::vector<Example> ReadExamples(const std::string& document, std::string_view heading) {
    constexpr std::string_view begin = "```json\n", end = "```";
    std::vector<Example> examples;
    std::size_t from = document.find(heading);
    const std::size_t chapterEnd = document.find("\n## ", from);
    while (from = document.find(begin, from), from < chapterEnd) {
        const std::size_t nameEnd = document.rfind('`', from - 1), name = document.rfind('`', nameEnd - 1) + 1;
        const std::size_t json = from + begin.size(), jsonEnd = document.find(end, json);
        examples.push_back({document.substr(name, nameEnd - name), document.substr(json, jsonEnd - json)});
        from = jsonEnd + end.size();
    }
    return examples;
}

/// Pictures and sounds may not be installed; everything else must be right.
std::string GetOwnErrors(const LogCapture& log) {
    std::string errors;
    for (const std::string& line : Split(log.GetErrors(), '\n')) {
        const std::size_t missing = line.find(": there is no such file");
        const bool isInstalled = missing != std::string::npos && !line.substr(0, missing).ends_with(".json");
        if (!line.empty() && !isInstalled) errors += line + "\n";
    }
    return errors;
}

} // namespace

TEST_F(AuthoringTest, TheNewCreatureOfTheDocumentStrollsThroughTheHall) {
    const fs::path assets = ZORVAN_ASSETS;
    const auto examples = ReadExamples(ReadFile(assets.parent_path() / "docs/content.md"), "## A new creature");
    ASSERT_EQ(examples.size(), 3u);
    for (const auto& [path, json] : examples) {
        if (path != "scenes/ground.json") {
            Write(path, json);
            continue;
        }
        std::string scene = ReadFile(assets / path);
        const std::string_view list = "\"children\": {";
        scene.insert(scene.find(list) + list.size(), json + ",");
        Write("scenes/example.json", scene);
    }
    Random::Seed(1);
    LogCapture log;
    Driver::Load("example");
    const Node* ghoul = Driver::Find("Ghoul");
    ASSERT_TRUE(ghoul);
    const Vec3 start = ghoul->GetPosition();
    Driver::Play(2);
    EXPECT_GT(Length(ghoul->GetPosition() - start), 0.2f);
    EXPECT_EQ(GetOwnErrors(log), "");
}

TEST_F(AuthoringTest, AShownFileIsShownAgainWhenItIsSaved) {
    Write("shown.json", R"({"name": "First"})");
    std::string names;
    Showcase showcase("shown.json", [&](Node& shown) { names += shown.GetName(); });
    showcase.Watch();
    Write("shown.json", R"({"name": "Second"})");
    fs::last_write_time(Assets::FindFile("shown.json"), fs::file_time_type::clock::now() + std::chrono::hours(1));
    Time::PassRealTime(1);
    showcase.Watch();
    EXPECT_EQ(names, "First(Clone)Second(Clone)");
    EXPECT_FALSE(Driver::Find("First(Clone)"));
}

TEST_F(AuthoringTest, APictureThatIsMissingCanBeSeenToBeMissing) {
    Write("a.json", "{\"components\": [{\"type\": \"SpriteRenderer\",\n\"sprite\": \"lost.png\"}]}");
    LogCapture log;
    const auto* renderer = Assets::Load<SpriteRenderer>("a.json");
    ASSERT_TRUE(renderer);
    EXPECT_EQ(renderer->GetSprite(), &Texture::GetMissing());
    EXPECT_EQ(log.GetErrors(),
              "a.json:2: a.SpriteRenderer.sprite: lost.png: there is no such file in the content folders\n");
}

TEST_F(AuthoringTest, TheOrderOfFieldsInAFileDoesNotMatter) {
    Write("a.json", R"({"components": [{"type": "UiRect", "margin": 12, "anchor": "fill"}]})");
    const auto* rect = Assets::Load<UiRect>("a.json");
    ASSERT_TRUE(rect);
    EXPECT_EQ(rect->GetMargin(), (Padding{12, 12, 12, 12}));
}

} // namespace Zorvan

/*
 * Writes content files into a temporary folder and checks what the engine makes of them. The
 * fixture registers the engine's assets and that folder, then opens the Driver, and closes it
 * after each test. The tests cover showing a changed file again, standing in for a missing
 * picture, and fields in an unusual order.
 */
#include <filesystem>

#include <gtest/gtest.h>

#include "LogCapture.h"
#include "TemporaryFolder.h"
#include "engine/content/Assets.h"
#include "engine/host/Driver.h"
#include "engine/host/Showcase.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/render/Texture.h"
#include "engine/scene/Time.h"
#include "engine/ui/UiRect.h"

namespace Zorvan {

namespace {

namespace fs = std::filesystem;

/// Writes content files of its own and looks what the game makes of them.
class AuthoringTest : public testing::Test {
protected:
    // As a member it exists before the constructor body registers its path, and it outlives the
    // Driver::Close in the destructor.
    const TemporaryFolder folder;

    AuthoringTest() {
        Assets::AddFolder(ZORVAN_ASSETS);
        Assets::AddFolder(folder.GetPath());
        Driver::Open();
    }
    ~AuthoringTest() override { Driver::Close(); }
    void Write(const std::string& path, const std::string& text) const { folder.Write(path, text); }
};

} // namespace

TEST_F(AuthoringTest, AShownFileIsShownAgainWhenItIsSaved) {
    Write("shown.json", R"({"name": "First"})");
    std::string names;
    Showcase showcase("shown.json", [&](Node& shown) { names += shown.name; });
    showcase.Watch();
    Write("shown.json", R"({"name": "Second"})");
    // Both writes may fall within one step of the file system's clock, so the time is moved ahead
    // to make the change visible.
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
    // A lost picture leaves a placeholder texture, not a null pointer, and the renderer still
    // loads.
    EXPECT_EQ(renderer->sprite, &Texture::GetMissing());
    EXPECT_EQ(log.GetErrors(),
              "a.json:2: a.SpriteRenderer.sprite: lost.png: there is no such file in the content folders\n");
}

TEST_F(AuthoringTest, TheOrderOfFieldsInAFileDoesNotMatter) {
    Write("a.json", R"({"components": [{"type": "UiRect", "margin": 12, "anchor": "fill"}]})");
    const auto* rect = Assets::Load<UiRect>("a.json");
    ASSERT_TRUE(rect);
    // The single number 12 fills all four sides, and the anchor that follows it in the file must
    // not disturb them.
    EXPECT_EQ(rect->GetMargin(), (Padding{12, 12, 12, 12}));
}

} // namespace Zorvan

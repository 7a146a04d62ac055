/*
 * Checks when the request that AssetReference::Load gives back ends: in a later frame, at once by
 * Wait, or without a result if the file is missing. The fixture counts the completions, and the
 * tests compare the count with the frames that have passed.
 */
#include "engine/content/AssetReference.h"

#include "SceneTest.h"
#include "TemporaryFolder.h"
#include "engine/content/Assets.h"

namespace Zorvan {
namespace {

class AssetReferenceTest : public SceneTest {
protected:
    TemporaryFolder folder;
    int completions = 0;

    AssetReferenceTest() {
        Assets::AddFolder(folder.GetPath());
        folder.Write("hall.json", R"({"tag": "Hall"})");
        folder.Write("vault.json", R"({"tag": "Vault"})");
    }
    ~AssetReferenceTest() override { Assets::Clear(); }

    // Call it once for each reference: Load gives the same request again, so a second listener
    // would count its end twice.
    AssetRequest& Start(AssetReference& reference) {
        AssetRequest& request = reference.Load();
        request.OnCompleted().Add([this](AssetRequest*) { ++completions; });
        return request;
    }
};

TEST_F(AssetReferenceTest, LoadsEndInLaterFramesOneAtATime) {
    AssetReference hall("hall.json"), vault("vault.json");
    EXPECT_EQ(hall.GetRequest(), nullptr);
    AssetRequest& first = Start(hall);
    AssetRequest& second = Start(vault);
    EXPECT_EQ(&hall.Load(), &first);
    EXPECT_FALSE(first.IsDone());

    // Stops at the first completion, so a count of 1 shows that both loads didn't end in the same
    // frame.
    for (int frame = 0; frame < 3 && completions == 0; ++frame) Step();
    EXPECT_EQ(completions, 1);
    Step(3);
    ASSERT_EQ(completions, 2);
    EXPECT_EQ(first.GetResult()->tag, "Hall");
    EXPECT_EQ(second.GetResult()->tag, "Vault");
}

TEST_F(AssetReferenceTest, WaitingEndsTheLoadAtOnceAndOnlyOnce) {
    AssetReference hall("hall.json");
    AssetRequest& request = Start(hall);
    request.Wait();
    EXPECT_NE(request.GetResult(), nullptr);
    // The frames after Wait must not report the completion again.
    Step(3);
    EXPECT_EQ(completions, 1);
}

TEST_F(AssetReferenceTest, AMissingFileEndsWithoutAResult) {
    const LogCapture log;
    AssetReference lost("lost.json");
    AssetRequest& request = Start(lost);
    Step(3);
    // A failed load completes too, so a listener isn't left waiting.
    EXPECT_EQ(completions, 1);
    EXPECT_EQ(request.GetResult(), nullptr);
    EXPECT_NE(log.GetErrors().find("lost.json"), std::string::npos);
}

} // namespace
} // namespace Zorvan

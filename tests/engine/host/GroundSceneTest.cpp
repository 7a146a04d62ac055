#include <gtest/gtest.h>

#include "LogCapture.h"
#include "engine/content/Assets.h"
#include "engine/core/Random.h"
#include "engine/host/Driver.h"
#include "engine/scene/Node.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/UiRect.h"

namespace Zorvan {

namespace {

/// Plays the ground scene as a player would.
class GroundSceneTest : public testing::Test {
protected:
    static void SetUpTestSuite() {
        Assets::AddFolder(ZORVAN_ASSETS);
        Driver::Open();
    }
    static void TearDownTestSuite() { Driver::Close(); }

    GroundSceneTest() {
        Random::Seed(1);
        Driver::Load("ground");
    }

    static Vec2 PlaceOf(const char* name) { return Vec2(Driver::Find(name)->GetPosition()); }
};

} // namespace

TEST_F(GroundSceneTest, TheMageStopsAtAWallAndSlidesAlongIt) {
    constexpr float Wall = -9, HalfWidth = 0.25f, Gap = 0.05f;
    Driver::Find("Mage")->SetPosition({-8, 0, 0});
    Driver::Hold("A");
    Driver::Play(1);
    EXPECT_NEAR(PlaceOf("Mage").x, Wall + HalfWidth + Gap, 1e-3f);
    EXPECT_NEAR(PlaceOf("Mage").y, 0, 1e-3f);
    Driver::Hold("S");
    Driver::Play(0.5f);
    EXPECT_NEAR(PlaceOf("Mage").x, Wall + HalfWidth + Gap, 1e-3f);
    EXPECT_LT(PlaceOf("Mage").y, -0.7f);
    Driver::Release("A");
    Driver::Release("S");
    const Vec2 place = PlaceOf("Mage");
    Driver::Play(0.2f);
    EXPECT_EQ(PlaceOf("Mage"), place);
}

TEST_F(GroundSceneTest, TheStickOnTheScreenSteersTheMageUntilItIsLetGo) {
    const Vec2 start = PlaceOf("Mage"), stick = UiRect::Of(*Driver::Find("Stick")).GetScreenRect().GetCenter();
    Pointer::Press(stick);
    Pointer::Move(stick + Vec2(0, -40));
    Driver::Play(0.5f);
    EXPECT_LT(PlaceOf("Mage").y, start.y - 1);
    Pointer::Release(stick + Vec2(0, -40));
    Driver::Step();
    const Vec2 end = PlaceOf("Mage");
    Driver::Play(0.2f);
    EXPECT_EQ(PlaceOf("Mage"), end);
}

TEST_F(GroundSceneTest, TheLetterOpensAndClosesInBothLanguages) {
    EXPECT_FALSE(Driver::IsActive("Letter"));
    EXPECT_THROW(Driver::Tap("Letter/Close"), std::runtime_error);
    Driver::Tap("Read the letter");
    Driver::Play(0.5f);
    EXPECT_TRUE(Driver::IsActive("Letter"));
    EXPECT_EQ(Driver::ReadText("Title"), "Hall of Embers");
    Driver::Tap("Language");
    EXPECT_EQ(Driver::ReadText("Title"), "余烬大厅");
    Driver::Tap("收好");
    EXPECT_TRUE(Driver::IsActive("Letter")) << "it shrinks first";
    Driver::Play(0.5f);
    EXPECT_FALSE(Driver::IsActive("Letter"));
}

} // namespace Zorvan

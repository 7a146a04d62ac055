/*
 * Loads the scene "ground" for each test and plays it through Driver and Pointer: keys are held,
 * the stick on the screen is dragged and buttons are tapped while Play lets game time pass.
 * Results are read back from the positions, active states and texts of named nodes, or from the
 * pixels of a saved picture. Inputs stay as they are until released, so a test has to let go
 * before it checks that the mage stands still.
 */
#include <gtest/gtest.h>

#include "engine/content/Assets.h"
#include "engine/core/Random.h"
#include "engine/host/Driver.h"
#include "engine/render/Camera.h"
#include "engine/render/Picture.h"
#include "engine/scene/Node.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/UiRect.h"
#include "framework/texts/CultureText.h"

namespace Zorvan {

namespace {

/// Plays the ground scene as a player would.
class GroundSceneTest : public testing::Test {
protected:
    GroundSceneTest() {
        Assets::AddFolder(ZORVAN_ASSETS);
        Runtime::CultureText::SetEnglish(true);
        Driver::Open();
        // Seeded before the scene loads, so that its random numbers start from the same point in
        // each run.
        Random::Seed(1);
        Driver::Load("ground");
    }
    ~GroundSceneTest() override { Driver::Close(); }

    static Vec2 PlaceOf(const char* name) { return Vec2(Driver::Find(name)->GetPosition()); }
};

} // namespace

TEST_F(GroundSceneTest, TheMageStopsAtAWallAndSlidesAlongIt) {
    // His feet are half a unit wide, and stop a hair before they touch.
    constexpr float Touching = -9 + 0.25f, Hair = 0.051f;
    // The wall's face is at x = -9, so his middle must end between -8.75 and -8.699.
    Driver::Find("Mage")->SetPosition({-8, 0, 0});
    Driver::Hold("A");
    Driver::Play(1);
    EXPECT_GT(PlaceOf("Mage").x, Touching);
    EXPECT_LT(PlaceOf("Mage").x, Touching + Hair);
    EXPECT_EQ(PlaceOf("Mage").y, 0);
    // A is still held: he is pushed against the wall while he walks down, and must keep his x.
    Driver::Hold("S");
    Driver::Play(0.5f);
    EXPECT_GT(PlaceOf("Mage").x, Touching);
    EXPECT_LT(PlaceOf("Mage").x, Touching + Hair);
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
    Pointer::Move(stick + Vec2(0, -10));
    Pointer::Move(stick + Vec2(0, -40));
    Driver::Play(0.5f);
    EXPECT_LT(PlaceOf("Mage").y, start.y - 1);
    Pointer::Release(stick + Vec2(0, -40));
    // One frame lets the release take effect before the resting place is read.
    Driver::Step();
    const Vec2 end = PlaceOf("Mage");
    Driver::Play(0.2f);
    EXPECT_EQ(PlaceOf("Mage"), end);
}

TEST_F(GroundSceneTest, TheLetterOpensAndCloses) {
    EXPECT_FALSE(Driver::IsActive("Letter"));
    // The button cannot be tapped while the letter is hidden.
    EXPECT_THROW(Driver::Tap("Letter/Close"), std::runtime_error);
    Driver::Tap("Read the letter");
    Driver::Play(0.5f);
    EXPECT_TRUE(Driver::IsActive("Letter"));
    EXPECT_EQ(Driver::ReadText("Title"), "Hall of Embers");
    Driver::Tap("Put it away");
    EXPECT_TRUE(Driver::IsActive("Letter")) << "it shrinks first";
    Driver::Play(0.5f);
    EXPECT_FALSE(Driver::IsActive("Letter"));
}

TEST_F(GroundSceneTest, APictureShowsTheFireBrighterThanTheDarkness) {
    const std::string file = testing::TempDir() + "zorvan-ground.png";
    Driver::SavePicture(file);
    const Picture picture = Picture::Load(file);
    // Stops here on another size, as the screen points below are used as pixel positions.
    ASSERT_EQ(picture.GetSize(), Int2(1280, 720));
    auto brightnessAt = [&](Vec3 place) {
        const Vec2 point = Camera::GetMain()->ToScreenPoint(place);
        const Picture::Pixel& pixel = picture.At(static_cast<int>(point.x), static_cast<int>(point.y));
        return pixel.r + pixel.g + pixel.b;
    };
    const Vec3 fire = Driver::Find("Brazier 1")->GetPosition();
    EXPECT_GT(brightnessAt(fire + Vec3(0, 0.45f, 0)), 2 * brightnessAt(fire + Vec3(-3, -1, 0)));
}

} // namespace Zorvan

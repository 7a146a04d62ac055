// Plays a small scene as a player would, so that all modules of the engine work together.

#include <gtest/gtest.h>

#include "engine/animation/Animator.h"
#include "engine/content/Assets.h"
#include "engine/core/Describe.h"
#include "engine/host/Driver.h"
#include "engine/input/Input.h"
#include "engine/render/Camera.h"
#include "engine/render/Picture.h"
#include "engine/scene/Node.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/UiRect.h"
#include "framework/animation/AnimationExtension.h"
#include "framework/movement/KinematicMovement.h"
#include "framework/texts/CultureText.h"
#include "framework/widgets/Window.h"

namespace Zorvan {

namespace {

/// Walks by the axes "Horizontal" and "Vertical", or by a stick on the screen while a finger holds it.
class Walker : public Runtime::KinematicMovement {
    ZORVAN_CLASS(Walker, Runtime::KinematicMovement)
public:
    void OnCreate() override {
        KinematicMovement::OnCreate();
        // Follows the base class's own setup, so that a mask set there cannot replace this one,
        // which holds the bit of the wall layer alone.
        SetLayerMask(1 << Layers::Wall);
    }
    void OnFrame() override {
        const Vec2 axes(Input::GetAxis("Horizontal"), Input::GetAxis("Vertical"));
        // The stick wins over the keys while it is tilted: with steering (0, -1) and A held, he
        // walks straight down.
        const Vec2 direction = steering != Vec2(0) ? steering : axes;
        // Without a direction nothing is moved, so he stops in the frame in which the input ends.
        if (direction != Vec2(0)) Move2D(direction, GetSpeed());
    }
    // Keeps the direction, without its z, until the next call, so that OnFrame goes on walking
    // while the finger rests. LetGo must follow, or he walks on.
    void Steer(Vec3 direction) { steering = direction; }
    void LetGo() { steering = Vec2(0); }

private:
    Vec2 steering = Vec2(0);
};
ZORVAN_DESCRIBE(Walker) { ZORVAN_METHODS(Steer, LetGo); }

/// A window that grows when it opens, and shrinks before it is gone.
class Letter : public Runtime::Window {
    ZORVAN_CLASS(Letter, Runtime::Window)
public:
    void Open() override {
        Window::Open();
        Runtime::AnimationExtension::PlayForward(*Get<Animator>(), HashName("Effect"), HashName("speed"), 1);
    }
    // The window stays open here, and goes when NotifyInt gets 0 from the clip running backward.
    void Close() override {
        // Without the flag, a 0 reported at the start of the growing clip would close the window
        // at once.
        isClosing = true;
        Runtime::AnimationExtension::PlayBackward(*Get<Animator>(), HashName("Effect"), HashName("speed"), 1);
    }
    /// Takes the clip's reports, of which 0 means that the window has shrunk.
    void NotifyInt(int pose) {
        // The base class's Close is named outright, since the override would just start the clip
        // again.
        if (isClosing && pose == 0) Window::Close();
    }

private:
    bool isClosing = false;
};
ZORVAN_DESCRIBE(Letter) { ZORVAN_METHODS(NotifyInt); }

class HallTest : public testing::Test {
protected:
    HallTest() {
        Assets::AddFolder(ZORVAN_ASSETS);
        Assets::AddFolder(ZORVAN_TEST_DATA);
        Runtime::CultureText::SetEnglish(true);
        Driver::Open();
        Driver::Load("hall");
    }
    ~HallTest() override { Driver::Close(); }

    static Vec2 PlaceOf(const char* name) { return Vec2(Driver::Find(name)->GetPosition()); }
};

} // namespace

TEST_F(HallTest, TheMageStopsAtAWallAndSlidesAlongIt) {
    // His feet are half a unit wide, and stop a hair before they touch.
    constexpr float Touching = -9 + 0.25f, Hair = 0.051f;
    // He has 0.75 units to walk before he touches at x = -8.75, and one second must suffice for
    // it.
    Driver::Find("Mage")->SetPosition({-8, 0, 0});
    Driver::Hold("A");
    Driver::Play(1);
    EXPECT_GT(PlaceOf("Mage").x, Touching);
    EXPECT_LT(PlaceOf("Mage").x, Touching + Hair);
    EXPECT_EQ(PlaceOf("Mage").y, 0);
    Driver::Hold("S");
    Driver::Play(0.5f);
    EXPECT_GT(PlaceOf("Mage").x, Touching);
    EXPECT_LT(PlaceOf("Mage").x, Touching + Hair);
    // At least 0.7 units in half a second: the wall may stop his way to the left but not the one
    // down.
    EXPECT_LT(PlaceOf("Mage").y, -0.7f);
    Driver::Release("A");
    Driver::Release("S");
    const Vec2 place = PlaceOf("Mage");
    Driver::Play(0.2f);
    EXPECT_EQ(PlaceOf("Mage"), place);
}

TEST_F(HallTest, TheStickOnTheScreenSteersTheMageUntilItIsLetGo) {
    const Vec2 start = PlaceOf("Mage"), stick = UiRect::Of(*Driver::Find("Stick")).GetScreenRect().GetCenter();
    Pointer::Press(stick);
    // The finger slides in two moves, 10 and then 40 below the middle. Since y grows upwards, the
    // mage goes down.
    Pointer::Move(stick + Vec2(0, -10));
    Pointer::Move(stick + Vec2(0, -40));
    Driver::Play(0.5f);
    EXPECT_LT(PlaceOf("Mage").y, start.y - 1);
    Pointer::Release(stick + Vec2(0, -40));
    Driver::Step();
    const Vec2 end = PlaceOf("Mage");
    Driver::Play(0.2f);
    EXPECT_EQ(PlaceOf("Mage"), end);
}

TEST_F(HallTest, TheLetterOpensAndCloses) {
    EXPECT_FALSE(Driver::IsActive("Letter"));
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

TEST_F(HallTest, APictureShowsTheFireBrighterThanTheDarkness) {
    const std::string file = testing::TempDir() + "zorvan-hall.png";
    Driver::SavePicture(file);
    const Picture picture = Picture::Load(file);
    ASSERT_EQ(picture.GetSize(), Int2(1280, 720));
    // Adds up red, green and blue of the pixel where a place in the world appears, so 200, 150 and
    // 50 give 400.
    auto brightnessAt = [&](Vec3 place) {
        const Vec2 point = Camera::GetMain()->ToScreenPoint(place);
        const Picture::Pixel& pixel = picture.At(static_cast<int>(point.x), static_cast<int>(point.y));
        return pixel.r + pixel.g + pixel.b;
    };
    const Vec3 fire = Driver::Find("Brazier")->GetPosition();
    // The flame is looked for 0.45 above the brazier's place, the darkness 3 to the left of it and
    // 1 below.
    EXPECT_GT(brightnessAt(fire + Vec3(0, 0.45f, 0)), 2 * brightnessAt(fire + Vec3(-3, -1, 0)));
}

} // namespace Zorvan

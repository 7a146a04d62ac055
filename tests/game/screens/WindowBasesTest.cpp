/*
 * Exercises windows, guides, toasts, gauges and effects one at a time, each built from its asset
 * or by hand under a bare canvas. The tests start a widget, advance the frames through the driver
 * and then look at nodes, texts and callbacks. Many turn on timing, so the lengths played are
 * chosen to fall on either side of a limit. Where a widget may destroy itself, a Ptr is held and
 * tested, since it turns false with its object.
 */
#include "../GameTest.h"
#include "engine/animation/Animator.h"
#include "engine/animation/AnimatorController.h"
#include "engine/scene/Time.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "game/screens/AnimationEffect.h"
#include "game/screens/Annotation.h"
#include "game/screens/BuffBagView.h"
#include "game/screens/LagWaitingPanel.h"
#include "game/screens/PercentBar.h"
#include "game/screens/UserGuideWindow.h"
#include "game/screens/battle/DropItemSlot.h"

namespace Zorvan::Game {
namespace {

/// Puts the shared templates on an empty canvas, without a game around them.
class WindowBasesTest : public GameTest {
protected:
    // GoogleTest builds a new fixture for each test, so no widget is left over from another one.
    // The base class is constructed before this member is.
    Node& canvas = Instantiate(*Assets::Load<Node>("ui/canvas.json"));

    template<class T> T& Make(const std::string& file) {
        return *Ptr(Instantiate(*Assets::Load<Node>(file), &canvas).Get<T>());
    }
};

TEST_F(WindowBasesTest, AWindowTakesInputOnlyOnceItIsOpenAndHidesOnlyOnceItHasFaded) {
    auto& window = Make<AnimateWindow>("ui/window.json");
    const CanvasGroup& input = *window.Get<CanvasGroup>();
    window.Construct();
    // With the game's time stopped, the window still has to fade in and out, so its animation must
    // not depend on scaled time.
    Time::SetScale(0);
    window.Open();
    Driver::Step(2);
    EXPECT_FALSE(input.isInteractable);
    Driver::Step(1, 5); // its report is not lost in a long frame
    EXPECT_TRUE(input.isInteractable);

    Driver::PressBack();
    EXPECT_TRUE(window.GetNode().IsActive());
    Driver::Play(0.3f);
    EXPECT_FALSE(window.GetNode().IsActive());

    window.Open();
    Driver::Step(2);
    // Closing comes two frames after opening, before the window has taken input. The opening that
    // was cut short must not enable input later, and the state must still come to rest at none.
    window.Close();
    Driver::Step(2);
    EXPECT_FALSE(input.isInteractable) << "closed while it appeared";
    Driver::Play(0.3f);
    EXPECT_EQ(window.GetEffectState(), EffectState::none);
    EXPECT_FALSE(window.GetNode().IsActive());
}

TEST_F(WindowBasesTest, ALessonGoesThroughItsStepsAndRunsEachAcceptActionOnce) {
    auto& guide = Make<UserGuideWindow>("ui/guide_window.json");
    const Ptr<UserGuideMaskPanel> lesson =
        guide.ShowGuide(Assets::Load<Node>("screens/battle/lessons/first_battle.json")->Get<UserGuideMaskPanel>());
    std::string heard;
    lesson->OnFinished().AddListener([&] { heard += "finished"; });
    // Accept is tapped twice below, but the action belongs to the first step alone; if it were
    // kept, the result would read "accepted accepted finished".
    lesson->_acceptAction = [&] { heard += "accepted "; };
    EXPECT_FALSE(lesson->IsAcceptOffered());
    lesson->PlayNext();
    Driver::Play(0.4f);
    EXPECT_TRUE(Driver::IsActive("First"));
    Driver::Tap("Accept");
    EXPECT_TRUE(Driver::IsActive("Second"));
    EXPECT_FALSE(Driver::IsActive("First"));
    Driver::Tap("Accept");
    EXPECT_EQ(heard, "accepted finished");
    EXPECT_FALSE(lesson);
}

TEST_F(WindowBasesTest, ToastsKeepTheirDistanceAlsoWhenTheirOwnerWasHiddenMeanwhile) {
    auto& owner = Node::Make("Owner", &canvas).Add<Widget>();
    AnnotationCreater toasts;
    toasts._source = Assets::Load<Node>("ui/toast.json")->Get<Annotation>();
    toasts.Init(&owner);
    toasts.Pop();
    Driver::Play(0.1f);
    // Only 0.1 s after the first toast is too soon, so this pop adds no node at once and the count
    // stays at 1.
    toasts.Pop();
    EXPECT_EQ(owner.GetNode().GetChildCount(), 1);
    owner.GetNode().SetActive(false);
    Driver::Play(0.15f);
    owner.GetNode().SetActive(true);
    EXPECT_EQ(owner.GetNode().GetChildCount(), 0) << "an old toast does not come back with its owner";
    toasts.Pop();
    Driver::Play(0.25f);
    toasts.Pop();
    EXPECT_EQ(owner.GetNode().GetChildCount(), 2);
    Driver::Play(2);
    EXPECT_EQ(owner.GetNode().GetChildCount(), 0);
}

TEST_F(WindowBasesTest, LoadingSlidesInRealTimeAndWaitsForItsLastCondition) {
    auto& loading = Make<LoadingWindow>("ui/loading_window.json");
    std::string called;
    Time::SetScale(0);
    // This callback must never run: the next StartLoad begins before the second is over and
    // replaces it.
    loading.StartLoad(0, 1, 1, [&] { called += "replaced"; });
    Driver::Play(0.5f);
    EXPECT_NEAR(loading.GetPercent(), 0.5f, 0.03f);

    bool isReady = false;
    loading.AddWaitCondition([] { return false; });
    // Replaces the condition above, which could never be met; if both counted, "done" would not be
    // reached. Until it holds, the load stays at its end value of 99% however long it waits.
    loading.AddWaitCondition([&] { return isReady; });
    loading.StartLoad(0.5f, 0.99f, 0.2f, [&] { called += "done"; });
    Driver::Play(2);
    EXPECT_EQ(Driver::ReadText("Progress"), "99%");
    EXPECT_EQ(called, "");
    isReady = true;
    Driver::Step(3);
    EXPECT_EQ(called, "done");

    // A duration of zero finishes inside the call itself, so the callback has run before StartLoad
    // returns.
    loading.StartLoad(0, 1, 0, [&] { called += " at once"; });
    EXPECT_EQ(called, "done at once");
    loading.StartLoad(0, 1, 0.1f, [&] { called += " though closed"; });
    loading.Close();
    Driver::Play(1);
    EXPECT_EQ(called, "done at once");
}

TEST_F(WindowBasesTest, TheLagPanelShowsItsAnimationOnlyAfterALongWait) {
    auto& panel = Make<LagWaitingPanel>("ui/lag_panel.json");
    panel.Show();
    Driver::Play(0.8f);
    // A repeated Show starts the wait anew. At the first check 1.6 s have passed since the first
    // call but only 0.8 s since this one; the animation is there at 1.1 s.
    panel.Show();
    Driver::Play(0.8f);
    EXPECT_FALSE(Driver::IsActive("Waiting"));
    Driver::Play(0.3f);
    EXPECT_TRUE(Driver::IsActive("Waiting"));
}

TEST_F(WindowBasesTest, GaugesRoundToEvenAndReadEmptyWithoutAMaximum) {
    auto& bar = Make<PercentBar>("ui/percent_bar.json");
    struct Case {
        float value, max;
        const char* text;
        float share;
    };
    // Both numbers are rounded to even before the share is taken: 99.5 and 200.5 become 100 and
    // 200, giving exactly 0.5, where the raw values would give about 0.496. The share stops at 1
    // for 98 of 10, and a maximum of 0 reads as empty instead of dividing by it.
    for (const Case& c : {Case{99.5f, 200.5f, "100/200", 0.5f},
                          {98.5f, 10, "98/10", 1},
                          {0, 100, "0/100", 0},
                          {0.3f, 100, "0/100", 0},
                          {5, 0, "5/0", 0}}) {
        bar.SetValue(c.value, c.max);
        EXPECT_EQ(bar.text->GetText(), c.text);
        EXPECT_EQ(bar.GetDetailProgress(), c.share) << c.text;
        EXPECT_EQ(Driver::IsActive("Fill"), c.share > 0) << c.text;
    }
    bar.SetHealth(0.3f, 100);
    EXPECT_EQ(bar.text->GetText(), "1/100") << "who still lives has some health to show";
    bar.SetHealth(0, 100);
    EXPECT_EQ(bar.text->GetText(), "0/100");

    auto& building = Make<MaskPercentBuildingBar>("ui/building_gauge.json");
    building.SetProgress(0.759f);
    EXPECT_FLOAT_EQ(building.GetNode().FindChild("Mask")->GetLocalPosition().x, -0.2f);
    // Progress beyond the maximum, 7 of 5, leaves the mask at 0 and does not push it further.
    building.SetValue({7, 5});
    EXPECT_FLOAT_EQ(building.GetNode().FindChild("Mask")->GetLocalPosition().x, 0);
}

TEST_F(WindowBasesTest, TheTimeOfABuffIsWrittenInThreeWays) {
    // Below ten seconds the tenths are cut, not rounded, so 9.96 gives "9.9"; below a minute whole
    // seconds are shown, then minutes and seconds. Hours are left out: 3725 s is 1 h 2 min 5 s and
    // reads "2:05".
    for (const auto& [seconds, text] :
         {std::pair(9.96f, "9.9"), {10.4f, "10"}, {60.0f, "1:00"}, {75.0f, "1:15"}, {3725.0f, "2:05"}})
        EXPECT_EQ(BuffSlotWidget::ToTimeText(seconds), text);
}

TEST_F(WindowBasesTest, ACardIsSoundOnlyWhenEachOfItsClosingClipsComesToAnEnd) {
    // The text breaks off inside the state Left, so that each file below can finish it
    // differently. Taken calls End from its clip; Left does not.
    const std::string start = R"({"from": "screens/battle/offer/card.json", "Animator": {"controller": {
        "type": "StateController", "parameters": {"picked": -1},
        "any": [{"to": "Taken", "when": "picked == 1"}, {"to": "Left", "when": "picked == 0"}],
        "states": [{"name": "Idle", "clip": {"length": 1}},
                   {"name": "Taken", "clip": {"length": 1, "events": [{"call": "End"}]}},
                   {"name": "Left", "clip": {"length": 1})";
    saves.Write("stuck.json", start + "}]}}}");
    // Left now leads on to Taken and reaches its End event that way, which is enough for CanEnd.
    saves.Write("sound.json", start + R"(, "next": [{"to": "Taken"}]}]}}})");
    Assets::AddFolder(saves.GetPath());
    EXPECT_FALSE(Make<DropItemSlot>("stuck.json").CanEnd());
    EXPECT_TRUE(Make<DropItemSlot>("sound.json").CanEnd());
}

TEST_F(WindowBasesTest, AnEffectEndsWithItsClipUnlessToldOtherwise) {
    const auto play = [&] {
        Node& node = Node::Make("Flash", &canvas);
        // The node stays inactive until its parts are added, so the effect starts with the
        // controller already in place.
        node.SetActive(false);
        node.Add<Image>();
        node.Add<Animator>().SetController(
            Assets::Load<AnimatorController>("screens/battle/fight/animations.json#white"));
        const Ptr<AnimationEffect> effect = &node.Add<AnimationEffect>();
        node.SetActive(true);
        return effect;
    };
    const Ptr<AnimationEffect> plain = play(), heard = play(), timed = play();
    int deaths = 0;
    // A listener also keeps the effect from being destroyed with its clip: it is told of the end
    // once, and the object is still there afterwards.
    heard->OnDead().AddListener([&] { ++deaths; });
    timed->_autoDestroy = false;
    // Counts from the start, not from the end of the clip: still there after 1.5 s, gone after 2.1
    // s.
    timed->_duration = 2;
    Driver::Play(0.5f);
    EXPECT_TRUE(plain);
    Driver::Play(1);
    EXPECT_FALSE(plain);
    EXPECT_TRUE(heard);
    EXPECT_EQ(deaths, 1);
    EXPECT_TRUE(timed);
    Driver::Play(0.6f);
    EXPECT_FALSE(timed);
}

} // namespace

} // namespace Zorvan::Game

/*
 * Plays timelines in frames of 0.02 s and compares every value they tell with the curves they
 * hold. The fixture gathers single and multiple values in one list and counts the finishes, so the
 * size of the list is the number of tellings, the first of which happens inside Play itself. Two
 * shorter tests cover the lookup of replaced animation clips and calling methods by name.
 */
#include "SceneTest.h"
#include "engine/animation/AnimationClip.h"
#include "engine/animation/Animator.h"
#include "framework/actors/ActorComponent.h"
#include "framework/animation/AnimationClipOverrides.h"
#include "framework/animation/AnimationNotifyOld.h"
#include "framework/animation/CurveSource.h"
#include "framework/animation/Timeline.h"

namespace Zorvan::Runtime {

namespace {

class TimelineTest : public SceneTest {
protected:
    ActorComponent& owner = Node::Make("owner").Add<ActorComponent>();
    Timeline timeline;
    std::vector<std::vector<float>> told;
    int finishes = 0;

    TimelineTest() {
        timeline.InitDefaultCurve();
        ListenTo(timeline);
    }
    void ListenTo(Timeline& heard) {
        heard.onAnimation.Add([this](float value) { told.push_back({value}); });
        heard.onMultiAnimation.Add([this](const std::vector<float>& values) { told.push_back(values); });
        heard.onAnimationFinish.Add([this] { ++finishes; });
    }
};

Curve LineTo(float time, float value) { return Curve::Linear(0, 0, time, value); }

} // namespace

TEST_F(TimelineTest, TellsTheValuesOfEachFrame) {
    timeline.curves = {LineTo(1, 10)};
    // The second argument is a speed: one play lasts 1 / 11 s. Values are told at 0, 0.02, 0.04,
    // 0.06 and 0.08 s, five in all, and the last is 0.08 * 11 * 10 = 8.8.
    timeline.Play(owner, 11); // for 0.09 s
    Step(10);
    ASSERT_EQ(told.size(), 5u);
    EXPECT_NEAR(told[4][0], 8.8f, 1e-3f); // the end is told only when a frame meets it
    EXPECT_EQ(finishes, 1);
    EXPECT_TRUE(timeline.IsPlaying()); // nobody has said otherwise

    timeline.Suspend();
    told.clear();
    Timeline longer;
    ListenTo(longer);
    longer.curves = {LineTo(2, 10), LineTo(1, 1)};
    // The speed counts whole plays, not seconds of curve, so 1 / 10 s covers the longest curve of
    // length 2. After 0.08 s the curves are read at 0.8 * 2 = 1.6: the first gives 10 * 1.6 / 2 =
    // 8, and the second, which ended at 1, holds its last value.
    longer.Play(owner, 10);
    Step(4);
    longer.Stop();
    Step(4);
    ASSERT_EQ(told.size(), 5u);
    EXPECT_NEAR(told[4][0], 8, 1e-3f); // lasts as long
    EXPECT_NEAR(told[4][1], 1, 1e-3f);
    EXPECT_EQ(finishes, 2);
    // The first argument picks the curve and the second is the time on it, zero if left out: curve
    // 0 at time 1 gives 10 / 2 = 5.
    EXPECT_EQ(longer.GetValue(1), 0);
    EXPECT_EQ(longer.GetValue(0, 1), 5);
}

TEST_F(TimelineTest, LoopsAndMayIgnoreThePause) {
    timeline.onAnimationFinish.Add([this] { timeline.TimelineStopped(); });
    timeline.Play(owner, 10, true);
    Step(20);
    EXPECT_EQ(finishes, 0);
    // One telling in Play and one in each of the 20 frames. A round takes 0.1 s or five frames, so
    // four rounds go by without a finish.
    EXPECT_EQ(told.size(), 21u);
    Time::SetScale(0);
    timeline.Stop();
    EXPECT_EQ(finishes, 1);
    // It is the listener's call to TimelineStopped that clears this state; in the test above,
    // without such a listener, it stayed set after the finish.
    EXPECT_FALSE(timeline.IsPlaying());
    told.clear();
    Step(5);
    EXPECT_TRUE(told.empty()); // although the listener has dropped the handle

    for (const auto mode : {AnimationUpdateMode::Normal, AnimationUpdateMode::Unscaled}) {
        timeline.updateMode = mode;
        timeline.Play(owner, 10);
        Step(10);
        // The clock still stands at scale 0, so the normal play cannot get on, while the unscaled
        // one is through after five frames.
        EXPECT_EQ(timeline.IsPlaying(), mode == AnimationUpdateMode::Normal);
        timeline.Suspend();
    }
}

TEST_F(TimelineTest, PlaysTwiceAtOnceAndStopEndsTheSecondPlay) {
    timeline.Play(owner, 1);
    timeline.Play(owner, 1);
    told.clear();
    Step();
    // Each play tells its own value in every frame. After Stop only the first goes on and adds one
    // more, which makes three.
    EXPECT_EQ(told.size(), 2u);
    timeline.Stop();
    Step();
    EXPECT_EQ(told.size(), 3u);
}

TEST_F(TimelineTest, TakesItsCurvesFromASource) {
    Vector2Curve* shared = new Vector2Curve;
    Assets::Add("shared.json", *shared);
    shared->x = LineTo(1, 1);
    shared->y = LineTo(1, 2);
    timeline.InitSourceCurve(*shared);
    EXPECT_EQ(timeline.GetCurveCount(), 2);
    EXPECT_EQ(timeline.GetValue(1, 0.5f), 1);
    timeline.Play(owner, 1);
    // Checked without a step, so this is the telling made by Play, with one value for each curve
    // of the source.
    EXPECT_EQ(told, (std::vector<std::vector<float>>{{0, 0}}));
    EXPECT_EQ(shared->GetItem(1), &shared->y);
    EXPECT_EQ(shared->GetItem(2), nullptr);
    Assets::Clear();
}

TEST(AnimationClipOverrides, AreFoundByTheClipThatTheyReplace) {
    AnimationClip *run = new AnimationClip, *fly = new AnimationClip;
    Assets::Add("clips/run.json", *run);
    Assets::Add("clips/fly.json", *fly);
    AnimationClipOverrides clips(1);
    clips.push_back({run, nullptr});
    // Entries are looked up by the original clip, either by pointer or by its name, which is the
    // file name without folder and ending. Setting a name that no original has adds nothing.
    clips.SetItem("run", fly);
    clips.SetItem("fly", run); // the name of a replacement finds nothing
    EXPECT_EQ(clips.GetItem("run"), fly);
    EXPECT_EQ(clips.GetItem("fly"), nullptr);
    EXPECT_EQ(clips.GetItem(run), fly);
    clips.SetItem(run, run);
    EXPECT_EQ(clips.GetMain(), run);
    Assets::Clear();
}

TEST_F(SceneTest, AnimationsCallByName) {
    auto& notify = Node::Make("figure").Add<AnimationNotifyOld>();
    std::string heard;
    notify.action.AddListener([&] { heard += "!"; });
    notify.actionInt.AddListener([&](int value) { heard += std::to_string(value); });
    notify.actionString.AddListener([&](const std::string& value) { heard += value; });
    // The method is chosen by its text name and the argument has to fit its parameter, as each of
    // the three variants shows.
    CallByName(notify, "Notify");
    CallByName(notify, "NotifyInt", 7);
    CallByName(notify, "NotifyString", std::string("hit"));
    EXPECT_EQ(heard, "!7hit");
}

} // namespace Zorvan::Runtime

/*
 * Plays an animated ticker on a small body and compares the words its hooks leave in `played`,
 * frame by frame, with the phases expected. Tests of the fixture call MakeBody first, because it
 * builds the body and the ticker they drive. From then on the clip's own calls and the owner's
 * Play, Finish, Pause and Resume push the ticker along, and Read shows what reached the animator's
 * parameters.
 */
#include "tree/ticker/AnimateTicker.h"
#include "ContentFolder.h"
#include "Frames.h"
#include "engine/animation/AnimationClip.h"
#include "engine/animation/Animator.h"
#include "engine/animation/AnimatorController.h"
#include "tree/model/AnimatorLeaf.h"

namespace Zorvan::Game {

namespace {

/// A body whose attack takes a second, ticks in its middle and ends with a call that the test chooses.
class AnimateTickerTest : public TreeTest {
protected:
    Animator* body = nullptr;
    AnimateTickerLeaf* ticker = nullptr;

    // `lastCall` is spliced into the JSON as the name of the second event, which carries no time
    // and so falls on the end of the clip.
    void MakeBody(const ContentFolder& content, const char* lastCall) {
        content.Write("moves.json", Concat(R"({"type": "StateController", "parameters": {"attack": 0, "rate": 1},
            "states": [{"name": "Attack", "speed": "rate", "clip": {"length": 1, "events": [
                {"time": 0.45, "call": "NotifyTick"}, {"call": ")",
                                           lastCall, R"("}]}}]})"));
        Node& node = Node::Make("body");
        body = &node.Add<Animator>();
        body->SetController(Assets::Load<AnimatorController>("moves.json"));
        body->SetEnabled(false);
        auto* animator = NewOwned<AnimatorLeaf>(pool);
        animator->playerObject = body;

        ticker = pool->NewLeaf<AnimateTickerNativeLeaf>();
        ticker->Init();
        ticker->parameter.Set("attack");
        ticker->rateParameter.Set("rate");
        ticker->state.Set("Attack");
        ticker->SetExecutor(animator, &node.Add<AnimationNotify>());
        NoteHook(ticker->onPlay, "play");
        NoteHook(ticker->onStart, "start");
        NoteHook(ticker->onTick, "tick");
        NoteHook(ticker->onFinish, "finish");
        NoteHook(ticker->onStop, "stop");
    }
    float Read(const char* parameter) const { return body->GetFloat(HashName(parameter)); }
};

} // namespace

TEST_F(AnimateTickerTest, TheClipAndTheOwnerLeadItThroughItsPhases) {
    struct Case {
        const char* lastCall;
        /// What the owner does after the first frame: p plays, f finishes, ! breaks it off, _ pauses, r resumes.
        const char* steps;
        const char* atOnce;
        const char* later;
        bool goesOn;
    };
    // The clip stands at 0.25 when the steps are taken. Frame 1 brings it to 0.5, past the tick at
    // 0.45; frame 3 to 1, where the last call comes; frame 5 past the next tick. After "fp" the
    // tick still comes in frame 1, so playing again does not rewind the clip.
    const Case cases[] = {
        {"NotifyFinish", "", "", "1: tick 3: start 5: tick ", true},
        {"NotifyFinish", "p", "", "1: tick 3: start 5: tick ", true},
        {"NotifyFinish", "f", "finish ", "1: tick 3: stop ", false},
        {"NotifyFinish", "fp", "finish start ", "1: tick 3: start 5: tick ", true},
        {"NotifyStop", "", "", "1: tick 3: stop ", false},
        {"NotifyFinish", "_!f", "stop ", "", false},
        {"NotifyStop", "_", "", "", true},
        {"NotifyStop", "_r", "", "1: tick 3: stop ", false},
        {"NotifyStop", "_p", "", "1: tick 3: stop ", false},
    };
    // Finish with this context stops the ticker at once, while Finish(nullptr) lets the round run
    // to the end of the clip.
    const Ref<FNotifyProbeContext> stop = MakeRef<FNotifyProbeContext>();
    stop->nameValue = "Stop";
    for (const Case& c : cases) {
        SCOPED_TRACE(Concat(c.lastCall, " ", c.steps));
        const ContentFolder content;
        MakeBody(content, c.lastCall);
        ticker->Play(nullptr);
        EXPECT_EQ(TakePlayed(), "play start ");
        Step(1, 0.25f);
        for (const char step : std::string_view(c.steps)) {
            if (step == 'p') ticker->Play(nullptr);
            if (step == 'f') ticker->Finish(nullptr);
            if (step == '!') ticker->Finish(stop);
            if (step == '_') ticker->Pause(nullptr);
            if (step == 'r') ticker->Resume(nullptr);
        }
        EXPECT_EQ(TakePlayed(), c.atOnce);
        EXPECT_EQ(PlayedByFrame(5, 0.25f), c.later);
        EXPECT_EQ(ticker->IsCleared(), !c.goesOn);
        EXPECT_EQ(Read("attack"), c.goesOn ? 1 : 0);
        // Whatever the old body still notes while it goes is thrown away here, so it cannot show
        // up in the next case.
        body->GetNode().Destroy();
        Step();
        TakePlayed();
    }
}

TEST_F(AnimateTickerTest, TheRateCountsPlaysOfTheClipInASecond) {
    const ContentFolder content;
    content.Write("swing.json", R"({"type": "AnimationClip", "length": 2, "events": [{"call": "NotifyStop"}]})");
    MakeBody(content, "NotifyFinish");
    ticker->animationNameString = "Attack";
    ticker->SetAnimation(Assets::Load<AnimationClip>("swing.json"));
    ticker->rateScaleValue = 0.5f;
    // The clip lasts 2 seconds, so the speed sent is 2 * 4 * 0.5 = 4. One play then takes half a
    // second, and its last call comes in frame 2.
    ticker->SetRate(4);
    ticker->Play(nullptr);
    TakePlayed();
    EXPECT_EQ(Read("rate"), 4);
    EXPECT_EQ(PlayedByFrame(3, 0.25f), "2: stop ") << "its own clip has taken the place of the controller's";

    // Set behind the ticker's back: if the refresh sent its rate again, 4 would replace the 7.
    body->SetFloat(HashName("rate"), 7);
    ticker->SetRate(4);
    ticker->RefreshAnimation(nullptr);
    EXPECT_EQ(Read("rate"), 7) << "the same rate is not sent again";
    ticker->SetAnimationLength(3);
    // Makes the next refresh send again, now with the new length: 3 * 4 * 0.5 = 6.
    ticker->MarkRateDirty();
    ticker->RefreshAnimation(nullptr);
    EXPECT_EQ(Read("rate"), 6);
}

TEST_F(TreeTest, ABodyWithoutAnAnimatorIgnoresItsPoses) {
    // Its playerObject stays unset, so the calls below have no animator to act on.
    auto* animator = pool->NewLeaf<AnimatorLeaf>();
    auto* ticker = pool->NewLeaf<AnimateTickerNativeLeaf>();
    ticker->SetExecutor(animator, nullptr);
    ticker->SetRate(2);
    EXPECT_NO_THROW({
        ticker->Play(nullptr);
        ticker->Pause(nullptr);
        ticker->Stop(nullptr);
        animator->SetAnimation("Attack", animator->GetAnimation("Idle"));
    });
    EXPECT_TRUE(ticker->IsCleared());
}

} // namespace Zorvan::Game

/*
 * Checks how an animator moves through states, picks pictures, applies curves and makes the calls
 * of clips. Controllers and clips are written as JSON into the folder of the test, loaded, and
 * advanced by steps of a given length. The results are then read from the animator, the nodes, the
 * card on show and the calls an easel has heard. Expected values depend on the exact number and
 * length of the steps, because an animator keeps its time from one step to the next.
 */
#include "engine/animation/Animator.h"

#include "AnimationTest.h"
#include "engine/animation/OverrideController.h"

namespace Zorvan {

namespace {

constexpr int Attack = HashName("attack"), Move = HashName("move"), Hurt = HashName("hurt"), Pace = HashName("pace");

/// Stands, walks, strikes and flinches; each clip is there to be replaced.
const char* creature = R"({
    "type": "StateController",
    "parameters": {"move": 0, "attack": false, "hurt": "trigger", "pace": 1},
    "states": [
        {"name": "Idle", "clip": "CreatureIdle",
         "next": [{"to": "Attack", "when": "attack"}, {"to": "Run", "when": "move > 0"}]},
        {"name": "Run", "clip": "CreatureRun", "speed": "pace",
         "next": [{"to": "Attack", "when": "attack"}, {"to": "Idle", "when": "move == 0"}]},
        {"name": "Attack", "clip": "CreatureAttack", "next": [{"to": "Idle", "when": "end and !attack"}]},
        {"name": "Hurt", "clip": "CreatureHurt", "next": [{"to": "Idle"}]}
    ],
    "any": [{"to": "Hurt", "when": "hurt"}]
})";

// The keys under "clips" are the clip names of the creature, not its state names. "a[2~4].card"
// stands for a2, a3 and a4, which at 8 pictures a second last 0.375 seconds. Event frames count
// from 0, so frame 1 of the attack falls at 0.125 seconds, together with a6.
const char* mage = R"({
    "type": "OverrideController",
    "base": "creature.json",
    "clips": {
        "CreatureIdle": "a1.card",
        "CreatureRun": {"frames": "a[2~4].card", "frameRate": 8, "loop": true},
        "CreatureAttack": {"frames": "a[5~6].card", "frameRate": 8,
                           "events": [{"frame": 1, "call": "NotifyInt", "with": 7}]},
        "CreatureHurt": {"frames": "a[7~8].card", "frameRate": 8}
    }
})";

} // namespace

TEST_F(AnimationTest, ACurveFindsAFieldByItsShortKeyUnlessAnotherHasThatVeryName) {
    // "bulge" has no exact match and falls back to the wallet's _bulge. "alpha" would fit the
    // wallet's _alpha in the same way, but the easel has a field of that very name and gets the
    // 0.25, although the wallet comes first.
    Write("controller.json", R"({"type": "StateController", "states": [{"name": "Idle", "clip": {"length": 1,
        "curves": {"bulge": [[0, 3]], "alpha": [[0, 0.25]], "_alpha": [[0, 7]]}}}]})");
    Write("stand.json", R"({"Wallet": {}, "Easel": {}, "Animator": {"controller": "controller.json"}})");
    const Node& stand = Instantiate(*Assets::Load<Node>("stand.json"));
    Step(2, 0.125f);
    EXPECT_EQ(stand.Get<Wallet>()->_bulge, 3);
    EXPECT_EQ(stand.Get<Wallet>()->_alpha, 7);
    EXPECT_EQ(stand.Get<Easel>()->alpha, 0.25f);
}

TEST_F(AnimationTest, ACreatureGoesThroughTheStatesOfItsKindWithPicturesOfItsOwn) {
    Write("creature.json", creature);
    Easel& easel = Make(mage, "mage.json");
    Animator& animator = *easel.Get<Animator>();
    // One picture lasts an eighth of a second, which is one frame here.
    std::string shown;
    const auto play = [&](int frames) {
        for (int i = 0; i < frames; ++i) {
            Step(1, 0.125f);
            // Dropping the leading "a" leaves one digit for each frame, so "34" means a3 and then
            // a4.
            shown += easel.GetCard().substr(1);
        }
        return std::exchange(shown, {});
    };
    EXPECT_EQ(play(2), "11");
    animator.SetInteger(Move, 1);
    // The step that enters a state also advances it. Run therefore opens with a3 at 0.125 seconds,
    // not a2, and wraps to a2 at 0.375.
    EXPECT_EQ(play(5), "34234");
    animator.SetFloat(Pace, -1);
    // Run stood at 0.625 seconds, on a4. Going backwards it passes 0.5, 0.375 and 0.25, which are
    // a3, a2 and a4.
    EXPECT_EQ(play(3), "324");
    animator.SetBool(Attack, true); // held down, so the blow ends but the arm stays out
    EXPECT_EQ(play(4), "6666");
    // The blow holds its last picture for three more frames, yet its event is heard once, since
    // the clip does not loop.
    EXPECT_EQ(easel.TakeHeard(), "7 ");
    animator.SetTrigger(Hurt);
    // The trigger works out of Attack through the "any" list, although Attack itself lists no way
    // to Hurt. Hurt reaches its end at 0.25 seconds in the second frame and is left in the next
    // one, because a way on without "when" waits for the end of the clip.
    EXPECT_EQ(play(2), "88");
    animator.SetBool(Attack, false);
    animator.SetInteger(Move, 0);
    EXPECT_EQ(play(2), "11");
    // Unknown parameters and states must leave the animator where it is.
    animator.SetBool(HashName("no such thing"), true);
    animator.Play(HashName("nor this"));
    EXPECT_EQ(animator.GetState(), HashName("Idle"));
}

TEST_F(AnimationTest, EveryCallOnTheWayIsMadeInOrder) {
    // The event without a time belongs to the end of the clip, so 9 is due at 1 second. The one at
    // 1.5 lies beyond the length and must not be heard, not even in the second lap of a loop.
    const auto controller = [](bool isLooping) {
        return std::string(R"({"type": "StateController", "parameters": {"speed": 1}, "states": [{"name": "Effect",
            "speed": "speed", "clip": {"length": 1, "loop": )") +
               (isLooping ? "true" : "false") + R"(, "events": [
                {"call": "NotifyInt", "with": 9}, {"time": 0, "call": "NotifyInt", "with": 0},
                {"time": 0.5, "call": "NotifyInt", "with": 5}, {"time": 0.5, "call": "NotifyInt", "with": 6},
                {"time": 1.5, "call": "NotifyInt", "with": 15}]}}]})";
    };
    struct Case {
        bool isLooping;
        float start, speed, frame;
        int frames;
        const char* heard;
        float time;
    };
    // Events at the starting point count once time moves: from 0.5 to 0.75 gives 5 and 6, while
    // speed 0 gives nothing, not even the event at 0. Going backwards reverses the order, also of
    // 5 and 6, which share a time. One large step must make the same calls as many small ones.
    // Where a loop meets its start both ends are called, so going from 0 to 2 hears 9 and 0 twice
    // in a row. Looping time is not wrapped, hence 2 and -0.5.
    for (const Case& c :
         {Case{false, 0, 1, 0.25f, 8, "0 5 6 9 ", 1}, Case{false, 1, -1, 0.25f, 8, "9 6 5 0 ", 0},
          Case{false, 0, 1, 5, 1, "0 5 6 9 ", 1}, Case{false, 1, -4, 5, 2, "9 6 5 0 ", 0},
          Case{false, 0.5f, 1, 0.25f, 1, "5 6 ", 0.75f}, Case{false, 1, 1, 0.25f, 2, "9 ", 1},
          Case{false, 0, 0, 1, 3, "", 0}, Case{true, 0, 1, 0.25f, 8, "0 5 6 9 0 5 6 9 0 ", 2},
          Case{true, 0, 2, 1, 1, "0 5 6 9 0 5 6 9 0 ", 2}, Case{true, 1, -1, 0.5f, 3, "9 6 5 0 9 6 5 ", -0.5f}}) {
        SCOPED_TRACE(Concat("loops ", c.isLooping, ", from ", c.start, ", speed ", c.speed, ", steps of ", c.frame));
        // The two kinds of controller get a path each, so that a looping case does not meet the
        // asset loaded for the others. Easels of earlier cases go on playing, but each one hears
        // its own calls.
        Easel& easel = Make(controller(c.isLooping), c.isLooping ? "looping.json" : "once.json");
        Animator& animator = *easel.Get<Animator>();
        animator.SetFloat(HashName("speed"), c.speed);
        animator.Play(HashName("Effect"), c.start);
        EXPECT_EQ(animator.GetNormalizedTime(), c.start);
        EXPECT_EQ(easel.heard, "") << "calls wait for the animations of the frame";
        Step(c.frames, c.frame);
        EXPECT_EQ(easel.heard, c.heard);
        EXPECT_EQ(animator.GetNormalizedTime(), c.time);
    }
}

TEST_F(AnimationTest, ANewLifeKnowsNothingOfTheLast) {
    Easel& easel = Make(R"({
        "type": "StateController", "parameters": {"fade": false},
        "states": [
            {"name": "Idle", "clip": {"frames": "a[1~2].card", "loop": true}, "next": [{"to": "Fade", "when": "fade"}]},
            {"name": "Fade", "clip": {"curves": {"color.a": [[0, 1], [0.2, 0]]},
                "events": [{"call": "NotifyInt", "with": 1}, {"call": "NotifyInt", "with": 2}]}}
        ]})");
    Animator& animator = *easel.Get<Animator>();
    Node& node = easel.GetNode();
    const int fade = HashName("fade");
    easel.color = {1, 0, 0, 0.8f};
    // Binding again after the colour is set makes 0.8 the alpha to return to, which is what the
    // test expects once the fade is cut short.
    animator.Rebind();
    easel.onCall = [&](const std::string&) { // parked, and sent out again within the same call
        node.SetActive(false);
        animator.SetBool(fade, true);
        node.SetActive(true);
    };
    // Fade takes its length of 0.2 seconds from its curve. The first step enters it at 0.1, the
    // second reaches the end, where both events are due at once. Hearing 1 switches the node off
    // and on, so 2 must be dropped.
    animator.SetBool(fade, true);
    Step(2, 0.1f);
    EXPECT_EQ(easel.TakeHeard(), "1 ") << "the rest of the calls belongs to the life that has ended";
    EXPECT_EQ(easel.color, (Color{1, 0, 0, 0.8f}));
    // The callback set the parameter while the node was off. Waking put it back to its authored
    // value, so the creature of the new life stays in Idle.
    EXPECT_EQ(animator.GetFloat(fade), 0);
    Step(3, 0.1f);
    EXPECT_EQ(animator.GetState(), HashName("Idle"));
    EXPECT_EQ(easel.heard, "");
}

TEST_F(AnimationTest, SwitchingOffFreezesAndPausingStopsAllButUnscaledOnes) {
    Easel& easel = Make(R"({"type": "StateController", "parameters": {"speed": 1}, "states": [
        {"name": "Effect", "speed": "speed", "clip": {"length": 1, "events": [{"time": 0.25, "call": "Notify"}]}}]})");
    Animator& animator = *easel.Get<Animator>();
    const int speed = HashName("speed");
    Step(1, 0.125f);
    animator.SetEnabled(false);
    Step(4, 0.125f);
    // The four steps while switched off leave no trace, and switching on resumes at 0.125 instead
    // of starting over.
    EXPECT_EQ(animator.GetNormalizedTime(), 0.125f);
    animator.SetEnabled(true);
    Time::SetScale(0);
    Step(4, 0.125f);
    EXPECT_EQ(animator.GetNormalizedTime(), 0.125f);
    EXPECT_EQ(easel.heard, "");
    // Unscaled time still runs at scale 0, so this one step goes from 0.125 to 0.25 and reaches
    // the event.
    animator.updateMode = AnimationUpdateMode::Unscaled;
    Step(1, 0.125f);
    EXPECT_EQ(easel.TakeHeard(), "notify ");

    // While it is off its node may come and go; what is written then belongs to the new life.
    animator.SetEnabled(false);
    easel.GetNode().SetActive(false);
    Step();
    easel.GetNode().SetActive(true);
    // The node is awake again here and only the animator is off. Unlike a value written while the
    // node is hidden, this one must survive the switching on, while the time starts at 0.
    animator.SetFloat(speed, 2);
    animator.SetEnabled(true);
    EXPECT_EQ(animator.GetFloat(speed), 2);
    EXPECT_EQ(animator.GetNormalizedTime(), 0);
}

TEST_F(AnimationTest, CurvesMoveWhatIsNamedAndGiveItBack) {
    Write("effect.json", R"({"type": "AnimationClip", "length": 1, "curves": {
        "position.y": [[0, 0], [1, 4]], "rotation": [[0, 0], [1, 90]], "Board/scale": [[0, 1], [1, 3]],
        "Board/active": [[0, 1], [0.75, 0]], "Easel.color.g": [[0, 1], [1, 0]], "lit": [[0, 0], [0.5, 1]],
        "step": [[0, 0], [1, 10]], "alpha": [[0, 1], [1, 0]]}})");
    Write("controller.json", R"({"type": "StateController", "states": [
        {"name": "Effect", "clip": "effect.json", "next": [{"to": "Still"}]},
        {"name": "Still", "clip": {"curves": {"alpha": [[0, 0.25]]}}}]})");
    // Built by hand because the curves need a child named Board, and because the position must be
    // set before the animator is there to take it as the value to give back.
    Node& node = Node::Make("Easel");
    Node& board = Node::Make("Board", &node);
    Easel& easel = node.Add<Easel>();
    node.SetLocalPosition({5, 1, 2});
    Animator& animator = node.Add<Animator>();
    animator.SetController(Assets::Load<AnimatorController>("controller.json"));
    Step(1, 0.5f);
    // Curves set a value rather than add to it: y becomes 2, halfway from 0 to 4, whatever it was
    // before, and x and z stay as they were. Single numbers turn the node about z and scale the
    // board evenly on all axes.
    EXPECT_EQ(node.GetLocalPosition(), Vec3(5, 2, 2));
    EXPECT_NEAR(ToEuler(node.GetLocalRotation()).z, 45, 0.001);
    EXPECT_EQ(board.GetLocalScale(), Vec3(2));
    EXPECT_TRUE(board.IsActive());
    EXPECT_EQ(easel.color, (Color{1, 0.5f, 1, 1}));
    EXPECT_TRUE(easel.isLit);
    EXPECT_EQ(easel.step, 5);
    EXPECT_EQ(easel.alpha, 0.5f);
    // This step lands on the end of Effect at 1 second. The state is left only in the following
    // step, so the board can be seen switched off in between.
    Step(1, 0.5f);
    EXPECT_FALSE(board.IsActive());
    Step();
    // Still has a curve for alpha alone, so what the other curves of Effect had moved goes back to
    // its earlier value.
    EXPECT_EQ(node.GetLocalPosition(), Vec3(5, 1, 2));
    EXPECT_TRUE(board.IsActive());
    EXPECT_EQ(easel.color, Color());
    EXPECT_EQ(easel.alpha, 0.25f);
}

TEST_F(AnimationTest, OverridesStackAndKeepTheNamesOfTheStates) {
    Write("creature.json", creature);
    Easel& easel = Make(mage, "mage.json");
    Animator& animator = *easel.Get<Animator>();
    Write("other.json", R"({"type": "AnimationClip", "frames": "a9.card"})");
    AnimationClip* other = Assets::Load<AnimationClip>("other.json");
    auto& shared = *animator.GetController()->As<OverrideController>();

    animator.SetInteger(Move, 1);
    // Run is now at 0.25 seconds, on a4. The next step of 0.125 must wrap to a2, which shows that
    // adding a layer and filling it with the same clips does not restart the state.
    Step(2, 0.125f);
    OverrideController& own = animator.AddOverride();
    own.SetOverrides(shared.GetOverrides());
    EXPECT_EQ(animator.GetController(), &own);
    EXPECT_EQ(own.GetBase(), &shared);
    Step(1, 0.125f);
    EXPECT_EQ(easel.GetCard(), "a2") << "the layer changes nothing yet";
    own.SetOverride("CreatureRun", other);
    // A name that the base lacks is ignored and does not disturb the entry set just before.
    own.SetOverride("no such clip", other);
    Step();
    EXPECT_EQ(easel.GetCard(), "a9");
    // Entries follow the order of the creature's clips, so index 1 is the run. The key stays the
    // authored clip even when its replacement is replaced, and the shared controller keeps its own
    // entry, since other animators may play it.
    EXPECT_EQ(own.GetOverrides()[1].first->GetName(), "CreatureRun");
    EXPECT_EQ(own.GetOverrides()[1].second, other);
    EXPECT_EQ(shared.GetOverrides()[1].second->GetName(), "CreatureRun");
    // Null takes the replacement away, so the clip from below shows again.
    own.SetOverride("CreatureRun", nullptr);
    Step();
    EXPECT_NE(easel.GetCard(), "a9");

    // A copy shares what was authored and starts without the layer.
    own.SetOverride("CreatureIdle", other);
    Easel& copy = Instantiate(easel);
    EXPECT_EQ(copy.Get<Animator>()->GetController(), &shared);
    // The copy starts in Idle although the original is running, and shows a1 of the shared
    // controller rather than the a9 that the layer has just been given. No step is needed for its
    // first picture.
    EXPECT_EQ(copy.GetCard(), "a1");

    animator.SetController(&shared);
    EXPECT_EQ(animator.GetState(), HashName("Idle")) << "another controller starts anew";
}

TEST_F(AnimationTest, LayersPlayAtTheSameTime) {
    Easel& easel = Make(R"({"type": "StateController", "layers": [
        {"states": [{"name": "Still", "clip": {"length": 1}}, {"name": "Both", "clip": {"length": 2}}]},
        {"states": [{"name": "Dark", "clip": {"curves": {"alpha": [[0, 0], [1, 1]]}}},
                    {"name": "Glow", "loop": true, "clip": {"curves": {"alpha": [[0, 1], [1, 0]]}}},
                    {"name": "Both", "clip": {"length": 1}}]}]})");
    Animator& animator = *easel.Get<Animator>();
    animator.speed = 0.5f;
    Step(1, 0.5f);
    // Half speed turns the step of 0.5 into 0.25 seconds, which holds for both layers: Dark has
    // risen to 0.25 as well.
    EXPECT_EQ(animator.GetNormalizedTime(), 0.25f);
    EXPECT_EQ(easel.alpha, 0.25f);
    EXPECT_FALSE(animator.HasState(HashName("Glow"))) << "only the first layer is asked";
    animator.Play(HashName("Glow"), 0.5f);
    // Both layers have a state of this name, but the first one that knows it takes the call. Glow
    // must go on in the second layer: from 0.5 it moves to 0.75, where alpha is 0.25.
    animator.Play(HashName("Both"));
    Step(1, 0.5f);
    EXPECT_EQ(animator.GetState(), HashName("Both"));
    EXPECT_EQ(animator.GetStateLength(), 2);
    EXPECT_EQ(easel.alpha, 0.25f);
    // Zero restarts the current state of the first layer and leaves the second alone. Glow thus
    // goes on from 0.75 by another 0.75 to 1.5, which wraps to 0.5; had it been restarted, alpha
    // would end at 0.25.
    animator.Play(0);
    EXPECT_EQ(animator.GetNormalizedTime(), 0);
    Step(1, 1.5f);
    EXPECT_EQ(easel.alpha, 0.5f) << "the state loops where its clip does not";
}

TEST_F(AnimationTest, AHiddenAnimatorTakesAControllerOfAnotherShape) {
    Easel& easel = Make(R"({"type": "StateController", "layers": [
        {"states": [{"name": "Still", "clip": {"length": 1}}]}, {"states": [{"name": "Dark", "clip": {"length": 1}}]}]})");
    Animator& animator = *easel.Get<Animator>();
    Step();
    easel.GetNode().SetActive(false);
    Write("runner.json", R"({"type": "StateController", "parameters": {"pace": 1}, "states": [
        {"name": "Run", "speed": "pace", "clip": {"frames": "a[2~4].card", "frameRate": 8}}]})");
    // The new controller has one layer where the old one had two, and a parameter the old one
    // lacked. Nothing kept from the old shape may be used when the animator is bound or updated.
    animator.SetController(Assets::Load<AnimatorController>("runner.json"));
    animator.Rebind();
    animator.Update(0.125f);
    EXPECT_NE(easel.GetCard(), "a3") << "nothing plays while the node is hidden";
    easel.GetNode().SetActive(true);
    animator.Update(0.125f);
    // Only the update after waking counts: 0.125 seconds give a3, whereas counting the hidden one
    // too would give a4.
    EXPECT_EQ(easel.GetCard(), "a3");
}

TEST_F(AnimationTest, WhatAClipWakesMayPlayAnotherState) {
    Write("controller.json", R"({"type": "StateController", "states": [
        {"name": "Open", "clip": {"length": 1, "curves": {"Bell/active": [[0, 0], [0.5, 1]], "alpha": [[0, 0]]},
                                  "events": [{"call": "Notify"}]}},
        {"name": "Ring", "clip": {"length": 1, "curves": {"step": [[0, 3]], "lit": [[0, 1]]}}}]})");
    Node& node = Node::Make("Easel");
    Node& bell = Node::Make("Bell", &node);
    Easel& easel = node.Add<Easel>();
    Animator& animator = node.Add<Animator>();
    bool isRung = false;
    // The callback is set after the component is added, so it hears the waking by the clip and not
    // the one at creation.
    bell.Add<Easel>().onEnable = [&] {
        // Only the first waking acts, so that binding again cannot lead back into this callback
        // without end.
        if (std::exchange(isRung, true)) return;
        animator.Rebind(); // forgets what is just being shown
        animator.Play(HashName("Ring"));
    };
    animator.SetController(Assets::Load<AnimatorController>("controller.json"));
    // At 0.75 seconds the curve switches the bell on, and the animator is bound anew while it is
    // still applying Open. The rest of the old state must not be written over Ring.
    Step(1, 0.75f);
    EXPECT_EQ(animator.GetState(), HashName("Ring"));
    EXPECT_EQ(easel.step, 3);
    Step(1, 0.75f);
    EXPECT_TRUE(easel.isLit);
}

TEST_F(AnimationTest, EventsThatCodeAddsReachAllWhoPlayTheClip) {
    Write("clip.json", R"({"type": "AnimationClip", "length": 1, "events": [{"time": 0.5, "call": "Notify"}]})");
    const char* controller = R"({"type": "StateController", "states": [{"name": "Effect", "clip": "clip.json"}]})";
    Easel &one = Make(controller), &two = Make(controller);
    auto* clip = Assets::Load<AnimationClip>("clip.json");
    one.onCall = [&](const std::string&) {
        // The added call comes back through this callback as well, so without the check on the
        // size each hearing would add another event. Adding at the length puts it at 1 second,
        // still ahead of both animators, which are at 0.5.
        if (clip->GetEvents().size() == 1) clip->AddEvent({clip->GetLength(), "NotifyInt", 3}); // the list is in use
    };
    Step(4, 0.25f);
    EXPECT_EQ(one.heard, "notify 3 ");
    EXPECT_EQ(two.heard, "notify 3 ");
}

TEST_F(AnimationTest, MistakesInFilesGetOneLineEach) {
    LogCapture log;
    // The number after a file name in the expected messages is the line within this text, so
    // wrapping the string differently changes them.
    Easel& easel = Make(R"({"type": "StateController", "parameters": {"fade": false}, "states": [
        {"name": "Idle", "speed": "pace", "clip": {"frames": "a[1~2].card", "curves": {"Bord/alpha": [[0, 1]], "alfa": [[0, 1]]},
            "events": [{"call": "NotifyInt", "with": "x"}]},
         "next": [{"to": "Fade", "when": "fade"}, {"to": "Idle", "when": "fade >= 1"}]}]})");
    // This second animator plays the same faulty clip through its base, yet its mistakes must not
    // be reported again.
    Make(R"({"type": "OverrideController", "base": "controller.json", "clips": {"Run": "a1.card"}})", "override.json");
    Step(10, 0.1f);
    const std::string errors = log.GetErrors();
    for (const char* line :
         {"controller.json:2: Idle.speed: there is no parameter \"pace\"\n",
          "controller.json:4: Idle: there is no state \"Fade\" to go on to\n", "found \"fade >= 1\"\n",
          "controller.json:2: Idle: Bord/alpha: there is no \"Bord\" below /Easel\n",
          "controller.json:2: Idle: alfa: no component of /Easel has a field \"alfa\"\n",
          "controller.json:3: Idle: events: \"NotifyInt\" takes a whole number\n",
          "override.json:1: clips: the base has no clip \"Run\"; it has: Idle\n"})
        EXPECT_NE(errors.find(line), std::string::npos) << line << "is missing in\n" << errors;
    // The exact count also catches messages repeated in each of the ten steps.
    EXPECT_EQ(std::count(errors.begin(), errors.end(), '\n'), 7) << errors;
    // Mistakes cost only the parts they stand in; the pictures of the clip still play through to
    // the last.
    EXPECT_EQ(easel.GetCard(), "a2");
}

TEST_F(AnimationTest, ControllersThatStandOnEachOtherPlayNothing) {
    LogCapture log;
    // These two close a ring over two files, while self.json names itself. Following the bases
    // must end in both cases, with an error that names the file and no picture shown.
    Write("left.json", R"({"type": "OverrideController", "base": "right.json"})");
    Write("right.json", R"({"type": "OverrideController", "base": "left.json"})");
    Easel& easel = Make(R"({"type": "OverrideController", "base": "self.json"})", "self.json");
    easel.Get<Animator>()->SetController(Assets::Load<AnimatorController>("left.json"));
    Step();
    EXPECT_EQ(easel.GetCard(), "none");
    for (const char* file : {"self.json", "left.json"})
        EXPECT_NE(log.GetErrors().find(std::string(file) + ": base: "), std::string::npos) << log.GetErrors();
}

} // namespace Zorvan

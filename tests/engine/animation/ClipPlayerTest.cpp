/*
 * Reads a ClipPlayer's clips from JSON and steps frames, to check how speed moves the clip time,
 * drives the curve and orders the events.
 */
#include "engine/animation/ClipPlayer.h"

#include "AnimationTest.h"
#include "engine/core/Describe.h"

namespace Zorvan {

TEST_F(AnimationTest, AClipPlayerPlaysNamedClipsBothWays) {
    Write("Open.json", R"({"type": "AnimationClip", "length": 0.5, "curves": {"alpha": [[0, 0], [0.5, 1]]},
        "events": [{"time": 0, "call": "NotifyInt", "with": 0}, {"call": "NotifyInt", "with": 1}]})");
    Node& node = Node::Make("Gate");
    Easel& easel = node.Add<Easel>();
    ClipPlayer& player = node.Add<ClipPlayer>();
    // Turns the text of a reference, here "Open.json", into an asset that is loaded by that path.
    class Finder : public ReadContext {
        Object* Find(const Data& reference, const Type& wanted) override {
            return Assets::Load(reference.AsText(), wanted);
        }
    } finder;
    ReadFields(player.GetType().GetFields(), Data::Parse(R"({"clips": [{"clip": "Open.json"}]})"), &player, finder);

    player.Play("Shut");
    EXPECT_FALSE(player.IsPlaying());
    ClipPlayer::State& open = *player.GetState("Open");
    open.speed = 2;
    player.Play("Open");
    Step(1, 0.125f);
    // At speed 2 a step of 0.125 s moves the clip by 0.25 s, half its length, so alpha is 0.5.
    EXPECT_EQ(open.time, 0.25f);
    EXPECT_EQ(easel.alpha, 0.5f);
    Step(1, 0.125f);
    EXPECT_EQ(easel.TakeHeard(), "0 1 ");
    EXPECT_FALSE(player.IsPlaying());

    // Backward play begins at the end: 0.5 / 0.125 = 4 steps lead back to 0.
    open.time = open.GetLength();
    open.speed = -1;
    player.Play("Open");
    Step(4, 0.125f);
    EXPECT_EQ(easel.TakeHeard(), "1 0 ");
    EXPECT_EQ(easel.alpha, 0);
}

} // namespace Zorvan

/*
 * Checks that timed behaviour takes the same time at 30, 60 and 144 frames a second. Each test
 * hands its scene to AtEachRate, which begins a new fight, sets the rate and plays the scene, so
 * nothing carries over from one rate to the next. The expected numbers are the same for all three
 * rates.
 */
#include <cmath>

#include "earlier/FightTest.h"
#include "earlier/monsters/BattleCharacterAIController.h"

namespace Zorvan::Game::Earlier {
namespace {

class FrameRateTest : public FightTest {
protected:
    /// Begins a fight at each of three frame rates, and plays it.
    void AtEachRate(const std::function<void()>& play) {
        for (const int rate : {30, 60, 144}) {
            SCOPED_TRACE(rate);
            Begin();
            frameRate = rate;
            play();
        }
    }
};

TEST_F(FrameRateTest, AChasingGoblinAimsAnewSomeThreeTimesASecond) {
    AtEachRate([this] {
        Enemy& goblin = SpawnFighting("monsters/goblin", {-6, 0});
        goblin.GetProxy()->sensor = {.sightRange = 20, .sightAngle = 400};
        PlayUntil("the chase", [&] { return goblin.controller->GetState() == AIState::chase; });
        goblin.GetProxy()->attackRange = 0;

        // The goblin is put back in each frame, so that its way turns only when it aims at the hero who runs past.
        constexpr int Seconds = 20;
        constexpr Vec2 Start(0, -3.5f);
        int aims = 0;
        Vec2 way(0);
        for (int frame = 0; frame < Seconds * frameRate; ++frame) {
            // The hero runs 4 units a second from x = -6 towards 6 and starts again after three
            // seconds: at 30 frames a second, frame 30 puts him at -2.
            Place(*hero,
                  {std::fmod(4.0f * static_cast<float>(frame) / static_cast<float>(frameRate), 12.0f) - 6, 3.5f});
            Place(goblin, Start);
            Play(1.0f / static_cast<float>(frameRate));
            const Vec2 step = Normalized(GetPlace(goblin) - Start);
            // The exchange keeps this frame's direction for the next one. Since way starts at
            // zero, the first step counts as an aim too.
            aims += Length(step - std::exchange(way, step)) > 0.02f;
        }
        EXPECT_GE(aims, 2.8 * Seconds);
        EXPECT_LE(aims, 3.5 * Seconds);
    });
}

TEST_F(FrameRateTest, ThePilgrimsSandalsShieldWhoHasStoodForASecond) {
    AtEachRate([this] {
        Give("items/amulets/pilgrim");
        Play(0.9f);
        EXPECT_EQ(GetBody().shield.value, 0);
        Play(0.2f);
        EXPECT_EQ(GetBody().shield.value, 4);
    });
}

TEST_F(FrameRateTest, TheFireWheelSpraysThreeSparksFourteenTimesASecond) {
    AtEachRate([this] {
        Give("items/spells/gun");
        // The listener stays on the skill group after this scene has returned, so it shares the
        // counter instead of referring to a local.
        const auto shots = std::make_shared<int>(0);
        hero->GetSkillGroup(SkillGroupId::subSpell)->onEmit.AddListener([shots](ProcedureNode*) { ++*shots; });
        Fire(SubSpell, 0.1f);
        Play(3);
        // Two seconds of 14 volleys with three sparks make 84, and one more makes 85.
        EXPECT_EQ(*shots, 2 * 14 * 3 + 1) << "with the ring of fire at the end";
    });
}

} // namespace
} // namespace Zorvan::Game::Earlier

/*
 * Plays particle systems through simulated frames and counts particles, stop notices and random
 * draws. Each system is made from JSON fields, the way content describes it, and then advanced
 * with Step. The expected numbers fit steps of 0.02 seconds: 50 steps carry a particle of speed 2
 * two units far.
 */
#include "engine/render/ParticleSystem.h"

#include "SceneTest.h"
#include "engine/core/Describe.h"
#include "engine/core/Random.h"
#include "engine/render/Graphics.h"

namespace Zorvan {

namespace {

// Counts the notices a particle system gives to the components on its node when it has stopped.
class StopCounter : public Component {
    ZORVAN_CLASS(StopCounter, Component)
public:
    int stopped = 0;
    void OnParticlesStopped() override { ++stopped; }
};
ZORVAN_REGISTER(StopCounter);

class ParticleSystemTest : public SceneTest {
protected:
    ParticleSystemTest() { Graphics::Install(); }

    /// Makes a system as content would author it.
    static ParticleSystem& Make(const char* fields, Node* parent = nullptr) {
        Node& node = Node::Make("sparks", parent);
        // The node stays inactive until the fields are read, so the system does not begin with
        // default values, such as playing on start when the fields forbid it.
        node.SetActive(false);
        auto& system = node.Add<ParticleSystem>();
        ReadContext context;
        ReadFields(TypeOf<ParticleSystem>.GetFields(), Data::Parse(fields), &system, context);
        // A misspelled or unreadable field fails here instead of quietly leaving its default in
        // the test.
        EXPECT_EQ(context.GetProblemCount(), 0);
        node.SetActive(true);
        return system;
    }
};

} // namespace

TEST_F(ParticleSystemTest, ItHasStoppedOnceTheLastParticleIsGone) {
    auto& system = Make(R"({"playsOnStart": false, "looping": false, "duration": 0.2, "rate": 50, "life": 0.3})");
    auto& counter = system.GetNode().Add<StopCounter>();
    Step();
    EXPECT_TRUE(system.GetParticles().empty());

    system.Play();
    Step(11);
    // Emission lasts 0.2 seconds at 50 a second, which makes about 10 particles. After 21 steps
    // (0.42 s) the last ones, born near 0.2 s with a life of 0.3 s, are still there, so no stop is
    // told; after 31 steps (0.62 s) they are gone.
    EXPECT_NEAR(static_cast<double>(system.GetParticles().size()), 10, 1);
    EXPECT_FALSE(system.IsEmitting());
    Step(10);
    EXPECT_TRUE(system.IsPlaying());
    EXPECT_EQ(counter.stopped, 0);
    Step(10);
    EXPECT_FALSE(system.IsPlaying());
    EXPECT_EQ(counter.stopped, 1);

    // Stopping before anything was emitted still gives a notice.
    system.Play();
    system.Stop();
    Step(2);
    EXPECT_EQ(counter.stopped, 2);
}

TEST_F(ParticleSystemTest, SystemsBelowPlayAlongOnlyWhenAsked) {
    auto& upper = Make(R"({"playsOnStart": false, "looping": false, "duration": 0.1, "life": 0.1})");
    auto& lower = Make(R"({"playsOnStart": false, "looping": false, "duration": 0.5, "life": 0.1, "rate": 100})",
                       &upper.GetNode());
    auto& counter = upper.GetNode().Add<StopCounter>();
    upper.Play(false);
    Step(20);
    EXPECT_FALSE(lower.IsPlaying());
    EXPECT_EQ(counter.stopped, 1);
    // Now the lower system plays too and needs 0.5 + 0.1 = 0.6 seconds. After 20 steps (0.4 s) the
    // upper one has no particles left but holds back its notice; after 40 steps (0.8 s) both are
    // done.
    upper.Play();
    Step(20);
    EXPECT_TRUE(lower.IsPlaying());
    EXPECT_EQ(counter.stopped, 1) << "one below still plays";
    Step(20);
    EXPECT_EQ(counter.stopped, 2);
}

TEST_F(ParticleSystemTest, BurstsComeAtTheirTimeAndParticlesFlyAndFade) {
    auto& system = Make(R"({"rate": 0, "duration": 1, "bursts": [{"time": 0.1, "count": 5}], "speed": 2, "angle": 0,
                            "life": 10, "colors": ["#ffffffff", "#ffffff00"], "sizeOverLife": [[0, 1], [1, 3]]})");
    Step(5);
    EXPECT_EQ(system.GetParticles().size(), 0u);
    Step(1);
    EXPECT_EQ(system.GetParticles().size(), 5u);
    Step(50);
    EXPECT_EQ(system.GetParticles().size(), 10u) << "it begins anew";
    const ParticleSystem::Particle& oldest = system.GetParticles().front();
    // The oldest particle is one second old, a tenth of its life: it has flown 2 units, its alpha
    // has gone from 1 to 0.9, and its size has grown by the factor 1.2.
    EXPECT_NEAR(oldest.position.x, 2, 0.05f);
    EXPECT_NEAR(system.GetColorOf(oldest).a, 0.9f, 0.01f);
    EXPECT_NEAR(system.GetSizeOf(oldest), 0.12f, 0.005f);
}

TEST_F(ParticleSystemTest, WhatComesAtTheBeginningComesInEveryRound) {
    auto& system = Make(R"({"rate": 0, "duration": 0.3, "bursts": [{"time": 0, "count": 5}], "life": 10})");
    Step(35);
    // 35 steps are 0.7 seconds, so rounds begin at 0, 0.3 and 0.6, and three bursts of 5 make 15.
    // With a life of 10 none has gone yet.
    EXPECT_EQ(system.GetParticles().size(), 15u);
}

TEST_F(ParticleSystemTest, ChanceOfTheGameIsLeftAlone) {
    Random::Seed(5);
    const Random::State before = Random::GetState();
    // Ranges of speed and a circular area call for chance, yet none of it may be drawn from the
    // seeded state that the game depends on.
    Make(R"({"rate": 500, "speed": [1, 5], "shape": "circle", "area": [1, 1]})");
    Step(20);
    EXPECT_EQ(Random::GetState(), before);
}

TEST_F(ParticleSystemTest, APausedGameHoldsAllButUnscaledSystems) {
    auto& held = Make(R"({"rate": 100})");
    auto& free = Make(R"({"rate": 100, "unscaled": true})");
    Time::SetScale(0);
    Step(10);
    EXPECT_TRUE(held.GetParticles().empty());
    EXPECT_FALSE(free.GetParticles().empty());
}

} // namespace Zorvan

/*
 * Drives affectors, cooldowns and counting spells through their phases and checks the state or the
 * order in which their hooks play. Each affector test writes a template, spawns it as an item,
 * takes the leaf from its branch and then calls the phases on that leaf. Hooks append words to the
 * shared text in played, and TakePlayed returns that text and empties it, so what is left over
 * from one case has to be taken before the next begins. Time passes only through Step, with a
 * fixed length for each frame.
 */
#include "ContentFolder.h"
#include "TreeTest.h"
#include "engine/render/ParticleSystem.h"
#include "tree/item/Item.h"
#include "tree/model/PyroAffector.h"
#include "tree/spell/Cooldown.h"
#include "tree/spell/ProcedureLimit.h"
#include "tree/spell/ProcedureSkip.h"
#include "tree/spell/RotateAffector.h"

namespace Zorvan::Game {

namespace {

/// Spawns an affector branch on an item of its own.
template<class B> B& SpawnBranch(const char* file) {
    // The item must carry a component of type B, because the result of Get is dereferenced without
    // a check.
    return *ItemSourceChunk::SpawnItem(Assets::Load<ItemAbility>(file), nullptr, nullptr, nullptr)->template Get<B>();
}

} // namespace

// A duration of 0 means no end, and so does one as short as 0.01: 50 frames of 0.125 s pass
// without a stop. With 0.25 s the affector still runs after one step and has stopped after the
// second.
TEST_F(TreeTest, AnAffectorEndsByItselfWhenItHasATime) {
    ContentFolder content;
    content.Write("glow.json",
                  R"({"components": [{"type": "ItemAbility"}, {"type": "TimelineAffectorConcreteBranch"}]})");
    TimelineAffectorLeaf* glow = SpawnBranch<TimelineAffectorConcreteBranch>("glow.json").GetLeaf();
    glow->onPlay->NativeData().Add([](FProbe*) { played += "play "; });
    glow->onStop->NativeData().Add([](FProbe*) { played += "stop "; });
    struct Case {
        float duration;
        int frames;
        const char* expected;
    };
    // The frame in which it is played counts.
    for (const Case& c :
         {Case{0, 50, "play "}, Case{0.01f, 50, "play "}, Case{0.25f, 1, "play "}, Case{0.25f, 2, "play stop "}}) {
        // This gives the current frame its length of 0.125 s before Play, since that frame is part
        // of the duration.
        Step(1, 0.125f);
        glow->durationRand = c.duration;
        glow->Play(nullptr);
        EXPECT_TRUE(glow->IsAppearing());
        Step(c.frames, 0.125f);
        EXPECT_EQ(TakePlayed(), c.expected) << c.duration << " s, " << c.frames << " frames";
        // Lets an affector that is still due to stop do so and drops its words, so that they do
        // not turn up in the next case. One without an end goes on, and the next Play begins it
        // anew with its hook.
        Step(2, 0.125f);
        TakePlayed();
    }

    // Without a duration nothing but the calls below changes the phase.
    glow->durationRand = 0;
    glow->Play(nullptr);
    glow->Start(nullptr);
    glow->Pause(nullptr);
    EXPECT_TRUE(glow->IsIdling() && !glow->IsPlaying());
    TakePlayed();
    // Play after a pause keeps the idle phase and does not play the onPlay hook again, which is
    // why the text stays empty.
    glow->Play(nullptr); // only goes on
    EXPECT_TRUE(glow->IsIdling() && glow->IsPlaying());
    EXPECT_EQ(TakePlayed(), "");
}

// A stop hook may clear its affector or play it again. Stop must not write its own state over that
// afterwards, so the state the hook left is the one that is seen when Stop returns.
TEST_F(TreeTest, WhatTheStopHookDoesToItsAffectorHolds) {
    ContentFolder content;
    content.Write("glow.json",
                  R"({"components": [{"type": "ItemAbility"}, {"type": "TimelineAffectorConcreteBranch"}]})");
    TimelineAffectorLeaf* glow = SpawnBranch<TimelineAffectorConcreteBranch>("glow.json").GetLeaf();
    glow->Play(nullptr);
    glow->Stop(nullptr);
    EXPECT_TRUE(glow->IsStopped());
    glow->onStop->Native().Add([&](FProbe*) { glow->Clear(); });
    glow->Stop(nullptr);
    EXPECT_TRUE(glow->IsCleared());
    // A cleared affector is initialised before it is played again.
    glow->Init();
    glow->onStop->Native().Add([&](FProbe*) { glow->Play(nullptr); });
    glow->Play(nullptr);
    glow->Stop(nullptr);
    EXPECT_TRUE(glow->IsAppearing());
}

// At 90 degrees a second, four frames of 0.125 s turn the node by 45 degrees, and clockwise makes
// that negative. With autoUpdate the frame of Play is added, and five frames give 56.25.
TEST_F(TreeTest, ARotateAffectorTurnsWhileItIsIdleAndPutsItsNodeBack) {
    struct Case {
        const char* rotation;
        float expected;
    };
    // One that turns by itself also does so in the frame in which it is played.
    for (const Case& c : {Case{R"({"speed": 90})", 45}, Case{R"({"speed": 90, "clockwise": true})", -45},
                          Case{R"({"speed": 90, "autoUpdate": true})", 56.25f}}) {
        ContentFolder content;
        content.Write("wheel.json", Concat(R"({"components": [{"type": "ItemAbility"},
            {"type": "RotateAffectorConcreteBranch", "node": "#", "rotation": )",
                                           c.rotation, "}]}"));
        auto& branch = SpawnBranch<RotateAffectorConcreteBranch>("wheel.json");
        Node& node = branch.GetNode();
        node.SetLocalRotation(RotationZ(30));
        // The node starts at 30 degrees, which is taken off here so that the result is the turn
        // alone. The angles reached stay far from the jump of atan2 at 180 degrees.
        auto angle = [&] { return std::atan2(node.GetRight().y, node.GetRight().x) * DegreesPerRadian - 30; };
        RotateAffectorLeaf* leaf = branch.GetLeaf();
        // Clearing before the first turn must leave the node as it is, since there is no earlier
        // rotation to put back.
        leaf->Clear();
        EXPECT_NEAR(angle(), 0, 1e-3) << "it never turned";
        Step(1, 0.125f);
        leaf->Play(nullptr);
        Step(4, 0.125f);
        EXPECT_NEAR(angle(), c.expected, 1e-3) << c.rotation;
        leaf->Pause(nullptr);
        // A paused affector holds its angle. It is Clear that returns the node to where it was.
        Step(4, 0.125f);
        EXPECT_NEAR(angle(), c.expected, 1e-3) << c.rotation;
        leaf->Clear();
        EXPECT_NEAR(angle(), 0, 1e-3) << c.rotation;
    }
}

TEST_F(TreeTest, APyroAffectorStopsWithItsLastParticle) {
    ContentFolder content;
    content.Write("burst.json", R"({"components": [{"type": "ItemAbility"},
        {"type": "ParticleSystem", "playsOnStart": false, "duration": 5, "rate": 50, "life": 0.5},
        {"type": "PyroAffectorConcreteBranch", "emitter": "#"}]})");
    PyroAffectorLeaf* burst = SpawnBranch<PyroAffectorConcreteBranch>("burst.json").GetLeaf();
    // The particles are advanced apart from the step, so both calls are needed in each frame, or
    // the leaf would wait for particles that do not age.
    auto pass = [](int frames) {
        for (int i = 0; i < frames; ++i) {
            Step(1, 0.1f);
            ParticleSystem::AdvanceAll();
        }
    };
    burst->Play(nullptr);
    pass(3);
    EXPECT_FALSE(burst->emitterComponent->GetParticles().empty());
    // Finish ends the emission long before the 5 seconds of the system are over. Particles live
    // 0.5 s, so some remain after one frame of 0.1 s and the leaf is fading, while ten more frames
    // outlast them all and it stops.
    burst->Finish(nullptr);
    pass(1);
    EXPECT_TRUE(burst->IsFading());
    pass(10);
    EXPECT_TRUE(burst->IsStopped());
}

TEST_F(TreeTest, ACooldownThatWasCutOffDoesNotHoldUpTheNextLife) {
    ContentFolder content;
    content.Write("wand.json", R"({"components": [{"type": "ItemAbility"}, {"type": "ActorPoolEntry"},
        {"type": "CooldownConcreteBranch", "timer": {"duration": 1, "autoUpdate": true}}]})");
    auto& branch = SpawnBranch<CooldownConcreteBranch>("wand.json");
    // The cooldown lasts 1 second and just 0.25 s are stepped in this test. When it can be used at
    // the end, that comes from the new life and not from time that has passed.
    branch.Play();
    Step(1, 0.25f);
    branch.Init();
    EXPECT_FALSE(branch.GetLeaf()->CanUse()) << "Init alone does not shorten it";
    // Ruin parks the item in its pool, and the next spawn hands out the same branch, as the
    // comparison below confirms.
    branch.GetNode().Get<ItemAbility>()->Ruin();
    EXPECT_EQ(&SpawnBranch<CooldownConcreteBranch>("wand.json"), &branch);
    EXPECT_TRUE(branch.GetLeaf()->CanUse());
}

TEST_F(TreeTest, LimitsAndSkipsCountAnewForEachObject) {
    ContentFolder content;
    content.Write("spells.json", R"({"components": [{"type": "ProcedureLimitSourceBranch", "limit": {"executeMax": 2}},
        {"type": "ProcedureSkipSourceBranch", "skip": {"count": 1}}]})");
    auto* node = Assets::Load<Node>("spells.json");
    // The number is written before the call, so an exclamation mark after it means that this call
    // went through.
    auto play = [](SpellLeaf* spell) {
        for (int i = 1; i <= 4; ++i) {
            played += std::to_string(i);
            spell->Play(nullptr);
        }
        return TakePlayed();
    };
    struct Case {
        SpellSourceBranch* source;
        const char* expected;
    };
    // The limit lets the first two calls through and then none. The skip leaves out one call
    // before each one that goes through, so 2 and 4 are heard.
    for (const Case& c : {Case{node->Get<ProcedureLimitSourceBranch>(), "1!2!34"},
                          Case{node->Get<ProcedureSkipSourceBranch>(), "12!34!"}}) {
        c.source->LoadData();
        SpellLeaf* spell = c.source->GetSpell(New<SkillLeaf>(), nullptr);
        spell->onPlay->NativeData().Add([](FProbe*) { played += "!"; });
        EXPECT_EQ(play(spell), c.expected);
        // The extra call moves the count off its start. If it were not reset, the limit would then
        // give "1234" and the skip "1!23!4", so the repeated text proves a new count.
        spell->Play(nullptr);
        TakePlayed();
        spell->ProcedureCombined(nullptr, nullptr); // becomes part of another object's hook
        EXPECT_EQ(play(spell), c.expected);
        spell->Play(nullptr);
        TakePlayed();
        // Init has to reset the count just as joining a procedure does, while the hook that notes
        // the calls stays in place.
        spell->Init();
        EXPECT_EQ(play(spell), c.expected);
    }
}

} // namespace Zorvan::Game

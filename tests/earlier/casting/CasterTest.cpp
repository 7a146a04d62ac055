/*
 * Drives the hero's casters through held and released buttons and counts the stones that their
 * spells give. Most items share one clip, whose cast comes at 0.1 s and whose fading begins at 0.3
 * s, so the moment of a button or an interruption decides whether a stone is given. Tests end a
 * cast with ExpectIdle, which lets it run out and looks for leftovers, or with ExpectReady, which
 * also shows that the main spell still works.
 */
#include "CastTest.h"
#include "earlier/casting/AnimationCaster.h"
#include "earlier/casting/AutoCaster.h"
#include "framework/movement/RotationMovement.h"

namespace Zorvan::Game::Earlier {
namespace {

class CasterTest : public CastTest {
protected:
    /// A clip of half a second that casts after 0.1 s and fades after 0.3 s.
    static std::string Animated(const std::string& members = R"("castPrior": 2)") {
        return R"("AnimationCaster": {"animation": {"length": 0.5, "events": [
            {"time": 0.1, "call": "Cast"}, {"time": 0.3, "call": "Fade"}, {"call": "End"}]}, )" +
               members + "}";
    }

    /// Expects that nothing is left of the hero's casts.
    void ExpectIdle() {
        // This is longer than the clip of 0.5 s, so a cast that has just begun is over as well.
        Play(0.7f);
        const ProxySkill& body = GetBody();
        EXPECT_FALSE(body.IsCasting());
        EXPECT_FALSE(body.stateQueue->animateState || body.stateQueue->chargeState || body.stateQueue->sequenceState);
        EXPECT_EQ(body.GetMoveScale(), 100);
        EXPECT_EQ(body.GetRotateScale(), 100);
    }
    /// Expects that he is idle, and that a tap of the main spell casts once.
    void ExpectReady() {
        ExpectIdle();
        const int before = GetPlays();
        // This tap adds a stone of its own, which the totals after ExpectReady include. The main
        // spell must be one that gives a single stone.
        Fire(MainSpell, 0.03f);
        ExpectIdle();
        EXPECT_EQ(GetPlays(), before + 1);
    }

    /// Gives the second spell a charge of one second, whose release gives 100 stones.
    Item& MakeCharge() {
        // The release is a child with its own clip, so that its 100 stones can be told from those
        // of an ordinary cast in the same slot.
        const std::string release = Animated() + R"(, "StoneChargeSpell": {"value": 100})";
        return Make(R"("ChargeCaster": {"chargeDuration": 1, "startDuration": 0.2, "moveScale": 50,
                        "animationCaster": "#Release", "chargeAnimation": {"length": 0.2, "loop": true}},
                       "children": {"Release": {)" +
                        release + "}}",
                    "subSpell");
    }
};

TEST_F(CasterTest, ATapCastsOnceAndHoldsTheHeroMeanwhile) {
    MakeCounting(Animated(), "mainSpell");
    Fire(MainSpell, 0.03f);
    EXPECT_EQ(GetPlays(), 0);
    // The cast is due at 0.1 s, so at 0.03 s there is no stone yet, but the hero is already held
    // in place.
    EXPECT_EQ(GetBody().GetMoveScale(), 0);
    ExpectReady();
    EXPECT_EQ(GetPlays(), 2);
}

TEST_F(CasterTest, HeldFireCutsIntoItsOwnBackswing) {
    MakeCounting(Animated(), "mainSpell");
    // Casts begin about every 0.31 s; without cutting in there would be four.
    Fire(MainSpell, 1.65f);
    ExpectIdle();
    // Starts near 0, 0.31, 0.62, 0.93, 1.24 and 1.55 s make six.
    EXPECT_EQ(GetPlays(), 6);
    ExpectReady();
}

TEST_F(CasterTest, OnlyAHigherPriorityCutsInAndTheHeroWalksAfterwards) {
    MakeCounting(Animated(), "mainSpell");
    Make(Animated(R"("castPrior": 3)") + R"(, "StoneChargeSpell": {"value": 10})", "subSpell");
    Fire(MainSpell, 0.02f);
    Fire(SubSpell, 0.02f);
    ExpectIdle();
    // The higher priority cut in at about 0.02 s, before the first clip reached its cast, so that
    // one's stone is missing.
    EXPECT_EQ(GetPlays(), 10);

    // This use has expired before the backswing begins.
    Fire(SubSpell, 0.02f);
    Fire(MainSpell, 0.02f);
    ExpectIdle();
    EXPECT_EQ(GetPlays(), 20);
    ExpectReady();
}

TEST_F(CasterTest, APreparationCastsOnlyWhenItIsHeldToItsEnd) {
    MakeCounting(Animated(), "mainSpell");
    Make(Animated() + R"(, "Magic": {"prepareDuration": 0.5, "cooldown": 1, "manaCost": 40},
                          "StoneChargeSpell": {"value": 10})",
         "subSpell");
    Fire(SubSpell, 0.3f);
    // Let go after 0.3 of 0.5 s, the preparation has cost nothing and started no cooldown that
    // could spoil the next try.
    EXPECT_EQ(GetBody().mana.value, 100);
    ExpectReady();
    EXPECT_EQ(GetPlays(), 1);

    Fire(SubSpell, 0.6f);
    EXPECT_NEAR(GetBody().mana.value, 60, 2);
    ExpectReady();
    // One stone from the first ExpectReady, 10 from the finished preparation and one from the
    // second ExpectReady.
    EXPECT_EQ(GetPlays(), 12);
}

TEST_F(CasterTest, ACastThatIsStaggeredPausedOrTakenAwayLeavesNothingBehind) {
    MakeCounting(Animated(), "mainSpell");
    Fire(MainSpell, 0.03f);
    GetBody().Pause();
    // The blow comes before the cast at 0.1 s, so the single stone below is the one from
    // ExpectReady.
    GetBody().BreakHurt();
    ExpectReady();
    EXPECT_EQ(GetPlays(), 1);

    Item& second = MakeCounting(Animated(), "subSpell");
    second.ImmediateUse();
    ExpectIdle();
    EXPECT_EQ(GetPlays(), 2);
    Fire(SubSpell, 0.03f);
    // The item goes in the middle of its own cast. Its stone must not come any more, and the hero
    // must be free again.
    second.Unload();
    ExpectReady();
    EXPECT_EQ(GetPlays(), 3);
}

TEST_F(CasterTest, AFullChargeReleasesItsOwnCastAndAShortOneTheGroups) {
    MakeCounting(Animated(), "mainSpell");
    Make(Animated() + R"(, "StoneChargeSpell": {"value": 10})", "subSpell");
    Item& charge = MakeCharge();
    Driver::Hold("Fire1");
    Play(0.6f);
    EXPECT_NEAR(GetBody().GetChargePercent(), 60, 3);
    EXPECT_EQ(GetBody().GetMoveScale(), 50);
    // The button is held already. This goes on for 0.1 s and lets go at about 0.7 s, short of a
    // full charge, so the slot's ordinary cast plays.
    Fire(SubSpell, 0.1f);
    ExpectIdle();
    EXPECT_EQ(GetPlays(), 10);

    Fire(SubSpell, 1.2f);
    ExpectIdle();
    EXPECT_EQ(GetPlays(), 110);

    charge.Unload();
    Fire(SubSpell, 0.03f);
    ExpectReady();
    // Without the charge a tap casts the ordinary spell at once: 110 + 10, and 1 from ExpectReady.
    EXPECT_EQ(GetPlays(), 121);
}

TEST_F(CasterTest, AHeroWhoIsDeadStunnedOrWaitingOnlyDropsHisCharge) {
    MakeCounting(Animated(), "subSpell");
    MakeCharge();
    const std::pair<const char*, bool*> states[] = {
        {"dead", &hero->alive}, {"stunned", &GetBody().breakStun}, {"waiting", &hero->controller->waiting}};
    for (const auto& [name, state] : states) {
        SCOPED_TRACE(name);
        Driver::Hold("Fire1");
        // The charge is full by now, so only the flipped state can keep the release from playing.
        // It is flipped back afterwards, or the hero could not become idle.
        Play(1.2f);
        *state = !*state;
        Driver::Release("Fire1");
        Play(0.1f);
        *state = !*state;
        ExpectIdle();
        EXPECT_EQ(GetPlays(), 0);
    }
}

TEST_F(CasterTest, AShortChargeDoesNotLeaveAGunFiring) {
    MakeCounting(R"("GunCaster": {"attackSpan": 0.1})", "subSpell");
    MakeCharge();
    Fire(SubSpell, 0.1f);
    ExpectIdle();
    // Had the gun gone on after the button was let go, 0.7 s at a span of 0.1 s would have given
    // several stones more.
    EXPECT_EQ(GetPlays(), 1);
}

TEST_F(CasterTest, AComboPlaysItsStepsInTurnAndBeginsAnewAfterAPause) {
    const auto step = [](const std::string& name, int stones) {
        return '"' + name + "\": {" + Animated(R"("backswingPrior": 2)") + R"(, "StoneChargeSpell": {"value": )" +
               std::to_string(stones) + "}}";
    };
    Make(R"("SequenceCaster": {"sequenceTimeOut": 0.8}, "children": {)" + step("A", 1) + "," + step("B", 10) + "," +
             step("C", 100) + "}",
         "subSpell");
    Fire(SubSpell, 1.75f);
    ExpectIdle();
    // The backswing has the same priority as the cast, so no step cuts another short. Starts at 0,
    // 0.5, 1 and 1.5 s play A, B, C and A again: 1 + 10 + 100 + 1.
    EXPECT_EQ(GetPlays(), 112);
    Play(0.3f);
    Fire(SubSpell, 0.03f);
    ExpectIdle();
    // A second without fire exceeds the timeout of 0.8 s, so the tap plays A. Going on with B
    // would have made 122.
    EXPECT_EQ(GetPlays(), 113);
}

TEST_F(CasterTest, RepeatingCastersFireAsOftenAsTheyShouldAndStopWithTheirItem) {
    struct Case {
        const char* members;
        float holding;
        int plays; ///< Within 2.2 s.
    };
    // The first shot comes at once: a span of 0.5 fires at 0, 0.5, 1, 1.5 and 2 s. With a stop
    // after 1 s a span of 0.3 ends at 0.9, which makes four. A gun held for 1 s fires two batches
    // of three. The gun with an end spell keeps firing for a second after a short tap, and its 4
    // shots and 100 stones make 104.
    for (const auto& [members, holding, plays] : {
             Case{R"("AutoCaster": {"castSpan": 0.5})", 0, 5},
             Case{R"("AutoCaster": {"castSpan": 0})", 0, 1},
             Case{R"("AutoCaster": {"castSpan": 0.2, "maxCast": 3})", 0, 3},
             Case{R"("AutoCaster": {"castSpan": 0.3, "autoStop": 1})", 0, 4},
             Case{R"("AutoCaster": {"castSpan": 0.5, "castDelay": 1.5})", 0, 2},
             Case{R"("AutoCaster": {"castSpan": 1, "attackSpeedScale": 100})", 0, 5},
             Case{R"("CooldownCaster": {}, "Magic": {"cooldown": 1})", 0, 3},
             Case{R"("GunCaster": {"attackSpan": 0.3})", 1, 4},
             Case{R"("GunCaster": {"attackSpan": 0.1, "maxShoot": 3})", 1, 2},
             Case{R"("GunCaster": {"attackSpan": 0.5, "batchShoot": 3, "batchSpan": 0.1})", 1, 6},
             Case{R"("GunCaster": {"attackSpan": 0.3, "autoStop": 1, "endSpells": ["#End"]},
                     "children": {"End": {"StoneChargeSpell": {"value": 100}}})",
                  0.1f, 104},
             Case{R"("GunCaster": {"attackSpan": 0.5, "autoStart": true})", 0, 5},
         }) {
        SCOPED_TRACE(members);
        Begin();
        Item& item = MakeCounting(members, "subSpell");
        if (holding > 0) Fire(SubSpell, holding);
        // Holding and waiting together make 2.2 s in each case.
        Play(2.2f - holding);
        EXPECT_EQ(GetPlays(), plays);
        item.Unload();
        Play(1.5f);
        EXPECT_EQ(GetPlays(), plays);
    }
}

TEST_F(CasterTest, AfterAPauseAnAutoCasterKeepsItsSpan) {
    AutoCaster& caster = *MakeCounting(R"("AutoCaster": {"castSpan": 1})").Get<AutoCaster>();
    Play(0.5f);
    caster.Pause(true);
    Play(3);
    EXPECT_EQ(GetPlays(), 1);
    caster.Pause(false);
    // Half of the span had passed before the pause, so the other half is enough for the second
    // cast. The 3 s of pause do not count.
    Play(0.5f);
    EXPECT_EQ(GetPlays(), 2);
    Play(1);
    EXPECT_EQ(GetPlays(), 3);
}

TEST_F(CasterTest, ResettingAnAutoCasterDoesNotPileUpItsRotationSpeed) {
    Item& item = MakeCounting(R"("AutoCaster": {}, "RotationMovement": {"speed": 100})");
    AutoCaster& caster = *item.Get<AutoCaster>();
    caster.rotateSpeedNode->Set(50);
    for (int i = 0; i < 3; ++i) caster.Reset();
    // The speed of 100 gains 50 once. If each reset added it again, three of them would go well
    // beyond 150.
    EXPECT_FLOAT_EQ(item.Get<RotationMovement>()->GetSpeed(), 150);
}

TEST_F(CasterTest, ACollectorGivesItsCasterAllOpponentsInsideOrTheFirst) {
    for (const auto& [aim, plays] : {std::pair<std::string, int>{"all", 2}, {"focus", 1}, {"none", 0}}) {
        Begin();
        for (const float x : {-1.5f, 1.5f, 6.0f}) Spawn("monsters/dummy", {x, 0});
        Item& item = MakeCounting(R"("layer": "skill", "CircleCollider": {"radius": 3, "trigger": true},
                                     "CasterTargetCollector": {}, "AimCaster": {"aim": ")" +
                                  aim + "\"}");
        // The collider gets some time to notice who is inside. The dummies at 1.5 on either side
        // are within its radius of 3, the one at 6 is not.
        Play(0.1f);
        item.Use();
        EXPECT_EQ(GetPlays(), plays) << aim;
    }
}

TEST_F(CasterTest, AnAffixSwapsTheClipUntilItsItemGoes) {
    AnimationCaster& caster = *MakeCounting(Animated(), "mainSpell").Get<AnimationCaster>();
    // The clip is noted before the upgrade comes, since it is what must be back once the upgrade
    // has gone.
    const AnimationClip* own = caster.animation;
    Item& upgrade = Give("items/upgrades/quick_hands");
    Fire(MainSpell, 0.05f);
    EXPECT_EQ(GetPlays(), 1);
    EXPECT_NE(hero->GetAttackAnimation(), own);
    upgrade.Unload();
    EXPECT_EQ(caster.animation.Get(), own);
}

} // namespace

} // namespace Zorvan::Game::Earlier

/*
 * Checks when casters and listeners play, by mounting small items written as JSON text and then
 * causing the events they wait for: hits, changes of health, casts, movement and collisions. Most
 * tests compare GetPlays with an exact number after every event, so a play too many fails just
 * like one too few. Where two casters share a test, one adds 1 and the other 10, and the sum tells
 * them apart. Other tests read the hero's shield, which can also be taken back, or his properties.
 */
#include "CastTest.h"
#include "engine/scene/Time.h"

namespace Zorvan::Game::Earlier {
namespace {

using TriggerTest = CastTest;

TEST_F(TriggerTest, AttackCastersAnswerOnlyTheHitsThatPassTheirFilters) {
    struct Case {
        std::string kind, members, condition;
        int plays; ///< In six magical, critical hits of fire, each for 200, from a distance of 3.
    };
    // Members and conditions end in a comma, because they are joined in front of further JSON.
    // With a cooldown of 0.25, hits 0.1 s apart play at 0 and 0.3 s, which makes 2. For
    // requestFlags one matching flag is enough, though the hit has no dot. The state case plays
    // below 99500: from 100000, the hits find 100000, 99800, 99600, 99400, 99200 and 99000, so the
    // last three play.
    for (const auto& [kind, members, condition, plays] : {
             Case{"", "", "", 6},
             Case{"", R"("damageType": "direct",)", "", 0},
             Case{"", R"("damageType": "critical", "repeatDamageType": 3,)", "", 2},
             Case{"", R"("minDamage": 201,)", "", 0},
             Case{"", R"("cooldown": 0.25,)", "", 2},
             Case{"", R"("requestFlags": ["dot", "magical"],)", "", 6},
             Case{"", R"("requestCategories": ["sword"],)", "", 0},
             Case{"", R"("ignoreElements": ["fire"],)", "", 0},
             Case{"", "", R"("ChanceDamageCondition": {"invert": true},)", 6},
             Case{"", "", R"("FlagDamageCondition": {"flags": ["magical", "dot"], "count": 1},)", 0},
             Case{"", "", R"("ElementDamageCondition": {"elements": ["fire", "fire"], "count": 1},)", 6},
             Case{"", "", R"("GroupDamageCondition": {"group": "mainSpell"},)", 0},
             Case{"", "", R"("StateDamageCondition": {"states": ["critical"]},)", 6},
             // The hit itself has not been taken off yet.
             Case{"State", R"("stateCompare": {"comparation": {"value": 99500, "max": 0}},)", "", 3},
             Case{"Distance", R"("distance": 2,)", "", 0},
             Case{"Distance", R"("distance": 2, "invert": true,)", "", 6},
             Case{"Buff", R"("count": 1,)", "", 0},
         }) {
        const std::string text =
            condition + '"' + kind + "AttackConditionCaster\": {" + members + "\"attachOwner\": true}";
        SCOPED_TRACE(text);
        Begin();
        const Enemy& dummy = Spawn("monsters/dummy", {3, 0});
        // A rate of 100 makes each hit critical, so no case depends on chance.
        MainAttacker& attacker =
            MakeAttacker(R"("criticalRate": 100, "damageFlags": ["magical"], "damageElements": ["fire"])");
        Item& item = MakeCounting(text);
        for (int i = 0; i < 6; ++i) {
            Strike(attacker, dummy);
            Play(0.1f);
        }
        EXPECT_EQ(GetPlays(), plays);
        item.Unload();
        // Waits longer than the longest cooldown of the table, 0.25, so a silent caster after the
        // unload can't be one that is only cooling down.
        Play(0.3f);
        Strike(attacker, dummy);
        EXPECT_EQ(GetPlays(), plays);
    }
}

TEST_F(TriggerTest, ASpellWithARepeatOfTwoAnswersEveryThirdHit) {
    const Enemy& dummy = Spawn("monsters/dummy", {3, 0});
    MainAttacker& attacker = MakeAttacker();
    Make(R"("AttackConditionCaster": {"attachOwner": true},
            "StoneChargeSpell": {"value": 1, "affection": {"repeat": 2}})");
    // A repeat of two skips two hits between plays: the third and the sixth play, the others leave
    // the count as it was.
    for (const int plays : {0, 0, 1, 1, 1, 2}) {
        Strike(attacker, dummy);
        EXPECT_EQ(GetPlays(), plays);
    }
}

TEST_F(TriggerTest, TriggersThatHearEachOtherComeToAnEnd) {
    const Enemy& dummy = Spawn("monsters/dummy", {3, 0});
    MainAttacker& attacker = MakeAttacker();
    // Two items that hear each other could go on for ever. The strike, an answer from each item
    // and one answer from each to the other's make five hits, 500 in all at 100 apiece.
    for (int i = 0; i < 2; ++i) Make(R"("AttackConditionCaster": {"attachOwner": true}, "AttackSpell": {})");
    Strike(attacker, dummy);
    // Each repeats the hit, and the other repeats that.
    EXPECT_EQ(GetLoss(dummy), 500);

    Make(R"("CharacterStateListener": {"stateCompare": {"comparation": {"value": 50, "max": 100}}},
            "HealthChargeSpell": {"value": 1})");
    // The one point healed is itself a change of health, and it leaves him still under half. It
    // must not set off the listener again, so 900 lost and 1 healed leave 899.
    GetBody().AddHealth(-900);
    EXPECT_EQ(GetLoss(*hero), 899);
}

TEST_F(TriggerTest, AStateListenerKeepsItsAffixOnWhileItsTestHolds) {
    const auto scale = [&] { return GetBody().GetHeroProp().attackScale->GetFloat(); };
    // The health falls before the item is mounted, so the listener has to test the state it finds
    // and not just wait for a change.
    GetBody().AddHealth(-800);
    Item& item = Make(R"("CharacterStateListener": {"stateCompare": {"comparation": {"value": 30, "max": 100}}},
                         "FloatAffix": {"key": "attackScale", "value": 40})");
    EXPECT_FLOAT_EQ(scale(), 140);
    // With 1000 health this is exactly 30 percent, where the test no longer holds. One point less,
    // at 299, the affix is back.
    GetBody().AddHealth(100);
    EXPECT_FLOAT_EQ(scale(), 100);
    GetBody().AddHealth(-1);
    EXPECT_FLOAT_EQ(scale(), 140);
    item.Unload();
    // A further loss well inside the range must not bring the affix back once the item is gone.
    GetBody().AddHealth(-1);
    EXPECT_FLOAT_EQ(scale(), 100);
}

TEST_F(TriggerTest, ACostListenerAddsUpLossesAndIgnoresGains) {
    MakeCounting(R"("CharacterStateListener": {
        "stateCompare": {"condition": "cost", "comparation": {"value": 50, "max": 0}}})");
    // Mana changes along with health but isn't counted. The losses run 20, 40 and 60, with the
    // gain of 15 ignored; passing 50 plays once and leaves 10. The next 40 make exactly 50, which
    // isn't enough, and the last point makes 51 and plays.
    for (const auto& [change, plays] : {std::pair{-20, 0}, {15, 0}, {-20, 0}, {-20, 1}, {-40, 1}, {-1, 2}}) {
        GetBody().AddHealth(change);
        GetBody().AddMana(change);
        EXPECT_EQ(GetPlays(), plays);
    }
}

TEST_F(TriggerTest, HurtAndEvadeCastersAnswerTheHitsOnTheirOwner) {
    MainAttacker& attacker = MakeAttacker(R"("damageFlags": ["physical"])");
    MakeCounting(R"("HurtConditionCaster": {"conditionCount": 2}, "FlagDamageCondition": {"flags": ["physical"]})");
    Make(R"("EvadeConditionCaster": {}, "StoneChargeSpell": {"value": 10})");
    // With a count of two, the second and the fourth hit play. The evade caster stays silent, as
    // none of these four is evaded.
    for (const int plays : {0, 1, 1, 2}) {
        Strike(attacker, *hero);
        EXPECT_EQ(GetPlays(), plays);
    }
    GetBody().SetEvadeRate(100);
    Strike(attacker, *hero);
    // The two plays from before and 10 from the evade caster.
    EXPECT_EQ(GetPlays(), 12);
}

TEST_F(TriggerTest, CastersThatCountCastsFireAndStopAtTheirCounts) {
    struct Case {
        std::string kind, members, watchedSlot;
        std::vector<int> shields; ///< After each cast. A play adds 1, and a withdrawal takes all away.
    };
    // With castCount 2, stopCount 4 and stopCastCount 2 give the same row: the second and third
    // cast play, the fourth withdraws the shield, and the sixth starts the next round. The rows of
    // zeros watch a slot other than the one used.
    for (const auto& [kind, members, slot, shields] : {
             Case{"Group", R"("group": "mainSpell", "castCount": 3)", "mainSpell", {0, 0, 1, 1, 1, 2}},
             Case{"Group", R"("group": "mainSpell", "castCount": 2, "stopCount": 4)", "mainSpell", {0, 1, 2, 0, 0, 1}},
             Case{"Group", R"("group": "subSpell")", "mainSpell", {0, 0}},
             Case{"Amulet", R"("castCount": 2, "listenTarget": "all")", "amulet", {0, 1, 1, 2}},
             Case{"Amulet", R"("castCount": 2, "stopCastCount": 2)", "amulet", {0, 1, 2, 0, 0, 1}},
             Case{"Amulet", R"("listenTarget": "treasure1")", "amulet", {0, 0}},
         }) {
        SCOPED_TRACE(members);
        Begin();
        // It finds what is mounted after it.
        Item& item = Make('"' + kind + "CastConditionCaster\": {" + members +
                          R"(}, "ShieldChargeSpell": {"value": 1, "shieldMax": 9})");
        Item& watched = Make(R"("Caster": {}, "Magic": {})", slot);
        for (const int shield : shields) {
            watched.Use();
            EXPECT_EQ(GetBody().shield.value, shield);
        }
        item.Unload();
        // Read after the unload, which may itself change the shield, so the four uses that follow
        // are judged alone.
        const int left = GetBody().shield.value;
        for (int i = 0; i < 4; ++i) watched.Use();
        EXPECT_EQ(GetBody().shield.value, left);
    }
}

TEST_F(TriggerTest, CastersFollowTheBeginTheCourseAndTheEndOfANamedCast) {
    Give("items/spells/gun");
    MakeCounting(R"("CastBeginConditionCaster": {"attach": {"groupId": "subSpell"}})");
    Make(R"("SkillCastConditionCaster": {"skills": ["earlier/items/spells/gun.json"]},
            "StoneChargeSpell": {"value": 10})");
    Item& channel = Make(R"("ChannelCastConditionCaster": {"skills": ["earlier/items/spells/gun.json"]},
                            "ShieldChargeSpell": {"value": 5, "shieldMax": 9})");
    Fire(SubSpell, 0.1f);
    // Only the caster for the begin has played by now. The other one's ten must not be here yet,
    // and they arrive after a further 2.2 s.
    EXPECT_EQ(GetPlays(), 1);
    EXPECT_EQ(GetBody().shield.value, 5);
    // The channel's shield belongs to the running cast and has to go when its item is unloaded,
    // even before the cast ends.
    channel.Unload();
    EXPECT_EQ(GetBody().shield.value, 0);
    Play(2.2f);
    EXPECT_EQ(GetPlays(), 11);
}

TEST_F(TriggerTest, TheMovementCasterCountsLeapsAndRestsButNoPause) {
    Item& walker = MakeCounting(R"("MoveDistanceConditionCaster": {"moveDistance": 2})");
    // The hero is placed, not walked, so a single step can cover more than the distance asked for.
    // The last leap is 5 long and must play three times in that one step.
    for (const auto& [x, plays] : {std::pair{1.5f, 0}, {2.5f, 1}, {-2.5f, 4}}) {
        Place(*hero, {x, 0});
        Driver::Step();
        EXPECT_EQ(GetPlays(), plays);
    }
    // The walker goes first, so that the plays counted below are those of the resting caster.
    walker.Unload();

    MakeCounting(R"("MoveDistanceConditionCaster": {"moveTime": 1, "invert": true})");
    // Two hundred steps at scale 0 must not count as rest. The one second asked for is reached
    // between 58 and 63 steps after time runs again, which the two checks enclose.
    Time::SetScale(0);
    Driver::Step(200);
    Time::SetScale(1);
    Driver::Step(58);
    EXPECT_EQ(GetPlays(), 4);
    Driver::Step(5);
    EXPECT_EQ(GetPlays(), 5);
}

TEST_F(TriggerTest, CollisionCastersReachThoseInsideTheirTrigger) {
    // Two dummies stand 1.5 from the hero, inside the radius of 3, and one stands 6 away. The text
    // ends in a comma, so that a caster can follow it.
    const std::string trigger = R"("layer": "skill", "CircleCollider": {"radius": 3, "trigger": true}, )";
    const Enemy& near = Spawn("monsters/dummy", {1.5f, 0});
    Spawn("monsters/dummy", {-1.5f, 0});
    const Enemy& far = Spawn("monsters/dummy", {6, 0});
    Item& aura = MakeCounting(trigger + R"("CollisionTickCaster": {"affectSpeed": 2})");
    // Each use casts once more, and does not delay the ticks.
    for (int use = 0; use < 4; ++use) {
        aura.ImmediateUse();
        Play(0.3f);
    }
    EXPECT_EQ(GetPlays(), 8);
    aura.Unload();
    // A second without a tick shows that the unload has stopped them.
    Play(1);
    EXPECT_EQ(GetPlays(), 8);

    MainAttacker& attacker = MakeAttacker();
    MakeCounting(trigger + R"("CollisionTargetHitListener": {})").ImmediateUse();
    Play(0.1f);
    Strike(attacker, far);
    // The use itself has added one to the eight. The hit on the dummy outside the trigger adds
    // nothing, and the one on the dummy inside brings the count to 11.
    EXPECT_EQ(GetPlays(), 9);
    Strike(attacker, near);
    EXPECT_EQ(GetPlays(), 11);
}

TEST_F(TriggerTest, TheEmitCasterCountsMatchingShotsButNeverItsOwn) {
    const auto shooter = [](const std::string& bullet) {
        return R"("BulletEmitter": {"emitSpeed": 5, "duration": 1, "procedure": "earlier/bullets/)" + bullet +
               ".json\"}";
    };
    Item& sparks = Make(R"("Caster": {}, )" + shooter("spark"));
    Item& bolts = Make(R"("Caster": {}, )" + shooter("bolt"));
    Item& echo = Make(R"("EmitBulletConditionCaster": {"attachOwner": true, "bulletCount": 2,
                          "procedureSources": ["earlier/bullets/spark.json"]}, )" +
                      shooter("spark"));
    for (int i = 0; i < 5; ++i) {
        sparks.Use();
        bolts.Use();
    }
    // Five sparks make two pairs with one left over. If the bolts counted too, ten shots would
    // give five answers; if its own two sparks counted, seven would give three.
    EXPECT_EQ(echo.spell->GetEmissionCount(), 2);
}

TEST_F(TriggerTest, CastersCountTheHitsOfOneBullet) {
    // Three dummies in one line, so that a bullet which isn't used up by its hits can meet one
    // after another.
    for (const float x : {2.0f, 3.5f, 5.0f}) Spawn("monsters/dummy", {x, 0});
    const std::string shooter = R"("Caster": {}, "BulletEmitter": {"procedure": "earlier/bullets/spark.json",
        "emitSpeed": 8, "duration": 1, "penerateCount": -1, "procedureSpells": ["#Hit"]}, )";
    // Three hits hold one complete pair, so this item adds 1. The "#Hit" in the emitter names the
    // child that is carried along with the bullet.
    Item& second = Make(shooter + R"("children": {"Hit": {"HitCountConditionCaster": {"hitCount": 2},
        "StoneChargeSpell": {"value": 1, "affection": {"_type": "hit"}}}})");
    // The child Hit only marks the hits, and Tally waits until their number equals three before it
    // adds 10. That play falls in the second 1.5 s.
    Item& tally = Make(shooter + R"("children": {"Hit": {"ManaChargeSpell": {"affection": {"_type": "hit"}}},
        "Tally": {"StoneChargeSpell": {"value": 10}, "ProcedureCountConditionCaster": {"attachEmitter": "#Item",
            "procedureSpell": "#Hit", "count": 3, "condition": "equal", "procedureResetDuration": 1}}})");
    second.Use();
    tally.Use();
    Play(1.5f);
    EXPECT_EQ(GetPlays(), 1);
    Play(1.5f);
    EXPECT_EQ(GetPlays(), 11);
}

TEST_F(TriggerTest, TheCasterOfImperReplacesOnlyAProtectionOfAnotherElement) {
    // Writes the text to a file of its own and returns the JSON member that points to it, so one
    // procedure can refer to another.
    const auto procedure = [&](const std::string& text) {
        return "\"procedure\": \"earlier/" + Write(text) + ".json\"";
    };
    const auto giver = [&](const std::string& element) -> Spell& {
        const std::string protection =
            R"("InvincibleSpell": {"affection": {"_type": "emit"}, "elements": [")" + element + "\"]}";
        const std::string buff = procedure(R"({"Buff": {}, )" + protection + "}");
        // The rune refers to the buff file, so the buff has to be written first. The inactive
        // child holds the same protection as the buff, with the same element.
        const std::string rune = procedure(R"({"ProcedureNode": {}, "ImperInvincibleCollisionCaster": {},
            "BuffEmitter": {)" + buff + R"(}, "children": {"Element": {"active": false, )" +
                                           protection + "}}}");
        return *Make(R"("Emitter": {)" + rune + "}").spell;
    };
    Spell &light = giver("light"), &dark = giver("dark");
    const HeroPropertyHandler& stats = GetBody().GetHeroProp();
    // The second light must leave the value at 1 and not add to it. The dark one then has to
    // remove the light and set its own, so one of the two is on after each step.
    for (const auto& [spell, isLight] : {std::pair{&light, true}, {&light, true}, {&dark, false}}) {
        spell->Affect(&GetBody());
        EXPECT_EQ(stats.lightElementInvincible->GetInt(), isLight ? 1 : 0);
        EXPECT_EQ(stats.darkElementInvincible->GetInt(), isLight ? 0 : 1);
    }
}

TEST_F(TriggerTest, ABodyCasterAnswersEachOpponentThatItsOwnerRunsIntoOnce) {
    Spawn("monsters/dummy", {1, 0});
    MakeCounting(R"("BodyCollisonCaster": {"affectProxy": true})");
    Play(0.1f);
    // The hero is pushed into the same dummy twice. The second push must not play again, and the
    // check of knockingBack makes sure that each push is over before the next begins.
    for (int i = 0; i < 2; ++i) {
        GetBody().Knock({1, 0}, 5, 2);
        Play(0.4f);
        EXPECT_EQ(GetPlays(), 1);
        EXPECT_FALSE(GetBody().knockingBack);
    }
}

TEST_F(TriggerTest, AConditionCasterPlaysTheAutoCasterThatNamesIt) {
    const Enemy& dummy = Spawn("monsters/dummy", {3, 0});
    MakeCounting(R"("AutoCaster": {"playCaster": "#Push"}, "children": {"Push": {"KnockBackConditionCaster": {}}})");
    // The auto caster plays once by itself in the first three seconds. The second play comes only
    // after the knock-back event, invoked here by hand for the caster named "#Push".
    Play(3);
    EXPECT_EQ(GetPlays(), 1);
    GetBody().onKnockBackTarget.Invoke({&GetBody(), dummy.proxySkill});
    Play(3);
    EXPECT_EQ(GetPlays(), 2);
}

} // namespace

} // namespace Zorvan::Game::Earlier

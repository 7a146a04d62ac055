/*
 * Checks how long buffs last, how often they tick and how they stack, on dummies that stand still
 * for the fight. MakeEmitter mounts an item whose emitter puts a buff on a target with Affect and
 * withdraws it with Defect. The tests then play time and read the buffs that the target carries or
 * the hits it has taken.
 */
#include "earlier/skills/SkillTest.h"

namespace Zorvan::Game::Earlier {

namespace {

class BuffTest : public SkillTest {
protected:
    /// Returns an emitter with the given fields, whose buff takes one point of health with each tick.
    BuffEmitter& MakeEmitter(const std::string& fields) {
        // The fields are pasted in front of a comma, so they must hold at least one member and
        // must not end with a comma themselves.
        return *GiveMade(R"("Caster": {}, "BuffEmitter": {)" + fields + R"(, "procedure": {
            "from": "earlier/buffs/buff.json",
            "children": {"Tick": {"AttackSpell": {"affection": {"_type": "tick"}}, "MainAttacker": {"attack": 1}}}
        }})")
                    .Get<BuffEmitter>();
    }
};

TEST_F(BuffTest, ItTicksFourTimesInFiveSecondsAtAnyFrameRate) {
    for (const int rate : {30, 60, 144}) {
        Begin();
        frameRate = rate;
        const Enemy& dummy = Spawn("monsters/dummy", {3, 0});
        const auto ticks = CountHurts(dummy);
        MakeEmitter(R"("duration": 5, "tickSpan": 1)").Affect(dummy.proxySkill);
        // The checks at 4.9 s and 5.2 s enclose the end at 5 s. Four ticks are expected, not five,
        // so none may be added at the moment of expiry.
        Play(4.9f);
        EXPECT_EQ(GetBuffs(dummy).size(), 1u) << rate;
        Play(0.3f);
        EXPECT_TRUE(GetBuffs(dummy).empty()) << rate;
        EXPECT_EQ(*ticks, 4) << rate;
    }
}

TEST_F(BuffTest, ItStacksUpToItsMaximumAndEachApplicationStartsItsTimeAnew) {
    const Enemy& dummy = Spawn("monsters/dummy", {3, 0});
    BuffEmitter& emitter = MakeEmitter(R"("duration": 1, "stackStep": 1, "maxStack": 3, "overrideType": "refresh")");
    // The four rounds take 2.8 s, far longer than the duration of 1 s, so the buff survives only
    // if each application restarts its time. The fourth one finds the stack full and leaves it at
    // 3.
    for (const int stack : {1, 2, 3, 3}) {
        emitter.Affect(dummy.proxySkill);
        Play(0.7f);
        ASSERT_EQ(GetBuffs(dummy).size(), 1u);
        EXPECT_EQ(GetBuffs(dummy)[0]->GetStack(), stack);
    }
    Play(0.5f);
    EXPECT_TRUE(GetBuffs(dummy).empty());
}

TEST_F(BuffTest, EachTargetLingersByItselfAndOneThatIsAffectedAgainTicksOn) {
    const Enemy &left = Spawn("monsters/dummy", {-3, 0}), &back = Spawn("monsters/dummy", {3, 0});
    BuffEmitter& emitter = MakeEmitter(R"("tickSpan": 0.2, "fadeDelay": 1, "overrideType": "refresh")");
    for (const Enemy* dummy : {&left, &back}) emitter.Affect(dummy->proxySkill);
    for (const Enemy* dummy : {&left, &back}) emitter.Defect(dummy->proxySkill);
    // Both buffs linger for 1 s after Defect. The one on the right is renewed after 0.5 s, while
    // the left one has run out by the check at 1.5 s.
    Play(0.5f);
    emitter.Affect(back.proxySkill);
    Play(1);
    EXPECT_TRUE(GetBuffs(left).empty());

    const auto leftTicks = CountHurts(left), backTicks = CountHurts(back);
    Play(1);
    EXPECT_EQ(*leftTicks, 0);
    // One second holds five ticks of 0.2 s; asking for four leaves room for one that falls on the
    // edge.
    EXPECT_GE(*backTicks, 4);
}

TEST_F(BuffTest, ItOutlivesItsItemAndEndsWithItsCarrier) {
    const Enemy& dummy = Spawn("monsters/dummy", {3, 0});
    BuffEmitter& emitter = MakeEmitter(R"("duration": 10, "tickSpan": 0.2)");
    emitter.Affect(dummy.proxySkill);
    // This pointer turns false when the buff is destroyed, which makes both its survival and its
    // end visible.
    const Ptr<Buff> buff = GetBuffs(dummy).at(0);
    emitter.Get<Item>()->Unload();
    hero->inventory->Cleanup();
    Play(1);
    EXPECT_TRUE(buff);

    const Ref<Damage> blow = MakeRef<Damage>();
    blow->target = dummy.proxySkill;
    dummy.proxySkill->Dead(*blow);
    // Only about 4 of the 10 seconds have passed by the check, so the buff's end must come from
    // the death and not from its duration.
    Play(3);
    EXPECT_FALSE(buff);
}

} // namespace

} // namespace Zorvan::Game::Earlier

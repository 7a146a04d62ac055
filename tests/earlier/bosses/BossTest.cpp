/*
 * Plays whole boss fights in simulated time and checks what the bosses do to a hero with a million
 * health. Meet comes first: it readies the hero, furnishes the room and spawns the boss, which
 * then goes through its entrance until WaitForFight sees its controller attack. Tests of single
 * moves go through MeetWyrm, which swaps the wyrm's attack table for a few chosen steps, so that
 * the outcome can be worked out beforehand. Results are read from health losses, places, and
 * counters raised by listeners.
 */
#include "earlier/FightTest.h"
#include "earlier/bodies/SixFireProtectionProxySkill.h"
#include "earlier/bosses/HuanglongAIController.h"
#include "earlier/bosses/HuanglongSpell.h"
#include "earlier/bosses/SixFireAIController.h"
#include "earlier/bullets/HuanglongRuneMovement.h"
#include "earlier/characters/BodyCollider.h"
#include "earlier/procedures/ProcedureNode.h"

namespace Zorvan::Game::Earlier {

class BossTest : public FightTest {
protected:
    Ptr<Enemy> boss;

    /// Furnishes the room and lets its boss make its entrance. The hero stands to the left, and cannot fall.
    void Meet(const std::string& name) {
        frameRate = 30;
        Place(*hero, {-3, -1.5f});
        GetBody().SetHealthMax(1000000);
        Vec2 start(3, 1);
        // The room is optional: a boss without a room file starts at (3, 1). A room that exists
        // must have a child named "Boss Start", since its position is read without a check.
        if (Assets::Exists("earlier/bosses/" + name + "_room.json"))
            start = Instantiate(Load("bosses/" + name + "_room"), room).FindChild("Boss Start")->GetPosition();
        Play(0.1f);
        boss = &Spawn("bosses/" + name, start);
    }
    void WaitForFight() {
        PlayUntil("the entrance to end", [&] { return boss->controller->GetState() == AIState::attack; });
    }
    template<class T> T& GetSpell(int group) const { return *Cast<T>(boss->GetMonsterSkillGroup(group)->skill->spell); }

    static HuanglongDashActionData From(int x, int y) { return {{Int2(x, y)}}; }
    /// Lets the wyrm play nothing but the given steps of runes, blows and strikes, and waits until it has begun.
    HuanglongAttackAIBehaviour& MeetWyrm(std::vector<HuanglongAttackTimeData> steps) {
        Meet("wyrm");
        HuanglongAttackAIBehaviour& attack = *Cast<HuanglongAIController>(boss->controller)->attack;
        // With one table left, the choice cannot fall on another. The wyrm's own first table is
        // kept and overwritten, and with both mirror rates at 0 the cells of the steps count as
        // they are written.
        attack.attackTables.resize(1);
        HuanglongAttackTable& table = *attack.attackTables[0];
        table.attackSequence = std::move(steps);
        table.horizontalMirrorRate = table.verticalMirrorRate = 0;
        PlayUntil("its attack", [&] { return attack.IsCasting(); });
        return attack;
    }
};

class EachBossTest : public BossTest, public testing::WithParamInterface<const char*> {};
INSTANTIATE_TEST_SUITE_P(All, EachBossTest, testing::Values("wyrm", "wraith", "ghost", "cinder", "abbot"));

TEST_P(EachBossTest, ItEntersStillAttacksAfterAMinuteAndDies) {
    Meet(GetParam());
    int casts = 0;
    // Monster skills alone are counted; another kind of skill cast by the same body adds 0.
    boss->proxySkill->onCastSkill.AddListener([&](Skill* skill) { casts += skill->As<MonsterSkill>() != nullptr; });
    Play(1);
    EXPECT_EQ(casts, 0);
    WaitForFight();
    EXPECT_TRUE(boss->alive);
    EXPECT_EQ(boss->GetAimTarget(), hero->proxySkill.Get());

    Play(30);
    boss->proxySkill->SetHealth(boss->proxySkill->health.max / 3);
    Play(30);
    EXPECT_GT(GetLoss(*hero), 0);
    // Counting starts anew after the first minute, so a boss that attacked early on and then got
    // stuck fails here.
    casts = 0;
    Play(12);
    EXPECT_GT(casts, 0);

    Give("items/spells/bolt");
    // With one point of health left, the first bolt that does damage kills. Fire is held because a
    // single bolt could miss.
    boss->proxySkill->SetHealth(1);
    Driver::Hold("Fire0");
    PlayUntil(
        "its death", [&] { return !boss->alive; }, 40);
    Driver::Release("Fire0");
    for (const Enemy* other : Scenes::FindAll<Enemy>())
        if (other->source) other->GetNode().Destroy(); // In a dungeon the end of the fight kills whom it has summoned.
    casts = 0;
    Play(8);
    EXPECT_EQ(casts, 0);
    for (const ProcedureNode* shot : Scenes::FindAll<ProcedureNode>())
        EXPECT_TRUE(shot->GetNode().GetAbove<Hero>()) << shot->GetNode().GetPath() << " is still there";
}

TEST_F(BossTest, TheWyrmIsAllButInvulnerableUntilItHasLanded) {
    Meet("wyrm");
    EXPECT_EQ(boss->proxySkill->GetDefence(), 99);
    WaitForFight();
    EXPECT_EQ(boss->proxySkill->GetDefence(), 0);
    EXPECT_NEAR(GetPlace(*boss).y, 0, 0.1f);

    // It dies on the left, and so drifts to the mirror image of its start.
    Place(*boss, {-1, 2});
    // Death is set off directly, so the health and defence that are left do not matter.
    boss->proxySkill->Dead(*MakeRef<Damage>());
    Play(2.2f);
    EXPECT_LT(Length(GetPlace(*boss) - Vec2(-4, 0)), 0.1f);
}

TEST_F(BossTest, TheWyrmBlowsOnlyTheRunesOfItsHalf) {
    const HuanglongRuneFieldTimeData wave{{{HuanglongRuneType::fire, {1, 1}}, {HuanglongRuneType::ice, {1, -1}}}};
    MeetWyrm({{{{{wave}}}, {}, {}, 0.9f}, {{}, {From(3, 1)}, {}}});
    Play(3.6f);
    // The arena of 13 by 7 has half cells of 1.625 by 1.75. The hero stands to the wyrm's left.
    const std::vector<HuanglongRuneMovement*> runes = GetSpell<HuanglongRuneField>(0).GetRunes();
    ASSERT_EQ(runes.size(), 2u);
    // Both runes are laid in column 1, at x = 1.625. The blow comes from the upper half, so the
    // rune at y = 1.75 is carried over to x = -1.625, while the one at y = -1.75 stays.
    EXPECT_TRUE(SamePlace(GetPlace(*runes[0]), Vec2(-1.625f, 1.75f)));
    EXPECT_TRUE(SamePlace(GetPlace(*runes[1]), Vec2(1.625f, -1.75f)));
}

TEST_F(BossTest, EachRuneBreaksAndHurtsAHeroBesideIt) {
    using enum HuanglongRuneType;
    for (const HuanglongRuneType kind : {metal, electric, fire, ice}) {
        Begin();
        const HuanglongAttackAIBehaviour& attack = MeetWyrm({{{{{{{{kind, {-3, -1}}}}}}}, {}, {}}});
        // The rune's cell (-3, -1) lies at (-4.875, -1.75), so the hero stands about 0.76 away
        // from it.
        Place(*hero, {-4.2f, -2.1f});
        Play(3.5f);
        EXPECT_EQ(GetLoss(*hero), 0);
        PlayUntil("the rune to break", [&] { return !attack.IsCasting(); });
        Play(0.5f);
        EXPECT_GT(GetLoss(*hero), 0) << static_cast<int>(kind);
    }
}

TEST_F(BossTest, TheWyrmsRushHurtsOnceAndEndsAtTheFarEdge) {
    const HuanglongAttackAIBehaviour& attack = MeetWyrm({{{}, {}, {From(3, -1)}}});
    PlayUntil("the end of the rush", [&] { return !attack.IsCasting(); });
    // Half of the arena's width of 13 puts the far edge at x = -6.5.
    EXPECT_LT(Length(GetPlace(*boss) - Vec2(-6.5f, -2.35f)), 0.15f);
    // If one hit costs at least 67, two cost at least 134, so the upper bound of 90 proves that
    // the rush hurt once.
    EXPECT_GE(GetLoss(*hero), 67);
    EXPECT_LE(GetLoss(*hero), 90);
}

TEST_F(BossTest, TheWyrmGoesOnAfterASpellThatNeverBegan) {
    // The strike's dash replaces the blow's, and the second runes are refused while the first are being cast.
    const HuanglongAttackAIBehaviour& attack = MeetWyrm({{{{}, {}}, {From(3, 1)}, {From(3, 1)}}});
    boss->Cancel(0); // That breaks off the first runes too.
    PlayUntil("the end of the attack", [&] { return !attack.IsCasting(); });
    PlayUntil("the next attack", [&] { return attack.IsCasting(); });
}

TEST_F(BossTest, TheWraithSummonsAtEachQuarterAndGrowsFuriousAtHalf) {
    Meet("wraith");
    WaitForFight();
    const struct {
        int health, rats, power;
    } steps[] = {{800, 0, 0}, {700, 2, 0}, {700, 2, 0}, {100, 6, 1}, {1000, 6, 1}};
    for (const auto& [health, rats, power] : steps) {
        boss->proxySkill->SetHealth(health);
        Play(1.5f);
        EXPECT_EQ(std::ssize(Scenes::FindAll<Enemy>()) - 1, rats) << health;
        EXPECT_EQ(boss->GetProxy()->GetSkillPower(), power) << health;
    }
}

TEST_F(BossTest, TheLampSheltersTheHeroFromTheBurstUnlessItIsDrained) {
    for (const bool isDrained : {false, true}) {
        Begin();
        Meet("wraith");
        Place(*hero, {6, 0});
        auto& lamp = *Scenes::Find<SixFireProtectionProxySkill>();
        int burns = 0;
        GetBody().onHurt.AddListener(
            [&](Damage* hit) { burns += hit->value > 0 && hit->elements.Contains(ElementType::light); });
        for (int burst = 0; burst < 3; ++burst) {
            PlayUntil("a burst", [&] {
                // The mana is emptied at each look until the burst begins, so the lamp cannot
                // enter it with any that it has regained.
                if (isDrained) lamp.SetMana(0);
                return lamp.sixFireAttack->IsBursting();
            });
            // He runs to and fro beside the lamp.
            PlayUntil("its end", [&] {
                // He swings one unit to either side, 0.6 below the lamp, and is back after 2 * pi
                // / 8, about 0.79 s.
                Place(*hero, GetPlace(lamp) + Vec2(std::sin(Time::GetNow() * 8), -0.6f));
                return !lamp.sixFireAttack->IsBursting();
            });
            Place(*hero, {6, 0});
        }
        EXPECT_EQ(burns > 0, isDrained);
    }
}

TEST_F(BossTest, TheTurretsFireOnlyWhileTheGhostFights) {
    Meet("ghost");
    int shots = 0;
    // The turrets are there during the entrance already, so listeners added now would also catch a
    // shot that comes too early.
    for (const Enemy* enemy : Scenes::FindAll<Enemy>())
        if (enemy != boss.Get()) enemy->proxySkill->onCastSkill.AddListener([&](Skill*) { ++shots; });
    WaitForFight();
    EXPECT_EQ(shots, 0);
    Play(3.2f);
    EXPECT_EQ(shots, 2);

    boss->proxySkill->Dead(*MakeRef<Damage>());
    Play(8);
    EXPECT_EQ(shots, 2);
    EXPECT_FALSE(boss->bodyCollider->HasCollision());
}

} // namespace Zorvan::Game::Earlier

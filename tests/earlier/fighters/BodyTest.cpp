/*
 * Strikes fighters with hits of known size and checks the loss of health, what the hit records and
 * what a death sets off. MakeHit builds a hit of plain points, the test adds rates and powers to
 * it, and Receive on the body of the victim works it out. Chances are set to 0 or 100 where they
 * matter, so the expected numbers are exact. The last two tests cover fighters that get a
 * substitute body and the payment for talents.
 */
#include "earlier/FightTest.h"
#include "earlier/groups/TalentBook.h"
#include "earlier/monsters/Servant.h"
#include "earlier/stats/CharacterPropertyHandler.h"

namespace Zorvan::Game::Earlier {
namespace {

class BodyTest : public FightTest {
protected:
    /// Returns a hit of exactly so many points that a part of the fighter's body has built.
    static Ref<Damage> MakeHit(const BattleCharacter& attacker, int points) {
        // The hit needs a creator that belongs to the attacker, so a new component is put on the
        // attacker's body and tied to it by PreInit before the hit refers to it. A scale of 100 is
        // a percentage and leaves the points as they are.
        SkillComponent& creater = attacker.proxySkill->GetNode().Add<SkillComponent>();
        creater.PreInit(*attacker.proxySkill);
        const Ref<Damage> hit = MakeRef<Damage>();
        hit->SetCreater(&creater);
        hit->baseValue = points;
        hit->baseScale = 100;
        return hit;
    }
    static void AddToStat(ProxySkill& body, const char* key, int value) {
        ASSERT_TRUE(body.AddProperty(key, *MakeRef<IntProperty>(value)));
    }
};

TEST_F(BodyTest, AHitOnTheHeroPassesArmorShieldDefenceLuckAndWeakness) {
    const Enemy& troll = Spawn("monsters/troll", {6, 0});
    ProxySkill& body = GetBody();
    body.SetArmor(75);
    body.SetDefence(20);
    body.SetEvadeRate(0);
    body.SetShieldMax(10);
    body.SetShield(10);
    AddToStat(body, "eliteDefence", 50);
    AddToStat(body, "vulner", 10);

    const Ref<Damage> hit = MakeHit(troll, 0);
    hit->baseValue = {1, 40};
    // Both chances are certain. The direct hit makes the upper end of 1 to 40 count, so no luck is
    // left in the sum below.
    hit->directRate = hit->criticalRate = 100;
    hit->baseScale = 150;
    hit->baseConstantValue = 4;
    // The break lasts and the crack does not: armor falls from 75 to 60 and stays there, while the
    // further 20 are taken off for this hit alone.
    hit->armorBreak = 15;
    hit->armorCrack = 20;
    hit->criticalPower = 50;
    hit->valuePlus = 20;
    body.Receive(*hit);

    // 40 * 1.5 + 4 = 64, less (60 - 20) / 10 for armor and 10 for the shield = 50, less a fifth = 40, times 2.5 = 100,
    // plus 20, halved against an elite = 60, and a tenth more.
    EXPECT_EQ(GetLoss(*hero), 66);
    EXPECT_EQ(hit->state, DamageState::directCritical);
    EXPECT_EQ(body.GetArmor(), 60);
    EXPECT_EQ(body.shield.value, 0);
}

TEST_F(BodyTest, TheWeaknessesOfAMonsterEachCountFromTheSameValue) {
    const Enemy& dummy = Spawn("monsters/dummy", {3, 0});
    // The hit is of the sword, so waveVulner does not count. The other two are added, 100 + 10 +
    // 30 = 140; multiplied one after the other they would give 143.
    for (const auto& [key, percent] : {std::pair("vulner", 10), {"swordVulner", 30}, {"waveVulner", 50}})
        AddToStat(*dummy.proxySkill, key, percent);
    const Ref<Damage> hit = MakeHit(*hero, 100);
    hit->categories = SharedList<DamageCategory>({DamageCategory::sword});
    hit->elitePower = 70; // The dummy is no elite.
    dummy.proxySkill->Receive(*hit);
    EXPECT_EQ(GetLoss(dummy), 140);
}

TEST_F(BodyTest, ARecordThatHasMetAnInvincibleHeroOrAnEvadingMonsterIsAsItWas) {
    const Enemy& dummy = Spawn("monsters/dummy", {3, 0});
    // Kept in a variable because the same property has to be handed back to RemoveProperty.
    const auto invincible = MakeRef<IntProperty>(1);
    GetBody().GetHeroProp().globalInvincible->AddProperty(*invincible);
    const Ref<Damage> hit = MakeHit(dummy, 30);
    GetBody().Receive(*hit);
    EXPECT_EQ(GetLoss(*hero), 0);
    GetBody().GetHeroProp().globalInvincible->RemoveProperty(*invincible);
    // The same hit is received a second time, so a value that the first meeting had set to zero or
    // marked would show as a loss other than 30.
    GetBody().Receive(*hit);
    EXPECT_EQ(GetLoss(*hero), 30);

    // Would raise the critical rate of a hit that lands. As this one is evaded, its rate must
    // still be 0 and not 40 afterwards.
    AddToStat(*dummy.proxySkill, "criticalHurtRate", 40);
    dummy.proxySkill->SetEvadeRate(100);
    const Ref<Damage> miss = MakeHit(*hero, 30);
    dummy.proxySkill->Receive(*miss);
    EXPECT_EQ(miss->defenceState, DefenceState::evade);
    EXPECT_EQ(miss->criticalRate, 0);
}

TEST_F(BodyTest, AHitThatAShieldSwallowsDoesNotHeal) {
    const Enemy& dummy = Spawn("monsters/dummy", {3, 0});
    dummy.proxySkill->AddHealth(-100);
    dummy.proxySkill->SetShieldMax(50);
    dummy.proxySkill->SetShield(50);
    const Ref<Damage> hit = MakeHit(*hero, 10);
    // The hit is worth 10 * 0 = 0 against a shield of 50. If the shield were simply subtracted,
    // the result would be negative and would heal; the 100 points taken beforehand leave room for
    // such a healing to show.
    hit->baseScale = 0;
    dummy.proxySkill->Receive(*hit);
    EXPECT_EQ(GetLoss(dummy), 100);
}

TEST_F(BodyTest, AKillIsPaidOnceHoweverOftenTheCorpseIsHit) {
    // Held as a Ptr because it turns false when the goblin is destroyed, which the last line
    // checks. The plain reference to its body must not be used after the two seconds played there.
    const Ptr<Enemy> goblin = &Spawn("monsters/goblin", {3, 0});
    MonsterProxySkill& body = *goblin->GetProxy();
    body.deadStone = 7;
    int deaths = 0;
    body.onDead.AddListener([&](Damage*) { ++deaths; });
    const int stones = hero->inventory->stone.value;
    for (int i = 0; i < 3; ++i) {
        const Ref<Damage> hit = MakeHit(*hero, 100000);
        // The second and third hit meet a corpse, and this flag is set so that they are meant for
        // one.
        hit->attackDead = true;
        body.Receive(*hit);
        Driver::Step();
    }
    EXPECT_EQ(deaths, 1);
    EXPECT_EQ(hero->inventory->stone.value, stones + 7);
    Play(2);
    EXPECT_FALSE(goblin) << "its corpse is gone";
}

TEST_F(BodyTest, ThePhoenixFeatherUndoesOneDeath) {
    const Enemy& dummy = Spawn("monsters/dummy", {3, 0});
    const Ptr<Item> feather = &Give("items/charms/phoenix_feather");
    GetBody().Receive(*MakeHit(dummy, 100000));
    // The revival takes some time, so it is given half a second. The feather is used up by it, and
    // the second deadly hit is therefore final.
    Play(0.5f);
    EXPECT_TRUE(hero->alive);
    EXPECT_NEAR(GetBody().health.GetPercent(), 40, 0.5);
    EXPECT_FALSE(feather);

    GetBody().Receive(*MakeHit(dummy, 100000));
    EXPECT_FALSE(hero->alive);
}

TEST_F(BodyTest, AFighterWithoutABodyIsReportedOnceAndGetsAPlainOne) {
    struct Case {
        const Type &fighter, &body;
    };
    for (const auto& [fighter, body] :
         {Case{TypeOf<BattleCharacter>, TypeOf<ProxySkill>}, Case{TypeOf<Enemy>, TypeOf<MonsterProxySkill>},
          Case{TypeOf<Servant>, TypeOf<ServantProxySkill>}}) {
        auto& husk = static_cast<BattleCharacter&>(Node::Make("Husk", room).AddComponent(fighter));
        // The whole text is compared, so a second report of the same fighter would fail the test
        // as well.
        EXPECT_EQ(TakeErrors(), Concat("/Room/Husk: ", fighter.GetName(), " has no body; its template needs a ",
                                       body.GetName(), "\n"));
        ASSERT_TRUE(husk.proxySkill->GetType().Is(body));
        husk.Init();
        husk.Born();
        // Set after Born and read again after some play, to show that the substitute body lets the
        // fighter keep a target like another.
        husk.SetAimTarget(&GetBody());
        Play(0.1f);
        EXPECT_EQ(husk.GetAimTarget(), &GetBody());

        const Ref<Damage> hit = MakeHit(*hero, 1000000);
        husk.proxySkill->Receive(*hit);
        if (husk.alive) husk.proxySkill->Dead(*hit); // Only a monster's body has health to lose.
        Play(0.1f);
        EXPECT_FALSE(husk.alive) << fighter.GetName();
    }
}

TEST_F(BodyTest, StonesFillOneGroupOfTalentsAfterTheOther) {
    TalentBook& book = *hero->GetNode().GetBelow<TalentBook>();
    ASSERT_GE(book.groups.size(), 2u);
    book.groups[0]->stone = {0, 10};
    book.groups[1]->stone = {0, 20};
    hero->inventory->stone.value = 24;
    // The price of 25 is more than the 24 in the inventory, so no group may receive a part of it.
    book.LevelUp(25);
    EXPECT_EQ(book.level, 0) << "a payment is made whole or not at all";

    hero->inventory->stone.value = 25;
    book.LevelUp(25);
    EXPECT_EQ(book.level, 1);
    // The first group takes 10 of the 25 and is full, which raises the level by one. The remaining
    // 15 go to the second group, which needs 20 and so stays open.
    EXPECT_EQ(book.groups[1]->stone.value, 15);
    EXPECT_EQ(hero->inventory->stone.value, 0);
}

} // namespace
} // namespace Zorvan::Game::Earlier

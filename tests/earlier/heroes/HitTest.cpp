#include "earlier/FightTest.h"
#include "earlier/damage/Attacker.h"
#include "earlier/stats/CharacterPropertyHandler.h"

namespace Zorvan::Game::Earlier {

class HitTest : public FightTest {
protected:
    /// Returns a hit of a skill that is sure to be direct and critical. Against 45 armor and a shield of 20 it comes to
    /// 100 * 1.5 + 10 = 160, less 3 for the armor that is neither broken nor cracked, less 20: 137. A defence of 20
    /// takes 27 of that, the critical power makes 275 of the 110, and 5 are added: 280.
    static Ref<Damage> MakeHit(const Skill& skill) {
        Ref<Damage> hit = MakeRef<Damage>();
        hit->SetCreater(skill.GetAttacker());
        hit->baseValue = {10, 100};
        hit->baseScale = 150;
        hit->baseConstantValue = 10;
        hit->armorBreak = 5;
        hit->armorCrack = 10;
        hit->directRate = hit->criticalRate = 100;
        hit->criticalPower = 50;
        hit->valuePlus = 5;
        return hit;
    }
    static void Protect(ProxySkill& body) {
        body.SetArmor(45);
        body.SetShieldMax(20);
        body.SetShield(20);
        body.SetDefence(20);
    }
};

TEST_F(HitTest, AllFactorsBearOnTheHero) {
    const Enemy& troll = Spawn("monsters/troll", {5, 0});
    Protect(GetBody());
    GetBody().GetHeroProp().eliteDefence->Set(25);
    GetBody().GetHeroProp().vulner->Set(10);
    const Ref<Damage> hit = MakeHit(*troll.GetMonsterSkillGroup(0)->skill);
    GetBody().Receive(*hit);
    EXPECT_EQ(hit->state, DamageState::directCritical);
    EXPECT_EQ(GetLoss(*hero), 280 - 70 + 21);
    EXPECT_EQ(GetBody().GetArmor(), 40);
    EXPECT_EQ(GetBody().shield.value, 0);
}

TEST_F(HitTest, AllFactorsBearOnAMonster) {
    Enemy& dummy = Spawn("monsters/dummy", {5, 0});
    dummy.monsterType = MonsterType::elite;
    Protect(*dummy.proxySkill);
    const MonsterPropertyHandler& stats = *dummy.proxySkill->GetMonsterPropertyHandler();
    stats.vulner->Set(10);
    stats.mainVulner->Set(20);
    stats.subVulner->Set(1000); // The bolt is no sub spell.
    stats.swordVulner->Set(25);
    const Ref<Damage> hit = MakeHit(Give("items/spells/bolt"));
    hit->elitePower = 50;
    hit->categories = SharedList<DamageCategory>({DamageCategory::sword});
    dummy.proxySkill->Receive(*hit);
    EXPECT_EQ(GetLoss(dummy), 280 + 28 + 56 + 70 + 140);
}

TEST_F(HitTest, ThePhoenixFeatherUndoesOneDeath) {
    Give("items/charms/phoenix_feather");
    GetBody().Receive(*MakeRef<Damage>(5000));
    Play(1);
    EXPECT_TRUE(hero->alive);
    EXPECT_GT(GetBody().health.value, 0);
    EXPECT_EQ(Time::GetScale(), 1) << "nothing of a death is played";

    Play(5);
    GetBody().Receive(*MakeRef<Damage>(5000));
    EXPECT_FALSE(hero->alive);
}

} // namespace Zorvan::Game::Earlier

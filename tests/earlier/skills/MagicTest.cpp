/*
 * Checks when a spell may be cast, what a cast costs, and how attacks follow the weapon and the
 * target's state. Items are written by the tests with round numbers, so the expected values can be
 * worked out by hand. The first tests call the Magic directly instead of pressing a button, which
 * keeps cooldown, mana and energy apart from the cast itself.
 */
#include "earlier/skills/Magic.h"
#include "earlier/damage/MainAttacker.h"
#include "earlier/skills/SkillTest.h"
#include "earlier/skills/Weapon.h"
#include "earlier/stats/CharacterPropertyHandler.h"

namespace Zorvan::Game::Earlier {

namespace {

class MagicTest : public SkillTest {
protected:
    /// Returns the reason why a spell can't be cast, or "none".
    static std::string FindObstacle(Magic& magic) {
        // The fail code is read only after CanCast has refused. It serves as an index, so the
        // names must stand in the order of its values: 0 cooldown, 1 mana, 2 energy.
        if (magic.CanCast()) return "none";
        constexpr const char* names[] = {"cooldown", "mana", "energy"};
        return names[static_cast<int>(magic.castFailCode)];
    }
};

TEST_F(MagicTest, OnlyACooldownThatRunsCanBeReduced) {
    Magic& magic = *GiveMade(R"("Magic": {"cooldown": 4})").GetMagic();
    // A reduction before the cooldown starts must have no effect, and must not be credited to the
    // next one either.
    magic.ReduceCooldown(1);
    EXPECT_EQ(FindObstacle(magic), "none");

    magic.StartCooldown();
    Play(1);
    magic.ReduceCooldown(2);
    // One second played and two taken off make 3 of 4 seconds, or 0.75. The last second then
    // passes within the 1.1 s below.
    EXPECT_NEAR(magic.GetCooldownProgress(), 0.75f, 0.02f);
    EXPECT_EQ(FindObstacle(magic), "cooldown");
    Play(1.1f);
    EXPECT_EQ(FindObstacle(magic), "none");
}

TEST_F(MagicTest, ACastNeedsManaAndEnergyAndSpendsBoth) {
    Magic& magic = *GiveMade(R"("Magic": {"manaCost": 30, "energy": {"value": 0, "max": 50}})").GetMagic();
    GetBody().SetMana(40);
    EXPECT_EQ(FindObstacle(magic), "energy");
    // The 80 points exceed the maximum of 50, yet after the cost nothing may be left over.
    magic.AddEnergy(80);
    ASSERT_EQ(FindObstacle(magic), "none");

    magic.Cost();
    EXPECT_EQ(GetBody().mana.value, 10);
    EXPECT_EQ(magic.GetEnergy().value, 0);
    magic.AddEnergy(50);
    EXPECT_EQ(FindObstacle(magic), "mana");
    // 29 and 30 stand on both sides of the cost of 30; energy is full here, so mana alone decides.
    GetBody().SetMana(29);
    EXPECT_EQ(FindObstacle(magic), "mana");
    GetBody().SetMana(30);
    EXPECT_EQ(FindObstacle(magic), "none") << "with exactly its mana";
}

TEST_F(MagicTest, AnAttackFollowsTheWeaponThatIsHeldNow) {
    const auto& attacker = *GiveMade(R"("MainAttacker": {"attack": 5, "weaponPower": 200})").Get<MainAttacker>();
    GiveMade(R"("Equip": {"groupId": "mainWeapon"}, "Weapon": {"attack": [10, 20]})");
    hero->ApplyProperties();
    // The attack is its own 5 plus 200 % of the weapon's: 5 + 2 * 10 = 25 up to 5 + 2 * 20 = 45.
    // The second weapon takes the place of the first in the same group and gives 5 + 2 * 30 = 65
    // at both ends.
    EXPECT_EQ(attacker.GetAttackRange(), RandInt(25, 45));
    GiveMade(R"("Equip": {"groupId": "mainWeapon"}, "Weapon": {"attack": [30, 30]})");
    hero->ApplyProperties();
    EXPECT_EQ(attacker.GetAttackRange(), RandInt(65, 65));
}

TEST_F(MagicTest, AnAreaHurtsAgainAfterAnInvincibleMoment) {
    // The area is laid on the hero himself, and affectFriend lets it hurt him, so his own
    // invincibility can be switched while the same area goes on.
    GiveMade(R"("Caster": {}, "MainAttacker": {"attack": 7, "attackSpeed": 4}, "BulletEmitter": {
        "procedure": {"from": "earlier/areas/area.json", "CollisionProcedure": {"affectFriend": true}}
    })")
        .spell->Affect(&GetBody());
    Play(0.6f);
    const int first = GetLoss(*hero);
    EXPECT_GT(first, 0);
    GetBody().GetHeroProp().globalInvincible->Set(1);
    Play(0.6f);
    EXPECT_EQ(GetLoss(*hero), first);
    GetBody().GetHeroProp().globalInvincible->Set(0);
    Play(0.6f);
    EXPECT_GT(GetLoss(*hero), first);
}

} // namespace

} // namespace Zorvan::Game::Earlier

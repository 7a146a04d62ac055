/*
 * Checks items by what they do in a fight: pools, a ward, amulets, a rune, elixirs and the
 * cooldown of spells. The tests mount items with Give, hold a button with Fire or call the item's
 * Magic, and then read health, movement scale, buffs or other stats. Where two outcomes are
 * compared, Begin starts a new fight for each, so that items and buffs of one run do not reach
 * into the next.
 */
#include "earlier/procedures/CollisionProcedure.h"
#include "earlier/skills/Magic.h"
#include "earlier/skills/SkillTest.h"
#include "earlier/stats/CharacterPropertyHandler.h"

namespace Zorvan::Game::Earlier {

namespace {

using ItemEffectTest = SkillTest;

TEST_F(ItemEffectTest, APoolNeedsItsPreparationThenSlowsAndBurnsUntilItFades) {
    for (const char* pool : {"items/spells/fire_pool", "items/spells/frost_pool"}) {
        Begin();
        const Enemy& dummy = Spawn("monsters/dummy", {3, 0});
        const Item& item = Give(pool);
        Play(0.3f);
        // Releasing after 0.1 s breaks off the preparation: no pool may appear, and the hero's own
        // speed must be back at 100. The hold of 0.5 s below is long enough.
        Fire(MagicSpell, 0.1f);
        EXPECT_FALSE(Scenes::Find<CollisionProcedure>()) << pool;
        EXPECT_EQ(GetBody().GetMoveScale(), 100);

        const auto hurts = CountHurts(dummy);
        Fire(MagicSpell, 0.5f);
        Play(2);
        EXPECT_TRUE(item.GetMagic()->IsCooling());
        EXPECT_GE(*hurts, 4) << pool;
        EXPECT_LT(dummy.proxySkill->GetMoveScale(), 60) << pool;
        Play(4);
        EXPECT_FALSE(Scenes::Find<CollisionProcedure>()) << pool;
        EXPECT_EQ(dummy.proxySkill->GetMoveScale(), 100) << pool;
    }
}

TEST_F(ItemEffectTest, TheWardSwallowsShotsAndHealsWhileTheHeroIsInside) {
    Give("items/spells/ward");
    // At full health no healing could show. The loss is noted before the cast, so a smaller loss
    // later means that the ward has healed.
    GetBody().SetHealth(GetBody().health.max / 2);
    const int loss = GetLoss(*hero);
    const auto hurts = CountHurts(*hero);
    Fire(MagicSpell, 0.1f);
    Enemy& archer = Spawn("monsters/archer", {4, 0});
    archer.SetAimTarget(&GetBody());
    // Aiming and attacking are set off by hand, so that a shot does not depend on when the archer
    // would decide to fire.
    archer.ImmediateUse(0);
    Play(3);
    EXPECT_EQ(*hurts, 0);
    EXPECT_LT(GetLoss(*hero), loss);

    Place(*hero, {-5, 0});
    Play(0.3f);
    EXPECT_TRUE(GetBuffs(*hero).empty());
}

TEST_F(ItemEffectTest, TheWardHealsAsMuchWhileTheMillstoneTurns) {
    const auto heal = [this](bool withStone) {
        Begin();
        // The bolt is mounted in both runs, so the millstone stays the one difference between
        // them.
        for (const char* spell : {"items/spells/bolt", "items/spells/ward"}) Give(spell);
        if (withStone) Give("items/amulets/millstone");
        GetBody().SetHealth(GetBody().health.max / 2);
        const int before = GetBody().health.value;
        Fire(MagicSpell, 0.1f);
        Place(*hero, {0.8f, 0}); // so that the stone leaves the circle and comes back
        Fire(MainSpell, 5);
        return GetBody().health.value - before;
    };
    const int without = heal(false);
    EXPECT_GT(without, 0);
    // Equal amounts mean that the stone's crossing of the rim neither ends the healing nor adds to
    // it.
    EXPECT_EQ(heal(true), without);
}

TEST_F(ItemEffectTest, VenomBurstsAndTheBellStuns) {
    const Enemy& dummy = Spawn("monsters/dummy", {3, 0});
    for (const char* item : {"items/spells/bolt", "items/amulets/venom", "items/amulets/daze"}) Give(item);
    bool hasBurst = false, wasStunned = false;
    dummy.proxySkill->onHurt.AddListener([&](Damage* hit) {
        hasBurst |= hit->flags.Contains(DamageFlag::explode);
        // The stun is sampled at each hit and kept with |=, because it may come and go while the
        // hero is still firing.
        wasStunned |= dummy.proxySkill->IsControlStun();
    });
    Fire(MainSpell, 6);
    EXPECT_TRUE(hasBurst);
    EXPECT_TRUE(wasStunned);
    Play(6);
    EXPECT_TRUE(GetBuffs(dummy).empty());
    EXPECT_FALSE(dummy.proxySkill->IsControlStun());
}

TEST_F(ItemEffectTest, EverySpellCoolsDownFasterWithWhatPromisesIt) {
    /// Returns the seconds until the spell can be used again. `promise` may be empty.
    const auto measure = [this](const std::string& spell, const std::string& promise) {
        Begin();
        Magic* magic = Give("items/spells/" + spell).GetMagic();
        // A spell item without Magic yields 0 with and without the promise, so the comparison
        // below holds for it as 0 against 0 / 1.25.
        if (!magic) return 0.0f;
        if (!promise.empty()) Give("items/" + promise);
        Play(0.1f);
        // Starting the cooldown directly leaves out the cast, so neither mana nor the length of an
        // animation enters the measurement.
        magic->StartCooldown();
        const double start = Time::GetNow();
        while (magic->IsCooling()) Driver::Step();
        return static_cast<float>(Time::GetNow() - start);
    };
    for (const std::string& file : Assets::List(".json")) {
        if (!file.starts_with("earlier/items/spells/")) continue;
        // For example, "earlier/items/spells/ward.json" becomes "ward".
        const std::string spell = std::filesystem::path(file).stem().string();
        const float seconds = measure(spell, "");
        // The talent makes the cooldown run at 1.25 times its speed: 1.6 s shrink to 1.28 s. The
        // wait advances in whole steps, so the result can exceed the exact value slightly, and the
        // tolerance covers that.
        EXPECT_NEAR(measure(spell, "talents/return"), seconds / 1.25f, 0.04f) << spell;
    }
    EXPECT_NEAR(measure("ward", "upgrades/deep_well"), 16 / 1.2f, 0.04f);
    EXPECT_NEAR(measure("teleport", ""), 1.6f, 0.04f);
}

TEST_F(ItemEffectTest, TheRuneRunsOutOnlyInBattle) {
    // A low frame rate keeps the 131 played seconds down to about 1310 frames.
    frameRate = 10;
    Give("items/runes/haste");
    EXPECT_GT(GetBody().GetMoveScale(), 100);
    GetBody().StopBattle();
    // These 70 s are longer than the 61 s that end the rune in battle below, so its time must
    // stand still here.
    Play(70);
    EXPECT_EQ(GetBuffs(*hero).size(), 1u);
    GetBody().StartBattle();
    Play(61);
    EXPECT_TRUE(GetBuffs(*hero).empty());
    EXPECT_EQ(GetBody().GetMoveScale(), 100);
}

TEST_F(ItemEffectTest, TheSpringWashesAnElixirsSideEffectAway) {
    Give("items/amulets/cleansing");
    for (int drink = 0; drink < 3; ++drink) Give("items/elixirs/fury");
    Play(0.1f);
    EXPECT_GT(GetBody().GetHeroProp().vulner->GetFloat(), 0);

    SpawnFighting("monsters/goblin", {1, 0});
    // The side effect is still there before the fight; it has to be gone half a second after the
    // first hurt.
    PlayUntil("a hurt", [&] { return GetLoss(*hero) > 0; });
    Play(0.5f);
    EXPECT_EQ(GetBody().GetHeroProp().vulner->GetFloat(), 0);
}

} // namespace

} // namespace Zorvan::Game::Earlier

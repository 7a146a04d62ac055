/*
 * Checks spells by calling Affect and Defect on them directly, mostly without any button or cast.
 * The items are written as JSON members, and CastTest mounts them on the hero. The results are
 * read from the dummy's losses, the hit's own numbers, the hero's gauges, or the stones that
 * counting spells give. The tables hold one changed member per case against the same plain
 * numbers, so a wrong result points to that member.
 */
#include "CastTest.h"
#include "earlier/skills/Magic.h"
#include "engine/animation/AnimationClip.h"
#include "engine/animation/Animator.h"
#include "engine/animation/OverrideController.h"

namespace Zorvan::Game::Earlier {
namespace {

using AttackSpellTest = CastTest;

TEST_F(AttackSpellTest, AnAttackIsScaledRepeatedAndChangedByItsAffectors) {
    struct Case {
        std::string members, affectors;
        int atOnce, inAll;
    };
    // The attack is 100. Half of the armour of 40 adds 20, 30 percent of the 100 mana adds 30, and
    // the mana cost of 10 adds 10. Two states at 25 each add 50, while a required stack that is
    // missing leaves no damage. Three attacks have done nothing at once but 300 after 0.6 s.
    for (const auto& [members, affectors, atOnce, inAll] : {
             Case{R"("damageScale": 150)", "", 150, 150},
             Case{R"("attackCount": 3)", "", 0, 300},
             Case{"", R"("ArmorScaleDamageAffector": {"scale": 50},)", 120, 120},
             Case{"", R"("ManaMaxScaleDamageAffector": {"scale": 30},)", 130, 130},
             Case{"", R"("Magic": {"manaCost": 10}, "ManaCostScaleDamageAffector": {"affectBaseValue": true},)", 110,
                  110},
             Case{"", R"("TargetHealthDamageAffector": {"scale": 1, "useMaxHealth": true},)", 1100, 1100},
             Case{"", R"("TargetHealthDamageAffector": {"scale": 1, "valueType": "percent"},)", 200, 200},
             Case{"", R"("ConditionCountDamageAffector": {"minStack": 1},)", 0, 0},
             Case{"", R"("ConditionCountDamageAffector": {"scale": 25},
                         "StateDamageCondition": {"states": ["usual", "usual"]},)",
                  150, 150},
             Case{"", R"("ProcedureStackDamageAffector": {}, "ParentScaleDamageAffector": {},)", 100, 100},
         }) {
        SCOPED_TRACE(members + affectors);
        Begin();
        const Enemy& dummy = Spawn("monsters/dummy", {3, 0});
        GetBody().SetArmor(40);
        Item& item = Make(affectors + R"("MainAttacker": {"attack": 100, "criticalWeaponScale": 0}, "AttackSpell": {)" +
                          members + "}");
        // The cost is paid first, since one affector draws its bonus from the mana that was spent.
        if (Magic* magic = item.GetMagic()) magic->Cost();
        item.spell->Affect(dummy.proxySkill);
        EXPECT_EQ(GetLoss(dummy), atOnce);
        Play(0.6f);
        EXPECT_EQ(GetLoss(dummy), inAll);
    }
}

TEST_F(AttackSpellTest, AForwardedHitIsTheSameEachTime) {
    const Enemy& dummy = Spawn("monsters/dummy", {3, 0});
    Spell& spell = *Make(R"("AttackSpell": {"damageScale": 50})").spell;
    const Ref<Damage> hit = MakeRef<Damage>();
    hit->baseValue = 100;
    hit->baseConstantValue = 7;
    spell.SetDamage(hit);
    for (int i = 0; i < 3; ++i) spell.Affect(dummy.proxySkill);
    // One hit is 100 * 50 percent + 7 = 57, and three make 171. If the spell scaled the shared hit
    // itself, the second and third would come out smaller.
    EXPECT_EQ(GetLoss(dummy), 171);
}

TEST_F(AttackSpellTest, ADamageAffectSpellAddsItsNumbersToAHit) {
    struct Case {
        std::string members;
        RandInt value, plus;
        float scale;
    };
    // The members go on inside the spell's braces, so each case must close them itself. The hit
    // brings 5 to 8 at 150 percent. Plainly added, 10 to 20 gives 15 to 28 at 180. With stackAdd
    // the spell's numbers are first scaled by 150 percent, giving 5 + 15 = 20 and 8 + 30 = 38, at
    // 130. With plusDamage they stay apart in valuePlus and the scale is unchanged.
    for (const auto& [members, value, plus, scale] : {
             Case{R"(})", {15, 28}, {0, 0}, 180},
             Case{R"(, "stackAdd": true})", {20, 38}, {0, 0}, 130},
             Case{R"(, "plusDamage": true})", {5, 8}, {10, 20}, 150},
             Case{R"(}, "FloatAffix": {"key": "attackHighScale", "value": 50})", {19, 32}, {0, 0}, 180},
         }) {
        SCOPED_TRACE(members);
        const Item& item = Make(R"("children": {"Spell": {
            "DamageAffectSpell": {"baseAttack": [10, 20], "attackScale": 30)" +
                                members + "}}");
        Spell& spell = *item.GetNode().GetBelow<Spell>();
        const Ref<Damage> hit = MakeRef<Damage>();
        hit->baseValue = {5, 8};
        hit->baseScale = 150;
        spell.SetDamage(hit);
        // No target is needed, as the spell changes the hit that it was given.
        spell.Affect(nullptr);
        EXPECT_EQ(hit->baseValue, value);
        EXPECT_EQ(hit->valuePlus, plus);
        EXPECT_FLOAT_EQ(hit->baseScale, scale);
    }
}

TEST_F(AttackSpellTest, ChargeSpellsChangeTheirOwnersGauges) {
    struct Case {
        std::string kind, members;
        PercentInt health, mana; ///< From 300 of 1000 and 50 of 100, after a hit of 40.
    };
    // Half of the hit of 40 heals 20. A loss of 300, given outright or as 30 percent of 1000,
    // would kill, so lifeGuard stops it at 1, whereas 25 percent leaves 50. A raised maximum lifts
    // the current value by the same amount: 250 more health, 5 more mana. minHealth keeps the
    // maximum from sinking below 1000.
    for (const auto& [kind, members, health, mana] : {
             Case{"Health", R"("value": 50, "chargeType": "damagePercent")", {320, 1000}, {50, 100}},
             Case{"Health", R"("value": -300, "lifeGuard": true)", {1, 1000}, {50, 100}},
             Case{"Health", R"("value": -30, "chargeType": "percent", "lifeGuard": true)", {1, 1000}, {50, 100}},
             Case{"Health", R"("value": -25, "chargeType": "percent", "lifeGuard": true)", {50, 1000}, {50, 100}},
             Case{"HealthMax", R"("value": 25, "chargeType": "percent")", {550, 1250}, {50, 100}},
             Case{"HealthMax", R"("value": -10, "minHealth": 1000)", {300, 1000}, {50, 100}},
             Case{"Mana", R"("value": 25, "chargeType": "percent")", {300, 1000}, {75, 100}},
             Case{"ManaMax", R"("value": 5, "chargeType": "percent")", {300, 1000}, {55, 105}},
         }) {
        SCOPED_TRACE(kind + members);
        Begin();
        Spell& spell = *Make('"' + kind + "ChargeSpell\": {" + members + "}").spell;
        GetBody().SetHealth(300);
        GetBody().SetMana(50);
        spell.SetDamage(MakeRef<Damage>(40));
        spell.Affect(nullptr);
        // The gauges are read after the properties have been applied, so that a changed maximum is
        // in them.
        hero->ApplyProperties();
        EXPECT_EQ(GetBody().health.ToFractionText(), health.ToFractionText());
        EXPECT_EQ(GetBody().mana.ToFractionText(), mana.ToFractionText());
    }
}

TEST_F(AttackSpellTest, CooldownAndEnergySpellsPickTheirSkills) {
    Item &first = Make(R"("Magic": {"cooldown": 10})"), &second = Make(R"("Magic": {"cooldown": 10})");
    first.GetMagic()->StartCooldown();
    second.GetMagic()->StartCooldown();
    // Without a target both cooldowns lose 1 s. The next spell takes 2 s from the first alone,
    // which makes 3 of 10. The inverted one spares the first and takes 50 percent from the second,
    // which makes 1 + 5 = 6 of 10. No time is played in between, so nothing else moves them.
    Make(R"("CooldownReduceSpell": {"value": 1})").spell->Affect(nullptr);
    Make(R"("CooldownReduceSpell": {"value": 2})").spell->Affect(&first);
    Make(R"("CooldownReduceSpell": {"value": 50, "chargeType": "percent", "invert": true})").spell->Affect(&first);
    EXPECT_FLOAT_EQ(first.GetMagic()->GetCooldownProgress(), 0.3f);
    EXPECT_FLOAT_EQ(second.GetMagic()->GetCooldownProgress(), 0.6f);

    // The slots before it are empty.
    const Magic& treasure = *Make(R"("Magic": {"energy": {"value": 0, "max": 100}})", "treasure2").GetMagic();
    // The random pick must land on the one skill with energy; an empty slot or a skill without
    // energy would leave it at 0.
    Make(R"("EnergyChargeSpell": {"value": 7, "random": true})").spell->Affect(nullptr);
    EXPECT_EQ(treasure.GetEnergy().value, 7);
}

TEST_F(AttackSpellTest, ACountSpellPlaysItsCompositeAtEveryThirdAffect) {
    const Item& item = Make(R"("CountSpell": {"count": 3, "procedureSpells": ["#Both"]}, "children": {
        "Both": {"CompositeSpell": {"spells": ["#One", "#Ten"]}},
        "One": {"StoneChargeSpell": {"value": 1}}, "Ten": {"StoneChargeSpell": {"value": 10}}})");
    // The third and the sixth affect play both parts of the composite, 1 + 10 stones; those in
    // between only count.
    for (const int plays : {0, 0, 11, 11, 11, 22}) {
        item.spell->Affect(nullptr);
        EXPECT_EQ(GetPlays(), plays);
    }
}

TEST_F(AttackSpellTest, LastingSpellsAreUndoneByOneWithdrawalHoweverOftenTheyWereApplied) {
    const Enemy& dummy = Spawn("monsters/dummy", {3, 0});
    MainAttacker& attacker = MakeAttacker();
    // Applies the spell twice and withdraws it once. A spell that piled up its effect, or
    // remembered the changed state as the original, would still be applied at the end. The check
    // runs three times, so it must give a fresh answer at each call.
    const auto applyTwice = [](Spell& spell, Skill* target, const std::function<bool()>& isApplied) {
        SCOPED_TRACE(spell.GetType().GetName());
        EXPECT_FALSE(isApplied());
        spell.Affect(target);
        spell.Affect(target);
        EXPECT_TRUE(isApplied());
        spell.Defect(target);
        EXPECT_FALSE(isApplied());
    };

    const Item& clip = Make(R"("Animator": {"controller": "animation/role.json"},
        "AnimationSpell": {"animation": {"length": 7}, "speedKey": "attackSpeed", "speed": 3})");
    const Animator& animator = *clip.Get<Animator>();
    applyTwice(*clip.spell, nullptr, [&] { return animator.GetController()->GetClip(0)->GetLength() == 7; });
    // The same spell can be tested again, because the run before has left it withdrawn.
    applyTwice(*clip.spell, nullptr, [&] { return animator.GetFloat(HashName("attackSpeed")) == 3; });

    const Item& lamp = Make(R"("ComponentControlSpell": {"enableList": ["#Lamp"]},
                               "children": {"Lamp": {"active": false}})");
    applyTwice(*lamp.spell, nullptr, [&] { return lamp.GetNode().GetChild(0)->IsActive(); });

    const Item& curse = Make(R"("CasterAttachSpell": {"caster": "#Hurt"},
        "children": {"Hurt": {"HurtConditionCaster": {}, "StoneChargeSpell": {"value": 1}}})");
    applyTwice(*curse.spell, dummy.proxySkill, [&] {
        // Each check strikes the dummy anew and looks at the gain in stones, since those from
        // earlier strikes remain.
        const int before = GetPlays();
        Strike(attacker, dummy);
        return GetPlays() == before + 1;
    });

    const Item& weakness = Make(R"("Caster": {}, "FloatAffix": {"key": "moveScale", "value": -50},
        "CharacterStateAffixSpell": {"stateCompare": {"comparation": {"value": 100000, "max": 0}}})");
    applyTwice(*weakness.spell, dummy.proxySkill, [&] { return dummy.proxySkill->GetMoveScale() == 50; });

    const Spell& main = *MakeCounting(R"("Caster": {})", "mainSpell").spell;
    const Item& lender = Make(R"("MainAttacker": {}, "AttackerOverrideSpell": {"attach": {"groupId": "mainSpell"}})");
    // While the spell is applied, the main spell must hit with the lender's attacker instead of
    // its own.
    applyTwice(*lender.spell, nullptr, [&] { return main.GetAttacker() == lender.GetAttacker(); });
}

} // namespace

} // namespace Zorvan::Game::Earlier

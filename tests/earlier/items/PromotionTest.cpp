/*
 * Checks that a higher promotion makes skills stronger, and that a role and its weapon do not add
 * up what they unlock. The first test measures each held skill at promotion 1 and again at 5, in a
 * new run under the same conditions, and wants at least one figure to rise. The second sets the
 * promotions of role and weapon, begins a run with them and compares three stats with a table.
 */
#include "earlier/PlayerTest.h"
#include "earlier/affixes/PropertyAffix.h"
#include "earlier/casting/Caster.h"
#include "earlier/player/SkillInventory.h"
#include "earlier/skills/Weapon.h"
#include "earlier/stats/CharacterPropertyHandler.h"
#include "earlier/wares/SkillWare.h"
#include "earlier/wares/WeaponWare.h"

namespace Zorvan::Game::Earlier {
namespace {

/// Plays runs with promoted skills and roles.
class PromotionTest : public PlayerTest {
protected:
    /// Begins a run in which no hit is lucky, and the weapon always deals the same.
    void BeginPlainRun() {
        BeginRun();
        hero->GetSkillGroup(SkillGroupId::mainWeapon)->skill->weapon->attack = 100;
        hero->ApplyProperties();
        GetStats().criticalRate->Set(-100);
        GetStats().directRate->Set(-100);
    }
    HeroPropertyHandler& GetStats() const { return GetBody().GetHeroProp(); }

    /// Returns the stat that a skill raises, or else the damage, the casts and the health that it brings in one scene.
    std::vector<float> Measure(SkillWare& skill, int promo) {
        frameRate = 30;
        // The promotion is set before the run begins and the ware is mounted, so that the item
        // found below is made with it.
        skill.SetPromo(promo);
        BeginPlainRun();
        hero->inventory->MountWare(&skill);
        const Item& item = *Cast<Item>(hero->inventory->Find(skill.source->itemSource));
        // An item with a caster has effects that one stat cannot show, so its affix is passed over
        // and a scene is played instead.
        const PropertyAffix* bonus = item.GetCaster() ? nullptr : item.propertyAffix.Get();
        if (bonus) return {GetBody().GetProperty(bonus->key)->GetFloat()};

        Utility::InitRandomSeed(1);
        float casts = 0;
        GetBody().onCastSkill.AddListener([&casts](Skill*) { ++casts; });
        const Ptr<Enemy> near = &Spawn("monsters/dummy", {2, 0}), far = &Spawn("monsters/dummy", {3.5f, 0});
        // Half health leaves room for healing to show in the third figure.
        GetBody().SetHealth(GetBody().health.max / 2);
        Fire(static_cast<Button>(item.GetId()), 6);
        Play(5);
        const std::vector<float> figures = {static_cast<float>(GetLoss(*near) + GetLoss(*far)), casts,
                                            static_cast<float>(GetBody().health.value)};
        near->GetNode().Destroy();
        far->GetNode().Destroy();
        return figures;
    }
};

TEST_F(PromotionTest, EachSkillGrowsWithItsPromotions) {
    int tried = 0;
    for (const auto& [source, id] : inventory->sources->sources) {
        SkillWare* skill = player->skillInventory->GetWare(source);
        if (!skill) continue;
        ++tried;
        const std::vector<float> first = Measure(*skill, 1), last = Measure(*skill, 5);
        bool isStronger = false;
        // One risen figure is enough: {300, 4, 50} against {300, 5, 50} counts as stronger by its
        // casts alone.
        for (std::size_t i = 0; i < first.size(); ++i) isStronger |= last[i] > first[i];
        EXPECT_TRUE(isStronger) << id;
    }
    // A source without a held ware is skipped silently above, so the count shows whether the loop
    // has missed any.
    EXPECT_EQ(tried, 21);
}

TEST_F(PromotionTest, WhatARoleUnlocksActsOnceAtTheHigherPromotion) {
    // {3, 1} and {1, 3} expect the same 12 and 6, and {5, 5} no more than {5, 1}: the higher
    // promotion decides, and the lower adds nothing.
    const struct {
        int ofRole, ofWeapon;
        float elementPower, criticalRate, criticalPower;
    } cases[] = {
        {1, 1, 8, 0, 0}, {3, 1, 12, 6, 0}, {1, 3, 12, 6, 0}, {5, 1, 16, 8, 40}, {5, 5, 16, 8, 40},
    };
    SpawnHero("heroes/pyromancer");
    // These are the base for the critical figures, which the table gives as gains, while
    // elementPower is compared as a whole.
    const float rate = GetStats().criticalRate->GetFloat(), power = GetStats().criticalPower->GetFloat();
    for (const auto& [ofRole, ofWeapon, elementPower, criticalRate, criticalPower] : cases) {
        role->promo = ofRole;
        role->inventory->weapon->SetPromo(ofWeapon);
        BeginRun();
        const std::string which = Concat("role ", ofRole, ", weapon ", ofWeapon);
        EXPECT_FLOAT_EQ(GetStats().elementPower->GetFloat(), elementPower) << which;
        EXPECT_FLOAT_EQ(GetStats().criticalRate->GetFloat(), rate + criticalRate) << which;
        EXPECT_FLOAT_EQ(GetStats().criticalPower->GetFloat(), power + criticalPower) << which;
    }
}

} // namespace
} // namespace Zorvan::Game::Earlier

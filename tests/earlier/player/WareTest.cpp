/*
 * Checks how equipment, materials and cultivation change a role's attributes, its damage and the
 * player's stock. The tests typically forge or promote a ware, mount it on the fixture's role and
 * compare the outcome with sums worked out by hand. Several then send the player through a save
 * and a reload, to show that a live change and the loaded state agree; after that, wares and roles
 * are looked up again, not reached through earlier pointers. Tests that fight equip the role
 * before BeginRun and then read the hero's stats or the damage done to a dummy.
 */
#include <set>

#include "earlier/PlayerTest.h"
#include "earlier/player/ClassSkillTree.h"
#include "earlier/player/PlayerProxy.h"
#include "earlier/player/RoleCultivation.h"
#include "earlier/player/SkillInventory.h"
#include "earlier/stats/CharacterPropertyHandler.h"
#include "earlier/wares/EarlierSuiteFilter.h"
#include "earlier/wares/RoleAffix.h"
#include "earlier/wares/RoleProxy.h"
#include "earlier/wares/SkillWare.h"
#include "earlier/wares/WareClassName.h"
#include "earlier/wares/WareFormula.h"
#include "earlier/wares/WareUpgrade.h"
#include "earlier/wares/WeaponWare.h"

namespace Zorvan::Game::Earlier {
namespace {

class WareTest : public PlayerTest {
protected:
    // The cast is dereferenced at once, so this is for pieces that carry a SuiteRoleAffix; a
    // weapon or an elixir has another kind of affix.
    static SuiteRoleAffix& GetAffixes(const Ware& piece) { return *Cast<SuiteRoleAffix>(piece.roleAffix); }
    /// Returns a piece that has only its main bonus.
    SuiteWare& ForgePlain(const std::string& assetId) const {
        SuiteWare& piece = Forge(assetId);
        // Without the sub bonuses, the expected sums below depend on the main bonus alone.
        GetAffixes(piece).sub.clear();
        return piece;
    }
    std::string ListRefund(const Ware& piece) const {
        std::string text;
        // The order of the text is that of GetDissolveStuffs, so the comparisons check it too.
        for (const auto& [source, count] : piece.source->upgrade->GetDissolveStuffs(piece))
            text += Concat(inventory->GetAssetId(source), " ", count, ";");
        return text;
    }
};

TEST_F(WareTest, APieceIsCraftedUpgradedTwentyTimesAndDissolved) {
    WareFormula& recipe = *Kind("ember.body").formula;
    // Exactly what the test will use: 6 for a craft at full price, 3 for one at half price and 120
    // for twenty upgrades. The silk below is split the same way, and the check for 0 at the end
    // proves both sums.
    inventory->StackWare(Kind("ore"), 6 + 3 + 120);
    // The ore alone is plenty, but the recipe also needs silk.
    EXPECT_FALSE(recipe.CheckStuff());
    inventory->StackWare(Kind("silk"), 3 + 1 + 30);
    ASSERT_TRUE(recipe.CheckStuff());
    recipe.CostStuff();
    // Half of 3 silk is charged as 1, rounded down.
    recipe.CostStuff(0.5f);

    WareProducer& forge = Instantiate(Load<WareProducer>("wares/equip_producer"));
    forge.Init(*inventory);
    SuiteWare* piece = nullptr;
    // This order is given up halfway. It has no callback, so a piece made from it would show up
    // only in the size of the inventory.
    forge.StartProduce(*Kind("frost.head").formula, {});
    Play(1);
    EXPECT_NEAR(forge.GetProduceProgress(), 0.5f, 0.05f);
    forge.StartProduce(recipe, [&](Ware* made) { piece = Cast<SuiteWare>(made); });
    // An order takes about 2 seconds, as the progress of 0.5 after one second shows. If the new
    // order had kept the old progress, this would not be noticed here, but the count would reveal
    // a second piece.
    Play(2.2f);
    ASSERT_EQ(inventory->suite->wares.size(), 1u) << "the second order replaces the first";
    ASSERT_TRUE(piece);
    EXPECT_EQ(piece->GetUid(), 100'000'001);

    piece->SetPotential(130);
    // Crafting cost 6 ore and 3 silk; 80 % of them are 4.8 and 2.4, rounded down.
    EXPECT_EQ(ListRefund(*piece), "ore 4;silk 2;");
    const SuiteRoleAffix& affixes = GetAffixes(*piece);
    for (int step = 1; step <= 20; ++step) {
        ASSERT_TRUE(piece->CheckStuff()) << step;
        piece->CostStuff();
        const EquipWareUpgradeResult result = piece->Upgrade();
        // Steps 4 and 8 add a sub bonus, 12 and 16 raise one, and 20 raises all four. The piece
        // thus began with two, and the five different keys below are the main bonus and these
        // four.
        EXPECT_EQ(result.newResults.size(), step == 4 || step == 8 ? 1u : 0u) << step;
        EXPECT_EQ(result.subResults.size(), step == 20 ? 4u : step == 12 || step == 16 ? 1u : 0u) << step;
        // After five steps 10 + 2 × 4 ore are spent, of which 80 % come back, and 2 silk.
        if (step == 5) {
            EXPECT_EQ(ListRefund(*piece), "ore 13;silk 4;");
        }
    }
    EXPECT_EQ(piece->GetLevel(), 5);
    EXPECT_EQ(Count("ore") + Count("silk"), 0);
    EXPECT_EQ(affixes.main.at(0)->GetRank(), 100 + 20 * 25 + 50);
    std::set<std::string> keys = {affixes.main[0]->GetKey()};
    for (const RoleAffixValue* sub : affixes.sub) keys.insert(sub->GetKey());
    EXPECT_EQ(keys.size(), 5u);

    // The crafting share of 4 ore and 2 silk, plus 96 ore, which is 80 % of the 120 spent on
    // upgrades, and all 30 silk.
    EXPECT_EQ(ListRefund(*piece), "ore 100;silk 32;");
    piece->Kill();
    EXPECT_TRUE(inventory->suite->wares.empty());
    // Kill must clear the lookup by uid as well as the list, or the uid would lead to a dead
    // piece.
    EXPECT_EQ(inventory->GetWare(100'000'001), nullptr);
}

TEST_F(WareTest, ARolesAttributesFollowWhatItWearsAndDrinks) {
    // 10 of its own, and 5 from the staff.
    ASSERT_EQ(role->proxy->GetPower(), 15);
    SuiteWare &first = ForgePlain("ember.body"), &second = ForgePlain("frost.body");
    second.Upgrade();
    first.Mount(*role);
    // Mounting a worn piece again must not attach its bonus twice, which would give 15 + 12.
    first.Mount(*role);
    EXPECT_EQ(role->proxy->GetPower(), 15 + 6);
    // Both are body pieces, so the second pushes out the first: 7 replaces 6 instead of joining
    // it, and the first loses its owner and its place in the set count.
    second.Mount(*role);
    EXPECT_EQ(role->proxy->GetPower(), 15 + 7);
    EXPECT_FALSE(first.owner);
    EXPECT_EQ(role->inventory->CountSuite(first.source->suiteSource), 0);
    // A worn piece that is destroyed has to take its bonus with it.
    second.Kill();
    EXPECT_EQ(role->proxy->GetPower(), 15);
    first.Mount(*role);

    inventory->Promote(Kind("weapons.ruby_staff"), 1)->Mount(*role);
    EXPECT_EQ(role->proxy->GetPower(), 15 + 6) << "the first staff no longer counts";

    const auto sum = [&] {
        const RoleAttributes<int, float> now = role->proxy->GetAttributes();
        return now.power + now.intellect + now.spirit;
    };
    Ware& elixir = *WareProducer::SpawnEquip(Kind("elixir"), 0, *inventory);
    // Each sub bonus of the elixir adds 2 to one of three attributes, so their sum is known
    // whichever they are. It is worked out before the drink, as the elixir is used up by it.
    const int expected = sum() + 2 * static_cast<int>(Cast<ElixirRoleAffix>(elixir.roleAffix)->sub.size());
    EXPECT_GT(expected, sum());
    elixir.Mount(*role);
    Play(0.1f);
    EXPECT_TRUE(inventory->elixir->wares.empty());
    EXPECT_EQ(sum(), expected);

    SaveAndReload();
    // The elixir itself is gone by now, so its effect must have been saved with the role.
    EXPECT_EQ(sum(), expected);
    EXPECT_EQ(role->cultivation->divine, 200);
    EXPECT_EQ(role->inventory->weapon->source, &Kind("weapons.ruby_staff"));
}

TEST_F(WareTest, AWornPieceGivesItsNewBonusAtOnce) {
    SuiteWare& piece = Forge("ember.head");
    piece.Mount(*role);
    const auto total = [&] {
        float all = 0;
        const RoleAttributes<int, float> now = role->proxy->GetAttributes();
        ForEachRoleAttribute([&](const char*, auto value) { all += static_cast<float>(value); }, now);
        return all;
    };
    for (int step = 0; step < 8; ++step) piece.Upgrade();
    // Measured with the piece still worn. If Upgrade raised only the rank and not the attached
    // bonus, this total would lag behind the one after the load, where the bonuses are attached
    // afresh.
    const float upgraded = total();
    SaveAndReload();
    EXPECT_FLOAT_EQ(total(), upgraded);
}

TEST_F(WareTest, EachBonusOfNewArmorMakesSomeRoleHitHarder) {
    const auto getDamage = [&](const Role& wearer) {
        // A large attack keeps a small percentage from vanishing when the damage is rounded to
        // whole numbers.
        return player->playerProxy->CalculateDamage(*wearer.proxy, 100000).GetLow();
    };
    const auto strengthens = [&](RoleAffixValue& bonus, const Role& wearer) {
        const int before = getDamage(wearer);
        bonus.Attach(*wearer.proxy);
        const int after = getDamage(wearer);
        // Has to undo Attach in full, or the next bonus would be measured on a stronger role.
        bonus.Detach(*wearer.proxy);
        return after > before;
    };
    for (int piece = 0; piece < 50; ++piece)
        for (RoleAffixValue* bonus : GetAffixes(Forge("frost.foot")).sub)
            EXPECT_TRUE(std::ranges::any_of(player->roles, [&](const Role* role) {
                return strengthens(*bonus, *role);
            })) << bonus->GetKey();
}

TEST_F(WareTest, TwoRolesSwapTheirWeapons) {
    Role& warden = *player->Promote(Load<Role>("roles/warden"), 1);
    WeaponWare *ember = role->inventory->weapon, *rime = warden.inventory->weapon;
    ASSERT_TRUE(ember && rime);
    // The staff is taken from the warden's hand, and the warden gets the one it replaces, so
    // neither role is left without a weapon.
    rime->Mount(*role);
    EXPECT_EQ(warden.inventory->weapon, ember);
    SaveAndReload();
    EXPECT_EQ(role->inventory->weapon->source, &Kind("weapons.frost_staff"));
    EXPECT_EQ(player->roles.at(1)->inventory->weapon->source, &Kind("weapons.staff"));
    EXPECT_EQ(role->proxy->GetPower(), 15);
}

TEST_F(WareTest, AWeaponIsAsStrongAtItsNewLevelAsAfterALoad) {
    EquipWareUpgradeResult result;
    // Only the result of the fourth step is kept, so the texts compared below show the change of
    // that step alone.
    for (int step = 0; step < 4; ++step) result = role->inventory->weapon->Upgrade();
    // Rank 125 adds 2.5 and 3.75 to an attack of 9-13.
    EXPECT_EQ(result.mainResult.beforeValue + " to " + result.mainResult.afterValue, "10-15 to 11-16");
    EXPECT_EQ(result.subResults.at(0).afterValue, "11");
    SaveAndReload();
    // The rank's share is cut to whole numbers: 2 and 3 on top of 9-13 make the 11-16 shown before
    // the save.
    EXPECT_EQ(role->inventory->weapon->GetRankAttack(), RandInt(2, 3));
}

// The closing damage check treats both ends of the attack alone: 100 gains 10, 5 and 3, which
// makes 118, while 10 gains 1, 0 and 0, which makes 11.
TEST_F(WareTest, TheHeroGetsTheRolesSkillsPromotionsAndSetBonuses) {
    for (const char* piece : {"frost.head", "frost.body", "frost.hand"}) ForgePlain(piece).Mount(*role);
    inventory->Promote(Kind("weapons.staff"), 2);
    BeginRun();
    for (int button = 0; button < 4; ++button) EXPECT_TRUE(hero->inventory->GetUse(button)->IsSkillValid()) << button;
    const HeroPropertyHandler& stats = *GetBody().GetHeroPropertyHandler();
    EXPECT_EQ(GetBody().health.max, 1200) << "three pieces give the bonus of two";
    EXPECT_FLOAT_EQ(stats.cooldownSpeed->GetFloat(), 0);
    EXPECT_FLOAT_EQ(stats.criticalRate->GetFloat(), 5 + 6);
    // Power 21, intellect 10 and mastery 6 give 10.5 %, 5 % and 3 %, each rounded down.
    EXPECT_EQ(player->playerProxy->CalculateDamage(*role->proxy, {10, 100}), RandInt(11, 118));
}

TEST_F(WareTest, APromotedStaffAndTheEmberSetStrengthenEachHit) {
    inventory->Promote(Kind("weapons.staff"), 2);
    for (const char* piece : {"ember.head", "ember.foot"}) ForgePlain(piece).Mount(*role);
    BeginRun();
    const Enemy& dummy = Spawn("monsters/dummy", {2, 0});
    HeroPropertyHandler& stats = *GetBody().GetHeroPropertyHandler();
    stats.weaponMain->Set(1000);
    // Far enough below zero that no critical hit can disturb the exact comparison.
    stats.criticalRate->Set(-100);
    Fire(MainSpell, 0.1f);
    Play(1);
    // The staff gives 8 %, and half as much again at the third promotion. Two pieces of the set give 15 %.
    const int attack = 1000 + 120 + 150;
    // Both percentages are taken from the plain 1000 and added: 12 % is 120 and 15 % is 150. The
    // role's own attributes come on top through CalculateDamage.
    EXPECT_EQ(GetLoss(dummy), player->playerProxy->CalculateDamage(*role->proxy, attack).GetLow());
}

TEST_F(WareTest, ABatHitsHarderAfterTheStaffWasUpgraded) {
    const auto getAttackOfABat = [this] {
        BeginRun();
        hero->inventory->MountWare(player->skillInventory->GetWare(&Kind("spells.servant")));
        RandInt attack;
        // Notes the attack before the role's attributes are applied. It starts at zero, so a high
        // end above zero means that a bat has hit.
        Spawn("monsters/dummy", {3, 0}).proxySkill->onHurt.AddListener([&attack](Damage* hit) {
            attack = hit->baseValue;
        });
        Fire(MagicSpell, 0.1f);
        PlayUntil("a hit", [&] { return attack.GetHigh() > 0; });
        return attack;
    };
    const RandInt before = getAttackOfABat();
    for (int step = 0; step < 20; ++step) role->inventory->weapon->Upgrade();
    SaveAndReload();
    // The weakest attack afterwards must beat the strongest one before, so the two ranges may not
    // even touch.
    EXPECT_GT(getAttackOfABat().GetLow(), before.GetHigh());
}

TEST_F(WareTest, MaterialsFillTheirStacksAndLeaveFromTheLast) {
    WareSource& ore = Kind("ore");
    ore.stackMax = 10;
    const auto stacks = [&] {
        std::vector<int> all;
        for (const Ware* ware : inventory->stuff->wares) all.push_back(ware->GetStack());
        return all;
    };
    inventory->StackWare(ore, 7);
    // First 3 fill the stack of 7, then 22 remain for stacks of 10, 10 and 2.
    inventory->StackWare(ore, 25);
    inventory->StackWare(Kind("silk"), 1);
    inventory->StackWare(Kind("fate"), 9);
    EXPECT_EQ(stacks(), (std::vector{1, 10, 10, 10, 2})) << "silk is the finer";
    EXPECT_EQ(inventory->fate, 9);
    // Takes the last 2, then a full 10, then 3 of the next stack, which leaves 7.
    inventory->ReduceWare(ore, 15);
    EXPECT_EQ(stacks(), (std::vector{1, 10, 7}));
    // Asking for more than the 17 that are left empties the ore and stops there.
    inventory->ReduceWare(ore, 100);
    // With a limit of 0, units do not stack at all: 2 ore become two wares of 1.
    ore.stackMax = 0;
    inventory->StackWare(ore, 2);
    EXPECT_EQ(stacks(), (std::vector{1, 1, 1}));
}

TEST_F(WareTest, ArmorIsSortedByTheChosenKeysAndThenBySet) {
    Ware *frost = &ForgePlain("frost.head"), *foot = &ForgePlain("ember.foot"), *head = &ForgePlain("ember.head");
    SuiteWare *epic = &Forge("frost.foot", 130), *raised = &ForgePlain("frost.hand");
    GetAffixes(*epic).sub.clear();
    raised->Upgrade();
    EarlierSuiteFilter& filter = *inventory->suiteFilter;
    const auto sorted = [&] {
        // Built anew for each sort, because the page settings it is made from change between the
        // two calls.
        filter.BuildGroupOrder();
        inventory->suite->OrderBy(*filter.wareGroupOrder);
        return std::vector<Ware*>(inventory->suite->wares.begin(), inventory->suite->wares.end());
    };
    // The upgraded piece leads, then the one of higher quality. The rest are equal in both, so the
    // set decides, ember before frost, and head before foot within it.
    EXPECT_EQ(sorted(), (std::vector<Ware*>{raised, epic, head, foot, frost}));

    AffixSuiteFilterItemPage& page = *filter.GetAffixPage(0);
    page.orderMode = AffixSuiteFilterItemPage::OrderMode::None;
    page.selectedItem = page.items.at(2);
    EXPECT_EQ(page.selectedItem->GetTitle(), "Spirit");
    // With the order mode off, the upgrade no longer counts, and raised falls back to the place of
    // its set. The chosen attribute brings the frost head to the front.
    EXPECT_EQ(sorted(), (std::vector<Ware*>{frost, epic, head, foot, raised}));
}

TEST_F(WareTest, CultivationChargesThePriceThatItShowsAndEndsWithTheLadder) {
    RoleCultivation& path = *role->cultivation;
    inventory->exp = 971;
    // Each call turns 162 experience into as many points: 971 − 5 × 162 = 161, one short of the
    // price of the level.
    for (int i = 0; i < 5; ++i) path.LongCultivate();
    path.SubLevelUp();
    EXPECT_EQ(path.GetSubLevel(), 0) << "810 points are there, but only 161 of 162 experience";
    inventory->exp = 1000;
    path.SubLevelUp();
    // From here on the cultivation is read through the role again, as path was bound before the
    // reload.
    Reload();
    EXPECT_EQ(inventory->exp, 838);
    EXPECT_EQ(role->cultivation->GetSubLevel(), 1);
    EXPECT_EQ(role->proxy->GetPower(), 19);

    inventory->exp = role->cultivation->divine = 1'000'000;
    // More calls than the ladder has steps, with means to spare, so those past the end must change
    // nothing.
    for (int i = 0; i < 30; ++i) {
        role->cultivation->SubLevelUp();
        role->cultivation->MainLevelUp();
    }
    RoleCultivationArchive reached;
    role->cultivation->Write(reached);
    EXPECT_EQ(std::pair(reached.mainLevel, reached.subLevel), std::pair(4, 0));
}

TEST_F(WareTest, AClassWithoutAnEntryHasNoMark) {
    const auto& classes = Load<WareClassNameDefinition>("wares/classes");
    EXPECT_EQ(classes.GetClass(role->classSkillTree).name.GetText(), "Mage");
    EXPECT_EQ(classes.GetClass(&Load<ClassSkillTree>("roles/element_tree")).name.GetText(), "Elements");
    // An unlisted class still gets an entry, which is fully transparent, so callers need no null
    // check.
    EXPECT_EQ(classes.GetClass(&Node::Make("Bards").Add<ClassSkillTree>()).color.a, 0);
}

} // namespace
} // namespace Zorvan::Game::Earlier

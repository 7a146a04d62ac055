/*
 * Runs the offers of chests and shops from generation to the pick, and checks their effect on the
 * hero's stats, stones, spells and later offers. The fixture begins a run and ties a generator to
 * the hero; Offer opens a chest on chosen sources, and Take picks its first item. Taking a source
 * changes the lists from which the generator draws, so the order of the Take calls matters within
 * a test. StartOffers may be called again for a new run, after which the helpers work with the new
 * hero and generator.
 */
#include <set>

#include "earlier/PlayerTest.h"
#include "earlier/buildings/Pickup.h"
#include "earlier/bullets/Bullet.h"
#include "earlier/emitters/Emitter.h"
#include "earlier/groups/TalentBook.h"
#include "earlier/items/ItemGenerator.h"
#include "earlier/items/Legendry.h"
#include "earlier/player/SkillInventory.h"
#include "earlier/stats/CharacterPropertyHandler.h"
#include "earlier/wares/SkillWare.h"

namespace Zorvan::Game::Earlier {
namespace {

class OfferTest : public PlayerTest {
protected:
    using Names = std::multiset<std::string>;
    Ptr<ItemGenerator> generator;
    Ptr<Pickup> chest;

    OfferTest() { StartOffers(); }

    void StartOffers() {
        BeginRun();
        generator = &Instantiate(Load<ItemGenerator>("drops/item_generator"));
        // The generator must know the hero and the inventory before a chest is opened, as both
        // decide what may be offered.
        generator->Init(hero, nullptr);
        generator->SetInventory(hero->inventory);
    }
    static ItemSource& Source(const std::string& path) { return Load<ItemSource>("items/" + path); }
    ItemGenerator::Nodes& ListOf(const std::string& path) const { return *generator->GetItemGroup(&Source(path)); }
    // Looks for the very source object in its group's list, not for an equal name.
    bool IsListed(const std::string& path) const { return std::ranges::count(ListOf(path), Ptr(&Source(path))) > 0; }
    HeroPropertyHandler& GetStats() const { return *GetBody().GetHeroPropertyHandler(); }

    /// Opens a new chest on these sources, and returns the titles on offer. A placeholder has none.
    Names Offer(const std::vector<std::string>& paths, bool isShop = false) {
        // The titles come back as a multiset, so their order doesn't count but the number of
        // placeholders does. Two sources give two titles and one empty string.
        ItemGenerator::Nodes nodes;
        for (const std::string& path : paths) nodes.emplace_back(&Source(path));
        chest = &Node::Make("Chest").Add<Pickup>();
        generator->Generate(nodes, chest, isShop);
        Names titles;
        for (const Item* item : chest->items) titles.insert(item->GetTitle().GetText());
        return titles;
    }
    // The offer has a single source, so index 0 is the one wanted. The short play lets the pick
    // take effect.
    void Take(const std::string& path) {
        Offer({path});
        generator->PickItem(0);
        Play(0.1f);
    }
};

TEST_F(OfferTest, AChestOffersWhatTheHeroMayHaveAndPlaceholdersForTheRest) {
    Take("amulets/iron_heart");
    // The lowered prior makes mist the one of four sources that finds no place in the third case.
    Source("steles/mist").SetPrior(-100);
    const struct {
        std::vector<std::string> nodes;
        Names expected;
    } cases[] = {
        {{}, {"", "", ""}},
        {{"steles/war", "plants/root"}, {"Stele of War", "Mountain Root", ""}},
        // One without weight is left for last, and a stable one goes before all.
        {{"steles/war", "steles/mist", "steles/wrath", "plants/tea"},
         {"Healing Tea", "Stele of War", "Stele of Wrath"}},
        // The first rejects the iron heart, the second requires an upgrade, and the third has the spell that it
        // requires.
        {{"amulets/glass_blade", "upgrades/spreading", "upgrades/deep_well"}, {"Deep Well", "", ""}},
    };
    for (const auto& [nodes, expected] : cases) EXPECT_EQ(Offer(nodes), expected);
}

TEST_F(OfferTest, AChestThatIsOpenedAgainOffersTheSameUntilItIsRerolled) {
    chest = &Node::Make("Chest").Add<Pickup>();
    generator->Amulet(chest);
    // This has to be a copy, or the comparison below would hold the chest's list against itself.
    const std::vector<Ptr<Item>> first = chest->items;
    generator->Cancel();
    generator->Amulet(chest);
    EXPECT_EQ(chest->items, first);
    chest->regenerate = true;
    generator->Amulet(chest);
    Play(0.1f);
    // After the reroll, an item of the first offer is either gone or comes from a supply.
    for (const Ptr<Item>& item : first) EXPECT_TRUE(!item || item->GetSource()->GetSupply());
    EXPECT_FALSE(chest->regenerate);
}

TEST_F(OfferTest, WhatIsTakenRetiresAndUnlocksWhatFollows) {
    EXPECT_FALSE(IsListed("upgrades/spreading") || IsListed("amulets/glass_blade"));
    Take("upgrades/bursting");
    Take("amulets/keen_edge");
    EXPECT_FALSE(IsListed("upgrades/bursting") || IsListed("amulets/keen_edge"));
    EXPECT_TRUE(IsListed("upgrades/spreading") && IsListed("amulets/glass_blade"));

    Take("elements/birthright");
    Take("elements/fire");
    Take("elements/wind");
    // ListOf returns the list of the whole group to which earth belongs, not an entry for earth.
    // Taking metal as a third element after fire and wind empties it.
    EXPECT_EQ(ListOf("elements/earth").size(), 3u) << "the hidden forms are not listed";
    Take("elements/metal");
    EXPECT_TRUE(ListOf("elements/earth").empty());
}

TEST_F(OfferTest, WhatTheHeroBeginsWithCountsAsTaken) {
    // Mounts the skills on the role from slot 0 upwards and then begins a new run. The order
    // matters: the new run has to find them already mounted.
    const auto beginWith = [&](std::initializer_list<const char*> skills) {
        int slot = 0;
        for (const char* id : skills) player->skillInventory->Promote(Kind(id), 1)->MountSoul(*role, slot++);
        StartOffers();
    };
    beginWith({"spells.line", "elements.fire"});
    EXPECT_FALSE(IsListed("spells/line") || IsListed("elements/fire"));
    EXPECT_TRUE(IsListed("spells/mark") && IsListed("elements/wind"));
    Take("elements/wind");
    EXPECT_TRUE(IsListed("elements/metal"));
    Take("elements/metal");
    EXPECT_FALSE(IsListed("elements/earth")) << "no hero walks more than three ways";

    beginWith({"elements.fire", "elements.wind", "elements.metal"});
    EXPECT_FALSE(IsListed("elements/earth") || IsListed("elements/water"));
    // The lists may be right while a chest still goes its own way, so a chest opened through Enter
    // is examined too.
    generator->Enter(chest = &Node::Make("Chest").Add<Pickup>());
    for (const Item* item : chest->items) EXPECT_NE(item->GetSource(), &Source("elements/earth"));
}

TEST_F(OfferTest, TheBirthrightStrengthensEachHit) {
    const Enemy& dummy = Spawn("monsters/dummy", {2, 0});
    const auto shoot = [&] {
        // The high weapon value keeps the rounding to whole points far below the tolerance, and
        // the negative critical rate keeps chance out of the comparison.
        GetStats().weaponMain->Set(10000);
        GetStats().criticalRate->Set(-100);
        const int before = GetLoss(dummy);
        Fire(MainSpell, 0.1f);
        Play(1);
        return static_cast<float>(GetLoss(dummy) - before);
    };
    const float plain = shoot();
    Take("elements/birthright");
    // The bonuses add up before they scale: 100 + 8 against 100 + 8 + 30, a ratio of about 1.278.
    // Multiplied separately they would give 1.3, which the tolerance rejects.
    EXPECT_NEAR(shoot() / plain, 138.0f / 108, 0.001f) << "the mage's form gives 30, on top of the staff's 8";
}

TEST_F(OfferTest, ASupplyGrowsUntilItIsFull) {
    // The first stele gives 10 and the next three add 5 each. It is still listed before the fourth
    // is taken and gone afterwards.
    for (const float rate : {10, 15, 20, 25}) {
        EXPECT_TRUE(IsListed("steles/war"));
        Take("steles/war");
        EXPECT_FLOAT_EQ(GetStats().criticalRate->GetFloat(), rate);
    }
    EXPECT_FALSE(IsListed("steles/war"));

    for (int purses = 1; purses <= 2; ++purses) {
        Take("stones/purse");
        EXPECT_EQ(hero->inventory->stone.value, 60 * purses);
    }
}

TEST_F(OfferTest, AShopTakesThePriceThatItShows) {
    // The scales raise gained stones by three tenths: 20 become 26, too few for the price of 30.
    // Another 10 become 13, which makes 39 and leaves 9 after the purchase.
    Take("stones/scales");
    hero->inventory->AddStone(20);
    ASSERT_EQ(hero->inventory->stone.value, 26);
    Offer({"amulets/keen_edge"}, true);
    EXPECT_FALSE(chest->items[0]->CanAttach());
    hero->inventory->AddStone(10);
    ASSERT_TRUE(chest->items[0]->CanAttach());
    generator->PickItem(0);
    EXPECT_EQ(hero->inventory->stone.value, 39 - 30);
}

TEST_F(OfferTest, AShopIsPaidForWhatOnlySharesToo) {
    Take("upgrades/bursting");
    hero->inventory->AddStone(50);
    EXPECT_EQ(Offer({"upgrades/spreading"}, true), (Names{"Spreading Fire", "", ""}));
    // Nothing raises the gain here, so the 50 stones arrive as 50 and the price of 30 is taken
    // from them.
    generator->PickItem(0);
    EXPECT_EQ(hero->inventory->stone.value, 50 - 30);
}

TEST_F(OfferTest, ANewGreatSpellChangesTheFormOfItsUpgradeAndIsTheLastOnOffer) {
    for (const char* spell : {"spells/servant", "spells/ward"}) {
        // Each spell gets a fresh run, so the upgrade starts in its first form, with 40 attack
        // power. The new spell must take that away and give 20 cooldown speed in its place.
        StartOffers();
        Take("upgrades/deep_well");
        EXPECT_FLOAT_EQ(GetStats().magicAttackPower->GetFloat(), 40);
        Take(spell);
        EXPECT_FLOAT_EQ(GetStats().magicAttackPower->GetFloat(), 0);
        EXPECT_FLOAT_EQ(GetStats().cooldownSpeed->GetFloat(), 20) << spell;
    }
    Take("upgrades/bursting");
    EXPECT_EQ(Offer({"spells/servant", "upgrades/deep_well", "upgrades/spreading"}), (Names{"", "", ""}));
}

TEST_F(OfferTest, AFourthTreasureIsNeitherOfferedNorMounted) {
    for (const char* treasure : {"lantern", "hourglass", "gong"}) Take(std::string("treasures/") + treasure);
    EXPECT_EQ(Offer({"treasures/tithe"}), (Names{"", "", ""}));
    // Give goes round the chest, so this tests the mounting itself. The third place must keep the
    // gong.
    Give("items/treasures/tithe");
    EXPECT_EQ(hero->inventory->GetUse(ThirdTreasure)->skill->GetSource(), &Source("treasures/gong"));
    EXPECT_FALSE(hero->inventory->Contains(&Source("treasures/tithe")));
}

TEST_F(OfferTest, ALinkedItemCastsInTheSteadOfTheMainSpell) {
    Take("upgrades/trident");
    Fire(MainSpell, 0.05f);
    PlayUntil("a shot", [] { return Scenes::Find<Bullet>() != nullptr; });
    // The first bullet ends the wait, and the extra tenth of a second lets the others of the same
    // cast appear before they are counted.
    Play(0.1f);
    EXPECT_EQ(Scenes::FindAll<Bullet>().size(), 3u);
}

TEST_F(OfferTest, ASharedItemThatIsOnlyOfferedLeavesItsPartnerAlone) {
    // Counts the procedure spells of the emitter behind a button. An emitter without such a list
    // counts as 0.
    const auto countSpells = [&](Button button) {
        const auto* spells = Cast<Emitter>(hero->inventory->GetUse(button)->skill->spell)->GetProcedureSpells();
        return spells ? spells->size() : 0;
    };
    const std::size_t ofPool = countSpells(MagicSpell);
    Take("upgrades/bursting");
    // Spreading is offered and cleared away without being taken. The main spell must keep the one
    // procedure that it has, and the pool gains its own only with the real Take.
    Offer({"upgrades/spreading"});
    chest->ClearItems();
    EXPECT_EQ(countSpells(MainSpell), 1u);
    Take("upgrades/spreading");
    EXPECT_EQ(countSpells(MagicSpell), ofPool + 1);
    Take("upgrades/comet");
    EXPECT_EQ(countSpells(MainSpell), 1u);
    EXPECT_EQ(countSpells(MagicSpell), ofPool + 1) << "the pool keeps its part when the main spell is replaced";
}

TEST_F(OfferTest, OnlyTheChosenTalentActs) {
    TalentGroup& talents = *hero->GetNode().GetBelow<TalentBook>()->groups.at(0);
    talents.Select(0);
    EXPECT_FLOAT_EQ(GetStats().attackScale->GetFloat(), 115);
    // Choosing another talent of the group withdraws the first: the attack scale falls from 115
    // back to 100 while the defence of the second comes in.
    talents.Select(1);
    EXPECT_FLOAT_EQ(GetStats().attackScale->GetFloat(), 100);
    EXPECT_FLOAT_EQ(GetStats().defence->GetFloat(), 15);
    const float before = GetStats().moveScale->GetFloat();
    hero->GetNode().GetBelow<TalentBook>()->groups.at(1)->Select(2);
    EXPECT_FLOAT_EQ(GetStats().moveScale->GetFloat(), before + 12);
}

TEST_F(OfferTest, NobodyHealsBySwitchingBetweenTalents) {
    GetBody().health.value = 300;
    GetBody().mana.value = 30;
    // Each talent is chosen twice, so a gain on being chosen, left or chosen again would show in
    // the two values.
    for (TalentGroup* group : hero->GetNode().GetBelow<TalentBook>()->groups)
        for (int talent : {0, 1, 2, 0, 1, 2}) group->Select(talent);
    EXPECT_EQ(GetBody().health.value, 300);
    EXPECT_EQ(GetBody().mana.value, 30);
}

TEST(PromoRank, WholeNumbersAreScaledDownwardsAndRoundedToEven) {
    using PromoRankFunction::CalculateRank;
    // 155 raised by 10 percent is 170.5 and becomes 170. The halves in the next two lines go to
    // the even neighbour: 152.5 to 152, but 153.5 to 154.
    EXPECT_EQ(CalculateRank(155, 10, PropertyOp::scaleAdd), 170);
    EXPECT_EQ(CalculateRank(150, 2.5f, PropertyOp::add), 152);
    EXPECT_EQ(CalculateRank(151, 2.5f, PropertyOp::add), 154);
    EXPECT_EQ(CalculateRank(150, 7.5f, PropertyOp::scale), 8);
    // The ends of a range are worked out separately: 10 + 0.5 becomes 10, and 20 + 1.5 becomes 22.
    EXPECT_EQ(CalculateRank(RandInt(10, 20), {0.5f, 1.5f}, PropertyOp::add), RandInt(10, 22));

    KeyRankChannel channel;
    channel.rankValues = {1, 2};
    // Rank 7 lies beyond the two values, so the last of them, 2, is used.
    EXPECT_EQ(channel.GetRankValue(7).GetLow(), 2);
    channel.rankCurve.InitDefaultCurve();
    channel.rankCurve.curves.push_back(channel.rankCurve.curves.front());
    EXPECT_EQ(channel.GetRankValue(1), RandFloat(1, 1)) << "the first of two curves gives the low end";
}

} // namespace
} // namespace Zorvan::Game::Earlier

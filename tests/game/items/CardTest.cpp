/*
 * Tests cards from the offer to the hit. Small cards written as JSON check ranks, texts, prices
 * and drops with known numbers, and a walk over the whole drop graph checks the cards of the game
 * for both languages and all heroes. A card goes the same way in most tests: it is offered or put
 * in the shop, described for the player through Look and Read, picked through the card director,
 * and then judged by the inventory, the purse or the battle stats. The tests on the practice
 * ground instead hold buttons and look at the recorded hits.
 */
#include <set>

#include "ItemsTest.h"
#include "game/ammo/PracticeGround.h"
#include "game/cultivation/CultivateItemInventory.h"
#include "game/dungeon/cards/CardCluster.h"
#include "game/dungeon/cards/CardShop.h"
#include "game/dungeon/cards/CardTable.h"
#include "game/dungeon/cards/DropGraph.h"
#include "game/items/cards/AdvanceRune.h"
#include "game/items/cards/ShopConsume.h"
#include "game/items/descriptions/HeroItemDescriptor.h"
#include "game/items/wands/CardWand.h"
#include "game/items/wands/HeroWand.h"
#include "game/roles/heroes/HeroSource.h"
#include "game/roles/heroes/HeroTable.h"
#include "game/stats/VesselBattle.h"

namespace Zorvan::Game {

namespace {

// Starts each test inside a dungeon.
class CardTest : public ItemsTest {
protected:
    // Members are set up in the order of their declaration, so the dungeon is reached before the
    // inventory below is fetched. Both belong to this first dungeon: a test that quits it must ask
    // for them anew.
    HeroBranch* hero = ReachDungeon();
    HeroInventoryLeaf* inventory = HeroInventoryLeaf::Get();

    /// Returns every card of the drop graph. Each comes after one that unlocks it.
    static std::vector<CardChunk*> GetAllCards() {
        // The list is both result and queue. Roots of all clusters come first, then the children
        // of each node are added at the end unless already listed, so a cycle cannot run forever.
        // With roots A and B that both unlock C, the order is A, B, C.
        std::vector<const DropGraphSourceBranch*> nodes;
        for (const Ptr<CardClusterSourceAsset>& cluster : CardTableAsset::Get()->clusters)
            nodes.insert(nodes.end(), cluster->cluster.roots.begin(), cluster->cluster.roots.end());
        std::vector<CardChunk*> cards;
        // An index is used because push_back may move the vector's storage during the walk, which
        // would spoil an iterator.
        for (std::size_t i = 0; i < nodes.size(); ++i) {
            // A node without a card adds nothing itself, but its children are still followed.
            if (CardChunk* card = nodes[i]->GetCardClass()) cards.push_back(card);
            for (const FDropNodePriority& edge : nodes[i]->GetChildren())
                if (std::ranges::count(nodes, edge.node.Get()) == 0) nodes.push_back(edge.node);
        }
        return cards;
    }
};

} // namespace

// The four ranks are worth 10%, nothing, 25% and 50%. The empty second rank is never offered: the
// second pick goes straight from 10% to 25% and counts as rank 3, which is why the expected ranks
// run 1, 3, 4.
TEST_F(CardTest, ARuneGrowsFromRankToRankAndSaysSo) {
    auto* runeClass = Author<CardChunk>("test/card_keen.json", R"({"from": "cards/rune.json",
        "CardSourceBranch": {"baseQuality": "advance",
            "description": {"title": {"en": "Keen", "zh": "Keen"},
                           "article": {"detail": {"en": "+{percent}", "zh": "+{percent}"}}}},
        "AdvanceRuneSourceBranch": {"attachment": {"group": "cards/groups.json#plant"},
            "asset": "stats/attributes.json#criticalRate", "valueRanks": [0.1, 0, 0.25, 0.5]}})");
    struct Pick {
        const char* offered;
        ItemQuality quality;
        float gain;
        const char* carried;
        int ranks;
    };
    const Pick picks[] = {
        {"|+10%|", ItemQuality::Advance, 0.1f, "|+10%|", 1},
        {"|+10% → 25%|", ItemQuality::Epic, 0.25f, "|+25%|", 3},
        {"|+25% → 50%|", ItemQuality::Legend, 0.5f, "|+50%|", 4},
    };
    // Read once before any pick, since a rank replaces the one before instead of adding to it.
    // After the second pick the gain is 0.25, not 0.1 + 0.25.
    const float before = VesselBattleLeaf::Get()->GetCriticalRate();
    // The rune is attached to the plant group, so its effect shows up in the description of that
    // group's main item.
    CommonItemChunk* bearer = inventory->GetMainItem(EHeroItemGroupType::Plant);
    CommonItemChunk* card = nullptr;
    for (const Pick& pick : picks) {
        // There is no card yet in the first round. Later rounds reuse the one from the round
        // before, which must still have a rank to offer.
        if (card) {
            EXPECT_TRUE(card->GetCard()->HasNextRank());
        }
        const Ref<FGeneratedCardContent> offer = Offer(runeClass);
        EXPECT_EQ(offer->isNew, !card);
        card = offer->cardItem;
        // Described as loot the rune tells the step, "+10% → 25%", and names its bearer. Described
        // on the bearer after the pick it tells only the value reached.
        const HeroItemWidgetStream& offered = Look(card, true);
        EXPECT_TRUE(Read(offered).ends_with(pick.offered)) << Read(offered);
        EXPECT_NE(Read(offered).find(Look(bearer, false).GetTitle()), std::string::npos);
        EXPECT_EQ(offered.GetQuality(), pick.quality);

        CardDirectorLeaf::Get()->ExecutePickCard(offer, nullptr);
        EXPECT_FLOAT_EQ(VesselBattleLeaf::Get()->GetCriticalRate(), before + pick.gain);
        const HeroItemWidgetStream& carried = Look(bearer, false);
        EXPECT_TRUE(Read(carried).ends_with(pick.carried)) << Read(carried);
        EXPECT_EQ(carried.affixCount, pick.ranks);
    }
    // With the last rank taken there is nothing left to offer. Describing the rune as loot all the
    // same gives an error text of invalid quality, not a crash or the old numbers.
    EXPECT_FALSE(card->GetCard()->HasNextRank());
    const HeroItemWidgetStream& spent = Look(card, true);
    EXPECT_EQ(spent.GetArticle(), (PropertyText{"'card_keen' rank out of range.", ItemQuality::Invalid}));
}

TEST_F(CardTest, ARuneThatRaisesTheMostHealthOrManaRaisesWhatTheHeroHasToo) {
    HeroRoleStateLeaf& state = *hero->GetHeroState();
    // Starting 10 below the most tells a raise from a refill. With 100 at most the hero goes from
    // 90 to 120 of 130, whereas a refill would end at 130 and give 40 instead of 30.
    state.AddHealth(-10);
    state.AddMana(-10);
    const float health = state.GetHealth(), mana = state.GetMana();
    Take(Author<CardChunk>("test/card_broth.json", R"({"from": "cards/elixirs/card_tortoise.json",
        "AttributeRuneSourceBranch": {"attributes": [
            {"attachment": {"group": "cards/groups.json#plant"},
             "attribute": {"asset": "stats/attributes.json#healthMax", "value": 30}},
            {"attachment": {"group": "cards/groups.json#plant"},
             "attribute": {"asset": "stats/attributes.json#manaMax", "value": 20}}]}})"));
    EXPECT_FLOAT_EQ(state.GetHealth(), health + 30);
    EXPECT_FLOAT_EQ(state.GetMana(), mana + 20);
}

TEST_F(CardTest, ASentenceGetsItsKeywordsColorsAndNumbers) {
    // The quotes inside the raw string belong to the JSON, so the sentence can be pasted in as a
    // finished string value for both languages.
    const char* sentence = R"("[burn] [[not]] [unknown]{muzzleCount} {{shots}} {cooldown}")";
    auto* cardClass = Author<CardChunk>("test/card_wordy.json", Concat(R"({"from": "cards/card.json",
        "CardSourceBranch": {"wand": {"type": "HeroWandSourceBranch",
            "heroWand": {"group": "cards/groups.json#sub", "tags": ["cards/tags.json#concert"]},
            "statistic": {"attackSpeed": 1.26, "attackSpeedScale": 0, "cooldown": 2.5, "cooldownScale": 0,
                          "manaCost": 12},
            "barrel": {"bulletClass": "ammo/hero/ember.json", "revolve": {"muzzleCount": 7}},
            "description": {"article": {"detail": {"en": )",
                                                                       sentence, R"(, "zh": )", sentence, "}}}}}}"));
    CommonItemChunk* card = Offer(cardClass)->cardItem;
    HeroItemWidgetStream& view = Look(card, true);
    auto value = &HeroItemDescriptorLeaf::ToPropertyColorText;
    // Single brackets mark a keyword and become its underlined title, single braces are replaced
    // by a colored number, and doubled ones stay as one plain character. An unknown keyword leaves
    // an empty underline but is still listed among the keywords.
    EXPECT_EQ(view.GetArticle().text, "<u>Burn</u> [not] <u></u>" + value("7") + " {shots} " + value("2.5"));
    EXPECT_TRUE(value("7").starts_with("<color=#")) << value("7");
    EXPECT_EQ(view.keywordList, (std::set<std::string>{"burn", "unknown"}));
    ASSERT_EQ(view.GetArticles().size(), 2u) << "a fixed cooldown is not told beside a price";
    // The attack speed of 1.26 is told with one decimal, as 1.3. The second article holds the
    // price of 12 mana.
    EXPECT_NE(view.GetArticles()[0].text.find(value("1.3")), std::string::npos);
    EXPECT_NE(view.GetArticles()[1].text.find(value("12")), std::string::npos);
    ASSERT_EQ(view.tagItr.size(), 2u);
    EXPECT_EQ(view.tagItr[1]->_title.GetText(), "Joint Cast");

    const Ref<FHeroItemDescribeProbeContext> plain = MakeRef<FHeroItemDescribeProbeContext>();
    plain->showUnderline = false;
    // Describing writes into the same stream that Look returned, so the view changes without being
    // fetched again. Without underlines the keyword is left as its bare title.
    card->Describe(plain);
    EXPECT_TRUE(view.GetArticle().text.starts_with("Burn [not] "));
}

TEST_F(CardTest, TheShopSellsOtherCardsEachTimeAndOnlyForEnoughStones) {
    CardDirectorLeaf* director = CardDirectorLeaf::Get();
    HeroCraftBagLeaf* purse = inventory->craftBagLeaf;
    // Visit 0 buys only slot 0 and leaves the rest to be cleared away, visit 1 buys every slot.
    // The second round also shows that a shop can be filled again after the loot was finished.
    for (int visit = 0; visit < 2; ++visit) {
        director->Generate(EChestCategory::Shop, nullptr);
        for (int slot = 0; slot < FGeneratedCardGroup::SlotCount; ++slot) {
            CommonItemChunk* place = director->GetShop()->GetShopCardGroup().Get(slot)->cardItem;
            auto* shop = Cast<ShopConsumeLeaf>(place->GetCard()->GetConsume());
            ASSERT_TRUE(shop && shop->GetCardItem());
            const Ptr<CommonItemChunk> goods = shop->GetCardItem();
            // One stone short of the price. With a price of 30 the purse holds 29: the ware cannot
            // be picked, and picking it directly must not take any stones.
            purse->SetStone(shop->GetStonePrice() - 1);
            EXPECT_FALSE(Look(place, true).canPick);
            shop->Pick();
            EXPECT_EQ(purse->GetStone(), shop->GetStonePrice() - 1);

            // Now the purse holds exactly the price, so a purchase has to leave 0. The place in
            // the shop bears the title of the goods inside it.
            purse->AddStone(1);
            EXPECT_TRUE(Look(place, true).canPick);
            EXPECT_EQ(Look(place, true).GetTitle(), Look(goods, true).GetTitle());
            director->Pick(EChestCategory::Shop, slot, nullptr);
            EXPECT_EQ(purse->GetStone(), 0);
            // The goods survive the purchase and are the very item that the inventory finds for
            // their source, not a copy of it.
            EXPECT_TRUE(IsLive(goods));
            EXPECT_EQ(inventory->FindItem(goods->GetCommonItemSource()), goods);
            // The first visit ends after one purchase, the second buys the shop empty.
            if (visit == 0) break;
        }
        // Slot 1 is unsold on the first visit and sold on the second. Ownership has to be read
        // before FinishLoot, which destroys goods that nobody owns. An item that the hero already
        // carries must survive even when its slot was not bought.
        const auto* left = director->GetShop()->GetShopCardGroup().Get(1)->cardItem->GetCard()->GetConsume();
        const Ptr<CommonItemChunk> unsold = Cast<ShopConsumeLeaf>(left)->GetCardItem();
        const bool isOwned = inventory->FindItem(unsold->GetCommonItemSource()) == unsold;
        director->FinishLoot(nullptr);
        EXPECT_EQ(IsLive(unsold), isOwned);
    }
}

TEST_F(CardTest, WhoLooksAtTheShopAgainFindsTheSameGoodsAndStillGetsOthersForAReroll) {
    CardDirectorLeaf* director = CardDirectorLeaf::Get();
    // Lists the sources of the goods instead of the items themselves, so the comparison asks what
    // is on sale, not which objects were created for it.
    const auto listGoods = [&] {
        std::vector<CommonItemChunk*> goods;
        for (const auto& place : director->GetShop()->GetShopCardGroup().GetCardItems())
            goods.push_back(
                Cast<ShopConsumeLeaf>(place->GetCard()->GetConsume())->GetCardItem()->GetCommonItemSource());
        return goods;
    };
    director->Generate(EChestCategory::Shop, nullptr);
    const auto first = listGoods();
    director->Generate(EChestCategory::Shop, nullptr);
    // Generating again without finishing the loot keeps the stock. Only Regenerate, the reroll,
    // brings other goods.
    EXPECT_EQ(listGoods(), first);
    director->Regenerate(EChestCategory::Shop, nullptr);
    EXPECT_NE(listGoods(), first);
}

TEST_F(CardTest, ARuneThatTheShopHasSoldAtItsLastRankStillReadsAsItWasBought) {
    CardDirectorLeaf* director = CardDirectorLeaf::Get();
    director->Generate(EChestCategory::Shop, nullptr);
    // Place and goods are looked up anew at each use, so the lines after the purchase judge what
    // the shop holds then.
    auto placeAt = [&](int slot) { return director->GetShop()->GetShopCardGroup().Get(slot)->cardItem.Get(); };
    auto goodsAt = [&](int slot) {
        return Cast<ShopConsumeLeaf>(placeAt(slot)->GetCard()->GetConsume())->GetCardItem();
    };
    constexpr int runeSlot = 1;
    // The slot must hold a rune for the rest to make sense, so the test stops here if it holds
    // something else.
    const auto* rune = Cast<AdvanceRuneSourceBranch>(goodsAt(runeSlot)->GetCardData()->_runeSource.Get());
    ASSERT_TRUE(rune);
    // Mounts the rune directly up to one rank below its last. With four ranks that makes three
    // mounts, and the purchase below adds the fourth.
    for (int rank = 1; rank < rune->GetModifier()->GetRankMax(); ++rank) goodsAt(runeSlot)->GetCard()->Mount();
    inventory->craftBagLeaf->SetStone(1000);
    // Kept as a string, because the purchase may change what the stream says.
    const std::string offered = Read(Look(placeAt(runeSlot), true));

    director->Pick(EChestCategory::Shop, runeSlot, nullptr);
    ASSERT_FALSE(goodsAt(runeSlot)->GetCard()->HasNextRank());
    // By now the rune has no next rank, and describing it as loot would give the text "rank out of
    // range". The sold place must still read as it did when it was offered, and without a warning
    // in the log.
    const HeroItemWidgetStream& sold = Look(placeAt(runeSlot), true);
    EXPECT_TRUE(sold.soldFlag && !sold.canPick);
    EXPECT_EQ(Read(sold), offered);
    EXPECT_EQ(log.GetText(LogLevel::Warning), "");
}

// Each of the two drops costs 7 wisdom, 14 together. With 13 nothing is taken at all, not even one
// drop.
TEST_F(CardTest, ARelicCostsWisdomForEachDropAndItsGoodsLast) {
    // The key "comsume" is spelled like this in the card files and has to stay so here.
    auto* relic = Author<CardChunk>("test/card_relic.json", R"({"from": "cards/card.json", "CardSourceBranch": {
        "comsume": {"type": "PremiumConsume", "wisdomPrice": 7, "dropCount": 2, "items": [
            {"randomItem": [{"item": {"itemClass": "equipment/crafts/craft_fate.json", "rankOrAmount": 2.5}, "prior": 1}]},
            {"randomItem": [{"item": {"itemClass": "equipment/suites/suite_frost.json"}, "prior": 1}]},
            {"randomItem": [{"item": {"itemClass": "equipment/weapons/warden.json"}, "prior": 1}], "dropChance": 0}]}}})");
    CultivateItemInventoryLeaf* bags = CultivateItemInventoryLeaf::Get();
    const std::size_t weapons = bags->weaponBagLeaf->itemList.size();
    bags->craftBagLeaf->SetWisdom(13);
    Take(relic);
    EXPECT_EQ(bags->craftBagLeaf->GetWisdom(), 13);
    bags->craftBagLeaf->SetWisdom(14);
    Take(relic);
    EXPECT_EQ(bags->craftBagLeaf->GetWisdom(), 0);

    // Restarting shows that the gains were saved. The bags have to be fetched again, as the old
    // pointer belongs to the run that ended.
    Restart();
    ReachHome();
    bags = CultivateItemInventoryLeaf::Get();
    // Each drop turns 2.5 into 2 before adding it, so two drops make 4; adding first would give 5.
    // Both drops bring one piece of armor, and the weapon with a chance of 0 never comes.
    EXPECT_EQ(bags->craftBagLeaf->GetFate(), 4);
    EXPECT_EQ(bags->armorBagLeaf->itemList.size(), 2u);
    EXPECT_EQ(bags->weaponBagLeaf->itemList.size(), weapons);
}

TEST_F(CardTest, ARelicGivesWeaponsByTheirWeightsAloneAlsoThoseOfTheOtherMage) {
    // The weights are a million to one, so the chance that even one of the 20 drops is the second
    // weapon is about 0.00002. The card names no price, so the purse need not be filled.
    auto* relic = Author<CardChunk>("test/card_arms.json", R"({"from": "cards/card.json", "CardSourceBranch": {
        "comsume": {"type": "PremiumConsume", "dropCount": 20, "items": [{"randomItem": [
            {"item": {"itemClass": "equipment/weapons/warden.json"}, "prior": 1e6},
            {"item": {"itemClass": "equipment/weapons/pyromancer.json"}, "prior": 1}]}]}}})");
    const CultivateWeaponBagLeaf& bag = *CultivateItemInventoryLeaf::Get()->weaponBagLeaf;
    // The warden's weapon is not for the career of the current hero. All 20 drops must therefore
    // raise the whole count and leave the count for that career as it was.
    const CareerSourceAsset* career = hero->GetHeroClass()->_heroSource->_career;
    const std::size_t all = bag.itemList.size(), own = bag.SelectByCareer(career).size();
    Take(relic);
    EXPECT_EQ(bag.itemList.size(), all + 20);
    EXPECT_EQ(bag.SelectByCareer(career).size(), own);
}

TEST_F(CardTest, EveryCardOfTheGameHasANameReadsWholeAndCanBeTakenToItsLastRank) {
    // Finds what a broken text leaves behind: null texts, unreplaced braces or brackets, empty
    // underlines, error messages, and a minus before a plain zero. "-0%" is caught, while "-0.5"
    // passes because a point follows the zero.
    const Pattern flaw("<null>|[{}\\[\\]]|<u></u>|-0\\b[^.]|not found|out of range");
    // Describes the item in both languages. English comes last and so remains set for what
    // follows. Icon and title are only asked of loot.
    auto expectWhole = [&](CommonItemChunk* item, bool isLoot) {
        for (const bool isEnglish : {false, true}) {
            CultureText::SetEnglish(isEnglish);
            const HeroItemWidgetStream& view = Look(item, isLoot);
            EXPECT_FALSE(view.GetArticle().IsEmpty() || flaw.IsMatch(Read(view))) << Read(view);
            EXPECT_TRUE(!isLoot || (view.GetIcon() && !view.GetTitle().empty()));
            std::string explained;
            for (const std::string& word : view.keywordList)
                explained +=
                    Concat("<u>", GameSystem::Get()->GetItemKeywords().GetKeywordTitle(word).GetText(), "</u>");
            // ReplaceAll serves only to visit each underlined word, and its result is dropped.
            // Every such word must be the title of a listed keyword, or the player would see it
            // without an explanation.
            Pattern("<u>.*?</u>").ReplaceAll(Read(view), [&](const Pattern::Match& match) {
                EXPECT_NE(explained.find(match.groups[0]), std::string::npos) << match.groups[0] << " is not explained";
                return "";
            });
        }
    };
    for (HeroPawnChunk* heroClass : HeroTableAsset::Get()->_heroes) {
        // The fixture has already entered a dungeon, and the hero is chosen on the way in. So the
        // old dungeon is quit first, then the class set, then a new one entered.
        QuitDungeon();
        CultivateStateLeaf::Get()->SetActiveHeroClass(heroClass);
        ASSERT_EQ(EnterDungeon()->GetHeroClass(), heroClass);
        std::set<std::string> names;
        // The cards come in an order where each follows one that unlocks it, and all are taken by
        // the same hero, so their effects pile up during the walk.
        for (CardChunk* cardClass : GetAllCards()) {
            SCOPED_TRACE(cardClass->GetNode().name);
            const std::string name = cardClass->GetCardSource()->GetItemName();
            EXPECT_TRUE(!name.empty() && names.insert(name).second) << "saves could not tell it from another";
            const EChestCategory chest = cardClass->GetCardData()->GetChest();
            // Cards of the shop category skip this loop. Premium ones are read once and not
            // picked, because of their price. The others are picked until no rank is left, and
            // read both before and after each pick.
            for (bool isOffered = chest != EChestCategory::Shop; isOffered;) {
                const Ref<FGeneratedCardContent> offer = Offer(cardClass);
                expectWhole(offer->cardItem, true);
                if (chest == EChestCategory::Premium) break;
                CardDirectorLeaf::Get()->ExecutePickCard(offer, nullptr);
                expectWhole(offer->cardItem, false);
                const CardWandLeaf* wand = offer->cardItem->GetCard()->GetWand();
                EXPECT_TRUE(!wand || wand->GetCooldownBehavior()) << "it would fire in every frame";
                isOffered = offer->cardItem->GetCard()->HasNextRank();
            }
        }
        // Guards against a walk that finds next to nothing and would then pass without having
        // tested anything.
        EXPECT_GE(names.size(), 40u);
        for (int button = 0; button < 4; ++button) {
            // Asked of the current inventory, since the fixture's own member belongs to the
            // dungeon that was quit above.
            HeroItemGroupLeaf* group = HeroInventoryLeaf::Get()->GetGroupByInput(button);
            expectWhole(group->masterItemChunk, false);
            group->Use();
            group->Cancel();
            Driver::Play(1);
        }
    }
}

TEST_F(PracticeGround, StelesHerbsCrystalsAndTalismansActWhereTheBeastsAre) {
    Enter();
    for (const char* name : {"comet", "bramble", "puffball", "lily", "diamond", "amber", "blast", "rod", "parting"})
        PracticeModeBranch::Get()->Grant(CardTableAsset::Get()->GetCardClass(Concat("Card_", name)));
    Force("damageIncrease", -0.8f); // or the dummy might fall before the last of them
    // The hero stands away from the origin, where shots begin if their muzzle has found nobody.
    hero->GetNode().SetPosition(Vec3(4, 0, 0));
    // The hero is at x = 4, so this dummy stands 1.2 away. That tells an effect at the target from
    // one at the hero or at the origin.
    EnemyBranch* dummy = SetUpDummies({{5.2f, 0}}).front();
    auto press = [&](const char* button, float seconds) {
        Driver::Hold(button);
        Driver::Play(seconds, 30);
        Driver::Release(button);
        // Heals the dummy after each button, so that it outlives the whole series.
        dummy->GetEnemyState()->AddHealth(1000);
    };
    auto hasStruck = [&](const std::string& ammo) {
        // Compares only the beginning, because the recorded names carry an ending such as
        // "(Clone)".
        return std::ranges::any_of(hits, [&](const Hit& hit) { return hit.ammo.starts_with(ammo); });
    };

    press("Fire1", 0.4f);
    // The hero cannot be hit right after the first button, and can be again by the end of the next
    // one.
    EXPECT_TRUE(hero->GetHeroSurvive()->IsIncollideble());
    press("Fire0", 1.5f);
    EXPECT_FALSE(hero->GetHeroSurvive()->IsIncollideble());
    EXPECT_TRUE(hasStruck("star")) << "the talisman bursts";
    // Moves the dummy to 0.2 from the hero for the effects that need it close by.
    dummy->GetNode().SetPosition(Vec3(4.2f, 0, 0));
    press("Fire3", 1);
    // Gives what the last button set off another half second to land before the next one is
    // pressed.
    Driver::Play(0.5f, 30);
    press("Fire2", 1.5f);
    // These are names of ammo, not of cards: "spores", "spark" and "thunder" come from cards that
    // are called otherwise. Hits are collected over all the buttons, so they are checked together
    // at the end.
    for (const char* ammo : {"comet", "bramble", "spores", "spark", "amber", "thunder", "parting"})
        EXPECT_TRUE(hasStruck(ammo)) << ammo;
}

TEST_F(PracticeGround, AQuickerSecondWandNeverBringsFewerTalismans) {
    Enter();
    const auto grant = [](const char* name) {
        PracticeModeBranch::Get()->Grant(CardTableAsset::Get()->GetCardClass(Concat("Card_", name)));
    };
    // Granting a card again raises its rank, so "breath" is four ranks up before the counting
    // begins.
    for (const char* name : {"blast", "breath", "breath", "breath", "breath", "dreamwine", "vigil"}) grant(name);
    Force("damageIncrease", -0.8f);
    EnemyBranch* dummy = SetUpDummies({{2, 0}}).front();
    // Starting at 1 makes the first round fail if no talisman bursts at all. Afterwards each round
    // has to reach at least the count of the one before.
    std::ptrdiff_t before = 1;
    for (int rank = 0; rank <= 5; ++rank) {
        // Each rank is counted on its own over 20 seconds of holding the button. The dummy is
        // healed every second, as it would otherwise fall in the middle of a round.
        hits.clear();
        Driver::Hold("Fire1");
        for (int second = 0; second < 20; ++second) {
            Driver::Play(1);
            dummy->GetEnemyState()->AddHealth(1000);
        }
        Driver::Release("Fire1");
        const std::ptrdiff_t bursts = std::ranges::count(hits, "star(Clone)", &Hit::ammo);
        EXPECT_GE(bursts, before) << "rank " << rank;
        before = bursts;
        // Raises the rank for the next round. The number in the failure message is therefore how
        // many times "patience" was granted before that round.
        grant("patience");
    }
}

TEST_F(PracticeGround, TheGreatSpellOfThePyromancerCallsStarsToo) {
    Enter();
    PracticeModeBranch::Get()->Grant(CardTableAsset::Get()->GetCardClass("Card_starfall"));
    SetUpDummies({{2, 0}, {2.5f, 0.5f}, {2.5f, -0.5f}});
    // Fills the mana, so that the spell cannot fail for want of it.
    hero->GetHeroState()->AddManaFraction(1);
    Driver::Hold("Fire3");
    Driver::Play(3);
    Driver::Release("Fire3");
    EXPECT_GT(std::ranges::count(hits, "starfall(Clone)", &Hit::ammo), 0);
}

TEST_F(ItemsTest, TheNewCardOfTheGuideReadsAndWorks) {
    const std::string guide = Assets::ReadText("../docs/content.md");
    // Cuts the first code block of the given language after the heading "## A new card". It starts
    // on the line below the opening fence and ends before the next fence, so the guide itself is
    // under test.
    auto example = [&](const std::string& language) {
        const std::size_t begin = guide.find('\n', guide.find("```" + language, guide.find("## A new card"))) + 1;
        return guide.substr(begin, guide.find("```", begin) - begin);
    };
    // The rows of the guide go below this header, so they have to keep the order id, zh, en.
    content.Write("text/guide.csv", "id,zh,en\n" + example("csv"));
    ReachDungeon();
    auto* steady = Author<CardChunk>("cards/runes/card_steady.json", example("json"));
    const float before = VesselBattleLeaf::Get()->GetDirectRate();
    const std::string carried = Read(Look(Take(steady), false));
    EXPECT_TRUE(carried.ends_with("strength +15%|")) << carried;
    EXPECT_FLOAT_EQ(VesselBattleLeaf::Get()->GetDirectRate(), before + 0.15f);
}

TEST_F(CardTest, ACardThatIsOwnedForGoodIsNotOfferedAgain) {
    // The second card unlocks the same card as the first.
    for (const char* name : {"Card_spark_swarm", "Card_shade_lance", "Card_miasma"})
        Take(CardTableAsset::Get()->GetCardClass(name));
    // Twenty drops are drawn from the contract cards, and none may be a card that the hero still
    // owns.
    for (CardChunk* offered : CardDirectorLeaf::Get()->GetCluster(EChestCategory::Contract)->RandDrop(20, nullptr))
        EXPECT_EQ(inventory->FindItem(offered), nullptr) << offered->GetNode().name;

    Take(CardTableAsset::Get()->GetCardClass("Card_purse"));
    const auto& stones = CardDirectorLeaf::Get()->GetCluster(EChestCategory::Stone)->RandDrop(3, nullptr);
    // The purse is used up when taken, so it may drop again. If it stayed out, the last of three
    // drops would be the supplement card.
    EXPECT_NE(stones.back().Get(), CardTableAsset::Get()->supplementClass) << "what is used up returns";
}

} // namespace Zorvan::Game

/*
 * Plays runs up to a chosen loot and checks what chests, offers, shops and prices do there, often
 * across a resume. A typical test calls Begin, wins the first fight with ReachLoot, which also
 * lays down the rounds to come, and then goes on by Open and FinishRound. The rounds are set by
 * editing loaded assets. Such edits outlast a reload of the scene, but not Kill: after it,
 * StartGame, SetRounds and Begin must follow in this order.
 */
#include <set>

#include "game/cultivation/CultivateCraftBag.h"
#include "game/cultivation/CultivateItemInventory.h"
#include "game/dungeon/DungeonTest.h"
#include "game/dungeon/arenas/RewardArena.h"
#include "game/dungeon/cards/CardCluster.h"
#include "game/dungeon/cards/CardShop.h"
#include "game/dungeon/cards/CardTable.h"
#include "game/dungeon/cards/DropGraph.h"
#include "game/dungeon/chests/ChestConsume.h"
#include "game/dungeon/gadgets/InteractorModel.h"
#include "game/dungeon/rooms/Room.h"
#include "game/dungeon/rooms/RoomSlotMuzzle.h"
#include "game/items/cards/ShopConsume.h"
#include "game/player/CommonInput.h"
#include "game/shell/GameCameraMovement.h"

namespace Zorvan::Game {

namespace {

class LootTest : public DungeonTest {
protected:
    using ChestList = std::vector<Ptr<ChestChunk>>;

    static Ptr<ChestChunk> Chest(const std::string& name) { return Content<ChestChunk>("chests/" + name + ".json"); }
    static ChestClusterSourceAsset* Cluster(const std::string& name) {
        return Content<ChestClusterSourceAsset>("clusters.json#" + name);
    }

    /// Wins the first fight. Its loot consists of these clusters.
    static void ReachLoot(const std::vector<std::string>& clusters, const std::string& prize = "",
                          bool isExcellent = true) {
        // Begin must have put the hero in the lobby. Rounds, prize and excellence are all settled
        // before EndFight, which returns only once the loot arena waits for the player.
        SetRounds(clusters);
        EnterFirstFight(prize);
        if (isExcellent) Combat().ExcellentAchieved(nullptr);
        EndFight();
    }
    static void SetRounds(const std::vector<std::string>& clusters) {
        auto& order = Content<ChestClusterOrderTableAsset>("loot.json#AfterMinorJunior")->order.clusters;
        order.clear();
        for (const std::string& name : clusters) order.emplace_back(Cluster(name));
    }
    static std::string CurrentCluster() {
        // The clusters are told apart by address: the running one points at the data of its
        // source. One that is not in the common list gives an empty name.
        for (const auto& source : Table().common.chestClusters)
            if (&source->cluster == ChestDirectorLeaf::Get()->clusterPointer->thisData) return source->GetName();
        return "";
    }
    static std::string LootAndList() {
        std::string rounds;
        // The name is noted before the chest is opened, as FinishRound, which runs after each
        // pass, already moves on to the next cluster.
        for (; !Chests().empty(); FinishRound()) {
            rounds += CurrentCluster() + " ";
            Open(FreeChest());
        }
        return rounds;
    }
};

// Each case draws from the same four chests. In a stable cluster a pin takes the place of the
// first chest and the others keep theirs. A count of 1 ends the draw after the first of two pins,
// and an exclusion beats a pin. With three of four excluded, a request for 3 gives just the one
// that is left. Unstable clusters may return their chests in any order, so these are compared as
// permutations.
TEST_F(LootTest, ClustersTakeTheirPinsFirstAndNeverAnExcludedChest) {
    StartGame();
    const Ptr<ChestChunk> a = Chest("feat"), b = Chest("jade"), c = Chest("stone"), d = Chest("shop"),
                          pin = Chest("amulet");
    const struct {
        ChestList pins, excludes;
        bool stable;
        int count;
        ChestList expected;
    } cases[] = {{{}, {}, true, 3, {a, b, c}},
                 {{pin}, {}, true, 3, {pin, b, c}},
                 {{pin, d}, {}, false, 1, {pin}},
                 {{pin}, {pin, a, b}, false, 2, {c, d}},
                 {{}, {a, c, d}, false, 3, {b}}};
    for (const auto& each : cases) {
        ChestList drawn;
        FChestClusterData{{{a}, {b}, {c}, {d}}, each.pins, nullptr, each.stable}.Draw(each.count, each.excludes, drawn);
        EXPECT_TRUE(each.stable ? drawn == each.expected : std::ranges::is_permutation(drawn, each.expected))
            << &each - cases;
    }
}

struct PrizeCase {
    const char* prize;
    bool isExcellent;
    const char* rounds;
};
// GoogleTest finds this by the type of its argument and uses it to describe the case.
void PrintTo(const PrizeCase& each, std::ostream* out) {
    *out << each.prize << (each.isExcellent ? " won" : " missed");
}

class PrizeTest : public LootTest, public testing::WithParamInterface<PrizeCase> {};

// The run is killed after one round, so the prize has to hold for the rest too. Dual wins a second
// Refuge: the first is noted before the kill, and Refuge and Minor follow after it. Missed, it
// leaves Refuge and Minor as set. Princely turns the first round into Major and leaves Minor
// alone.
TEST_P(PrizeTest, ChangesTheRoundsOnlyAfterAnExcellentFightAndAlsoWhenResumed) {
    Begin();
    ReachLoot({"Refuge", "Minor"}, GetParam().prize, GetParam().isExcellent);
    const std::string first = CurrentCluster() + " ";
    Open(FreeChest());
    FinishRound();
    Kill();
    StartGame();
    SetRounds({"Refuge", "Minor"});
    Begin();
    EXPECT_EQ(first + LootAndList(), GetParam().rounds);
}

INSTANTIATE_TEST_SUITE_P(Prizes, PrizeTest,
                         testing::Values(PrizeCase{"Dual", true, "Refuge Refuge Minor "},
                                         PrizeCase{"Dual", false, "Refuge Minor "},
                                         PrizeCase{"Princely", true, "Major Minor "}));

TEST_F(LootTest, AFightWithoutAPrizeInheritsNone) {
    Begin();
    ReachLoot({"Refuge"}, "Dual");
    EXPECT_EQ(LootAndList(), "Refuge Refuge ");
    // Clears the prize of each arena on offer, whichever gate is taken. The reference cast below
    // throws if what follows that arena is not a reward arena.
    for (DungeonArenaLeaf* next : Arena().GetNextArenas()) next->SetRewardAffixSource(nullptr);
    TakeGate();
    EXPECT_EQ(dynamic_cast<RewardArenaLeaf&>(*Arena().GetNextArenas().front()).rewardAffixPointer, nullptr);
}

TEST_F(LootTest, AStoneChestComesOncePerArenaEvenAfterAResume) {
    Begin();
    ReachLoot({"Market", "Supplies"});
    ASSERT_EQ(ListChests(), "Stone Shop Recover");
    // The recover chest is taken and the stone chest left shut, so having stood in a round must be
    // enough to bar it from the next.
    Open(*Chests().back());
    FinishRound();
    const std::string second = ListChests();
    EXPECT_EQ(second.find("Stone"), std::string::npos);
    Driver::Load("dungeon");
    Begin();
    EXPECT_EQ(ListChests(), second);
}

TEST_F(LootTest, TheExtraChestStandsBesideTheRowAndIsUsedUp) {
    Begin();
    ReachLoot({"Minor"}, "Regen");
    ASSERT_EQ(Chests().size(), 4u);
    // The row of three is centred on 0 with 2.2 between its chests, and the extra one stands 1.7
    // beyond the last. Using it redraws the row without ending the round, hence round 0 below.
    const float expected[] = {-2.2f, 0, 2.2f, 3.9f};
    for (std::size_t i = 0; i < 4; ++i) EXPECT_NEAR(Chests()[i]->GetNode().GetPosition().x, expected[i], 1e-4f);

    Chests().back()->GetChest()->Interact(nullptr);
    Driver::Play(1, 30);
    EXPECT_EQ(Chests().size(), 3u);
    EXPECT_EQ(Arena().GetRoom()->GetChestSlotMuzzle()->GetGadgets().size(), 3u) << "the old ones are gone";
    EXPECT_EQ(ChestDirectorLeaf::Get()->GetLootRound(), 0);
}

TEST_F(LootTest, ARedrawNeverBringsTheSameChestsAgain) {
    constexpr int Redraws = 30;
    Begin();
    ReachLoot({"Supplies"}, "Regen");
    // Inserts 30 free redraws ahead of the one that comes with the prize, so the fourth chest is
    // still there after the last pass. The kinds are compared as multisets: the same kinds in
    // another order would count as a repeat.
    dynamic_cast<LootArenaLeaf&>(Arena()).GetRegenConsume()->InsertJob(0, Redraws);
    const auto listKinds = [] {
        std::multiset<EChestCategory> kinds;
        for (const auto& chest : Chests()) kinds.insert(chest->GetCategory());
        return kinds;
    };
    for (int redraw = 0; redraw < Redraws; ++redraw) {
        const auto before = listKinds();
        Chests().back()->GetChest()->Interact(nullptr);
        Driver::Play(1, 30);
        ASSERT_EQ(Chests().size(), 4u);
        EXPECT_NE(listKinds(), before) << "redraw " << redraw;
    }
}

TEST_F(LootTest, AChestOpensForAHeroWhoStandsOnItsSign) {
    Begin();
    const Vec3 sign = Chests().front()->GetNode().GetPosition() + Vec3(0, 1.3f, 0);
    HeroBranch::Get()->GetNode().SetPosition(sign);
    Driver::Play(0.5f, 30);
    Driver::Hold("Interactive");
    Driver::Step(2);
    Driver::Release("Interactive");
    PlayUntil("the offer", IsOffering, 3);
}

TEST_F(LootTest, AnUnusedExtraChestIsGoneInTheNextRound) {
    Begin();
    ReachLoot({"Refuge", "Refuge"}, "Regen");
    ASSERT_EQ(ListChests(), "Recover Jade Feat Regen");
    Open(FreeChest());
    FinishRound();
    EXPECT_EQ(ListChests(), "Recover Jade Feat");
}

TEST_F(LootTest, AnExtraChestThatCannotBePaidStaysShutAndTheOthersStillOpen) {
    Begin();
    ReachLoot({"Refuge"}, "Regen");
    // The inserted job is asked for before the prize's own, at a price the hero cannot pay. The
    // refusal must not count as the one chest a round may open.
    dynamic_cast<LootArenaLeaf&>(Arena()).GetRegenConsume()->InsertJob(1'000'000, 1);
    const std::size_t count = Chests().size();
    Chests().back()->GetChest()->Interact(nullptr);
    Driver::Play(1, 30);
    EXPECT_EQ(Chests().size(), count) << "an opened one would be gone";
    Open(FreeChest());
    FinishRound();
}

TEST_F(LootTest, ARoundWhoseChestsAreAllExcludedCountsAsFinished) {
    Begin();
    // Minor now holds a stone chest and nothing else. The first Minor uses it up, the second is
    // left with no chest and is passed over, and Refuge comes next.
    Cluster("Minor")->cluster.chests = {{Chest("stone")}};
    ReachLoot({"Minor", "Minor", "Refuge"});
    EXPECT_EQ(LootAndList(), "Minor Refuge ");
    EXPECT_FALSE(Gates().empty());
}

TEST_F(LootTest, TheCameraIsBackWithTheHeroAfterEveryKindOfChest) {
    Begin();
    ReachLoot({"Refuge", "Market", "Crown"}, "Regen");
    Purse().AddStone(1000);
    const auto expectCameraBack = [](const char* kind) {
        Driver::Play(1, 30);
        const HeroCameraMovement& camera = *DungeonGameModeBranch::Get()->GetHeroCamera();
        EXPECT_FALSE(camera.IsFreeMode()) << kind;
        EXPECT_EQ(camera.target, &HeroBranch::Get()->GetOwner()->GetNode()) << kind;
        EXPECT_FLOAT_EQ(camera.GetZoom(), camera.GetCameraDefaultZoom()) << kind;
    };
    Chests().back()->GetChest()->Interact(nullptr);
    expectCameraBack("regeneration");
    Settle();
    Open(FreeChest());
    FinishRound();
    expectCameraBack("cards");

    // The second chest of Market is the shop. The purchase makes leaving it end the round, so
    // Settle can then wait for the chests of Crown.
    Open(*Chests()[1]);
    Pick(0);
    Driver::Play(1, 30);
    Canvas().dropItemWindow->CancelRoot();
    Driver::Play(1, 30);
    expectCameraBack("shop");
    Settle();
    Open(*FindChest([](EChestCategory category) { return category == EChestCategory::Premium; }));
    FinishRound();
    expectCameraBack("relics");
}

TEST_F(LootTest, AnOfferIsTheSameAfterAResumeAndNewAfterARerollOrAPick) {
    Begin();
    Purse().AddStone(100);
    ReachLoot({"Refuge", "Refuge"});
    auto openFeats = [] {
        Open(*FindChest([](EChestCategory category) { return category == EChestCategory::Feat; }));
        return ListOffer();
    };
    const std::string first = openFeats();
    Driver::Load("dungeon");
    Begin();
    EXPECT_EQ(openFeats(), first);

    ChestRerollConsumeLeaf& reroll = *CardDirectorLeaf::Get()->GetRerollConsume();
    const auto left = Purse().GetStone() - reroll.GetStonePrice();
    reroll.Pick();
    const std::string second = ListOffer();
    EXPECT_NE(second, first);
    EXPECT_EQ(Purse().GetStone(), left);

    FinishRound();
    // FinishRound took the first card of the offer, whose name is the text up to the first space.
    EXPECT_EQ(HeroInventoryLeaf::Get()->GetCardArchives().back(), second.substr(0, second.find(' ')));
    EXPECT_NE(openFeats(), second);
}

TEST_F(LootTest, TheHealsOnOfferAreTheSameAfterAResumeAlsoOnceSomeWereTaken) {
    Begin();
    ReachLoot({"Refuge", "Refuge", "Refuge", "Refuge"});
    const auto openHeals = [] {
        Open(*FindChest([](EChestCategory category) { return category == EChestCategory::Recover; }));
        std::string heals; // Only some of them have a name by which ListOffer could tell them apart.
        for (const auto& item : CardDirectorLeaf::Get()->GetGeneratedGroup().GetCardItems())
            heals += item->GetObjectClass()->GetNode().name + " ";
        return heals;
    };
    for (int round = 0; round < 4; ++round) {
        const std::string offer = openHeals();
        Driver::Load("dungeon");
        Begin();
        EXPECT_EQ(openHeals(), offer) << round;
        FinishRound();
    }
}

TEST_F(LootTest, ARerollNeverBringsTheSameThreeCardsButLikelyOnesComeAgain) {
    Begin();
    ReachLoot({"Refuge"});
    Open(*FindChest([](EChestCategory category) { return category == EChestCategory::Recover; }));
    CardDirectorLeaf& director = *CardDirectorLeaf::Get();
    CardClusterLeaf& cluster = *director.GetCluster(EChestCategory::Recover);
    const auto find = [](const char* card) {
        return Assets::Load<DropNodeSourceBranch>(Concat("cards/drops/recover.json#", card));
    };
    cluster.RemoveDropNode(find("Tea")->GetAffix<DropNodeLeaf>(&cluster, nullptr)); // four are left
    DropNodeSourceBranch* likely = find("Spring");
    // With four cards left and three on offer, each reroll has to leave one out. The huge weight
    // makes Spring as good as certain in each draw, so only the other two can vary: three pairs,
    // of which the current one is barred. Comparing sets ignores the order of the cards.
    likely->GetAffix<DropNodeLeaf>(&cluster, nullptr)->AddClusterDropNode(&cluster, {likely, 1e6f}, nullptr);
    const auto listOffer = [&] {
        std::set<CommonItemChunk*> offer;
        for (const auto& item : director.GetGeneratedGroup().GetCardItems()) offer.insert(item->GetCommonItemSource());
        return offer;
    };
    for (int reroll = 0; reroll < 20; ++reroll) {
        const std::set<CommonItemChunk*> before = listOffer();
        director.Regenerate(EChestCategory::Recover, nullptr);
        EXPECT_NE(listOffer(), before);
        EXPECT_TRUE(listOffer().contains(likely->GetCardClass()));
    }
}

TEST_F(LootTest, GoodsForHomeAreHadOnceAlsoByWhoEndsTheProgramBeforeTheChestHasClosed) {
    Begin();
    ReachLoot({"Relics", "Refuge"});
    Open(*Chests().front());
    const auto slots = Canvas().dropItemWindow->GetNode().GetAllBelow<DropItemSlot>();
    // Takes the goods without waiting for the next round, as FinishRound would. Kill lets pending
    // writes reach the disk and drops those made while the program ends, so the goods and the
    // finished round must both be saved by the pick itself.
    Pick(static_cast<int>(std::ranges::find_if(slots, &DropItemSlot::CanBePicked) - slots.begin()));
    const auto countGoods = [] {
        const CultivateItemInventoryLeaf& goods = *CultivateItemInventoryLeaf::Get();
        return std::tuple(goods.weaponBagLeaf->itemList.size(), goods.armorBagLeaf->itemList.size(),
                          goods.craftBagLeaf->GetExp(), goods.craftBagLeaf->GetFate());
    };
    const auto taken = countGoods();
    Kill();
    StartGame();
    SetRounds({"Relics", "Refuge"});
    Begin();
    EXPECT_EQ(countGoods(), taken);
    EXPECT_EQ(LootAndList(), "Refuge ");
}

TEST_F(LootTest, ARerollIsSoldOnlyWhileACardIsLeftThatIsNotOnOffer) {
    Begin();
    ReachLoot({"Refuge"});
    Open(*FindChest([](EChestCategory category) { return category == EChestCategory::Recover; }));
    CardDirectorLeaf& director = *CardDirectorLeaf::Get();
    CardClusterLeaf& cluster = *director.GetCluster(EChestCategory::Recover);
    // The cluster goes from five cards to four and then to three. A reroll is still sold at four,
    // but with three all of them are already on offer.
    for (const char* card : {"Tea", "Broth"}) {
        EXPECT_NE(director.GetRerollConsume(), nullptr);
        auto* node = Assets::Load<DropNodeSourceBranch>(Concat("cards/drops/recover.json#", card));
        cluster.RemoveDropNode(node->GetAffix<DropNodeLeaf>(&cluster, nullptr));
    }
    EXPECT_EQ(director.GetRerollConsume(), nullptr);
}

// The first visit ends without a purchase, so the round stays at 0 and the same offer comes back.
// In the second, each slot is bought in turn, and the names in that order must give the offer
// again. Only then does leaving move on to round 1.
TEST_F(LootTest, TheShopEndsTheRoundOnlyAfterAPurchaseAndRecordsWhatWasBought) {
    Begin();
    ReachLoot({"Market"});
    const ChestChunk& shop = *Chests()[1];
    auto leave = [] {
        Canvas().dropItemWindow->CancelRoot();
        Driver::Play(1.5f, 30);
    };
    Open(shop);
    const std::string offer = ListOffer();
    leave();
    ASSERT_EQ(ChestDirectorLeaf::Get()->GetLootRound(), 0);

    Purse().AddStone(1000);
    Open(shop);
    EXPECT_EQ(ListOffer(), offer);
    std::string bought;
    for (int slot = 0; slot < 3; ++slot) {
        Pick(slot);
        Driver::Play(1, 30);
        bought += HeroInventoryLeaf::Get()->GetCardArchives().back() + " ";
    }
    EXPECT_EQ(bought, offer);
    EXPECT_FALSE(CardDirectorLeaf::Get()->GetShop()->GetShopCardGroup().IsSoldOut()) << "it is filled again";
    leave();
    EXPECT_EQ(ChestDirectorLeaf::Get()->GetLootRound(), 1);
}

TEST_F(LootTest, TheShopCannotBeUsedFromAfarByAHeroWhoWalkedAwayWhileItOpened) {
    Begin();
    ReachLoot({"Market"});
    const ChestChunk& shop = *Chests()[1];
    const HeroBranch& hero = *HeroBranch::Get();
    const auto walkTo = [&](float y) {
        hero.GetOwner()->GetNode().SetPosition(shop.GetNode().GetPosition() + Vec3(0, y, 0));
        Driver::Play(0.1f, 30);
    };
    // Both visits use the same shop, which is possible because leaving without a purchase does not
    // end the round. At -4 the hero must have nothing to interact with afterwards; the visit at 0
    // shows that the shop is otherwise found again.
    for (const float y : {-4, 0}) {
        walkTo(0);
        shop.GetChest()->Interact(nullptr);
        walkTo(y);
        PlayUntil("the offer", IsOffering);
        Driver::Play(0.5f, 30);
        Canvas().dropItemWindow->CancelRoot();
        Driver::Play(1.5f, 30);
        EXPECT_EQ(hero.GetInput()->GetInteractor() != nullptr, y == 0);
    }
}

TEST_F(LootTest, TheShopPassesOverEmptyClustersAndChargesNothingForABareShelf) {
    StartGame();
    auto empty = [](EChestCategory category) {
        CardTableAsset::Get()->GetChestClusters(category)->cluster.roots.clear();
    };
    // This leaves only amulets among the expensive cards of the shop, and nothing among the cheap ones.
    for (const auto category : {EChestCategory::Contract, EChestCategory::Elemental, EChestCategory::Stele,
                                EChestCategory::Plant, EChestCategory::Recover})
        empty(category);
    Begin();
    CardDirectorLeaf& director = *CardDirectorLeaf::Get();
    auto shelf = [&](int slot) {
        return Cast<ShopConsumeLeaf>(director.GetGeneratedGroup().Get(slot)->cardItem->GetCard()->GetConsume());
    };
    // Slot 0 holds an expensive card and slot 2 a cheap one, which falls back to the supplement at
    // price 0.
    for (int visit = 0; visit < 6; ++visit) {
        director.Regenerate(EChestCategory::Shop, nullptr);
        EXPECT_EQ(shelf(0)->GetCardItem()->GetCardData()->GetChest(), EChestCategory::Amulet);
        EXPECT_GT(shelf(0)->GetStonePrice(), 0);
        EXPECT_EQ(shelf(2)->GetCardItem()->GetCommonItemSource(), CardTableAsset::Get()->supplementClass);
        EXPECT_EQ(shelf(2)->GetStonePrice(), 0);
    }
}

TEST_F(LootTest, WhoCanPayNothingAndHasAllCardsStillEndsEveryRoundAlsoWhenResumed) {
    Begin();
    ReachLoot({"Relics", "Market", "Refuge"});
    CardTableAsset::Get()->GetChestClusters(EChestCategory::Recover)->cluster.roots.clear();
    // Both currencies are emptied after Begin, so that nothing the resume brings back is left to
    // pay with.
    auto resumeWithNothing = [] {
        Driver::Load("dungeon");
        Begin();
        Purse().SetStone(0);
        CultivateItemInventoryLeaf::Get()->craftBagLeaf->SetWisdom(0);
    };
    auto expectRefusal = [](const ChestChunk& chest) {
        const auto cards = HeroInventoryLeaf::Get()->GetCardArchives();
        Open(chest);
        Pick(0);
        ASSERT_TRUE(CardDirectorLeaf::Get()->GetGeneratedGroup().Get(0)) << "the offer stays as it is";
        EXPECT_EQ(HeroInventoryLeaf::Get()->GetCardArchives(), cards);
    };

    resumeWithNothing();
    ASSERT_NO_FATAL_FAILURE(expectRefusal(*Chests().front()));
    FinishRound();

    resumeWithNothing();
    expectRefusal(*Chests()[1]);
    Canvas().dropItemWindow->CancelRoot();
    Driver::Play(1.5f, 30);
    Open(FreeChest());
    FinishRound();

    resumeWithNothing();
    Open(*Chests().front());
    // Refuge starts with its recover chest, whose cluster was emptied above, so the offer consists
    // of supplements alone.
    for (const auto& card : CardDirectorLeaf::Get()->GetGeneratedGroup().GetCardItems())
        EXPECT_EQ(card->GetCommonItemSource(), CardTableAsset::Get()->supplementClass);
    FinishRound();
    EXPECT_FALSE(Gates().empty());
}

TEST_F(LootTest, OnlyOneChestOfARoundOpens) {
    Begin();
    for (const auto& chest : Chests()) chest->GetChest()->Interact(nullptr);
    EXPECT_TRUE(Chests().front()->GetChest()->modelPtr->openedFlag);
    EXPECT_FALSE(Chests().back()->GetChest()->modelPtr->openedFlag);
}

TEST_F(LootTest, CardClustersDrawNoCardTwiceAndFillUpWithTheSupplement) {
    Begin();
    CardChunk* supplement = CardTableAsset::Get()->supplementClass;
    for (const EChestCategory category : {EChestCategory::Jade, EChestCategory::Shop}) {
        CardClusterLeaf& cluster = *CardDirectorLeaf::Get()->GetCluster(category);
        // Asking for 99 empties the cluster and fills the rest with supplements at the end, so
        // what remains without them is each card once.
        CardClasses all = cluster.RandDrop(99, nullptr);
        ASSERT_EQ(all.size(), 99u);
        EXPECT_EQ(all.back(), supplement);
        std::erase(all, supplement);
        EXPECT_GE(all.size(), 3u);
        EXPECT_EQ(std::set<CardChunk*>(all.begin(), all.end()).size(), all.size());
        EXPECT_TRUE(cluster.RandDrop(0, nullptr).empty());
        all.resize(3);
        // A stable cluster repeats its first three cards on each draw. Any other must differ in at
        // least one of two draws, so a single match by chance does no harm.
        EXPECT_EQ(cluster.RandDrop(3, nullptr) == all && cluster.RandDrop(3, nullptr) == all, cluster.thisData->stable);
    }
}

TEST_F(LootTest, ACardOpensItsChildrenAndLeavesItsClusterAtItsLastRank) {
    Begin();
    CardDirectorLeaf& director = *CardDirectorLeaf::Get();
    auto card = [](const std::string& node) {
        return Assets::Load<DropNodeSourceBranch>("cards/drops/contract.json#" + node)->GetCardClass();
    };
    // A draw of 99 lists whatever the cluster can give now, and the cluster is found by the card's
    // own category.
    auto drops = [&](const std::string& node) {
        CardClusterLeaf& cluster = *director.GetCluster(card(node)->GetCardData()->GetChest());
        return std::ranges::count(cluster.RandDrop(99, nullptr), Ptr<CardChunk>(card(node))) > 0;
    };
    EXPECT_TRUE(drops("BurningSteps"));
    EXPECT_FALSE(drops("Miasma")) << "it belongs to the other career";
    EXPECT_FALSE(drops("ShadeLance"));

    // Picks the card until its last rank takes it out of the cluster. The limit of 10 stops the
    // test if it stays.
    for (int rank = 0; drops("SparkSwarm"); ++rank) {
        ASSERT_LT(rank, 10);
        director.ExecutePickCard(director.FindOrSpawnItem(card("SparkSwarm"), -1, nullptr), nullptr);
    }
    EXPECT_TRUE(drops("ShadeLance"));
}

TEST_F(LootTest, APremiumChestOffersOnlyGoodsOfItsOwnCategory) {
    Begin();
    CardClusterLeaf& cluster = *CardDirectorLeaf::Get()->GetCluster(EChestCategory::Premium);
    // The supplement counts as seen, so a category with nothing to give fails like one that
    // repeats the goods of another.
    std::set<CardChunk*> seen = {CardTableAsset::Get()->supplementClass};
    for (const auto category : {EPremiumCategory::Weapon, EPremiumCategory::Armor, EPremiumCategory::Exp}) {
        cluster.premiumCategory = category;
        EXPECT_TRUE(seen.insert(cluster.RandDrop(1, nullptr).front()).second) << static_cast<int>(category);
    }
}

TEST_F(LootTest, JobsAreSoldInOrderAndAnEndlessOneStays) {
    Begin();
    Purse().AddStone(40);
    auto* consume = Arena().NewLeaf<ChestConsumeLeaf>();
    // An endless job at 25, with a single free one inserted before it. The reduction of 0.5 turns
    // 25 into 12. With 40 stones the picks leave 40, 28, 16 and 4, and 4 is less than 12, so the
    // loop ends after four prices while the endless job is still there.
    consume->defineData = {-1, 25};
    consume->Init();
    consume->InsertJob(0, 1);
    consume->GetStonePriceReduce()->SetInitial(0.5f);
    std::vector<int> prices;
    for (; consume->CanPick(nullptr); consume->Pick()) prices.push_back(consume->GetStonePrice());
    EXPECT_EQ(prices, (std::vector{0, 12, 12, 12}));
    EXPECT_TRUE(consume->HasJob());
}

} // namespace

} // namespace Zorvan::Game

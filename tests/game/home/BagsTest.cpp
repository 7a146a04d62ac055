/*
 * Drives the bag and store screens of the home by clicks and compares what they show with the
 * purse and the bags behind them. Items and fate are first put straight into the player's state;
 * then the tests open a screen, press its buttons and read labels, tiles and amounts. Several call
 * ComeBack and look at the state once more, so a change has to last beyond the screen that made
 * it. Item pointers are fetched again after that call.
 */
#include "HomeTest.h"
#include "engine/render/Font.h"
#include "engine/ui/Slider.h"
#include "game/items/descriptions/ItemWidgetStream.h"
#include "game/items/equipment/CultivateCraftTable.h"
#include "game/screens/home/FateItemSlot.h"
#include "game/screens/home/FateStore.h"
#include "game/screens/home/ShoppingCartPanel.h"
#include "game/screens/wares/WareConfirmDialog.h"
#include "game/screens/wares/WarePropertyView.h"

namespace Zorvan::Game {
namespace {

class BagsTest : public HomeTest {
protected:
    BagsTest() { ReachHome(); }

    // The price label tells that something is too dear by its font alone, so the font asset is
    // what gets compared.
    static bool IsMarkedTooDear() {
        return At("Shelves/Price").Get<AnyLabel>()->GetFont() == Assets::Load<Font>("ui/fonts/too_dear.json");
    }
    // Clicks the first slot whose cargo is of the wanted kind and returns that cargo, so the
    // caller can work out prices from it. Missing goods throw here, which fails the test with a
    // clear message instead of a null access later.
    template<class Cargo> static const Cargo& ClickGoods() {
        for (const FateItemSlot* slot : At("Shelves").GetAllBelow<FateItemSlot>())
            if (const auto* cargo = Cast<Cargo>(slot->GetCargo())) {
                Click(slot->GetNode());
                return *cargo;
            }
        throw std::runtime_error("the store has no such goods");
    }
};

TEST_F(BagsTest, ABagIsCutToItsPlacesAndPaddedToWholeRows) {
    Click("Bag Button");
    BagView& bag = *At("Inventory/Weapons").Get<BagView>();
    bag._fillLine = 2;
    // With at least 2 rows of 8, no bag has fewer than 16 tiles. 17 items need a third row and
    // give 24 tiles, while 24 items fill it exactly. A limit of 0 places means no limit; with 3
    // places just 3 of the 20 items are shown and the padding fills up to 16.
    const struct {
        std::size_t items;
        int places;
        std::size_t filled, tiles;
    } cases[] = {{0, 0, 0, 16}, {7, 0, 7, 16}, {17, 0, 17, 24}, {24, 0, 24, 24}, {20, 3, 3, 16}}; // in 8 columns
    for (const auto& c : cases) {
        bag._space = c.places;
        // One item repeated is enough, since only the count matters here.
        bag.SetItemChunks(BagView::Items(c.items, Bags().weaponBagLeaf->itemList.front()));
        EXPECT_EQ(TilesOf("Weapons").size(), c.filled) << c.items;
        EXPECT_EQ(bag.GetSlots().size(), c.tiles) << c.items;
    }

    const Ptr description = Bags().weaponBagLeaf->itemList.front()->GetCultivateItemDescriptor();
    bag.SetDescriptors({description, description});
    bag.Refresh();
    EXPECT_EQ(TilesOf("Weapons").size(), 2u) << "a bag also shows descriptions without a list of items";
}

// Goes through what must not dissolve, namely materials, the worn weapon and a locked one, and
// then dissolves the spare after unlocking it.
TEST_F(BagsTest, OnlyUnwornUnlockedEquipmentDissolves) {
    CultivateItemChunk* spare = GiveWeapon(Hero(0));
    // Fate lies in the purse as an item, so this gives the materials tab a tile to click.
    Purse().AddFate(3);
    Click("Bag Button");
    Click("Materials Tab");
    Click(TilesOf("Inventory/Materials").front()->GetNode());
    EXPECT_TRUE(IsShown("Details/Found"));
    EXPECT_FALSE(IsShown("Lock Button"));
    EXPECT_FALSE(IsShown("Dissolve"));
    // The rule itself is asked as well, not just whether the button shows.
    EXPECT_FALSE(DissolveConfirmDialog::CanDissolve(Purse().itemList.front()));
    Click("Weapons Tab");
    ClickTile("Weapons", Hero(0).equipInventoryLeaf->weaponItemChunk);
    EXPECT_FALSE(IsShown("Dissolve"));
    ClickTile("Weapons", spare);
    Click("Lock Button");
    EXPECT_FALSE(IsShown("Dissolve"));

    ComeBack();
    // Fetched anew from the end of the list, where the given weapon lies, rather than using the
    // old pointer after the return.
    spare = Bags().weaponBagLeaf->itemList.back();
    EXPECT_TRUE(spare->GetRoot()->GetState()->lockedFlag);
    EXPECT_FALSE(spare->GetRoot()->GetState()->newFlag);
    const std::size_t weapons = Bags().weaponBagLeaf->itemList.size();
    Click("Bag Button");
    ClickTile("Weapons", spare);
    // The lock has lasted, so this second press opens it and brings the Dissolve button back.
    Click("Lock Button");
    Click("Dissolve");
    Click("Dissolve Question/No");
    // Answering No must leave the bag as it was.
    EXPECT_EQ(Bags().weaponBagLeaf->itemList.size(), weapons);
    Click("Dissolve");
    Inspect("dissolve");
    Click("Dissolve Question/Yes");
    Driver::Play(1, 20);
    Inspect("dissolved");
    EXPECT_EQ(Read("Received/Amount"), "100");
    EXPECT_EQ(TilesOf("Weapons").size(), weapons - 1);
    ComeBack();
    EXPECT_EQ(Purse().GetExp(), 100);
    EXPECT_EQ(Bags().weaponBagLeaf->itemList.size(), weapons - 1);
}

TEST_F(BagsTest, TheFilterNarrowsAndSortsTheArmor) {
    // The two kinds alternate, so filtering for one suite leaves 6 of the 12.
    for (std::size_t i = 0; i < 12; ++i) GiveArmor(i % 2, ArmorCategoryAsset::GetBody());
    // Reads the tiles in the order in which they are shown, so it tests the screen and not the
    // list behind it.
    auto potentials = [] {
        std::vector<int> values;
        for (const WareSlot* tile : TilesOf("Armor Bag")) values.push_back(tile->GetSerializer()->potentialPercent.max);
        return values;
    };
    Click("Bag Button");
    Click("Armor Tab");
    EXPECT_EQ(Read("Count"), "12 / 1000");
    Click("Sort");
    Click("First Key/By Potential");
    // If all values were equal, both the falling and the rising check would pass without any
    // sorting.
    ASSERT_NE(potentials().front(), potentials().back());
    EXPECT_TRUE(std::ranges::is_sorted(potentials(), std::greater()));
    Click("First Key/Order");
    EXPECT_TRUE(std::ranges::is_sorted(potentials()));
    EXPECT_TRUE(IsShown("Key 1/Up"));
    Click("Second Key/None");
    EXPECT_FALSE(IsShown("Key 2"));
    Click(*At("Filter/Suites/Content").GetChild(2));
    EXPECT_EQ(potentials().size(), 6u);
    EXPECT_TRUE(IsShown("Suite Icon"));

    const int choices = At("First Key/Content").GetChildCount();
    Escape();
    Click("Sort");
    // Opening the panel again must not add its choices a second time. The first key is also back
    // at Workmanship, though potential was chosen before.
    EXPECT_EQ(At("First Key/Content").GetChildCount(), choices);
    EXPECT_EQ(Read("First Key/Chosen"), "Workmanship");
    Click("Suites/All");
    EXPECT_EQ(potentials().size(), 12u);
}

// Sorting rebuilds the order but keeps the armor in view, so it stays selected with its details
// open. The suite filter then hides it, and selection and details must go together.
TEST_F(BagsTest, TheSelectionOutlastsSortingButNotAFilterThatHidesIt) {
    CultivateItemChunk* armor = GiveArmor(0, ArmorCategoryAsset::GetBody());
    GiveArmor(1, ArmorCategoryAsset::GetBody());
    Click("Bag Button");
    Click("Armor Tab");
    ClickTile("Armor Bag", armor);
    const BagView& bag = *At("Armor Bag").GetBelow<BagView>();
    const WarePropertyView& details = *bag._propertyView;
    Click("Sort");
    Click("First Key/By Potential");
    EXPECT_EQ(bag.GetSelectedItem(), armor);
    // Stops the test here if there is no slot, as the next line reads through it.
    ASSERT_TRUE(details.GetNode().IsActiveInHierarchy() && details.GetSlot());
    EXPECT_TRUE(details.GetSlot()->IsSelected());

    Click(*At("Filter/Suites/Content").GetChild(2));
    EXPECT_EQ(bag.GetSelectedItem(), nullptr);
    EXPECT_FALSE(details.GetNode().IsActiveInHierarchy());
}

// First the purse is too small and the cart refuses; then it holds four and a half prices, so 4
// pieces are the most that can be chosen.
TEST_F(BagsTest, TheCartOffersWhatFatePaysForAndTakesTheTotalOnce) {
    Click("Store Button");
    const auto& goods = ClickGoods<FateItemSourceCargo>();
    const int price = goods.GetFateCost();
    EXPECT_TRUE(IsMarkedTooDear());
    EXPECT_FALSE(CanPress("Cart/Yes"));
    EXPECT_TRUE(IsShown("Too Dear"));
    Inspect("cart-too-dear");
    Click("Cart/No");

    Purse().SetFate(price * 4 + price / 2);
    ClickGoods<FateItemSourceCargo>();
    EXPECT_FALSE(CanPress("Less"));
    auto& bar = *At("Amount Bar").Get<BuyCargoAmountHandleBar>();
    // Halves go to the even neighbour: 2.5 becomes 2 and 3.5 becomes 4.
    for (const auto& [slid, amount] : {std::pair(2.5f, 2), {3.5f, 4}}) {
        At("Amount Bar/Slider").Get<Slider>()->SetValue(slid);
        EXPECT_EQ(bar.GetAmount(), amount);
    }
    EXPECT_FALSE(CanPress("More"));
    // Goes from 4 down to 3, so the purchase costs three prices and leaves one and a half of the
    // four and a half.
    Click("Less");
    EXPECT_EQ(Read("Total"), std::to_string(price * 3));
    const auto* craft = Cast<CultivateCraftChunk>(goods.GetSource());
    // Worked out before buying: one unit in the cart brings a whole batch.
    const std::int64_t expected = Purse().GetAmount(craft) + 3 * goods.GetBatch();
    // The name is kept because the craft is looked up again through the table after the return.
    const std::string name = craft->GetCraftSource()->GetItemName();
    Click("Cart/Yes");
    EXPECT_EQ(Read("Balance"), std::to_string(price + price / 2));
    ComeBack();
    EXPECT_EQ(Purse().GetFate(), price + price / 2);
    EXPECT_EQ(Purse().GetAmount(CultivateCraftTableAsset::Get()->GetClass(name)), expected);
}

TEST_F(BagsTest, APackageIsBoughtOnceWhateverAmountWasChosenBefore) {
    Purse().SetFate(100'000);
    Click("Store Button");
    EXPECT_FALSE(IsMarkedTooDear());
    ClickGoods<FateItemSourceCargo>();
    // Raises the amount for other goods and then leaves the cart. The package opened next must not
    // take that amount over, so its cost is paid a single time.
    Click("More");
    Escape();
    const auto& package = ClickGoods<FatePackageCargo>();
    EXPECT_EQ(At("Contents").GetChildCount(), std::ssize(package.GetItems()));
    Click("Cart/Yes");
    EXPECT_EQ(Purse().GetFate(), 100'000 - package.GetFateCost());
    EXPECT_EQ(At("Bought/Content").GetChildCount(), std::ssize(package.GetItems()));
}

} // namespace
} // namespace Zorvan::Game

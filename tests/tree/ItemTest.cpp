/*
 * Checks how items are made, used, linked and sorted. The first tests write templates as content
 * files, load them and spawn items from them, then look at which source an item belongs to and in
 * what order a wand ends its use. The route test follows an affix source that hands the same affix
 * to the parts of one item, and adds to that affix through its port. The last test combines
 * comparers and filters over three items that differ just in where they stand.
 */
#include "ContentFolder.h"
#include "TreeTest.h"
#include "tree/item/ItemComparer.h"
#include "tree/item/ItemFilter.h"
#include "tree/item/ItemRouteSource.h"
#include "tree/item/Wand.h"
#include "tree/spell/TimeAffector.h"
#include "tree/stat/CommonAccumulateExpress.h"

namespace Zorvan::Game {

namespace {

/// One of the leaves of an item.
class Part : public Routable<SkillLeaf> {
    ZORVAN_CLASS(Part, Routable<SkillLeaf>)
public:
    // The route may be null: such a part belongs to no item and shares nothing.
    explicit Part(ItemRouteLeaf* route = nullptr) { SetRoute(route); }
};

} // namespace

TEST_F(TreeTest, AnItemFromASourceBelongsToTheSource) {
    ContentFolder content;
    content.Write("body.json", R"({"components": [{"type": "ItemAbility"}, {"type": "ActorPoolEntry"},
        {"type": "WandBranch", "wandPointer": {"type": "WandLeaf"}}]})");
    content.Write("stock.json", R"({"components": [{"type": "ItemSourceChunk", "itemClass": "body.json",
        "itemSource": "gift.json"}]})");
    content.Write("gift.json", R"({"components": [{"type": "ItemAbility"}]})");
    auto* body = Assets::Load<ItemAbility>("body.json");
    auto* stock = Assets::Load<ItemSourceChunk>("stock.json");

    ItemAbility* item = ItemSourceChunk::SpawnItem(stock, nullptr, nullptr, nullptr);
    ASSERT_TRUE(item && item->GetWandBranch());
    // The body is the template of the copy, but the item is filed under the stock it was asked
    // from. Reuse further down depends on this.
    EXPECT_EQ(item->GetObjectClass(), stock);
    EXPECT_EQ(item->GetWandBranch()->GetLeaf()->GetOwner(), item);
    // A plain item can be passed in place of a source and then counts as its own.
    EXPECT_EQ(ItemSourceChunk::SpawnItem(body, nullptr, nullptr, nullptr)->GetObjectClass(), body);

    item->Ruin();
    // A spawned item that has been ruined cannot serve as a source, so nothing is made from it.
    EXPECT_EQ(ItemSourceChunk::SpawnItem(item, nullptr, nullptr, nullptr), nullptr);
    // The ruined item waits under the stock. Asking for the body makes another one, and asking for
    // the stock gives the first one back.
    EXPECT_NE(ItemSourceChunk::SpawnItem(body, nullptr, nullptr, nullptr), item);
    EXPECT_EQ(ItemSourceChunk::SpawnItem(stock, nullptr, nullptr, nullptr), item);
}

TEST_F(TreeTest, LettingGoOfAWandEndsWhatItsUseStillHolds) {
    ContentFolder content;
    // Beam calls Finish on End when it finishes. This exposes the order inside Cancel: if the
    // cancel procedure started End first, the ending beam would finish End again and End would be
    // fading.
    content.Write("wand.json", R"({
        "components": [{"type": "ItemAbility"},
            {"type": "WandBranch", "wandPointer": {"type": "WandLeaf"}, "useProcedure": ["#Beam"], "cancelProcedure": ["#End"]}],
        "children": [{"name": "Beam", "components": [{"type": "TimelineAffectorConcreteBranch",
                "finishProcedure": {"delegates": [{"target": "#End", "call": "Finish"}]}}]},
            {"name": "End", "components": [{"type": "TimelineAffectorConcreteBranch"}]}]
    })");
    ItemAbility* item = ItemSourceChunk::SpawnItem(Assets::Load<ItemAbility>("wand.json"), nullptr, nullptr, nullptr);
    WandBranch& wand = *item->GetWandBranch();
    auto* beam = item->GetNode().FindChild("Beam")->Get<AffectorBranch>()->GetLeaf();
    auto* end = item->GetNode().FindChild("End")->Get<AffectorBranch>()->GetLeaf();
    wand.Use();
    EXPECT_TRUE(beam->IsAppearing());
    wand.Cancel();
    EXPECT_TRUE(beam->IsFading());
    EXPECT_TRUE(end->IsAppearing()) << "the cancel procedure plays after the beam has ended";
}

TEST_F(TreeTest, ThePartsOfAnItemShareWhatASourceMakes) {
    ContentFolder content;
    content.Write("Parameter_Power.json", R"({"type": "ItemParameterPropertyAsset"})");
    content.Write("sword.json", R"({
        "components": [{"type": "ItemRouteSourceBranch", "route": [{"name": "Parameter_Power.json", "source": "#Power"}]}],
        "children": [{"name": "Power", "components": [{"type": "CommonAccumulateExpressSourceBranch", "initial": 3}]},
            {"name": "Weight", "components": [{"type": "CommonAccumulateExpressSourceBranch", "initial": 5}]}]
    })");
    auto* source = Assets::Load<ItemRouteSourceBranch>("sword.json");
    // The entry named by the file Parameter_Power.json is asked for as "power".
    auto* power = static_cast<AffixSourceBranch*>(source->GetSource("power"));
    auto* weight = source->GetNode().FindChild("Weight")->Get<AffixSourceBranch>();
    ASSERT_TRUE(power && weight);
    // Weight has a source as well, but the route in the content does not list it, so it has no
    // name to be found by.
    EXPECT_EQ(source->GetSource("weight"), nullptr);

    auto* route = New<ItemRouteLeaf>();
    route->dataPtr = source->GetRouteData();
    auto* affix = power->GetAffix<CommonAccumulateExpressLeaf>(New<Part>(route), nullptr);
    // Another part on the same route gets the affix that was made for the first part.
    EXPECT_EQ(power->GetAffix(New<Part>(route), nullptr), affix);
    // The affix is kept per route, so a part of another item gets its own. A part without a route
    // gets a new affix at each call, as nothing could remember the last one.
    EXPECT_NE(power->GetAffix(New<Part>(New<ItemRouteLeaf>()), nullptr), affix);
    Part* loose = New<Part>();
    EXPECT_NE(power->GetAffix(loose, nullptr), power->GetAffix(loose, nullptr));

    // By its name, or else by the class of its source.
    AffixLeaf* other = weight->GetAffix(New<Part>(route), nullptr);
    EXPECT_EQ(route->Get("power"), affix);
    // The extra parentheses keep the comma between the template arguments from splitting the
    // macro's arguments.
    EXPECT_EQ((route->Get<CommonAccumulateExpressSourceBranch, AttributeLeaf>()), other);
    EXPECT_EQ(route->GetEntities().size(), 4);

    auto* rune = New<FloatAttributeLeaf>(2.0f);
    // The rune is added twice but counts once: 3 + 2 = 5, not 7. The loose part is no attribute
    // and leaves the value alone.
    route->GetPort("power")->AddPortElement(rune, nullptr);
    route->GetPort("power")->AddPortElement(rune, nullptr);
    route->GetPort("power")->AddPortElement(loose, nullptr);
    EXPECT_EQ(affix->GetValue(), 5);
    EXPECT_EQ(route->GetPort("speed"), nullptr);
    EXPECT_EQ(route->GetPort(""), nullptr);
    route->SetSkill(affix);
    EXPECT_EQ(route->GetPort(""), affix);

    // Clearing takes the rune's share off again, 5 - 2 = 3, but keeps the affix itself, so later
    // parts still get the same one.
    route->Clear(nullptr);
    EXPECT_EQ(affix->GetValue(), 3);
    EXPECT_EQ(power->GetAffix(New<Part>(route), nullptr), affix);
    EXPECT_EQ(FItemRouteScriptLibrary::DescribeProperty(route, "damage", "power", nullptr), "<null>");
}

namespace {

/// Orders items by how far their nodes stand along an axis.
class Along : public ItemComparerLeaf {
    ZORVAN_CLASS(Along, ItemComparerLeaf)
public:
    explicit Along(int axis) : axis(axis) {}
    int ExecuteCompare(ItemAbility* x, ItemAbility* y) override {
        // The cast cuts off the fraction, so the factor of 10 lets distances from 0.1 upward
        // count. A difference of 0.05 gives 0 and is a tie.
        return static_cast<int>(10 * (x->GetNode().GetPosition()[axis] - y->GetNode().GetPosition()[axis]));
    }

private:
    int axis;
};

class Right : public ItemFilterLeaf {
    ZORVAN_CLASS(Right, ItemFilterLeaf)
public:
    // Strictly greater, so an item at x = 0 such as `c` does not pass.
    bool CanPass(ItemAbility* item) override { return item->GetNode().GetPosition().x > 0; }
};

} // namespace

TEST_F(TreeTest, ComparersDecideInTurnAndFiltersTogether) {
    auto make = [](Vec3 position) {
        ItemAbility& item = MakeTemplate("item").Add<ItemAbility>();
        item.GetNode().SetPosition(position);
        return &item;
    };
    // `a` and `b` tie along x and differ along y, while `c` differs from `a` along both axes in
    // opposite directions. Each check below relies on this.
    ItemAbility *a = make({1, 1, 0}), *b = make({1, 2, 0}), *c = make({0, 3, 0});
    auto* order = New<CompositeItemComparerLeaf>();
    auto *across = New<Along>(0), *up = New<Along>(1);
    order->AddComparer(across);
    order->AddComparer(up);
    // The first comparer gives 10 * (1 - 0) = 10 and decides alone, though the second would say
    // -20. The result is cut down to its sign, 1.
    EXPECT_EQ(order->Compare(a, c), 1);
    // Along x it is a tie, so the second comparer decides: 10 * (1 - 2) = -10 becomes -1. Its
    // invert flag then turns the same answer into 1.
    EXPECT_EQ(order->Compare(a, b), -1);
    up->invertFlag = true;
    EXPECT_EQ(order->Compare(a, b), 1);
    order->RemoveComparer(up);
    // With the second comparer gone nothing breaks the tie.
    EXPECT_EQ(order->Compare(a, b), 0);

    auto* filter = New<UnionItemFilterLeaf>();
    // Without filters this one lets an item pass.
    EXPECT_TRUE(filter->CanPass(c));
    filter->AddFilter(New<Right>());
    EXPECT_TRUE(filter->CanPass(a));
    EXPECT_FALSE(filter->CanPass(c));
    filter->AddFilter(New<CompositeItemFilterLeaf>());
    // An empty composite filter lets nothing pass. As the union asks for the consent of both its
    // filters, this now stops `a` too.
    EXPECT_FALSE(filter->CanPass(a));
}

} // namespace Zorvan::Game

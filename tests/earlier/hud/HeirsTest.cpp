/*
 * Compares each widget's type name with the registry of types and fails where a type of the same
 * name with "Earlier" in front exists. ExpectOwnClasses does the work for a node tree. One test
 * feeds it the templates among the JSON files, another the canvases of three scenes reached by
 * play. The last test stands apart and selects an empty entry of a slot list.
 */
#include "earlier/Authored.h"
#include "earlier/EarlierGameTest.h"
#include "earlier/screens/battle/TalentBookView.h"
#include "earlier/screens/wares/EarlierBagView.h"
#include "earlier/screens/wares/EarlierWareSlot.h"
#include "engine/ui/Canvas.h"

namespace Zorvan::Game::Earlier {

namespace {

using HeirsTest = EarlierGameTest;

/// A widget that keeps its live class shows nothing in the earlier game. Nor do the tiles that a bag inherits.
void ExpectOwnClasses(const Node& top, const std::string& where) {
    for (Widget* widget : top.GetAllBelow<Widget>()) {
        SCOPED_TRACE(where + ": " + widget->GetNode().GetPath());
        // A BagView would fail as soon as EarlierBagView is registered.
        EXPECT_FALSE(Type::Find(Concat("Earlier", widget->GetType().GetName())));
        if (!widget->Is<EarlierBagView>()) continue;
        const WareSlot* tile = Authored<Ptr<WareSlot>>(*widget, "_slotSource");
        EXPECT_TRUE(!tile || tile->Is<EarlierWareSlot>());
    }
}

TEST_F(HeirsTest, NoWidgetKeepsItsLiveClassWhereTheEarlierGameHasItsOwn) {
    StartGame();
    int templates = 0;
    for (const std::string& file : Assets::List(".json")) {
        if (!file.starts_with("earlier/screens/")) continue;
        const Data data = Data::Parse(Assets::ReadText(file));
        // Files with a "type" or "assets" entry are passed over, so what is left must load as a
        // Node.
        if (!data["type"].IsNone() || !data["assets"].IsNone()) continue;
        const auto* top = Cast<Node>(Assets::LoadBase(file).object);
        ASSERT_TRUE(top) << file;
        ++templates;
        ExpectOwnClasses(*top, file);
    }
    // Without this floor, a filter that matches nothing would let the test pass.
    EXPECT_GT(templates, 50);
}

TEST_F(HeirsTest, NorDoesAnyInTheScenes) {
    const auto check = [](const std::string& scene) {
        const auto canvases = Scenes::FindAll<Canvas>();
        EXPECT_FALSE(canvases.empty()) << scene;
        for (const Canvas* canvas : canvases) ExpectOwnClasses(canvas->GetNode(), scene);
    };
    ReachTitle();
    check("title");
    ReachHome();
    check("home");
    EnterDungeon();
    check("dungeon");
}

TEST_F(HeirsTest, AWidgetThatAListNamesInVainIsReportedAndCrashesNothing) {
    StartGame();
    auto& level = Node::Make("Level").Add<VesselGroupSlot>();
    // The entry exists but points nowhere, so index 0 is in range and the empty pointer is what
    // throws.
    Authored<std::vector<Ptr<VesselSlot>>>(level, "slots").emplace_back();
    EXPECT_THROW(level.Select(0), MissingObject);
}

} // namespace

} // namespace Zorvan::Game::Earlier

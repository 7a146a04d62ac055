#include "earlier/EarlierGameTest.h"

namespace Zorvan::Game::Earlier {

namespace {

using HeirsTest = EarlierGameTest;

/// A widget that keeps its live class shows nothing in the earlier game.
TEST_F(HeirsTest, NoWidgetKeepsItsLiveClassWhereTheEarlierGameHasItsOwn) {
    StartGame();
    int templates = 0;
    for (const std::string& file : Assets::List(".json")) {
        if (!file.starts_with("earlier/screens/")) continue;
        const Data data = Data::Parse(Assets::ReadText(file));
        if (!data["type"].IsNone() || !data["assets"].IsNone()) continue;
        const auto* top = Cast<Node>(Assets::LoadBase(file).object);
        ASSERT_TRUE(top) << file;
        ++templates;
        for (const Widget* widget : top->GetAllBelow<Widget>())
            EXPECT_FALSE(Type::Find(Concat("Earlier", widget->GetType().GetName())))
                << file << ": " << widget->GetNode().GetPath();
    }
    EXPECT_GT(templates, 50);
}

} // namespace

} // namespace Zorvan::Game::Earlier

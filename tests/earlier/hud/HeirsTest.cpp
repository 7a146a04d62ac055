#include "earlier/EarlierGameTest.h"

namespace Zorvan::Game::Earlier {

namespace {

using HeirsTest = EarlierGameTest;

/// A widget that keeps its live class shows nothing in the earlier game.
TEST_F(HeirsTest, NoWidgetKeepsItsLiveClassWhereTheEarlierGameHasItsOwn) {
    StartGame();
    for (const char* canvas : {"earlier/screens/menus/home_canvas.json", "earlier/screens/battle/canvas.json"})
        for (const Widget* widget : Assets::Load<Node>(canvas)->GetAllBelow<Widget>())
            EXPECT_FALSE(Type::Find(Concat("Earlier", widget->GetType().GetName()))) << widget->GetNode().GetPath();
}

} // namespace

} // namespace Zorvan::Game::Earlier

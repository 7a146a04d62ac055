/*
 * Walks a web view through its life using the buttons of its own page: load, show, open, done. An
 * address that is no web page ends with status 0 once Open is tapped, and tapping Done raises the
 * closing event, after which the node is destroyed.
 */
#include "engine/ui/WebView.h"

#include "UiTest.h"
#include "engine/content/Assets.h"
#include "engine/ui/AnyLabel.h"

namespace Zorvan {

TEST_F(UiTest, AWebViewHandsItsPageToTheBrowserAndClosesWhenAsked) {
    Assets::AddFolder(ZORVAN_ASSETS);
    Node& node = Instantiate(*Assets::Load<Node>("ui/web_view.json"), nullptr);
    auto& view = *node.Get<WebView>();
    std::string heard;
    view.onPageFinished.Add(
        [&](int status, const std::string& address) { heard += std::to_string(status) + " " + address + "; "; });
    view.onShouldClose.Add([&] { heard += "closing"; });
    view.Load("ftp://example.org/terms");
    view.SetToolbar(WebView::Toolbar{.isAtBottom = true, .title = "Terms", .doneText = "Back"});
    view.SetFrame({0, 0, 400, 600});
    view.Show();
    Step();

    LogCapture log;
    Tap(node.FindChild("Page/Open")->Get<UiRect>()->GetScreenRect().GetCenter());
    EXPECT_EQ(heard, "0 ftp://example.org/terms; ") << "only web pages are opened";
    const Rect done = node.FindChild("Page/Bar/Done")->Get<UiRect>()->GetScreenRect();
    // The frame is 400 wide and the bar was asked for at the bottom, so the button has to lie in
    // the lower left part of the screen.
    EXPECT_LT(done.GetRight(), 400);
    EXPECT_LT(done.GetTop(), 100);
    Tap(done.GetCenter());
    EXPECT_EQ(heard, "0 ftp://example.org/terms; closing");
    // The pointer is taken while the node still stands and reads as false once it is destroyed,
    // which the next step must have done.
    const Ptr<Node> gone = &node;
    Step();
    EXPECT_FALSE(gone);
    Scenes::Clear();
    Assets::Clear();
}

} // namespace Zorvan

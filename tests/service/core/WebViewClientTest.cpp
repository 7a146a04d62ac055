/*
 * Drives the web view client through the panel it shows on screen, by tapping its buttons and
 * reading its labels and sizes. Show creates a CustomWebView as holder and a WebView panel; page
 * loads, messages and the player's closing come back through the client's callbacks. Close removes
 * the panel but keeps the holder for the next Show, whereas the player's Done leads to a new one.
 * Destroyed nodes and new layouts take effect with Step, so the tests step before they look.
 */
#include <gmock/gmock.h>

#include "NoBrowser.h"
#include "engine/content/Assets.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/UiTest.h"
#include "service/core/CustomWebView.h"
#include "service/core/WebViewClient.h"

namespace Quorlimend::Services::Core {
namespace {

using Zorvan::Node;
using Zorvan::Scenes;
using Zorvan::UiRect;
using Zorvan::WebView;

class WebViewClientTest : public Zorvan::UiTest {
protected:
    WebViewClientTest() { Zorvan::Assets::AddFolder(ZORVAN_ASSETS); }
    // The scene goes before the assets, and the client, being a member, is destroyed only after
    // both.
    ~WebViewClientTest() override {
        Scenes::Clear();
        Zorvan::Assets::Clear();
    }

    // A panel must be open and hold the path, as both are dereferenced unchecked.
    static Node& FindInPanel(std::string_view path) { return *Scenes::Find<WebView>()->GetNode().FindChild(path); }
    static void Click(std::string_view path) {
        // Lets the layout settle first, or the tap could land where the button is not yet.
        Step();
        Tap(FindInPanel(path).Get<UiRect>()->GetScreenRect().GetCenter());
    }

    // Optional, so that a test can destroy the client while its panel is still open.
    std::optional<WebViewClient> client{std::in_place, false};
};

TEST_F(WebViewClientTest, ASecondShowReusesTheViewAndEachNoticeComesOnce) {
    const Zorvan::NoBrowser noBrowser;
    std::string heard;
    client->OnPageLoadFinish = [&](auto&, int status, const std::string& url) {
        heard += Zorvan::Concat(status, " ", url, "; ");
    };
    client->OnJSMessageReceived = [&](auto&, const JSMessage& message) {
        heard += message.Scheme + " " + message.Path + " " + message.Args.at("to") + "; ";
    };
    client->OnWebviewShouldClose = [&](auto&) { heard += "closed"; };
    client->SetBackgroundOptimizationEnable(true).Show("https://example.org/terms", true);
    client->Show("", false);
    // The pointer turns null when its node is destroyed, which later tells a new holder from the
    // old one.
    const Zorvan::Ptr<Node> holder = &Scenes::Find<CustomWebView>()->GetNode();
    EXPECT_TRUE(Scenes::FindByName("Cover"));

    Click("Page/Open");
    // The scheme is "game" and the path "go"; "a" has no value and must not disturb the arguments,
    // and %20 is decoded to a blank.
    Scenes::Find<WebView>()->onMessage("game://go?a&to=the%20inn");
    Click("Page/Bar/Done");
    EXPECT_EQ(heard, "200 https://example.org/terms; game go the inn; closed");

    client->Show("https://example.org/privacy", false);
    Step();
    EXPECT_FALSE(holder);
    EXPECT_EQ(FindInPanel("Page/Address").Get<Zorvan::AnyLabel>()->GetText(), "https://example.org/privacy");
    EXPECT_TRUE(Scenes::FindByName("Cover")) << "the background went with the old holder and is made anew";
}

TEST_F(WebViewClientTest, CloseLeavesTheHolderForTheNextShow) {
    client->OnWebviewShouldClose = [](auto&) { ADD_FAILURE() << "only the player's wish is reported"; };
    client->Show("https://example.org", false);
    const Zorvan::Ptr<Node> holder = &Scenes::Find<CustomWebView>()->GetNode();
    client->Close();
    EXPECT_FALSE(Scenes::Find<WebView>());
    const Zorvan::LogCapture log;
    // With no view left, a second Close only logs a warning and Load does nothing harmful.
    client->Close();
    client->Load("https://example.org");
    EXPECT_THAT(log.GetText(), testing::HasSubstr("不要重复调用"));

    client->Show("https://example.org", false);
    Step();
    EXPECT_EQ(&Scenes::Find<CustomWebView>()->GetNode(), holder.Get());
    // The callback above would report a failure if the panel still called it after this.
    client.reset();
    Click("Page/Bar/Done");
    Step();
    EXPECT_FALSE(Scenes::Find<WebView>()) << "a panel that outlives its client still closes";
}

TEST_F(WebViewClientTest, AFrameCountsOnlyWhileThePageDoesNotFillTheScreen) {
    const auto showAndMeasure = [&] {
        client->Show("", false);
        Step();
        return std::round(FindInPanel("Page").Get<UiRect>()->GetScreenRect().width);
    };
    // A page fills the screen by default, so this frame is ignored and the width stays 800.
    client->SetFrame({0, 0, 100, 100});
    EXPECT_EQ(client->GetFrame().width, 800);
    EXPECT_EQ(showAndMeasure(), 800);
    client->IsFullScreen = false;
    client->SetFrame({0, 0, 400, 300});
    EXPECT_EQ(showAndMeasure(), 400);
    // The reference rectangle goes before the frame, so the width is 200 and no longer 400. Full
    // screen then overrides both.
    client->ReferenceRectTransform = &MakeImage("Place", *canvas, {0, 0}, {200, 100}).GetUiRect();
    EXPECT_EQ(showAndMeasure(), 200);
    client->IsFullScreen = true;
    EXPECT_EQ(showAndMeasure(), 800);
}

} // namespace
} // namespace Quorlimend::Services::Core

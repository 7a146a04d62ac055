/*
 * Runs the link label and the screen adapters inside an opened engine and checks what a user would
 * see or click. Templates are written as JSON text, loaded as assets and instantiated. The tests
 * then change the window size or the orientation and step the driver, since adapters react during
 * a step and not at the moment of the change. Managers reached through Instance, the asset folders
 * and the orientation are shared state, so the order of making a manager, making a node and
 * resizing matters.
 */
#include <gtest/gtest.h>

#include "LogCapture.h"
#include "TemporaryFolder.h"
#include "engine/animation/HashName.h"
#include "engine/content/Assets.h"
#include "engine/host/Driver.h"
#include "engine/render/Window.h"
#include "engine/scene/Scenes.h"
#include "engine/storage/Files.h"
#include "service/ui/adapt/Adapters.h"
#include "service/ui/adapt/LoadingManager.h"
#include "service/ui/adapt/ScreenAdaptComponent.h"
#include "service/ui/links/QuorlimendHyperlinkText.h"

namespace Quorlimend::ScreenAdapt {
namespace {

using namespace Zorvan;

class LinksAndAdaptersTest : public testing::Test {
protected:
    LinksAndAdaptersTest() {
        Assets::AddFolder(ZORVAN_ASSETS);
        Driver::Open();
    }
    // The orientation is static state that closing the driver is not relied on to reset, so it is
    // handed back here. Otherwise a forced orientation would reach the next test.
    ~LinksAndAdaptersTest() override {
        Driver::Close();
        Screen::SetOrientation(std::nullopt);
    }

    static UI::QuorlimendHyperlinkText& MakeLinkLabel() {
        Node& node = Node::Make("Links", &Instantiate(*Assets::Load<Node>("ui/canvas.json")));
        UiRect::Of(node).SetSize({900, 300});
        return node.Add<UI::QuorlimendHyperlinkText>();
    }
    /// Makes a node from the text of a template.
    static Node& MakeFrom(const std::string& json) {
        // The folder and the counter outlive a single test, so the folder is registered with the
        // first call and stays valid for later ones. Each call takes the next number,
        // adapted0.json and then adapted1.json, so no template overwrites an earlier one.
        static const TemporaryFolder folder;
        static int count = 0;
        if (count == 0) Assets::AddFolder(folder.GetPath());
        const std::string name = Concat("adapted", count++, ".json");
        Files::Write(folder / name, json);
        return Instantiate(*Ptr(Assets::Load<Node>(name)));
    }
    static void Resize(int width, int height) {
        Window::SetSize({width, height});
        Driver::Step(2);
    }
};

// A drawn letter has four corners in the mesh, and spaces, line breaks and known tags have none,
// so an index divided by four counts visible letters. In the third case a, b and c are letters 0
// to 2, which puts d and e at 3-5 and f at 5-6. Quotes stay part of the address, and a space
// around the equals sign or an extra word in the tag means no link.
TEST_F(LinksAndAdaptersTest, ALinkCoversTheLettersThatAreDrawnForIt) {
    const struct {
        const char *text, *links;
    } cases[] = {
        {"no link", ""},
        {"<a href=x>y</a>", "x 0-1 "},
        {"a <b>b c</b> <a href=\"q\">d e</a> <a href=r><b>f</b></a>", "\"q\" 3-5 r 5-6 "},
        {"同意\r\n<a href=x>《协议》</a>", "x 2-6 "},
        {"<i z> <a href=x>y</a>", "x 4-5 "}, // a tag that the label does not know is drawn
        {"<a href = x>y</a><a href=x z>y</a>", ""},
    };
    UI::QuorlimendHyperlinkText& label = MakeLinkLabel();
    for (const auto& [text, links] : cases) {
        label.SetText(text);
        const int corners = static_cast<int>(label.GetMesh().vertices.size());
        std::string found;
        for (const UI::HyperlinkInfo& link : label.GetHrefInfos()) {
            found += Concat(link.linkUrl, " ", link.startIndex / 4, "-", link.endIndex / 4, " ");
            // There is one click area for each letter of the link, not one for the whole link.
            EXPECT_EQ(std::ssize(link.clickAreas) * 4, link.endIndex - link.startIndex) << text;
        }
        EXPECT_EQ(found, links) << text;
        // Each case with a link ends in that link, so its end must meet the end of the mesh.
        EXPECT_TRUE(found.empty() || label.GetHrefInfos().back().endIndex == corners) << text;
    }

    // The half transparent alpha is left out of the tag, which has just the six digits for red,
    // green and blue.
    label.SetHyperLinkColorHtml({1, 0, 0, 0.5f});
    label.SetText("<a href=x>y</a>.");
    EXPECT_EQ(label.GetShownText(), "<color=#FF0000>y</color>.");
}

// Letters 1 to 3 belong to the first link and letter 5 to the second. The comma after each click
// separates the letters, so two commas in a row stand for a click that no link heard.
TEST_F(LinksAndAdaptersTest, AClickReachesOnlyTheLinkUnderIt) {
    UI::QuorlimendHyperlinkText& label = MakeLinkLabel();
    std::string heard;
    label.onHrefClick.AddListener([&](const UI::HyperlinkInfo& link) { heard += link.linkUrl; });
    label.SetText("M <a href=1>M M M</a> M <a href=2>M</a>");
    Driver::Step();
    for (std::size_t letter = 0; letter < 6; ++letter) {
        const auto& corners = label.GetMesh().vertices;
        // Corners 0 and 2 lie opposite each other, so their mean is the centre of the letter.
        const Vec2 middle = (corners[letter * 4].position + corners[letter * 4 + 2].position) / 2.0f;
        const Vec2 point(label.GetNode().ToWorldPoint(Vec3(middle, 0)));
        Pointer::Press(point);
        Pointer::Release(point);
        heard += ",";
    }
    EXPECT_EQ(heard, ",1,1,1,,2,");
}

TEST_F(LinksAndAdaptersTest, AdaptersFollowTheShapeOfTheScreenBeyondTheFirstScene) {
    const std::string canvas = R"({"from": "ui/canvas.json",
        "Quorlimend::ScreenAdapt::CanvasAdapt": {
            "LandscapeConfig": {}, "PortraitConfig": {"referenceResolution": [540, 270], "matchWidthOrHeight": 0.5}},
        "children": {"Box": {"UiRect": {}, "Quorlimend::RealName::ScreenAdapt::RectTransformAdapt": {
            "PortraitConfig": {"sizeDelta": [30, 40], "isActive": false}}}}})";
    const Node& early = MakeFrom(canvas);
    AdaptManager::MakeAll();
    Resize(1080, 1080);
    EXPECT_FLOAT_EQ(early.GetLocalScale().x, 1080 / 1280.0f) << "it was made before any manager";

    // The empty loader lets a scene change happen without content. What follows shows that the
    // managers made before it still serve nodes made after it.
    Scenes::SetLoader([](Scene&) {});
    Scenes::LoadNow("another");
    const Node& root = MakeFrom(canvas);
    const UiRect& box = *root.FindChild("Box")->Get<UiRect>();
    Driver::Step();
    // A square screen takes the portrait settings: 1080 / 540 is 2 and 1080 / 270 is 4. Halfway is
    // meant in powers of two, so the result is the root of 8 and not 3.
    EXPECT_NEAR(root.GetLocalScale().x, 2.828f, 0.001f) << "halfway between 2 by the width and 4 by the height";
    EXPECT_EQ(box.GetSize(), Vec2(30, 40));
    EXPECT_TRUE(box.GetNode().IsActive());

    // With this manager off the canvas still follows the resize while the box keeps its portrait
    // size. Once it is on again, one step brings the box to the size of a default landscape
    // config.
    RealName::ScreenAdapt::AdaptManager::Instance->SetEnabled(false);
    box.Get<RectTransformAdapt>()->LandscapeConfig.emplace();
    Resize(2560, 1080);
    EXPECT_FLOAT_EQ(root.GetLocalScale().x, 1.5f);
    EXPECT_EQ(box.GetSize(), Vec2(30, 40)) << "the identity screens have a manager of their own";
    RealName::ScreenAdapt::AdaptManager::Instance->SetEnabled(true);
    Driver::Step();
    EXPECT_EQ(box.GetSize(), Vec2(100, 100));
}

// Registering calls OnChange and the current shape at once, which gives "cLcL", and a listener
// registered twice counts once. On a resize the changes of both listeners come first and then
// their shapes, "ccPP". After the removal only the second one answers.
TEST_F(LinksAndAdaptersTest, AllAdaptersChangeBeforeAnyHearsOfTheNewShape) {
    struct Listener : IAdaptBase {
        std::string& heard;
        explicit Listener(std::string& heard) : heard(heard) {}
        void OnChange() override { heard += "c"; }
        void OnLandscape() override { heard += "L"; }
        void OnPortrait() override { heard += "P"; }
    };
    std::string heard;
    Listener first(heard), second(heard);
    AdaptManager::MakeAll();
    for (Listener* listener : {&first, &second, &first}) AdaptManager::Instance->Register(*listener);
    Resize(700, 1000);
    AdaptManager::Instance->Remove(first);
    Resize(1000, 700);
    EXPECT_EQ(heard, "cLcL"
                     "ccPP"
                     "cL");
}

TEST_F(LinksAndAdaptersTest, AdaptersSetParametersRaiseEventsAndHoldPlaces) {
    const LogCapture log;
    AdaptManager::MakeAll();
    Node& node = MakeFrom(R"({"Label": {},
        "Animator": {"controller": {"type": "StateController", "parameters": {"Pace": 0, "Up": false},
                                    "states": [{"name": "Rest"}]}},
        "Quorlimend::ScreenAdapt::AnimatorAdapt": {
            "LandscapeConfig": {"animParams": ["Float|Pace|0.5", "Vector|Pace|2", "bool|Up|TRUE"]}},
        "Quorlimend::ScreenAdapt::CallbackAdapt": {
            "LandscapeConfig": {"param": "wide", "changeCallback": [{"target": "#", "call": "SetText"}]}},
        "Quorlimend::ScreenAdapt::TransformAdapt": {"LandscapeConfig": {"updateApply": true, "localScale": [2, 2, 1]}}})");
    // The type name is matched without regard to case and the unknown one is reported in lower
    // case. That entry is skipped and the one after it still takes effect.
    EXPECT_EQ(log.GetErrors(), "不支持的类型：vector\n");
    EXPECT_EQ(node.Get<Animator>()->GetFloat(HashName("Pace")), 0.5f);
    EXPECT_EQ(node.Get<Animator>()->GetFloat(HashName("Up")), 1);
    EXPECT_EQ(node.Get<AnyLabel>()->GetText(), "wide");
    // With updateApply the config is applied again in a later step, so a scale set from elsewhere
    // does not last.
    node.SetLocalScale(Vec3(5));
    Driver::Step();
    EXPECT_EQ(node.GetLocalScale().x, 2);
}

TEST_F(LinksAndAdaptersTest, AtTheStartOnlyLeftIsLandscapeAndLaterOnlyUprightIsPortrait) {
    using enum ScreenOrientation;
    Screen::SetOrientation(LandscapeRight);
    const Node& node = MakeFrom(R"({"ScreenAdaptComponent": {"scaleOfLandScape": [2, 2], "scaleOfPortrait": [3, 3]}})");
    // The first round sets the orientation the node was made with, so nothing changes and the
    // portrait scale 3 from the start stays. When the same orientation comes back last, it is a
    // change and gives the landscape scale 2.
    for (const auto& [orientation, scale] :
         {std::pair{LandscapeRight, 3}, {PortraitUpsideDown, 2}, {Portrait, 3}, {LandscapeRight, 2}}) {
        Screen::SetOrientation(orientation);
        Driver::Step();
        EXPECT_EQ(node.GetLocalScale().x, scale);
    }
}

TEST_F(LinksAndAdaptersTest, TheSpinnerIsReusedUntilItIsClosed) {
    Node& spinner = LoadingManager::GetInstance()->Hide().GetNode();
    EXPECT_EQ(&LoadingManager::GetInstance()->Show(nullptr).GetNode(), &spinner);
    EXPECT_TRUE(spinner.IsActive());
    LoadingManager::GetInstance()->Close();
    // After Close the old spinner serves just as an address to compare with, and GetInstance has
    // to make a new one.
    EXPECT_NE(&LoadingManager::GetInstance()->GetNode(), &spinner);
}

} // namespace
} // namespace Quorlimend::ScreenAdapt

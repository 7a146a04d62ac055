/*
 * Builds widgets out of nodes and engine components and checks what then shows: texts, colours,
 * active nodes and raised events. Author fills a component's fields from JSON in which other nodes
 * go by name, so buttons, pages and arrows are made before the widget that refers to them. Some
 * widgets do their first work in a frame, so their tests call Step before looking; others answer
 * at once. Listeners count the events, which shows where a change must stay silent.
 */
#include "Authoring.h"
#include "LogCapture.h"
#include "SceneTest.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/RichLabel.h"
#include "engine/ui/Scrollbar.h"
#include "engine/ui/Toggle.h"
#include "framework/basics/TransformExtention.h"
#include "framework/widgets/CultureTextWidget.h"
#include "framework/widgets/FloatingView.h"
#include "framework/widgets/Joystick.h"
#include "framework/widgets/ScrollCircle.h"
#include "framework/widgets/ScrollSideArrow.h"
#include "framework/widgets/SelectableWidgetStyle.h"
#include "framework/widgets/TabView.h"
#include "framework/widgets/ToggleTransition.h"
#include "framework/widgets/Typewriter.h"
#include "framework/widgets/WidgetExtention.h"
#include "framework/widgets/Window.h"

namespace Zorvan::Runtime {

TEST_F(SceneTest, ACloseButtonClosesItsWindowInTheWindowsOwnWay) {
    struct Shop : Window {
        ZORVAN_CLASS(Shop, Window)
    public:
        int closings = 0, disables = 0;
        // Overrides the virtual Close, so the count proves that the button's click comes through
        // here and not straight to Window.
        void Close() override {
            ++closings;
            Window::Close();
        }
        void OnDisable() override { ++disables; }
    };
    Node& node = Node::Make("shop");
    Node::Make("x", &node).Add<Button>();
    Shop& shop = Author<Shop>(node, R"({"closeButton": "x"})");
    shop.Construct();
    shop.Open();
    shop.GetCloseButton()->Click();
    EXPECT_FALSE(node.IsActive());
    // The window is closed already: the call counts, but the node does not turn off again, so
    // OnDisable ran once.
    shop.Close();
    EXPECT_EQ(shop.closings, 2);
    EXPECT_EQ(shop.disables, 1);
}

TEST(WidgetExtention, Directions) {
    using namespace WidgetExtention;
    using enum Widget::Direction;
    EXPECT_EQ(Opposite(left), right);
    EXPECT_EQ(Opposite(up), down);
    // A value outside the four directions comes back unchanged.
    EXPECT_EQ(Opposite(static_cast<Direction>(7)), static_cast<Direction>(7));
    EXPECT_EQ(Rotate(left, right), up);
    EXPECT_EQ(InverseRotate(right, down), right);
    EXPECT_EQ(InverseRotate(down, right), right);
    EXPECT_EQ(CellSign(up) + CellSign(right), 2);
    EXPECT_EQ(AxisSign(down) + AxisSign(left), -2);
    // The rotation carries the x axis to the direction, so right is no turn and up a quarter turn.
    for (const auto& [direction, x, y] : {std::tuple(up, 0, 1), {right, 1, 0}, {down, 0, -1}, {left, -1, 0}})
        EXPECT_LT(Length(Rotation(direction) * Vec3(1, 0, 0) - Vec3(x, y, 0)), 1e-5f);
}

TEST_F(SceneTest, ATextWidgetLeavesWhatSomebodyHasWritten) {
    // The label starts with words of its own, so a check can tell whether the widget has written
    // over them.
    auto make = [](bool isRich) -> CultureTextWidget& {
        Node& node = Node::Make("text");
        if (isRich)
            node.Add<RichLabel>().SetText("authored");
        else
            node.Add<Label>().SetText("authored");
        return Author<CultureTextWidget>(node, R"({"text": {"zh": "{0} 剑"}})");
    };
    auto shown = [](CultureTextWidget& widget) { return widget.Get<AnyLabel>()->GetText(); };

    CultureTextWidget &plain = make(false), &filled = make(false), &rich = make(true), &given = make(true);
    filled.Fill(3);
    given.SetText("x"); // rich labels do not take it, but it counts as written
    // In the first frame a widget writes its own text, unless it was filled or set before.
    Step();
    EXPECT_EQ(shown(plain), "{0} 剑");
    EXPECT_EQ(shown(filled), "3 剑");
    EXPECT_EQ(shown(rich), "{0} 剑");
    EXPECT_EQ(shown(given), "authored");
    plain.SetValue(5);
    EXPECT_EQ(shown(plain), "5 剑");
    given.Fill(4);
    EXPECT_EQ(shown(given), "4 剑");
    const Color before = rich.GetColor();
    rich.SetColor({1, 0, 0, 1});
    rich.Reset();
    EXPECT_EQ(rich.GetColor(), before);
    rich.Clear();
    EXPECT_EQ(shown(rich), "");
    EXPECT_EQ(Node::Make("bare").Add<CultureTextWidget>().GetColor(), Color());
}

TEST_F(SceneTest, RectanglesGrowAroundTheirPivot) {
    for (const Vec2 pivot : {Vec2(0.5f), Vec2(0)}) {
        UiRect& rect = UiRect::Of(Node::Make("panel"));
        rect.SetPivot(pivot);
        rect.SetSizeDelta({10, 10});
        const Vec2 low = rect.GetOffsetMin(), high = rect.GetOffsetMax();
        TransformExtention::SetSize(rect.GetNode(), 30, 10);
        // The 20 added units are shared out by the pivot: at 0.5 ten go to each side, at 0 the low
        // edge stays and the high one moves by 20.
        EXPECT_EQ(rect.GetOffsetMin(), low - Vec2(20, 0) * pivot);
        EXPECT_EQ(rect.GetOffsetMax(), high + Vec2(20, 0) * (Vec2(1) - pivot));
    }
    TransformExtention::SetSize(Node::Make("no panel"), 30, 10);
}

TEST_F(SceneTest, AJoystickTellsTheDirectionOfItsKnob) {
    Node& node = Node::Make("stick");
    UiRect::Of(node).SetSizeDelta({200, 200});
    UiRect::Of(node).SetPivot(Vec2(0)); // it stands in a corner of the screen
    Node& knob = Node::Make("knob", &node);
    auto& circle = node.Add<ScrollCircle>();
    circle.content = &UiRect::Of(knob);
    circle.movement = ScrollMovement::Unrestricted;
    auto& joystick = Author<Joystick>(node, R"({"stick": "knob", "stickMoveRadius": 0})");
    Vec3 told(0);
    joystick.onDrag.AddListener([&](Vec3 direction) { told = direction; });
    Step();
    EXPECT_EQ(circle.scrollRadius, 100); // half its width, since none was authored
    circle.scrollRadius = 25;

    PointerEvent finger;
    circle.OnDragBegin(finger);
    finger.position = {30, 40};
    // The circle moves the knob before the joystick is asked for its direction. The finger is 50
    // units out, so a radius of 25 stops the knob at half of (30, 40).
    circle.OnDrag(finger);
    joystick.OnDrag(finger);
    EXPECT_LT(Length(UiRect::Of(knob).GetAnchoredPosition() - Vec2(15, 20)), 1e-3f);
    EXPECT_LT(Length(told - Vec3(0.6f, 0.8f, 0)), 1e-4f);
}

TEST_F(SceneTest, AMissingPartIsReportedByItsName) {
    LogCapture log;
    // The report is made while the component is added, before a frame is stepped.
    Node::Make("stick").Add<Joystick>();
    EXPECT_NE(log.GetErrors().find("ScrollCircle"), std::string::npos) << log.GetErrors();
    Node::Make("x").Add<FloatingViewCloseButton>();
    EXPECT_NE(log.GetErrors().find("Button"), std::string::npos) << log.GetErrors();
}

TEST_F(SceneTest, ArrowsShowWhereAListGoesOn) {
    Node& node = Node::Make("list");
    Node& begin = Node::Make("begin", &node);
    Node& end = Node::Make("end", &node);
    auto& bar = node.Add<Scrollbar>();
    bar.SetDirection(Direction::BottomToTop);
    auto& arrows = Author<ScrollSideArrow>(node, R"({"beginArrow": "begin", "endArrow": "end"})");
    struct Case {
        float value, size;
        bool begin, end;
    };
    EXPECT_EQ(bar.GetValue(), 1); // a list begins at its top
    // The value runs from 1 at the top down to 0, so begin hides at 1 and end at 0. A handle of
    // size 1 means that the whole list is in view, and both hide.
    for (const Case& c :
         {Case{1, 0.5f, false, true}, {0.5f, 0.5f, true, true}, {0, 0.5f, true, false}, {1, 1, false, false}}) {
        bar.SetValue(c.value);
        bar.SetHandleSize(c.size);
        arrows.Refresh();
        EXPECT_EQ(begin.IsActive(), c.begin) << c.value;
        EXPECT_EQ(end.IsActive(), c.end) << c.value;
    }
}

TEST_F(SceneTest, TabsShowOnePageAtATime) {
    Node& node = Node::Make("window");
    Node& tab = Node::Make("tab", &node);
    Node& content = Node::Make("content", &node);
    for (const char* name : {"a", "b", "c"}) {
        Node& button = Node::Make(name, &tab);
        button.Add<Button>();
        // c goes without a style, which a tab may do, so it cannot show up with a plus sign below.
        if (name[0] != 'c') button.Add<SelectableWidgetStyle>();
        Node::Make(name, &content);
    }
    auto& view = Author<TabView>(node, R"({"tab": "tab", "content": "content"})");
    int changes = 0;
    view.onTabChanged.AddListener([&] { ++changes; });
    // Names the visible pages, then with a plus the buttons that are selected.
    auto shown = [&] {
        std::string names;
        for (Node* page : content.GetChildren())
            if (page->IsActive()) names += page->name;
        for (const auto& button : view.GetButtons())
            if (auto* style = button->Get<SelectableWidgetStyle>(); style && style->IsSelected())
                names += "+" + button->GetNode().name;
        return names;
    };
    EXPECT_EQ(shown(), "abc");
    // A second Init must not hook up the buttons again, or the click below would count twice.
    view.Init(); // once is enough
    view.GetButtons()[1]->Click();
    EXPECT_EQ(shown(), "b+b");
    EXPECT_EQ(changes, 1);
    view.ActiveWithoutEvent(2);
    EXPECT_EQ(shown(), "c");
    // An index past the tabs hides the pages and selects none.
    view.ActiveWithoutEvent(7);
    EXPECT_EQ(shown(), "");
    EXPECT_EQ(changes, 1);
}

TEST_F(SceneTest, ASelectionHighlightsItsText) {
    Node& node = Node::Make("tab");
    auto& label = node.Add<Label>();
    label.color = {0, 0, 1, 1};
    node.SetActive(false); // windows choose their first tab before they appear
    auto& style = Author<SelectableWidgetStyle>(node, R"({"textWidget": "tab", "textHighlight": "#ff0000"})");
    // Chosen while the node is off; the colour has to be there once it is shown.
    style.SetSelected(true);
    node.SetActive(true);
    EXPECT_EQ(label.color, Color({1, 0, 0, 1}));
    // Goes back to the blue the label had before, which the JSON does not name.
    style.SetSelected(false);
    EXPECT_EQ(label.color, Color({0, 0, 1, 1}));
}

TEST_F(SceneTest, AToggleTintsAndSwitches) {
    Node& node = Node::Make("toggle");
    Node& on = Node::Make("on", &node);
    auto& image = node.Add<Image>();
    // This red is the tint for off; on shows the default colour.
    image.color = {1, 0, 0, 1};
    auto& toggle = node.Add<Toggle>();
    int told = 0;
    toggle.onValueChanged.AddListener([&](bool) { ++told; });
    auto& style = Author<ToggleTransition>(node, R"({"transitNodeOn": "on", "transitColorGraph": "toggle"})");
    Step();
    EXPECT_FALSE(on.IsActive());
    toggle.SetOn(true);
    EXPECT_TRUE(on.IsActive());
    EXPECT_EQ(image.color, Color());
    toggle.SetOn(false);
    EXPECT_EQ(image.color, Color({1, 0, 0, 1}));
    // Changes the toggle and its look, but told stays at 2 from the two SetOn calls.
    style.SetCheckedWithoutNotify(true);
    EXPECT_TRUE(toggle.IsOn() && on.IsActive());
    EXPECT_EQ(told, 2);
}

TEST_F(SceneTest, ATypewriterWritesOneCharacterAfterTheOther) {
    Node& node = Node::Make("speech");
    auto& label = node.Add<Label>();
    auto& writer = Author<Typewriter>(node, R"({"typeSpan": 0.02, "fastTypeSpan": 0.001})");
    int finishes = 0;
    writer.finishEvent.AddListener([&] { ++finishes; });
    auto write = [&](const char* text, int frames) {
        std::string shown;
        writer.SetText(text);
        for (int i = 0; i < frames; ++i) {
            Step();
            shown += label.GetText() + "|";
        }
        return shown;
    };
    // The span of 0.02 s is one frame: the first shows nothing, then one character joins per
    // frame, and Chinese ones of three bytes come whole.
    EXPECT_EQ(write("你好!", 4), "|你|你好|你好!|");
    EXPECT_EQ(finishes, 1);
    EXPECT_FALSE(writer.IsTypewriting());
    // An empty text finishes too, within its first frame.
    EXPECT_EQ(write("", 1), "|");
    EXPECT_EQ(finishes, 2);
    EXPECT_EQ(write("a<b>b</b>", 3), "|a|a<b>b</b>|"); // a tag is never seen half written
    write("long", 2);
    // The writer follows game time, so at scale 0 ten frames add nothing to the one character.
    Time::SetScale(0);
    Step(10);
    EXPECT_EQ(label.GetText(), "l");
    writer.FinishTypewrite();
    EXPECT_EQ(label.GetText(), "long");
    Time::SetScale(1);
    Step(10);
    // Four texts, four finishes: ending the last one early counts once, and later frames add none.
    EXPECT_EQ(finishes, 4);
}

} // namespace Zorvan::Runtime

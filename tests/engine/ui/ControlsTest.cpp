/*
 * Drives toggles, sliders, input fields and drop-downs through simulated fingers and keys, and
 * checks which events they send. Listeners append to one string, heard, and Hear returns and
 * empties it, so a comparison covers the order and the number of events since the last call.
 * Element positions count from the middle of the canvas, while taps use screen points: position 0,
 * 0 is hit at 400, 300. The input field tests build on the same fixture, with a field of 200 by 40
 * and its label.
 */
#include "UiTest.h"
#include "engine/scene/FrameLoop.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"

namespace Zorvan {
namespace {

class ControlsTest : public UiTest {
protected:
    // Its listener notes the new state and the name: "+a" for a going on, "-a" for a going off.
    Toggle& MakeToggle(const std::string& name, ToggleGroup* group, Vec2 position = Vec2(0)) {
        auto& toggle = MakeImage(name, *canvas, position, {50, 50}).GetNode().Add<Toggle>();
        toggle.SetGroup(group);
        toggle.onValueChanged.AddListener([this, name](bool isOn) { heard += (isOn ? "+" : "-") + name; });
        return toggle;
    }
    /// Returns what was heard since the last call.
    std::string Hear() { return std::exchange(heard, ""); }
    std::string heard;
};

TEST_F(ControlsTest, ToggleTellsOfChangesOnly) {
    Toggle& toggle = MakeToggle("a", nullptr);
    // The toggle is off from the start, so this is no change and sends nothing.
    toggle.SetOn(false);
    EXPECT_EQ(Hear(), "");
    toggle.SetOn(true);
    toggle.SetOn(true);
    EXPECT_EQ(Hear(), "+a");
    toggle.SetOnSilently(false);
    EXPECT_EQ(Hear(), "");
    // The silent call left it off, so the first tap puts it on and the second off again.
    Tap({400, 300});
    Tap({400, 300});
    EXPECT_EQ(Hear(), "+a-a");
}

TEST_F(ControlsTest, OnlyOneToggleOfAGroupIsOn) {
    auto& group = canvas->Add<ToggleGroup>();
    Toggle& first = MakeToggle("a", &group, {-100, 0});
    Toggle& second = MakeToggle("b", &group, {100, 0});
    first.SetOn(true);
    // Hits b, which reaches from 475 to 525.
    Tap({500, 300});
    EXPECT_EQ(Hear(), "+a-a+b") << "the old one goes off before the new one goes on";
    Tap({500, 300});
    EXPECT_EQ(Hear(), "") << "the lit one does not answer";
    second.SetOn(false);
    EXPECT_EQ(Hear(), "-b");
    EXPECT_EQ(group.GetLit(), nullptr) << "code may leave all off";

    // A list that is drawn anew in the same frame: its old toggles are gone for the group, though not yet freed.
    second.SetOn(true);
    second.GetNode().Destroy();
    Toggle& third = MakeToggle("c", &group);
    // Drops what b has sent, so that the next check sees the events of c alone. A group that still
    // counted b as lit would add a "-b" there.
    Hear();
    third.SetOn(true);
    EXPECT_EQ(Hear(), "+c");
    EXPECT_EQ(group.GetLit(), &third);
}

TEST_F(ControlsTest, SliderMovesItsPartsAndFollowsTheFinger) {
    Node& bar = MakeImage("Bar", *canvas, {0, 0}, {200, 20}).GetNode();
    UiRect& fill = MakeImage("Fill", bar, {0, 0}, {0, 0}).GetUiRect();
    fill.SetAnchor(Anchor::Fill);
    auto& slider = bar.Add<Slider>();
    slider.SetFill(&fill);
    slider.SetMaxValue(50);
    slider.onValueChanged.AddListener([this](float value) { heard += std::to_string(static_cast<int>(value)) + " "; });

    slider.SetValue(25);
    // 25 of 50 is half of the bar's 200.
    EXPECT_EQ(fill.GetSize(), Vec2(100, 20));
    // Cut to the maximum of 50, and not heard: the next check finds the 25 alone.
    slider.SetValueSilently(80);
    EXPECT_EQ(slider.GetValue(), 50);
    EXPECT_EQ(Hear(), "25 ");
    // Makes a NaN, as a share of nothing does. It compares false with every number, so a clamp
    // made of comparisons may let it through.
    slider.SetValue(0.0f / 0.0f);
    EXPECT_EQ(slider.GetValue(), 0) << "a gauge without a maximum is empty";
    Hear();

    // The bar reaches from 300 to 500. 350 is a quarter of the way, 12.5 of 50, which the
    // listener's cast shows as 12; 450 gives 37.5. Beyond the end the value stays at 50 even
    // though the finger has left the bar, and the release at the same point changes nothing more.
    Pointer::Press({350, 300});
    Pointer::Move({450, 300});
    Pointer::Move({900, 0});
    Pointer::Release({900, 0});
    EXPECT_EQ(Hear(), "12 37 50 ");
    slider.SetDirection(Direction::RightToLeft);
    slider.SetValue(10);
    // 10 of 50 is 40 wide. Filled from the right edge at 500 it begins at 460.
    EXPECT_EQ(fill.GetScreenRect(), (Rect{460, 290, 40, 20}));
}

class InputFieldTest : public ControlsTest {
protected:
    InputFieldTest() : field(MakeImage("Field", *canvas, {0, 0}, {200, 40}).GetNode().Add<InputField>()) {
        // The label is a child of the field's node, so it is hidden and destroyed along with it.
        label = &Node::Make("Text", &field.GetNode()).Add<Label>();
        field.SetLabel(label);
        field.onValueChanged.AddListener([this](const std::string& text) { heard += "[" + text + "]"; });
    }
    InputField& field;
    Label* label;
};

TEST_F(InputFieldTest, TellsEveryChangeOnce) {
    // A filter that writes the text from its own event must not run for ever.
    field.onValueChanged.AddListener([this](const std::string& text) { field.SetText(text.substr(0, 3)); });
    // The fixture's listener was added first and hears the full text. The filter then sets "abc",
    // which sends a second event and runs the filter again; this time the text stays the same, no
    // event follows and the chain ends.
    field.SetText("abcde");
    EXPECT_EQ(Hear(), "[abcde][abc]");
    field.SetText("abc");
    EXPECT_EQ(Hear(), "");
}

TEST_F(InputFieldTest, ASelectedTextIsReplacedByTheNextLetterAndRemovedByBackspace) {
    Tap({400, 300});
    field.characterLimit = 5;
    Keyboard::Type("wrong");
    Keyboard::Press(Key::SelectAll);
    // The field is already full with its five letters. The selection has to go before the limit is
    // checked, or the new letters would be refused.
    Keyboard::Type("right");
    EXPECT_EQ(field.GetText(), "right");
    Keyboard::Press(Key::SelectAll);
    Keyboard::Press(Key::Backspace);
    EXPECT_EQ(field.GetText(), "");
    Keyboard::Type("abc");
    Keyboard::Press(Key::SelectAll);
    // Home gives up the selection and puts the caret in front, so the x is inserted and replaces
    // nothing.
    Keyboard::Press(Key::Home);
    Keyboard::Type("x");
    EXPECT_EQ(field.GetText(), "xabc");
}

TEST_F(InputFieldTest, TypesAtTheCaret) {
    // The field has no focus yet, so these letters must not turn up in it.
    Keyboard::Type("nobody listens");
    Tap({400, 300});
    ASSERT_TRUE(Keyboard::IsTyping());
    field.characterLimit = 5;
    // The line break is not taken into the text. Home and x then give "x火a", Right steps over 火,
    // and Backspace removes that letter whole although it is three bytes long in UTF-8.
    Keyboard::Type("火a\n");
    Keyboard::Press(Key::Home);
    Keyboard::Type("x");
    Keyboard::Press(Key::Right);
    Keyboard::Press(Key::Backspace);
    EXPECT_EQ(field.GetText(), "xa");
    // Two letters are there and the limit is five, so 1, 2 and 3 fit in at the caret behind the x,
    // and the rest is dropped.
    Keyboard::Type("12345");
    EXPECT_EQ(field.GetText(), "x123a");

    field.SetPassword(true);
    EXPECT_EQ(label->GetText(), "•••••");
    // Assigns instead of appending, which discards what the typing above has left in heard.
    field.onEndEdit.AddListener([this](const std::string& text) { heard = "end " + text; });
    Tap({10, 10});
    EXPECT_EQ(Hear(), "end x123a");
    EXPECT_FALSE(Keyboard::IsTyping());

    field.isReadOnly = true;
    Tap({400, 300});
    EXPECT_FALSE(Keyboard::IsTyping());
}

TEST_F(InputFieldTest, AClickPutsTheCaretBetweenTheLettersThere) {
    const auto typeAt = [this](float x) {
        Tap({x, 300});
        Keyboard::Type("-");
    };
    for (const bool isPassword : {false, true}) {
        field.SetPassword(isPassword);
        field.SetText("火ab");
        // FindLetter counts bytes: 火 takes three and a one, so b begins at 4. As a password the
        // label shows bullets of three bytes each, and the third begins at 6. The label's x counts
        // from the middle at 400; the 1 more puts the finger just right of the gap.
        typeAt(401 + label->FindLetter(isPassword ? 6 : 4).x);
        EXPECT_EQ(field.GetText(), "火a-b");
        // Near the left edge at 300 and then the right edge at 500, beside the letters: the caret
        // goes to the start and to the end.
        typeAt(305);
        typeAt(495);
        EXPECT_EQ(field.GetText(), "-火a-b-");
    }
}

TEST_F(InputFieldTest, OnlyEnterSubmitsAndAListenerMayKeepItFromTheMainButton) {
    Button& send = MakeButton("Send", {0, -100}, {50, 50});
    send.isMain = true;
    send.onClick.AddListener([this] { heard += "sent"; });
    // The listener holds a reference to this, so the second half of the test can change what it
    // does.
    bool keepsKeyboard = false;
    field.onSubmit.AddListener([&](const std::string&) {
        heard += "enter ";
        if (keepsKeyboard) field.Focus();
    });
    field.Focus();
    // A tap elsewhere ends the typing but submits nothing, so neither the listener nor the button
    // is heard.
    Tap({10, 10});
    EXPECT_EQ(Hear(), "");

    field.Focus();
    Keyboard::Press(Key::Enter);
    EXPECT_EQ(Hear(), "enter sent");
    keepsKeyboard = true;
    field.Focus();
    // The listener runs before the main button. As it has focused the field again, the button is
    // not clicked.
    Keyboard::Press(Key::Enter);
    EXPECT_EQ(Hear(), "enter ");
}

TEST_F(InputFieldTest, AFormThatRefusesEnterAndStaysOpenGivesTheFocusBack) {
    Button& send = MakeButton("Send", {0, -100}, {50, 50});
    send.isMain = true;
    // The step is needed: the focus comes back with the next frame, not within the key press.
    const auto enter = [this](const std::string& typed) {
        Keyboard::Type(typed);
        Keyboard::Press(Key::Enter);
        FrameLoop::Step(0.1f);
    };
    field.Focus();
    enter("ad");
    // The letter lands behind "ad", so a readable text comes back unselected with the caret at its
    // end.
    enter("a");
    EXPECT_EQ(field.GetText(), "ada");
    field.SetPassword(true);
    // A password comes back selected as a whole, so the next letters replace "ada".
    enter("");
    enter("secret");
    EXPECT_EQ(field.GetText(), "secret") << "nobody can correct a text that he cannot see";

    const Ptr<Node> veil = &MakeImage("Please wait", *canvas, {0, 0}, {800, 600}).GetNode();
    veil->SetActive(false);
    // From here on Enter also raises the veil over the whole canvas. The focus must wait until the
    // veil is gone.
    send.onClick.AddListener([&] { veil->SetActive(true); });
    enter("");
    EXPECT_FALSE(Keyboard::IsTyping());
    veil->SetActive(false);
    FrameLoop::Step(0.1f);
    EXPECT_TRUE(field.IsFocused());

    // The veil is up again, and the form itself focuses the field and types "em" over the old
    // text. The later step must not give the focus back a second time: it would select the
    // password and "ber" would replace "em".
    enter("");
    field.Focus();
    field.SelectAll();
    Keyboard::Type("em");
    veil->SetActive(false);
    FrameLoop::Step(0.1f);
    Keyboard::Type("ber");
    EXPECT_EQ(field.GetText(), "ember") << "a form may focus its field while the player still waits";

    // Now the click hides the field as well. That counts as closing the form and drops the pending
    // return of the focus, even if the field is shown again before the next step.
    send.onClick.AddListener([this] { field.GetNode().SetActive(false); });
    enter("");
    field.GetNode().SetActive(true);
    veil->SetActive(false);
    FrameLoop::Step(0.1f);
    EXPECT_FALSE(field.IsFocused()) << "the form was closed and opened again";
}

TEST_F(InputFieldTest, OnePressOfTheBackKeyEndsTypingAndGoesBack) {
    // Kept in a variable because Remove needs the same listener. The list is static and outlives
    // the fixture, while the listener holds this, so it has to be taken out before the test ends.
    const CallbackList<>::Listener listener([this] { heard += "back"; });
    Keyboard::onBack.Add(listener);
    field.Focus();
    Keyboard::PressBack();
    EXPECT_FALSE(Keyboard::IsTyping());
    EXPECT_EQ(Hear(), "back");
    Keyboard::onBack.Remove(listener);
}

TEST_F(ControlsTest, DropDownTellsWhatWasChosen) {
    Node& node = MakeImage("Choice", *canvas, {0, 0}, {100, 20}).GetNode();
    auto& choice = node.Add<DropDown>();
    // The template stays inactive; what opens is found under the name List.
    Node& list = MakeImage("Template", node, {0, -100}, {100, 100}).GetNode();
    list.SetActive(false);
    MakeImage("Item", list, {0, 0}, {100, 20}).GetNode().Add<Button>();
    choice.listTemplate = &list;
    Tap({400, 300});
    EXPECT_FALSE(choice.IsOpen()) << "an empty list would only cover what lies below";
    choice.SetOptions({"low", "high"});
    choice.onValueChanged.AddListener([this](int value) { heard += "changed" + std::to_string(value); });
    choice.onSelected.AddListener([this](int value) { heard += "selected" + std::to_string(value); });
    auto choose = [&](const char* option) {
        Tap({400, 300});
        ASSERT_TRUE(choice.IsOpen());
        // The entries of the open list bear the text of their option as their node name.
        node.FindChild(std::string("List/") + option)->Get<Button>()->Click();
        EXPECT_FALSE(choice.IsOpen());
    };
    choose("high");
    // The index counts from 0, and the change is told before the selection. Choosing the same
    // option again is a selection but no change.
    EXPECT_EQ(Hear(), "changed1selected1");
    choose("high");
    EXPECT_EQ(Hear(), "selected1");

    Tap({400, 300});
    Tap({10, 10});
    EXPECT_FALSE(choice.IsOpen()) << "a tap beside the list closes it";
    Tap({400, 300});
    Keyboard::PressBack();
    EXPECT_FALSE(choice.IsOpen()) << "so does Escape";
    list.SetLocalPosition(Vec3(0));
    Tap({400, 300});
    Keyboard::PressBack();
    EXPECT_FALSE(choice.IsOpen()) << "also when the list lies over the middle of the screen";
    EXPECT_EQ(Hear(), "");
}

} // namespace
} // namespace Zorvan

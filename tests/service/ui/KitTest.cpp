#include <cstdlib>

#include <gtest/gtest.h>

#include "LogCapture.h"
#include "engine/content/Assets.h"
#include "engine/host/Driver.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Time.h"
#include "engine/ui/Keyboard.h"
#include "engine/ui/Screen.h"
#include "service/common/ConcreteResources.h"
#include "service/ui/DelayConfirm.h"
#include "service/ui/LongTouch.h"
#include "service/ui/OstraCommonUiAgent.h"
#include "service/ui/QzAutoDestory.h"
#include "service/ui/UILoading.h"
#include "service/ui/UITempMsg.h"
#include "service/ui/UITrick.h"
#include "service/ui/UiUtil.h"
#include "service/ui/ViewManager.h"
#include "service/ui/Widgets.h"

namespace OstraCommon::UI {
namespace {

using namespace Zorvan;
using Quorlimend::UI::CommonUiUtil;

/// A canvas with the kit's real templates, and an agent that answers the hooks.
class KitTest : public testing::Test {
protected:
    LogCapture log;
    Node* canvas = nullptr;
    OstraCommonUiAgent* agent = nullptr;

    KitTest() {
        Assets::AddFolder(ZORVAN_ASSETS);
        Driver::Open();
        Quorlimend::Resources::ResourcesHelper::GetInstance().Inject(std::make_shared<Wrapper::ConcreteResources>());
        canvas = &Instantiate(*Assets::Load<Node>("ui/canvas.json"));
        agent = &Node::Make("Agent").Add<OstraCommonUiAgent>();
        Driver::Step();
    }
    ~KitTest() override {
        Driver::Close();
        Screen::SetSafeArea(std::nullopt);
        Screen::SetOrientation(std::nullopt);
    }

    Node& Place(const std::string& file, const std::string& name) {
        Node& node = Instantiate(*Assets::Load<Node>(file), canvas);
        node.name = name;
        return node;
    }
    float GetToastHeight() const { return FindWidget<UiRect>(*canvas, "UITempMsg")->GetAnchoredPosition().y; }
};

/// Notes its name whenever it is asked, and answers as it is told.
struct AskedView : IView {
    std::string name, &asked;
    std::function<bool()> answer = [] { return false; };

    AskedView(std::string name, std::string& asked) : name(std::move(name)), asked(asked) {}
    void ShowView(const ViewArguments&) override {}
    void HideView(const ViewArguments&) override {}
    bool OnEvent(NavigationEvent) override {
        asked += name;
        return answer();
    }
};

TEST_F(KitTest, AnEventGoesDownTheStackAndThenToThePersistentViews) {
    std::string asked;
    AskedView a("a", asked), b("b", asked), c("c", asked), p("p", asked), q("q", asked);
    const auto run = [&] {
        asked.clear();
        const bool isConsumed = ViewManager::RunNavigationEvent(NavigationEvent::Home);
        return asked + (isConsumed ? "!" : "");
    };
    EXPECT_EQ(run(), "");
    EXPECT_THROW(ViewManager::PopView(), std::logic_error);

    for (AskedView* view : {&b, &a, &b, &c}) ViewManager::PushView(*view);
    for (AskedView* view : {&p, &q, &p}) ViewManager::AddPersistView(*view);
    EXPECT_EQ(run(), "cbabpq");

    c.answer = [&]() -> bool {
        ViewManager::RemoveView(b);
        throw std::runtime_error("broken view");
    };
    p.answer = [] { return true; };
    EXPECT_EQ(run(), "cbabp!");
    EXPECT_NE(log.GetErrors().find("broken view"), std::string::npos);
    EXPECT_EQ(&ViewManager::PopView(), &c);
    EXPECT_EQ(run(), "ap!");
}

TEST_F(KitTest, TheBackKeyHidesTheTopViewAndAFreedViewLeavesTheStack) {
    auto& lower = Node::Make("Lower", canvas).Add<BaseUIView>();
    auto& upper = Node::Make("Upper", canvas).Add<BaseUIView>();
    for (BaseUIView* view : {&lower, &upper}) {
        view->ShowView();
        ViewManager::PushView(*view);
    }
    Driver::PressBack();
    EXPECT_FALSE(upper.Active || upper.GetNode().IsActive());
    EXPECT_TRUE(lower.Active);

    upper.GetNode().DestroyNow();
    Driver::PressBack();
    EXPECT_FALSE(lower.Active);
}

TEST_F(KitTest, ADialogRunsTheChosenAnswerAndGoes) {
    std::string answers;
    for (const char* button : {"AgreeBtn", "DisAgreeBtn"}) {
        CommonUiUtil::ShowDialogWindow(
            canvas, "Title", "one\\ntwo", [&] { answers += "yes"; }, [&] { answers += "no"; }, DialogOption::Both);
        Driver::Step();
        EXPECT_EQ(Driver::ReadText("DialogContent/Content"), "one\ntwo");
        if (const char* folder = std::getenv("ZORVAN_PICTURES")) Driver::SavePicture(Concat(folder, "/dialog.png"));
        Driver::PressBack();
        Driver::Tap(std::string("Btns/") + button);
        EXPECT_EQ(canvas->GetChildCount(), 0);
    }
    EXPECT_EQ(answers, "yesno");
    EXPECT_EQ(log.GetErrors(), "");
}

TEST_F(KitTest, ADialogIsLaidOutByItsTextAndItsOption) {
    const auto alignmentOf = [&](int letters, bool isBig) {
        std::string text;
        for (int i = 0; i < letters; ++i) text += "字";
        const auto* dialog = isBig ? UIWindowDialog::ShowNewDialog(canvas, "", text, {}, {})
                                   : UIWindowDialog::ShowDialog(canvas, "", text, {}, {});
        return dialog->contentText->GetAlignment();
    };
    EXPECT_EQ(alignmentOf(28, false), Alignment::Center);
    EXPECT_EQ(alignmentOf(29, false), Alignment::Left);
    EXPECT_EQ(alignmentOf(29, true), Alignment::Center);

    const Node& one =
        UIWindowDialog::ShowNewDialog(canvas, "", "", {"Go", {}}, {"Stay", {}}, DialogOption::OnlyDisAgreeBtn)
            ->DisAgreeBtn->GetNode();
    EXPECT_FALSE(one.GetParent()->FindChild("AgreeBtn")->IsActive());
    EXPECT_EQ(one.GetBelow<AnyLabel>(false)->GetText(), "Stay");
    EXPECT_FALSE(one.FindChild("Image")->IsActive());

    const Node& unlabeled = UIWindowDialog::ShowNewDialog(canvas, "", "", {}, {})->AgreeBtn->GetNode();
    EXPECT_TRUE(unlabeled.FindChild("Image")->IsActive());

    for (const auto& [anchor, code] : {std::pair(0, 257), {2, 260}, {3, 513}, {7, 1026}, {9, 514}, {-1, 514}})
        EXPECT_EQ(UIWindowDialog::GetVyxAlignment(static_cast<Alignment>(anchor)), code) << anchor;
}

TEST_F(KitTest, OneLoadingIndicatorClosesByTheLastDelayInGameTime) {
    CommonUiUtil::ShowLoadingWindow(canvas, 5, "");
    Driver::Play(1);
    CommonUiUtil::ShowLoadingWindow(canvas, 2, "");
    EXPECT_EQ(canvas->GetChildCount(), 1);

    const auto* image = FindWidget<Image>(*canvas, "UILoading/Image");
    const Sprite* before = image->GetSprite();
    Driver::Play(0.25f);
    EXPECT_NE(image->GetSprite(), before);

    Time::SetScale(0);
    Driver::Play(4, 10);
    Time::SetScale(1);
    Driver::Play(1.5f);
    EXPECT_EQ(canvas->GetChildCount(), 1);
    Driver::Play(0.4f);
    EXPECT_EQ(canvas->GetChildCount(), 0);

    CommonUiUtil::ShowLoadingWindow(canvas, 5, "");
    CommonUiUtil::HideLoadingWindow(canvas);
    CommonUiUtil::ShowLoadingWindow(canvas, 5, "");
    Driver::Step();
    EXPECT_NE(Scenes::Find<UILoading>(), nullptr) << "it was shown in the frame in which another one was hidden";

    for (int request = 0; request < 2; ++request) {
        CommonUiUtil::ShowLoadingWindow(canvas, 5, "");
        CommonUiUtil::HideLoadingWindow(canvas);
    }
    CommonUiUtil::ShowLoadingWindow(nullptr, 5, "");
    EXPECT_EQ(Scenes::Find<UILoading>(), nullptr);
    EXPECT_EQ(log.GetErrors(), "");
}

TEST_F(KitTest, AToastSlidesInStaysAndGoesWhileTheGameIsPaused) {
    Time::SetScale(0);
    CommonUiUtil::ShowMsg(canvas, "Hello", 1);
    EXPECT_EQ(Driver::ReadText("temp_message"), "Hello");
    Driver::Step(2, 0.05f);
    EXPECT_NEAR(GetToastHeight(), 36, 12.01f);
    Driver::Play(1);
    EXPECT_EQ(GetToastHeight(), 0);
    Driver::Play(0.6f);
    EXPECT_EQ(canvas->GetChildCount(), 0);
    Time::SetScale(1);

    Screen::SetOrientation(ScreenOrientation::Portrait);
    Screen::SetSafeArea(Rect{0, 0, 1280, 680});
    CommonUiUtil::ShowMsg(canvas, "Below the notch", 1);
    Driver::Play(0.5f);
    EXPECT_NEAR(GetToastHeight(), -35.4f, 0.01f);
}

TEST_F(KitTest, NoToastIsShownOverTheGuide) {
    canvas->name = "RealNameCanvas";
    Node& guide = Node::Make("RealNameGuideView", canvas);
    CommonUiUtil::ShowMsg(canvas, "Hello", 1);
    EXPECT_EQ(canvas->FindChild("UITempMsg"), nullptr);
    guide.SetActive(false);
    CommonUiUtil::ShowMsg(canvas, "Hello", 1);
    EXPECT_NE(canvas->FindChild("UITempMsg"), nullptr);
}

TEST_F(KitTest, FocusActionsRunOnceAndADisabledAgentAnswersNoHook) {
    std::string run;
    CommonUiUtil::AddFocusCheckAction([&] { run += "a"; });
    CommonUiUtil::AddFocusCheckAction([&] {
        run += "b";
        CommonUiUtil::AddFocusCheckAction([&] { run += "c"; });
    });
    for (const auto& [hasFocus, expected] : {std::pair(false, ""), {true, "ab"}, {true, "abc"}, {true, "abc"}}) {
        Scenes::TellFocus(hasFocus);
        EXPECT_EQ(run, expected);
    }

    agent->SetEnabled(false);
    CommonUiUtil::ShowMsg(canvas, "Hello", 1);
    EXPECT_EQ(canvas->GetChildCount(), 0);
}

TEST_F(KitTest, ConsentIsTakenOnlyAfterTheCountdown) {
    Node& panel = Node::Make("Panel", canvas);
    panel.SetActive(false);
    Node& agree = Place("ui/button.json", "Agree");
    agree.SetParent(&panel);
    auto& confirm = panel.Add<DelayConfirm>();
    confirm.AgreeButton = agree.Get<Button>();
    int agreed = 0;
    const auto show = [&](int seconds) {
        confirm.ShowDelayConfirm(
            "", "", [&] { ++agreed; }, nullptr, seconds, "Yes", "No");
        Driver::Step();
    };

    show(3);
    for (const char* text : {"Yes(3)", "Yes(2)", "Yes(1)"}) {
        EXPECT_EQ(Driver::ReadText("Agree"), text);
        confirm.AgreeButton->Click();
        Driver::Play(1.05f);
    }
    EXPECT_EQ(Driver::ReadText("Agree"), "Yes");
    EXPECT_EQ(agreed, 0);
    confirm.AgreeButton->Click();
    EXPECT_EQ(agreed, 1);
    EXPECT_FALSE(panel.IsActive());

    show(5);
    confirm.OnClickDisagree();
    show(0);
    confirm.AgreeButton->Click();
    EXPECT_EQ(agreed, 2);
}

TEST_F(KitTest, OnlyALongPressIsReported) {
    std::string heard;
    Place("ui/panel.json", "Held").Add<LongTouch>().onLongTouch = [&](bool isHeld) { heard += isHeld ? "+" : "-"; };
    for (const auto& [seconds, expected] : {std::pair(1.4f, ""), {3.5f, "+-"}, {0.2f, "+-"}}) {
        Pointer::Press({640, 360});
        Driver::Play(seconds);
        Pointer::Release({640, 360});
        Driver::Play(2, 10);
        EXPECT_EQ(heard, expected);
    }
}

TEST_F(KitTest, TheEyeUnmasksItsFieldsUntilItIsDisabled) {
    auto* field = Place("ui/input_field.json", "Field").Get<InputField>();
    Node& eye = Place("ui/button.json", "Eye");
    eye.Add<UITrick>().ClearOrCipherInputField = {field};
    field->SetText("abc");
    eye.Get<Button>()->Click();
    EXPECT_EQ(field->GetLabel()->GetText(), "abc");
    eye.SetActive(false);
    EXPECT_EQ(field->GetLabel()->GetText(), "•••");
}

TEST_F(KitTest, AnAnimationThatDoesNotRepeatEndsOnItsLastSprite) {
    Node& node = Place("ui/icon.json", "Icon");
    auto& animator = node.Add<SimpleAnimator>();
    animator.image = node.Get<Image>();
    animator.sprites = {Assets::Load<Sprite>("ui/frames/gold.json"), Assets::Load<Sprite>("ui/frames/slot.json")};
    animator.isRepeat = false;
    animator.RunAnim();
    EXPECT_EQ(animator.sprites[0], animator.image->GetSprite());
    for (int i = 0; i < 4; ++i) {
        Driver::Play(0.13f);
        EXPECT_EQ(animator.sprites[1], animator.image->GetSprite());
    }
}

TEST_F(KitTest, ASelfDestructionCanBeCancelled) {
    const Ptr<Node> doomed = &Node::Make("Doomed"), spared = &Node::Make("Spared");
    doomed->Add<QzAutoDestory>();
    auto& timer = spared->Add<QzAutoDestory>();
    Driver::Play(0.9f);
    EXPECT_TRUE(doomed);
    timer.CancelDestroy();
    Driver::Play(0.3f);
    EXPECT_FALSE(doomed);
    EXPECT_TRUE(spared);
}

} // namespace
} // namespace OstraCommon::UI

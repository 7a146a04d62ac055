/*
 * Checks how CommonUiUtil passes messages and dialogs to the handlers bound to it. A message text
 * goes through the FixMsgTextEvent handlers first, and the result goes to ShowMsgAction; a dialog
 * goes to ShowDialogAction. The handler lists are static and shared by the tests, so each test
 * removes what it added.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "service/common/CommonUiUtil.h"
#include "service/common/ConcreteLog.h"

using Quorlimend::Log::LogHelper;
using Quorlimend::UI::CommonUiUtil;
using Zorvan::Callback;

TEST(CommonUiUtil, RewritesTextsAndShowsThem) {
    std::string shown;
    const Callback<Zorvan::Object*, const std::string&, float> show(
        [&](Zorvan::Object*, const std::string& text, float seconds) { shown = text + std::to_string(int(seconds)); });
    const Callback<std::string&> first([](std::string&text) { text += "1"; }),
        last([](std::string&text) { text += "2"; });
    // With no handler bound, a message must simply go nowhere.
    CommonUiUtil::ShowMsg(nullptr, "nobody", 1);
    CommonUiUtil::ShowMsgAction.Add(show);
    CommonUiUtil::FixMsgTextEvent.Add(first);
    CommonUiUtil::FixMsgTextEvent.Add(last);
    // The handlers make "A1" and "A2", both from "A", and the later result is shown; the 4 is the
    // seconds. Chained handlers would give "A124".
    CommonUiUtil::ShowMsg(nullptr, "A", 4);
    EXPECT_EQ(shown, "A24") << "each starts from the original, the last one counts";

    CommonUiUtil::ShowMsgAction.Remove(show);
    CommonUiUtil::FixMsgTextEvent.Remove(first);
    CommonUiUtil::FixMsgTextEvent.Remove(last);
    CommonUiUtil::ShowMsg(nullptr, "B", 4);
    EXPECT_EQ(shown, "A24");
}

TEST(CommonUiUtil, ATextHandlerMayUnbindItself) {
    int calls = 0;
    // Declared before it gets its function, because the function refers to it in order to remove
    // it.
    Callback<std::string&> once;
    const Callback<std::string&> always([&](std::string&) { ++calls; });
    once = Callback<std::string&>([&](std::string&) {
        ++calls;
        CommonUiUtil::FixMsgTextEvent.Remove(once);
    });
    // The handler that unbinds itself comes first, so it leaves the list while the other still
    // waits for its turn. The first message makes two calls and the second one more, which gives
    // 3.
    CommonUiUtil::FixMsgTextEvent.Add(once);
    CommonUiUtil::FixMsgTextEvent.Add(always);
    CommonUiUtil::ShowMsg(nullptr, "A", 1);
    EXPECT_EQ(calls, 2) << "the others are called all the same";
    CommonUiUtil::ShowMsg(nullptr, "A", 1);
    EXPECT_EQ(calls, 3);
    CommonUiUtil::FixMsgTextEvent.Remove(always);
}

TEST(CommonUiUtil, LogsWhatAScreenThrows) {
    const auto log = std::make_shared<OstraCommon::Wrapper::ConcreteLog>();
    LogHelper::GetInstance().Init(log, true);
    int calls = 0;
    const Callback<Zorvan::Object*, const std::string&, const std::string&, const CommonUiUtil::Action&,
                   const CommonUiUtil::Action&, CommonUiUtil::DialogOption>
        fail([](auto...) { throw std::runtime_error("no canvas"); }), count([&](auto...) { ++calls; });
    // The counter stands on both sides of the failing handler, so its total shows where the round
    // ended: 1 if the exception stops it, 2 if it went on.
    for (const auto& handler : {count, fail, count}) CommonUiUtil::ShowDialogAction.Add(handler);
    CommonUiUtil::ShowDialogWindow(nullptr, "title", "content", {}, {}, CommonUiUtil::DialogOption::Both);
    EXPECT_EQ(calls, 1) << "those behind the one that throws are not called";
    EXPECT_THAT(*log->GetAllLog(), testing::ElementsAre("ShowDialogAction Get Err:no canvas"));
    for (const auto& handler : {count, fail, count}) CommonUiUtil::ShowDialogAction.Remove(handler);
    EXPECT_TRUE(CommonUiUtil::ShowDialogAction.IsEmpty());
    LogHelper::GetInstance().Init(nullptr, true);
}

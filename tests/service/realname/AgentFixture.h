#pragma once

#include <gmock/gmock.h>

#include <map>
#include <mutex>

#include "TemporaryFolder.h"
#include "engine/core/Text.h"
#include "engine/tasks/Task.h"
#include "service/common/CommonUiUtil.h"
#include "service/realname/RealNameSundry.h"
#include "service/realname/agent/EasyRealNameAgent.h"
#include "service/realname/records/PlayTimePurchaseData.h"
#include "service/realname/rules/RealNameConfig.h"
#include "service/transport/TestServer.h"

namespace Quorlimend::RealName {

/// An identity server that answers each RPC as the test tells it. It knows nobody until then.
class ScriptedServer {
public:
    ScriptedServer();

    /// The body of the reply is given in hexadecimal digits. With an id, it is only for requests that begin with it.
    void Reply(int rpc, const std::string& body, const std::string& id = "");
    /// From now on all requests get this, whatever they ask.
    void AlwaysAnswer(TestServer::Answer answer);
    /// Answers nothing until the lock is given up, so that a test can act while a request is under way.
    [[nodiscard]] std::unique_lock<std::mutex> Hold() { return std::unique_lock(lock); }
    /// Returns the numbers of the RPCs that came since the last call.
    std::vector<int> TakeRpcs();

    std::uint16_t GetPort() const { return web.GetPort(); }
    std::string GetAddress() const { return "127.0.0.1:" + std::to_string(GetPort()); }

    /// Returns the body of a success of RPC 163, with one change left. RPCs 162 and 166 read as much as they need.
    static std::string Identity(std::int64_t birthUnix, bool isPending = false);
    static std::string Hex(std::int64_t number, int bytes);

private:
    std::mutex lock;
    std::map<std::pair<int, std::string>, std::string> replies;

    TestServer::Answer Serve(const TestServer::Request& request);

public:
    /// It comes last, so that it stops before the answers go.
    TestServer web;
};

/// The agent under the shipped rules, in a folder of its own, with "ada" logged in on Friday 5 June 2026 at 20:15. In
/// place of views it has a list of what was shown.
class AgentTest : public testing::Test {
protected:
    using Agent = EasyRealNameAgent;
    using DateTime = Zorvan::DateTime;
    using Shown = std::vector<std::string>;
    using DialogOption = Quorlimend::UI::CommonUiUtil::DialogOption;

    struct Dialog {
        std::string title, content;
        Quorlimend::UI::CommonUiUtil::Button confirm, cancel;
        DialogOption option;
    };

    static constexpr const char* DeviceKey = "alpha_test_thisdevice";
    static constexpr const char* CardName = "测试员";
    /// The first was born on 1 May 1990, the second on 1 May 2012.
    static constexpr const char *AdultNumber = "91000019900501001X", *MinorNumber = "910000201205010014";

    TemporaryFolder folder;
    ScriptedServer server;
    std::vector<Dialog> dialogs;
    int loadingCount = 0;

    AgentTest();
    ~AgentTest() override;

    /// Begins again as a new process would. The files, the preferences and the time stay.
    void Restart();
    static void LogIn(const std::string& uid);
    static RealNameConfig& Rules() { return RealNameConfig::GetConfig(); }
    /// Sets the machine's clock, and stops the agent's at the same time.
    static void SetClock(DateTime::Parts local);
    static void Pass(int seconds) { SetClock(RealNameSundry::GetNow().AddSeconds(seconds).GetParts()); }
    static std::int64_t Unix(DateTime::Parts local);
    static std::int64_t BirthOfAge(int age) { return Unix({2026 - age, 1, 10}); }
    /// Makes the current player verified.
    static void StoreAge(int age, DataFrom from = DataFrom::QuorlimendServer);

    /// Starts the agent and confirms the dialog that greets a minor.
    void StartAgent();
    /// Returns "form", "hide form", "dialog", "quit", or "toast", "limit" or "purchase limit" with their texts.
    Shown TakeShown() { return std::exchange(shown, {}); }
    Dialog TakeDialog();
    static std::string ReadLog();

    template<class T> static T Await(Zorvan::Task<T> task) {
        if (!task.WaitFor(std::chrono::seconds(30))) throw std::runtime_error("the task does not end");
        return task.GetResult();
    }
    static bool RunUntil(const std::function<bool()>& condition);

private:
    Shown shown;
    std::string usualFolder;
    bool usesHttps = false;
    std::vector<std::function<void()>> unbinders;

    template<class Hook, class Function> void Bind(Hook& hook, Function function);
    void BindHooks();
    void UnbindHooks();
};

} // namespace Quorlimend::RealName

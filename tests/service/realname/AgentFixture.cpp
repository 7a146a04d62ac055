/*
 * Provides a scripted HTTP server that speaks the agent's binary protocol, and a fixture that runs
 * the agent against it under a set clock. Tests store replies by call number and player id, drive
 * the agent, then read back which calls were made and what was shown. The UI hooks write to lists
 * in place of real windows, so a dialog waits until a test takes it and presses a button. The
 * destructor undoes the settings that the whole process shares.
 */
#include "service/realname/AgentFixture.h"

#include "engine/net/Network.h"
#include "engine/platform/TimeZone.h"
#include "engine/storage/Folders.h"
#include "engine/tasks/MainThread.h"
#include "service/common/CommonAgent.h"
#include "service/common/CommonConfig.h"
#include "service/common/CommonWrapper.h"
#include "service/common/Localization.h"
#include "service/common/ServiceReset.h"
#include "service/common/TimeUtil.h"
#include "service/realname/agent/RealNameUiUtil.h"
#include "service/realname/agent/RealNameWrapper.h"
#include "service/realname/rules/RealNameConfigManager.h"
#include "service/transport/BaseApi.h"

namespace Quorlimend::RealName {

ScriptedServer::ScriptedServer() : web([this](const TestServer::Request& request) { return Serve(request); }) {}

void ScriptedServer::Reply(int rpc, const std::string& body, const std::string& id) {
    const std::lock_guard guard(lock);
    // The body is hex text. An empty id makes it the default for this rpc, used when the exact id
    // has no reply of its own. A second reply for the same pair replaces the first.
    replies[{rpc, id}] = body;
}

void ScriptedServer::AlwaysAnswer(TestServer::Answer answer) {
    web.SetReply([answer](const TestServer::Request&) { return answer; });
}

TestServer::Answer ScriptedServer::Serve(const TestServer::Request& request) {
    constexpr std::size_t headerSize = 7;
    const std::lock_guard guard(lock);
    if (request.path.starts_with("/addr")) return {200, GetAddress()};
    if (request.body.size() < headerSize + 2) return {404};
    const int rpc = static_cast<unsigned char>(request.body[1]);
    // Byte 7 holds the length, byte 8 is skipped and the text starts at byte 9: with a length of
    // 3, ada is read from bytes 9 to 11. The size check above keeps these reads in range.
    const std::string id = request.body.substr(headerSize + 2, static_cast<unsigned char>(request.body[headerSize]));

    auto found = replies.find({rpc, id});
    if (found == replies.end()) found = replies.find({rpc, ""});
    const std::string notFound = "0400";
    // The first 7 bytes of the request are echoed ahead of the decoded reply, or of 04 00 if none
    // was stored.
    return {200, request.body.substr(0, headerSize) + FromHex(found == replies.end() ? notFound : found->second)};
}

std::vector<int> ScriptedServer::TakeRpcs() {
    // The two hex digits after this prefix are the rpc, so 870A gives 10. Other requests are left
    // out.
    const std::string start = "POST /client_rpc 87";
    std::vector<int> rpcs;
    for (const std::string& line : web.TakeRequests())
        if (line.starts_with(start)) rpcs.push_back(std::stoi(line.substr(start.size(), 2), nullptr, 16));
    return rpcs;
}

std::string ScriptedServer::Identity(std::int64_t birthUnix, bool isPending) {
    return "0100" + Hex(birthUnix, 8) + "01" + "00000000" + "0000" + (isPending ? "01" : "00");
}

std::string ScriptedServer::Hex(std::int64_t number, int bytes) {
    Zorvan::Bytes lowestFirst;
    // The lowest byte comes first: 600, which is 0x258, gives 58020000 in 4 bytes. The shift
    // allows for 8 bytes at most.
    for (int i = 0; i < bytes; ++i) lowestFirst.push_back(static_cast<std::uint8_t>(number >> 8 * i));
    return Zorvan::ToUpperHex(lowestFirst);
}

AgentTest::AgentTest() : usualFolder(Zorvan::Folders::GetPersistent()) {
    Zorvan::Folders::SetAssets(ZORVAN_ASSETS);
    Zorvan::Folders::SetPersistent(folder.GetPath());
    OstraCommon::Util::CommonAgent::Init("");
    usesHttps = Common::CommonConfig::GetConfig().IsUseHttps();
    Log::LogHelper::GetInstance().ClearLog();
    Log::LogHelper::SetShowLog(false);
    Base::BaseApi::ReCallDelay = 1;
    // Restart reads the current time and sets it again, so the clock has to be set first.
    SetClock({2026, 6, 5, 20, 15});
    Restart();
}

AgentTest::~AgentTest() {
    // The handlers capture this, so they must leave the hooks before the fixture is gone.
    UnbindHooks();
    Zorvan::ServiceReset::Run();
    dialogs.clear();
    Common::CommonConfig::GetConfig().SetUseHttps(usesHttps);
    Common::CommonWrapper::SetWrapper(nullptr, true);
    Base::BaseApi::ReCallDelay = 500;
    Base::BaseApi::DNS_IP.clear();
    DateTime::UseRealClock();
    Zorvan::Folders::SetPersistent(usualFolder);
}

void AgentTest::Restart() {
    // Carried across the reset, so that a restart keeps the time a test has reached.
    const DateTime now = RealNameSundry::GetNow();
    UnbindHooks();
    Zorvan::ServiceReset::Run();
    dialogs.clear();
    shown.clear();
    SetClock(now.GetParts());

    Localize::Localization::GetInstance().Inject(nullptr);
    Common::CommonConfig::GetConfig().SetUseHttps(false);
    const auto device = std::make_shared<Common::CommonWrapper>();
    device->SetChannelName_DeviceId(DeviceKey);
    Common::CommonWrapper::SetWrapper(device, true);
    Zorvan::Network::SetReachable(true);

    // SetConfig replaces the rules, so the changes to them have to come after it.
    RealNameConfig::SetConfig(RealNameConfigManager::GetRealNameConfig(), true);
    Rules().DefaultRealNameSvr = server.GetAddress();
    Rules().HeartBeatData.needHeartBeat = false;
    RealNameSundry::NeedConfirmIdCardLocal = true;
    Agent::pendingWait = std::chrono::milliseconds(300);
    // Bound before the login, so that whatever the login shows is recorded.
    BindHooks();
    LogIn("ada");
}

template<class Hook, class Function> void AgentTest::Bind(Hook& hook, Function function) {
    // The same handler goes to Add and later to Remove, which has to find it again. The hook is
    // held by reference and must outlive the unbinder.
    const typename Hook::Handler handler(function);
    hook.Add(handler);
    unbinders.push_back([&hook, handler] { hook.Remove(handler); });
}

void AgentTest::BindHooks() {
    using Kit = Quorlimend::UI::CommonUiUtil;
    using Views = UI::RealNameUiUtil;
    using Line = const std::string&;
    Bind(Kit::ShowMsgAction, [this](Kit::Owner, Line text, float) { shown.push_back("toast " + text); });
    Bind(Kit::ShowLoadingAction, [this](Kit::Owner, float, Line) { ++loadingCount; });
    Bind(Kit::HideLoadingAction, [this](Kit::Owner) { --loadingCount; });
    Bind(Kit::ApplicationQuit, [this] { shown.push_back("quit"); });
    Bind(Kit::ShowNewDialogAction,
         [this](Kit::Owner, Line title, Line content, Kit::Button confirm, Kit::Button cancel, DialogOption option) {
             shown.push_back("dialog");
             dialogs.push_back({title, content, confirm, cancel, option});
         });
    Bind(Views::ShowRealNameWindowEvent, [this](Line) { shown.push_back("form"); });
    Bind(Views::HideRealNameWindowEvent, [this] { shown.push_back("hide form"); });
    Bind(Views::ShowPlayAdditionWindowEvent, [this](Line text) { shown.push_back("limit " + text); });
    Bind(Views::ShowPurchaseAdditionWindowEvent, [this](Line text) { shown.push_back("purchase limit " + text); });
}

void AgentTest::UnbindHooks() {
    // The list is emptied before the calls, so no handler is removed twice.
    for (const auto& unbind : std::exchange(unbinders, {})) unbind();
}

void AgentTest::LogIn(const std::string& uid) {
    Wrapper::RealNameWrapper::GetWrapper().SetUid(uid);
    Agent::OnLogin();
}

void AgentTest::SetClock(DateTime::Parts local) {
    // One clock takes UTC and the other local time; both must name the same moment.
    DateTime::SetUtcNow(Zorvan::TimeZone::ToUtc(DateTime::FromParts(local)));
    RealNameSundry::SetNow(DateTime::FromParts(local));
}

std::int64_t AgentTest::Unix(DateTime::Parts local) { return Utils::TimeUtil::Unix(DateTime::FromParts(local)); }

void AgentTest::StoreAge(int age, DataFrom from) {
    const auto record = PlayerBirthNameData::GetData();
    record->BirthUnix = BirthOfAge(age);
    record->DataFrom = from;
    PlayerBirthNameData::Save();
}

void AgentTest::StartAgent() {
    Await(Agent::Start());
    // Agrees to a notice that offers no other choice; a dialog of another kind stays open for the
    // test. What start-up showed and called is then dropped, so tests see what follows.
    if (!dialogs.empty() && dialogs.back().option == DialogOption::OnlyAgreeBtn) TakeDialog().confirm.second();
    shown.clear();
    server.TakeRpcs();
}

AgentTest::Dialog AgentTest::TakeDialog() {
    if (dialogs.size() != 1) throw std::runtime_error(std::to_string(dialogs.size()) + " dialogs are open, not one");
    // The list is emptied before the caller presses a button, so a dialog which that button opens
    // is recorded as the next one.
    return std::exchange(dialogs, {}).front();
}

std::string AgentTest::ReadLog() {
    std::string text;
    const auto lines = Log::LogHelper::GetInstance().GetAllLog();
    for (const std::string& line : *lines) text += line + "\n";
    return text;
}

bool AgentTest::RunUntil(const std::function<bool()>& condition) {
    // False means that the condition did not come true within 30 seconds, so callers have to check
    // the result.
    return Zorvan::MainThread::RunUntil(condition, std::chrono::seconds(30));
}

} // namespace Quorlimend::RealName

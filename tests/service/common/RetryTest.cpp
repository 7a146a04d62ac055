#include <thread>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/core/Log.h"
#include "engine/tasks/MainThread.h"
#include "engine/tasks/ThreadPool.h"
#include "service/common/ConcreteLog.h"
#include "service/common/spare/AsyncUtil.h"
#include "service/common/spare/Context.h"
#include "service/common/spare/RedundancyManager.h"

using namespace Quorlimend::Utils;
using testing::ElementsAre;
using Zorvan::MainThread;
using Zorvan::ThreadPool;

namespace {

class RedundancyTest : public testing::Test {
protected:
    std::shared_ptr<OstraCommon::Wrapper::ConcreteLog> log = std::make_shared<OstraCommon::Wrapper::ConcreteLog>();
    RedundancyManager& manager = RedundancyManager::GetInstance();
    int attempts = 0;

    RedundancyTest() { Quorlimend::Log::LogHelper::GetInstance().Init(log, true); }
    ~RedundancyTest() override { Quorlimend::Log::LogHelper::GetInstance().Init(nullptr, true); }

    static std::shared_ptr<NetReCallback> MakeCallback(const std::string& tag) {
        auto callback = std::make_shared<NetReCallback>();
        callback->SetTag(tag);
        return callback;
    }
};

int Fail() { throw std::runtime_error("no net"); }

} // namespace

TEST_F(RedundancyTest, RunsAnActionAgainUntilNoAttemptIsLeft) {
    NetReAction::RunAction("login", 3, 2, [this] { ++attempts; });
    NetReAction::RunAction("login", 3, 2, [this] { attempts += 100; });
    for (int i = 0; i < 4; ++i) manager.SetCallback(MakeCallback("login"));
    EXPECT_EQ(attempts, 3);
    EXPECT_THAT(*log->GetAllLog(),
                ElementsAre("fail add reaction tag: login", "end action login", "fail solve callback login"));
}

TEST_F(RedundancyTest, KeepsOneCallbackForEachTag) {
    const std::shared_ptr<IReCallback> first = MakeCallback("a"), second = MakeCallback("a");
    EXPECT_EQ(manager.Store({first}), first);
    EXPECT_EQ(manager.Store({second}), second);
    EXPECT_THAT(*log->GetAllLog(), ElementsAre("fail store IReCallback a"));
    EXPECT_EQ(manager.Take({std::string("a")}), first);
    EXPECT_THROW(manager.Take({}), std::invalid_argument);

    NetReAction::RunAction("b", 1, 0, [] {});
    manager.Clear();
    EXPECT_EQ(manager.Take({std::string("a")}), nullptr);
    EXPECT_FALSE(manager.CleanUp(first, {}));
    manager.SetCallback(MakeCallback("b"));
    EXPECT_THAT(*log->GetAllLog(), ElementsAre("fail store IReCallback a", "end action b"));
}

TEST_F(RedundancyTest, ResolvesEachOutcomeOnceUnderThreads) {
    std::atomic<int> runs = 0;
    for (int round = 0; round < 100; ++round) {
        std::vector<std::thread> threads;
        for (int t = 0; t < 4; ++t)
            threads.emplace_back([&] { NetReAction::RunAction("race", 1, 0, [&] { ++runs; }); });
        for (auto& thread : threads) thread.join();
        manager.SetCallback(MakeCallback("race"));
    }
    EXPECT_EQ(runs, 100);
}

TEST(AsyncUtil, HandsTheErrorOfAForgottenTaskOver) {
    std::string text;
    bool isMain = false;
    AsyncUtil::SafeFireAndForget(ThreadPool::Run(&Fail), true, [&](std::exception_ptr error) {
        isMain = MainThread::IsCurrent();
        text = Zorvan::GetErrorText(error);
    });
    MainThread::RunUntil([&] { return !text.empty(); });
    EXPECT_EQ(text, "no net");
    EXPECT_TRUE(isMain);

    const int errors = Zorvan::Log::GetErrorCount();
    AsyncUtil::SafeFireAndForget(Zorvan::Task<>::FromError(Zorvan::TaskCancelled()), false, {});
    AsyncUtil::SafeFireAndForget(Zorvan::Task<>::FromError(std::runtime_error("first")), false,
                                 [](std::exception_ptr) { throw std::runtime_error("second"); });
    EXPECT_EQ(Zorvan::Log::GetErrorCount(), errors + 2);
}

TEST(AsyncUtil, ReturnsToTheMainThread) {
    AsyncUtil::SetMainContent(&MainThread::Post);
    bool isMain = false;
    const auto note = [&](std::exception_ptr) { isMain = MainThread::IsCurrent(); };
    EXPECT_EQ(AsyncUtil::RunAndReturnMainThread(ThreadPool::Run([] { return 5; }), note).GetResult(), 5);
    EXPECT_EQ(AsyncUtil::RunAndReturnMainThread(ThreadPool::Run(&Fail), note).GetResult(), 0);
    EXPECT_TRUE(isMain);
    EXPECT_THROW(AsyncUtil::RunAndReturnMainThread(ThreadPool::Run(&Fail), {}).GetResult(), std::runtime_error);
}

namespace {

struct Walking : State {
    std::vector<std::string>& calls;
    explicit Walking(std::vector<std::string>& calls) : calls(calls) {}
    void Start() override { calls.push_back(GetContext()->GetState().get() == this ? "start" : "start too early"); }
    void Update() override { calls.push_back("update"); }
    void End() override { calls.push_back(GetContext() ? "end" : "end too late"); }
};

} // namespace

TEST(Context, StartsUpdatesAndEndsItsState) {
    std::vector<std::string> calls;
    const auto walking = std::make_shared<Walking>(calls);
    Context context;
    context.Update();
    context.SetState(walking);
    context.SetState(walking);
    context.Update();
    context.SetState(nullptr);
    context.Update();
    EXPECT_EQ(walking->GetContext(), nullptr);
    context.SetState(walking);
    EXPECT_THAT(calls, ElementsAre("start", "update", "end", "start"));

    const auto orphan = std::make_shared<State>();
    Context().SetState(orphan);
    EXPECT_EQ(orphan->GetContext(), nullptr);
}

/*
 * Checks tasks: how coroutines pass on results, errors and cancellation, and on which thread they
 * continue. A Completion lets a test end a task at a chosen moment, so it can look at the state
 * before and after. Further tests use timers, the thread pool and the queue of the main thread,
 * which moves on only while somebody runs it or waits on it. Captured log output shows errors that
 * nobody asked for.
 */
#include <atomic>
#include <thread>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "LogCapture.h"
#include "engine/tasks/MainThread.h"
#include "engine/tasks/Task.h"
#include "engine/tasks/ThreadPool.h"
#include "engine/tasks/Timer.h"

using namespace Zorvan;
using namespace std::chrono_literals;

namespace {

/// Counts its living copies, to see when the local values of a function are gone.
struct Local {
    explicit Local(int& count) : count(count) { ++count; }
    ~Local() { --count; }
    int& count;
};

// Catches nothing, so an error or a cancellation of the awaited task becomes its own outcome.
Task<int> AddOne(Task<int> number) { co_return co_await number + 1; }

Task<std::string> NameOutcome(Task<int> task) {
    try {
        co_return "done " + std::to_string(co_await task);
    } catch (const TaskCancelled&) {
        co_return "cancelled";
    } catch (const std::exception& error) {
        co_return std::string("failed ") + error.what();
    }
}

} // namespace

TEST(Task, KeepsDoneFailedAndCancelledApart) {
    // Both coroutines are already suspended when end is called, so each outcome has to travel
    // through AddOne before NameOutcome turns it into text.
    const auto outcome = [](auto end) {
        Completion<int> completion;
        auto waiting = NameOutcome(AddOne(completion.GetTask()));
        EXPECT_FALSE(waiting.IsFinished());
        end(completion);
        return waiting.GetResult();
    };
    EXPECT_EQ(outcome([](auto& completion) { completion.SetResult(1); }), "done 2");
    EXPECT_EQ(outcome([](auto& completion) { completion.SetError(std::runtime_error("no net")); }), "failed no net");
    EXPECT_EQ(outcome([](auto& completion) { completion.SetCancelled(); }), "cancelled");
    // Assigning a new completion drops the last one that could end the task. Those waiting are
    // cancelled instead of waiting forever.
    EXPECT_EQ(outcome([](auto& completion) { completion = Completion<int>(); }), "cancelled") << "nobody can end it";
}

TEST(Task, OnlyTheFirstEndCounts) {
    Completion<int> completion;
    // The return value tells whether this call ended the task; later ones change nothing.
    EXPECT_TRUE(completion.SetResult(1));
    EXPECT_FALSE(completion.SetResult(2));
    EXPECT_FALSE(completion.SetError(std::runtime_error("late")));
    EXPECT_EQ(completion.GetTask().GetResult(), 1);
}

TEST(Task, IsOverOnlyWhenTheLocalValuesAreGone) {
    int locals = 0;
    // Takes all it needs as parameters, which live in the coroutine frame, whereas captures would
    // belong to the lambda object.
    const auto work = [](int& locals, Task<int> first) -> Task<int> {
        Local local(locals);
        co_return co_await first;
    };
    Completion<int> first;
    auto task = work(locals, first.GetTask());
    EXPECT_EQ(locals, 1);
    // Starts at -1 so that a callback that did not run differs from one that saw no locals. Seeing
    // 0 proves that the locals were destroyed before the callback.
    int seen = -1;
    task.OnFinished([&](const Task<int>&) { seen = locals; });
    first.SetResult(5);
    EXPECT_EQ(seen, 0);
    EXPECT_EQ(task.GetResult(), 5);
}

TEST(Task, ReturnsToTheMainThreadOnlyWhereItCameFromThere) {
    const auto work = [](Task<> first, Task<> second, std::vector<bool>& onMain) -> Task<> {
        co_await first;
        onMain.push_back(MainThread::IsCurrent());
        co_await second.OnAnyThread();
        onMain.push_back(MainThread::IsCurrent());
        co_await Delay(5ms);
        onMain.push_back(MainThread::IsCurrent());
    };
    const Completion<> first, second;
    std::vector<bool> onMain;
    const auto task = work(first.GetTask(), second.GetTask(), onMain);
    // The task ends on a pool thread, but the coroutine awaited it on the main thread. Its
    // continuation is therefore posted there and needs RunUntil to run.
    ThreadPool::Post([first] { first.SetResult(); });
    MainThread::RunUntil([&] { return !onMain.empty(); });
    // By now the coroutine has gone on to await the second task, so it is resumed from the pool.
    // From there it has no main thread to return to, and the delay leaves it off that thread too.
    ThreadPool::Post([second] { second.SetResult(); });
    task.Wait();
    EXPECT_THAT(onMain, testing::ElementsAre(true, false, false));
}

TEST(Task, RaceGivesTheFirstAndLetsTheOthersGoOn) {
    Completion<int> slow;
    std::atomic<int> ended = 0;
    slow.GetTask().OnFinished([&](const Task<int>&) { ++ended; });
    // The result is the index of the task that ended first. The slow one is not cancelled, and its
    // callback still runs when it ends later.
    EXPECT_EQ(Race(slow.GetTask(), Delay(5ms)).GetResult(), 1u);
    EXPECT_EQ(ended, 0);
    slow.SetResult(3);
    EXPECT_EQ(ended, 1);
    // The first task has already ended, so the race is decided without waiting for the hour.
    EXPECT_EQ(Race(slow.GetTask(), Delay(1h)).GetResult(), 0u);
}

TEST(Task, LogsAnErrorThatNobodyLookedAt) {
    const LogCapture log;
    const auto fail = []() -> Task<> {
        throw std::runtime_error("lost");
        // Cannot be reached, but it makes the lambda a coroutine, so the exception goes into the
        // task instead of to the caller.
        co_return;
    };
    fail().Forget();
    auto watched = fail();
    // Asking for the result counts as looking at the error, so only the forgotten task leaves a
    // line in the log.
    EXPECT_THROW(watched.GetResult(), std::runtime_error);
    const std::string text = log.GetText();
    EXPECT_THAT(text, testing::HasSubstr("lost"));
    EXPECT_EQ(std::ranges::count(text, '\n'), 1) << text;
}

TEST(Task, CanBeMadeNowAndStartedLater) {
    int value = 1;
    // The function runs at the start and not here, so it returns the later 7. The second Start
    // does nothing, or value would reach 9.
    DeferredTask<int> deferred([&] { return value++; });
    value = 7;
    EXPECT_FALSE(deferred.GetTask().IsFinished());
    deferred.Start();
    deferred.Start();
    EXPECT_EQ(deferred.GetTask().GetResult(), 7);
    EXPECT_EQ(value, 8);
}

TEST(Task, CancellationEndsADelayAndRunsFunctionsOnce) {
    CancellationSource source;
    int calls = 0;
    // The registration lasts as long as the returned object. The next one ends with its block,
    // before the cancellation, so its 100 is not added.
    const auto kept = source.GetToken().OnCancelled([&] { ++calls; });
    {
        const auto gone = source.GetToken().OnCancelled([&] { calls += 100; });
    }
    auto delay = Delay(1h, source.GetToken());
    source.CancelAfter(10ms);
    // Waiting returns normally for a cancelled delay; the outcome has to be asked for.
    delay.Wait();
    EXPECT_TRUE(delay.IsCancelled());
    source.Cancel();
    EXPECT_EQ(calls, 1);
    // Registering with a source that is already cancelled runs the function at once, taking calls
    // from 1 to 11.
    const auto late = source.GetToken().OnCancelled([&] { calls += 10; });
    EXPECT_EQ(calls, 11);
    EXPECT_THROW(source.GetToken().ThrowIfCancelled(), TaskCancelled);
}

TEST(Task, ManyThreadsFinishWhatOneFunctionAwaits) {
    const auto sum = [](int count) -> Task<int> {
        int total = 0;
        for (int i = 0; i < count; ++i) {
            const auto number = [i] { return i; };
            // Continuing on whichever thread finished the number means that total passes from
            // thread to thread without a lock, as only one step of a coroutine runs at a time. The
            // numbers 0 to 199 add up to 199 * 100.
            total += co_await ThreadPool::Run(number).OnAnyThread();
        }
        co_return total;
    };
    std::vector<Task<int>> sums;
    for (int i = 0; i < 20; ++i) sums.push_back(sum(200));
    for (auto& task : sums) EXPECT_EQ(task.GetResult(), 199 * 100);
}

TEST(MainThread, RunsWhatWasPostedInOrderAndNewActionsNextTime) {
    std::vector<int> order;
    MainThread::Post([&] {
        order.push_back(1);
        // Posted while the queue is being run, so it waits for the next call. An action that posts
        // itself again thus cannot keep RunPosted from returning.
        MainThread::Post([&] { order.push_back(3); });
    });
    // The failure must not reach the caller or hold up the action posted after it.
    MainThread::Post([] { throw std::runtime_error("a posted action fails"); });
    MainThread::Post([&] { order.push_back(2); });
    MainThread::RunPosted();
    EXPECT_THAT(order, testing::ElementsAre(1, 2));
    MainThread::RunPosted();
    EXPECT_THAT(order, testing::ElementsAre(1, 2, 3));
}

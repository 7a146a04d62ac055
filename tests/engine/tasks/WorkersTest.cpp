/*
 * Tests the job runners with real threads: the pool, the single worker and the timer. The jobs
 * report back through atomics, or through vectors that one thread alone writes, and the test reads
 * the totals once it has waited for the jobs to end. That wait matters twice, as the jobs hold
 * references to locals of the test. Where the timing must be exact the tests use handshakes,
 * elsewhere short sleeps.
 */
#include <atomic>
#include <thread>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/tasks/Timer.h"
#include "engine/tasks/Worker.h"
#include "engine/tasks/WorkerPool.h"

using namespace Zorvan;
using namespace std::chrono_literals;

TEST(WorkerPool, AdmitsOnlySoManyAndFreesWorkersThatFail) {
    WorkerPool pool(8);
    std::atomic<int> running = 0, most = 0, done = 0;
    for (int i = 0; i < 100; ++i) {
        pool.Run([&] {
            const int now = ++running;
            // Raises the maximum without a lock. A failed exchange loads the present value into
            // seen, so the loop ends when the exchange succeeds or another thread has noted at
            // least as much.
            for (int seen = most; seen < now && !most.compare_exchange_weak(seen, now);) {
            }
            std::this_thread::sleep_for(1ms);
            // Counted down before the throw, as nothing behind the throw is run.
            --running;
            ++done;
            throw std::runtime_error("dropped");
        });
    }
    while (pool.GetBusyCount() > 0) std::this_thread::sleep_for(1ms);
    // The jobs refer to the atomics, which are declared after the pool and so die before it; the
    // loop above must therefore see the pool idle first.
    EXPECT_EQ(done, 100);
    EXPECT_EQ(most, 8);
}

TEST(Worker, DoesItsWorkInOrderOnOneThread) {
    Worker worker;
    std::vector<int> order;
    std::vector<std::thread::id> threads;
    for (int i = 0; i < 50; ++i) {
        worker.Post([&, i] {
            order.push_back(i);
            threads.push_back(std::this_thread::get_id());
            // Thrown after both entries are made, so the lists still reach 50 if the worker
            // survives it.
            if (i == 10) throw std::runtime_error("the worker goes on");
        });
    }
    // This job is queued behind the 50 others. Its result therefore tells that they are done, and
    // the vectors can be read here without a lock.
    EXPECT_EQ(worker.Run([&] { return order.size(); }).GetResult(), 50u);
    EXPECT_TRUE(std::is_sorted(order.begin(), order.end()));
    EXPECT_THAT(threads, testing::Each(threads.front()));
    EXPECT_NE(threads.front(), std::this_thread::get_id());
}

TEST(Worker, CancelsWhatItNoLongerDoes) {
    Worker worker;
    Completion<> begun, goOn;
    auto running = worker.Run([&] {
        begun.SetResult();
        goOn.GetTask().Wait();
        return 1;
    });
    auto waiting = worker.Run([] { return 2; });
    // Without this wait Stop could cancel the first job before it begins.
    begun.GetTask().Wait();
    // The worker is held in the first job, so waiting can end by being cancelled but not by being
    // run. Only then may the first job go on: a Stop that waited for it before cancelling the rest
    // would hang here.
    std::thread helper([&] {
        waiting.Wait();
        goOn.SetResult();
    });
    worker.Stop();
    helper.join();
    EXPECT_EQ(running.GetResult(), 1);
    EXPECT_TRUE(waiting.IsCancelled());
    EXPECT_TRUE(worker.Run([] { return 3; }).IsCancelled());
}

TEST(Timer, OverlapsItselfWhenACallTakesLong) {
    std::atomic<int> running = 0, most = 0, calls = 0;
    // A call lasts six intervals, so three calls at once are reached soon if the timer does not
    // wait for the one before.
    Timer timer(10ms, [&] {
        ++calls;
        const int now = ++running;
        for (int seen = most; seen < now && !most.compare_exchange_weak(seen, now);) {
        }
        std::this_thread::sleep_for(60ms);
        --running;
    });
    timer.Start();
    while (most < 3) std::this_thread::sleep_for(1ms);
    timer.Stop();
    // Lets calls that had begun before Stop come to their end. The count must then stand still for
    // five intervals.
    std::this_thread::sleep_for(200ms);
    const int before = calls;
    std::this_thread::sleep_for(50ms);
    EXPECT_EQ(calls, before);
    while (running > 0) std::this_thread::sleep_for(1ms);
}

TEST(Timer, RunsOnceWhenItDoesNotRepeat) {
    std::atomic<int> calls = 0;
    Timer timer(
        5ms, [&] { ++calls; }, false);
    timer.Start();
    while (calls == 0) std::this_thread::sleep_for(1ms);
    // Ten intervals, time enough for a second call to show itself.
    std::this_thread::sleep_for(50ms);
    EXPECT_EQ(calls, 1);
    EXPECT_FALSE(timer.IsRunning());
}

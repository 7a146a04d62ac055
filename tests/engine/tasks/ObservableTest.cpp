/*
 * Checks observables, which start their work on subscription and give values followed by an error
 * or an end. Numbers serves as a simple source and Listen as a common receiver that blocks until
 * the end and returns everything heard as one text. The tests cover errors, retries, timeouts,
 * merging across threads and delivery on the main thread. The last one turns to subjects, which
 * pass values to whoever is subscribed at that moment.
 */
#include <atomic>
#include <thread>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/tasks/Observable.h"
#include "engine/tasks/ThreadPool.h"
#include "engine/tasks/Timer.h"

using namespace Zorvan;
using namespace std::chrono_literals;

namespace {

struct Busy : std::runtime_error {
    Busy() : std::runtime_error("busy") {}
};

// The list is copied into the function, so it outlives this call and each subscription gets it
// from the beginning.
Observable<int> Numbers(std::vector<int> numbers) {
    return Observable<int>::Create([numbers](const Observer<int>& out) {
        for (const int number : numbers) out.Next(number);
        out.Complete();
    });
}

/// Returns all that an observable gives, as text: "1 2 done".
template<class T> std::string Listen(const Observable<T>& source) {
    // Both the error and the regular end complete this, and the wait keeps the captured locals
    // alive until then. A source that does neither would block the test for good.
    Completion<> end;
    std::string heard;
    source.Subscribe([&](const T& value) { heard += std::to_string(value) + " "; },
                     [&](std::exception_ptr error) {
                         heard += GetErrorText(error);
                         end.SetResult();
                     },
                     [&] {
                         heard += "done";
                         end.SetResult();
                     });
    end.GetTask().Wait();
    return heard;
}

} // namespace

TEST(Observable, StartsItsWorkForEachSubscription) {
    int starts = 0;
    const auto work = Observable<int>::Create([&](const Observer<int>& out) {
        out.Next(++starts);
        out.Complete();
        // Comes after the end and must be dropped, so 99 is not heard.
        out.Next(99);
    });
    EXPECT_EQ(starts, 0);
    EXPECT_EQ(Listen(work), "1 done");
    // Listening again is a second subscription: starts becomes 2, which Select turns into 20.
    EXPECT_EQ(Listen(work.Select([](int value) { return value * 10; })), "20 done");
}

TEST(Observable, PassesErrorsOnUntilSomebodyCatchesThem) {
    // An exception in the function becomes the error of the sequence: 1 gets through, 2 fails and
    // 3 is not reached.
    const auto broken = Numbers({1, 2, 3}).Select([](int value) {
        if (value == 2) throw Busy();
        return value;
    });
    int seen = 0;
    const auto other = [](const auto&) { return Numbers({7, 8}); };
    EXPECT_EQ(Listen(broken.Do([&](int value) { seen += value; })), "1 busy");
    EXPECT_EQ(seen, 1);
    // The replacement continues where the error came, so the 1 already given is neither lost nor
    // repeated.
    EXPECT_EQ(Listen(broken.Catch<Busy>(other)), "1 7 8 done");
    EXPECT_EQ(Listen(broken.Catch<std::logic_error>(other)), "1 busy") << "another kind of error";
    // An error thrown by the handler takes the place of the one it was handling.
    EXPECT_EQ(Listen(broken.Catch([](const std::exception&) -> Observable<int> { throw std::runtime_error("worse"); })),
              "1 worse");
}

TEST(Observable, RetriesForSoManyAttemptsInAll) {
    int attempts = 0;
    const auto readyAtThird = Observable<int>::Create([&](const Observer<int>& out) {
        if (++attempts < 3) throw Busy();
        out.Next(attempts);
        out.Complete();
    });
    const auto start = std::chrono::steady_clock::now();
    EXPECT_EQ(Listen(readyAtThird.Retry(3, 10ms)), "3 done");
    // Three attempts have two pauses of 10 milliseconds between them.
    EXPECT_GE(std::chrono::steady_clock::now() - start, 20ms);
    attempts = 0;
    // The number counts all attempts, not the repetitions after the first, so the source fails
    // twice and its error is passed on.
    EXPECT_EQ(Listen(readyAtThird.Retry(2, 1ms)), "busy");
    EXPECT_EQ(attempts, 2);
    attempts = 0;
    // Busy is not a logic_error, so the first failure is final despite the five attempts allowed.
    EXPECT_EQ(Listen(readyAtThird.Retry<std::logic_error>(5, 1ms)), "busy");
    EXPECT_EQ(attempts, 1);
}

TEST(Observable, TimesOutBetweenValues) {
    Subject<int> subject;
    std::string heard;
    // The limit starts afresh with each value: the four values take at least 520 milliseconds
    // together, more than 400, while the planned gap is only 130.
    subject.Timeout(400ms).ObserveOnMainThread().Subscribe(
        [&](int value) { heard += std::to_string(value) + " "; },
        [&](std::exception_ptr error) { heard += GetErrorText(error); });
    for (int i = 0; i < 4; ++i) {
        std::this_thread::sleep_for(130ms);
        subject.Next(i);
    }
    // Numbers are followed by a space, so a period at the end can only come from the timeout
    // message.
    EXPECT_TRUE(MainThread::RunUntil([&] { return heard.ends_with("."); }, 10s));
    // The timeout has ended the subscription, so this value must not arrive even after the posted
    // actions have run.
    subject.Next(9);
    MainThread::RunPosted();
    EXPECT_EQ(heard, "0 1 2 3 The operation has timed out.");
    EXPECT_EQ(Listen(Numbers({1}).Timeout(1h)), "1 done");
}

TEST(Observable, MergesWhatComesFromSeveralThreads) {
    const auto inner = [](int value) {
        return Observable<int>::FromTask([value] { return ThreadPool::Run([value] { return value; }); });
    };
    // The counter inside is above 1 only if two threads are in the receiver at once. Each of the
    // 200 values is 1, so the sum also reveals a lost or doubled one.
    std::atomic<int> inside = 0, overlaps = 0, sum = 0;
    Completion<> end;
    std::vector<int> numbers(200, 1);
    Numbers(numbers).SelectMany(inner).Subscribe(
        [&](int value) {
            if (++inside > 1) ++overlaps;
            sum += value;
            --inside;
        },
        [](std::exception_ptr) {}, [&] { end.SetResult(); });
    end.GetTask().Wait();
    EXPECT_EQ(sum, 200);
    EXPECT_EQ(overlaps, 0);
    // An error from one inner observable ends the merged sequence, after the 1 from the other has
    // been passed on.
    EXPECT_EQ(Listen(Numbers({1, 2}).SelectMany(
                  [](int value) { return value == 2 ? Observable<int>::Throw(Busy()) : Numbers({value}); })),
              "1 busy");
}

TEST(Observable, GivesItsFirstValueToATask) {
    EXPECT_EQ(Numbers({4, 5}).First().GetResult(), 4);
    EXPECT_THROW(Numbers({}).First().GetResult(), NoValueError);
    EXPECT_THROW(Observable<int>::Throw(Busy()).First().GetResult(), Busy);

    bool isLeft = false;
    const auto endless = Observable<int>::Create([&](const Observer<int>& out) {
        // Registered before the first value, because First unsubscribes on receiving it. The
        // source does not complete by itself, so only that can set the flag.
        out.OnClosed([&] { isLeft = true; });
        out.Next(1);
    });
    EXPECT_EQ(endless.First().GetResult(), 1);
    EXPECT_TRUE(isLeft);
}

TEST(Observable, DeliversOnTheMainThreadInOrder) {
    const auto background = Observable<int>::Create([](const Observer<int>& out) {
        // The observer is captured by copy, since this function returns before the pool is done
        // with it.
        ThreadPool::Post([out] {
            for (int i = 1; i <= 3; ++i) out.Next(i);
            out.Complete();
        });
    });
    bool isMain = true;
    // Listen blocks the main thread here, so its wait must still run the actions posted there, or
    // the values would not arrive.
    EXPECT_EQ(Listen(background.ObserveOnMainThread().Do([&](int) { isMain &= MainThread::IsCurrent(); })),
              "1 2 3 done");
    EXPECT_TRUE(isMain);
}

TEST(Subject, ReplaysNothingAndForgetsWhoLeft) {
    Subject<int> subject;
    std::string early, late;
    subject.Next(1);
    const auto subscription = subject.Subscribe([&](int value) { early += std::to_string(value); });
    subject.Next(2);
    // The returned subscription is thrown away, yet values keep coming: only an explicit
    // Unsubscribe or the end stops them.
    subject.Subscribe([&](int value) { late += std::to_string(value); }, {}, [&] { late += "."; });
    subject.Next(3);
    subscription.Unsubscribe();
    subject.Next(4);
    subject.Complete();
    subject.Next(5);
    // The early receiver misses 1, sent before it subscribed, and 4, sent after it left. The late
    // one gets 3, 4 and the end, but not the 5 sent after it.
    EXPECT_EQ(early, "23");
    EXPECT_EQ(late, "34.");
    // Subscribing to a completed subject reports the end at once, without earlier values.
    EXPECT_EQ(Listen(static_cast<const Observable<int>&>(subject)), "done");
}

/*
 * Tests a dispatcher that runs queued actions on the main thread, work in a limited number of
 * worker threads and routines known by number, and an event system that can send through it. The
 * fixture places the dispatcher in a scene and moves time by hand, and the actions write numbers
 * into a list, so each test can read what ran and in which order. The event system keeps its
 * listeners and its pointer to the dispatcher in static state, so tests remove the listeners they
 * add and the fixture clears the pointer.
 */
#include <atomic>
#include <thread>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/core/Log.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "service/common/EventSystem.h"
#include "service/common/spare/Loom.h"

using namespace Zorvan;
using OstraCommon::Utils::Loom;
using OstraCommon::Utils::MissingLoomError;
using Quorlimend::Utils::EventSystem;
using testing::ElementsAre;

namespace {

/// A scene with a dispatcher that was placed there, and frames of a quarter of a second.
class LoomTest : public testing::Test {
protected:
    Node& node = Node::Make("dispatcher");
    Loom& loom = node.Add<Loom>();
    std::vector<int> order;

    ~LoomTest() override {
        // Cleared first, because the next line destroys the dispatcher it may point to.
        EventSystem::loom = nullptr;
        Scenes::Clear();
    }
    std::function<void()> Note(int number) {
        return [this, number] { order.push_back(number); };
    }
    void Step(int frames = 1) {
        // A quarter is exact in a float, so the delays used here fall due on a definite frame
        // without rounding.
        for (int i = 0; i < frames; ++i) FrameLoop::Step(0.25f);
    }
};

} // namespace

TEST_F(LoomTest, RunsImmediateActionsBeforeDelayedOnesInQueueOrder) {
    Loom::QueueOnMainThread(Note(3), 0.75f);
    Loom::QueueOnMainThread(Note(4), 0.25f);
    // A negative delay still puts the action among the delayed ones: it is due at the next frame
    // but runs after the immediate ones.
    Loom::QueueOnMainThread(Note(2), -1);
    Loom::QueueOnMainThread([this] {
        order.push_back(1);
        // Queued while a pass is running, so it waits for the next frame and cannot keep the
        // current one going forever.
        Loom::QueueOnMainThread(Note(5));
    });
    EXPECT_THAT(order, ElementsAre());
    Step();
    EXPECT_THAT(order, ElementsAre(1, 4, 2)) << "due ones in the order in which they were queued";
    Step();
    EXPECT_THAT(order, ElementsAre(1, 4, 2, 5));
    Step();
    EXPECT_THAT(order, ElementsAre(1, 4, 2, 5, 3));
}

TEST_F(LoomTest, DelaysStandStillWhileTheGameIsPaused) {
    Loom::QueueOnMainThread(Note(1), 0.5f);
    Time::SetScale(0);
    // Ten paused frames would be 2.5 seconds, yet the half second has not begun to run. Immediate
    // actions go on regardless.
    Step(10);
    Loom::QueueOnMainThread(Note(2));
    Step();
    EXPECT_THAT(order, ElementsAre(2));
    Time::SetScale(1);
    Step(2);
    EXPECT_THAT(order, ElementsAre(2, 1));
}

TEST_F(LoomTest, AnActionThatThrowsEndsItsPassAndKeepsTheDelayedOnes) {
    const int errors = Log::GetErrorCount();
    Loom::QueueOnMainThread(Note(1));
    Loom::QueueOnMainThread([] { throw std::runtime_error("an action fails"); });
    // Taken out of the queue together with the one that throws, so it is lost and does not run
    // later. The delayed one below was not reached and runs in the next frame.
    Loom::QueueOnMainThread(Note(2));
    Loom::QueueOnMainThread(Note(3), -1);
    Step();
    EXPECT_THAT(order, ElementsAre(1));
    EXPECT_EQ(Log::GetErrorCount(), errors + 1);
    Step();
    EXPECT_THAT(order, ElementsAre(1, 3));
}

TEST_F(LoomTest, KeepsTheOrderOfEachOfEightThreads) {
    constexpr int threadCount = 8, actionCount = 2'000;
    std::array<std::vector<int>, threadCount> seen;
    std::atomic<int> left = threadCount;
    std::vector<std::thread> threads;
    for (int t = 0; t < threadCount; ++t) {
        threads.emplace_back([&, t] {
            for (int i = 0; i < actionCount; ++i) {
                // Every tenth action goes to the delayed queue. Order is kept within each queue
                // but not between them, so the two kinds are checked apart.
                const float delay = i % 10 == 0 ? -1.f : 0.f;
                // The lists need no lock, since the actions run on the main thread one after
                // another.
                Loom::QueueOnMainThread([&, t, i] { seen[t].push_back(i); }, delay);
            }
            --left;
        });
    }
    while (left > 0) Step();
    for (auto& thread : threads) thread.join();
    // Runs what was queued after the last pass of the loop had begun.
    Step();
    for (const auto& numbers : seen) {
        ASSERT_EQ(numbers.size(), actionCount);
        std::vector<int> immediate, delayed;
        for (const int number : numbers) (number % 10 ? immediate : delayed).push_back(number);
        EXPECT_TRUE(std::is_sorted(immediate.begin(), immediate.end()));
        EXPECT_TRUE(std::is_sorted(delayed.begin(), delayed.end()));
    }
}

TEST_F(LoomTest, ANinthWorkerWaits) {
    std::atomic<bool> goOn = false;
    std::atomic<int> done = 0;
    for (int i = 0; i < Loom::maxThreads; ++i) {
        Loom::RunAsync([&] {
            while (!goOn) std::this_thread::yield();
            ++done;
            // A worker that ends by an exception must give its place back too, or the ninth would
            // wait forever.
            throw std::runtime_error("its worker is free all the same");
        });
    }
    EXPECT_EQ(Loom::GetNumThreads(), 8);
    std::atomic<bool> isNinthAdmitted = false;
    std::thread ninth([&] {
        Loom::RunAsync([&] { ++done; });
        isNinthAdmitted = true;
    });
    // Gives the ninth thread time to reach RunAsync, which holds its caller until a worker is
    // free.
    std::this_thread::sleep_for(std::chrono::milliseconds(20));
    EXPECT_FALSE(isNinthAdmitted);
    goOn = true;
    ninth.join();
    while (Loom::GetNumThreads() > 0) std::this_thread::yield();
    EXPECT_EQ(done, 9);
}

TEST_F(LoomTest, StartsRoutinesByNumber) {
    const auto count = [this](int number) {
        return [this, number]() -> Routine {
            for (;;) {
                order.push_back(number);
                co_await NextFrame();
            }
        };
    };
    Loom::AddTask(count(1), 7);
    // The number is registered but has no run to stop, and it stays registered.
    Loom::CancelTask(7);
    Step();
    EXPECT_THAT(order, ElementsAre()) << "registered, not started";
    Loom::AddTaskAndStart(count(2), 7);
    // Starting runs the routine at once up to its first co_await, so the number is there before
    // any frame.
    EXPECT_THAT(order, ElementsAre(1)) << "the registered one starts, the new one is ignored";
    Loom::AddTaskAndStart(count(3), 8);
    order.clear();
    Step();
    EXPECT_THAT(order, ElementsAre(1, 3));
    // Starts a second run of the same routine. The number now stands for this one, so ClearAllTask
    // stops it while the first run goes on and writes the single 1 below.
    Loom::StartTask(7);
    Loom::ClearAllTask();
    Loom::StartTask(7);
    order.clear();
    Step();
    EXPECT_THAT(order, ElementsAre(1)) << "the latest runs are stopped and their numbers forgotten";
}

TEST_F(LoomTest, ServesCodeThatOnlyKnowsItsHelper) {
    Quorlimend::Utils::LoomHelper helper;
    helper.RunOnMainThread(Note(1), 0);
    helper.RunAsyncThread(Note(2));
    helper.Inject(&loom);
    // Half a second is two frames, so the first Step shows nothing and the second runs it.
    helper.RunOnMainThread(Note(3), 0.5f);
    Step();
    EXPECT_THAT(order, ElementsAre()) << "what came before the dispatcher is dropped";
    Step();
    EXPECT_THAT(order, ElementsAre(3));
}

TEST_F(LoomTest, IsNotReplacedOnceItIsGone) {
    Loom::QueueOnMainThread(Note(1));
    node.DestroyNow();
    EXPECT_EQ(Loom::GetCurrent(), nullptr);
    // With the dispatcher gone an immediate action is dropped silently, while a delayed one or a
    // routine throws.
    Loom::QueueOnMainThread(Note(2));
    EXPECT_THROW(Loom::QueueOnMainThread(Note(3), 1), MissingLoomError);
    EXPECT_THROW(Loom::AddTaskAndStart([] { return Routine(); }, 1), MissingLoomError);
    Step();
    EXPECT_THAT(order, ElementsAre());
}

namespace {

enum class Shape { Round = 3 };
// Loud shares the number 3 with Round in the other enum, although the underlying types differ. Low
// has a number of its own for the last test.
enum class Sound : std::uint16_t { Loud = 3, Low = 4 };

// Gives an empty text when nothing is thrown, so it can also check that a call succeeds.
template<class Function> std::string MessageOf(Function function) {
    try {
        function();
    } catch (const std::exception& error) {
        return error.what();
    }
    return "";
}

} // namespace

TEST_F(LoomTest, EventsReachTheirListenersNowOrInTheNextFrame) {
    const Callback<int> note([this](int value) { order.push_back(value); });
    // With no listener there is nothing to send, so the missing dispatcher does not matter yet.
    EventSystem::Broadcast(Shape::Round, 1, true);
    EventSystem::AddListener(Shape::Round, note);
    EventSystem::AddListener(Sound::Loud, note);
    EventSystem::Broadcast(Sound::Loud, 2, false);
    EXPECT_THAT(order, ElementsAre(2, 2)) << "the number alone names the event; added twice is called twice";

    EXPECT_EQ(MessageOf([] { EventSystem::Broadcast(Shape::Round, 3, true); }), "Loom is null,please set loom .");
    EventSystem::loom = &loom;
    order.clear();
    EventSystem::Broadcast(Shape::Round, 3, true);
    // Takes away one of the two entries. The message already sent still reaches both, and the next
    // one reaches the entry that is left.
    EventSystem::RemoveListener(Shape::Round, note);
    EXPECT_THAT(order, ElementsAre());
    Step();
    EXPECT_THAT(order, ElementsAre(3, 3)) << "those who listened when it was sent";
    EventSystem::Broadcast(Shape::Round, 4, false);
    EXPECT_THAT(order, ElementsAre(3, 3, 4));
    EventSystem::RemoveListener(Shape::Round, note);
    // With its last listener the event itself is forgotten, so one more removal is an error.
    EXPECT_EQ(MessageOf([&] { EventSystem::RemoveListener(Shape::Round, note); }),
              "Attempting to remove listener for type \"3\" but Messenger doesn't know about this event type.");
}

TEST(EventSystem, RefusesOtherArgumentTypes) {
    const Callback<int> whole([](int) {});
    const Callback<int, std::string> both([](int, const std::string&) {});
    // The first listener fixes the argument types of the event; adding, removing and sending with
    // other types are refused from then on.
    EventSystem::AddListener(Sound::Low, whole);
    EXPECT_EQ(MessageOf([&] { EventSystem::AddListener(Sound::Low, both); }),
              "Attempting to add listener with inconsistent signature for event type 4. Current listeners have type "
              "Action<int> and listener being added has type Action<int, basic_string<char>>");
    EXPECT_THROW(EventSystem::RemoveListener(Sound::Low, both), EventSystem::ListenerException);
    EXPECT_EQ(MessageOf([] { EventSystem::Broadcast<std::string>(Sound::Low, "x", false); }),
              "Broadcasting message \"4\" but listeners have a different signature than the broadcaster.");
    EventSystem::RemoveListener(Sound::Low, whole);
    // Sending without arguments now passes, because the types went away with the last listener.
    EXPECT_EQ(MessageOf([] { EventSystem::Broadcast(Sound::Low, false); }), "");
}

#include "engine/core/Log.h"

#include <atomic>
#include <thread>

#include <gtest/gtest.h>

namespace Zorvan {
namespace {

TEST(LogTest, AListenerThatWasTakenAwayHearsNothingMoreFromAnyThread) {
    Log::SetPrintLevel(LogLevel::Warning);
    std::atomic<bool> isOver = false;
    std::jthread writer([&] {
        while (!isOver) Log::Info("a line");
    });
    int heard = 0, late = 0;
    // On a busy machine it takes a while until the writer has its first turn.
    for (int i = 0; i < 2000 || (heard == 0 && i < 10'000'000); ++i) {
        bool isListening = true;
        const int number = Log::AddListener([&](const Log::Line&) { ++(isListening ? heard : late); });
        std::this_thread::yield();
        Log::RemoveListener(number);
        isListening = false;
    }
    isOver = true;
    Log::SetPrintLevel(LogLevel::Info);
    EXPECT_GT(heard, 0);
    EXPECT_EQ(late, 0);
}

} // namespace
} // namespace Zorvan

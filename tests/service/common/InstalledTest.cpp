/*
 * Checks that a holder in which nothing was installed makes one object, and only one, when four
 * threads read it first at the same time.
 */
#include "service/common/Installed.h"

#include <array>
#include <atomic>
#include <thread>

#include <gtest/gtest.h>

namespace {

struct SlowToInstall {
    static inline std::atomic<int> made = 0;
    SlowToInstall() {
        ++made;
        std::this_thread::sleep_for(std::chrono::milliseconds(50));
    }
};

} // namespace

TEST(Installed, ThreadsThatReadItFirstShareOneObject) {
    Quorlimend::Common::Installed<SlowToInstall> installed("missing", "repeated");
    std::array<SlowToInstall*, 4> seen{};
    {
        // These threads join when the block ends, so the array is complete before it is checked.
        std::vector<std::jthread> readers;
        for (SlowToInstall*& object : seen) readers.emplace_back([&] { object = &installed.Get(); });
    }
    EXPECT_EQ(SlowToInstall::made, 1);
    for (SlowToInstall* object : seen) EXPECT_EQ(object, &installed.Get());
}

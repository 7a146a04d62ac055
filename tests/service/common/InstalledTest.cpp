#include "service/common/Installed.h"

#include <array>
#include <atomic>
#include <thread>

#include <gtest/gtest.h>

namespace {

struct SlowToMake {
    static inline std::atomic<int> made = 0;
    SlowToMake() {
        ++made;
        std::this_thread::sleep_for(std::chrono::milliseconds(50));
    }
};

} // namespace

TEST(Installed, ThreadsThatReadItFirstShareOneObject) {
    Quorlimend::Common::Installed<SlowToMake> installed("missing", "repeated");
    std::array<SlowToMake*, 4> seen{};
    {
        std::vector<std::jthread> readers;
        for (SlowToMake*& object : seen) readers.emplace_back([&] { object = &installed.Get(); });
    }
    EXPECT_EQ(SlowToMake::made, 1);
    for (SlowToMake* object : seen) EXPECT_EQ(object, &installed.Get());
}

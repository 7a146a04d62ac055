#include "SceneTest.h"
#include "engine/host/FramePacer.h"
#include "engine/host/Host.h"

namespace Zorvan {

class PaceTest : public SceneTest {};

TEST_F(PaceTest, TheLoopHasALimitAlsoWhenNothingElseHoldsIt) {
    struct Case {
        int targetRate, displayRate, frames;
    };
    for (const Case& c : {Case{30, 60, 30}, Case{0, 60, 63}, Case{0, 0, FramePacer::UnknownDisplayRate}}) {
        FramePacer pacer;
        const FramePacer::Clock::time_point start = FramePacer::Clock::now();
        int frames = 0;
        for (auto now = pacer.Next(start, c.targetRate, c.displayRate);
             now < start + std::chrono::milliseconds(999) && frames < 1000; ++frames)
            now = pacer.Next(now, c.targetRate, c.displayRate);
        EXPECT_EQ(frames, c.frames);
    }
}

TEST_F(PaceTest, ALongFrameIsShortForTheGameAndWholeForTheRealClock) {
    Host::StepAfter(3);
    EXPECT_NEAR(Time::GetNow(), Host::LongestFrame, 1e-6);
    EXPECT_NEAR(Time::GetRealNow(), 3, 1e-6);
}

} // namespace Zorvan

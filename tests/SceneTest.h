/*
 * Gives a test a world that it moves forward itself, frame by frame, and clears the scenes
 * afterwards.
 */
#pragma once

#include <gtest/gtest.h>

#include "LogCapture.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"

namespace Zorvan {

/// An empty world for each test.
class SceneTest : public testing::Test {
protected:
    ~SceneTest() override { Scenes::Clear(); }
    // With the defaults, Step(50) advances one second.
    static void Step(int frames = 1, float seconds = 0.02f) {
        for (int i = 0; i < frames; ++i) FrameLoop::Step(seconds);
    }
};

} // namespace Zorvan

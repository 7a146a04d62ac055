// Prints how many calls to the graphics card, and how much time of the processor, a frame of 10,000 visible sprites
// from 20 pictures takes, drawn in order of depth. Where there is no card, its driver fills the pixels on the
// processor; that is no part of the game's own time, so the calls that draw do nothing while the clock runs.

#include <cstdio>
#include <ctime>

#include <epoxy/gl.h>

#include "Stopwatch.h"
#include "engine/render/Camera.h"
#include "engine/render/Graphics.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/render/Texture.h"
#include "engine/render/Window.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scenes.h"

/// Returns what this thread has had of the processor, in milliseconds.
static double GetProcessorTime() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) * 1e-6;
}

int main() {
    using namespace Zorvan;
    Window::Options options;
    options.isOffscreen = true;
    Window::Open(options);
    Graphics::Install();
    Node::Make("camera").Add<Camera>();

    std::vector<Texture*> pictures;
    for (int i = 0; i < 20; ++i) pictures.push_back(new Texture(Picture(Int2(24 + i), {200, 100, 50, 200})));
    std::vector<Node*> nodes;
    for (int i = 0; i < 10000; ++i) {
        Node& node = *nodes.emplace_back(&Node::Make("sprite"));
        node.Add<SpriteRenderer>().sprite = pictures[static_cast<std::size_t>(i * 7 % 20)];
    }
    FrameLoop::Step(0.02f);
    static int calls;
    epoxy_glDrawElements = [](GLenum, GLsizei, GLenum, const void*) { ++calls; };
    epoxy_glDrawArrays = [](GLenum, GLint, GLsizei) { ++calls; };
    std::vector<double> times;
    for (int frame = 0; frame < 100; ++frame) {
        for (int i = 0; i < 10000; ++i) {
            const int place = (i * 7919 + frame * 31) % 10000;
            nodes[static_cast<std::size_t>(i)]->SetLocalPosition(
                Vec3(place % 100 * 0.16f - 8, static_cast<float>(place / 100) * 0.09f - 4.5f, 0));
        }
        calls = 0;
        const double begin = GetProcessorTime();
        FrameLoop::Step(1 / 60.0f);
        times.push_back(GetProcessorTime() - begin);
    }
    std::printf("sprites draw_calls %d cpu_ms %.2f\n", calls, Median(times));
    return 0;
}

/*
 * Passes the game's time frame by frame through Step, and waits by adding up FrameLength, so
 * seconds here are the game's and not the clock's.
 */
#include "journey/Traveller.h"

#include <chrono>

#include "engine/host/Driver.h"
#include "engine/tasks/MainThread.h"
#include "journey/Hands.h"

namespace Zorvan::Game {

void Traveller::Step() {
    using namespace std::chrono;
    // 1/30 of a second is cut to 33 milliseconds.
    if (keepsRealTime)
        MainThread::RunUntil([] { return false; }, duration_cast<milliseconds>(duration<float>(FrameLength)));
    Driver::Step(1, FrameLength);
    if (afterFrame) afterFrame();
}

void Traveller::Wait(float seconds) {
    for (float time = 0; time < seconds; time += FrameLength) Step();
}

void Traveller::WaitUntil(const std::string& what, const std::function<bool()>& isSo, float seconds) {
    for (float time = 0; !isSo(); time += FrameLength) {
        if (time > seconds) throw Stuck("waited in vain for " + what);
        Step();
    }
}

void Traveller::Press(const std::string& route) {
    // The question does the pressing itself, so it is asked until a press succeeds.
    WaitUntil("the button \"" + route + "\"", [&] { return Hands::Press(route); });
}

} // namespace Zorvan::Game

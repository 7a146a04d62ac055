/*
 * Checks how the host keeps time: the pacer's limit on frames, the cap on the game clock after a
 * long frame, and the pause while the window is without focus. The pacer is fed the times it
 * returns, and the other tests tell Host how many seconds have passed, so the expected numbers do
 * not hang on the speed of the machine.
 */
#include <SDL_events.h>

#include "SceneTest.h"
#include "engine/audio/Audio.h"
#include "engine/audio/AudioClip.h"
#include "engine/content/Assets.h"
#include "engine/core/Describe.h"
#include "engine/host/FramePacer.h"
#include "engine/host/Host.h"

namespace Zorvan {
namespace {

class PauseWatcher : public Component {
    ZORVAN_CLASS(PauseWatcher, Component)
public:
    std::string heard;
    void OnPause(bool isPaused) override { heard += isPaused ? "still " : "going "; }
};
ZORVAN_REGISTER(PauseWatcher);

class PaceTest : public SceneTest {};

} // namespace

TEST_F(PaceTest, TheLoopHasALimitAlsoWhenNothingElseHoldsIt) {
    struct Case {
        int targetRate, displayRate, frames;
    };
    // A target of 30 wins over the display's 60. Without a target the limit lies a little above
    // the display's rate, and a display rate of 0 counts as unknown.
    for (const Case& c : {Case{30, 60, 30}, Case{0, 60, 63}, Case{0, 0, FramePacer::UnknownDisplayRate}}) {
        FramePacer pacer;
        const FramePacer::Clock::time_point start = FramePacer::Clock::now();
        int frames = 0;
        // With the first frame due at once, 30 a second fall at 0, 33.3 and so on to 966.7 ms,
        // which makes 30. The bound of 1000 frames ends the loop if the times do not advance.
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

TEST_F(PaceTest, TheGameIsPausedAndSilentUntilTheFocusReturns) {
    const auto tell = [](SDL_WindowEventID what) {
        SDL_Event event{};
        event.type = SDL_WINDOWEVENT;
        event.window.event = static_cast<std::uint8_t>(what);
        Host::Take(event);
    };
    // Picks OpenAL Soft's silent output, so no sound device is needed. It has to be set before the
    // speakers open.
    setenv("ALSOFT_DRIVERS", "null", 1);
    Audio::OpenSpeakers();
    Assets::AddFolder(ZORVAN_ASSETS);
    AudioSource& music = Node::Make("Music").Add<AudioSource>();
    music.SetClip(Assets::Load<AudioClip>("art/sounds/gong.ogg"));
    music.isLooping = true;
    music.Play();
    const auto isHeard = [&] { return Audio::FindOwn(music)->voice >= 0; };
    const auto& watcher = Node::Make("watcher").Add<PauseWatcher>();
    tell(SDL_WINDOWEVENT_FOCUS_GAINED);
    Host::StepAfter(0.02);
    EXPECT_TRUE(isHeard());

    tell(SDL_WINDOWEVENT_FOCUS_LOST);
    for (int i = 0; i < 3; ++i) {
        Host::StepAfter(0.1);
        EXPECT_FALSE(isHeard()) << "the window is still drawn";
    }
    // Three frames without focus, but one notice.
    EXPECT_EQ(watcher.heard, "still ");
    tell(SDL_WINDOWEVENT_FOCUS_GAINED);
    Host::StepAfter(0.02);
    EXPECT_TRUE(isHeard());
    EXPECT_EQ(watcher.heard, "still going ");
    Audio::CloseSpeakers();
    Scenes::Clear();
    Assets::Clear();
}

} // namespace Zorvan
